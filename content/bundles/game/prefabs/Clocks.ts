/*
 * Lays out the night's clocks at the top middle of the screen as one column of lines, each up to
 * `WIDTH` wide. Only `countdown` shows at first; the other lines start hidden and wait for code
 * that finds them by name. The big dance count is kept out of the column, so it takes no line
 * there.
 */
import { colours } from '../../../art/palette';
import {
  at,
  bar,
  column,
  glow,
  group,
  hidden,
  holding,
  icon,
  notice,
  picture,
  pin,
  popping,
  sliced,
  stretched,
  text,
} from '../../../kit';

/** It ends before the host's corner. */
const WIDTH = 284;

/**
 * The icon is placed from the left edge: 42 - 284 / 2 = -100. A change of `WIDTH` moves it along,
 * while the two texts keep their fixed places.
 */
const countdown = holding(
  sliced('countdown', 'pill/clock', WIDTH, 70),
  at(42 - WIDTH / 2, 3, icon('clock', 48)),
  at(-6, 3, text('_label', '噬眠者来袭', 'label', { size: 27 })),
  at(94, 3, text('labTime', '30', 'gain', { size: 38 })),
);

/**
 * The glow lies behind the medal and starts at opacity 0 rather than hidden.
 */
const wave = group('content', [
  at(14, -2, sliced('_pill', 'pill', 190, 58)),
  at(32, 0, text('labSingleLevel2', '第1关', 'label', { size: 29, width: 118, colour: colours.coinGain })),
  at(-68, 0, { ...glow(190, 'flash'), opacity: 0 }),
  at(-68, 0, picture('_medal', 'game', 'hud/wave')),
  at(-68, 0, text('labSingleLevel1', '1', 'label', { size: 32, width: 50 })),
]);

const photos = holding(
  sliced('imgPhotoLabBg', 'pill', 170, 58),
  at(-66, 2, picture('_photo', 'game', 'hud/photo')),
  at(16, 2, text('labphotoNum', '1/20', 'label', { size: 29, width: 100 })),
);

/**
 * The label is 188 wide around x = 22, so it begins at -72, just right of the icon, which ends at
 * -76.
 */
const dance = holding(
  sliced('danceIcon', 'pill/clock', WIDTH, 70),
  at(42 - WIDTH / 2, 3, icon('mirror-ball', 48)),
  at(22, 3, text('labelDanceCd', '01:30后开启', 'label', { width: WIDTH - 96 })),
);

const danceCount = {
  name: 'labelDanceCount',
  parts: [{ type: 'AtlasText', center: true, width: 66, path: 'danceText/' }],
};

/**
 * Around `FOE_X` the track runs from -79 to 135, inside the line's half width of 142. The face, at
 * -85, covers the track's left end.
 */
const FOE_TRACK = 214;
/** Its face begins behind the gift of a folded task. */
const FOE_X = 28;

/** The health of the ghost that has to fall, with its face. */
const foe = group(
  'foe',
  [
    at(FOE_X, 0, bar('foeBar', FOE_TRACK, { colour: 'red', thin: true, trail: true })),
    {
      name: 'foeIcon',
      x: FOE_X - FOE_TRACK / 2 - 6,
      width: 56,
      height: 56,
      parts: [{ type: 'Sprite', sizeMode: 'own' }],
    },
  ],
  WIDTH,
  52,
);

/** What a mode doesn't have leaves no gap. */
const clocks = column(
  [
    hidden(group('single', [wave], WIDTH, 72)),
    countdown,
    hidden(popping(notice('labHardTime', 'clock', '下一波：30', WIDTH, 'imgTimeLabBg'))),
    hidden(popping(notice('labPrey', 'clock', '还剩4个好梦', WIDTH, 'prey'))),
    hidden(photos),
    hidden(popping(dance)),
    hidden(foe),
  ],
  { name: 'clocks', gap: 0 },
);

export default stretched(
  group('Clocks', [pin({ top: 16, horizontalCenter: 6 }, clocks), hidden(at(0, 322, danceCount))]),
);
