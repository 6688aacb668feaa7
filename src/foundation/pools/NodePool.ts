import type { Node } from '../../engine/tree/Node';

/** Nodes that wait to be used again. They keep the state in which they were put back. */
export class NodePool {
  private readonly nodes: Node[] = [];

  put(node: Node): void {
    if (this.nodes.includes(node)) return;
    node.remove();
    this.nodes.push(node);
  }

  /** The node that was put last. */
  get(): Node | undefined {
    return this.nodes.pop();
  }

  clear(): void {
    for (const node of this.nodes) node.destroy();
    this.nodes.length = 0;
  }
}
