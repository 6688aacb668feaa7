import { MapMgr } from '../src/offline/map/MapMgr';
import { playNextGame } from '../tools/balance/playGame';
import { loadTables, startAfresh } from '../tools/headless/headless';

/** One player plays a hundred double games, with nothing but the game's own reset between them. */

const EARLY_GAMES = 10;
const GAMES = 100;
const TEN_MINUTES = 600;

await loadTables();
const screens = startAfresh(1);
let played = 0;
let worked = 0;
let early = 0;

for (let game = 1; game <= GAMES; game++) {
  const begun = performance.now();
  played += (await playNextGame({ mode: 'double', player: 'steady' })).seconds;
  worked += (performance.now() - begun) / 1000;
  screens.forget();
  if (game === EARLY_GAMES) early = heap();
}
console.log(JSON.stringify({ seconds: (worked / played) * TEN_MINUTES, early, late: heap() }));

/** With no game in it: how large the last one was is chance. */
function heap(): number {
  MapMgr.inst.reset();
  if (!globalThis.gc) throw new Error('Node needs --expose-gc');
  globalThis.gc();
  return process.memoryUsage().heapUsed;
}
