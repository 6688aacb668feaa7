import { join } from 'node:path';
import { expect, test } from 'vitest';
import { listFiles } from '../../tools/content/files';
import { useBrowser } from './open';

const browser = useBrowser();

test('every prefab shows in the gallery without an error, its inactive nodes too', async () => {
  const files = await listFiles(join(import.meta.dirname, '../../content/bundles'));
  const written = files
    .filter((file) => /^[^/]+\/prefabs\/.+(?<!\.test)\.ts$/.test(file))
    .map((file) => file.replace('/prefabs', '').replace(/\.ts$/, ''));
  const { page, errors } = await browser.open('gallery.html?renderer=canvas');
  await page.waitForFunction('window.gallery');
  expect((await page.locator('[name=prefab] option').allTextContents()).sort()).toEqual(written.sort());

  await page.check('[name=hidden]');
  for (const prefab of written) {
    await page.selectOption('[name=prefab]', prefab);
    const shown = await page.evaluate('game.step(0.5), game.node("gallery").children.filter((n) => n.live).length');
    expect({ prefab, shown, errors }).toEqual({ prefab, shown: 1, errors: [] });
  }
});
