import { Mp3Key } from '../../src/foundation/define/const/Mp3Key';
import { LOUDNESS, type Score } from './Score';

/** What the player hears around a game. */
export const screens: Record<string, Score> = {
  // A bubble.
  [Mp3Key.COMMON_CLICK]: {
    loudness: LOUDNESS.constant,
    tones: [
      { wave: 'sine', hz: [440, 700, 880, 880], seconds: 0.13 },
      { wave: 'noise', hz: [2200], seconds: 0.015, level: -20 },
    ],
  },

  // "Uh-uh."
  [Mp3Key.REFUSE]: {
    loudness: LOUDNESS.own,
    tones: [
      { wave: 'buzz', hz: [466, 440], seconds: 0.11, effectScale: [0.6, 1, 0], vowels: ['e', 'a'] },
      { wave: 'buzz', hz: [330, 311], seconds: 0.17, at: [0.14], effectScale: [0.6, 1, 0], vowels: ['e', 'a'] },
    ],
  },

  // "Hello!"
  [Mp3Key.ROLE_ENTER]: {
    loudness: LOUDNESS.action,
    parts: [{ instrument: 'marimba', notes: 'A4:.18 D5+A5:.6!' }],
    tones: [{ wave: 'sine', hz: [300, 600, 700], seconds: 0.1, level: -9 }],
  },

  // The hall clock.
  [Mp3Key.COUNT_DONW]: {
    loudness: LOUDNESS.constant,
    tones: [
      { wave: 'sine', hz: [880], seconds: 0.25 },
      { wave: 'sine', hz: [2350], seconds: 0.06, level: -12 },
      { wave: 'noise', hz: [1400], seconds: 0.025, level: -14 },
    ],
  },

  // Morning has come: the lullaby's first notes, in major at last.
  [Mp3Key.GAME_RESULT]: {
    loudness: LOUDNESS.event,
    tempo: 150,
    parts: [
      { instrument: 'celesta', notes: 'F5:.33 A5 B5 C6:1 A5:.5 G5 F5+A5+F6:2!' },
      { instrument: 'clarinet', notes: 'r:1 A4. F4.:.5 E4. F4:1.5', level: -4 },
      { instrument: 'pizzicato', notes: 'F3:1 F3+C4 C3+Bb3 F3+A3+C4!', level: -3 },
      { instrument: 'drums', notes: 'r:3 ting:1', level: -16 },
    ],
  },

  // The player has lost: the wrong note finds no way up, and the tune goes to sleep.
  [Mp3Key.GAME_LOST]: {
    loudness: LOUDNESS.event,
    tempo: 100,
    later: true,
    parts: [
      { instrument: 'celesta', notes: 'A5:.5 G#5 F5 E5 D5:2' },
      { instrument: 'clarinet', notes: 'F4:1? E4? F4:2?', level: -4 },
      { instrument: 'pizzicato', notes: 'D4+A4:1 A3+C#4 D4+F4+A4:2', level: -3 },
    ],
  },

  // Night falls: a harp runs down, and thunder rolls far away.
  [Mp3Key.RAY]: {
    loudness: LOUDNESS.action,
    parts: [{ instrument: 'harp', notes: 'D6:.12 A5 F5 D5 A4 F4 D4:1', level: -3 }],
    tones: [
      { wave: 'noise', hz: [900, 380, 240, 200], seconds: 1.1, at: [0.3], flutter: 17, level: -3 },
      {
        wave: 'noise',
        hz: [260, 180, 110],
        seconds: 2,
        at: [0.35],
        effectScale: [0.3, 1, 0.5, 0.7, 0.25, 0.1, 0],
        flutter: 7,
      },
    ],
  },

  // A sleepy crow on the roof.
  [Mp3Key.SQUAWK]: {
    loudness: LOUDNESS.distant,
    tones: [
      {
        wave: 'buzz',
        hz: [390, 470, 440, 370],
        seconds: 0.2,
        effectScale: [0.4, 1, 0.8, 0],
        vowels: ['e', 'a', 'a'],
        flutter: 62,
      },
      {
        wave: 'buzz',
        hz: [370, 440, 390, 290],
        seconds: 0.36,
        at: [0.33],
        effectScale: [0.4, 1, 0.7, 0.4, 0],
        vowels: ['e', 'a', 'a', 'o'],
        flutter: 55,
      },
    ],
  },
};
