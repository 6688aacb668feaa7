import { BUILD, OBJ, RULES } from '../../foundation/define/GameDefine';
import { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { above } from '../above';
import type { BuildingBase } from '../actors/buildings/BuildingBase';
import type { MapMgr } from './MapMgr';
import { RoomUtils } from './RoomUtils';
import type { RoomRecord } from './rooms';

/** Opens and closes doors, and offers the player to save one that has fallen. */
export class Doors {
  private hasOfferedRepair = false;
  /** The fallen doors whose offer is open, or waits for that of another. */
  private readonly offers: BuildingBase[] = [];

  constructor(private readonly map: MapMgr) {}

  /** On the boss map the offer comes once in a game; elsewhere once for each door. */
  get isFixedDoor(): boolean {
    return this.hasOfferedRepair && this.map.isSingleBossMode();
  }

  /** On the boss map all doors of a room open, close and rise together. */
  withTwins(building: BuildingBase): readonly BuildingBase[] {
    return building.group_id === BUILD.DOOR && this.map.isSingleBossMode()
      ? RoomUtils.getRoomDoor(building.room)
      : [building];
  }

  dealDoor(room: RoomRecord, closed: boolean): void {
    for (const door of RoomUtils.getRoomDoor(room)) {
      this.setClosed(door, closed);
      EventMgr.inst.fire(Evt.DOOR, room);
    }
  }

  dealDoorBuilding(building: BuildingBase, closed: boolean): void {
    if (this.map.buildings.get(building.id) !== building) return;
    for (const door of this.withTwins(building)) {
      this.setClosed(door, closed);
      EventMgr.inst.fire(Evt.DOOR_BUILDING, door);
    }
  }

  repairDoor(machine: BuildingBase): void {
    for (const door of RoomUtils.getRoomDoor(machine.room))
      door.heal(Math.ceil(door.maxHP * (RULES.repairPerCent / 100)));
  }

  /** The game waits, with the door at no hit points, until the player has answered. */
  offerRepair(door: BuildingBase): void {
    door.isFixedDoor = true;
    this.hasOfferedRepair = true;
    this.offers.push(door);
    this.map.setPause('doorRepair', true);
    if (this.offers.length === 1) this.ask(door);
  }

  private ask(door: BuildingBase): void {
    const { map, offers } = this;
    if (map.hasEnded) return;
    above.ViewMgr.show(UI.FIX_DOOR, (accepted) => {
      // An answer may come twice, or when another game is being played.
      if (map.doors !== this || offers[0] !== door) return;
      offers.shift();
      const [next] = offers;
      // The dialog can't be opened again before it has closed.
      if (next) map.delay(0, () => this.ask(next));
      else map.setPause('doorRepair', false);
      if (accepted) this.restore(door);
      else door.fall();
    });
  }

  private restore(fallen: BuildingBase): void {
    this.map.upgradeBuilding(fallen);
    for (const door of this.withTwins(fallen)) {
      door.shield();
      door.heal(door.maxHP);
    }
  }

  private setClosed(door: BuildingBase, closed: boolean): void {
    door.closed = closed;
    this.map.board.setWalkCode(door, closed ? OBJ.DOOR : OBJ.FLOOR);
  }
}
