import type { BUILD } from '../../src/foundation/define/GameDefine';
import { type GroupType, MONSTER_TYPE } from '../../src/foundation/define/LogicDefine';
import type { Cell } from '../../src/foundation/grid/Cell';
import type { Monster } from '../../src/lockstep/actors/monster/Monster';
import type { MatchTables, MonsterRow } from '../../src/lockstep/MatchTables';
import { ROOM_TYPE } from '../../src/net/protocol/MsgDefine';
import { type MatchSetting, match, type TestMatch } from './match';
import { idOf, monsterRow } from './matchTables';

/** Matches that many tests of the online rules begin with. */

/** The ghosts' home is seven cells from the door. */
export const DORM = `
  ######.......
  #____#.......
  #b___<.s....g
  #____#.......
  ######.......`;

/** Blue (user 0) has the left room, and its ghosts come from B. */
const ARENA = `
  #####.........#####
  #___#....s....#___#
  #b__<.R.....B.>__b#
  #___#.........#___#
  #####.........#####`;

/** Ghosts whose levels have these rows. */
export function levels(...rows: Partial<MonsterRow>[]): Pick<MatchTables, 'ghostConfigList'> {
  return { ghostConfigList: [rows.map(monsterRow)] };
}

/** The sleeper is in bed, the door is locked, and a ghost that comes now sets out at once. */
export function atNight(setting: MatchSetting = {}, drawing = DORM): TestMatch {
  const game = match(drawing, setting).sleep();
  return game.seconds(game.core.ghostStartTime).forget();
}

/** Both are in bed. */
export function duel(tables: Partial<MatchTables> = {}): TestMatch {
  const legend = { B: ['g', { camp: 1 }], R: ['g', { camp: 2 }] } as const;
  const users = [{ camp: 1 }, { camp: 0 }];
  return match(ARENA, { type: ROOM_TYPE.SOLE, users, legend, tables }).sleep('b', 0, 0).sleep('b', 1, 1);
}

interface Ghost {
  readonly skin?: number;
  readonly monsterType?: MONSTER_TYPE;
  readonly camp?: GroupType;
}

export function putGhost(game: TestMatch, posGhost: Cell, more: Ghost = {}): Monster {
  const order = { level: 1, skin: 1, monsterType: MONSTER_TYPE.common, posGhost, ...more };
  let index = 0;
  game.arrange((core) => {
    index = core.spawning.createMonster(order).index;
  });
  return game.ghost(index);
}

/** One that stands there at this level, paid for by nobody. */
export function putBuilding(game: TestMatch, group: BUILD, cell: Cell, level: number, user = 0): TestMatch {
  return game.arrange(({ construction, roles }) => {
    const owner = roles[user];
    if (owner?.room) construction.addBuilding(idOf(group, level), cell, owner.room, owner);
  });
}

export function hurtGhost(game: TestMatch, { index }: Monster, damage: number): TestMatch {
  return game.arrange((core) => core.monsters.get(index)?.subHP(damage));
}
