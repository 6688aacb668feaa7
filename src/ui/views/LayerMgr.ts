import { stage } from '../../engine/Stage';
import { Node } from '../../engine/tree/Node';
import { Singleton } from '../../foundation/Singleton';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { stretch } from './stretch';

/** The layers from back to front, by the names of their nodes. */
export enum ViewLayerType {
  BOTTOM_LAYER = 'bottom_layer',
  MIDDLE_LAYER = 'middle_layer',
  WINDOW_LAYER = 'window_layer',
  GUIDE_LAYER = 'guide_layer',
  MAX_LAYER = 'max_layer',
  GM_LAYER = 'gm_layer',
}

const ABOVE_SCENES = 1000;
/** What flies from one screen to another. */
export const ABOVE_SCREENS = ABOVE_SCENES + 1;

/** The six layers that screens lie on. Each covers the whole screen, has its origin in the middle and outlasts scenes. */
export class LayerMgr extends Singleton {
  declare static readonly inst: LayerMgr;
  private root: Node | undefined;

  init(): void {
    this.root?.destroy();
    this.root = stretch(new Node('NodeRoot'));
    this.root.z = ABOVE_SCENES;
    for (const name of Object.values(ViewLayerType)) this.root.add(stretch(new Node(name)));
    stage.root.add(this.root);
  }

  getLayer(type: ViewLayerType): Node | undefined {
    const layer = this.root?.child(type);
    if (!layer) LogUtils.error(`${type} 是未定义层级！`);
    return layer;
  }
}
