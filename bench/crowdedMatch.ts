import { BUILD } from '../src/foundation/define/GameDefine';
import { LogicRoomUtils } from '../src/lockstep/core/LogicRoom';
import type { GameCore } from '../src/lockstep/GameCore';
import { coreOf, type MatchRecord, takeSteps } from '../tools/matches/replay';

/** The most steps that one displayed frame makes up. */
export const CATCH_UP_STEPS = 32;
/** As many as a house for four holds, on its floors and walls. */
const BUILDINGS = 180;
const GHOSTS = 60;
/** By then everybody is in bed, and the doors are locked. */
const BEDTIME_FRAMES = 2000;
const ENDLESS_HP = 1e9;
/** Of every six buildings four shoot. */
const CROWD = [BUILD.CANNON, BUILD.CANNON, BUILD.MINERAL, BUILD.CANNON, BUILD.CANNON, BUILD.GAME_MACHINE];

/** The record's match at bedtime, with more buildings and ghosts than any match has. From then on nothing is ordered. */
export function crowdedMatch(record: MatchRecord): GameCore {
  const actions = record.actions.filter(({ frame }) => frame < BEDTIME_FRAMES);
  const core = coreOf({ ...record, actions, frames: Number.POSITIVE_INFINITY });
  takeSteps(core, BEDTIME_FRAMES);
  crowd(core, GHOSTS);
  return core;
}

/** A figure of a smaller crowd would be worthless. */
export function checkCrowd({ buildings, monsters }: GameCore): void {
  if (buildings.count !== BUILDINGS || monsters.count !== GHOSTS)
    throw new Error(`${buildings.count} buildings and ${monsters.count} ghosts are not the whole crowd`);
}

/** Whether the house is large enough. */
export const hasRoomForCrowd = ({ board }: GameCore): boolean =>
  board.rooms.reduce((places, { cells, walls }) => places + cells.length + walls.length, 0) >= BUILDINGS;

/** Nobody falls, so that every round is as heavy as the first. */
export function crowd(core: GameCore, ghosts: number): void {
  const { board } = core;
  core.waves.waveTime = Number.POSITIVE_INFINITY;
  core.spawning.monsterWaitingList.length = 0;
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
  while (core.monsters.count < ghosts) core.spawning.createMonster({ level: 1 });
  for (const actor of [...core.buildings, ...core.monsters]) actor.hp = actor.maxHP = ENDLESS_HP;
}
