import { Component } from '../../engine/tree/Component';
import type { Node } from '../../engine/tree/Node';
import { BundleName } from '../../foundation/define/Const';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { TimerMgr } from '../../foundation/time/TimerMgr';

/** A video may still come later, and pays all the same, but by then nobody believes in it. */
const SECONDS_TO_SHOW = 60;
/** Over a small mark the stars would be too small to be seen. */
const SMALLEST = 48;

/**
 * Stars that circle on a reward button while its video is on its way. They take the place of the video mark,
 * or go around what else is on the button.
 */
export class VideoWaiting extends Component {
  private sign: Node | undefined;
  private mark: Node | undefined;
  private requests = 0;
  private isWaiting = false;

  /** Gives what ends it. That does nothing while the button waits for a newer video. */
  begin(): () => void {
    const request = ++this.requests;
    const end = (): void => {
      if (request === this.requests) this.end();
    };
    this.isWaiting = true;
    LoadMgr.inst.loadPrefab(BundleName.COMMON, 'VideoWaiting', (sign) => {
      if (this.isWaiting && !this.sign) this.show(sign);
    });
    TimerMgr.inst.once(SECONDS_TO_SHOW, end, this);
    return end;
  }

  end(): void {
    this.isWaiting = false;
    this.sign?.destroy();
    this.sign = undefined;
    if (this.mark) this.mark.opacity = 255;
  }

  private show(sign: Node): void {
    const { node } = this;
    this.sign = sign;
    this.mark = markOn(node);
    const { parent, x, y, width } = this.mark ?? { parent: node, x: 0, y: 0, width: around(node) };
    parent?.add(sign).setPosition(x, y);
    sign.scale = Math.max(width, SMALLEST) / sign.width;
    // Not by `active`: screens switch the mark on and off themselves.
    if (this.mark) this.mark.opacity = 0;
  }
}

const around = ({ width, height }: Node): number => Math.min(width, height);

function markOn(button: Node): Node | undefined {
  const queue = [button];
  for (const node of queue) {
    if (node.name === 'imgVideo' && node.live) return node;
    queue.push(...node.children);
  }
  return undefined;
}
