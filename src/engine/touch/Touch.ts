import type { Node } from '../tree/Node';

/** One finger on the screen. Places are in the whole tree's space. */
export class Touch {
  x: number;
  y: number;
  /** How far the finger went since the last event. */
  dx = 0;
  dy = 0;
  /** False once the finger has left the screen, or the touch was cancelled. */
  down = true;
  private stopped = false;
  private claimed = false;
  /** The target and all above it when the finger came down: they hear the end, even if the tree changes meanwhile. */
  private path: readonly Node[];

  constructor(
    readonly id: number,
    public startX: number,
    public startY: number,
    /** The node that was hit when the finger came down, or the one that claimed it. */
    public target: Node,
  ) {
    this.x = startX;
    this.y = startY;
    this.path = upFrom(target);
  }

  move(x: number, y: number): void {
    this.dx = x - this.x;
    this.dy = y - this.y;
    this.x = x;
    this.y = y;
  }

  /** The page has changed under the finger, which itself has stayed: so does its way from its start. */
  displace(x: number, y: number): void {
    this.startX += x - this.x;
    this.startY += y - this.y;
    this.x = x;
    this.y = y;
    this.dx = this.dy = 0;
  }

  /** Keeps the event from the nodes above the one that hears it now. */
  stop(): void {
    this.stopped = true;
  }

  /**
   * Takes the finger over, as a list does when it starts to scroll: the node that was hit, and those between, hear
   * "touchcancel", and all that follows goes to this node alone.
   */
  claim(node: Node): void {
    if (this.claimed) return;
    const { path } = this;
    this.claimed = true;
    this.target = node;
    this.path = [node];
    for (const n of path) {
      if (n === node) return;
      n.emit('touchcancel', this);
    }
  }

  /** Sends an event to the target and up the tree. */
  send(type: string): void {
    this.stopped = false;
    for (const node of this.path) {
      node.emit(type, this);
      if (this.stopped || this.claimed) return;
    }
  }
}

const upFrom = (node: Node | null): Node[] => (node ? [node, ...upFrom(node.parent)] : []);
