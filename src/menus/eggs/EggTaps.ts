import type { Node } from '../../engine/tree/Node';
import { UI } from '../../foundation/define/UIDefine';
import { EggKey, Value } from '../../foundation/save/DataDefine';
import { DataMgr } from '../../foundation/save/DataMgr';
import { TapCounter } from '../../foundation/time/TapCounter';
import { ViewMgr } from '../../ui/views/ViewMgr';

const TAPS_NEEDED = 3;
const WINDOW_MS = 1000;

/** The two secrets of a main menu: three quick taps on its window, or on the ghost behind the bed. */
export class EggTaps {
  private readonly onWindow = new TapCounter(WINDOW_MS);
  private readonly onGhost = new TapCounter(WINDOW_MS);

  /** For "windowTwinkle". The next game as the ghost uses the gift up. */
  onEggCrazyBuff(): void {
    if (this.onWindow.tap() < TAPS_NEEDED) return;
    DataMgr.inst.setValue(Value.Egg, EggKey.crazy, 1);
    ViewMgr.inst.show(UI.EGG_CRAZY_VIEW);
  }

  /** For "roleNodeTouch". `figure` is the node that holds the ghost. */
  onEgg18Ages(figure: Node): void {
    if (this.onGhost.tap() >= TAPS_NEEDED && figure.children.length > 0) ViewMgr.inst.show(UI.EGG_18_AGES_VIEW);
  }
}
