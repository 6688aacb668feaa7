/*
 * Bundles the rules into one script, runs it in QuickJS and in a context of Node's own engine, and
 * sends both the same calls as text. Tables, map and record are loaded out here and handed in. The
 * games live on inside the engines between calls, so they are set up before the timed rounds, and
 * both engines must get equally many of these.
 */
import { createContext, runInContext } from 'node:vm';
import { getQuickJS } from 'quickjs-emscripten';
import { build, type Rolldown } from 'vite';
import { LoadMgr } from '../src/foundation/loading/LoadMgr';
import { TABLES_ASSET, TABLES_BUNDLE } from '../src/foundation/tables/ConfigMgr';
import { loadMap, loadTables, startAfresh } from '../tools/headless/headless';
import { median } from './compare';
import { wonMatchOfFour } from './wonMatch';

/** Plays the same rounds in both engines, and prints the milliseconds of each. Its argument is the script of the rules. */

const ROUNDS = 60;

/** Runs a script and gives its value. */
type Engine = (script: string) => unknown;

await loadTables();
startAfresh(1);
const [tables, rules, record] = await Promise.all([readTables(), bundleRules(), wonMatchOfFour()]);
/**
 * Their order is that of the two times in each printed pair: interpreted first, compiled second.
 */
const engines = [await quickJs(tables), compiling(tables)];
for (const run of engines) {
  // The closing 0 becomes the script's value. Otherwise that would be the whole `rules` object,
  // which QuickJS would have to dump.
  run(`${rules}; globalThis.rules = rules; 0`);
  const path = String(run('rules.chooseMap(tables)'));
  run(`rules.beginGame(${JSON.stringify(await loadMap(path))})`);
  run(`rules.beginMatch(${JSON.stringify(record)})`);
}
const second = timesOf('rules.playSecond()', 'rules.checkGame()');
const catchUp = timesOf('rules.catchUp()', 'rules.checkMatch()');
console.log(JSON.stringify({ second, catchUp }));

function timesOf(round: string, check: string): number[] {
  const middles = engines.map((run) => {
    const times = Array.from({ length: ROUNDS }, () => {
      const begun = performance.now();
      // Each round goes on where the last one ended: sixty of `playSecond` are a minute of one
      // game.
      run(round);
      return performance.now() - begun;
    });
    return median(times);
  });
  if (new Set(engines.map((run) => run(check))).size > 1) throw new Error(`${round}: the engines play different games`);
  return middles;
}

function readTables(): Promise<ArrayBuffer> {
  return new Promise((resolve, reject) =>
    LoadMgr.inst.loadAssetFromBundle<ArrayBuffer>(
      TABLES_BUNDLE,
      TABLES_ASSET,
      (error, asset) => (asset ? resolve(asset) : reject(error)),
      'bytes',
    ),
  );
}

/** Defines `rules`, which needs neither a page nor Node. */
async function bundleRules(): Promise<string> {
  const [{ output }] = (await build({
    configFile: false,
    logLevel: 'error',
    publicDir: false,
    define: { 'import.meta.env.CHANNEL': '"WX"' },
    build: { write: false, lib: { entry: process.argv[2] ?? '', name: 'rules', formats: ['iife'] } },
  })) as [Rolldown.RolldownOutput];
  return output[0].code;
}

async function quickJs(tables: ArrayBuffer): Promise<Engine> {
  const context = (await getQuickJS()).newContext();
  context.newArrayBuffer(tables).consume((handle) => context.setProp(context.global, 'tables', handle));
  // A script's error is thrown here by `unwrapResult`. QuickJS's values must be freed by hand:
  // `consume` does so once `dump` has turned the value into one of Node's.
  return (script) => context.unwrapResult(context.evalCode(script)).consume(context.dump);
}

function compiling(tables: ArrayBuffer): Engine {
  const context = createContext({ tables });
  return (script) => runInContext(script, context);
}
