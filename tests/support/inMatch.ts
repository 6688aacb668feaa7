import type { Cell } from '../../src/foundation/grid/Cell';
import type { Building } from '../../src/lockstep/actors/building/Building';
import type { Role } from '../../src/lockstep/actors/role/Role';
import type { GameCore } from '../../src/lockstep/GameCore';
import type { User } from '../../src/net/protocol/messages';
import type { OnlineScene } from '../../src/online_scene/OnlineScene';
import { onScreen } from './onScreen';
import { passVote } from './passVote';

/**
 * The whole program in Node, in an online match without a room server: `coop`, `boss`, `duel`, `sleeper` or `ghost`. The
 * scene shows it, and `core` can be changed by hand, for nobody else plays along.
 */
export async function inMatch(name: string, looks: readonly Partial<User>[] = []) {
  const screen = await onScreen();
  const { game, until } = screen;
  const { quickMatch } = await import('../../src/online_scene/quickMatch');
  const { RenderGame } = await import('../../src/online_scene/RenderGame');
  const { LogicMgr } = await import('../../src/lockstep/LogicMgr');
  const { LogicRoomUtils } = await import('../../src/lockstep/core/LogicRoom');
  const front = LogicMgr.inst;
  const { initRole } = front;
  front.initRole = (users, ownIndex) => {
    const dressed = users.map((user, index) => ({ ...user, ...looks[index] }));
    initRole.call(front, dressed, ownIndex);
  };
  void quickMatch(name);
  await until(() => front.isPlay);
  await passVote(screen);
  const core = front.realityCore as GameCore;
  const scene = game.node('Canvas/gamenet')?.get(RenderGame)?.scene as OnlineScene;
  const freeCell = (role: Role): Cell => LogicRoomUtils.getUnBuildingCellAll(role.room, core.board)[0] as Cell;
  return {
    ...screen,
    front,
    core,
    scene,
    LogicRoomUtils,
    /** In the first free bed, or in the other half of a friend's. */
    lieDown(role = core.mine as Role, beside?: Role): Building {
      const rooms = beside?.room ? [beside.room] : core.board.rooms.filter((room) => !room.isLock);
      const beds = rooms.flatMap((room) => LogicRoomUtils.getRoomAliveBeds(room));
      const bed = beds.find(({ isSleep }) => !isSleep) as Building;
      core.beds.setRoleInBed(bed, role);
      game.step(1 / 60);
      return bed;
    },
    build(id: number, cell?: Cell, role = core.mine as Role): Building {
      const building = core.construction.addBuilding(id, cell ?? freeCell(role), role.room as never, role);
      if (!building) throw new Error('nothing was built');
      game.step(1 / 60);
      return building;
    },
  };
}
