import { Mp3Key } from '../../src/foundation/define/const/Mp3Key';
import { LOUDNESS, type Score, type Tone } from './Score';

/** The quaver of someone under a bedsheet. */
const SPOOKY = { hz: 6.5, semitones: 0.7 };

function ho(hz: number, at: number, seconds = 0.14): Tone {
  return {
    wave: 'buzz',
    hz: [hz, hz * 1.12, hz * 0.9],
    seconds,
    at: [at],
    effectScale: [0, 1, 0.7, 0],
    vowels: ['o', 'a', 'o'],
  };
}

/** The ghosts are greedy, vain and a little out of breath. None of them should frighten a child. */
export const ghosts: Record<string, Score> = {
  // Three heavy steps, the last on the lullaby's wrong note, and a "whoo".
  [Mp3Key.BOSS_ENTER]: {
    loudness: LOUDNESS.event,
    parts: [
      { instrument: 'bassoon', notes: 'D3.:.5 F3. G#3:1.2! A3.:.6' },
      { instrument: 'tuba', notes: 'D2.:.5 F2. G#2:1.2! A2.:.6', level: -3 },
      { instrument: 'timpani', notes: 'D3:2.2 A2:1', level: -6 },
    ],
    tones: [
      {
        wave: 'round',
        hz: [349, 587, 698, 587, 440, 440],
        seconds: 1.4,
        at: [0.55],
        effectScale: [0, 0.8, 1, 0.8, 0.5, 0],
        vibrato: SPOOKY,
        level: -1,
      },
    ],
  },

  // Crunch, crunch, gulp.
  [Mp3Key.BOSS_EAT]: {
    loudness: LOUDNESS.action,
    tones: [
      { wave: 'noise', hz: [2200, 900], seconds: 0.16, at: [0, 0.22], flutter: 70, level: -4 },
      {
        wave: 'buzz',
        hz: [220, 150],
        seconds: 0.16,
        at: [0.01, 0.23],
        effectScale: [1, 0.8, 0],
        vowels: ['a', 'o', 'u'],
      },
      { wave: 'round', hz: [420, 170, 190, 520], seconds: 0.17, at: [0.5], effectScale: [0.8, 0.5, 1, 0], level: -1 },
    ],
  },

  // It grows, and is pleased with itself.
  [Mp3Key.BOSS_LEVELUP]: {
    loudness: LOUDNESS.action,
    parts: [
      { instrument: 'bassoon', notes: 'D3:.16 F3 G#3 A3 D4.:.5!' },
      { instrument: 'xylophone', notes: 'r:.64 D5+A5:.5', level: -7 },
    ],
    tones: [ho(294, 0.52), ho(262, 0.7), ho(220, 0.88, 0.26)],
  },

  // It growls until it boils over like a kettle.
  [Mp3Key.BOSS_CRAZY]: {
    loudness: LOUDNESS.event,
    parts: [{ instrument: 'xylophone', notes: 'r:.4 G#4:.12? A4? G#4 A4 C#5 D5 C#5 D5:.5!', level: -6 }],
    tones: [
      {
        wave: 'buzz',
        hz: [110, 130, 175, 220],
        seconds: 0.8,
        effectScale: [0.3, 0.8, 1, 1, 0],
        vowels: ['u', 'o', 'a', 'a'],
        flutter: 27,
      },
      {
        wave: 'sine',
        hz: [700, 1100, 1175, 1175],
        seconds: 0.5,
        at: [0.55],
        effectScale: [0, 1, 0.7, 0],
        vibrato: SPOOKY,
        level: -6,
      },
      { wave: 'noise', hz: [1800, 2800], seconds: 0.5, at: [0.6], effectScale: [0, 1, 0.3, 0], level: -14 },
    ],
  },

  // A stamp that cracks the floor, and "a-wooo".
  [Mp3Key.BOSS_HOWL]: {
    loudness: LOUDNESS.event,
    parts: [{ instrument: 'timpani', notes: 'D2+D3:2!', level: -4 }],
    tones: [
      { wave: 'noise', hz: [1200, 300], seconds: 0.5, flutter: 38, level: -9 },
      {
        wave: 'buzz',
        hz: [147, 220, 294, 294, 277, 220, 147],
        seconds: 1.45,
        at: [0.05],
        effectScale: [0.3, 1, 1, 0.9, 0.7, 0.4, 0],
        vowels: ['a', 'a', 'o', 'u', 'u', 'u'],
        vibrato: SPOOKY,
      },
    ],
  },

  // A toy bugle, and the little ones pop up.
  [Mp3Key.BOSS_CALL]: {
    loudness: LOUDNESS.event,
    parts: [
      { instrument: 'mutedTrumpet', notes: 'A3.:.3 A3. D4:.45 F4:.9!', level: -2 },
      { instrument: 'tuba', notes: 'A2.:.3 A2. D3:.45 D3:.9', level: -3 },
    ],
    tones: [587, 698, 880].map((hz, i) => ({
      wave: 'sine',
      hz: [hz / 2, hz, hz],
      seconds: 0.16,
      at: [1 + i * 0.12],
      level: -7,
    })),
  },

  // The air goes out of it, and something pops.
  [Mp3Key.GHOST_DEAD]: {
    loudness: LOUDNESS.constant,
    tones: [
      { wave: 'round', hz: [880, 990, 587, 294], seconds: 0.3, effectScale: [0.7, 1, 0.6, 0], vibrato: SPOOKY },
      { wave: 'sine', hz: [587, 1175, 1175], seconds: 0.16, at: [0.26], level: -3 },
    ],
  },

  // The lullaby's first three notes. It stops on the wrong one, and insists.
  [Mp3Key.WAVE_WARNING]: {
    loudness: LOUDNESS.action,
    parts: [
      { instrument: 'clarinet', notes: 'D5.:.25 F5. G#5:1.2!' },
      { instrument: 'xylophone', notes: 'D5.:.25 F5. G#5.:.2 G#5. G#5. G#5.', level: -5 },
    ],
  },
};
