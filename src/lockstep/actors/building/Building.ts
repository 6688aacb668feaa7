import { CALL } from '../../../foundation/define/Const';
import { BUILD, BUILD_TYPE, buildingName, type DIR, PRODCUT, RULES } from '../../../foundation/define/GameDefine';
import { Lg } from '../../../foundation/define/Language';
import { BuildingBuff, MonsterBuff, per1024, RoleBuff, scale1024 } from '../../../foundation/define/LogicDefine';
import { GameEvent } from '../../../foundation/events/GameEvent';
import { type Cell, cellAt } from '../../../foundation/grid/Cell';
import type { BuildingConfig } from '../../../tables/BuildingTable';
import { type Cost, credit, type Purse, refundOf, wordOnShortfall } from '../../../tables/costs';
import { above } from '../../above';
import type { Answer } from '../../core/actionRules';
import type { RoomRecord } from '../../core/Board';
import { LogicRoomUtils } from '../../core/LogicRoom';
import type { GameCore } from '../../GameCore';
import type { OnlineBuildingRow, RogueSkillType } from '../../MatchTables';
import { EVT } from '../../tools/EventUtils';
import { type LogicPoint, LogicUtils } from '../../tools/LogicUtils';
import { Actor } from '../Actor';
import type { Monster } from '../monster/Monster';
import type { Role } from '../role/Role';
import { DUTIES } from './duties';
import { produce } from './upkeep';

/** Whole cells are left of it, so it adds nothing to a range below 5. */
export const LOOKOUT_RANGE = per1024(100 + RULES.lookoutPerCent);

/** A bed, a door, or whatever a sleeper has built. Unlike other actors' places, its `x` and `y` are a cell. */
export class Building extends Actor<BuildingBuff> {
  readonly groupid: BUILD;
  readonly cell: Cell;
  readonly point: LogicPoint;
  /** Who built it, or lies in it. Doors and what the map gives belong to nobody. */
  roleindex: number | undefined;
  // A door's. The small room's has `state`.
  dir: DIR | undefined;
  state = false;
  closed = false;
  isLock = false;
  // A bed's.
  isSleep = false;
  doubleBedId = -1;
  /** What sleepers have paid for it. Its sale never brings more. */
  private readonly spent: Purse = { coin: 0, energy: 0 };
  /** The green arrow. The front sets it, for its own player only. */
  isCanUpgrade = false;
  /** Units of time: towards the next payment or repair, towards a door's next healing, until the next shot. */
  costTime = 0;
  resumeTime = 0;
  _attackCostTime = 0;
  /** An energy hood's rest so far; nothing while it is ready. */
  _invicibleCool: number | undefined;

  constructor(
    core: GameCore,
    index: number,
    public config: BuildingConfig & OnlineBuildingRow,
    { x, y }: Cell,
    readonly room: RoomRecord,
  ) {
    super(core, index);
    this.groupid = config.group_id;
    this.x = x;
    this.y = y;
    this.cell = cellAt(x, y);
    this.point = LogicUtils.pointOf(this.cell);
    this.hp = this.maxHP = config.hp;
    if (this.groupid === BUILD.TRAP) core.event.on(EVT.GHOST_SEARCH_HOME, this.onTrap, this);
  }

  get level(): number {
    return this.config.level;
  }

  get roomid(): number {
    return this.room.id;
  }

  get role(): Role | undefined {
    return this.roleindex === undefined ? undefined : this.core.roles[this.roleindex];
  }

  /** A door or a bed: it came with the room, and can't be sold, stolen or smashed. */
  get isFixture(): boolean {
    return this.groupid === BUILD.DOOR || this.groupid === BUILD.BED;
  }

  /** A ghost has to break it to get past. */
  get isObstacle(): boolean {
    return !this.isKilled && (this.groupid !== BUILD.DOOR || this.closed);
  }

  get isDoubleBed(): boolean {
    return this.doubleBedId >= 0;
  }

  /** The other half of a double bed, while it stands. */
  get partner(): Building | undefined {
    return LogicRoomUtils.getRoomBeds(this.room).find(({ index }) => index === this.doubleBedId);
  }

  /** In cells. */
  get attackRange(): number {
    const { role } = this;
    const usual = LogicRoomUtils.isHaveBuilding(this.room, BUILD.LOOKOUT) ? LOOKOUT_RANGE : 1024;
    const rangeRatio = Math.floor(usual * (role?.getBuffFactor(RoleBuff.fireStarter) ?? 1));
    return (
      scale1024(this.config.range, rangeRatio) + (role?.isBuffActive(RoleBuff.attackRange) ? RULES.extraRangeCells : 0)
    );
  }

