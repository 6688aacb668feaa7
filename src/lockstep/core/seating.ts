/*
 * Fills a match with its actors. `seatUsers` sorts the users into sleepers and ghosts, records who
 * has which seat and which one is the player's own, then creates the sleepers and after them the
 * ghosts; places without a user go to the computer. Skins, beds, starts and homes are all drawn
 * from `core.rand`, so a draw that is added, dropped or moved changes those that follow it.
 */
import { BUILD, GHOST_SKIN_COUNT, ghostNumberOf, START_POS } from '../../foundation/define/GameDefine';
import {
  GroupType,
  MAX_MONSTER_COUNT_COMMON,
  MAX_ROLE_COUNT,
  MAX_ROLE_COUNT_COMMON,
  MAX_SOLE_ROLE_COUNT,
  RolePowerType,
  UserType,
} from '../../foundation/define/LogicDefine';
import { type Cell, cellAt } from '../../foundation/grid/Cell';
import type { BuildActionField, User } from '../../net/protocol/messages';
import { Monster } from '../actors/monster/Monster';
import { Role } from '../actors/role/Role';
import type { GameCore } from '../GameCore';
import { BLUE_START, RED_ROW } from '../OnlineMapFile';
import { LogicUtils } from '../tools/LogicUtils';

const ROOMMATE_SKINS = 6;
/**
 * A row of the map, while BLUE_START is an offset from the start position. So `duelStart` finds
 * the blue cells only if the start position lies in RED_ROW.
 */
const BLUE_ROW = RED_ROW + BLUE_START.y;

/**
 * No user, no camp and any camp but 1 all count as red.
 */
const isBlue = (user: User | undefined): boolean => user?.camp === 1;

/** Who left before the start has lost his name. Who leaves after it keeps his place: the others play on with it. */
export function isSeated({ exit, openid }: User): boolean {
  return !exit || Boolean(openid);
}

/** Turns a room's users into the sleepers and ghosts of its match. The order of the draws is part of the rules. */
export function seatUsers(core: GameCore, users: readonly User[], myIndex: number | undefined): void {
  const sleepers: User[] = [];
  const ghosts: User[] = [];
  core.roleIndex = myIndex ?? 0;
  for (const [position, user] of users.entries()) {
    // Who is skipped uses up no seat. If the second of three sleepers is skipped, the third has
    // position 2 but seat 1; `myIndex` is compared with the position.
    if (!isSeated(user)) continue;
    const seat = (user.isMonster ? ghosts : sleepers).push(user) - 1;
    core.roleIndexMap.set(user.index, [user.isMonster ? UserType.monster : UserType.role, seat]);
    if (position !== myIndex) continue;
    core.isMonsterState = Boolean(user.isMonster);
    core.myindex = user.isMonster ? -1 : seat;
    core.mymonsterindex = user.isMonster ? seat : -1;
  }
  seatSleepers(core, sleepers, core.filterAI ? sleepers.length : placesFor(core));
  // Where nobody has chosen to be the ghost, the computer is.
  const fewestGhosts = core.isCommonMode ? MAX_MONSTER_COUNT_COMMON : 0;
  // With `filterAI` every ghost among the users gets a place. Without it the mode's number holds,
  // which is 0 outside the common mode.
  seatGhosts(core, ghosts, core.filterAI ? Math.max(ghosts.length, fewestGhosts) : fewestGhosts);
}

function placesFor(core: GameCore): number {
  if (core.isCommonMode) return MAX_ROLE_COUNT_COMMON;
  return core.isSoleMode ? MAX_SOLE_ROLE_COUNT : MAX_ROLE_COUNT;
}

function seatSleepers(core: GameCore, users: readonly User[], count: number): void {
  const { rand, board } = core;
  const firstBeds = rand.mixArray(board.rooms.flatMap((room) => room.beds.slice(0, 1)));
  const beds = [...firstBeds, ...board.rooms.flatMap((room) => room.beds.slice(1))];
  const starts = rand.mixArray(startCells(core, users, count));
  for (let index = 0; index < count; index++) {
    const user = users[index];
    // A user's skin costs no draw, a computer sleeper's costs one.
    const skin = user ? (user.skin ?? 0) : rand.randInt(1, ROOMMATE_SKINS);
    const role = new Role(core, index, skin, !user || Boolean(user.ai));
    const start = core.isSoleMode ? duelStart(starts, user) : (starts.pop() ?? core.config.startPosition);
    role.moveTo(LogicUtils.pointOf(start));
    if (user) dressSleeper(role, user);
    if (core.isSoleMode) {
      role.power = RolePowerType.master;
      core.camps.addGroupRole(role, isBlue(user) ? GroupType.BLUE : GroupType.RED);
    }
    // Only a computer sleeper takes a bed from the list. Once that is empty, he gets no path.
    const bed = role.isAI && beds.pop();
    if (bed) role.setBedPos(core.paths.getPoints(start, bed));
    core.roles.push(role);
    // `dressSleeper` sets the user's `petid`, so this must stay after it.
    if (role.petid) core.spawning.addPet(role);
  }
}

function startCells(core: GameCore, users: readonly User[], count: number): Cell[] {
  const start = core.config.startPosition;
  const offsets = core.isSoleMode
    ? users
        .slice(0, count)
        .filter(isBlue)
        .map(() => BLUE_START)
    : START_POS.slice(0, count);
  return [start, ...offsets.map(({ x, y }) => cellAt(start.x + x, start.y + y))];
}

function duelStart(starts: readonly Cell[], user: User | undefined): Cell {
  const row = isBlue(user) ? BLUE_ROW : RED_ROW;
  // `filter` makes a copy, so `pop` takes nothing from `starts`, and all of a camp begin on the
  // same cell.
  return starts.filter(({ y }) => y === row).pop() ?? cellAt(0, 0);
}

function dressSleeper(role: Role, user: User): void {
  dress(role, user);
  role.skinlv = user.skinlv ?? 0;
  role.petid = user.petid ?? 0;
  // A level of 0 becomes 1 as well, where `??` would keep the 0.
  role.petlv = user.petlv || 1;
  role.car = user.car ?? 0;
  // The place in the array is the group: place 3 holds `build3`, or 0 if the user has none.
  role.buildActions = Array.from({ length: BUILD.END }, (_, group) => user[`build${group}` as BuildActionField] ?? 0);
}

function seatGhosts(core: GameCore, users: readonly User[], count: number): void {
  const { rand, config } = core;
  // Copied because the pops below use the list up, and the config must keep its homes.
  const homes = rand.mixArray([...config.homes]);
  for (let seat = 0; seat < count; seat++) {
    const user = users[seat];
    const skin = user ? ghostNumberOf(user.monsterskin ?? 0) : rand.randInt(1, GHOST_SKIN_COUNT);
    const ghost = core.monsters.add((index) => new Monster(core, index, { level: 1, skin }));
    // When there are more ghosts than homes, the rest begin at the start position.
    ghost.moveTo(LogicUtils.pointOf(homes.pop() ?? config.startPosition));
    ghost.isAI = !user || Boolean(user.ai);
    if (user) dress(ghost, user);
  }
}

function dress(actor: Role | Monster, user: User): void {
  actor.nickName = user.nickName;
  actor.nameSkin = user.nameSkin ?? 0;
  actor.passlv = user.passlv ?? 0;
  actor.grade = user.grade || 1;
}
