import { instantiate } from '../../engine/assets/instantiate';
import type { NodeData } from '../../engine/assets/PrefabData';
import type { Node } from '../../engine/tree/Node';
import { BundleName } from '../../foundation/define/Const';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { FadeIn } from '../motions/FadeIn';
import { LayerMgr, ViewLayerType } from './LayerMgr';

/** Covers the game and keeps touches off it while a screen is loaded, and until its pictures and texts can be drawn. */
export class WaitingOverlay {
  private node: Node | undefined;
  /** The screen that is open, but not drawn yet. */
  private heldBack: Node | undefined;
  /** How clearly it was seen when it was hidden. */
  private opacity = 0;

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
    this.opacity = this.node?.active ? (this.look?.node.opacity ?? 0) : 0;
    this.heldBack = undefined;
    if (this.node) this.node.active = false;
  }

  /** From now on it also shows whenever the drawing holds this screen back. */
  watch(screen: Node): void {
    screen.on('heldback', () => this.cover(screen), this);
    screen.on('whole', () => this.uncover(screen), this);
  }

  /** The screen shows, or has closed before it did. */
  uncover(screen: Node): void {
    if (this.heldBack === screen) this.hide();
    this.opacity = 0;
  }

  private cover(screen: Node): void {
    if (!this.node || this.node.active) return;
    this.heldBack = screen;
    this.node.active = true;
    this.look?.comeFrom(this.opacity);
  }

  private get look(): FadeIn | undefined {
    return this.node?.children[0]?.get(FadeIn);
  }
}
