import { Widget } from '../../engine/layout/Widget';
import { Node } from '../../engine/tree/Node';
import { App } from '../../foundation/channels/App';
import { UI } from '../../foundation/define/UIDefine';
import { LayerMgr, ViewLayerType } from '../../ui/views/LayerMgr';
import { ViewMgr } from '../../ui/views/ViewMgr';

/**
 * An invisible corner that opens the debug panel, for developers, testers and the white list. Several channels are
 * released with `DEBUG` on, so that alone counts only in development.
 */
export function addDebugCorner(): void {
  if (!(App.DEBUG && import.meta.env.DEV) && !App.NO_AD && !App.players.areTesters) return;
  const corner = new Node('Node_GM');
  corner.setSize(200, 100);
  const widget = corner.addComponent(Widget);
  widget.left = 20;
  widget.bottom = 20;
  corner.on('touchend', () => ViewMgr.inst.show(UI.GM));
  LayerMgr.inst.getLayer(ViewLayerType.GM_LAYER)?.add(corner);
}
