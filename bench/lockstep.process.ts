import { BUILD } from '../src/foundation/define/GameDefine';
import { FRAME_INTERVAL } from '../src/foundation/define/LogicDefine';
import { connectLockstep } from '../src/lockstep/above';
import { LogicRoomUtils } from '../src/lockstep/core/LogicRoom';
import type { GameCore } from '../src/lockstep/GameCore';
import { LogicMgr } from '../src/lockstep/LogicMgr';
import { setUpMatch } from '../src/net/matchStart';
import { NetMgr } from '../src/net/NetMgr';
import { ROOM_TYPE } from '../src/net/protocol/MsgDefine';
import type { Room } from '../src/net/protocol/messages';
import { SkinMgr } from '../src/progression/skins/SkinMgr';
import { loadOnlineMap, loadTables, startAfresh } from '../tools/headless/headless';
import { Match } from '../tools/matches/Match';
import { planOf } from '../tools/matches/playSeed';
import { coreOf, type MatchRecord, takeSteps } from '../tools/matches/replay';
import type { SeatPlan } from '../tools/matches/Seat';
import { createPlayer } from '../tools/players/online';

const CATCH_UP_STEPS = 32;
const ROUNDS = 1000;
const WARM_UP_ROUNDS = 200;
/** A large house, and as many buildings as fit into it. */
const LARGE_MAP = 'map/annex';
const BUILDINGS = 180;
const GHOSTS = 60;
/** By then everybody is in bed, and the doors are locked. */
const BEDTIME_FRAMES = 2000;
const ENDLESS_HP = 1e9;
/** Of every six buildings four shoot. */
const CROWD = [BUILD.CANNON, BUILD.CANNON, BUILD.MINERAL, BUILD.CANNON, BUILD.CANNON, BUILD.GAME_MACHINE];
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

async function wonMatchOfFour(): Promise<MatchRecord> {
  const users = [0, 1, 2, 3].map((index) => ({ index, userid: index + 1, openid: `player${index}`, nickName: '' }));
  const seats = users.map(
    ({ index }): SeatPlan => ({ index, createPlayer: (at) => createPlayer('steady', at, index) }),
  );
  for (let roomid = 100_000; roomid < 100_020; roomid++) {
    const room: Room = { roomid, type: ROOM_TYPE.NORAMLE, users };
    const match = new Match({ room, seats, map: await loadOnlineMap(LARGE_MAP) }).play();
    if (match.seats.some(({ hasWon }) => hasWon)) return match.record;
  }
  throw new Error('four steady players never win');
}

/** In a crowded match, and again once its ghosts are dead: the slower. */
function catchUp(record: MatchRecord): number {
  const actions = record.actions.filter(({ frame }) => frame < BEDTIME_FRAMES);
  const core = coreOf({ ...record, actions, frames: Number.POSITIVE_INFINITY });
  takeSteps(core, BEDTIME_FRAMES);
  core.waves.waveTime = Number.POSITIVE_INFINITY;
  core.spawning.monsterWaitingList.length = 0;
  crowd(core);
  const besieged = slowRound(core);
  if (core.buildings.count !== BUILDINGS || core.monsters.count !== GHOSTS)
    throw new Error(`${core.buildings.count} buildings and ${core.monsters.count} ghosts are not the whole crowd`);
  for (const ghost of core.monsters) core.deaths.ghostDead(ghost);
  return Math.max(besieged, slowRound(core));
}

/** Nobody falls, so that every round is as heavy as the first. */
function crowd(core: GameCore): void {
  const { board } = core;
  // When the floors are full, the walls are next, as with the skill that arms them.
  const places = [
    ...board.rooms.flatMap((room) => LogicRoomUtils.getUnBuildingCellAll(room, board).map((cell) => ({ room, cell }))),
    ...board.rooms.flatMap((room) => room.walls.map((cell) => ({ room, cell }))),
  ];
  for (const [n, { room, cell }] of places.entries()) {
    if (core.buildings.count === BUILDINGS) break;
    const row = core.buildingTable.getBuilding(CROWD[n % CROWD.length] as BUILD, 1);
    core.construction.addBuilding(row?.id ?? 0, cell, room, LogicRoomUtils.getRoomRoles(room)[0] ?? core.roles[0]);
  }
  while (core.monsters.count < GHOSTS) core.spawning.createMonster({ level: 1 });
  for (const actor of [...core.buildings, ...core.monsters]) actor.hp = actor.maxHP = ENDLESS_HP;
}

/** The milliseconds that 99 of 100 rounds stay within. */
function slowRound(core: GameCore): number {
  takeSteps(core, WARM_UP_ROUNDS * CATCH_UP_STEPS);
  const times = Array.from({ length: ROUNDS }, () => cpuSeconds(() => takeSteps(core, CATCH_UP_STEPS)) * 1000);
  return times.sort((a, b) => a - b)[Math.ceil(ROUNDS * 0.99) - 1] as number;
}

/** The game's own front plays one match after the other, with nothing but its reset between them. */
function heapGrowth(records: readonly MatchRecord[]): number {
  connectLockstep({ NetMgr: NetMgr.inst, FileMgr: { pushRand() {} }, FlashTextMgr: screens, SkinMgr: SkinMgr.inst });
  const front = LogicMgr.inst;
  let early = 0;
  for (let played = 1; played <= MATCHES; played++) {
    const { room, setup, actions, frames } = records[played % records.length] as MatchRecord;
    setUpMatch(front, room, setup.map, room.users[0]?.userid ?? 0);
    const core = front.realityCore as GameCore;
    core.isPlay = true;
    front.userAction({ frame: frames, actions });
    while (core.frame < frames) front.update(FRAME_INTERVAL);
    front.reset();
    if (played === EARLY_MATCHES) early = heap();
  }
  return heap() / early;
}

function heap(): number {
  if (!globalThis.gc) throw new Error('Node needs --expose-gc');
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
