import type { Point } from '../../engine/tree/geometry';
import type { Node } from '../../engine/tree/Node';
import { stopTweens } from '../../engine/tween/tween';
import { BundleName, Res } from '../../foundation/define/Const';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { PoolMgr } from '../../foundation/pools/PoolMgr';
import { heartBreathe } from '../../ui/nodes/pulses';

const PULSE = { max: 1.1, min: 0.9, period: 0.57 };

/** The pulsing fingers that point at what the player should tap, each until its node is tapped. */
export class Fingers {
  /** The nodes that have a finger or wait for one, and where it points. */
  private readonly wanted = new WeakMap<Node, Partial<Point>>();
  private latest: Node | undefined;

  pointAt(node: Node, offset: Partial<Point> = {}): void {
    this.wanted.set(node, offset);
    this.latest = node;
    node.off('touchend', undefined, this);
    node.on('touchend', () => this.takeFrom(node), this);
    const finger = node.child(Res.FINGER) ?? PoolMgr.inst.get(Res.FINGER);
    if (finger) this.attach(finger, node);
    else LoadMgr.inst.loadPrefab(BundleName.GAME, Res.FINGER, (made) => this.attach(made, node));
  }

  takeFrom(node: Node): void {
    this.wanted.delete(node);
    if (this.latest === node) this.latest = undefined;
    node.off('touchend', undefined, this);
    const finger = node.child(Res.FINGER);
    if (finger) putAway(finger);
  }

  takeLatest(): void {
    if (this.latest) this.takeFrom(this.latest);
  }

  /** While a finger loads, its node may end, be tapped or get another one. */
  private attach(finger: Node, node: Node): void {
    const offset = this.wanted.get(node);
    const present = node.child(Res.FINGER);
    if (!offset || !node.isValid || (present && present !== finger)) return putAway(finger);
    node.add(finger).setPosition(offset.x ?? 0, offset.y ?? 0);
    heartBreathe(finger, PULSE.max, PULSE.min, PULSE.period);
  }
}

function putAway(finger: Node): void {
  stopTweens(finger);
  PoolMgr.inst.createPool(Res.FINGER).put(finger);
}
