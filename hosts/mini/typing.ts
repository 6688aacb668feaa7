/*
 * Joins the host's keyboard calls to a keyboard on the phone's page. What the game calls in
 * `offered` goes out through `phone`. What the player writes comes back when the caller tells the
 * Hearings in `heard`, which pass it to the listeners the game has registered.
 */
import type { Remote } from './connect';
import { Hearing } from './Hearing';
import type { KeyboardOptions, KeyboardSide } from './sides';

interface Typed {
  readonly value: string;
}

/** The host's keyboard, which brings its own line to write in. */
export function keyboardOf(phone: Remote<KeyboardSide>) {
  // Nothing here tells these; whoever receives the page's messages has to.
  const heard = { input: new Hearing<Typed>(), confirm: new Hearing<Typed>(), complete: new Hearing<Typed>() };
  return {
    heard,
    offered: {
      showKeyboard: (options: KeyboardOptions) => void phone.openKeyboard(plain(options)),
      updateKeyboard: ({ value }: Typed) => void phone.writeKeyboard(value),
      hideKeyboard: () => void phone.closeKeyboard(),
      onKeyboardInput: heard.input.on,
      offKeyboardInput: heard.input.off,
      onKeyboardConfirm: heard.confirm.on,
      offKeyboardConfirm: heard.confirm.off,
      onKeyboardComplete: heard.complete.on,
      offKeyboardComplete: heard.complete.off,
    },
  };
}

/** Answers are functions, which can't be sent to the page. */
const plain = ({ defaultValue, maxLength, confirmHold, keyboardType }: KeyboardOptions): KeyboardOptions => ({
  defaultValue,
  maxLength,
  confirmHold,
  keyboardType,
});
