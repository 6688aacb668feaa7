import type { Node } from '../../engine/tree/Node';
import { UI } from '../../foundation/define/UIDefine';
import { EggKey, Value } from '../../foundation/save/DataDefine';
import { DataMgr } from '../../foundation/save/DataMgr';
import { sinceStamp } from '../../foundation/time/sinceStamp';
import { ViewMgr } from '../../shell/views/ViewMgr';

const TAPS_NEEDED = 3;
const WINDOW_MS = 1000;

/** Counts the taps that follow a first one quickly. */
class QuickTaps {
  private since = 0;
  private count = 0;

  /** True from the third one on. */
  tap(): boolean {
    if (sinceStamp(this.since) > WINDOW_MS) {
      this.since = Date.now();
      this.count = 0;
    }
    return ++this.count >= TAPS_NEEDED;
  }
}

/** The two secrets of a main menu: three quick taps on its window, or on the ghost behind the bed. */
export class EggTaps {
  private readonly onWindow = new QuickTaps();
  private readonly onGhost = new QuickTaps();

  /** For "windowTwinkle". The next game as the ghost uses the gift up. */
  onEggCrazyBuff(): void {
    if (!this.onWindow.tap()) return;
    DataMgr.inst.setValue(Value.Egg, EggKey.crazy, 1);
    ViewMgr.inst.show(UI.EGG_CRAZY_VIEW);
  }

  /** For "roleNodeTouch". `figure` is the node that holds the ghost. */
  onEgg18Ages(figure: Node): void {
    if (this.onGhost.tap() && figure.children.length > 0) ViewMgr.inst.show(UI.EGG_18_AGES_VIEW);
  }
}
