/*
 * Lends the page's single form to the game as a line to write in, and passes typed, confirmed and
 * closing text to one hearer. A submit, a lost focus and a direct call all end in `closeKeyboard`,
 * where the form's `hidden` flag serves as the open state.
 */
import type { KeyboardOptions, KeyboardSide } from './sides';

interface Hearer {
  typed(value: string): void;
  confirmed(value: string): void;
  closed(value: string): void;
}

const form = document.querySelector('#keyboard') as HTMLFormElement;
const line = form.querySelector('input') as HTMLInputElement;

/** The host's own line to write in, at the foot of the phone. */
export class Keyboard implements KeyboardSide {
  private staysOpen = false;

  constructor(private readonly hearer: Hearer) {
    line.addEventListener('input', () => hearer.typed(line.value));
    line.addEventListener('blur', () => this.closeKeyboard());
    form.addEventListener('submit', (e) => {
      e.preventDefault();
      hearer.confirmed(line.value);
      if (!this.staysOpen) this.closeKeyboard();
    });
  }

  openKeyboard({ defaultValue = '', maxLength = 100, confirmHold = false, keyboardType }: KeyboardOptions): void {
    this.staysOpen = confirmHold;
    // A hidden line can't take the focus, so this comes before `focus()`.
    form.hidden = false;
    Object.assign(line, { value: defaultValue, maxLength, inputMode: keyboardType === 'number' ? 'numeric' : 'text' });
    line.focus();
  }

  writeKeyboard(value: string): void {
    line.value = value;
  }

  closeKeyboard(): void {
    // Hiding the line can itself cause a blur, which lands here again; the hearer is still told
    // once per opening.
    if (form.hidden) return;
    form.hidden = true;
    this.hearer.closed(line.value);
  }
}
