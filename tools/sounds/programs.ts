import { execFileSync } from 'node:child_process';
import { existsSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type Channels, RATE } from './samples';

const SOUND_FONT = process.env.SOUND_FONT ?? '/usr/share/sounds/sf2/FluidR3_GM.sf2';
/** A small, soft room. */
const ROOM = { 'room-size': 0.55, damp: 0.5, width: 0.8, level: 0.6 };
/** Of the encoder: 0 is the best and largest, 9 the smallest. Speech has nothing above 8 kHz. */
const ENCODING = { effect: '-q:a 4', music: '-q:a 5', speech: '-ar 24000 -q:a 7' };

/** Has FluidSynth play a MIDI file. */
export function perform(midi: Buffer): Channels {
  // FluidSynth would go on with any other font that it finds.
  if (!existsSync(SOUND_FONT)) throw new Error(`${SOUND_FONT} is missing: see content/sounds/README.md`);
  const folder = mkdtempSync(join(tmpdir(), 'sounds-'));
  try {
    const [input, output] = [join(folder, 'part.mid'), join(folder, 'part.raw')];
    writeFileSync(input, midi);
    const room = Object.entries(ROOM).flatMap(([name, value]) => ['-o', `synth.reverb.${name}=${value}`]);
    const options = `-niq --chorus=0 -r ${RATE} -T raw -O float -o synth.dynamic-sample-loading=1`.split(' ');
    execFileSync('fluidsynth', [...options, ...room, '-F', output, SOUND_FONT, input]);
    const both = new Float32Array(new Uint8Array(readFileSync(output)).buffer);
    return [0, 1].map((side) => both.filter((_, i) => i % 2 === side));
  } finally {
    rmSync(folder, { recursive: true });
  }
}

/** Has FFmpeg write an MP3 file, the one format that every browser and every host decodes. */
export function writeMp3(file: string, channels: Channels, kind: keyof typeof ENCODING): void {
  const sides = channels.length;
  const woven = new Float32Array(sides * (channels[0]?.length ?? 0));
  const input = woven.map((_, i) => channels[i % sides]?.[Math.floor(i / sides)] ?? 0);
  const from = `-v error -y -f f32le -ar ${RATE} -ac ${sides} -i -`;
  const to = `-c:a libmp3lame ${ENCODING[kind]} -id3v2_version 0 -bitexact`;
  execFileSync('ffmpeg', [...`${from} ${to}`.split(' '), file], { input });
}
