// Renders the scores of content/sounds, and the lines of the chat: npm run sounds [-- <part of a name> …]
import { mkdirSync, statSync } from 'node:fs';
import { dirname, join } from 'node:path';
import type { Score } from '../../content/sounds/Score';
import { fileOf, scores } from '../../content/sounds/scores';
import { speak } from '../../content/sounds/speech';
import schema from '../../content/tables/schema';
import { FOLDER as REMOTE } from '../content/remoteSounds';
import { readSheet } from '../content/tables/readSheet';
import { writeMp3 } from './programs';
import { render } from './render';
import { peakOf, RATE } from './samples';

const BUNDLE = 'content/bundles/sound/sounds';

interface Clip {
  readonly name: string;
  readonly file: string;
  readonly score: Score;
  readonly kind: 'music' | 'effect' | 'speech';
}

const bundled = Object.entries(scores).map(([path, score]): Clip => {
  const kind = path.startsWith('music/') ? 'music' : 'effect';
  return { name: path, file: join(BUNDLE, fileOf(path)), score, kind };
});

const { rows } = await readSheet('.', 'content/tables/voice.csv', schema.voice);
const spoken = rows.map(({ text = '', music = '', gender, people }): Clip => {
  const score = speak(text, { isGirl: gender === '2', isGhost: people === '0' });
  return { name: `voice/${music}`, file: join(REMOTE, `${music}.mp3`), score, kind: 'speech' };
});

const wanted = process.argv.slice(3);
const chosen = [...bundled, ...spoken].filter(
  ({ name }) => !wanted.length || wanted.some((part) => name.includes(part)),
);
if (!chosen.length) fail(`No sound is called like ${wanted.join(' or ')}.`);

for (const { name, file, score, kind } of chosen) {
  try {
    const channels = render(score);
    mkdirSync(dirname(file), { recursive: true });
    writeMp3(file, channels, kind);
    const seconds = ((channels[0]?.length ?? 0) / RATE).toFixed(2);
    const kilobytes = Math.ceil(statSync(file).size / 1024);
    const peak = peakOf(channels).toFixed(1);
    console.log(`${name.padEnd(24)}${seconds} s, ${score.loudness} LUFS, peak ${peak} dB, ${kilobytes} KB`);
  } catch (error) {
    fail(`${name}: ${error}`);
  }
}

function fail(message: string): void {
  console.error(message);
  process.exitCode = 1;
}
