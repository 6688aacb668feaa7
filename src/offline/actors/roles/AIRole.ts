import { SKIN_TYPE } from '../../../foundation/define/Const';
import { type BUILD, RULES, type SkinIndex, VELOCITY } from '../../../foundation/define/GameDefine';
import type { RoleBuff } from '../../../foundation/define/LogicDefine';
import { EventMgr } from '../../../foundation/events/EventMgr';
import { Evt } from '../../../foundation/events/Evt';
import type { Cell } from '../../../foundation/grid/Cell';
import { arrRemove } from '../../../foundation/utils/lists';
import { BuildingMgr } from '../../../tables/BuildingMgr';
import { above } from '../../above';
import type { Camp } from '../../map/GroupMgr';
import type { MapMgr } from '../../map/MapMgr';
import type { RoomRecord } from '../../map/rooms';
import { Walker } from '../Actor';
import type { BuildingBase } from '../buildings/BuildingBase';
import type { Ghost } from '../ghosts/Ghost';
import type { Pet } from '../Pet';
import { GhostKing } from './GhostKing';
import { RoleSkills } from './RoleSkills';
import { RoommateAi } from './RoommateAi';

/** The computer's sleepers look around first, which gives the player a start. */
const SECONDS_TO_LOOK_AROUND = 2;
/** Who hasn't been to bed by then has found something. */
const NIGHT_OWL_SECONDS = 138;
const NONE: readonly BuildingBase[] = [];

/** A sleeper: walks to a bed, lies down, and owns what is built around it. The player's own is a `Role`. */
export class AIRole extends Walker<RoleBuff> {
  /** Pixels a second. */
  v = VELOCITY;
  hp = 1;
  isSleep = false;
  /** Only while he lies in a bed. */
  room: RoomRecord | undefined;
  /** The zone of the room that his bed stands in. */
  power = 1;
  bedInCount = 0;
  /** He has had the coins for his first bed. */
  firstInBed = false;
  /** When his door falls, a dance begins instead. */
  canUseDanceSkill = false;
  /** The item that he rides; 0 for none. */
  car = 0;
  pet: Pet | undefined;
  ghostKingGroup: Camp;
  readonly skills: RoleSkills = new RoleSkills(this);
  readonly king: GhostKing = new GhostKing(this);
  private readonly ai: RoommateAi | undefined;
  /** By group. */
  private buildings: BuildingBase[][] = [];
  private _coin = 0;
  private _energy = 0;
  private _standTime: number;

  constructor(
    map: MapMgr,
    readonly skinIndex: SkinIndex,
    readonly skinRes: string,
    readonly roleIndex: number,
    readonly name: string,
    readonly isUser = false,
  ) {
    super(map);
    this._standTime = isUser ? 0 : SECONDS_TO_LOOK_AROUND;
    this.ai = isUser ? undefined : RoommateAi.of(this);
  }

  get skinConfig(): ReturnType<typeof above.SkinMgr.getCfgByIndex> {
    return above.SkinMgr.getCfgByIndex(SKIN_TYPE.ROLE, this.skinIndex);
  }

  get coin(): number {
    return this._coin;
  }
  set coin(coin: number) {
    this._coin = Math.min(coin, RULES.mostInPurse);
  }

  get energy(): number {
    return this._energy;
  }
  set energy(energy: number) {
    this._energy = Math.min(energy, RULES.mostInPurse);
  }

  /** The number rises from where it was earned. */
  earnCoin(amount: number, at: Cell): void {
    this.coin += amount;
    EventMgr.inst.fire(Evt.ADDCOIN, at, amount);
  }

  earnEnergy(amount: number, at: Cell): void {
    this.energy += amount;
    EventMgr.inst.fire(Evt.ADDENERGY, at, amount);
  }

  update(dt: number): void {
    if (this.isKilled) return;
    this._standTime -= dt;
    if (this._standTime <= 0) {
      this.skills.step(dt);
      this.buffs.step(dt);
      if (this.isSleep) this.ai?._ailogic(dt);
      this.updateMove(dt);
    }
    if (this.map.traits.hasKings) this.king.recover(dt);
    if (!this.bedInCount && this.map.getGameTime() >= NIGHT_OWL_SECONDS) EventMgr.inst.fire(Evt.EGG_BUILD_ACTION, this);
  }

  setPower(size: number | undefined): void {
    this.power = size || 1;
  }

  walkToBed(bed: Cell | undefined): void {
    if (bed) this.setPath(this.map.getWay(this.map.cellOf(this), bed));
  }

  /** His own part in going to bed; `Beds` does the rest. A way that he was on ends here. */
  lieDown(bed: BuildingBase): void {
    this.room = bed.room;
    this.isSleep = true;
    this.standOn(bed);
    this.takeOver(bed);
  }

  leaveBed(): void {
    this.isSleep = false;
    this.room = undefined;
    this.buildings = [];
  }

  /** Whoever had it before may still list it: two sleepers look after one door. */
  takeOver(building: BuildingBase): void {
    building.role = this;
    // A door holds less for some owners than for others.
    building.hp = Math.min(building.hp, building.maxHP);
    const list = this.buildings[building.group_id] ?? [];
    if (!list.includes(building)) list.push(building);
    this.buildings[building.group_id] = list;
  }

  removeBuilding(building: BuildingBase): void {
    arrRemove(this.buildings[building.group_id] ?? [], building);
  }

  getBuildings(group: BUILD): readonly BuildingBase[] {
    return this.buildings[group] ?? NONE;
  }

  getBuilding(group: BUILD): BuildingBase | undefined {
    return this.buildings[group]?.[0];
  }

  /** Group after group, in a list of its own. */
  getAllBuildings(): BuildingBase[] {
    return this.buildings.flat();
  }

  /** Whether he has the building of this id, or a better one of its kind. */
  ownsAtLeast(id: number): boolean {
    const row = BuildingMgr.inst.getBuildingByID(id);
    return row !== undefined && this.getBuildings(row.group_id).some((building) => building.level >= row.level);
  }

  subHP(amount: number, by?: Ghost): void {
    if (this.isKilled) return;
    this.hp -= amount;
    if (this.hp <= 0) this.map.playerDead(this, by);
  }

  /** His buildings stay where they are, and do nothing any more. */
  setSkilled(): void {
    this.isKilled = true;
    this.hp = 0;
    for (const building of this.getAllBuildings()) {
      building.setSkilled();
      EventMgr.inst.fire(Evt.BUILDING_DISABLE, building);
    }
  }

  protected updateMove(dt: number): void {
    if (!this.nextPos) {
      this.nextPos = this.pathPoints.shift();
      if (this.nextPos) EventMgr.inst.fire(Evt.ROLE_MOVE, this.roleIndex);
      return;
    }
    if (!this.advance(this.v * dt)) return;
    const bed = this.map.board.contactBed(this);
    if (bed) this.map.beds.putToBed(this, bed);
    else this.map.beds.researchBed(this);
  }
}
