import type { Node } from '../../../src/engine/tree/Node';
import { LogicGhostState, LogicGhostSubState } from '../../../src/foundation/define/LogicDefine';
import type { Cell, Point } from '../../../src/foundation/grid/Cell';
import type { Monster } from '../../../src/lockstep/actors/monster/Monster';
import type { Role } from '../../../src/lockstep/actors/role/Role';
import { LogicRoomUtils } from '../../../src/lockstep/core/LogicRoom';
import { Paths } from '../../../src/lockstep/core/Paths';
import type { GameCore } from '../../../src/lockstep/GameCore';
import { LogicUtils } from '../../../src/lockstep/tools/LogicUtils';
import type { BuildingBase } from '../../../src/offline/actors/buildings/BuildingBase';
import type { Scene } from '../../../src/offline_scene/map/Scene';
import { viewOf } from '../../../src/offline_scene/map/sleepers/roomView';
import { Camera } from '../../../src/shell/field/Camera';

/** What one player sees if he never moves the view: a sleeper the ghosts, and a player's ghost the sleepers' doors. */
export interface OnlineSeen {
  readonly isGhost: boolean;
  /** The share of the time from the first ghost on until his death or the end. */
  readonly inSight: number;
  /** Seconds. */
  readonly longestGap: number;
  /** What the ghosts did while he saw none, as shares of the whole time. See `DEEDS`. */
  readonly unseen: readonly number[];
  /** Looks, and those with a ghost in sight, of each minute. */
  readonly byMinute: readonly (readonly [number, number])[];
}

/** Of several ghosts, the first of these counts. */
export const DEEDS = ['own door', "another's", 'on its way', 'fleeing', 'healing', 'none there'];
const LOOKS_PER_SECOND = 4;

const SCREEN = { width: 720, height: 1280 };
const UNDER_HUD = 170;
/** From a ghost's feet to its middle. */
const BODY = 60;

class Watcher {
  private time = 0;
  private seen = 0;
  private gap = 0;
  private longest = 0;
  private readonly unseen = DEEDS.map(() => 0);
  private readonly byMinute: [number, number][] = [];

  constructor(readonly actor: Role | Monster) {}

  note(isSeen: boolean, deed: number): void {
    this.time++;
    const minute = Math.floor(this.time / (60 * LOOKS_PER_SECOND));
    const [looks, seen] = this.byMinute[minute] ?? [0, 0];
    this.byMinute[minute] = [looks + 1, seen + Number(isSeen)];
    this.gap = isSeen ? 0 : this.gap + 1;
    this.longest = Math.max(this.longest, this.gap);
    if (isSeen) this.seen++;
    else this.unseen[deed] = (this.unseen[deed] ?? 0) + 1;
  }

  finish(isGhost: boolean): OnlineSeen[] {
    const { time, seen, longest, unseen } = this;
    if (!time) return [];
    return [
      {
        isGhost,
        inSight: seen / time,
        longestGap: longest / LOOKS_PER_SECOND,
        unseen: unseen.map((looks) => looks / time),
        byMinute: this.byMinute,
      },
    ];
  }
}

export class OnlineSight {
  private readonly camera: Camera;
  private readonly watchers = new Map<Role | Monster, Watcher>();
  private readonly views = new Map<Role, Point>();
  /** Its own, since paths are remembered. */
  private readonly paths: Paths;
  private looks = 0;

  constructor(private readonly core: GameCore) {
    this.paths = new Paths(core.board);
    this.camera = new Camera({ x: 0, y: 0, setPosition() {} } as unknown as Node, core.config);
  }

  /** After each step of the core. */
  watch(seconds: number): void {
    const { core } = this;
    if (seconds * LOOKS_PER_SECOND < this.looks + 1) return;
    this.looks++;
    const ghosts = [...core.monsters];
    if (core.playTime < core.ghostStartTime || (!this.watchers.size && !ghosts.length)) return;
    for (const role of core.roles) {
      const view = !role.isKilled && this.viewFrom(role);
      if (!view) continue;
      // In a duel a sleeper's own ghosts count too.
      const isSeen = ghosts.some((ghost) => isInView(LogicUtils.scenePos(ghost), view));
      this.watcherOf(role).note(isSeen, Math.min(5, ...ghosts.map((ghost) => deedOf(ghost, role))));
    }
    for (const ghost of core.isCommonMode ? ghosts : []) {
      const doors = core.roles.filter((role) => !role.isKilled).flatMap(({ room }) => LogicRoomUtils.getRoomDoor(room));
      const eye = LogicUtils.scenePos(ghost);
      const isSeen = doors.some(({ cell }) => isInView(LogicUtils.cellPos(cell), eye, 0));
      this.watcherOf(ghost).note(isSeen, ghost.isAtHome ? 4 : 2);
    }
  }

  finish(): OnlineSeen[] {
    return [...this.watchers].flatMap(([actor, watcher]) => watcher.finish(!this.core.roles.includes(actor as Role)));
  }

  private watcherOf(actor: Role | Monster): Watcher {
    const watcher = this.watchers.get(actor) ?? new Watcher(actor);
    this.watchers.set(actor, watcher);
    return watcher;
  }

  /** Where the offline game's camera would settle. */
  private viewFrom(role: Role): Point | undefined {
    const known = this.views.get(role);
    if (known) return known;
    const bed = LogicRoomUtils.getRoleSleepBed(role);
    if (!bed?.room) return undefined;
    const { core } = this;
    const map = {
      cellPos: LogicUtils.cellPos,
      getRooms: () => core.board.rooms,
      ghostHomes: core.config.homes,
      // Against waves the ghosts' way counts, since many die on it.
      isSingleType: core.isNoramleMode || core.isSingleBossMode,
      isSingleBossMode: () => false,
      getWay: (from: Cell, to: Cell) => this.paths.getPath(from, to).map(LogicUtils.cellPos),
    };
    const scene = { map, camera: this.camera, ui: { active: true, hears: () => false, children: [] } };
    const place = { position: LogicUtils.cellPos(bed.cell), room: bed.room };
    const view = viewOf(place as unknown as BuildingBase, scene as unknown as Scene);
    this.views.set(role, view);
    return view;
  }
}

function isInView({ x, y }: Point, eye: Point, body = BODY): boolean {
  const up = y + body - eye.y;
  return Math.abs(x - eye.x) <= SCREEN.width / 2 && up >= -SCREEN.height / 2 && up <= SCREEN.height / 2 - UNDER_HUD;
}

function deedOf(ghost: Monster, role: Role): number {
  if (ghost._state === LogicGhostState.RUN_AWAY) return ghost.isAtHome ? 4 : 3;
  if (ghost._subState !== LogicGhostSubState.ATTACK) return 2;
  return ghost.blows.room === role.room ? 0 : 1;
}
