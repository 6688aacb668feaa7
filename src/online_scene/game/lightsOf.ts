import { type Cell, cellAt } from '../../foundation/grid/Cell';
import type { Lights } from '../../game_scene/field/NightLight';
import { LogicRoomUtils } from '../../lockstep/core/LogicRoom';
import type { GameCore } from '../../lockstep/GameCore';

/** Where light falls in an online match's night. Free beds shine only while the player looks for one. */
export function lightsOf(core: GameCore): Omit<Lights, 'glows'> {
  const { mine, roles, board, isMonsterState } = core;
  const { height } = core.config;
  // The night is painted from the top.
  const turned = (cells: readonly Cell[]): Cell[] => cells.map(({ x, y }) => cellAt(x, height - 1 - y));
  const room = mine?.isKilled ? undefined : mine?.room;
  const beds = board.rooms.flatMap((each) => LogicRoomUtils.getRoomAliveBeds(each));
  const isLooking = mine !== undefined && !mine.room;
  // A ghost must see where somebody is left, and the cannons that it is up against.
  const prey = new Set(isMonsterState ? roles.filter((role) => !role.isKilled).map((role) => role.room) : []);
  return {
    ownRoom: room ? turned([...room.cells, ...room.beds, ...room.doors]) : [],
    ownDoors: turned(room?.doors ?? []),
    way: [],
    dimRooms: turned([...prey].flatMap((each) => each?.cells ?? [])),
    takenBeds: turned(beds.filter((bed) => bed.isSleep).map((bed) => bed.cell)),
    freeBeds: isLooking ? turned(beds.filter((bed) => !bed.isSleep).map((bed) => bed.cell)) : [],
    openDoors: isLooking ? turned(board.rooms.filter((each) => !each.isLock).flatMap((each) => each.doors)) : [],
  };
}
