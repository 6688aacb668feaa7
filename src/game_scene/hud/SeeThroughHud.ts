import type { Node } from '../../engine/tree/Node';
import { type Cell, cellAt, type Point } from '../../foundation/grid/Cell';
import { approach } from '../../foundation/utils/numbers';
import { countHidden } from '../roomView';
import type { Scene } from '../Scene';
import { ScenePart } from '../ScenePart';
import type { Clocks } from './Clocks';
import type { Counters } from './Counters';
import type { Heads } from './Heads';
import { boxOf } from './screenOf';

/** Over a ghost its numbers stay readable, for the player still spends. */
const OPACITY = { overBed: 70, overGhost: 170, usual: 255 };
const SECONDS = { toClear: 0.2, betweenLooks: 0.1 };
/** Above and below the middle of its cell: a bed is longer than what is built. */
const BED_ENDS = [25, -15];

/** What the HUD has over a ghost can be seen through, and while the player looks for a bed, what it has over a free one. */
export class SeeThroughHud extends ScenePart {
  /** The opacity that each piece is on its way to. */
  private readonly wanted = new Map<Node, number>();
  private sinceLook = 0;

  constructor(
    scene: Scene,
    private readonly hud: { readonly counters: Counters; readonly clocks: Clocks; readonly heads: Heads },
    /** What else there is. It is asked at every look, for some comes later. */
    private readonly others: () => readonly Node[],
  ) {
    super(scene);
  }

  override lateUpdate(dt: number): void {
    this.sinceLook += dt;
    // The HUD shows, and is complete, from the start.
    if (this.sinceLook >= SECONDS.betweenLooks && this.scene.ui.active) this.look();
    const most = (dt / SECONDS.toClear) * OPACITY.usual;
    for (const [node, wanted] of this.wanted) node.opacity = approach(node.opacity, wanted, most);
  }

  private get pieces(): Node[] {
    const { counters, clocks, heads } = this.hud;
    return [
      counters.ui.imgCoin,
      counters.ui.imgStamina,
      ...clocks.ui.clocks.children,
      heads.ui.heads,
      heads.ui.headGhost,
      ...this.others(),
      ...this.scene.plates.lower,
    ];
  }

  private look(): void {
    this.sinceLook = 0;
    const { freeBeds, secondsToGhosts } = this.game;
    const beds = freeBeds.flatMap(({ x, y }) => this.endsOf(cellAt(x, y)));
    for (const piece of this.pieces) {
      const box = boxOf(piece);
      const isOverBed = beds.length > 0 && countHidden(box, beds, this.scene.camera) > 0;
      // Until the ghosts set out, the clock matters more.
      const isOverGhost = secondsToGhosts <= 0 && this.scene.ghosts.areBehind(box);
      const overOthers = isOverGhost ? OPACITY.overGhost : OPACITY.usual;
      this.wanted.set(piece, isOverBed ? OPACITY.overBed : overOthers);
    }
  }

  private endsOf(bed: Cell): Point[] {
    const { x, y } = this.scene.house.placeOf(bed);
    return BED_ENDS.map((end) => ({ x, y: y + end }));
  }
}
