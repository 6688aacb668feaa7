import type { Node } from '../../engine/tree/Node';
import { OnlinePart } from '../OnlinePart';

const SECONDS_UNTIL_SIGN = 1;

/** A small sign while the match waits for the room server. Whoever would wait for a shorter time needn't know. */
export class WaitingSign extends OnlinePart {
  private sign!: Node;
  private lastFrame = 0;
  private seconds = 0;

  override onLoad(): void {
    this.sign = this.scene.mount('WaitingSign').sign;
  }

  override lateUpdate(dt: number): void {
    const { frame, isPlay } = this.core;
    const isWaiting = isPlay && frame === this.lastFrame;
    this.lastFrame = frame;
    this.seconds = isWaiting ? this.seconds + dt : 0;
    this.sign.active = this.seconds > SECONDS_UNTIL_SIGN;
  }
}
