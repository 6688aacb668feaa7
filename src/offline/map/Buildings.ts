import { CALL } from '../../foundation/define/Const';
import { BUILD, BUILD_TYPE, OBJ } from '../../foundation/define/GameDefine';
import { RoleBuff } from '../../foundation/define/LogicDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import type { Cell } from '../../foundation/grid/Cell';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { BuildingMgr } from '../../tables/BuildingMgr';
import { pay } from '../../tables/costs';
import { SelectMapMgr } from '../../tables/SelectMapMgr';
import { BuildingBase } from '../actors/buildings/BuildingBase';
import type { Ghost } from '../actors/ghosts/Ghost';
import type { AIRole } from '../actors/roles/AIRole';
import type { MapMgr } from './MapMgr';
import { RoomUtils } from './RoomUtils';
import type { RoomRecord } from './rooms';

/** Places, raises and removes buildings. Only `upgradeBuildingMax` takes a price. */
export class Buildings {
  list: readonly BuildingBase[] = [];
  private readonly _buildings = new Map<number, BuildingBase>();
  private _kuiluoxiaoziUpgrade = false;

  constructor(private readonly map: MapMgr) {}

  get(id: number): BuildingBase | undefined {
    return this._buildings.get(id);
  }

  /** Fires no events. */
  clear(): void {
    for (const building of this.list) {
      building.isKilled = true;
      building.removeEvent();
    }
    this.list = [];
    this._buildings.clear();
  }

  /** The beds and doors of the map, which belong to nobody yet. */
  furnishRooms(): void {
    // The map of a game that was called off may have come after its reset.
    this.clear();
    for (const room of this.map.getRooms()) {
      const beds = room.beds.flatMap((bed) => this.furnish(room, BUILD.BED, bed) ?? []);
      for (const bed of beds) bed.partner = beds.find((other) => other.y === bed.y && Math.abs(other.x - bed.x) === 1);
      for (const record of room.doors) {
        const door = this.furnish(room, BUILD.DOOR, record);
        if (!door) continue;
        door.dir = record.dir;
        door.state = record.state ?? false;
      }
    }
  }

  /** Nothing is built for a sleeper without a room, nor on a cell that is taken. */
  addBuilding(playerIndex: number, id: number, cell: Cell): BuildingBase | undefined {
    const { map } = this;
    const role = map.players[playerIndex];
    if (!role?.room || map.getBuilding(cell.x, cell.y)) return undefined;
    const config = BuildingMgr.inst.getBuildingByID(id);
    if (!config || !map.board.has(cell)) {
      LogUtils.error('[MapMgr] no such building or cell:', id, cell);
      return undefined;
    }
    const building = new BuildingBase(map, role.room, config, cell);
    role.takeOver(building);
    this.register(building);
    map.board.setWalkCode(building, OBJ.BUILDING);
    map.guideMarks.onBuilt(building);
    EventMgr.inst.fire(Evt.ADD_BUILDING, building);
    if (role.isUser) this.checkBuildingUpgrade();
    this.checkPatterns(building);
    if (role.isUser && building.group_id === BUILD.TRAP) {
      map.electricNet.checkElectricNet(building, RoomUtils.getBuildings(building.room, BUILD.TRAP));
    }
    map.roulette.setBuildCount(map.singleLevel);
    return building;
  }

  upgradeBuilding(building: BuildingBase): void {
    if (building.isKilled) return;
    const raised = this.map.doors.withTwins(building);
    for (const each of raised) each.levelUp();
    if (RoomUtils.isMine(building)) {
      this.checkBuildingUpgrade();
      this.map.guideMarks.onUserUpgraded(building);
    }
    for (const each of raised) EventMgr.inst.fire(Evt.UPGRADE_BUILDING, each);
    this.checkPatterns(building, true);
  }

  /** The one-tap skill: as many levels as the player can pay for. */
  upgradeBuildingMax(building: BuildingBase): void {
    const { mine } = this.map;
    if (building.isKilled || !mine?.isBuffActive(RoleBuff.oneClickUpgrade)) return;
    while (building.canUpgrade(mine)) {
      pay(mine, building.getNextLevelConfig()?.costs ?? []);
      for (const each of this.map.doors.withTwins(building)) {
        each.levelUp();
        EventMgr.inst.fire(Evt.UPGRADE_BUILDING, each);
      }
    }
    this.checkPatterns(building, true);
  }

