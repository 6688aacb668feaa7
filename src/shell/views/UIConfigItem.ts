import type { BaseView } from './BaseView';
import type { ViewLayerType } from './ViewLayerType';
import type { ViewType } from './ViewType';

/** A screen's class, which knows where its prefab lies. */
export interface ViewClass {
  new (): BaseView;
  readonly bundleName: string;
  readonly viewName: string;
}

/** One entry of the registry of screens; `UIKey` names its places. */
export type UIConfigItem = readonly [screen: ViewClass, type: ViewType, layer: ViewLayerType];
