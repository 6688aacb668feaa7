import { join } from 'node:path';
import { createContext, runInContext } from 'node:vm';
import { getQuickJS } from 'quickjs-emscripten';
import { build, type Rolldown } from 'vite';
import { LoadMgr } from '../src/foundation/loading/LoadMgr';
import { TABLES_ASSET, TABLES_BUNDLE } from '../src/foundation/tables/ConfigMgr';
import { loadMap, loadTables, startAfresh } from '../tools/headless/headless';
import { median } from './compare';
import { type Result, result } from './Result';
import { wonMatchOfFour } from './wonMatch';

const ROUNDS = 60;

/** Runs a script and gives its value. */
type Engine = (script: string) => unknown;

/**
 * The rules as an iPhone runs them in a mini-game, where nothing compiles them, against the same in Node. They have no
 * limit: they are here so that a change for the worse is seen.
 */
export async function interpreted(): Promise<Result[]> {
  await loadTables();
  startAfresh(1);
  const [tables, rules, record] = await Promise.all([readTables(), bundleRules(), wonMatchOfFour()]);
  const engines = [await quickJs(tables), compiling(tables)];
  for (const run of engines) {
    run(`${rules}; globalThis.rules = rules; 0`);
    const path = String(run('rules.chooseMap(tables)'));
    run(`rules.beginGame(${JSON.stringify(await loadMap(path))})`);
    run(`rules.beginMatch(${JSON.stringify(record)})`);
  }
  return [
    compareRounds('rules-interpreted-second', engines, 'rules.playSecond()', 'rules.checkGame()'),
    compareRounds('rules-interpreted-catchup', engines, 'rules.catchUp()', 'rules.checkMatch()'),
  ];
}

function compareRounds(name: string, engines: readonly Engine[], round: string, check: string): Result {
  const [value, against] = engines.map((run) => {
    const times = Array.from({ length: ROUNDS }, () => {
      const begun = performance.now();
      run(round);
      return performance.now() - begun;
    });
    return median(times);
  }) as [number, number];
  if (new Set(engines.map((run) => run(check))).size > 1) throw new Error(`${name}: the engines play different games`);
  return result(name, value, 'ms', against);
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
  const entry = join(import.meta.dirname, 'interpreted.script.ts');
  const [{ output }] = (await build({
    configFile: false,
    logLevel: 'error',
    publicDir: false,
    define: { 'import.meta.env.CHANNEL': '"WX"' },
    build: { write: false, lib: { entry, name: 'rules', formats: ['iife'] } },
  })) as [Rolldown.RolldownOutput];
  return output[0].code;
}

async function quickJs(tables: ArrayBuffer): Promise<Engine> {
  const context = (await getQuickJS()).newContext();
  context.newArrayBuffer(tables).consume((handle) => context.setProp(context.global, 'tables', handle));
  return (script) => context.unwrapResult(context.evalCode(script)).consume(context.dump);
}

function compiling(tables: ArrayBuffer): Engine {
  const context = createContext({ tables });
  return (script) => runInContext(script, context);
}
