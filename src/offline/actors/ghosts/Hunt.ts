import {
  BUILD,
  GHOST_ATTACK_SEARCH_TIME,
  GHOST_ATTACK_SEARCH_TIME_KING,
  GHOST_ATTACK_SKILL_TIME,
  GhostBuff,
  GhostState,
  GhostSubState,
} from '../../../foundation/define/GameDefine';
import { BuildingBuff } from '../../../foundation/define/LogicDefine';
import { EventMgr } from '../../../foundation/events/EventMgr';
import { Evt } from '../../../foundation/events/Evt';
import { isSameCell, type Point } from '../../../foundation/grid/Cell';
import { getDistance } from '../../../foundation/utils/geometry';
import { GhostMgr } from '../../../tables/GhostMgr';
import { RoomUtils } from '../../map/RoomUtils';
import { stepsBetween } from '../../map/rooms';
import { BuildingBase } from '../buildings/BuildingBase';
import type { AIRole } from '../roles/AIRole';
import type { Victim } from './Blows';
import type { Ghost } from './Ghost';
import { choosePrey } from './prey';
import { Tempers } from './Tempers';

export type Prey = AIRole | BuildingBase;

/** Filled anew for each ghost that looks for a rival. */
const rivalIds: number[] = [];

/** The mind of a ghost of the computer's: it walks to its prey, strikes at all that is in the way, and flees. */
export class Hunt {
  target: Prey | undefined;
  /** The ghost of another king that it is fighting. */
  private _targetGhost: Ghost | undefined;
  /** The game time of the first blow since it chose its prey. */
  private firstBlowTime: number | undefined;
  private hasSetOut = false;
  private readonly tempers: Tempers;

  constructor(private readonly ghost: Ghost) {
    this.tempers = new Tempers(ghost);
  }

  step(dt: number): void {
    const { ghost } = this;
    if (!ghost.isBoss || ghost.isRage) this.move(dt);
    if (ghost.isKilled || ghost.map.hasEnded) return;
    if (ghost._subState === GhostSubState.IDLE) {
      if (ghost.hp < ghost.maxHp || ghost._chickState) ghost.homeHp(dt);
      else this.setOut();
    }
    if (ghost._state !== GhostState.SEARCH_ENEMY) return;
    if (ghost.isEscape()) this.searchHome();
    else if (ghost._subState === GhostSubState.MOVE && !this.target && !ghost.pathPoints.length) this.searchEnemy();
  }

  searchEnemy(wanted?: Prey, forced = false): void {
    const { ghost } = this;
    if (ghost.isKilled) return;
    this.tempers.calmDown();
    this.target = wanted ?? choosePrey(ghost, forced, this.target);
    this.hasSetOut = true;
    if (!this.target) return;
    ghost._state = GhostState.SEARCH_ENEMY;
    ghost._subState = GhostSubState.MOVE;
    ghost.setPath(this.wayTo(this.target));
    this.firstBlowTime = undefined;
  }

  searchHome(): void {
    const { ghost } = this;
    const { map } = ghost;
    if (ghost.isKilled || (ghost._state === GhostState.RUN_AWAY && !this.target && ghost.pathPoints.length)) return;
    EventMgr.inst.fire(Evt.GHOST_SEARCH_HOME, ghost);
    this.target = undefined;
    EventMgr.inst.fire(Evt.GHOST_RUN_AWAY);
    const home = map.getRandomHostsHomePos();
    if (!home) return;
    ghost._state = GhostState.RUN_AWAY;
    ghost._subState = GhostSubState.MOVE;
    const here = map.cellOf(ghost);
    const way = map.getWay(here, home);
    // One that is home already must not walk on along its old way, to stand for ever where that ends.
    if (way.length || isSameCell(here, home)) ghost.setPath(way);
  }

  useAttack(victim: Victim): void {
    const { ghost } = this;
    ghost.addExp(ghost.config.attack_exp);
    if (GhostMgr.inst.hasUpgradeById(ghost.lv, ghost.exp)) ghost.refreshAttr();
    ghost.skills.rageByChance();
    let wantsOtherPrey = this.losePatience();
    ghost.blows.countBlow();
    if (victim.hp > 0) {
      victim.subHP(ghost.attack, ghost);
      this.tempers.afterDamage();
    }
    ghost.blows.showBlow();
    if (victim instanceof BuildingBase) {
      if (victim.group_id === BUILD.DOOR) {
        this.tempers.atDoor(victim);
        ghost.blows.feelBarbs(victim);
      }
      if (victim.isFixture && victim.hp <= 0) return this.searchEnemy(RoomUtils.getRoomAliveBeds(victim.room)[0]);
    } else if (victim.isKilled) {
      this._targetGhost = undefined;
      wantsOtherPrey = true;
    }
    if (wantsOtherPrey) this.searchEnemy();
  }

