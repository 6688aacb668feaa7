import { expect, onTestFinished, vi } from 'vitest';
import { BOSS_LEVEL, BUILD, GameModeType } from '../../../src/foundation/define/GameDefine';
import { EventMgr, type Events } from '../../../src/foundation/events/EventMgr';
import { Cfg } from '../../../src/foundation/tables/Cfg';
import type { BuildingBase } from '../../../src/offline/actors/buildings/BuildingBase';
import type { AIRole } from '../../../src/offline/actors/roles/AIRole';
import type { RoommateAiConfig } from '../../../src/offline/actors/roles/RoommateAi';
import { RoomUtils } from '../../../src/offline/map/RoomUtils';
import type { BuildingRow } from '../../../src/tables/BuildingTable';
import type { GhostLevelConfig } from '../../../src/tables/GhostMgr';
import { play, type Setting, type TestGame } from '../../support/play';
import { giveRows } from '../../support/rows';

/** One bedroom. Its door is five cells from the ghosts' home. */
export const ROOM = `
  #######......
  #_____#......
  #b____<..s.g.
  #_____#......
  #######......`;

/** A double room for two of the computer's sleepers, and four single ones. The start is far from the home. */
export const HOUSE = `
  #####################
  #bb_#b__#b__#b__#b__#
  #___#___#___#___#___#
  ##^###^###^###^###^##
  .....................
  ...s................g`;

/** A room for each ghost king. */
export const CAMPS = `
  #################
  #1__#2__#3__#4__#
  #___#___#___#___#
  ##^###^###^###^##
  .................
  ........s.......g`;

const MANY_ROOMS = [Cfg.Ghost, Cfg.GhostDouble, Cfg.GhostHunter, Cfg.GhostJoin, Cfg.GhostKing];
const LEVEL_TABLES = [...MANY_ROOMS, Cfg.GhostSingle, Cfg.GhostSingleHouse, Cfg.GhostDream2];
const BUILDING_TABLES = [Cfg.Building, Cfg.BuildingSingle, Cfg.BuildingSingleBoss, Cfg.BuildingKing];
const WAVE_TABLES = [Cfg.GhostProductSingle, Cfg.GhostProductSingleHouse, Cfg.GhostProductSingleBoss];
const AI_TABLES = [Cfg.AI, Cfg.JOIN_AI, Cfg.HUNTER_AI, Cfg.KING_AI];

/** The levels of the kinds that have any numbers. The others have one level. */
const LEVELS: { readonly [group in BUILD]?: Partial<BuildingRow>[] } = {
  [BUILD.DOOR]: [
    { hp: 100, resume_hp: 1 },
    { hp: 200, resume_hp: 2, levelup_cost: '1_10', name: '木门' },
    { hp: 300, resume_hp: 3, levelup_cost: '1_20' },
  ],
  [BUILD.BED]: [{}, { levelup_cost: '1_20' }, { levelup_cost: '1_30;2_5', levelup_need_id: 102 }],
  [BUILD.CANNON]: [
    { attack: 10, attack_speed: 1000, range: 3, levelup_cost: '1_8' },
    { attack: 20, attack_speed: 1000, range: 3, levelup_cost: '1_16' },
  ],
  [BUILD.GAME_MACHINE]: [{ product: '2_3', product_time: 1, levelup_cost: '1_50' }],
  [BUILD.MINERAL]: [{ product: '1_5', product_time: 2 }],
  [BUILD.ATM]: [{ product: '3_2' }],
  [BUILD.TRAP]: [{ range: 3 }],
  [BUILD.CATAPULT]: [{ range: 3 }],
  [BUILD.GHOST_MAKE]: [{ king_pram: 1 }, { king_pram: 2 }],
  [BUILD.GHOST_ARMOIRE]: [{ king_pram: 5 }, { king_pram: 7 }],
  [BUILD.GHOST_CHOCOLATE]: [{ king_pram: 10_001 }],
  [BUILD.CRUCIBLE]: [{ king_pram: 10_001 }],
};

export const idOf = (group: BUILD, level = 1): number => group * 100 + level;

