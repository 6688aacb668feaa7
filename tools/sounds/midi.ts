import { INSTRUMENTS, type Voice } from '../../content/sounds/Score';
import type { Note } from './notes';

/** At the default tempo of a MIDI file, two beats a second, this makes a tick a millisecond. */
const TICKS_PER_BEAT = 500;
const DRUM_CHANNEL = 9;
const [NOTE_OFF, NOTE_ON, CONTROL, PROGRAM] = [0x80, 0x90, 0xb0, 0xc0];
const REVERB = [91, 70];
const END_OF_TRACK = [0xff, 0x2f, 0];
/** Lets the last note and the room ring out. */
const TAIL_MS = 3000;

/** A standard MIDI file in which one instrument plays. */
export function toMidi(instrument: Voice['instrument'], notes: readonly Note[], tempo: number): Buffer {
  const channel = instrument === 'drums' ? DRUM_CHANNEL : 0;
  const ms = (beat: number): number => Math.round((beat * 60_000) / tempo);
  const events = [
    { at: 0, bytes: [PROGRAM | channel, INSTRUMENTS[instrument]] },
    { at: 0, bytes: [CONTROL | channel, ...REVERB] },
    ...notes.flatMap(({ key, beat, beats, velocity }) => [
      { at: ms(beat), bytes: [NOTE_ON | channel, key, velocity] },
      { at: ms(beat + beats), bytes: [NOTE_OFF | channel, key, 0] },
    ]),
  ].sort((a, b) => a.at - b.at);
  const track = events.flatMap(({ at, bytes }, i) => [...varying(at - (events[i - 1]?.at ?? 0)), ...bytes]);
  return Buffer.concat([
    chunk('MThd', [0, 0, 0, 1, TICKS_PER_BEAT >> 8, TICKS_PER_BEAT & 0xff]),
    chunk('MTrk', [...track, ...varying(TAIL_MS), ...END_OF_TRACK]),
  ]);
}

function chunk(name: string, bytes: number[]): Buffer {
  const head = Buffer.alloc(8, name);
  head.writeUInt32BE(bytes.length, 4);
  return Buffer.concat([head, Buffer.from(bytes)]);
}

/** Seven bits to the byte; the eighth says that more follow. */
function varying(value: number): number[] {
  const bytes = [value & 0x7f];
  for (let rest = value >> 7; rest > 0; rest >>= 7) bytes.unshift((rest & 0x7f) | 0x80);
  return bytes;
}
