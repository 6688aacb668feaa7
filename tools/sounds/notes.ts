import { DRUMS } from '../../content/sounds/Score';

export interface Note {
  /** The MIDI key: 60 is middle C. */
  readonly key: number;
  readonly beat: number;
  readonly beats: number;
  readonly velocity: number;
}

const WORD = /^(?<names>[\w#+]+)(?<short>\.)?(?::(?<length>\d*\.?\d+))?(?<stress>[!?])?$/;
const PITCH = /^([A-G])([#b]?)(\d)$/;
/** Each letter stands at its semitone. */
const SCALE = 'C D EF G A B';
const VELOCITY = { '!': 104, '': 88, '?': 72 };
/** How much of its length a note is held. */
const HELD = { short: 0.5, long: 0.97 };

/** Reads a line of music, as content/sounds/README.md describes it. */
export function readNotes(line: string, beatsPerBar?: number): Note[] {
  const notes: Note[] = [];
  let [beat, length] = [0, 1];
  for (const [index, bar] of line.split('|').entries()) {
    for (const word of bar.trim().split(/\s+/)) {
      const { names, short, length: given, stress = '' } = WORD.exec(word)?.groups ?? {};
      if (!names) throw new Error(`"${word}" is no note`);
      if (given) length = Number(given);
      const beats = length * (short ? HELD.short : HELD.long);
      const velocity = VELOCITY[stress as keyof typeof VELOCITY];
      if (names !== 'r') notes.push(...names.split('+').map((name) => ({ key: keyOf(name), beat, beats, velocity })));
      beat += length;
    }
    if (beatsPerBar && Math.abs(beat - (index + 1) * beatsPerBar) > 1e-6) {
      throw new Error(`bar ${index + 1} hasn't ${beatsPerBar} beats: ${bar.trim()}`);
    }
  }
  return notes;
}

function keyOf(name: string): number {
  if (Object.hasOwn(DRUMS, name)) return DRUMS[name as keyof typeof DRUMS];
  const [, letter, sign, octave] = PITCH.exec(name) ?? [];
  if (!letter) throw new Error(`"${name}" is no note`);
  return (Number(octave) + 1) * 12 + SCALE.indexOf(letter) + Number(sign === '#') - Number(sign === 'b');
}
