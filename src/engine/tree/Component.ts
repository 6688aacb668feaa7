import type { Node } from './Node';

/** A piece of behaviour or appearance that hangs on a node. */
export abstract class Component {
  node!: Node;
  private wanted = true;
  private loaded = false;
  private started = false;
  private live = false;
  private alive = true;

  /** Runs once, when the node is active in the tree for the first time. */
  onLoad(): void {}
  onEnable(): void {}
  /** Runs once, before the first update. */
  start(): void {}
  update(_dt: number): void {}
  /** Runs after all updates and tweens of the frame. */
  lateUpdate(_dt: number): void {}
  onDisable(): void {}
  /** Runs at the end of a component that was loaded. */
  onDestroy(): void {}

  get enabled(): boolean {
    return this.wanted;
  }

  set enabled(on: boolean) {
    this.wanted = on;
    this.settle();
  }

  get isValid(): boolean {
    return this.alive;
  }

  destroy(): void {
    if (!this.alive) return;
    this.alive = false;
    this.settle();
    this.node.drop(this);
    if (this.loaded) this.onDestroy();
  }

  /** Called when the component has got its node, before any other hook. */
  attached(): void {}

  /** Brings the hooks in line with whether the node is active in a running tree. */
  settle(): void {
    const { node } = this;
    if (node.live && this.alive && !this.loaded) {
      this.loaded = true;
      this.onLoad();
    }
    // The load hook may have switched the node off again.
    const live = node.live && this.alive && this.wanted;
    if (live === this.live) return;
    this.live = live;
    if (live) {
      node.root?.loop.add(this);
      this.onEnable();
    } else {
      node.root?.loop.drop(this);
      this.onDisable();
    }
  }

  /** One frame: called by the loop. */
  step(dt: number): void {
    if (!this.started) {
      this.started = true;
      this.start();
      if (!this.live) return;
    }
    this.update(dt);
  }
}
