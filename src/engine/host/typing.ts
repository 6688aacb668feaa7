import { css, FONT_FAMILY } from './letters';

export interface Field {
  readonly text: string;
  readonly placeholder: string;
  /** Asks for the keyboard with digits. */
  readonly digits: boolean;
  /** The letters' size in design pixels. */
  readonly size: number;
  readonly color: number;
  /** Gets all that stands in the field, after every change. */
  typed(text: string): void;
  returned(): void;
  ended(): void;
}

export interface Typing {
  /** The keyboard may lie elsewhere. Then the field itself goes on showing the text. */
  readonly isElsewhere?: boolean;
  write(text: string): void;
  /** Takes the field's place in pixels of the page, from the picture's upper left corner; its size is scaled. */
  place(x: number, y: number, width: number, height: number, scale: number): void;
  close(): void;
}

const PLAIN = 'position:fixed;left:0;top:0;transform-origin:0 0;padding:0;border:0;outline:0;background:none;';

/**
 * Lays the page's own input over the picture, which brings the phone's keyboard and its ways to write Chinese. Browsers
 * allow that only while they report a tap. Null where there is no page.
 */
export function openTyping(field: Field): Typing | null {
  if (typeof document === 'undefined') return null;
  const picture = document.querySelector('canvas') as HTMLCanvasElement;
  // A form knows the return key from one that only picks a word.
  const form = document.body.appendChild(document.createElement('form'));
  const input = form.appendChild(document.createElement('input'));
  input.style.cssText = `${PLAIN}color:${css(field.color)};font:${field.size}px ${FONT_FAMILY}`;
  input.value = field.text;
  input.placeholder = field.placeholder;
  input.inputMode = field.digits ? 'numeric' : 'text';
  input.enterKeyHint = 'done';
  input.autocomplete = 'off';

  let open = true;
  const close = (): void => {
    if (!open) return;
    open = false;
    form.remove();
    field.ended();
  };
  const read = (): void => field.typed(input.value);
  input.addEventListener('input', (e) => {
    // Letters of a Chinese word that is not picked yet are no text.
    if (!(e as InputEvent).isComposing) read();
  });
  input.addEventListener('compositionend', read);
  input.addEventListener('blur', close);
  form.addEventListener('submit', (e) => {
    e.preventDefault();
    field.returned();
    close();
  });
  input.focus({ preventScroll: true });

  return {
    write(text) {
      if (input.value !== text) input.value = text;
    },
    place(x, y, width, height, scale) {
      const { left, top } = picture.getBoundingClientRect();
      input.style.width = `${width}px`;
      input.style.height = `${height}px`;
      // Scaled and not sized, because phones zoom the page to fields with letters below 16 pixels.
      input.style.transform = `translate(${left + x}px,${top + y}px) scale(${scale})`;
    },
    close,
  };
}
