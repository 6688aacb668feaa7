import type { Node } from '../tree/Node';

/** One finger on the screen. Places are in the whole tree's space. */
export class Touch {
  x: number;
  y: number;
  /** How far the finger went since the last event. */
  dx = 0;
  dy = 0;
  /** The node that was hit when the finger came down. */
  target: Node | null = null;
  /** False once the finger has left the screen, or the touch was cancelled. */
  down = true;
  private stopped = false;
  private claimer: Node | null = null;

  constructor(
    readonly id: number,
    readonly startX: number,
    readonly startY: number,
  ) {
    this.x = startX;
    this.y = startY;
  }

  move(x: number, y: number): void {
    this.dx = x - this.x;
    this.dy = y - this.y;
    this.x = x;
    this.y = y;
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
    if (this.claimer) return;
    const left: Node[] = [];
    for (let n = this.target; n && n !== node; n = n.parent) left.push(n);
    this.claimer = node;
    this.target = node;
    for (const n of left) n.emit('touchcancel', this);
  }

  /** Sends an event to the target and up the tree. */
  send(type: string): void {
    this.stopped = false;
    for (let n = this.target; n && !this.stopped; n = n.parent) {
      n.emit(type, this);
      if (this.claimer) return;
    }
  }
}
