import type { Node } from '../../engine/tree/Node';
import { type Cell, cellAt, type Point } from '../../foundation/grid/Cell';
import { countHidden } from '../roomView';
import type { Scene } from '../Scene';
import { ScenePart } from '../ScenePart';
import { boxOf } from './screenOf';

const OPACITY = { over: 70, usual: 255 };
const SECONDS_TO_CLEAR = 0.2;
/** Above and below the middle of its cell: a bed is longer than what is built. */
const BED_ENDS = [25, -15];
const NONE: readonly Point[] = [];

/** While the player looks for a bed, what the HUD has over a free one can be seen through. */
export class SeeThroughHud extends ScenePart {
  private pieces: readonly Node[] = [];

  constructor(
    scene: Scene,
    /** Asked at the start, when the whole HUD is there. */
    private readonly piecesOf: () => readonly Node[],
  ) {
    super(scene);
  }

  override onStart(): void {
    this.pieces = this.piecesOf();
  }

  override lateUpdate(dt: number): void {
    const { freeBeds } = this.game;
    const places = freeBeds.length ? freeBeds.flatMap(({ x, y }) => this.endsOf(cellAt(x, y))) : NONE;
    const most = (dt / SECONDS_TO_CLEAR) * OPACITY.usual;
    for (const piece of this.pieces) {
      const isOver = places.length > 0 && countHidden(boxOf(piece), places, this.scene.camera) > 0;
      const wanted = isOver ? OPACITY.over : OPACITY.usual;
      piece.opacity += Math.max(-most, Math.min(most, wanted - piece.opacity));
    }
  }

  private endsOf(bed: Cell): Point[] {
    const { x, y } = this.scene.house.placeOf(bed);
    return BED_ENDS.map((end) => ({ x, y: y + end }));
  }
}
