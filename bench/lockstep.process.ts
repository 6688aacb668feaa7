/*
 * Measures the lockstep game in three ways and prints them as one line of JSON: the slow case of
 * catching up in a crowd, the processor's time for a whole match, and the heap's growth over many
 * matches. A won match of four serves all three, and matches played from other seeds join it for
 * the heap. Tables and a fresh start come first, as the matches are played on them.
 */
import { FRAME_INTERVAL } from '../src/foundation/define/LogicDefine';
import { connectLockstep } from '../src/lockstep/above';
import type { GameCore } from '../src/lockstep/GameCore';
import { LogicMgr } from '../src/lockstep/LogicMgr';
import { setUpMatch } from '../src/net/matchStart';
import { NetMgr } from '../src/net/NetMgr';
import { SkinMgr } from '../src/progression/skins/SkinMgr';
import { loadTables, startAfresh } from '../tools/headless/headless';
import { Match } from '../tools/matches/Match';
import { planOf } from '../tools/matches/playSeed';
import { coreOf, type MatchRecord, takeSteps } from '../tools/matches/replay';
import { CATCH_UP_STEPS, checkCrowd, crowdedMatch } from './crowdedMatch';
import { wonMatchOfFour } from './wonMatch';

const ROUNDS = 1000;
const WARM_UP_ROUNDS = 200;
const EARLY_MATCHES = 10;
const MATCHES = 100;

await loadTables();
const screens = startAfresh(1);
const won = await wonMatchOfFour();
const catchUpMs = catchUp(won);
const seconds = cpuSeconds(() => takeSteps(coreOf(won), won.frames));
const others: MatchRecord[] = [];
for (const seed of [2, 3, 4]) others.push(new Match(await planOf(seed)).play().record);
console.log(JSON.stringify({ catchUpMs, seconds, growth: heapGrowth([won, ...others]) }));

/** In a crowded match, and again once its ghosts are dead: the slower. */
function catchUp(record: MatchRecord): number {
  const core = crowdedMatch(record);
  const besieged = slowRound(core);
  checkCrowd(core);
  for (const ghost of core.monsters) core.deaths.ghostDead(ghost);
  return Math.max(besieged, slowRound(core));
}

/** The milliseconds that 99 of 100 rounds stay within. */
function slowRound(core: GameCore): number {
  // These rounds aren't timed: they give the engine the chance to compile the steps first.
  takeSteps(core, WARM_UP_ROUNDS * CATCH_UP_STEPS);
  const times = Array.from({ length: ROUNDS }, () => cpuSeconds(() => takeSteps(core, CATCH_UP_STEPS)) * 1000);
  // Of 1000 sorted times this takes index 989, so the ten slowest don't count.
  return times.sort((a, b) => a - b)[Math.ceil(ROUNDS * 0.99) - 1] as number;
}

/** The game's own front plays one match after the other, with nothing but its reset between them. */
function heapGrowth(records: readonly MatchRecord[]): number {
  // What is handed to `pushRand` is dropped, so it can't add to the heap.
  connectLockstep({ NetMgr: NetMgr.inst, FileMgr: { pushRand() {} }, FlashTextMgr: screens, SkinMgr: SkinMgr.inst });
  const front = LogicMgr.inst;
  let early = 0;
  for (let played = 1; played <= MATCHES; played++) {
    // The records take turns: with four, match 1 plays the second and match 4 the first. By the
    // tenth match each has been played at least twice, so the early heap already holds what a
    // record brings only once.
    const { room, setup, actions, frames } = records[played % records.length] as MatchRecord;
    setUpMatch(front, room, setup.map, room.users[0]?.userid ?? 0);
    const core = front.realityCore as GameCore;
    core.isPlay = true;
    // All actions come at once, together with the last frame, so that the updates below have the
    // whole match before them.
    front.userAction({ frame: frames, actions });
    while (core.frame < frames) front.update(FRAME_INTERVAL);
    front.reset();
    if (played === EARLY_MATCHES) early = heap();
  }
  return heap() / early;
}

function heap(): number {
  if (!globalThis.gc) throw new Error('Node needs --expose-gc');
  // Without a full collection the figure would include garbage that merely waits to be collected.
  globalThis.gc();
  return process.memoryUsage().heapUsed;
}

/** Unlike the clock's time, it doesn't grow when the machine has other things to do. */
function cpuSeconds(work: () => void): number {
  const before = process.cpuUsage();
  work();
  const { user, system } = process.cpuUsage(before);
  return (user + system) / 1e6;
}
