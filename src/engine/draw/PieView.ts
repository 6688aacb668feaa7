import { Graphics } from 'pixi.js';
import { filledSector } from '../picture/fill';
import type { Sprite } from '../picture/Sprite';
import type { Node } from '../tree/Node';
import { BoxView } from './BoxView';
import { SpriteView } from './SpriteView';

/** A picture of which only a sector shows, like a cooldown. The children are not cut. */
export class PieView extends BoxView {
  readonly body: SpriteView;
  private readonly sector = new Graphics();

  constructor(node: Node) {
    super(node);
    // The body lies still in this box, which has the node's place already.
    this.body = new SpriteView(node);
    this.body.updateLocalTransform = () => this.body.localTransform.identity();
    this.body.mask = this.sector;
    this.body.zIndex = this.sector.zIndex = -1;
    this.addChild(this.body, this.sector);
  }

  cut(sprite: Sprite): void {
    const outline = filledSector(sprite).map(({ x, y }) => ({ x, y: -y }));
    this.sector.clear().poly(outline).fill(0xffffff);
  }
}
