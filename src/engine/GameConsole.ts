import type { Clock } from './boot';
import { stage } from './Stage';
import type { Point } from './tree/geometry';
import type { Node } from './tree/Node';

const FRAME = 1 / 60;

/** `window.game` in development: what tests and people at the browser's console play with. */
export class GameConsole {
  constructor(
    private readonly clock: Clock,
    /** The names of the open screens, the topmost last. */
    readonly screens: () => string[],
  ) {}

  /** The first live node at a path of names, which may begin anywhere in the tree: `game.node('panel/btnClose')`. */
  node(path: string): Node | undefined {
    const names = path.split('/').reverse();
    const queue: Node[] = [stage.root];
    for (const node of queue) {
      if (node.live && isCalled(node, names)) return node;
      queue.push(...node.children);
    }
    return undefined;
  }

  /** Touches the middle of a node as a finger would. Fails when the node isn't there or something else gets the touch. */
  tap(path: string): void {
    const { x, y } = this.place(path);
    stage.touches.start(-1, x, y);
    stage.touches.end(-1, x, y);
  }

  /** Where a finger would touch a node. Fails as `tap` does. */
  place(path: string): Point {
    const node = this.node(path);
    if (!node) throw new Error(`no node "${path}"`);
    const place = node.toWorld({ x: (0.5 - node.anchorX) * node.width, y: (0.5 - node.anchorY) * node.height });
    const hit = stage.touches.at(place);
    if (!hit || !isWithin(hit, node)) throw new Error(`"${path}" is covered by "${hit?.name ?? 'nothing'}"`);
    return place;
  }

  /** Lets this much time pass at once, at 60 frames a second, and stops the game's own clock. */
  step(seconds: number): void {
    this.clock.stop();
    for (let t = 0; t < seconds - FRAME / 2; t += FRAME) stage.step(FRAME);
    this.clock.draw();
  }

  /** Shows the stage as it is now. */
  draw(): void {
    this.clock.draw();
  }

  /** Lets the game run by itself again. */
  run(): void {
    this.clock.resume();
  }
}

/** Takes the names from the node itself upwards. */
function isCalled(node: Node, names: readonly string[]): boolean {
  let at: Node | null = node;
  for (const name of names) {
    if (at?.name !== name) return false;
    at = at.parent;
  }
  return true;
}

function isWithin(node: Node, above: Node): boolean {
  for (let n: Node | null = node; n; n = n.parent) if (n === above) return true;
  return false;
}
