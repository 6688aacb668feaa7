/*
 * Turns the command line into one run of the monkey, then prints how often each thing was seen,
 * and a summary. Progress and faults go to stderr, so stdout holds the tables and the summary
 * alone. The argument right after the script's path is skipped.
 */
import { parseArgs } from 'node:util';
import { runMonkey } from './run';

/** `npm run monkey -- --seed 7`: see "The monkey" in docs/tools.md. */

const { values } = parseArgs({
  args: process.argv.slice(3),
  options: {
    seed: { type: 'string', default: '1' },
    taps: { type: 'string', default: '100000' },
    faults: { type: 'string', default: '1' },
    online: { type: 'boolean', default: false },
  },
});

const { seed, online: isOnline } = values;
const { taps, seconds, counts, faults } = await runMonkey({
  seed,
  isOnline,
  taps: countOf('taps'),
  faults: countOf('faults'),
  // Called after each sitting; `news` is set if that one ended in a fault.
  report(found, news) {
    if (news) console.error(`\n${news}\n`);
    console.error(`${found.taps} taps`);
  },
});

for (const [chapter, seen] of Object.entries(counts)) {
  console.log(`\n${chapter}`);
  for (const name of Object.keys(seen).sort()) console.log(`${String(seen[name]).padStart(8)}  ${name}`);
}
console.log(`\nSeed ${seed}: ${taps} taps, ${(seconds / 3600).toFixed(1)} hours of play, faults: ${faults.length}.`);
// Setting the code instead of exiting lets pending output be written first.
process.exitCode = faults.length ? 1 : 0;

function countOf(option: 'taps' | 'faults'): number {
  // `1e3` passes as 1000, while `0`, `2.5` and `abc` end the process with code 1.
  const number = Number(values[option]);
  if (Number.isInteger(number) && number > 0) return number;
  console.error(`--${option} takes a whole number from 1 on.`);
  process.exit(1);
}
