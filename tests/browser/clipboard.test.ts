/*
 * Hides the clipboard API from a page, calls writeClipboard there and pastes the result into an
 * input with the keyboard.
 */
import { expect, test } from 'vitest';
import { useBrowser } from './open';

const browser = useBrowser();

test('a page that is not secure copies all the same, and is left as it was', async () => {
  const { page } = await browser.open('tests/browser/empty.html');
  await page.evaluate(`
    Object.defineProperty(navigator, 'clipboard', { value: undefined });
    document.body.innerHTML = '<p>selected</p><input>';
    getSelection().selectAllChildren(document.querySelector('p'));
  `);
  const after = await page.evaluate(`
    import('/src/engine/host/clipboard.ts')
      .then(({ writeClipboard }) => writeClipboard('123456'))
      .then((copied) => [copied, String(getSelection()), document.body.children.length]);
  `);
  // The paragraph is still selected and the body still holds just its two elements, so nothing
  // made for copying was left behind.
  expect(after).toEqual([true, 'selected', 2]);
  await page.press('input', 'ControlOrMeta+V');
  expect(await page.inputValue('input')).toBe('123456');
});
