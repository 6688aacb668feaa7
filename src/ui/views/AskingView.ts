import type { UI } from '../../foundation/define/UIDefine';
import { BaseView } from './BaseView';
import type { PrefabName } from './binding';

/** A screen whose opener waits for an answer. Closing it says no. */
export abstract class AskingView<Name extends PrefabName, Key extends UI> extends BaseView<Name, Key> {
  /** The opener's callback, which `onInit` keeps. */
  protected answered?: (accepted: boolean) => void;

  override onClose(): void {
    this.answer(false);
  }

  protected answer(accepted: boolean): void {
    this.opening.answer(() => this.answered?.(accepted));
  }
}
