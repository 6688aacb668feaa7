import { Component } from '../../engine/tree/Component';
import type { Node } from '../../engine/tree/Node';
import type { Motion } from '../../engine/tween/Motion';
import { tween } from '../../engine/tween/tween';

const SECONDS = 0.16;

/** Comes softly, each time that it shows, as the darkness behind a window does. */
export class FadeIn extends Component {
  /** Seconds for which it isn't seen at all: what is over sooner doesn't flicker. */
  delay = 0;
  private motion: Motion<Node> | null = null;

  override onEnable(): void {
    this.comeFrom(0);
  }

  /** For what was away for less than a frame: coming anew, it would flicker. */
  comeFrom(opacity: number): void {
    this.motion?.stop();
    this.node.opacity = opacity;
    this.motion = tween(this.node)
      .delay(opacity > 0 ? 0 : this.delay)
      .to(SECONDS, { opacity: 255 })
      .start();
  }

  override onDisable(): void {
    this.motion?.stop();
  }
}
