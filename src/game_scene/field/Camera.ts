import { stage } from '../../engine/Stage';
import type { Point } from '../../engine/tree/geometry';
import type { Node } from '../../engine/tree/Node';
import { ease } from '../../engine/tween/ease';
import type { Motion } from '../../engine/tween/Motion';
import { tween } from '../../engine/tween/tween';
import { CELL_WIDTH } from '../../foundation/define/GameDefine';

const GLIDE_SECONDS = 0.5;
/** Pixels, one after the other, and how long each takes. */
const TREMOR = {
  seconds: 0.045,
  jolts: [
    [14, -10],
    [-16, 8],
    [11, 12],
    [-9, -9],
    [7, 5],
    [-4, -3],
    [0, 0],
  ],
} as const;
const HALF_CELL = CELL_WIDTH / 2;
/** The player may look this far beyond the map's edge, or the outermost cells would lie under the counters and buttons. */
const OVERSHOOT = { x: 100, y: 250 };

interface Size {
  readonly width: number;
  readonly height: number;
}

/** The point of the map that the middle of the screen shows. */
export class Camera implements Point {
  private glide: Motion | undefined;

  constructor(
    private readonly field: Node,
    private readonly cells: Size,
  ) {}

  get x(): number {
    return -this.field.x;
  }
  get y(): number {
    return -this.field.y;
  }

  /** Keeps an actor in the middle, also at the map's edge. */
  follow({ x, y }: Readonly<Point>): void {
    this.glide?.stop();
    this.field.setPosition(-x, -y);
  }

  /** Comes as near as it can without leaving the map. */
  lookAt(point: Readonly<Point>): void {
    this.follow(this.nearestTo(point));
  }

  /** Glides there, as near as it can. Any other move ends it. */
  glideTo(point: Readonly<Point>): void {
    const { x, y } = this.nearestTo(point);
    this.glide?.stop();
    this.glide = tween(this.field).to(GLIDE_SECONDS, { x: -x, y: -y }, ease.sineInOut).start();
  }

  /** The view jumps about where it is. Any other move ends it. */
  shake(): void {
    const { x, y } = this.field;
    this.glide?.stop();
    this.glide = tween(this.field);
    for (const [asideX, asideY] of TREMOR.jolts) this.glide.to(TREMOR.seconds, { x: x + asideX, y: y + asideY });
    this.glide.start();
  }

  /** Whether something that reaches so far around this point can be seen. */
  isNodeInScreen({ x, y }: Readonly<Point>, reach = HALF_CELL): boolean {
    return Math.abs(x - this.x) <= stage.width / 2 + reach && Math.abs(y - this.y) <= stage.height / 2 + reach;
  }

  nearestTo(point: Readonly<Point>): Point {
    return nearestView(point, this.cells, stage);
  }
}

/** The view that the map's edges allow on a screen of that size. */
export function nearestView({ x, y }: Readonly<Point>, cells: Size, screen: Size): Point {
  return {
    x: within(x, cells.width, screen.width / 2 - OVERSHOOT.x),
    y: within(y, cells.height, screen.height / 2 - OVERSHOOT.y),
  };
}

/** A map that is smaller than the view stands in its middle. */
function within(place: number, cells: number, halfView: number): number {
  const least = halfView - HALF_CELL;
  const most = cells * CELL_WIDTH - HALF_CELL - halfView;
  return least > most ? (least + most) / 2 : Math.min(most, Math.max(least, place));
}
