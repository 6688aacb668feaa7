import type { Page } from 'playwright-core';
import sharp from 'sharp';
import { expect, test } from 'vitest';
import { useBrowser } from './open';

interface Spot {
  name: string;
  colour: string;
  x: number;
  y: number;
}

const browser = useBrowser();

async function openFixture(renderer: string) {
  const { page, errors } = await browser.open(`tests/browser/empty.html?renderer=${renderer}`);
  const ask = <T>(what: string): Promise<T> =>
    page.evaluate<T>(`import('/tests/browser/drawing.fixture.ts').then((made) => made.${what})`);
  return { page, errors, ask, spots: await ask<Spot[]>('spots') };
}

/** These spots with the colours that show there. */
async function look(page: Page, spots: readonly Spot[]): Promise<Spot[]> {
  const { data, info } = await sharp(await page.screenshot())
    .removeAlpha()
    .raw()
    .toBuffer({ resolveWithObject: true });
  return spots.map((spot) => {
    const at = (spot.y * info.width + spot.x) * 3;
    return { ...spot, colour: data.subarray(at, at + 3).toString('hex') };
  });
}

test.each(['webgl', 'canvas'])('pictures show as they should with %s', async (renderer) => {
  const { page, errors, spots } = await openFixture(renderer);
  expect(await look(page, spots)).toEqual(spots);
  expect(errors).toEqual([]);
});

test('all pictures are back after the graphics card was lost', async () => {
  const { page, errors, spots, ask } = await openFixture('webgl');
  await ask('loseContext()');
  expect(await look(page, spots)).toEqual(spots);
  expect(errors).toEqual([]);
});

test('nine cooldowns are drawn in one go with their buttons', async () => {
  const { ask } = await openFixture('webgl');
  expect(await ask('cooldownDraws()')).toBe(1);
});