  /** Whoever holds on to a building for a while may come too late: one that is gone already is left alone. */
  destroyBuilding(playerIndex: number, building: BuildingBase, by: Ghost | undefined, kind: BUILD_TYPE): void {
    if (!this._buildings.delete(building.id)) return;
    const { map } = this;
    const { group_id: group, role } = building;
    building.isKilled = true;
    map.players[playerIndex]?.removeBuilding(building);
    map.monkeyEgg.onBuildingFalls(building);
    if (building.state) {
      if (by) map.ghostDead(by, true);
      if (SelectMapMgr.inst.getsmallRoom) EventMgr.inst.fire(Evt.SHOW_TOAST, CALL.RUN);
    }
    const { mine } = map;
    if (mine && role === mine && !mine.isSleep && map.board.contactBed(mine) === building)
      EventMgr.inst.fire(Evt.CONTECT_BEDOFF);
    if (map.traits.hasEggs) map.eggs.deletPosition(building);
    map.board.setBuilding(building, undefined);
    if (kind !== BUILD_TYPE.invincible) map.board.setWalkCode(building, OBJ.FLOOR);
    if (group === BUILD.BED && role && RoomUtils.isRoleRoom(building)) map.playerDead(role, by);

    building.removeEvent();
    this.list = this.list.filter((other) => other !== building);
    RoomUtils.removeRoomBuilding(building.room, building);
    EventMgr.inst.fire(Evt.DESTROY_BUIDING, building, by ?? null);
    this.checkPatterns(building, true);
    if (group === BUILD.TRAP && playerIndex === mine?.roleIndex) this.breakNet(building);
  }

  /** Shows on each of the player's buildings whether he can raise it now. */
  checkBuildingUpgrade(): void {
    const { mine } = this.map;
    if (!mine) return;
    for (const building of RoomUtils.getRoleBuildings(mine)) building.showUpgradeMark(building.canUpgrade(mine));
  }

  /** As far as the free cells last. */
  copyBuilding(from: AIRole, to: AIRole | undefined): void {
    if (!from.room || !to?.room) return;
    const cells = RoomUtils.getUnBuildingCellAll(to.room);
    for (const [place, { config }] of RoomUtils.getBuildingAll(from.room).entries()) {
      const cell = cells[place];
      if (cell) this.addBuilding(to.roleIndex, config.id, cell);
    }
  }

  /** A hidden skin's gift, once in a game: everything in the player's room gains a level. */
  useKuiLuoXiaoZi(): void {
    const room = this.map.mine?.room;
    if (this._kuiluoxiaoziUpgrade || !room) return;
    this._kuiluoxiaoziUpgrade = true;
    for (const building of room.buildings.flat()) this.upgradeBuilding(building);
  }

  /** How many of this building's kind the player has. */
  getIDTypeBuildNum(id: number): number {
    const row = BuildingMgr.inst.getBuildingByID(id);
    return (row && this.map.mine?.getBuildings(row.group_id).length) ?? 0;
  }

  /** Whether the player has this building, or a better one of its kind. */
  getIDBuildIsUpgrade(id: number): boolean {
    return this.map.mine?.ownsAtLeast(id) ?? false;
  }

  private furnish(room: RoomRecord, group: BUILD, cell: Cell): BuildingBase | undefined {
    const config = BuildingMgr.inst.getBuilding(group, 1);
    if (!config) LogUtils.error('[MapMgr] no building of group', group);
    return config ? this.register(new BuildingBase(this.map, room, config, cell)) : undefined;
  }

  private register(building: BuildingBase): BuildingBase {
    RoomUtils.addRoomBuilding(building.room, building);
    this._buildings.set(building.id, building);
    this.list = [...this.list, building];
    this.map.board.setBuilding(building, building);
    return building;
  }

  /** What stands in the middle of the electric net goes with any of its traps. Not so a bed, or a sale would be deadly. */
  private breakNet(trap: BuildingBase): void {
    const { map } = this;
    const center = map.electricNet.checkElectricNetOff(trap);
    const middle = center && map.getBuilding(center.x, center.y);
    if (middle && !middle.isFixture) map.destroyBuilding(map.myIndex, middle);
  }

  /** Squares of equal buildings form and break with every change in a room. */
  private checkPatterns(building: BuildingBase, breaksItsTie = false): void {
    if (breaksItsTie) this.map.eggTies.releaseBuilding(building);
    this.map.eggTies.checkEggCell(building.room);
    this.map.snow.checkRoleCell(building.room);
  }
}
