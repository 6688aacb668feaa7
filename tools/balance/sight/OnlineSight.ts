import { ROLE_OFFSETY } from '../../../src/foundation/define/GameDefine';
import { LogicGhostState, LogicGhostSubState } from '../../../src/foundation/define/LogicDefine';
import type { Point } from '../../../src/foundation/grid/Cell';
import { type Box, buildingAt, ghostAt, type House, RoomView, type Screen } from '../../../src/game_scene/roomView';
import type { Building } from '../../../src/lockstep/actors/building/Building';
import { Monster } from '../../../src/lockstep/actors/monster/Monster';
import type { Role } from '../../../src/lockstep/actors/role/Role';
import { LogicRoomUtils } from '../../../src/lockstep/core/LogicRoom';
import type { GameCore } from '../../../src/lockstep/GameCore';
import { LogicUtils } from '../../../src/lockstep/tools/LogicUtils';
import { houseOfMatch } from '../../../src/online_scene/game/houseOf';
import { Deed, isInSight, LOOKS_PER_SECOND, type Seen, Watcher } from './Watcher';

/** What the players of an online match see, each from his own bed. */
export class OnlineSight {
  private readonly watchers = new Map<Role | Monster, Watcher>();
  private readonly views = new Map<Building, Point>();
  private readonly house: House;
  private looks = 0;

  constructor(
    private readonly core: GameCore,
    private readonly screen: Screen,
  ) {
    this.house = houseOfMatch(core.config, core.board, core.gameMode);
  }

  /** After each step of the core. */
  watch(seconds: number): void {
    const { core, screen } = this;
    if (seconds * LOOKS_PER_SECOND < this.looks + 1) return;
    this.looks++;
    if (core.playTime < core.ghostStartTime) return;
    const ghosts = [...core.monsters];
    const places = ghosts.map((ghost) => ghostAt(LogicUtils.scenePos(ghost)));
    for (const role of core.roles) {
      if (role.isKilled) continue;
      const view = this.viewOf(role);
      const isSeen = places.some((place) => isInSight(place, view, screen));
      const deeds = ghosts.map((ghost) => deedOf(ghost, role));
      this.watcherOf(role).look(isSeen, deeds);
    }
    for (const ghost of ghosts) {
      if (ghost.isAI) continue;
      const view = LogicUtils.scenePos(ghost);
      const isSeen = this.sleepersDoors().some((door) => isInSight(door, view, screen));
      this.watcherOf(ghost).look(isSeen, []);
    }
  }

  finish(): Seen[] {
    return [...this.watchers.values()].flatMap((watcher) => watcher.finish());
  }

  private watcherOf(actor: Role | Monster): Watcher {
    const watcher = this.watchers.get(actor) ?? new Watcher(actor instanceof Monster);
    this.watchers.set(actor, watcher);
    return watcher;
  }

  /** Out of bed the screen follows him. */
  private viewOf(role: Role): Point {
    const bed = LogicRoomUtils.getRoleSleepBed(role);
    if (!bed || !role.room) {
      const { x, y } = LogicUtils.scenePos(role);
      return { x, y: role.isSleep ? y : y + ROLE_OFFSETY };
    }
    const view = this.views.get(bed) ?? new RoomView(bed.cell, role.room, this.house, this.screen).choose();
    this.views.set(bed, view);
    return view;
  }

  private sleepersDoors(): Box[] {
    const rooms = new Set(this.core.roles.flatMap(({ room, isKilled }) => (room && !isKilled ? room : [])));
    return [...rooms].flatMap(({ doors }) => doors.map((door) => buildingAt(LogicUtils.cellPos(door))));
  }
}

function deedOf(ghost: Monster, role: Role): Deed {
  if (ghost._state === LogicGhostState.RUN_AWAY) return ghost.isAtHome ? Deed.heals : Deed.flees;
  if (ghost._subState !== LogicGhostSubState.ATTACK) return Deed.walks;
  return ghost.blows.room === role.room ? Deed.strikesHere : Deed.strikesElsewhere;
}
