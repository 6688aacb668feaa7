/*
 * Runs the chosen benchmarks strictly one after another, so that they don't compete for the
 * processor, and gathers their rows in one list. Nothing of it is printed until the last has
 * finished.
 */
import { drawing } from './drawing';
import { frame } from './game/frame';
import { matchStart } from './game/matchStart';
import { memory } from './game/memory';
import { online } from './game/online';
import { onlineMemory } from './game/onlineMemory';
import { uploads } from './game/uploads';
import { interpreted } from './interpreted';
import { lockstep } from './lockstep';
import { newcomer } from './newcomer';
import { offline } from './offline';
import { paths } from './paths';
import type { Result } from './Result';
import { rooms } from './rooms';
import { screen } from './screen';
import { start } from './start';
import { tables } from './tables';

/** `npm run bench` prints a table, with `-- --json` an object a line. `-- start paths` runs only these. */

const all = {
  drawing,
  paths,
  offline,
  lockstep,
  'rules-interpreted': interpreted,
  rooms,
  tables,
  screen,
  frame,
  online,
  'match-start': matchStart,
  uploads,
  memory,
  'online-memory': onlineMemory,
  start,
  newcomer,
};
/**
 * The order is that of `all`, not of the command line: `start paths` runs paths first. Arguments
 * that match no key are ignored, and if none matches, all benchmarks run.
 */
const named = Object.entries(all).filter(([name]) => process.argv.includes(name));
const results: Result[] = [];
for (const [name, measure] of named.length ? named : Object.entries(all)) {
  try {
    results.push(...(await measure()));
  } catch (error) {
    // The others' figures may have taken half an hour.
    console.error(`${name} has failed:`, error);
    // Only notes the failure and lets the loop go on. The bare `process.exit()` at the end then
    // uses this code.
    process.exitCode = 1;
  }
}

if (process.argv.includes('--json')) {
  for (const { limit: _, ...row } of results) console.log(JSON.stringify(row));
} else {
  // Three significant digits: 0.12345 becomes 0.123, and 1234 becomes 1.23e+3.
  const figure = (n: number): string => n.toPrecision(3);
  console.table(
    results.map(({ name, value, unit, against, ratio, limit }) => ({
      name,
      value: `${figure(value)} ${unit}`,
      against: figure(against),
      ratio: figure(ratio),
      limit: limit ?? '-',
    })),
  );
}
// Ends the process even if a benchmark has left a timer or a connection open.
process.exit();
