/*
 * Frames one row of two inked pixels and checks the new place, key and bytes.
 */
import { expect, test } from 'vitest';
import { withClearRim } from './clearRim';

test('a picture keeps its place and its pixels within a clear rim', async () => {
  const INK = [9, 8, 7, 255];
  const drawn = { key: 'dot', left: 5, top: 0, width: 2, height: 1, unpack: async () => Buffer.from([...INK, ...INK]) };
  const { unpack, ...place } = withClearRim(drawn);
  expect(place).toMatchObject({ left: 4, top: -1, width: 4, height: 3 });
  expect(place.key).not.toBe(drawn.key);
  const clear = Array(4).fill(0);
  // A framed row has 4 pixels of 4 bytes: clear, ink, ink, clear, between two wholly clear rows.
  const row = [...clear, ...clear, ...clear, ...clear];
  expect([...(await unpack())]).toEqual([...row, ...clear, ...INK, ...INK, ...clear, ...row]);
});
