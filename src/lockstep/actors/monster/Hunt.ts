/*
 * Steers a ghost that the computer plays, tick by tick. It either hunts (SEARCH_ENEMY) or runs
 * home (RUN_AWAY), and both share one route, so a new way replaces the old one. Hunting, it picks
 * a prey, walks to where that stood, and strikes it or an obstacle at the next point. Badly hurt,
 * it heads for a random home and stays in flight until fully healed. The ghost's search timer and
 * `subHP` call in here as well.
 */
import { BuildingBuff, LogicGhostState, LogicGhostSubState, MonsterBuff } from '../../../foundation/define/LogicDefine';
import { LogUtils } from '../../../foundation/utils/LogUtils';
import { LogicRoomUtils } from '../../core/LogicRoom';
import { EVT } from '../../tools/EventUtils';
import { LogicUtils } from '../../tools/LogicUtils';
import type { Building } from '../building/Building';
import { Route } from '../movement';
import { pointOf, type Victim } from './Blows';
import type { Monster } from './Monster';

/** Where the computer takes a ghost: to its prey, through whatever stands in the way, and home when it is badly hurt. */
export class Hunt {
  /** What it is after. What it strikes on the way there is the `target` of its blows. */
  prey: Victim | undefined;
  readonly route = new Route();

  constructor(private readonly ghost: Monster) {}

  update(dt: number): void {
    const { ghost } = this;
    // Flight is tested first, so a ghost healed a little past the danger mark keeps to it until
    // `flee` finds its hit points full.
    if (ghost._state === LogicGhostState.RUN_AWAY) this.flee(dt);
    else if (ghost.isDangerousHp()) this.turnTail();
    else if (this.prey) this.chase(this.prey, dt);
    else this.checkTarget();
  }

  startOver(): void {
    // The search timer runs for a player's ghost too, so a prey may have been picked before the
    // computer took over.
    this.prey = this.ghost.blows.target = undefined;
    this.checkTarget();
  }

  checkTarget(): void {
    const { ghost, prey } = this;
    // Without the test of the state, the search timer could replace the way home with a way to a
    // prey.
    if (ghost._chickState || ghost._state !== LogicGhostState.SEARCH_ENEMY) return;
    if (!prey) this.setTarget(this.choosePrey());
    else if (prey.isKilled) this.prey = ghost.blows.target = undefined;
    else if (this.route.isDone && !ghost.blows.isAttackRange(prey)) this.setTarget(prey);
  }

  searchHome(): void {
    const { ghost } = this;
    // Each hit that leaves the ghost in danger calls this; one already on its way keeps its route
    // instead of drawing another home.
    const isOnItsWay = ghost._state === LogicGhostState.RUN_AWAY && !this.route.isDone;
    if (isOnItsWay || ghost.isAtHome || !this.takeWayHome()) return;
    // Unlike `turnTail`, this doesn't tell the scene.
    ghost._state = LogicGhostState.RUN_AWAY;
    ghost.setSubState(LogicGhostSubState.MOVE);
  }

  private setTarget(prey: Victim | undefined): void {
    if (!prey) return;
    const { ghost } = this;
    // Leads to the prey's present cell and isn't renewed as the prey moves; `checkTarget` seeks a
    // new way once this one is walked to its end.
    this.route.set(ghost.core.paths.getPoints(LogicUtils.cellOf(ghost), LogicUtils.cellOf(pointOf(prey))));
    this.prey = prey;
  }

  /** Who is still up comes first, then a sleeper's door, or the sleeper where a door is broken, and at last any door. */
  private choosePrey(): Victim | undefined {
    const { core, blows, ghostKingGroup } = this.ghost;
    if (core.isSoleMode) return core.camps.searchRole(ghostKingGroup);
    const living = core.roles.filter((role) => !role.isKilled);
    const awake = core.rand.randArray(living.filter((role) => !role.isSleep));
    if (awake) return awake;
    const sleeper = core.rand.randArray(living);
    if (!sleeper) return core.rand.randArray(core.doors.standing());
    const doors = LogicRoomUtils.getRoomDoor(sleeper.room);
    const doorways = LogicRoomUtils.getRoomDoorsMax(sleeper.room);
    // With two doorways and one door left, 1 < 2, so the sleeper is the prey.
    if (doors.length < doorways) return sleeper;
    return core.isNoramleMode && doorways > 1 && blows.target ? undefined : core.rand.randArray(doors);
  }

  private chase(prey: Victim, dt: number): void {
    const { ghost } = this;
    const { blows } = ghost;
    if (blows.isAttackRange(prey)) blows.strike(prey);
    if (blows.isAttackCool) return;
    const obstacle = this.obstacleAhead();
    if (obstacle && obstacle.hp > 0 && !obstacle.isBuffActive(BuildingBuff.destroy)) blows.strike(obstacle);
    if (blows.isAttackCool) return;
    this.walk(dt);
    ghost.setSubState(LogicGhostSubState.MOVE);
  }

  /**
   * Catches what `searchHome` doesn't: wounds of a newborn, as `subHP` returns before calling it,
   * and a ghost that is already at home.
   */
  private turnTail(): void {
    const { ghost } = this;
    if (!ghost.isAtHome) this.takeWayHome();
    ghost.setState(LogicGhostState.RUN_AWAY);
    ghost.setSubState(LogicGhostSubState.MOVE);
  }

  private flee(dt: number): void {
    const { ghost } = this;
    if (ghost.hp >= ghost.maxHP && !ghost._chickState) {
      // The state must change first: `startOver` ends in `checkTarget`, which does nothing outside
      // SEARCH_ENEMY.
      ghost.setState(LogicGhostState.SEARCH_ENEMY);
      ghost.setSubState(LogicGhostSubState.MOVE);
      this.startOver();
    } else if (this.route.nextPos) {
      const obstacle = this.obstacleAhead();
      if (obstacle && ghost.blows.isAttackRange(obstacle)) ghost.blows.strike(obstacle);
      else this.walk(dt);
    } else if (ghost.isAtHome) {
      ghost.setSubState(LogicGhostSubState.IDLE);
    } else {
      // A fresh route has no `nextPos` yet, so a ghost that has just set out comes here too.
      // `searchHome` then leaves the route alone, and `walk` turns to its first point.
      this.searchHome();
      this.walk(dt);
    }
  }

  /** False on a map without a home. */
  private takeWayHome(): boolean {
    const { ghost } = this;
    const { core } = ghost;
    core.event.fire(EVT.GHOST_SEARCH_HOME, ghost);
    ghost.blows.target = undefined;
    const home = core.rand.randArray(core.config.homes);
    if (home) this.route.set(core.paths.getPoints(LogicUtils.cellOf(ghost), home));
    else LogUtils.log('鬼搜索没有家');
    return home !== undefined;
  }

  private obstacleAhead(): Building | undefined {
    const next = this.route.nextPos;
    const building =
      next && this.ghost.core.getBuilding(LogicUtils.logicToIndex(next.x), LogicUtils.logicToIndex(next.y));
    return building?.isObstacle ? building : undefined;
  }

  private walk(dt: number): void {
    const { ghost, route } = this;
    if ((ghost.isBoss && !ghost.isRage) || ghost.isBuffActive(MonsterBuff.vine)) return;
    if (!route.nextPos) return route.turn() ? undefined : this.checkTarget();
    // The rest of a step is lost at a point: with 10 to go, a step of 30 moves it 10.
    const hasArrived = route.walk(ghost, ghost.config.move_speed * dt);
    ghost.setSubState(LogicGhostSubState.MOVE);
    if (hasArrived) this.checkTarget();
  }
}
