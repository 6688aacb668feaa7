const sheet = document.querySelector('#sheet') as HTMLDialogElement;
/** The address of one is followed by what lies there. */
const PICTURE = /https?:\S+\.(png|jpg)/;
const waiting: (() => void)[] = [];

/** Lays a text over the game until one of the buttons is tapped, and gives its number. One sheet comes after the other. */
export function askOnSheet(text: string, buttons: readonly string[]): Promise<number> {
  return new Promise((answer) => {
    waiting.push(() => open(text, buttons, answer));
    if (waiting.length === 1) waiting[0]?.();
  });
}

function open(text: string, buttons: readonly string[], answer: (button: number) => void): void {
  const [words, menu] = [...sheet.children] as [HTMLElement, HTMLElement];
  words.textContent = text;
  const [picture] = text.match(PICTURE) ?? [];
  if (picture) words.append(Object.assign(document.createElement('img'), { src: picture, alt: 'It is not there!' }));
  menu.replaceChildren(
    ...buttons.map((label, i) => {
      const button = Object.assign(document.createElement('button'), { type: 'button', textContent: label });
      button.addEventListener('click', () => {
        sheet.close();
        waiting.shift();
        answer(i);
        waiting[0]?.();
      });
      return button;
    }),
  );
  sheet.show();
}
