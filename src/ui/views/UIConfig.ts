import type { UI } from '../../foundation/define/UIDefine';
import type { BaseView } from './BaseView';
import type { ViewLayerType } from './LayerMgr';

/** Only `X_WINDOW` makes a difference: it darkens all that lies behind it. */
export enum ViewType {
  VIEW = 1,
  WINDOW,
  X_WINDOW,
}

/** A screen's class, which knows where its prefab lies. */
export interface ViewClass<Key extends UI> {
  new (): BaseView & { uiKey: Key };
  readonly bundleName: string;
  readonly viewName: string;
  /** Asked for while it is open, it opens once more afterwards: each who asks waits for an answer of his own. */
  readonly takesTurns?: boolean;
  /**
   * For a screen that is mostly made of pictures marked `later`: its first opening waits for those of its prefab, and
   * for these, which its code will set. They may depend on what it is opened with.
   */
  picturesToAwait?(params: readonly unknown[]): readonly (readonly [bundle: string, path: string])[];
  /** Runs in place of an opening, with its parameters, when the screen can't be loaded or made. */
  onLoadFailed?(params: readonly unknown[]): void;
}

/** One entry of the registry of screens; `UIKey` names its places. */
export type UIConfigItem<Key extends UI = UI> = readonly [screen: ViewClass<Key>, type: ViewType, layer: ViewLayerType];
