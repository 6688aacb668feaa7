import { ease } from '../../engine/tween/ease';
import { CELL_WIDTH, DIR } from '../../foundation/define/GameDefine';
import type { Point } from '../../foundation/grid/Cell';
import { approach } from '../../foundation/utils/numbers';
import type { GhostBar } from '../field/GhostBar';
import { FOOT, GhostFigure, type GhostLoop } from '../field/GhostFigure';
import { CORRIDOR_TILES, FLOOR_TILES, LAWN } from '../field/Tiles';
import { Gait } from '../Gait';
import type { PlayedBuilding, PlayedGhost } from '../playedThings';
import type { Scene } from '../Scene';
import { keepApart } from './keepApart';
import type { HeapPlace } from './placeInHeap';

/**
 * A ghost right below a closed door would hide it. So it makes a bow around each that it passes or batters, and a larger
 * one a larger bow. Within `full` pixels left and right of the door it is lowest, and beyond `end` it is on its way again.
 */
const BOW = { depth: 80, full: 90, end: 240 };
/** Above a closed door its hem and its shadow keep off the door's bar, within so many pixels left and right. */
const STEP_BACK = { rise: 30, full: 60, end: 140 };
/** Pixels a second: a door that opens or closes meanwhile makes no ghost jump. */
const SWERVING = 400;

/** Pixels between ghosts that stand in one place, with room for their bars, and how fast they make room for another. */
const FAN = { apart: 92, speed: 220 };
/** So far from the middle of their way. */
const FILE = 60;
/** Up to three at a door in a side wall share two files: behind each other only the foremost would have a face. */
const FEW_BESIDE_DOOR = { apart: 55, away: 84 };
/**
 * Giants look over each other's heads. One of twice the size keeps so much further off such a door, or it would hide it; and in a
 * narrow corridor the one at the left wall stands lower than the one at the right.
 */
const GIANTS_BESIDE_DOOR = { apart: 180, away: 20, off: 50, lift: 60 };
const ALONE: HeapPlace = { column: 0, crowd: 0 };

/** Each ghost too many makes all in a crowd so much smaller, or there wouldn't be room for them. */
const CROWDED = { less: 0.04, least: 0.75, speed: 0.5 };
/** How much floor a ghost needs around its shadow. */
const STANCE = 38;

const AILMENTS = ['rage', 'dizzy', 'vine', 'bearSpirit'] as const;

/** Makes a figure and a bar follow one ghost of the game: where it is, where it looks, what it does and what ails it. */
export class ShownGhost {
  readonly figure: GhostFigure;
  /** Where it is drawn instead of where it is. */
  haunt: Readonly<Point> | undefined;
  private readonly gait: Gait;
  /** How far below its place on the map it is drawn. */
  private lowered = 0;
  /** How far beside its place and before it or behind it is drawn, so that no heap of ghosts looks like one. */
  private readonly fanned = { x: 0, y: 0 };
  readonly place = { x: 0, y: 0 };
  private readonly step = { x: 0, y: 0 };
  /** Less than 1 in a crowd. */
  private share = 1;

  constructor(
    private readonly ghost: PlayedGhost,
    readonly bar: GhostBar,
    private readonly scene: Scene,
  ) {
    this.figure = new GhostFigure(scene.field, ghost.skin);
    this.gait = new Gait(ghost);
    bar.health = ghost.hp / ghost.maxHp;
    bar.level = ghost.lv;
    this.update(0);
  }

  /** `inHeap` is its place among the ghosts that stand where it does, and `all` are those about. */
  update(dt: number, inHeap = ALONE, all: readonly ShownGhost[] = []): void {
    const { ghost, figure, bar, place } = this;
    this.gait.update(dt);
    // On their way up or down the one in front would hide the others' faces.
    if (inHeap.crowd || this.isClimbing) this.makeRoom(all, inHeap, dt);
    else this.fanOut(inHeap.column, FAN.speed * dt);
    // The player's ghost looks where the finger points, also when a wall is in its way.
    figure.face(this.scene.game.facingOf(ghost) ?? this.gait.dx);
    this.findPlace(dt);
    this.share = approach(this.share, Math.max(CROWDED.least, 1 - CROWDED.less * inHeap.crowd), CROWDED.speed * dt);
    figure.update(dt, place, this.size);
    figure.paused = ghost.freeze;
    figure.keepDoing(this.activity);
    this.showMarks();
    bar.hang(place.x, place.y - FOOT + (ghost.infoPosY + FOOT) * this.share, figure.node.z, this.share);
  }

