import { Mp3Key } from '../../src/foundation/define/const/Mp3Key';
import { LOUDNESS, type Score, type Tone } from './Score';

/** A knock on a board that rings at `hz`. Its overtones are what a phone's small speaker lets through. */
function knock(hz: number, at: number[], level = 0): Tone[] {
  return [
    { wave: 'round', hz: [hz * 1.3, hz, hz * 0.95, hz * 0.9], seconds: 0.22, at, level },
    { wave: 'sine', hz: [hz * 2.7], seconds: 0.1, at, level: level - 5 },
    { wave: 'noise', hz: [hz * 5, hz * 3], seconds: 0.06, at, level: level - 8 },
  ];
}

const BEATS = [0.01, 0.76, 1.51, 2.26];
const AFTERBEATS = BEATS.map((at) => at + 0.26);

/** What the things in a room sound like: wood, cork and tin. */
export const room: Record<string, Score> = {
  // A popgun.
  [Mp3Key.CANNON_ATTACK]: {
    loudness: LOUDNESS.constant,
    tones: [
      { wave: 'round', hz: [620, 290, 200, 160, 140], seconds: 0.19 },
      { wave: 'noise', hz: [1300, 500], seconds: 0.09, level: -10 },
    ],
  },

  // A soft fist, and the door rattles in its frame.
  [Mp3Key.ATTACK]: {
    loudness: LOUDNESS.action,
    tones: [
      { wave: 'round', hz: [150, 90, 75], seconds: 0.34, at: [0.02], level: -8 },
      { wave: 'buzz', hz: [294, 220], seconds: 0.4, at: [0.03], vowels: ['a', 'o'], flutter: 22, level: -3 },
      ...knock(390, [0]),
      ...knock(495, [0.11], -3),
      ...knock(450, [0.19], -8),
    ],
  },

  // It creaks aside in half a second, and bumps.
  [Mp3Key.OPEN_DOOR]: {
    loudness: LOUDNESS.constant,
    tones: [
      {
        wave: 'buzz',
        hz: [260, 300, 420, 470],
        seconds: 0.42,
        effectScale: [0.2, 1, 0.8, 0],
        vowels: ['o', 'e'],
        flutter: 34,
      },
      { wave: 'noise', hz: [500, 900], seconds: 0.46, effectScale: [0, 1, 1, 0], level: -9 },
      ...knock(294, [0.46], -3),
    ],
  },

  // It creaks back, bumps, and the latch clicks.
  [Mp3Key.DOOR_SHUT]: {
    loudness: LOUDNESS.own,
    tones: [
      {
        wave: 'buzz',
        hz: [470, 420, 300, 260],
        seconds: 0.36,
        effectScale: [0, 0.7, 1, 0],
        vowels: ['e', 'o'],
        flutter: 34,
        level: -4,
      },
      ...knock(390, [0.4]),
      { wave: 'sine', hz: [1760], seconds: 0.08, at: [0.56], level: -4 },
      { wave: 'noise', hz: [3200, 2600], seconds: 0.05, at: [0.56], level: -6 },
    ],
  },

  // It snaps into its place.
  [Mp3Key.BUILD]: {
    loudness: LOUDNESS.constant,
    parts: [{ instrument: 'marimba', notes: 'D5.:.14 D6.:.3' }],
    tones: [{ wave: 'noise', hz: [3200, 2600], seconds: 0.03, level: -12 }],
  },

  // Three taps of a hammer, and as good as new.
  [Mp3Key.REPAIR]: {
    loudness: LOUDNESS.action,
    parts: [{ instrument: 'glockenspiel', notes: 'r:1 A5:.16 D6:.8', level: 2 }],
    tones: [...knock(440, [0, 0.15]), ...knock(523, [0.3])],
  },

  [Mp3Key.LEVELUP]: {
    loudness: LOUDNESS.action,
    parts: [
      { instrument: 'marimba', notes: 'F4:.13 A4 C5 F5:.6!' },
      { instrument: 'celesta', notes: 'r:.26 C6:.13 F6:.8', level: -2 },
    ],
    tones: [{ wave: 'sine', hz: [349, 698], seconds: 0.2, effectScale: [0.5, 1, 0], level: -10 }],
  },

  // Two beats to a bar of the lullaby. The low thump is for good speakers; a phone's plays the knock.
  [Mp3Key.HEARTBEAT]: {
    loudness: LOUDNESS.own,
    loop: 3,
    tones: [
      { wave: 'round', hz: [130, 80, 65], seconds: 0.28, at: BEATS, level: -8 },
      { wave: 'round', hz: [780, 580, 500], seconds: 0.2, at: BEATS },
      { wave: 'noise', hz: [2400, 1500], seconds: 0.06, at: BEATS, level: -9 },
      { wave: 'round', hz: [920, 700, 600], seconds: 0.16, at: AFTERBEATS, level: -4 },
    ],
  },
};
