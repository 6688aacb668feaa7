/*
 * Builds the table of pictures for what surrounds the ghosts: health bars, level tags, shadows,
 * smoke, ice, vines, shock waves and speech bubbles. Shared drawing functions supply the shapes,
 * and the boxes around them fix the size of each picture under its name. The bars, tags, shadows,
 * smoke and attack mark are plain entries; the other effects pass through three separate calls of
 * `later`, one for each group.
 */
import { centred } from '../../../art/boxes';
import { groundShadow, place } from '../../../art/draw';
import { burstFloor, iceBlock, puff, shockRing, vine } from '../../../art/effects/hauntings';
import { frostCorner, snowTarget } from '../../../art/effects/spirits';
import { shadowWithEyes } from '../../../art/ghosts/shadow';
import { photoScrap, speechBubble } from '../../../art/ghosts/talk';
import { TINTED } from '../../../art/map/modeMarks';
import { later, type Picture, type Pictures } from '../../../art/Picture';
import { type Tone, tones } from '../../../art/palette';
import { roundRect } from '../../../art/paths';
import { attackMark } from '../../../art/pets/pets';
import { toon } from '../../../art/toon';
import { barFill } from '../../../art/ui/bar';

/**
 * The plate is 32 by 26 around the origin, from -16 to 16 and from -13 to 13, so the box of 40 by
 * 34 leaves 4 on each side for the outline.
 */
const levelTag = (tone: Tone): Picture =>
  centred(40, 34, toon(roundRect(-16, -13, 32, 26, 10), tone, { line: 4, shadeEdge: 5, lightEdge: 4 }));

/** Red, but where there are camps: the second gets its camp's colour in the game. */
export default {
  'effect/hpBar1': barFill(tones.red.base),
  'effect/hpBar2': barFill(TINTED.base),
  'effect/levelTag1': levelTag(tones.red),
  'effect/levelTag2': levelTag(TINTED),
  'effect/ghostShadow': centred(120, 148, shadowWithEyes()),
  'effect/floorShadow': centred(92, 30, groundShadow(44, 13, 0.45)),
  'effect/yanwu': centred(164, 152, puff()),
  'effect/buffAttack': centred(32, 36, attackMark()),
  ...later({
    'effect/ice': centred(184, 208, iceBlock()),
    'effect/frost': { svg: place(12, 12, frostCorner()), width: 270, height: 270 },
    'effect/vine': centred(180, 150, vine()),
    snowWarning: centred(104, 104, snowTarget()),
  }),
  ...later({
    'effect/burstFloor': centred(420, 236, burstFloor()),
    'effect/shockRing': centred(272, 176, shockRing()),
  }),
  ...later({ chatBubble: speechBubble(), PhotoPieces: centred(54, 56, photoScrap()) }),
} satisfies Pictures;
