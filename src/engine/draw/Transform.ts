import type { Carrier } from '../picture/Collage';
import type { Node } from '../tree/Node';

const RAD = Math.PI / 180;

/** From a node's space to the page's, and how much of the node shows there. In both y points down. */
export class Transform {
  a = 1;
  b = 0;
  c = 0;
  d = 1;
  tx = 0;
  ty = 0;
  /** 0 to 1. */
  alpha = 1;

  /** Becomes that of a node whose parent has the other one. */
  place(node: Node, { a, b, c, d, tx, ty, alpha }: Transform): this {
    const { x, y, angle, effectScale, opacity } = node;
    const scaleX = node.scaleX * effectScale;
    const scaleY = node.scaleY * effectScale;
    const cos = angle ? Math.cos(angle * RAD) : 1;
    const sin = angle ? Math.sin(angle * RAD) : 0;
    this.a = (cos * a - sin * c) * scaleX;
    this.b = (cos * b - sin * d) * scaleX;
    this.c = (sin * a + cos * c) * scaleY;
    this.d = (sin * b + cos * d) * scaleY;
    this.tx = x * a - y * c + tx;
    this.ty = x * b - y * d + ty;
    this.alpha = faded(alpha, opacity);
    return this;
  }

  /** `place` for what is too small for a node. Both run thousands of times in a frame, so each has the sums in it. */
  carry({ x, y, cos, sin, scaleX, scaleY }: Carrier, opacity: number, { a, b, c, d, tx, ty, alpha }: Transform): this {
    this.a = (cos * a - sin * c) * scaleX;
    this.b = (cos * b - sin * d) * scaleX;
    this.c = (sin * a + cos * c) * scaleY;
    this.d = (sin * b + cos * d) * scaleY;
    this.tx = x * a - y * c + tx;
    this.ty = x * b - y * d + ty;
    this.alpha = faded(alpha, opacity);
    return this;
  }

  xOf(x: number, y: number): number {
    return this.a * x + this.c * y + this.tx;
  }

  yOf(x: number, y: number): number {
    return this.b * x + this.d * y + this.ty;
  }
}

/** A curve that overshoots takes an opacity beyond its ends. */
const faded = (alpha: number, opacity: number): number =>
  opacity >= 255 ? alpha : opacity > 0 ? (alpha * opacity) / 255 : 0;
