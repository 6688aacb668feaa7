/*
 * Plays one match for each seed in worker processes and prints a line about it, then plays every
 * fifth one again with a scene, if it had no fault, and compares the two lines. The second pass
 * reads the reports of the first, so it has to wait for them. Faults of both passes go through one
 * function, which notes the seed and sets the exit code.
 */
import { availableParallelism } from 'node:os';
import { join } from 'node:path';
import { parseArgs } from 'node:util';
import { FRAME_INTERVAL, SECOUND } from '../../src/foundation/define/LogicDefine';
import { inWorkers } from '../balance/workers';
import { loadTables } from '../headless/headless';
import { ROOM_NAMES } from './drawPlan';
import type { MatchLine, MatchReport } from './playSeed';
import { missingFrom } from './variety';
import type { Job } from './worker';

/** `npm run matches -- --seed 1 --count 200`: see "Online matches" in docs/tools.md. */

const { values } = parseArgs({
  args: process.argv.slice(3),
  options: {
    seed: { type: 'string', default: '1' },
    count: { type: 'string', default: '20' },
    cores: { type: 'string', default: String(availableParallelism()) },
    json: { type: 'boolean', default: false },
    hostile: { type: 'boolean', default: false },
  },
});

/** A scene takes four times as long as the match itself. Every room type has its turn. */
const MATCHES_PER_SCREEN = 5;

/**
 * Also the offset from a seed to its report: with --seed 7 --count 3, seed 9 has index 2 in jobs
 * and in reports.
 */
const first = wholeNumber('seed', 0);
const jobs = Array.from(
  { length: wholeNumber('count', 1) },
  (_, n): Job => ({ seed: first + n, isHostile: values.hostile }),
);
/**
 * Stands above the first await, since print can reach fail during the first pass.
 */
const faulty: number[] = [];
const cores = wholeNumber('cores', 1);
const reports = await inWorkers(join(import.meta.dirname, 'worker.ts'), jobs, cores, print);
/**
 * Steps of 5 move on by one of the four room types: from seed 1, the seeds 1, 6, 11 and 16 are
 * coop, ghost, duel and boss. A faulty match is already reported and gets no scene.
 */
const shown = jobs.filter((_, n) => n % MATCHES_PER_SCREEN === 0 && !reports[n]?.line.fault);
await inWorkers(join(import.meta.dirname, 'screenWorker.ts'), shown, cores, compare);
if (!values.json) await printSummary();

function print(report: MatchReport): void {
  console.log(values.json ? JSON.stringify(report.line) : asText(report.line));
  if (report.line.fault !== undefined) fail(report);
}

/** A match that is shown must go exactly as it has gone without a scene. */
function compare({ line, stack }: MatchReport): void {
  const without = reports[line.seed - first]?.line;
  const hasParted = JSON.stringify(line) !== JSON.stringify(without);
  if (hasParted) fail({ line, stack: stack ?? `With a scene it goes otherwise:\n${asText(line)}` });
}

function fail({ line: { seed }, stack }: Pick<MatchReport, 'line' | 'stack'>): void {
  faulty.push(seed);
  console.error(
    `${stack}\nTo play it again: npm run matches -- --seed ${seed} --count 1${values.hostile ? ' --hostile' : ''}`,
  );
  // Unlike process.exit, this lets the remaining matches and the summary go on.
  process.exitCode = 1;
}

function asText({ seed, room, map, players, frames, outcome, resyncs, digest, fault }: MatchLine): string {
  const minutes = ((frames * FRAME_INTERVAL) / SECOUND / 60).toFixed(1);
  return [
    String(seed).padStart(5),
    room.padEnd(5),
    map.padEnd(14),
    `${minutes.padStart(4)} min`,
    (fault === undefined ? outcome : 'FAULT').padEnd(9),
    `${String(resyncs).padStart(4)} resyncs`,
    digest,
    players.join(', '),
  ].join('  ');
}

async function printSummary(): Promise<void> {
  await loadTables();
  const lines = reports.map(({ line }) => line);
  console.log();
  for (const room of ROOM_NAMES) {
    const outcomes = lines.filter((line) => line.room === room && !line.fault).map(({ outcome }) => outcome);
    // The outcomes won, lost, won give "won 2" and "lost 1", printed in sorted order as "lost 1,
    // won 2".
    const counts = [...new Set(outcomes)].map((kind) => `${kind} ${outcomes.filter((one) => one === kind).length}`);
    if (counts.length) console.log(`${room}: ${counts.sort().join(', ')}`);
  }
  const missing = missingFrom(reports);
  console.log(missing.length ? `Did not occur: ${missing.join(', ')}` : 'Every action, skill and ending occurred.');
  console.log(`${shown.length} of them were played again with a scene.`);
  console.log(faulty.length ? `Faults at the seeds ${faulty.join(', ')}` : 'No faults.');
}

/**
 * Text such as "abc" becomes NaN and is refused like 2.5 or a number below the least. The process
 * then ends before a worker has started.
 */
function wholeNumber(option: 'seed' | 'count' | 'cores', least: number): number {
  const number = Number(values[option]);
  if (Number.isSafeInteger(number) && number >= least) return number;
  console.error(`--${option} takes a whole number from ${least} on.`);
  process.exit(1);
}
