import type { Field, Typing } from '../typing';
import { runtime } from './runtime';

const MAX_LETTERS = 1000;

/** Opens the host's keyboard. */
export function openTyping(field: Field): Typing | null {
  let value = field.text;
  let open = true;
  const typed = (now: { value: string }): void => {
    value = now.value;
    field.typed(value);
  };
  const returned = (): void => field.returned();
  const ended = (): void => {
    if (!open) return;
    open = false;
    runtime.offKeyboardInput(typed);
    runtime.offKeyboardConfirm(returned);
    runtime.offKeyboardComplete(ended);
    field.ended();
  };
  runtime.onKeyboardInput(typed);
  runtime.onKeyboardConfirm(returned);
  runtime.onKeyboardComplete(ended);
  runtime.showKeyboard({
    defaultValue: field.text,
    maxLength: MAX_LETTERS,
    multiple: false,
    confirmHold: false,
    confirmType: 'done',
    keyboardType: field.digits ? 'number' : 'text',
  });
  return {
    isElsewhere: true,
    write(text) {
      if (text === value) return;
      value = text;
      runtime.updateKeyboard?.({ value });
    },
    place() {},
    close() {
      if (open) runtime.hideKeyboard({});
      ended();
    },
  };
}
