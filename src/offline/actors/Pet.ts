import { PetState, PetSubState, PetType, RULES } from '../../foundation/define/GameDefine';
import { PetBuff } from '../../foundation/define/LogicDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { type Cell, cellAt, isSameCell } from '../../foundation/grid/Cell';
import { randInt } from '../../foundation/utils/picks';
import type { PetConfig } from '../../tables/PetMgr';
import { bedfellowOf } from '../map/EggTies';
import type { MapMgr } from '../map/MapMgr';
import { RoomUtils } from '../map/RoomUtils';
import { Walker } from './Actor';
import type { AIRole } from './roles/AIRole';

/** Seconds that a pet rests while it has something to do. */
const SHORT_REST = 1;

/** Strolls about its sleeper, through walls and all. At a double bed it sits down with the pet of the other half. */
export class Pet extends Walker<PetBuff> {
  readonly id: number;
  /** The strength of its effect at its level. */
  readonly param: number;
  /** It looks to the right when this is positive, and to the left when it is negative. */
  vx = 0;
  state = PetState.IDLE;
  subState = PetSubState.IDLE;
  private _actionTime = 0;
  private _coinDt = 0;

  constructor(
    map: MapMgr,
    readonly config: PetConfig,
    readonly level: number,
    readonly index: number,
    readonly role: AIRole,
  ) {
    super(map);
    this.id = config.id;
    this.param = config.initial_param + config.lv_param * (level - 1);
  }

  update(dt: number): void {
    if (this.isKilled) return;
    this.buffs.step(dt);
    if (this.id === PetType.dog) this.fetchCoins(dt);
    if (this.isBuffActive(PetBuff.egg)) return;
    if (this.state === PetState.IDLE) {
      this._actionTime -= dt;
      if (this._actionTime <= 0) this.searchPath();
    }
    this.updateMove(dt);
  }

  onPathEnd(): void {
    this.state = PetState.IDLE;
    this.setSubState(PetSubState.INTER_ACTION);
  }

  joinEgg(egg: number, facing: 1 | -1): void {
    this.vx = facing;
    this.addBuff(PetBuff.egg, this.config.sustain, egg);
    this.addBuff(PetBuff.noEgg, this.config.cd, egg);
    this.setSubState(PetSubState.INTER_ACTION);
  }

  leaveEgg(): void {
    this.removeBuff(PetBuff.egg);
    this._actionTime = 0;
    // The scene has hidden it, and has to hear anew what it is doing.
    this.subState = PetSubState.IDLE;
    this.onPathEnd();
  }

  protected override onRemoveBuff(buff: PetBuff): void {
    if (buff === PetBuff.egg) this.map.eggTies.releasePet(this);
  }

  private setSubState(subState: PetSubState): void {
    if (subState === this.subState) return;
    this.subState = subState;
    EventMgr.inst.fire(Evt.PET_SUB_STATE, this.index, subState);
  }

  private fetchCoins(dt: number): void {
    this._coinDt += dt;
    if (this._coinDt < 1) return;
    this._coinDt -= 1;
    this.role.coin += this.param;
    if (!this.isBuffActive(PetBuff.egg)) EventMgr.inst.fire(Evt.ADDCOIN_LOGIC_POS, this, this.param);
  }

  private searchPath(): void {
    const { eggTies } = this.map;
    const bed = RoomUtils.getRoleSleepBed(this.role);
    const hasPlaymate = bed && !this.isBuffActive(PetBuff.noEgg) && bedfellowOf(bed)?.pet;
    this._actionTime = !bed || hasPlaymate ? SHORT_REST : randInt(...RULES.petRest);
    if (!hasPlaymate) return this.walkTo(this.somewhereNear());
    if (!eggTies.checkEggPetCell(this) && !eggTies.isPetPos(this, bed)) return this.walkTo(cellAt(bed.x, bed.y + 1));
    this.setPath([]);
    this.onPathEnd();
  }

  private somewhereNear(): Cell {
    const { radius } = this.config;
    const here = this.map.cellOf(this);
    const owner = this.map.cellOf(this.role);
    const goal = cellAt(owner.x + randInt(-radius, radius), owner.y + randInt(-radius, radius));
    if (!isSameCell(goal, here)) return goal;
    return cellAt(here.x + 1 + (owner.x > here.x + 1 ? 1 : -1), here.y + (owner.y > here.y ? 1 : -1));
  }

  /** The longer side first. */
  private walkTo(goal: Cell): void {
    let { x, y } = this.map.cellOf(this);
    const isAcrossFirst = Math.abs(goal.x - x) > Math.abs(goal.y - y);
    const points = [];
    while (x !== goal.x || y !== goal.y) {
      if (x !== goal.x && (isAcrossFirst || y === goal.y)) x += Math.sign(goal.x - x);
      else y += Math.sign(goal.y - y);
      points.push(this.map.cellPos(cellAt(x, y)));
    }
    this.setPath(points);
    this.state = PetState.ACTION;
    this.setSubState(PetSubState.MOVE);
  }

  private updateMove(dt: number): void {
    if (this.nextPos) {
      this.vx = this.nextPos.x - this.x;
      if (this.advance(this.config.speed * dt)) this.onPathEnd();
      return;
    }
    this.nextPos = this.pathPoints.shift();
    if (!this.nextPos) this.onPathEnd();
  }
}
