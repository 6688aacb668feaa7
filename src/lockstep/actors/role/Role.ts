import { SKIN_TYPE } from '../../../foundation/define/Const';
import { BUILD, PRODCUT, RULES, VELOCITY } from '../../../foundation/define/GameDefine';
import { type RoleBuff, RolePowerType } from '../../../foundation/define/LogicDefine';
import { GameEvent } from '../../../foundation/events/GameEvent';
import type { Cell } from '../../../foundation/grid/Cell';
import type { BuildingConfig } from '../../../tables/BuildingTable';
import { shortfall } from '../../../tables/costs';
import { above } from '../../above';
import type { RoomRecord } from '../../core/Board';
import { LogicRoomUtils } from '../../core/LogicRoom';
import type { GameCore } from '../../GameCore';
import { type LogicPoint, LogicUtils } from '../../tools/LogicUtils';
import type { Building } from '../building/Building';
import { Route, slide } from '../movement';
import type { Pet } from '../Pet';
import { Player } from '../Player';
import { RoleSkills } from './RoleSkills';
import { Roommate } from './Roommate';

/** Seven seconds' run: no tap on a door or a bed is on its way for longer. */
const CELLS_REMEMBERED = 16;

/** A sleeper of an online match: it walks to a bed, lies down for good, and dies of a single blow. */
export class Role extends Player<RoleBuff> {
  skinlv = 0;
  car = 0;
  /** By the buildings' groups. */
  buildActions: readonly number[] = [];
  petid = 0;
  petlv = 1;
  pet: Pet | undefined;
  power = RolePowerType.common;
  isSleep = false;
  /** The room of its bed. */
  room: RoomRecord | undefined;
  coin = 0;
  energy = 0;
  /** The level of the ghost that it called last in a duel. */
  callGhostLevel = 1;
  /** The potion that it holds, or 0, and whether it has chosen one at this visit of the witch. */
  npcSkillId = 0;
  useNpcSkilled = false;
  /** What big waves have dealt it: of each hand it may play one card. Rows of `singleSkills`, by id. */
  hands: readonly (readonly number[])[] = [];
  /** A video raises one door in a match. */
  hasFreeUpgrade = true;
  /** The rogue skills that it is offered, and whether the time-out has picked for it. */
  tempPvpSkills: readonly number[] = [];
  tempPvpUseSkill = false;
  readonly skills = new RoleSkills(this);
  private readonly roommate: Roommate | undefined;
  private readonly route = new Route();
  private _light = 0;
  /** Where it has just been: on a slow line it is past a door by the time that the tap on that door arrives. */
  readonly passedCells: Cell[] = [];
  /** Where it last looked for a bed and a door. */
  private cellx: number | undefined;
  private celly: number | undefined;

  constructor(core: GameCore, index: number, skin: number, isAI: boolean) {
    super(core, index);
    this.skin = skin;
    this.isAI = isAI;
    const profile = core.tables.roommates[skin] ?? core.tables.roommates[0];
    this.roommate = isAI && profile ? new Roommate(this, profile) : undefined;
  }

  get isMine(): boolean {
    return this.index === this.core.myindex;
  }

  get roomid(): number | undefined {
    return this.room?.id;
  }

  /** What a duel's player pays for calling ghosts. */
  get light(): number {
    return this._light;
  }

  set light(light: number) {
    this._light = Math.min(light, RULES.mostInPurse);
  }

  get skinConfig() {
    return above.SkinMgr.getCfgByIndex(SKIN_TYPE.ROLE, this.skin);
  }

  /** At the stage that its own player has reached, whatever this device's record says. */
  get skinRes(): string | undefined {
    return above.SkinMgr.getSkinResByIndexLevel(SKIN_TYPE.ROLE, this.skin, this.skinlv);
  }

  update(dt: number): void {
    if (this.isKilled) return;
    this.skills.update(dt);
    this.buffs.step(dt);
    if (this.isSleep) this.roommate?.update(dt);
    else if (this.isAI) this.updateAIMove(dt);
    else if (this.vx || this.vy) this.updateMove(dt);
  }

