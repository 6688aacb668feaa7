import { BUILD, OBJ } from '../../foundation/define/GameDefine';
import { GameEvent } from '../../foundation/events/GameEvent';
import type { Cell } from '../../foundation/grid/Cell';
import type { Building } from '../actors/building/Building';
import type { GameCore } from '../GameCore';
import type { LogicPoint } from '../tools/LogicUtils';
import { LogicRoomUtils } from './LogicRoom';

/** Who is still up may open and close the doors that he passes, until the ghosts set out. Then all are shut for good. */
export class Doors {
  private _lockDoor = false;

  constructor(private readonly core: GameCore) {}

  actionDoor({ x, y }: Cell, closed: boolean): void {
    const door = this.core.getBuilding(x, y);
    if (door) this.swing(door, closed);
  }

  lockWhenDue(): void {
    if (this._lockDoor || this.core.countDownTime > 0) return;
    this._lockDoor = true;
    for (const door of this.core.board.rooms.flatMap(LogicRoomUtils.getRoomDoor)) {
      door.isLock = true;
      this.swing(door, true);
    }
  }

  contactDoor(point: LogicPoint): Building | undefined {
    return this.core.board.findAround(point, ({ groupid, isLock }) => groupid === BUILD.DOOR && !isLock);
  }

  /** The map's doors that haven't been broken. */
  standing(): Building[] {
    const { core } = this;
    return core.config.arrDoors.flatMap(({ x, y }) => core.getBuilding(x, y) ?? []).filter((door) => !door.isKilled);
  }

  /** Ways lead through a closed door, since ghosts break it; through one that was opened again, none does. */
  private swing(door: Building, closed: boolean): void {
    door.closed = closed;
    this.core.board.setCode(door.cell, closed ? OBJ.FLOOR : OBJ.WALL);
    this.core.fire(GameEvent.DEAL_DOOR, door);
  }
}
