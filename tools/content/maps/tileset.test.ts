import sharp from 'sharp';
import { expect, test } from 'vitest';
import { drawTileset } from './tileset';

test('the map editor shows the tiles as they are drawn now; renewTileset.ts brings them up to date', async () => {
  const [committed, drawn] = (await Promise.all(
    ['content/maps/tiles.png', await drawTileset()].map((image) => sharp(image).ensureAlpha().raw().toBuffer()),
  )) as [Buffer, Buffer];
  const difference = committed.reduce((sum, part, i) => sum + Math.abs(part - Number(drawn[i])), 0) / committed.length;
  expect(difference).toBeLessThan(1);
});
