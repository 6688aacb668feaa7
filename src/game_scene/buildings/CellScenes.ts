import type { Node } from '../../engine/tree/Node';
import { Res } from '../../foundation/define/Const';
import { CELL_WIDTH } from '../../foundation/define/GameDefine';
import { EGG_DIR } from '../../foundation/define/LogicDefine';
import type { Cell } from '../../foundation/grid/Cell';
import { xy2Index } from '../../foundation/utils/geometry';
import { loopSkeleton } from '../field/props';
import { ScenePart } from '../ScenePart';

/** A shine over nine equal buildings in a square, and hearts between the two who are fond of each other in a double bed. */
export class CellScenes extends ScenePart {
  /** By the `xy2Index` of the square's middle, and of the left one's bed. */
  private readonly shines = new Map<number, Node>();
  private readonly hearts = new Map<number, Node>();

  override onLoad(): void {
    this.hear('squareFormed', this.shine);
    this.hear('squareBroken', ({ x, y }) => this.shines.get(xy2Index(x, y))?.destroy());
    this.hear('coupleMet', this.showHearts);
    this.hear('coupleParted', ({ x, y }) => this.hearts.get(xy2Index(x, y))?.destroy());
  }

  private shine(middle: Cell): void {
    const node = loopSkeleton(Res.LIU_GUANG, this.field.spineEffect, this.scene.house.placeOf(middle));
    this.shines.set(xy2Index(middle.x, middle.y), node);
  }

  private showHearts(left: Cell, lookingTo: EGG_DIR): void {
    const { x, y } = this.scene.house.placeOf(left);
    const node = loopSkeleton(Res.XI_SHUN, this.field.spineEffect, { x: x + CELL_WIDTH / 2, y }, 'toleft');
    node.scaleX = lookingTo === EGG_DIR.LEFT ? 1 : -1;
    this.hearts.set(xy2Index(left.x, left.y), node);
  }
}
