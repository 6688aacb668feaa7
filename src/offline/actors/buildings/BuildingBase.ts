import { Def } from '../../../foundation/define/Const';
import { BUILD, BUILD_TYPE, buildingName, type DIR, RULES } from '../../../foundation/define/GameDefine';
import { Lg } from '../../../foundation/define/Language';
import { BuildingBuff } from '../../../foundation/define/LogicDefine';
import { EventMgr } from '../../../foundation/events/EventMgr';
import { Evt } from '../../../foundation/events/Evt';
import type { Cell, Point } from '../../../foundation/grid/Cell';
import { BuildingMgr } from '../../../tables/BuildingMgr';
import type { BuildingConfig } from '../../../tables/BuildingTable';
import { canPayShow, shortfall } from '../../../tables/costs';
import { above } from '../../above';
import type { MapMgr } from '../../map/MapMgr';
import { RoomUtils } from '../../map/RoomUtils';
import type { RoomRecord } from '../../map/rooms';
import { Actor } from '../Actor';
import type { Ghost } from '../ghosts/Ghost';
import type { AIRole } from '../roles/AIRole';
import { DUTIES } from './duties';
import { produce } from './jobs';

/** The insider's neighbours have weaker doors. One that he shares is as good as his own. */
const INSIDERS_NEIGHBOUR_DOOR = 0.6;

/** A bed, a door or anything built on a cell. Once it has an owner it earns, and does the job of its kind. */
export class BuildingBase extends Actor<BuildingBuff> implements Cell {
  private static globalID = 1;
  declare readonly __unit: 'cell';

  readonly id = BuildingBase.globalID++;
  readonly group_id: BUILD;
  /** Its cell, and the middle of that in pixels. */
  readonly x: number;
  readonly y: number;
  readonly position: Readonly<Point>;
  role: AIRole | null = null;
  hp: number;
  /** What a door regains in a second. A new one doesn't: it begins with the first upgrade. */
  resumehp = 0;
  /** The player can raise it now. */
  isCanUpgrade = false;
  isInvincible = false;
  /** Seconds left. */
  dizzyTime = 0;
  servicingTime = 0;
  /** Doors only: `state` marks that of the small room, and one that `isFixedDoor` has had its offer of a repair. */
  closed = false;
  dir: DIR | undefined;
  state = false;
  isFixedDoor = false;
  /** Beds only: the other half of a double bed. */
  partner: BuildingBase | undefined;
  /** Seconds: towards the next payment or repair, towards a door's next healing, until the next shot, since a shield. */
  costTime = 0;
  resumeTime = 0;
  _attackCostTime = 0;
  _invicibleTime = 0;
  /** An energy hood's seconds of shielding and of rest, while it does either. */
  _skillCost: number | undefined;
  _invicibleCool: number | undefined;

  constructor(
    map: MapMgr,
    readonly room: RoomRecord,
    public config: BuildingConfig,
    cell: Cell,
  ) {
    super(map);
    this.group_id = config.group_id;
    this.x = cell.x;
    this.y = cell.y;
    this.position = map.cellPos(cell);
    this.hp = config.hp;
    DUTIES[buildingName(this.group_id)].ambush?.(this);
  }

  get level(): number {
    return this.config.level;
  }
  get dizzy(): boolean {
    return this.dizzyTime > 0;
  }
  get servicing(): boolean {
    return this.servicingTime > 0;
  }
  get isOpenDoor(): boolean {
    return this.group_id === BUILD.DOOR && !this.closed;
  }
  get isDoubleBed(): boolean {
    return this.partner !== undefined;
  }

  /** Doors and beds come with the room. */
  get isFixture(): boolean {
    return this.group_id === BUILD.DOOR || this.group_id === BUILD.BED;
  }

  get maxHP(): number {
    const { map, role } = this;
    const isWeakened =
      map.traits.isInsider && this.group_id === BUILD.DOOR && role && !RoomUtils.isRoleDoor(this, map.mine);
    return isWeakened ? Math.floor(this.config.hp * INSIDERS_NEIGHBOUR_DOOR) : this.config.hp;
  }

  update(dt: number): void {
    const { role } = this;
    if (!role || this.isKilled) return;
    if (this.dizzyTime > 0) this.dizzyTime = Math.max(0, this.dizzyTime - dt);
    if (this.servicingTime > 0) this.servicingTime = Math.max(0, this.servicingTime - dt);
    this.buffs.step(dt);
    if (this.dizzy || this.isKilled) return;
    produce(this, role, dt);
    DUTIES[buildingName(this.group_id)].step?.(this, role, dt);
  }

