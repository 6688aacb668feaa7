import type { Node } from '../../engine/tree/Node';
import { type Cell, cellAt, type Point } from '../../foundation/grid/Cell';
import { type Box, countHidden, isOver } from '../roomView';
import type { Scene } from '../Scene';
import { ScenePart } from '../ScenePart';
import { boxOf } from './screenOf';

/** Over a ghost its numbers stay readable, for the player still spends. */
const OPACITY = { overBed: 70, overGhost: 125, usual: 255 };
const SECONDS = { toClear: 0.2, betweenLooks: 0.1 };
/** Above and below the middle of its cell: a bed is longer than what is built. */
const BED_ENDS = [25, -15];

interface Piece {
  readonly node: Node;
  wanted: number;
}

/** What the HUD has over a ghost can be seen through, and while the player looks for a bed, what it has over a free one. */
export class SeeThroughHud extends ScenePart {
  private pieces: readonly Piece[] = [];
  private sinceLook = 0;

  constructor(
    scene: Scene,
    /** Asked at the start, when the whole HUD is there. */
    private readonly piecesOf: () => readonly Node[],
  ) {
    super(scene);
  }

  override onStart(): void {
    this.pieces = this.piecesOf().map((node) => ({ node, wanted: OPACITY.usual }));
  }

  override lateUpdate(dt: number): void {
    this.sinceLook += dt;
    if (this.sinceLook >= SECONDS.betweenLooks) this.look();
    const most = (dt / SECONDS.toClear) * OPACITY.usual;
    for (const { node, wanted } of this.pieces) {
      if (node.opacity !== wanted) node.opacity += Math.max(-most, Math.min(most, wanted - node.opacity));
    }
  }

  private look(): void {
    this.sinceLook = 0;
    const { freeBeds } = this.game;
    const beds = freeBeds.flatMap(({ x, y }) => this.endsOf(cellAt(x, y)));
    for (const piece of this.pieces) {
      const box = boxOf(piece.node);
      if (beds.length && countHidden(box, beds, this.scene.camera) > 0) piece.wanted = OPACITY.overBed;
      else piece.wanted = this.hidesGhost(box) ? OPACITY.overGhost : OPACITY.usual;
    }
  }

  /** Where it is drawn, which may be beside its place on the map. */
  private hidesGhost(piece: Box): boolean {
    const { game, scene } = this;
    return game.ghosts.some((ghost) => {
      const figure = scene.ghosts.nodeOf(ghost);
      return figure !== undefined && isOver(piece, figure, ghost.ratio, scene.camera);
    });
  }

  private endsOf(bed: Cell): Point[] {
    const { x, y } = this.scene.house.placeOf(bed);
    return BED_ENDS.map((end) => ({ x, y: y + end }));
  }
}
