import type { Node } from '../../engine/tree/Node';
import { stopTweens, tween } from '../../engine/tween/tween';
import { BundleName } from '../../foundation/define/Const';
import { LoadMgr } from '../../foundation/loading/LoadMgr';

const BLINK = { opacity: 100, seconds: 0.1 };
/** Strokes follow each other faster than this. */
const ALARM_SECONDS = 2;

/** Somebody's head in the HUD. It is crossed out when he has lost, and rings an alarm while a ghost is at his door. */
export class Head {
  private isBlinking = false;

  constructor(readonly node: Node) {}

  get face(): Node | undefined {
    return this.node.child('icon');
  }

  /** Of the folder "head". */
  set picture(name: string) {
    LoadMgr.inst.setSprite(this.face, BundleName.GAME, `head/${name}`);
  }

  set isDead(isDead: boolean) {
    const mark = this.node.child('dead');
    if (mark) mark.active = isDead;
    if (isDead) this.endAlarm();
  }

  alarm(): void {
    const mark = this.node.child('alarm');
    if (!mark || this.node.child('dead')?.active) return;
    mark.active = true;
    stopTweens(this);
    tween<Head>(this)
      .delay(ALARM_SECONDS)
      .call(() => this.endAlarm())
      .start();
    if (!this.isBlinking) this.blink();
  }

  private endAlarm(): void {
    const mark = this.node.child('alarm');
    if (mark) mark.active = false;
  }

  private blink(): void {
    const { opacity, seconds } = BLINK;
    this.isBlinking = true;
    tween(this.node)
      .to(seconds, { opacity })
      .to(seconds, { opacity: 255 })
      .to(seconds, { opacity })
      .to(seconds, { opacity: 255 })
      .call(() => (this.isBlinking = false))
      .start();
  }
}
