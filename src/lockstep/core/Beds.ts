/*
 * Matches sleepers with beds. A bed counts as free until its `isSleep` is set, and `setRoleInBed`
 * sets that flag on the role and the bed together. Lying down also gives the role its room, which
 * `actionBuild` in `Construction` needs, and puts up the room's starting buildings.
 */
import { BUILD } from '../../foundation/define/GameDefine';
import { GameEvent } from '../../foundation/events/GameEvent';
import { type Cell, cellAt } from '../../foundation/grid/Cell';
import type { Building } from '../actors/building/Building';
import type { Role } from '../actors/role/Role';
import type { GameCore } from '../GameCore';
import { type LogicPoint, LogicUtils } from '../tools/LogicUtils';
import { LogicRoomUtils } from './LogicRoom';

const isFreeBed = ({ groupid, isSleep }: Building): boolean => groupid === BUILD.BED && !isSleep;

/** How sleepers find a bed and lie down. Nobody gets up again. */
export class Beds {
  constructor(private readonly core: GameCore) {}

  contactBed(point: LogicPoint): Building | undefined {
    return this.core.board.findAround(point, isFreeBed);
  }

  /**
   * Expects the cell to have been checked: whatever building stands there is taken as the bed.
   */
  actionSleep(role: Role, { x, y }: Cell): void {
    const bed = this.core.getBuilding(x, y);
    if (bed) this.setRoleInBed(bed, role);
  }

  setRoleInBed(bed: Building, role: Role): void {
    role.isSleep = bed.isSleep = true;
    role.room = bed.room;
    bed.roleindex = role.index;
    role.moveTo(bed.point);
    this.core.eggs.checkEggRoleCell(role);
    this.initDefaultBuliding(bed);
    this.core.fire(GameEvent.ROLE_INBED, role, bed);
  }

  /** Sends a computer player whose bed was taken to the nearest free one. */
  researchBed(role: Role): void {
    const from = LogicUtils.cellOf(role);
    // Counts steps along the grid and ignores walls: from (2, 3) to a bed at (5, 1) it is 3 + 2 =
    // 5.
    const steps = ({ x, y }: Building): number => Math.abs(x - from.x) + Math.abs(y - from.y);
    const free = this.core.board.rooms.flatMap((room) => LogicRoomUtils.getRoomBeds(room).find(isFreeBed) ?? []);
    const [nearest] = this.core.rand.sort(free, (a, b) => steps(a) - steps(b));
    if (nearest) role.setBedPos(this.core.paths.getPoints(from, nearest.cell));
  }

  private initDefaultBuliding({ room }: Building): void {
    // The list hangs on the room's first bed, whichever bed was taken. For a second sleeper in the
    // room, `addBuilding` skips the cells that are still occupied.
    for (const { id, x, y } of room.beds[0]?.initBuilds ?? [])
      this.core.construction.addBuilding(id, cellAt(x, y), room);
  }
}
