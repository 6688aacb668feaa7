/*
 * Starts a download from a page and checks the file's name and text, including a character outside
 * ASCII.
 */
import { text } from 'node:stream/consumers';
import { expect, test } from 'vitest';
import { useBrowser } from './open';

const browser = useBrowser();

test('a text arrives as a file of that name, and the page is left as it was', async () => {
  const { page } = await browser.open('tests/browser/empty.html');
  const before = await page.evaluate('document.body.innerHTML');
  // Listening begins before the script starts the download; an event that came earlier would be
  // missed.
  const [file] = await Promise.all([
    page.waitForEvent('download'),
    page.evaluate(`
      import('/src/engine/host/download.ts').then(({ download }) => download('["梦"]', 'test.json', 'application/json'));
    `),
  ]);
  expect([file.suggestedFilename(), await text(await file.createReadStream())]).toEqual(['test.json', '["梦"]']);
  expect(await page.evaluate('document.body.innerHTML')).toBe(before);
});
