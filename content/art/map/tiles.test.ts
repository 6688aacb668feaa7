/*
 * Renders wall and floor pictures to pixels and checks them for each tile set. One test wants 25
 * opaque pictures; the other cuts a one-pixel strip from each side where a wall goes on and
 * compares it with a straight wall's strip.
 */
import sharp from 'sharp';
import { describe, expect, test } from 'vitest';
import { wrapSvg } from '../svg';
import { mapTiles, tileSets } from './tiles';
import { wallPieces } from './wallPieces';

const render = (svg = '') => sharp(Buffer.from(wrapSvg({ svg, width: 100, height: 100 })));

/**
 * N and S leave out the outer 30 pixels, because the floors beside a wall differ between pieces;
 * 30 to 69 lies within the top face, which spans 22 to 78.
 */
const EDGES = {
  N: { left: 30, top: 0, width: 40, height: 1 },
  S: { left: 30, top: 99, width: 40, height: 1 },
  W: { left: 0, top: 0, width: 1, height: 100 },
  E: { left: 99, top: 0, width: 1, height: 100 },
};

/** The straight walls, which every other piece must fit. */
const [ACROSS, DOWN] = [5, 9];

/** Drawing a whole set takes a while on a busy machine. */
describe.each(Object.entries(tileSets))('tile set %s', { timeout: 60_000 }, (_, skin) => {
  const tiles = mapTiles(skin);

  test('has the pictures 1 to 25, and each fills its cell', async () => {
    expect(Object.keys(tiles).map(Number)).toEqual(Array.from({ length: 25 }, (_, i) => i + 1));
    for (const [id, svg] of Object.entries(tiles)) expect((await render(svg).stats()).isOpaque, id).toBe(true);
  });

  test('its corners end like its straight walls, so that no seam shows', async () => {
    for (const [id, { goesOn }] of Object.entries(wallPieces)) {
      for (const side of [...goesOn] as (keyof typeof EDGES)[]) {
        const edgeOf = (tile: number) => render(tiles[tile]).extract(EDGES[side]).raw().toBuffer();
        const [edge, straight] = await Promise.all([edgeOf(Number(id)), edgeOf('EW'.includes(side) ? ACROSS : DOWN)]);
        // Averaged over the raw channel bytes, so 4 means 4 of 255.
        const difference = edge.reduce((sum, value, i) => sum + Math.abs(value - Number(straight[i])), 0);
        expect(difference / edge.length, `${id} ${side}`).toBeLessThan(4);
      }
    }
  });
});