  /** Before a door that holds it uses its skills, and in the end it gives up: then this is true. */
  private losePatience(): boolean {
    const { map, skills } = this.ghost;
    this.firstBlowTime ??= map.getGameTime();
    const seconds = map.getGameTime() - this.firstBlowTime;
    if (seconds > GHOST_ATTACK_SKILL_TIME && map.traits.ghostsUseSkills) skills.useWhatIsReady();
    return seconds > (map.traits.hasKings ? GHOST_ATTACK_SEARCH_TIME_KING : GHOST_ATTACK_SEARCH_TIME);
  }

  private setOut(): void {
    this.searchEnemy();
    this.ghost._state = GhostState.SEARCH_ENEMY;
    this.ghost._subState = GhostSubState.MOVE;
  }

  /** From far away it comes through the middle of the map. */
  private wayTo(prey: Prey): Point[] {
    const { map } = this.ghost;
    const { center } = map;
    const from = map.cellOf(this.ghost);
    const to = prey instanceof BuildingBase ? prey : map.cellOf(prey);
    // It strikes only on its way somewhere, so it needs a way even to the cell that it stands on.
    if (isSameCell(from, to)) return [map.cellPos(to)];
    if (!center || stepsBetween(from, to) <= stepsBetween(center, to)) return map.getWay(from, to);
    return [...map.getWay(from, center), ...map.getWay(center, to)];
  }

  private move(dt: number): void {
    const { ghost } = this;
    if (!ghost.nextPos) {
      ghost.nextPos = ghost.pathPoints.shift();
      if (!ghost.nextPos) this.onPathEnd();
      return;
    }
    const victim = ghost._state === GhostState.SEARCH_ENEMY ? this.victimInReach(ghost.nextPos) : undefined;
    if (victim) return ghost.blows.updateAttack(victim);
    // Held by vines it still gets past the point that it stands on, and so to what is before it.
    const isHeld = ghost.isBuffActive(GhostBuff.vine);
    const hasArrived = ghost.advance(isHeld ? 0 : ghost.ghostv * dt);
    if (!isHeld) ghost.showWalking();
    if (hasArrived) this.onPathEnd();
  }

  private onPathEnd(): void {
    const { ghost } = this;
    // One that rests heals first. A new one doesn't: under fire it would never be whole, and never leave its place.
    if (ghost._subState === GhostSubState.IDLE && this.hasSetOut) return;
    if (ghost._state !== GhostState.RUN_AWAY) this.searchEnemy();
    else if (ghost._subState === GhostSubState.MOVE && ghost.isAtHome) ghost.arriveHome();
  }

  private victimInReach(next: Readonly<Point>): Victim | undefined {
    const { ghost, target } = this;
    const { map } = ghost;
    if (map.traits.hasKings) {
      if (!this._targetGhost || !this.reaches(this._targetGhost)) this._targetGhost = this.nearestRival();
      if (this._targetGhost) return this._targetGhost;
    }
    if (target && !(target instanceof BuildingBase) && this.reaches(target)) return target;
    const building = map.getBuilding(map.indexX(next.x), map.indexY(next.y));
    const isInTheWay =
      building && building.hp > 0 && !building.isOpenDoor && !building.isBuffActive(BuildingBuff.destroy);
    return isInTheWay ? building : undefined;
  }

  private reaches(other: Readonly<Point>): boolean {
    return getDistance(this.ghost, other) <= this.ghost.attackDis;
  }

  private nearestRival(): Ghost | undefined {
    const { ghost } = this;
    let nearest: Ghost | undefined;
    for (const id of ghost.map.groups.searchGhostId(ghost.ghostKingGroup, rivalIds)) {
      const rival = ghost.map.ghosts.get(id);
      if (rival && this.reaches(rival) && (!nearest || getDistance(ghost, rival) < getDistance(ghost, nearest)))
        nearest = rival;
    }
    return nearest;
  }
}
