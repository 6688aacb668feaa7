import type { House } from '../../game_scene/roomView';
import type { Board } from '../../lockstep/core/Board';
import { Paths } from '../../lockstep/core/Paths';
import type { OnlineMapFile } from '../../lockstep/OnlineMapFile';
import { LogicUtils } from '../../lockstep/tools/LogicUtils';
import { ROOM_TYPE } from '../../net/protocol/MsgDefine';

/** An online match's house, as the view from a bed knows it. Its rows count from the bottom already. */
export function houseOfMatch(
  { width, height, homes }: OnlineMapFile,
  board: Board,
  type: ROOM_TYPE,
): House & { readonly rooms: Board['rooms'] } {
  // The match's own paths are a part of its state.
  const paths = new Paths(board);
  // Against waves the ghosts' way counts, since many die on it.
  const hasWaves = type === ROOM_TYPE.NORAMLE || type === ROOM_TYPE.BOSS;
  return {
    width,
    height,
    rooms: board.rooms,
    waysTo: (door) => (hasWaves ? homes.map((home) => paths.getPath(home, door)) : []),
    placeOf: LogicUtils.cellPos,
  };
}