const BUILDINGS = Array.from({ length: BUILD.END - 1 }, (_, index): BUILD => index + 1).flatMap((group) =>
  (LEVELS[group] ?? [{}]).map((row, index) => ({
    id: idOf(group, index + 1),
    group_id: group,
    level: index + 1,
    hp: 30,
    built_type: index === 0 ? 1 : 0,
    ...row,
  })),
);

function ghostLevel(id: number): Partial<GhostLevelConfig> {
  return { id, move_speed: 200, attack: 10 * id, max_hp: 1000 * id, attack_speed: 1000, level_exp: 10, gold: 7 * id };
}

export interface ArenaSetting extends Setting {
  /** Changes all three levels of the ghosts. */
  readonly ghost?: Partial<GhostLevelConfig>;
  /** Without any, the computer's sleepers do nothing in their beds. */
  readonly habits?: Partial<RoommateAiConfig>[];
}

/** A game with round numbers in its tables, beds that earn nothing, and no waves. Ghosts don't wait for their time. */
export function arena(drawing = ROOM, { ghost, habits = [{}], ...setting }: ArenaSetting = {}): TestGame {
  const levels = [1, 2, 3].map((id) => ({ ...ghostLevel(id), ...ghost }));
  for (const table of LEVEL_TABLES) giveRows(table, levels);
  giveRows(Cfg.GhostSingleBoss, [...levels, { ...ghostLevel(1), id: BOSS_LEVEL }]);
  for (const table of [...BUILDING_TABLES, Cfg.BuildingDream2]) giveRows(table, BUILDINGS);
  for (const table of WAVE_TABLES) giveRows(table, [{ time: 9999 }, { time: 9999 }]);
  for (const table of AI_TABLES) giveRows(table, habits);
  const pet = { initial_param: 10, lv_param: 5, speed: 400, radius: 1, sustain: 4, cd: 20 };
  giveRows(Cfg.Pet, [pet, pet]);
  // What goes wrong in a listener or a timer is only reported.
  const reported = vi.spyOn(console, 'error');
  onTestFinished(() => {
    const errors = [...reported.mock.calls];
    vi.restoreAllMocks();
    expect(errors).toEqual([]);
  });
  const game = play(drawing, setting);
  // A dog would add to the purses that tests count.
  for (const role of game.map.players) if (!role.isUser) game.map.pets.petDead(role.pet);
  game.map.ghostStartTime = 0;
  return game;
}

/** Everybody lies in the bed of his number, counted as the drawing is read: the player shares the double bed. */
export function fullHouse(setting: ArenaSetting = {}): TestGame {
  const game = arena(HOUSE, { mode: GameModeType.DOUBLE, ...setting });
  for (const role of game.map.players) if (!role.isSleep) game.sleep(game.building('b', role.roleIndex), role);
  return game;
}

/** Each king lies in the room of his number. The player has camp 2. */
export function kings(setting: ArenaSetting = {}): TestGame {
  const game = arena(CAMPS, { mode: GameModeType.GHOST_KING, ...setting });
  for (const role of game.map.players) game.sleep(game.building(String(role.roleIndex + 1)), role);
  return game;
}

export function roommate(game: TestGame, index = 0): AIRole {
  const role = game.map.players[index];
  if (!role) throw new Error(`there is no sleeper ${index}`);
  return role;
}

/** On the free cell nearest to the door. */
export function put(game: TestGame, group: BUILD, role: AIRole = game.mine): BuildingBase {
  return game.build(idOf(group), role.room && RoomUtils.getUnBuildingCellAll(role.room)[0], role);
}

/** Fills with the game times at which the event comes, from now on. */
export function timesOf(game: TestGame, key: keyof Events): number[] {
  const times: number[] = [];
  EventMgr.inst.on(key, () => times.push(game.map.getGameTime()));
  return times;
}

/** The seconds from each time to the next, to a tenth. */
export function gapsOf(times: readonly number[]): number[] {
  return times.slice(1).map((time, index) => Math.round((time - (times[index] ?? 0)) * 10) / 10);
}
