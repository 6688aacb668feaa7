/*
 * Runs a pet's step: its buffs, a dog's coins, and walking unless it is hatching. The inherited
 * stroll calls searchPath once a rest is over, which picks either the cell above the owner's bed
 * or a random one near the owner. The core's eggs hear when the pet makes for the bed and when the
 * egg buff ends, while hatch and stopHatching set and clear the egg on this side.
 */
import { PetSubState, RULES } from '../../foundation/define/GameDefine';
import { PetBuff, PetType, SECOUND } from '../../foundation/define/LogicDefine';
import { GameEvent } from '../../foundation/events/GameEvent';
import { type Cell, cellAt, isSameCell } from '../../foundation/grid/Cell';
import type { PetConfig } from '../../tables/PetMgr';
import { LogicRoomUtils } from '../core/LogicRoom';
import type { GameCore } from '../GameCore';
import { LogicUtils } from '../tools/LogicUtils';
import type { Building } from './building/Building';
import type { Role } from './role/Role';
import { Stroller } from './Stroller';

/** A sleeper's dog or cat. It stays near its owner, and before a double bed it hatches an egg with the other's pet. */
export class Pet extends Stroller<PetBuff> {
  readonly id: PetType;
  readonly level: number;
  /** A dog's coins in a second; about the per cent that a cat adds to its owner's cannons. */
  readonly param: number;
  /** Its egg, while it hatches one. */
  eggIndex: number | undefined;
  _subState: PetSubState | undefined;
  private _coinDt = 0;

  constructor(
    core: GameCore,
    index: number,
    readonly config: PetConfig,
    readonly role: Role,
  ) {
    super(core, index);
    this.id = config.id;
    this.level = Math.min(role.petlv, config.lv_max);
    // Level 1 gives the initial value alone: with 10 at first and 5 a level, level 3 gives 10 + 5
    // * 2 = 20.
    this.param = config.initial_param + config.lv_param * (this.level - 1);
  }

  update(dt: number): void {
    if (this.isKilled) return;
    this.buffs.step(dt);
    if (this.id === PetType.dog) this.updateCoin(dt);
    if (!this.isBuffActive(PetBuff.egg)) this.stroll(dt, this.config.speed);
  }

  hatch(eggIndex: number, facing: number): void {
    this.eggIndex = eggIndex;
    // This lasts while it hatches, because update then skips stroll, which would set it anew from
    // the walk.
    this.vx = facing;
    this.addBuff(PetBuff.egg, this.config.sustain, eggIndex);
    this.addBuff(PetBuff.noEgg, this.config.cd, eggIndex);
  }

  stopHatching(): void {
    this.eggIndex = undefined;
    this.removeBuff(PetBuff.egg);
    // With no rest left and no walk under way, the next stroll picks a new goal at once.
    this._actionTime = 0;
    this.isWalking = false;
  }

  override onPathEnd(): void {
    super.onPathEnd();
    this.setSubState(PetSubState.INTER_ACTION);
  }

  protected searchPath(): void {
    const bed = LogicRoomUtils.getRoleSleepBed(this.role);
    const neighbour = bed?.partner?.role;
    // The neighbour must be sleeping in the other half itself; owning a pet isn't enough.
    const hasCompany = neighbour?.pet && LogicRoomUtils.getRoleSleepBed(neighbour) === bed?.partner;
    if (bed && hasCompany && !this.isBuffActive(PetBuff.noEgg)) return this.searchBed(bed);
    const goal = this.searchRand();
    this.setOut(goal, (bed ? this.core.rand.randInt(...RULES.petRest) : 1) * SECOUND);
    this.setSubState(PetSubState.MOVE);
  }

  protected override onBuff(type: PetBuff, seconds: number, wasActive: boolean): void {
    this.core.fire(GameEvent.PET_BUFF, this, type, wasActive ? this.buffSecondsLeft(type) : seconds);
  }

  protected override onBuffEnd(type: PetBuff): void {
    if (type === PetBuff.egg) this.core.eggs.destroyEggPetCell(this.eggIndex);
  }

  private searchBed(bed: Building): void {
    // Repeated at each search. A pet that is already at the bed gets an empty route, so it rests a
    // second and asks again.
    this.core.eggs.checkEggPetCell(this);
    this.setOut(cellAt(bed.x, bed.y - 1), SECOUND);
    this.setSubState(this.isWalking ? PetSubState.MOVE : PetSubState.INTER_ACTION);
  }

  /** A cell near the owner, but never its own. */
  private searchRand(): Cell {
    const owner = LogicUtils.cellOf(this.role);
    const goal = this.drawCellNear(owner, this.config.radius, this.config.radius);
    if (!isSameCell(goal, LogicUtils.cellOf(this))) return goal;
    const x = goal.x + 1;
    // Reached when the draw hit the pet's own cell. From (5, 7) with the owner at (8, 7), x is 6
    // and the result (8, 5); the row always changes by 2, so it can't be the same cell.
    return cellAt(x + (owner.x > x ? 2 : -2), goal.y + (owner.y > goal.y ? 2 : -2));
  }

  private updateCoin(dt: number): void {
    this._coinDt += dt;
    if (this._coinDt < SECOUND) return;
    // The remainder is kept, so uneven steps lose no time. A hatching dog still earns, but without
    // the event.
    this._coinDt -= SECOUND;
    this.role.addCoin(this.param);
    if (!this.isBuffActive(PetBuff.egg)) this.core.fire(GameEvent.ADDCOIN_LOGIC_POS, this, this.param);
  }

  private setSubState(state: PetSubState): void {
    if (state === this._subState) return;
    this._subState = state;
    this.core.fire(GameEvent.PET_SUB_STATE, this.index, state);
  }
}
