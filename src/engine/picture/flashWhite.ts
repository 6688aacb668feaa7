import { Component } from '../tree/Component';
import type { Node } from '../tree/Node';
import { Collage } from './Collage';
import { Sprite } from './Sprite';

const HIT_SECONDS = 0.08;

/** Turns a node's picture and all below it white for a moment, a skeleton's too. Another hit meanwhile begins anew. */
export function flashWhite(node: Node, seconds = HIT_SECONDS): void {
  if (node.live) (node.get(WhiteFlash) ?? node.addComponent(WhiteFlash)).play(seconds);
}

/** Ends early when its node is put away, so that nothing comes out of a pool white. */
class WhiteFlash extends Component {
  private readonly whitened = new Set<Sprite | Collage>();
  private secondsLeft = 0;

  play(seconds: number): void {
    this.secondsLeft = seconds;
    this.enabled = true;
    this.whiten(this.node);
  }

  override update(dt: number): void {
    // Looked at before it counts down: even on a slow phone the flash is drawn once.
    if (this.secondsLeft <= 0) this.enabled = false;
    this.secondsLeft -= dt;
  }

  override onDisable(): void {
    for (const picture of this.whitened) picture.white = false;
    this.whitened.clear();
  }

  private whiten(node: Node): void {
    const picture = node.get(Sprite) ?? node.get(Collage);
    if (picture) {
      picture.white = true;
      this.whitened.add(picture);
    }
    for (const child of node.children) this.whiten(child);
  }
}
