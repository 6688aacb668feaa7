import { Graphics as PixiGraphics } from 'pixi.js';
import type { Graphics, Paint, Shape } from '../picture/Graphics';
import type { Node } from '../tree/Node';
import { place } from './place';

/** Shapes drawn by the renderer itself. */
export class GraphicsView extends PixiGraphics {
  constructor(readonly node: Node) {
    super();
    this.allowChildren = true;
  }

  moved(): void {
    this._onUpdate();
  }

  override updateLocalTransform(): void {
    place(this, this.node);
  }

  show({ shapes }: Graphics): void {
    this.clear();
    for (const shape of shapes) this.trace(shape);
  }

  /** Told to take its children along, Pixi would leave the shapes themselves behind. */
  override destroy(): void {
    super.destroy({ children: true, context: true });
  }

  private trace(shape: Shape & Paint): void {
    const points = 'points' in shape ? shape.points.map(({ x, y }) => ({ x, y: -y })) : [];
    if (shape.kind === 'rect') {
      const top = -shape.y - shape.height;
      if (shape.radius) this.roundRect(shape.x, top, shape.width, shape.height, shape.radius);
      else this.rect(shape.x, top, shape.width, shape.height);
    } else if (shape.kind === 'circle') this.circle(shape.x, -shape.y, shape.radius);
    else this.poly(points, shape.kind === 'polygon');
    const { color, alpha = 1, lineWidth } = shape;
    if (lineWidth) this.stroke({ color, alpha, width: lineWidth, join: 'round', cap: 'round' });
    else this.fill({ color, alpha });
  }
}
