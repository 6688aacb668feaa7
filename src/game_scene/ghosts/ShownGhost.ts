import { ease } from '../../engine/tween/ease';
import { CELL_WIDTH, DIR } from '../../foundation/define/GameDefine';
import type { Point } from '../../foundation/grid/Cell';
import type { GhostBar } from '../field/GhostBar';
import { FOOT, GhostFigure, type GhostLoop } from '../field/GhostFigure';
import { Gait } from '../Gait';
import type { PlayedBuilding, PlayedGhost } from '../playedThings';
import type { Scene } from '../Scene';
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

/**
 * Pixels between ghosts that stand in one place or follow each other, with room for their bars, and between rows, and how fast they
 * make room for another.
 */
const FAN = { apart: 92, behind: 118, rows: 56, speed: 220, besideDoor: { apart: 78, rows: 84 } };
/** Up to three at a door in a side wall share two files: behind each other only the foremost would have a face. */
const FEW_BESIDE_DOOR = { apart: 55, away: 84 };
/**
 * Giants look over each other's heads. One of twice the size keeps so much further off such a door, or it would hide it; and in a
 * narrow corridor the one at the left wall stands lower than the one at the right.
 */
const GIANTS_BESIDE_DOOR = { apart: 180, away: 20, off: 50, lift: 60 };
const ALONE: HeapPlace = { column: 0, row: 0, crowd: 0 };

/** Each ghost too many makes all in a crowd so much smaller, or only those in front would have a face. */
const CROWDED = { less: 0.07, least: 0.7, speed: 0.5 };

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
  private readonly place = { x: 0, y: 0 };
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

  /** `inHeap` is its place among the ghosts that stand where it does. */
  update(dt: number, inHeap = ALONE): void {
    const { ghost, figure, bar, place } = this;
    this.fanOut(inHeap, FAN.speed * dt);
    this.gait.update(dt);
    // The player's ghost looks where the finger points, also when a wall is in its way.
    figure.face(this.scene.game.facingOf(ghost) ?? this.gait.dx);
    this.findPlace(dt);
    this.share = approach(this.share, Math.max(CROWDED.least, 1 - CROWDED.less * inHeap.crowd), CROWDED.speed * dt);
    figure.update(dt, place, ghost.ratio * this.share);
    figure.paused = ghost.freeze;
    figure.keepDoing(this.activity);
    this.showMarks();
    bar.hang(place.x, place.y - FOOT + (ghost.infoPosY + FOOT) * this.share, figure.node.z, this.share);
  }

  private get activity(): GhostLoop {
    const { game } = this.scene;
    if (game.isDancing) return 'dance';
    if (!this.gait.isWalking) return 'idle';
    return game.flees(this.ghost) ? 'cry' : 'move';
  }

  private findPlace(dt: number): void {
    const { ghost, place } = this;
    this.lowered = approach(this.lowered, this.bow, SWERVING * dt);
    place.x = this.haunt?.x ?? ghost.x + this.fanned.x;
    place.y = this.haunt?.y ?? ghost.y - this.lowered + this.fanned.y;
  }

  /**
   * Each row stands further away from the door, and where there is none further back. On their way up or down ghosts walk one
   * behind the other: beside each other they would go through the walls.
   */
  private fanOut({ column, row, crowd }: HeapPlace, most: number): void {
    const { ghost, gait } = this;
    const { ratio } = ghost;
    const side = column || row || ratio > 1 ? this.sideOfDoor : 0;
    const { apart, rows } = side ? FAN.besideDoor : FAN;
    const along = column * apart * ratio;
    const larger = side * (ratio - 1);
    const off = larger * GIANTS_BESIDE_DOOR.off;
    const lift = larger * GIANTS_BESIDE_DOOR.lift;
    if (side && crowd) this.stepAside(off + side * row * rows, lift + along, most);
    else if (side) {
      // Of two the upper one stands further away, and of three those beside the middle.
      const isAway = column > 0 || column <= -1;
      const few = ratio > 1 ? GIANTS_BESIDE_DOOR : FEW_BESIDE_DOOR;
      this.stepAside(off + (isAway ? side * few.away : 0), lift + column * few.apart, most);
    } else if (gait.isWalking && gait.isUpright) {
      this.stepAside(0, column * FAN.behind * ratio + row * rows, most);
    } else this.stepAside(along, (this.lowered > 0 ? -row : row) * rows, most);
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
    const { ghost, gait } = this;
    const { x, y, ratio } = ghost;
    // On its way up or down it only passes them, but for the one that it comes to.
    const reach = gait.isWalking && gait.isUpright ? CELL_WIDTH / 2 : BOW.end;
    let bow = 0;
    let rise = 0;
    for (const { building, place } of this.scene.buildings.doors) {
      const aside = Math.abs(place.x - x);
      if (!building.closed || aside >= reach || isInSideWall(building)) continue;
      const gap = place.y - CELL_WIDTH - y;
      if (Math.abs(gap) <= CELL_WIDTH / 2) bow = Math.max(bow, nearness(aside, BOW) * (BOW.depth * ratio - gap));
      else if (Math.abs(y - CELL_WIDTH - place.y) <= CELL_WIDTH / 2)
        rise = Math.max(rise, nearness(aside, STEP_BACK) * STEP_BACK.rise);
    }
    return bow || -rise;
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

function approach(from: number, to: number, most: number): number {
  return from + Math.max(-most, Math.min(most, to - from));
}
