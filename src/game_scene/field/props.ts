import { Sprite } from '../../engine/picture/Sprite';
import type { Point } from '../../engine/tree/geometry';
import { Node } from '../../engine/tree/Node';
import { stopTweens, tween } from '../../engine/tween/tween';
import { BundleName } from '../../foundation/define/Const';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { PoolMgr } from '../../foundation/pools/PoolMgr';
import { SpineMgr } from '../../ui/effects/SpineMgr';

/**
 * The small things of a field. What stays is made, and destroyed with the field; only what comes and goes many times a
 * second is borrowed from a pool.
 */

const ORIGIN: Readonly<Point> = { x: 0, y: 0 };
const FULL_SIZE: Readonly<Point> = { x: 1, y: 1 };

/** The pool of each node that is out on loan. */
const loans = new WeakMap<Node, string>();

export function spriteNode(path: string, bundle: string = BundleName.GAME): Node {
  const node = new Node(path);
  node.addComponent(Sprite);
  LoadMgr.inst.setSprite(node, bundle, path);
  return node;
}

/** A picture of the bundle "game" that stays. */
export function loadSprite(path: string, parent: Node, at = ORIGIN): Node {
  const node = parent.add(spriteNode(path));
  node.setPosition(at.x, at.y);
  return node;
}

/** The node has forgotten its past; its children are the borrower's to set. Without `make`, the pool's name is a picture. */
export function borrow(pool: string, parent: Node, at = ORIGIN, make: (pool: string) => Node = spriteNode): Node {
  const node = PoolMgr.inst.get(pool) ?? make(pool);
  loans.set(node, pool);
  node.setPosition(at.x, at.y);
  node.scale = 1;
  node.angle = 0;
  node.z = 0;
  node.opacity = 255;
  node.color = 0xffffff;
  node.active = true;
  return parent.add(node);
}

/** Does nothing for a node that is back already, or was destroyed with its field. */
export function giveBack(node: Node): void {
  const pool = loans.get(node);
  if (pool === undefined || !node.isValid) return;
  loans.delete(node);
  stopTweens(node);
  PoolMgr.inst.createPool(pool).put(node);
}

/** Shows a picture for a while. */
export function playSprite(path: string, seconds: number, parent: Node, at = ORIGIN): Node {
  const node = borrow(path, parent, at);
  tween(node)
    .delay(seconds)
    .call(() => giveBack(node))
    .start();
  return node;
}

/** A skeleton that stays, and plays one animation over and over. */
export function loopSkeleton(skeleton: string, parent: Node, at = ORIGIN, animation = 'idle'): Node {
  const node = parent.add(new Node(skeleton));
  node.setPosition(at.x, at.y);
  SpineMgr.inst.createSpine(node, skeleton).play(animation, { loop: true });
  return node;
}

/** Plays a skeleton's animation once, unless the parent is hidden. */
export function playEffect(
  at: Readonly<Point>,
  skeleton: string,
  parent: Node,
  animation = skeleton,
): Node | undefined {
  if (!parent.live) return undefined;
  const node = borrow(skeleton, parent, at, (name) => new Node(name));
  SpineMgr.inst.playAnimation(node, skeleton, animation, ORIGIN, 0, FULL_SIZE, false, () => giveBack(node));
  return node;
}
