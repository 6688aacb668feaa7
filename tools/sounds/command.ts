// Renders the scores of content/sounds into the bundle "sound": npm run sounds [-- <part of a name> …]
import { mkdirSync, statSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileOf, scores } from '../../content/sounds/scores';
import { writeMp3 } from './programs';
import { render } from './render';
import { peakOf, RATE } from './samples';

const FOLDER = 'content/bundles/sound/sounds';

const wanted = process.argv.slice(3);
const chosen = Object.entries(scores).filter(([path]) => !wanted.length || wanted.some((part) => path.includes(part)));
if (!chosen.length) fail(`No sound is called like ${wanted.join(' or ')}.`);

for (const [path, score] of chosen) {
  try {
    const file = join(FOLDER, fileOf(path));
    const channels = render(score, path.startsWith('music/'));
    mkdirSync(dirname(file), { recursive: true });
    writeMp3(file, channels);
    const seconds = ((channels[0]?.length ?? 0) / RATE).toFixed(2);
    const kilobytes = Math.ceil(statSync(file).size / 1024);
    const peak = peakOf(channels).toFixed(1);
    console.log(`${path.padEnd(24)}${seconds} s, ${score.loudness} LUFS, peak ${peak} dB, ${kilobytes} KB`);
  } catch (error) {
    fail(`${path}: ${error}`);
  }
}

function fail(message: string): void {
  console.error(message);
  process.exitCode = 1;
}
