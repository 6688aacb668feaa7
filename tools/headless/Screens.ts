import { UI } from '../../src/foundation/define/UIDefine';
import type { ParamsOf } from '../../src/foundation/define/ViewParams';

/** Stands in for all that a game shows and asks: it writes down what it is told, and declines every offer at once. */
export class Screens {
  readonly opened: { readonly key: UI; readonly params: readonly unknown[] }[] = [];
  readonly closed: UI[] = [];
  readonly toasts: string[] = [];
  /** Switched off, dialogs stay open, and whoever wants to can answer them later. */
  declinesAtOnce = true;

  show<Key extends UI>(key: Key, ...params: ParamsOf<Key>): void {
    this.opened.push({ key, params });
    if (this.declinesAtOnce) callbackAmong(params)?.(false);
  }

  close(key: UI): void {
    this.closed.push(key);
  }

  toast(text: string): void {
    this.toasts.push(text);
  }

  /** For long runs, in which the notes would pile up. */
  forget(): void {
    for (const notes of [this.opened, this.closed, this.toasts]) notes.length = 0;
  }

  /** Answers the dialog of this key that was opened last. */
  answer(key: UI, accepted: boolean): void {
    const callback = callbackAmong(this.opened.findLast((screen) => screen.key === key)?.params ?? []);
    if (!callback) throw new Error(`${UI[key]} has asked nothing`);
    callback(accepted);
  }
}

function callbackAmong(params: readonly unknown[]): ((accepted: boolean) => void) | undefined {
  return params.find((param): param is (accepted: boolean) => void => typeof param === 'function');
}
