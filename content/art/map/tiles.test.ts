import sharp from 'sharp';
import { expect, test } from 'vitest';
import { wrapSvg } from '../svg';
import { mapTiles } from './tiles';

test('a map skin has the pictures 1 to 25, and each fills its cell', async () => {
  const tiles = mapTiles();
  expect(Object.keys(tiles).map(Number)).toEqual(Array.from({ length: 25 }, (_, i) => i + 1));
  for (const [id, svg] of Object.entries(tiles)) {
    const { isOpaque } = await sharp(Buffer.from(wrapSvg({ svg, width: 100, height: 100 }))).stats();
    expect(isOpaque, id).toBe(true);
  }
});
