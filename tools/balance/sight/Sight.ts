import { GhostAnimType, GhostState, GhostSubState } from '../../../src/foundation/define/GameDefine';
import type { Point } from '../../../src/foundation/grid/Cell';
import { type Box, buildingAt, ghostAt, RoomView, type Screen } from '../../../src/game_scene/roomView';
import type { BuildingBase } from '../../../src/offline/actors/buildings/BuildingBase';
import type { Ghost } from '../../../src/offline/actors/ghosts/Ghost';
import type { MapMgr } from '../../../src/offline/map/MapMgr';
import { RoomUtils } from '../../../src/offline/map/RoomUtils';
import { houseOf } from '../../../src/offline_scene/game/houseOf';
import { Deed, isInSight, type Seen, Watcher } from './Watcher';

/** What the player of an offline game sees. */
export class Sight {
  private readonly watcher = new Watcher();
  private bed: BuildingBase | undefined;
  private bedView: Point | undefined;

  constructor(
    private readonly map: MapMgr,
    private readonly screen: Screen,
  ) {}

  /** So many times a second as `LOOKS_PER_SECOND` says. */
  look(): void {
    const { map, screen, view } = this;
    if (!view || map.getGameTime() < map.ghostStartTime) return;
    const ghosts = map.ghostList.filter((ghost) => !ghost.isUser);
    const awaited = map.mineGhost ? this.sleepersDoors() : ghosts.map(ghostAt);
    const isSeen = awaited.some((place) => isInSight(place, view, screen));
    this.watcher.look(
      isSeen,
      ghosts.map((ghost) => this.deedOf(ghost)),
    );
  }

  finish(): Seen[] {
    return this.watcher.finish();
  }

  /** Nothing after his end. Out of bed the screen follows him, and the ghost that he plays. */
  private get view(): Point | undefined {
    const { map } = this;
    const { mine, mineGhost } = map;
    if (mineGhost) return mineGhost;
    if (!mine || mine.isKilled) return undefined;
    const bed = RoomUtils.getRoleSleepBed(mine);
    if (!bed) return mine;
    if (bed !== this.bed) this.bedView = new RoomView(bed, bed.room, houseOf(map), this.screen).choose();
    this.bed = bed;
    return this.bedView;
  }

  private sleepersDoors(): Box[] {
    const { map } = this;
    const rooms = new Set(map.players.flatMap(({ room, isKilled }) => (room && !isKilled ? room : [])));
    return [...rooms].flatMap(({ doors }) => doors.map((door) => buildingAt(map.cellPos(door))));
  }

  private deedOf(ghost: Ghost): Deed {
    if (ghost._subState === GhostSubState.IDLE) return Deed.heals;
    if (ghost._state === GhostState.RUN_AWAY) return Deed.flees;
    if (ghost._animType !== GhostAnimType.ATTACK) return Deed.walks;
    return ghost.room === this.map.mine?.room ? Deed.strikesHere : Deed.strikesElsewhere;
  }
}