  /** What the picks of its owner's camp have made of this kind of skill. */
  rogueValue(kind: RogueSkillType): number {
    return this.role?.rogueValue(kind) ?? 0;
  }

  update(dt: number): void {
    if (this.isKilled) return;
    this.buffs.step(dt);
    if (this.buffs.has(BuildingBuff.dizzy)) return;
    const product = this.config.productType;
    if (product === PRODCUT.GOLD || product === PRODCUT.ENERGY) produce(this, dt);
    DUTIES[buildingName(this.groupid)].step?.(this, dt);
  }

  subHP(amount: number, attacker?: Monster): void {
    if (this.isKilled || this.isBuffActive(BuildingBuff.invincible)) return;
    const { core, role } = this;
    this.hp -= amount;
    if (this.hp > 0) return core.fire(GameEvent.SUB_BUILDING_HP, this, attacker);
    this.setSkilled();
    if (this.isSleep && role) core.deaths.playerDead(role);
    core.construction.destroyBuilding(this);
    if (!this.state) return;
    if (attacker) core.deaths.ghostDead(attacker, true);
    core.fire(GameEvent.SHOW_TOAST_NET, CALL.RUN);
  }

  cure(amount: number): void {
    this.hp = Math.min(this.maxHP, this.hp + amount);
    this.core.fire(GameEvent.CURE_BUILDING_HP, this);
  }

  getNextLevelConfig(): BuildingConfig | undefined {
    return this.core.buildingTable.getBuilding(this.groupid, this.level + 1) ?? undefined;
  }

  /** It is as good as new afterwards. */
  levelUp(): void {
    const next = this.getNextLevelConfig();
    if (!next) return;
    this.config = next;
    this.hp = this.maxHP = next.hp;
  }

  canUpgrade(role: Role): boolean {
    return this.mayRise(role) === true;
  }

  /** For the screens: whether it can rise; a toast tells what is missing. */
  canUpgradeShow(role: Role): boolean {
    const answer = this.mayRise(role);
    if (typeof answer === 'string') above.FlashTextMgr.toast(answer);
    return answer === true;
  }

  /** Whether the sleeper can have its next level: false when there is none, and a text tells what is missing. */
  mayRise(role: Role): Answer {
    const next = this.getNextLevelConfig();
    if (!next) return false;
    const word = wordOnShortfall(role, next.costs);
    if (word) return word;
    const missing = this.lackingFor(role);
    return missing === undefined || Lg.BUILD.NEEDS + missing.name;
  }

  /** The building that its next level asks for and the sleeper doesn't have. */
  lackingFor(role: Role): BuildingConfig | undefined {
    const needed = this.core.buildingTable.getBuildingByID(this.getNextLevelConfig()?.levelup_need_id ?? 0);
    if (!needed) return undefined;
    const owned = LogicRoomUtils.getRoleBuildings(role, needed.group_id);
    return owned.some((building) => building.level >= needed.level) ? undefined : needed;
  }

  notePayment(costs: readonly Cost[]): void {
    credit(this.spent, costs);
  }

  /** A thief gets for it what its owner would have got. */
  inheritFrom({ spent }: Building): void {
    Object.assign(this.spent, spent);
  }

  /** What its sale brings. Levels that were a gift bring nothing. */
  get refund(): Cost[] {
    return refundOf(this.config).map(({ type, num }) => {
      const paid = type === PRODCUT.GOLD ? this.spent.coin : type === PRODCUT.ENERGY ? this.spent.energy : 0;
      return { type, num: Math.min(num, paid) };
    });
  }

  removeEvent(): void {
    if (this.groupid === BUILD.TRAP) this.core.event.remove(EVT.GHOST_SEARCH_HOME, this.onTrap, this);
  }

  protected override onBuff(type: BuildingBuff, seconds: number, wasActive: boolean): void {
    this.core.fire(GameEvent.BUILD_BUFF, this, type, wasActive ? this.buffSecondsLeft(type) : seconds);
  }

  protected override onBuffEnd(type: BuildingBuff): void {
    if (type === BuildingBuff.destroy) this.core.construction.destroyBuilding(this, BUILD_TYPE.invincible);
  }

  /** A trap needs nobody to work it: it also snaps while dizzy, and after its owner's death. */
  private onTrap(ghost: Monster): void {
    if (!LogicUtils.isWithin(LogicUtils.cellOf(ghost), this.cell, this.attackRange)) return;
    ghost.addBuff(MonsterBuff.trap, RULES.trapSeconds);
    this.core.fire(GameEvent.BUILDING_ATTACK, this, ghost);
    this.core.fire(GameEvent.GHOST_TRAP, RULES.trapSeconds, this, ghost);
  }
}
