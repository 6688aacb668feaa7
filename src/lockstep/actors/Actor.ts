import { Buffed, BuffStore } from '../../foundation/collections/BuffStore';
import { SECOUND } from '../../foundation/define/LogicDefine';
import type { GameCore } from '../GameCore';
import type { LogicPoint } from '../tools/LogicUtils';

/** Whatever takes part in a match and is stepped by its core. `Buff` is what can hold for it for a while. */
export abstract class Actor<Buff extends number> extends Buffed<Buff> {
  x = 0;
  y = 0;
  /** Units of length in a unit of time. */
  vx = 0;
  vy = 0;
  hp = 1;
  maxHP = 1;
  skin = 1;
  isKilled = false;
  protected readonly buffs = new BuffStore<Buff>({ ended: (type) => this.onBuffEnd(type) });

  constructor(
    readonly core: GameCore,
    /** Its place in the core's list of its kind. */
    readonly index: number,
  ) {
    super();
  }

  abstract update(dt: number): void;

  moveTo({ x, y }: LogicPoint): void {
    this.x = x;
    this.y = y;
  }

  setSkilled(): void {
    this.isKilled = true;
    this.hp = 0;
  }

  /** One that is running keeps the longer time and takes the new parameters. */
  addBuff(type: Buff, seconds: number, ...params: number[]): void {
    const wasActive = this.buffs.has(type);
    this.buffs.add(type, seconds * SECOUND, params);
    this.onBuff(type, seconds, wasActive);
  }

  /** The first parameter of a buff that multiplies something; 1 without the buff. */
  getBuffFactor(type: Buff): number {
    return this.buffs.params(type)[0] ?? 1;
  }

  protected buffSecondsLeft(type: Buff): number {
    return Math.floor(this.buffs.timeLeft(type) / SECOUND);
  }

  protected onBuff(_type: Buff, _seconds: number, _wasActive: boolean): void {}

  /** Only when its time runs out, not when it is removed. */
  protected onBuffEnd(_type: Buff): void {}
}