  subHP(damage: number, by?: Ghost): void {
    if (this.isKilled || this.isInvincible) return;
    this.hp = Math.max(0, this.hp - damage);
    if (this.hp > 0) return EventMgr.inst.fire(Evt.SUB_BUILDING_HP, this, by);
    const { map } = this;
    if (this.state) this.isFixedDoor = true;
    const isUsersDoor = RoomUtils.isRoleDoor(this, map.mine);
    const guardsUser = isUsersDoor && RoomUtils.isRoleRoom(this);
    if (guardsUser) above.GameUtils.vibrateShort();
    if (map.traits.hasDances && isUsersDoor && map.mine?.canUseDanceSkill) {
      map.mine.canUseDanceSkill = false;
      map.dance.startDanceNow();
    } else if (guardsUser && !this.isFixedDoor && !map.doors.isFixedDoor) {
      map.doors.offerRepair(this);
    } else {
      this.fall(by);
    }
  }

  heal(amount: number): void {
    if (this.isKilled) return;
    this.hp = Math.min(this.maxHP, this.hp + amount);
    EventMgr.inst.fire(Evt.CURE_BUILDING_HP, this);
  }

  /** Nothing hurts a door for a moment. */
  shield(): void {
    this.isInvincible = true;
    EventMgr.inst.fire(Evt.SHOW_DOOR_ENERGY_HOOD, this, RULES.hood.seconds);
  }

  /** It has no hit points left, and nothing has saved it. */
  fall(by?: Ghost): void {
    this.map.destroyBuilding(this.role && RoomUtils.isRoleRoom(this) ? this.role.roleIndex : Def.INVALID, this, by);
  }

  destroy(kind = BUILD_TYPE.normal): void {
    this.map.destroyBuilding(this.role?.roleIndex ?? Def.INVALID, this, undefined, kind);
  }

  /** Its owner is dead. It stays on the map. */
  setSkilled(): void {
    this.hp = 0;
    this.isKilled = true;
  }

  removeEvent(): void {
    EventMgr.inst.removeByHost(this);
  }

  getNextLevelConfig(): BuildingConfig | null {
    return BuildingMgr.inst.getBuilding(this.group_id, this.level + 1);
  }

  /** A new level also mends it. */
  levelUp(): void {
    const next = this.getNextLevelConfig();
    if (!next) return;
    this.config = next;
    this.hp = this.maxHP;
    this.resumehp = next.resume_hp;
    const king = this.map.traits.hasKings && this.role?.king;
    if (king && this.group_id === BUILD.GHOST_MAKE) king.ghostKingLv = next.king_pram;
    if (king && this.group_id === BUILD.GHOST_ARMOIRE) king.ghostKingMax = next.king_pram;
  }

  canUpgrade(role: AIRole | undefined): boolean {
    const next = this.getNextLevelConfig();
    if (!next || !role || shortfall(role, next.costs)) return false;
    return !next.levelup_need_id || role.ownsAtLeast(next.levelup_need_id);
  }

  /** Whether it can rise; a toast tells what is missing. */
  canUpgradeShow(role: AIRole | undefined): boolean {
    const next = this.getNextLevelConfig();
    if (!next || !role) return false;
    if (this.canUpgrade(role)) return true;
    const needed = BuildingMgr.inst.getBuildingByID(next.levelup_need_id)?.name ?? '';
    if (canPayShow(role, next.costs)) above.FlashTextMgr.toast(Lg.BUILD.NEEDS + needed);
    return false;
  }

  showUpgradeMark(isShown: boolean): void {
    if (isShown === this.isCanUpgrade) return;
    this.isCanUpgrade = isShown;
    EventMgr.inst.fire(Evt.BUILDING_CAN_UPGRADE, this);
  }

  hitDizzy(seconds: number): void {
    this.dizzyTime = Math.max(this.dizzyTime, seconds);
    EventMgr.inst.fire(Evt.BUILD_DIZZY, this, seconds);
  }

  hitServicing(seconds: number): void {
    this.servicingTime = Math.max(this.servicingTime, seconds);
    EventMgr.inst.fire(Evt.BUILD_SERVICING, this, seconds);
  }

  protected override onAddBuff(buff: BuildingBuff, seconds: number): void {
    EventMgr.inst.fire(Evt.BUILD_BUFF, this, buff, seconds);
  }

  protected override onRemoveBuff(buff: BuildingBuff): void {
    EventMgr.inst.fire(Evt.BUILD_BUFF_OFF, this, buff);
    if (buff === BuildingBuff.destroy) this.destroy(BUILD_TYPE.invincible);
  }
}
