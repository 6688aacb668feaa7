import { TURRETS } from '../../../src/foundation/define/GameDefine';
import { SECOUND } from '../../../src/foundation/define/LogicDefine';
import type { Cell } from '../../../src/foundation/grid/Cell';
import type { Monster } from '../../../src/lockstep/actors/monster/Monster';
import type { Role } from '../../../src/lockstep/actors/role/Role';
import { LogicRoomUtils } from '../../../src/lockstep/core/LogicRoom';
import { LogicUtils } from '../../../src/lockstep/tools/LogicUtils';
import type { RandEx } from '../../../src/lockstep/tools/RandEx';
import { frontDoors } from './sites';

/** How somebody plays the ghost. */
export interface Temper {
  /** He runs home with this share of his life left, or with what the room's turrets take in so many seconds. */
  readonly fleesAt: number;
  readonly secondsToGetAway: number;
  /** He goes for the room that is easiest to break into, or else for any. */
  readonly picksWeakest: boolean;
}

export const CAREFUL: Temper = { fleesAt: 0.15, secondsToGetAway: 5, picksWeakest: true };
export const RASH: Temper = { fleesAt: 0.3, secondsToGetAway: 0, picksWeakest: false };

/** He risks so much of his life at every visit, however strong the room: nobody sits at home for good. */
const STAKE = 0.5;

/** Where a player takes his ghost: to a sleeper, and home to heal. */
export class Haunting {
  /** While he flees. */
  private home: Cell | undefined;
  private prey: Role | undefined;

  constructor(
    private readonly temper: Temper,
    private readonly rand: RandEx,
  ) {}

  get isFleeing(): boolean {
    return this.home !== undefined;
  }

  goalOf(ghost: Monster): Cell | undefined {
    if (ghost.hp >= ghost.maxHP) this.home = undefined;
    else if (!this.home && ghost.hp < this.leastLife(ghost)) this.flee(ghost);
    if (this.home) return this.home;
    if (!this.prey || this.prey.isKilled) this.prey = this.choosePrey(ghost);
    return this.prey && LogicUtils.cellOf(this.prey);
  }

  private leastLife({ maxHP }: Monster): number {
    const { fleesAt, secondsToGetAway } = this.temper;
    const forTheWayOut = this.prey ? secondsToGetAway * damagePerSecond(this.prey) : 0;
    return Math.max(fleesAt * maxHP, Math.min(forTheWayOut, (1 - STAKE) * maxHP));
  }

  private flee(ghost: Monster): void {
    const distance = (home: Cell): number => LogicUtils.lenPow(ghost, LogicUtils.pointOf(home));
    [this.home] = ghost.core.config.homes.toSorted((a, b) => distance(a) - distance(b));
    this.prey = undefined;
  }

  private choosePrey({ core }: Monster): Role | undefined {
    const living = this.rand.mixArray(core.roles.filter((role) => !role.isKilled));
    return (this.temper.picksWeakest ? living.sort((a, b) => resistanceOf(a) - resistanceOf(b)) : living)[0];
  }
}

/** Goes with the life that it costs to get at a sleeper. */
function resistanceOf(role: Role): number {
  const doors = frontDoors(role);
  return doors.length ? Math.min(...doors.map(({ hp }) => hp)) * (1 + damagePerSecond(role)) : 0;
}

function damagePerSecond({ room }: Role): number {
  let damage = 0;
  for (const group of TURRETS) {
    for (const { config, isKilled } of LogicRoomUtils.getBuildings(room, group)) {
      if (!isKilled) damage += (config.attack * SECOUND) / config.attack_speed;
    }
  }
  return damage;
}
