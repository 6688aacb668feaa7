import { stage } from '../../src/engine/Stage';
import type { Point } from '../../src/engine/tree/geometry';
import type { Node } from '../../src/engine/tree/Node';
import { between } from './dice';

/** What the monkey sees of the screen. It knows no screen by name, so a new one needs nothing here. */

export interface Button {
  readonly node: Node;
  readonly at: Point;
}

/** Somewhere on the screen. */
export function anywhere(): Point {
  return { x: between(0, stage.width), y: between(0, stage.height) };
}

/** One of the buttons that a finger can reach now. All names have the same chance: thirty cells count as one button. */
export function findButton(isWanted: (node: Node) => boolean = () => true): Button | undefined {
  const byName = new Map<string, Button[]>();
  for (const node of listeners(stage.root, []).filter(isWanted)) {
    const at = spotOn(node);
    if (isOnScreen(at)) byName.set(node.name, [...(byName.get(node.name) ?? []), { node, at }]);
  }
  const groups = [...byName.values()];
  while (groups.length) {
    const group = takeOne(groups);
    while (group.length) {
      const button = takeOne(group);
      if (isWithin(stage.touches.at(button.at), button.node)) return button;
    }
  }
  return undefined;
}

export function isOnScreen({ x, y }: Point): boolean {
  return x >= 0 && x <= stage.width && y >= 0 && y <= stage.height;
}

/** From the screen or the scene down to the node. */
export function pathOf(node: Node | undefined): string {
  if (!node) return 'nothing';
  const isTop = !node.parent?.parent?.parent?.parent;
  return isTop ? node.name : `${pathOf(node.parent ?? undefined)}/${node.name}`;
}

/** What follows a drag, as the field and lists do, is no button. */
function listeners(node: Node, found: Node[]): Node[] {
  if (node.hears('touchend') && !node.hears('touchmove')) found.push(node);
  for (const child of node.children) if (child.active) listeners(child, found);
  return found;
}

/** Not always the middle: a backdrop has its dialog there. */
function spotOn(node: Node): Point {
  return node.toWorld({
    x: (between(0.1, 0.9) - node.anchorX) * node.width,
    y: (between(0.1, 0.9) - node.anchorY) * node.height,
  });
}

function isWithin(node: Node | null | undefined, above: Node): boolean {
  return node ? node === above || isWithin(node.parent, above) : false;
}

function takeOne<T>(list: T[]): T {
  return list.splice(Math.floor(Math.random() * list.length), 1)[0] as T;
}
