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

test.each(['webgl', 'canvas'])('pictures show as they should with %s', async (renderer) => {
  const { page, errors } = await browser.open(`tests/browser/empty.html?renderer=${renderer}`);
  const spots = await page.evaluate<Spot[]>(`import('/tests/browser/drawing.fixture.ts').then((made) => made.spots)`);
  const { data, info } = await sharp(await page.screenshot())
    .removeAlpha()
    .raw()
    .toBuffer({ resolveWithObject: true });
  const shown = spots.map(({ x, y, ...spot }) => {
    const at = (y * info.width + x) * 3;
    return { ...spot, x, y, colour: data.subarray(at, at + 3).toString('hex') };
  });
  expect(errors).toEqual([]);
  expect(shown).toEqual(spots);
});
