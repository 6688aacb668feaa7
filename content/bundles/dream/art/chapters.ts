/*
 * Draws two windows into dreams: one with stars and a crescent, and a duller one with a question
 * mark. Both go through `sky`, which layers colour, drawing and clouds and cuts them to the
 * window.
 */
import { crescent } from '../../../art/bedroom/walls';
import { centred } from '../../../art/boxes';
import { clip } from '../../../art/clip';
import { fill, place, stroke } from '../../../art/draw';
import { sparkle } from '../../../art/menu/modes';
import { later } from '../../../art/Picture';
import { colours } from '../../../art/palette';
import { text } from '../../../art/text';

/**
 * Spans 184 by 232 around the origin. The box of 196 by 244 leaves 6 on each side, room for the
 * outer half of the stroke.
 */
const WINDOW = 'M-92,106V-30C-92,-84 -48,-116 0,-116C48,-116 92,-84 92,-30V106Q92,116 82,116H-82Q-92,116 -92,106Z';
/**
 * Runs past the window at the sides and below, so that the clip leaves no gap.
 */
const CLOUDS = 'M-100,120V66a26,26 0 0 1 46,-6a30,26 0 0 1 52,4a28,26 0 0 1 50,-4a28,28 0 0 1 52,4V120Z';

/** A look into a dream: its sky, and clouds for its figure to stand on. */
function sky(colour: string, clouds: string, drawing: string): string {
  // The stroke stays outside the clip, which would cut off its outer half.
  return clip(WINDOW, fill(WINDOW, colour) + drawing + fill(CLOUDS, clouds)) + stroke(WINDOW, colours.ink, 5);
}

const stars =
  sparkle(-62, -52, 9) + sparkle(66, 4, 7) + sparkle(-70, 22, 6) + place(48, -66, fill(crescent(15), '#ffefb0'));
const unknown = place(0, 0, text(0, 36, '?', 120, { colour: colours.lilac }), { turn: 8 });

export default later({
  'images/icon': centred(196, 244, sky('#5a6cf0', '#dfe8ff', stars)),
  'images/iconhint': centred(196, 244, sky('#7d7799', '#a9a3c4', unknown)),
});