  /** 1 for a common ghost that has room. */
  get size(): number {
    return this.ghost.ratio * this.share;
  }

  private get activity(): GhostLoop {
    const { game } = this.scene;
    if (game.isDancing) return 'dance';
    // The night has been theirs, or the sleeper's.
    if (game.isOver && game.ownSleeper) return game.ownSleeper.isKilled ? 'dance' : 'cry';
    if (!this.gait.isWalking) return 'idle';
    return game.flees(this.ghost) ? 'cry' : 'move';
  }

  private findPlace(dt: number): void {
    const { ghost, place } = this;
    this.lowered = approach(this.lowered, this.bow, SWERVING * dt);
    place.x = this.haunt?.x ?? ghost.x + this.fanned.x;
    place.y = this.haunt?.y ?? ghost.y - this.lowered + this.fanned.y;
  }

  private get isClimbing(): boolean {
    return this.gait.isWalking && this.gait.isUpright;
  }

  /** Those in one place stand side by side. */
  private fanOut(column: number, most: number): void {
    const { ratio } = this.ghost;
    const side = column || ratio > 1 ? this.sideOfDoor : 0;
    if (side) {
      const larger = side * (ratio - 1);
      // Of two the upper one stands further away, and of three those beside the middle.
      const isAway = column > 0 || column <= -1;
      const few = ratio > 1 ? GIANTS_BESIDE_DOOR : FEW_BESIDE_DOOR;
      const off = larger * GIANTS_BESIDE_DOOR.off + (isAway ? side * few.away : 0);
      this.stepAside(off, larger * GIANTS_BESIDE_DOOR.lift + column * few.apart, most);
    } else this.stepAside(column * FAN.apart * ratio, 0, most);
  }

  /** In a crowd each keeps its distance, as far as the floor reaches, and nobody hides the door. */
  private makeRoom(all: readonly ShownGhost[], inHeap: HeapPlace, dt: number): void {
    const { fanned, step } = this;
    const most = FAN.speed * dt;
    if (!this.isOnFloor(fanned.x, fanned.y)) return this.stepAside(0, 0, most);
    if (this.isClimbing) this.joinFile(inHeap.crowd || inHeap.column ? 2 * (all.indexOf(this) % 2) - 1 : 0, most);
    keepApart(all, this, fanned, step);
    const slower = Math.min(1, FAN.speed / Math.hypot(step.x, step.y)) * dt;
    const x = stepOff(this.sideOfDoor, fanned.x, step.x * slower, most);
    if (this.isOnFloor(x, fanned.y)) fanned.x = x;
    const y = stepOff(-this.lowered, fanned.y, step.y * slower, most);
    if (this.isOnFloor(fanned.x, y)) fanned.y = y;
  }

  /** Behind each other only the foremost would have a face: so they come up in files, -1 on the left and 1 on the right, and 0 between them. */
  private joinFile(side: number, most: number): void {
    const { fanned } = this;
    if (side * fanned.x >= FILE) return;
    const x = approach(fanned.x, side * FILE, most);
    if (this.isOnFloor(x, fanned.y)) fanned.x = x;
  }

  /** Whether it would stand on a floor so far beside its place on the map, and neither in a wall nor in a door. */
  private isOnFloor(asideX: number, asideY: number): boolean {
    const x = this.ghost.x + asideX;
    const y = this.ghost.y + asideY;
    return this.isFloor(x - STANCE, y) && this.isFloor(x + STANCE, y);
  }

  private isFloor(x: number, y: number): boolean {
    return FLOOR_TILES.includes(this.tileAt(x, y));
  }

