import { LOUDNESS, type Score, type Tone, type VOWELS } from './Score';

/** Lines of the chat, in a babble that needs no speaker: each character is a syllable, and always the same one. */

/** Who speaks. A ghost's lines are deeper, and quaver. */
export interface Speaker {
  readonly isGirl: boolean;
  readonly isGhost: boolean;
}

/** Where the pitch of a syllable goes: the four tones of Chinese. */
const MELODIES = [
  [1.12, 1.14, 1.12],
  [0.92, 1, 1.18],
  [0.94, 0.8, 0.92],
  [1.2, 1.04, 0.8],
] as const;
const MOUTHS: readonly (keyof typeof VOWELS)[] = ['a', 'o', 'e', 'a', 'u', 'e', 'a'];
/** What a syllable begins with: a hiss, a click, or nothing. */
const STARTS = [4200, 1500, 0] as const;

interface Syllable {
  readonly pitch: readonly number[];
  readonly strength: readonly number[];
  readonly vowel: keyof typeof VOWELS;
  readonly start: number;
}

const PAUSE: Syllable = { pitch: [1, 1, 1], strength: [0, 0, 0], vowel: 'u', start: 0 };

/** A line calls out, asks, sighs or sings by its last sign, as the one who reads it would. */
export function speak(line: string, { isGirl, isGhost }: Speaker): Score {
  const end = line.at(-1);
  const [calls, asks, sighs, sings] = ['！', '？', '…', '～'].map((sign) => sign === end);
  const syllables = [...line.replace(/\P{Script=Han}+$/u, '')].map((letter) =>
    /\p{Script=Han}/u.test(letter) ? syllable(letter) : PAUSE,
  );
  const last = syllables.at(-1) ?? PAUSE;
  if (asks) syllables.push({ ...last, pitch: [1, 1.2, 1.5], strength: [1, 0.8, 0.4], start: 0 });
  if (sings) syllables.push({ ...last, pitch: [1.2, 1.3, 1.1], strength: [1, 1, 0.6], start: 0 });

  const height = (isGirl ? 320 : 205) * (isGhost ? 0.72 : 1) * (calls ? 1.16 : sighs ? 0.88 : 1);
  const each = calls ? 0.13 : sighs ? 0.2 : 0.15;
  const sink = (place: number): number => 1.08 - (0.16 * place) / syllables.length;
  const voice: Tone = {
    wave: 'buzz',
    hz: syllables.flatMap(({ pitch }, i) => pitch.map((share) => height * share * sink(i))),
    seconds: each * syllables.length,
    effectScale: [...syllables.flatMap(({ strength }) => strength), 0],
    vowels: syllables.flatMap(({ vowel }) => [vowel, vowel]),
    vibrato: isGhost || sings ? { hz: 6.5, semitones: isGhost ? 0.7 : 0.4 } : undefined,
  };
  const starts = STARTS.filter(Boolean).flatMap((hz): Tone[] => {
    const at = syllables.flatMap(({ start }, i) => (start === hz ? [i * each] : []));
    return at.length ? [{ wave: 'noise', hz: [hz], seconds: 0.04, at, level: -12 }] : [];
  });
  return { loudness: LOUDNESS.action, tones: [voice, ...starts] };
}

function syllable(letter: string): Syllable {
  const code = letter.codePointAt(0) ?? 0;
  const pick = <T>(from: readonly T[], salt: number): T => from[Math.floor(code / salt) % from.length] as T;
  return { pitch: pick(MELODIES, 1), strength: [0.15, 1, 0.65], vowel: pick(MOUTHS, 4), start: pick(STARTS, 9) };
}
