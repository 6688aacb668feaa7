import { BUILD, CELL_WIDTH } from '../../../foundation/define/GameDefine';
import { EventMgr } from '../../../foundation/events/EventMgr';
import { Evt } from '../../../foundation/events/Evt';
import type { Point } from '../../../foundation/grid/Cell';
import { getDistance } from '../../../foundation/utils/geometry';
import type { GhostLevelConfig } from '../../../tables/GhostMgr';
import { BuildingBase } from '../buildings/BuildingBase';
import { type Steered, steer } from '../steering';
import type { Victim } from './Blows';
import { Ghost } from './Ghost';

const SECONDS_BETWEEN_LOOKS = 0.2;

/** The ghost that the player steers. It strikes at whatever is next to it while it stands, and buys its levels. */
export class GhostPlayer extends Ghost implements Steered {
  override readonly isUser = true;
  angle = 0;
  private _isMove = false;
  private _attackdt = 0;

  /** Only says whether it goes: its speed is that of its level. */
  setV(v: number): void {
    const isMove = v > 0;
    if (isMove !== this._isMove) this.showWalking();
    this._isMove = isMove;
  }

  isBlockedBy(column: number, row: number): boolean {
    return this.map.isWall(column, row);
  }

  override addExp(exp: number): void {
    super.addExp(exp);
    if (exp > 0) EventMgr.inst.fire(Evt.ADDGHOSTCOIN, this, exp);
  }

  override useAttack(victim: Victim): void {
    this.addExp(this.config.attack_exp);
    this.blows.countBlow();
    victim.subHP(this.attack, this);
    this.blows.showBlow();
    if (victim instanceof BuildingBase && victim.group_id === BUILD.BED) this.blows.feelBarbs(victim);
  }

  protected override move(dt: number): void {
    if (this.isAtHome) this.homeHp(dt);
    if (this.isKilled) return;
    if (this._isMove) {
      steer(this, this.v * dt);
      return this.showWalking();
    }
    this._attackdt += dt;
    if (this._attackdt < SECONDS_BETWEEN_LOOKS) return;
    this._attackdt -= SECONDS_BETWEEN_LOOKS;
    const victim = this.searchEnemyAttack();
    if (victim) this.blows.updateAttack(victim);
  }

  /** It keeps the skills that it has bought, and can't be soothed. */
  protected override applyLevel({ attack }: GhostLevelConfig): void {
    this.attack = attack;
    if (this.map.hunterEggSpeedUp) this.v *= 2;
  }

  /** Its experience is the money of the ghosts' shop. */
  protected override spendExp(): void {}

  /** A sleeper comes before any building. */
  private searchEnemyAttack(): Victim | undefined {
    const { map } = this;
    const here = map.cellOf(this);
    const roles = map.players.filter((role) => !role.isKilled && getDistance(this, role) < CELL_WIDTH);
    if (roles.length) return this.nearestOf(roles, (role) => role);
    const buildings = map
      .getBuildingAll()
      .filter(
        ({ isKilled, isOpenDoor, x, y }) =>
          !isKilled && !isOpenDoor && Math.abs(x - here.x) <= 1 && Math.abs(y - here.y) <= 1,
      );
    return this.nearestOf(buildings, (building) => building.position);
  }

  private nearestOf<T>(things: T[], placeOf: (thing: T) => Readonly<Point>): T | undefined {
    return things.sort((a, b) => getDistance(this, placeOf(a)) - getDistance(this, placeOf(b)))[0];
  }
}
