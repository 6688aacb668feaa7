import type { Node } from '../../engine/tree/Node';
import { Singleton } from '../Singleton';
import { NodePool } from './NodePool';

/** Pools of nodes by name, mostly that of the asset they were made from. */
export class PoolMgr extends Singleton {
  declare static readonly inst: PoolMgr;
  private readonly _nodePoolDict = new Map<string, NodePool>();

  /** Forgets all pools and leaves their nodes alone. */
  init(): void {
    this._nodePoolDict.clear();
  }

  createPool(name: string): NodePool {
    const pool = this._nodePoolDict.get(name) ?? new NodePool();
    this._nodePoolDict.set(name, pool);
    return pool;
  }

  get(name: string): Node | undefined {
    return this._nodePoolDict.get(name)?.get();
  }

  put(name: string, node: Node): void {
    if (!this._nodePoolDict.has(name)) {
      console.warn(`[PoolMgr]put ${name} failed, not exists pool create new pool:`, name);
    }
    this.createPool(name).put(node);
  }

  destroy(): void {
    for (const pool of this._nodePoolDict.values()) pool.clear();
    this.init();
  }
}
