import type { Key, KeyClip, Track } from '../../engine/picture/animationClip';

/**
 * How buildings move, by the names that the tables' columns `anim` and `attack_anim` use. A clip plays on the building's
 * node and moves its "body", which turns and stretches around its foot.
 */

/** From the middle of a cell down to the foot of what stands on it. */
export const FOOT_Y = -50;

/** The angle of a barrel that has not shot yet. Straight up, a cannon looks like a bottle. */
export const RESTING_AIM = -42;

type Keys = Track['keys'];

/** Softly through these values and back to the first, so that a loop has no seam. */
function round(seconds: number, first: number, ...others: number[]): Keys {
  const rest = [...others, first].map((value, i, all): Key => [(seconds * (i + 1)) / all.length, value, 'sineInOut']);
  return [[0, first], ...rest];
}

/** One value for each moment. */
function timed(moments: readonly number[], first: number, ...others: number[]): Keys {
  return [[0, first], ...others.map((value, i): Key => [moments[i] as number, value, 'sineInOut'])];
}

const changed = (keys: Keys, change: (value: number) => number): Keys =>
  keys.map(([time, value, curve]) => [time, change(value as number), curve]) as unknown as Keys;

const tilt = (keys: Keys): Track => ({ node: 'body', property: 'angle', keys });
const lift = (keys: Keys): Track => ({ node: 'body', property: 'y', keys: changed(keys, (up) => FOOT_Y + up) });

/** What gets taller gets thinner. */
const stretch = (keys: Keys): Track[] => [
  { node: 'body', property: 'scaleY', keys },
  { node: 'body', property: 'scaleX', keys: changed(keys, (tall) => 2 - tall) },
];

/** The sleeper lies in the bed's "middle", and goes along. */
const withSleeper = (...tracks: Track[]): Track[] => [...tracks, ...tracks.map((one) => ({ ...one, node: 'middle' }))];

/** The barrel is drawn from the point around which it turns: getting shorter, it kicks back whichever way it aims. */
const barrel = (property: Track['property'], most: number): Track => ({
  node: 'body/parts/2',
  property,
  keys: [
    [0, 1],
    [0.06, most, 'quadOut'],
    [0.22, 1, 'sineInOut'],
  ],
});
const RECOIL = [barrel('scaleY', 0.87), barrel('scaleX', 1.14)];

const loop = (...tracks: Track[]): KeyClip => ({ loop: true, tracks });

const SHIVER = [1.6, 1.68, 1.76, 1.84, 1.92, 2.6];
const FLIP = [1.1, 1.25, 1.5, 1.75, 1.87, 2.1];

export const buildingClips = {
  bedIdle: loop(...withSleeper(...stretch(round(3.2, 1, 1.012)))),
  bedFloat: loop(...withSleeper(lift(round(3.6, 5, 16, 5, 16)), tilt(round(3.6, -3, 3)))),

  cannonIdle: loop(...stretch(round(1.8, 1, 1.025))),
  cannonAttack: { tracks: [...RECOIL, ...stretch(timed([0.06, 0.22], 1, 0.93, 1))] },
  cannonSway: loop(tilt(round(1.1, -7, 7)), ...stretch(round(1.1, 1.04, 0.96, 1.04, 0.96))),
  cannonSpin: {
    tracks: [
      ...RECOIL,
      lift(timed([0.16, 0.34], 0, 14, 0)),
      { node: 'body', property: 'scaleX', keys: timed([0.17, 0.34], 1, -1, 1) },
    ],
  },

  vendingIdle: loop(tilt(timed(SHIVER, 0, 0, 2, -2, 1.2, 0, 0))),
  vendingDisco: loop(
    tilt(round(0.9, -10, 10)),
    lift(round(0.9, 0, 9, 0, 9)),
    ...stretch(round(0.9, 0.92, 1.06, 0.92, 1.06)),
  ),

  moneyBoxIdle: loop(...stretch(round(2, 1, 0.96))),
  moneyBoxFlip: loop(lift(timed(FLIP, 0, 0, 0, 34, 0, 0, 0)), ...stretch(timed(FLIP, 1, 1, 0.82, 1.05, 1, 0.86, 1)), {
    node: 'body/parts',
    property: 'angle',
    keys: timed(FLIP, 0, 0, 0, 180, 360, 360, 360),
  }),

  /** For whatever throws or snaps. */
  gadgetAttack: { tracks: stretch(timed([0.06, 0.16, 0.3], 1, 0.82, 1.12, 1)) },
} satisfies Record<string, KeyClip>;
