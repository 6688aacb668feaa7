import { attempt } from '../../engine/host/report';
import type { ParticleData } from '../../engine/particles/ParticleData';
import { Particles } from '../../engine/particles/Particles';
import type { Point } from '../../engine/tree/geometry';
import { Node } from '../../engine/tree/Node';
import { BundleName, Def } from '../../foundation/define/Const';
import { Handler } from '../../foundation/Handler';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { PathMgr } from '../../foundation/loading/PathMgr';
import { NodePool } from '../../foundation/pools/NodePool';
import { Singleton } from '../../foundation/Singleton';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { type ParticleDictionary, readDictionary } from './particleDictionary';

/** Gets a node with the effect, and true when that was newly made. */
type Taker = Handler<[node: Node, isNew?: boolean]>;

/** Seconds that a passing effect stays on after its time. */
const GRACE = 0.05;

/** Puts particle effects on nodes, and keeps their nodes for the next time. */
export class ParticleMgr extends Singleton {
  declare static readonly inst: ParticleMgr;
  private readonly _parNodes = new Map<string, NodePool>();
  /** Who waits for an effect, as long as it loads. */
  private readonly _loadingMap = new Map<string, Taker[]>();
  /** The showing that each passing effect is in: by the end of it, its node may be at work elsewhere. */
  private readonly showings = new WeakMap<Node, symbol>();

  destroy(): void {
    this._loadingMap.clear();
    for (const pool of this._parNodes.values()) pool.clear();
    this._parNodes.clear();
  }

  /** Gives a system the settings of a particle designer's file; its pictures stay. False for an unknown emitter. */
  initWithDictionary(dictionary: ParticleDictionary, system: Particles): boolean {
    const settings = readDictionary(dictionary);
    if (settings) system.data = { pictures: [], ...system.data, ...settings };
    return settings !== undefined;
  }

  /** Has `count` nodes of an effect ready for later. */
  initEffect(name: string, count: number, handler?: Handler<[]>): void {
    const taken: Node[] = [];
    // All are held until the last has come, or the pool would hand out the same one again.
    const takeNext = (): void => {
      if (taken.length < count) return this.getParticle(name, Handler.create(take, this));
      for (const node of taken) this.recycleNode(name, node);
      handler?.exec();
    };
    const take = (node: Node): void => {
      node.get(Particles)?.restart();
      taken.push(node);
      takeNext();
    };
    takeNext();
  }

  /** A node from the pool, if there is one. */
  getEffect(name: string): Node | undefined {
    const node = this._parNodes.get(name)?.get();
    return node?.isValid === false ? this.getEffect(name) : node;
  }

  /** A node from the pool at once, or a new one when the effect has loaded. After a failure the handler isn't called. */
  getParticle(name: string, handler: Taker): void {
    const pooled = this.getEffect(name);
    const waiting = this._loadingMap.get(name);
    if (pooled) handler.exec(pooled);
    else if (waiting) waiting.push(handler);
    else this.load(name, [handler]);
  }

  recycleNode(name: string, node: Node): void {
    if (!node.isValid) return;
    this.showings.delete(node);
    const pool = this._parNodes.get(name) ?? new NodePool();
    this._parNodes.set(name, pool);
    pool.put(node);
  }

  /** Takes back what `playEffect` put on the parent. */
  removeParNode(name: string, parent: Node): void {
    const node = parent.child(Def.PAR_NODE_NAME);
    if (node) this.recycleNode(name, node);
  }

  /** A kept effect stays on the parent, and the handler gets its node. Any other goes by itself, then the handler runs. */
  playEffect(name: string, parent: Node, keep: boolean, position?: Point, handler?: Handler<[node?: Node]>): void {
    const play = (node: Node): void => {
      if (!parent.isValid) return this.recycleNode(name, node);
      node.name = Def.PAR_NODE_NAME;
      node.setPosition(position?.x ?? 0, position?.y ?? 0);
      parent.add(node).get(Particles)?.restart();
      if (keep) handler?.exec(node);
      else this.recycleLater(name, node, handler);
    };
    this.getParticle(name, Handler.create(play, this));
  }

  private load(name: string, waiting: Taker[]): void {
    LogUtils.log('getParticle from local');
    this._loadingMap.set(name, waiting);
    const arrive = (_error: Error | null, data?: ParticleData): void => {
      if (this._loadingMap.get(name) !== waiting) return;
      // After a failure too, so that the next request loads again.
      this._loadingMap.delete(name);
      if (data) for (const handler of waiting) attempt(() => handler.exec(makeNode(data), true));
    };
    LoadMgr.inst.loadAssetFromBundle(BundleName.PARTICLE, PathMgr.inst.getParticlePath(name), arrive, 'particles');
  }

  /** The timers end with the node, when that is destroyed with its parent. */
  private recycleLater(name: string, node: Node, handler?: Handler<[]>): void {
    const showing = Symbol(name);
    this.showings.set(node, showing);
    const end = (): void => {
      if (this.showings.get(node) === showing) this.recycleNode(name, node);
      handler?.exec();
    };
    const wait = (): void => {
      const { lifeVar = 0, duration = 0 } = node.get(Particles) ?? {};
      TimerMgr.inst.once(lifeVar + duration + GRACE, end, node);
    };
    TimerMgr.inst.once(0, wait, node);
  }
}

function makeNode(data: ParticleData): Node {
  const node = new Node();
  node.addComponent(Particles).data = data;
  return node;
}
