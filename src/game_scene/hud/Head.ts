import type { Node } from '../../engine/tree/Node';
import { stopTweens, tween } from '../../engine/tween/tween';
import { BundleName } from '../../foundation/define/Const';
import { BUILD, HP_WARNING } from '../../foundation/define/GameDefine';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import type { PlayedBuilding } from '../playedThings';

const BLINK = { opacity: 100, seconds: 0.1 };
/** Strokes follow each other faster than this. */
const ALARM_SECONDS = 2;

/** Somebody's head in the HUD. It is crossed out when he has lost, blinks at each blow, and rings an alarm when his door won't hold for long. */
export class Head {
  private isBlinking = false;
  /** It may hang elsewhere, above other marks on the face. */
  private readonly bell: Node | undefined;

  constructor(readonly node: Node) {
    this.bell = node.child('alarm');
  }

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

  /** A ghost has struck something in his room. */
  takeBlow({ config, hp, maxHP }: PlayedBuilding): void {
    if (this.node.child('dead')?.active) return;
    // Whatever else it can reach, it has broken the door for.
    if (config.group_id !== BUILD.DOOR || hp <= maxHP * HP_WARNING) this.alarm();
    if (!this.isBlinking) this.blink();
  }

  private alarm(): void {
    if (!this.bell) return;
    this.bell.active = true;
    stopTweens(this);
    tween<Head>(this)
      .delay(ALARM_SECONDS)
      .call(() => this.endAlarm())
      .start();
  }

  private endAlarm(): void {
    if (this.bell) this.bell.active = false;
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
