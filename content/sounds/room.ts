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
      { wave: 'round', hz: [150, 90, 75], seconds: 0.34, at: [0.02], level: -3 },
      { wave: 'buzz', hz: [147, 110], seconds: 0.45, at: [0.03], vowels: ['o', 'u'], flutter: 22, level: -2 },
      ...knock(260, [0], -1),
      ...knock(330, [0.11], -4),
      ...knock(300, [0.19], -9),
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

  // Two beats to a bar of the lullaby.
  [Mp3Key.HEARTBEAT]: {
    loudness: LOUDNESS.constant,
    loop: 3,
    tones: [
      { wave: 'round', hz: [130, 80, 65], seconds: 0.28, at: BEATS, level: -2 },
      { wave: 'round', hz: [390, 290, 250], seconds: 0.2, at: BEATS },
      { wave: 'round', hz: [160, 100, 85], seconds: 0.22, at: AFTERBEATS, level: -6 },
      { wave: 'round', hz: [460, 350, 300], seconds: 0.16, at: AFTERBEATS, level: -4 },
    ],
  },
};
