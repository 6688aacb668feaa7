/*
 * Puts up, raises and removes buildings while keeping three records in step: the core's numbered
 * list, the cell's record on the board and the room's own list. `place` enters a building in all
 * three, and `destroyBuilding` takes it out of them again. The `action` methods carry out a
 * sleeper's orders and settle what is paid or refunded; `addBuilding`, `upgradeBuilding` and
 * `destroyBuilding` only change the buildings and leave payment to the caller.
 */
import { BUILD, BUILD_TYPE, OBJ } from '../../foundation/define/GameDefine';
import { RoleBuff } from '../../foundation/define/LogicDefine';
import { GameEvent } from '../../foundation/events/GameEvent';
import type { Cell } from '../../foundation/grid/Cell';
import type { BuildingConfig } from '../../tables/BuildingTable';
import { type Cost, credit, pay } from '../../tables/costs';
import { Building } from '../actors/building/Building';
import type { Role } from '../actors/role/Role';
import type { GameCore } from '../GameCore';
import type { RoomRecord } from './Board';
import { LogicRoomUtils } from './LogicRoom';

/** How buildings come, grow and go. Who may have that done to which of them stands in `actionRules.ts`. */
export class Construction {
  /** The sleepers who have used their code word. */
  private readonly _kuiluoxiaoziUpgrade: number[] = [];

  constructor(private readonly core: GameCore) {}

  /** Puts up the beds and doors of the map. Nobody is told: the scene draws them when the match starts. */
  furnish(room: RoomRecord): void {
    const beds = room.beds.map((cell) => this.addDefaultBuilding(BUILD.BED, cell, room));
    for (const place of room.doors) {
      const door = this.addDefaultBuilding(BUILD.DOOR, place, room);
      door.dir = place.dir;
      door.state = place.state === true;
    }
    for (const [index, bed] of beds.entries()) {
      // Compares each pair once. Beds side by side, such as (4, 7) and (5, 7), store each other's
      // index; (4, 7) and (4, 8) do not.
      for (const other of beds.slice(index + 1)) {
        if (bed.y !== other.y || Math.abs(bed.x - other.x) !== 1) continue;
        bed.doubleBedId = other.index;
        other.doubleBedId = bed.index;
      }
    }
  }

  actionBuild(role: Role, id: number, cell: Cell): void {
    const building = role.room && this.addBuilding(id, cell, role.room, role);
    // Charged only once the building stands, so a refused one costs nothing.
    if (building) charge(role, building, building.config.costs);
  }

  actionUpgrade(role: Role, { x, y }: Cell): void {
    const building = this.core.getBuilding(x, y);
    if (!building) return;
    if (!role.isBuffActive(RoleBuff.oneClickUpgrade)) {
      // The price must be read before the rise: afterwards `getNextLevelConfig` would name the
      // level beyond.
      charge(role, building, building.getNextLevelConfig()?.costs ?? []);
      return this.upgradeBuilding(building);
    }
    // Each round pays before `canUpgrade` is asked again, so that it sees what the role has left.
    // Going from level 2 to 5 makes three charges, for levels 3, 4 and 5, but a single event after
    // the loop.
    while (building.canUpgrade(role)) {
      building.levelUp();
      charge(role, building, building.config.costs);
    }
    this.core.fire(GameEvent.UPGRADE_BUILDING, building);
    this.core.eggs.afterChangeOf(building);
  }

  actionUpgradeFree(role: Role, { x, y }: Cell): void {
    const door = this.core.getBuilding(x, y);
    if (!door) return;
    role.hasFreeUpgrade = false;
    this.upgradeBuilding(door);
  }

  actionDestroy(role: Role, { x, y }: Cell): void {
    const building = this.core.getBuilding(x, y);
    if (!building) return;
    this.destroyBuilding(building);
    credit(role, building.refund);
  }

  hasUsedCodeWord(roleIndex: number): boolean {
    return this._kuiluoxiaoziUpgrade.includes(roleIndex);
  }

  actionUseKuiLuoXiaoZi(role: Role): void {
    this._kuiluoxiaoziUpgrade.push(role.index);
    // Takes in the buildings of the whole room, whoever put them up, and charges for none.
    this.upgradeAll(role.room?.buildings.flat() ?? []);
  }

  /** Nothing is built from a row that the table lacks, outside the map, or on top of another building. */
  addBuilding(id: number, cell: Cell, room: RoomRecord, owner?: Role): Building | undefined {
    const { core } = this;
    const row = core.buildingTable.getBuildingByID(id);
    const record = core.board.cellAt(cell.x, cell.y);
    if (!row || !record || record.building) return undefined;
    const building = this.place(row, cell, room);
    building.roleindex = owner?.index;
    // A cannon on a wall leaves the code as `WALL`, so the cell goes on blocking searches.
    if (!core.board.isWall(cell.x, cell.y)) core.board.setCode(cell, OBJ.BUILDING);
    core.fire(GameEvent.ADD_BUILDING, building);
    core.eggs.checkEggCell(room);
    return building;
  }

  /** One level, for nothing. In the boss room all doors of a room rise together. */
  upgradeBuilding(building: Building): void {
    if (building.isKilled) return;
    const { core } = this;
    const isJoint = core.isSingleBossMode && building.groupid === BUILD.DOOR;
    for (const rising of isJoint ? LogicRoomUtils.getRoomDoor(building.room) : [building]) {
      rising.levelUp();
      core.fire(GameEvent.UPGRADE_BUILDING, rising);
    }
    // Told once, for the building that was asked for, even when several doors rose.
    core.eggs.afterChangeOf(building);
  }

  upgradeAll(buildings: readonly Building[]): void {
    for (const building of buildings) this.upgradeBuilding(building);
  }

  destroyBuilding(building: Building, kind = BUILD_TYPE.normal): void {
    const { core } = this;
    const record = core.board.cellAt(building.x, building.y);
    // A ghost may strike on at a building that was sold, and whose place in the list another has taken since.
    if (!record || core.buildings.get(building.index) !== building) return;
    // The records are cleared before the event is fired, so whoever handles it finds the cell
    // empty.
    core.buildings.remove(building.index);
    record.building = undefined;
    // With another kind, the cell's code in the path grid stays as it was.
    if (kind === BUILD_TYPE.normal) core.board.makeFloor(building.cell);
    building.removeEvent();
    LogicRoomUtils.removeRoomBuilding(building.room, building);
    core.fire(GameEvent.DESTROY_BUIDING, building);
    core.eggs.afterChangeOf(building);
  }

  private addDefaultBuilding(group: BUILD, cell: Cell, room: RoomRecord): Building {
    const row = this.core.buildingTable.getBuilding(group, 1);
    if (!row) throw new Error(`[GameCore] the table of buildings has no ${BUILD[group]}`);
    // A door's cell keeps the map's code, because the board tells from the door's `closed` state
    // whether it blocks.
    if (group !== BUILD.DOOR) this.core.board.setCode(cell, OBJ.BUILDING);
    return this.place(row, cell, room);
  }

  private place(row: BuildingConfig, cell: Cell, room: RoomRecord): Building {
    const { core } = this;
    // The list hands out the index, so the building has to be created inside the callback.
    const building = core.buildings.add((index) => new Building(core, index, row, cell, room));
    const record = core.board.cellAt(cell.x, cell.y);
    if (record) record.building = building;
    LogicRoomUtils.addRoomBuilding(room, building);
    return building;
  }
}

function charge(role: Role, building: Building, costs: readonly Cost[]): void {
  pay(role, costs);
  building.notePayment(costs);
}