  setVelocity(vx: number, vy: number): void {
    const wasMoving = this.vx !== 0 || this.vy !== 0;
    const isMoving = vx !== 0 || vy !== 0;
    if (isMoving !== wasMoving) this.core.fire(isMoving ? GameEvent.ROLE_MOVE : GameEvent.ROLE_IDLE, this.index);
    this.vx = vx;
    this.vy = vy;
    this.core.fire(GameEvent.ROLE_V, this);
  }

  setBedPos(points: LogicPoint[]): void {
    this.route.set(points);
  }

  subHP(amount: number): void {
    this.hp = Math.max(0, this.hp - amount);
    if (this.hp === 0) this.core.deaths.playerDead(this);
  }

  /** Its buildings stay where they are, but do nothing any more. */
  override setSkilled(): void {
    super.setSkilled();
    for (const building of LogicRoomUtils.getRoleBuildings(this)) {
      if (building.groupid === BUILD.DOOR) continue;
      building.setSkilled();
      this.core.fire(GameEvent.BUILDING_DISABLE, building);
    }
  }

  addCoin(amount: number): void {
    this.coin = Math.min(this.coin + amount, RULES.mostInPurse);
    this.core.fire(GameEvent.CHANGE_COIN);
  }

  addEnergy(amount: number): void {
    this.energy = Math.min(this.energy + amount, RULES.mostInPurse);
    this.core.fire(GameEvent.CHANGE_ENERGY);
  }

  isCostOK({ costs }: BuildingConfig): boolean {
    return !shortfall(this, costs);
  }

  useCost({ costs }: BuildingConfig): void {
    for (const { type, num } of costs) {
      if (type === PRODCUT.GOLD) this.addCoin(-num);
      else if (type === PRODCUT.ENERGY) this.addEnergy(-num);
    }
  }

  /** The rest of its hand is gone with it. */
  dropHandWith(card: number): void {
    const played = this.hands.findIndex((hand) => hand.includes(card));
    this.hands = this.hands.filter((_, index) => index !== played);
  }

  /** The first of this group in its room, whoever owns it. */
  getBuilding(group: BUILD): Building | undefined {
    return LogicRoomUtils.getBuildings(this.room, group)[0];
  }

  updateCallGhostLevel(): void {
    this.callGhostLevel = Math.min(this.callGhostLevel + 1, this.core.ghost3v3BatSpecialCfgLength());
  }

  protected override onBuff(type: RoleBuff, seconds: number, wasActive: boolean): void {
    if (wasActive) this.core.fire(GameEvent.ROLE_BUFF, this, type, seconds);
  }

  private updateMove(dt: number): void {
    const { core } = this;
    const row = LogicUtils.logicToIndex(this.y);
    slide(this, this.vx * dt, this.vy * dt, (x, y) => core.board.isWall(x, y));
    const column = LogicUtils.logicToIndex(this.x);
    if (column === this.cellx && row === this.celly) return;
    this.cellx = column;
    this.celly = row;
    this.passedCells.push(LogicUtils.cellOf(this));
    if (this.passedCells.length > CELLS_REMEMBERED) this.passedCells.shift();
    if (this.isMine) this.tellContacts();
  }

  private tellContacts(): void {
    const { core } = this;
    const bed = core.beds.contactBed(this);
    const door = core.doors.contactDoor(this);
    if (bed) core.fire(GameEvent.CONTECT_BED, bed);
    else core.fire(GameEvent.CONTECT_BEDOFF);
    if (door) core.fire(GameEvent.CONTECT_DOOR, door);
    else core.fire(GameEvent.CONTECT_DOOROFF);
  }

  private updateAIMove(dt: number): void {
    const { core, route } = this;
    if (!route.nextPos) return route.turn() ? core.fire(GameEvent.ROLE_MOVE, this.index) : undefined;
    if (!route.walk(this, VELOCITY * dt)) return;
    const bed = core.beds.contactBed(this);
    if (bed) core.beds.setRoleInBed(bed, this);
    else core.beds.researchBed(this);
  }
}
