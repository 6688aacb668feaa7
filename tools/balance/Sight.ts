import type { Node } from '../../src/engine/tree/Node';
import { GhostState, GhostSubState } from '../../src/foundation/define/GameDefine';
import type { Point } from '../../src/foundation/grid/Cell';
import type { Ghost } from '../../src/offline/actors/ghosts/Ghost';
import type { MapMgr } from '../../src/offline/map/MapMgr';
import type { RoomRecord } from '../../src/offline/map/rooms';
import type { Scene } from '../../src/offline_scene/map/Scene';
import { viewOf } from '../../src/offline_scene/map/sleepers/roomView';
import { Camera } from '../../src/shell/field/Camera';

/** What the player sees of the ghosts, if he never moves the view. */
export interface Seen {
  /** The share of the time from the ghosts' setting out in which one could be seen. */
  readonly inSight: number;
  /** Seconds. */
  readonly longestGap: number;
  readonly inLongest: readonly number[];
  /** Shares of the same time: a ghost at the own door, at another's, on its way, fleeing, healing, and none there. */
  readonly doing: readonly number[];
  readonly house: string;
}

const SCREEN = { width: 720, height: 1280 };
const BODY = 60;
const TOP_BAND = { usual: 170, boss: 310 };
/** Middles from the middle of the screen, and sizes, of what lies over the field in most modes. */
const PIECES = [
  [-292, -575, 112, 82],
  [304, -562, 104, 108],
  [-312, 452, 76, 76],
];
const GHOST_HEAD = [-312, 372, 84, 84];
const WAVE_PIECES = [
  [-304, -448, 104, 108],
  [-304, -336, 104, 108],
];

const AT_DOOR = 200;

export class Sight {
  private readonly camera: Camera;
  private room: RoomRecord | undefined;
  private view: Point | undefined;
  private readonly pieces: readonly number[][];
  private where = '';
  private time = 0;
  private seen = 0;
  private gap = 0;
  private longest = 0;
  private inGap = [0, 0, 0, 0, 0, 0];
  private inLongest = [0, 0, 0, 0, 0, 0];
  private readonly doing = [0, 0, 0, 0, 0, 0];

  constructor(private readonly map: MapMgr) {
    const field = { x: 0, y: 0, setPosition() {} } as unknown as Node;
    this.camera = new Camera(field, map.board.layout);
    this.pieces = [...PIECES, ...(map.isSingleType ? WAVE_PIECES : [GHOST_HEAD])];
  }

  look(dt: number): void {
    const { map } = this;
    if (map.getGameTime() < map.ghostStartTime) return;
    this.time += dt;
    const eye = this.eye();
    const ghosts = map.ghostList.filter((ghost) => !ghost.isUser);
    const shown = map.mineGhost ? map.players.filter((role) => !role.isKilled) : ghosts;
    const kind = Math.min(5, ...ghosts.map((ghost) => this.deedOf(ghost)));
    if (eye && shown.some((each) => this.isSeen(each, eye))) {
      this.seen += dt;
      this.gap = 0;
      this.inGap = [0, 0, 0, 0, 0, 0];
    } else {
      this.gap += dt;
      this.inGap[kind] = (this.inGap[kind] ?? 0) + dt;
      if (this.gap > this.longest) {
        this.longest = this.gap;
        this.inLongest = [...this.inGap];
      }
    }
    this.doing[kind] = (this.doing[kind] ?? 0) + dt;
  }

  finish(): Seen {
    const share = (seconds: number): number => (this.time ? seconds / this.time : 0);
    return {
      inSight: share(this.seen),
      longestGap: this.longest,
      inLongest: this.inLongest,
      doing: this.doing.map(share),
      house: `${this.map.board.layout.width}x${this.map.board.layout.height}${process.env.ROOMS ? this.where : ''}`,
    };
  }

  private deedOf(ghost: Ghost): number {
    if (ghost._subState === GhostSubState.IDLE) return 4;
    if (ghost._state === GhostState.RUN_AWAY) return 3;
    const room = this.map.getRooms().find(({ doors }) =>
      doors.some((door) => {
        const { x, y } = this.map.cellPos(door);
        return Math.hypot(x - ghost.x, y - ghost.y) < AT_DOOR && ghost._animType === 1;
      }),
    );
    if (!room) return 2;
    return room === this.map.mine?.room ? 0 : 1;
  }

  private eye(): Point | undefined {
    const { mine, mineGhost } = this.map;
    if (mineGhost) return mineGhost;
    if (!mine?.isSleep || !mine.room) return mine;
    if (mine.room === this.room) return this.view;
    this.room = mine.room;
    const bed = this.map.getBuildingAll().find((each) => each.role === mine && each.group_id === 2);
    const ui = {
      active: true,
      hears: () => false,
      children: this.pieces.map(([x = 0, y = 0, width, height]) => ({
        active: true,
        hears: () => true,
        children: [],
        toWorld: () => ({ x: x + SCREEN.width / 2, y: y + SCREEN.height / 2 }),
        width,
        height,
      })),
    };
    const scene = { map: this.map, camera: this.camera, ui } as unknown as Scene;
    this.view = bed && viewOf(bed, scene);
    const cell = this.view && this.map.cellOf(this.view);
    this.where = ` bed ${this.map.indexX(mine.x)},${this.map.indexY(mine.y)} eye ${cell?.x},${cell?.y}`;
    return this.view;
  }

  private isSeen(ghost: Point, eye: Point): boolean {
    const x = ghost.x - eye.x;
    const y = ghost.y + BODY - eye.y;
    if (
      Math.abs(x) > SCREEN.width / 2 ||
      y < -SCREEN.height / 2 ||
      y > SCREEN.height / 2 - (this.map.isSingleBossMode() ? TOP_BAND.boss : TOP_BAND.usual)
    )
      return false;
    return !this.pieces.some(
      ([left = 0, top = 0, width = 0, height = 0]) => Math.abs(x - left) < width / 2 && Math.abs(y - top) < height / 2,
    );
  }
}
