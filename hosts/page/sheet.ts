const TOAST_MS = 2000;

const sheet = document.createElement('dialog');
sheet.style.cssText = 'max-width: 80%; border: 0; border-radius: 12px; white-space: pre-wrap; font: 16px sans-serif';
// Only a button answers.
sheet.addEventListener('cancel', (e) => e.preventDefault());
document.body.append(sheet);
let latest: Promise<unknown> = Promise.resolve();

/** Lays a text over the game until one of the buttons is tapped, and gives its number. One sheet comes after the other. */
export function askOnSheet(text: string, buttons: readonly string[]): Promise<number> {
  const answer = latest.then(() => open(text, buttons));
  latest = answer;
  return answer;
}

function open(text: string, buttons: readonly string[]): Promise<number> {
  return new Promise((answer) => {
    const menu = buttons.map((textContent, index) => {
      const button = Object.assign(document.createElement('button'), { type: 'button', textContent });
      button.style.cssText = 'margin: 16px 8px 0 0; padding: 10px';
      button.addEventListener('click', () => {
        sheet.close();
        answer(index);
      });
      return button;
    });
    sheet.replaceChildren(text, document.createElement('br'), ...menu);
    sheet.showModal();
  });
}

/** A few words that go by themselves. */
export function toast(text: string): void {
  const words = Object.assign(document.createElement('p'), { textContent: text });
  words.style.cssText =
    'position: fixed; top: 45%; left: 50%; translate: -50%; padding: 12px; border-radius: 8px; ' +
    'background: #000c; color: #fff; font: 16px sans-serif; pointer-events: none';
  document.body.append(words);
  setTimeout(() => words.remove(), TOAST_MS);
}
