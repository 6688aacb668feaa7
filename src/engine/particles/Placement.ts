import type { Node } from '../tree/Node';

const DEG = Math.PI / 180;

/** Where a node lies in the whole tree. It answers as `Node.toLocal` does, for many points and without litter. */
export class Placement {
  /** The node's own place. */
  x = 0;
  y = 0;
  /** Where one step along each of its axes leads. */
  private rightX = 1;
  private rightY = 0;
  private upX = 0;
  private upY = 1;

  read(node: Node): void {
    this.x = this.y = this.rightY = this.upX = 0;
    this.rightX = this.upY = 1;
    this.descendTo(node);
  }

  localX(x: number, y: number): number {
    return ((x - this.x) * this.upY - (y - this.y) * this.upX) / this.area;
  }

  localY(x: number, y: number): number {
    return ((y - this.y) * this.rightX - (x - this.x) * this.rightY) / this.area;
  }

  /** A node that is scaled to nothing shows nothing, so that any answer will do. */
  private get area(): number {
    return this.rightX * this.upY - this.rightY * this.upX || 1;
  }

  private descendTo(node: Node): void {
    if (node.parent) this.descendTo(node.parent);
    const { rightX, rightY, upX, upY } = this;
    const cos = Math.cos(node.angle * DEG);
    const sin = Math.sin(node.angle * DEG);
    this.x += rightX * node.x + upX * node.y;
    this.y += rightY * node.x + upY * node.y;
    this.rightX = (rightX * cos + upX * sin) * node.scaleX;
    this.rightY = (rightY * cos + upY * sin) * node.scaleX;
    this.upX = (upX * cos - rightX * sin) * node.scaleY;
    this.upY = (upY * cos - rightY * sin) * node.scaleY;
  }
}
