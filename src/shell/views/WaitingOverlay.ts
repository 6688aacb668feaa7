import { instantiate } from '../../engine/assets/instantiate';
import type { NodeData } from '../../engine/assets/PrefabData';
import type { Node } from '../../engine/tree/Node';
import { BundleName } from '../../foundation/define/Const';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { LayerMgr, ViewLayerType } from './LayerMgr';

/** Covers the game and keeps touches off it while a screen is loaded. */
export class WaitingOverlay {
  private node: Node | undefined;

  /** Calls back when it shows, or when it is clear that it can't: a screen is worth more than its overlay. */
  show(then: () => void): void {
    const appear = (): void => {
      if (this.node) this.node.active = true;
      then();
    };
    if (this.node) return appear();
    const make = (_: null, prefab: NodeData): void => {
      this.node ??= LayerMgr.inst.getLayer(ViewLayerType.MAX_LAYER)?.add(instantiate(prefab));
      appear();
    };
    LoadMgr.inst.loadView(BundleName.COMMON, 'WaitingView', make, appear);
  }

  hide(): void {
    if (this.node) this.node.active = false;
  }
}