  private tileAt(x: number, y: number): number {
    const column = this.scene.game.tiles[Math.round(x / CELL_WIDTH)];
    return column?.[column.length - 1 - Math.round(y / CELL_WIDTH)] ?? LAWN;
  }

  private stepAside(x: number, y: number, most: number): void {
    const { fanned } = this;
    fanned.x = approach(fanned.x, x, most);
    fanned.y = approach(fanned.y, y, most);
  }

  /** -1 to the left of a closed door in a wall that runs down, 1 to its right, 0 elsewhere. */
  private get sideOfDoor(): number {
    const { x, y } = this.ghost;
    for (const { building, place } of this.scene.buildings.doors) {
      const isBeside = Math.abs(place.y - y) <= CELL_WIDTH / 2 && Math.abs(place.x - x) <= 1.5 * CELL_WIDTH;
      if (isBeside && building.closed) return Math.sign(x - place.x);
    }
    return 0;
  }

  /** How far it has to keep below the closed doors in the wall above it, or else above one in the wall below, as less than 0. */
  private get bow(): number {
    const { ghost } = this;
    const { y, ratio } = ghost;
    // On its way up or down it only passes them, but for the one that it comes to.
    const reach = this.isClimbing ? CELL_WIDTH / 2 : BOW.end;
    const x = ghost.x + (this.isClimbing ? 0 : this.fanned.x);
    let bow = 0;
    let rise = 0;
    for (const { building, place } of this.scene.buildings.doors) {
      const aside = Math.abs(place.x - x);
      if (!building.closed || aside >= reach || isInSideWall(building)) continue;
      const gap = place.y - CELL_WIDTH - y;
      const depth = BOW.depth * ratio;
      // A giant doesn't come up further first.
      if (gap >= -CELL_WIDTH / 2 && gap <= (ratio > 1 ? depth : CELL_WIDTH / 2))
        bow = Math.max(bow, nearness(aside, BOW) * (depth - gap));
      else if (Math.abs(y - CELL_WIDTH - place.y) <= CELL_WIDTH / 2)
        rise = Math.max(rise, nearness(aside, STEP_BACK) * STEP_BACK.rise);
    }
    return Math.max(bow, rise ? 0 : this.belowWall) || -rise;
  }

  /**
   * A giant right below a wall would seem to stand in the room behind it. So it stays as low as at a door, wherever the floor has
   * three rows. At a door in a side wall it has a place of its own.
   */
  private get belowWall(): number {
    const { x, y, ratio } = this.ghost;
    const column = x + this.fanned.x;
    if (ratio <= 1 || this.sideOfDoor || !this.isFloor(column, y)) return 0;
    const above = this.isFloor(column, y + CELL_WIDTH) ? 2 * CELL_WIDTH : CELL_WIDTH;
    const wall = Math.round(y / CELL_WIDTH) * CELL_WIDTH + above;
    if (this.isFloor(column, wall) || CORRIDOR_TILES.includes(this.tileAt(column, wall))) return 0;
    for (let row = 1; row <= 3; row++) if (!this.isFloor(column, wall - row * CELL_WIDTH)) return 0;
    return Math.max(0, BOW.depth * ratio - (wall - CELL_WIDTH - y));
  }

  private showMarks(): void {
    const { ghost, figure, scene } = this;
    for (const mark of AILMENTS) figure.marks.show(mark, scene.game.ails(ghost, mark));
    if (!ghost.freeze) figure.marks.show('ice', false);
  }
}

/** A door slides along its wall. Ghosts that walk past one in a side wall don't hide it. */
function isInSideWall({ dir }: PlayedBuilding): boolean {
  return dir === DIR.UP || dir === DIR.DOWN;
}

/** 0 at the end of that stretch and beyond, 1 where the door has its full effect. */
function nearness(aside: number, { full, end }: { readonly full: number; readonly end: number }): number {
  return ease.sineInOut(Math.max(0, Math.min(1, (end - aside) / (end - full))));
}

/** One step further, unless that is on the wrong side, where the door is. `side` is 0 far from doors. */
function stepOff(side: number, from: number, step: number, most: number): number {
  return (from + step) * side < 0 ? approach(from, 0, most) : from + step;
}
