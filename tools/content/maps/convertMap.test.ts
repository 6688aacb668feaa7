import { expect, test } from 'vitest';
import { offlineMapFile } from './convertMap';
import { drawnMap } from './drawnMap';
import { Plan } from './Plan';
import type { TiledObject } from './TiledMap';

const tiles = (lines: string) => ({ data: lines.trim().split(/\s+/).map(Number) });

test('the game gets its layers in their places, with a picture for every cell and nothing of the editor', () => {
  const map = drawnMap(`
    ~####
    ~#b_#
    ~#^##
    ~#.g#
    ~####`);
  expect(offlineMapFile(new Plan(map))).toEqual({
    width: 5,
    height: 5,
    layers: [
      tiles(`
        0 0 0 0 0
        0 0 0 0 0
        0 0 3 0 0
        0 0 1 1 0
        0 0 0 0 0`),
      tiles(`
        0 0 0 0 0
        0 0 11 4 0
        0 0 0 0 0
        0 0 0 0 0
        0 0 0 0 0`),
      tiles(`
        0 0 0 0 0
        0 0 11 0 0
        0 0 0 0 0
        0 0 0 0 0
        0 0 0 0 0`),
      tiles(`
        2 16 5 5 22
        2 10 0 0 12
        2 18 0 5 24
        2 9 0 0 9
        2 14 5 5 20`),
      tiles(`
        0 0 0 0 0
        0 0 0 0 0
        0 0 3 0 0
        0 0 0 0 0
        0 0 0 0 0`),
      {
        objects: [
          { x: 200, y: 200, properties: { direction: '3', arrowhead: '2' } },
          { x: 300, y: 300, properties: { bosspoint: '1' } },
        ],
      },
    ],
  });
});

const drawn: [how: string, object: TiledObject][] = [
  ['a rectangle beside the grid', { x: 130, y: 180, width: 100, height: 100 }],
  ['a point', { x: 150, y: 250, width: 0, height: 0 }],
  ['a tile, measured from its lower corner', { x: 100, y: 300, width: 100, height: 100, gid: 3 }],
];

test.each(drawn)('an object lies on the cell under its middle: %s', (_how, object) => {
  const map = drawnMap('.....\n.....\n.....\n.....');
  const { layers } = offlineMapFile(new Plan({ ...map, layers: [{ name: 'objects', objects: [object] }] }));
  expect(layers[5]).toEqual({ objects: [{ x: 100, y: 200, properties: {} }] });
});
