import type { UI } from '../../foundation/define/UIDefine';
import { BaseView } from './BaseView';
import type { PrefabName } from './binding';

/** A screen whose close button does no more than that. */
export abstract class ClosableView<Name extends PrefabName = never, Key extends UI = UI> extends BaseView<Name, Key> {
  override onClose(): void {
    this.close();
  }
}
