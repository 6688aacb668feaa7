import { ProgressBar } from '../../engine/picture/ProgressBar';
import type { Point } from '../../engine/tree/geometry';
import type { Node } from '../../engine/tree/Node';
import { BundleName } from '../../foundation/define/Const';
import { LoadMgr } from '../../foundation/loading/LoadMgr';

/** On the building's upper edge. */
const ABOVE = 50;
/** There it would lie across the sleeper's eyes, just when he wakes up to a ghost. */
const ON_BED_FOOT = -38;

/** The bar changes its colour where a door gets its next cracks. */
export const CRACKS_AT = [0.6, 0.3] as const;

const colourAt = (share: number): string => (share > CRACKS_AT[0] ? 'green' : share > CRACKS_AT[1] ? 'amber' : 'red');

/** A short bar can't get much shorter, but its colour still tells how bad it is. Cheap enough for every frame. */
export function showLife(bar: ProgressBar, share: number): void {
  if (share === bar.progress) return;
  const colour = colourAt(share);
  if (colour !== colourAt(bar.progress)) LoadMgr.inst.setSprite(bar.bar, BundleName.COMMON, `bar/${colour}`);
  bar.progress = share;
}

/** The life of a door, or of anything else that a ghost has struck. Its node is made from the prefab "buildingHP". */
export class BuildingBar {
  private readonly bar: ProgressBar;

  constructor(
    readonly node: Node,
    private readonly isOnBed: boolean,
  ) {
    // Among the ghosts' bars, it is the one that matters most.
    node.z = Number.MAX_SAFE_INTEGER;
    this.bar = node.child('bar')?.get(ProgressBar) as ProgressBar;
  }

  show(share: number, building: Readonly<Point>): void {
    this.node.setPosition(building.x, building.y + (this.isOnBed ? ON_BED_FOOT : ABOVE));
    showLife(this.bar, share);
  }
}
