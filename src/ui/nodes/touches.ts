import { InputBlocker } from '../../engine/touch/InputBlocker';
import type { Touch } from '../../engine/touch/Touch';
import type { Node } from '../../engine/tree/Node';
import { Mp3Key } from '../../foundation/define/Const';
import type { Owner } from '../../foundation/Handler';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { AudioMgr } from '../audio/AudioMgr';

const LONG_TOUCH_SECONDS = 3;

/** The only thing that a tap on the node does from now on, with the sound of a click. */
export function addClick(node: Node, handler: (touch: Touch) => void, owner?: Owner): void {
  node.off('touchend');
  node.on('touchend', (touch: Touch) => {
    AudioMgr.inst.play(false, Mp3Key.COMMON_CLICK);
    handler.call(owner, touch);
  });
}

/** Calls back once when a finger has rested on the node for three seconds. */
export function addLongTouch(node: Node, callback: (isLong: true) => void): void {
  let updater = 0;
  const end = (): void => {
    TimerMgr.inst.remove(updater);
    updater = 0;
  };
  node.on('touchstart', () => {
    let seconds = 0;
    end();
    updater = TimerMgr.inst.addUpdater((dt) => {
      seconds += dt;
      if (seconds <= LONG_TOUCH_SECONDS) return;
      end();
      LogUtils.log('长按');
      callback(true);
    }, node);
  });
  node.on('touchend', end);
  node.on('touchcancel', end);
}

/** Keeps touches from what lies below the node. */
export function addBlockInputEvents(node: Node): void {
  if (!node.get(InputBlocker)) node.addComponent(InputBlocker);
}
