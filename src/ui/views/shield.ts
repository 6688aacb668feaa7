import { InputBlocker } from '../../engine/touch/InputBlocker';
import type { Point } from '../../engine/tree/geometry';
import { Node } from '../../engine/tree/Node';
import { stopTweens, tween } from '../../engine/tween/tween';
import { LayerMgr, ViewLayerType } from './LayerMgr';
import { ViewMgr } from './ViewMgr';

const THUMB = 120;
/** Between the taps of an impatient finger. */
const SECONDS = 0.3;

/** Where a tap opens or closes a screen, the finger's next quick one isn't meant for what shows there then. */
export function answerTap(finger: Point, answer: () => void): void {
  const top = ViewMgr.inst.getTopUI();
  answer();
  if (ViewMgr.inst.getTopUI() !== top) shield(finger);
}

function shield(finger: Point): void {
  const layer = LayerMgr.inst.getLayer(ViewLayerType.MAX_LAYER);
  if (!layer) return;
  const node = layer.add(new Node('shield'));
  node.setSize(THUMB, THUMB);
  Object.assign(node, layer.toLocal(finger));
  node.addComponent(InputBlocker);
  const last = (): void => {
    stopTweens(node);
    tween(node).delay(SECONDS).thenDestroy().start();
  };
  node.on('touchstart', last);
  last();
}
