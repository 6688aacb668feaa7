import { expect, test } from 'vitest';
import { mapProblems } from './checks';
import { drawnMap, object } from './drawnMap';
import type { TiledMap } from './TiledMap';

const HOUSE = `
  #######
  #_b___#
  ###^###
  #.....#
  #..s..#
  #.....#
  #g....#
  #######`;

test('a house with a bed behind a door, a start cell and a ghost home can be played', () => {
  expect(mapProblems(drawnMap(HOUSE))).toEqual([]);
});

const rebuilt: [what: string, from: string, to: string, problem: string][] = [
  ['a room without a bed', '_b_', '___', 'layer "roomfloor": cell 1, 1: this room has no bed'],
  ['a room without a door', '^', '#', 'layer "roomfloor": cell 1, 1: this room has no door'],
  ['a bed out of reach', '^', '#', 'layer "bed": cell 2, 1: no way leads here from the start cell'],
  ['a hole in a wall', '^##', '^_#', 'layer "roomfloor": cell 4, 2: the room is open here, to cell 4, 3'],
  ['a room open to the lawn', '#_b', '~_b', 'layer "roomfloor": cell 1, 1: the room is open here, to cell 0, 1'],
  ['a wall that ends', '#..s', '##.s', 'layer "wall": cell 1, 4: a wall has to go on at two sides or more'],
  [
    'a door the wrong way round',
    '^',
    'v',
    'layer "objects": cell 3, 2: the "arrowhead" of this door points into no room',
  ],
  [
    'a door from room to room',
    '^###\n  #...',
    '^###\n  #.._',
    'layer "objects": cell 3, 2: outside this door is no corridor',
  ],
  [
    'a door without a wall',
    '##^',
    '#_^',
    'layer "objects": cell 3, 2: the "direction" in which this door opens leads to no wall',
  ],
  [
    'a crowded start',
    '#g....',
    '#g.#..',
    'layer "floor": cell 3, 6: a sleeper starts here, so this has to be free corridor',
  ],
  ['no start', 's', '.', 'layer "objects": no object is the start cell ("peoplepoint")'],
  ['two starts', 'g', 's', 'layer "objects": cell 1, 6: cell 3, 4 is the start cell already'],
  ['no ghost home', 'g', '.', 'layer "objects": there are too few ghost homes ("bosspoint")'],
];

test.each(rebuilt)('%s is told', (_what, from, to, problem) => {
  expect(mapProblems(drawnMap(HOUSE.replace(from, to)))).toContain(problem);
});

const added: [what: string, column: number, row: number, properties: Record<string, unknown>, reason: string][] = [
  ['no meaning', 4, 5, { size: '' }, 'no property says what this object is'],
  ['two meanings', 4, 5, { center: true, bosspoint: 1 }, "this object can't be a ghost home and the centre at once"],
  ['an unknown property', 4, 5, { center: true, boss: 1 }, 'the property "boss" has no meaning'],
  ['an impossible value', 4, 5, { direction: 5, arrowhead: 1 }, 'the property "direction" can\'t be "5"'],
  ['a door without an arrowhead', 4, 5, { direction: 1 }, 'a door needs an "arrowhead"'],
  ['a wrong place', 1, 1, { bosspoint: 1 }, 'a ghost home has to lie on a corridor cell'],
  ['a place outside', 7, 1, { bosspoint: 1 }, 'this object lies outside the map'],
  ['a twin', 1, 6, { bosspoint: 1 }, 'two objects of the same kind lie here'],
  ['a door that is not shown', 4, 5, { direction: 1, arrowhead: 1 }, 'the door here is not shown'],
];

test.each(added)('an object with %s is told', (_what, column, row, properties, reason) => {
  const map = drawnMap(HOUSE);
  const layers = map.layers.map(({ objects, ...layer }) =>
    objects ? { ...layer, objects: [...objects, object(column, row, properties)] } : layer,
  );
  expect(mapProblems({ ...map, layers }).join('\n')).toContain(`cell ${column}, ${row}: ${reason}`);
});

const house = drawnMap(HOUSE);
const [floor, ...others] = house.layers as [TiledMap['layers'][number], ...TiledMap['layers']];

const malformed: [what: string, change: Partial<TiledMap>, problem: string][] = [
  ['an infinite map', { infinite: true }, 'a map is orthogonal and not infinite'],
  [
    'other tiles',
    { tilesets: [{ firstgid: 1, source: 'trees.tsj' }] },
    'a map uses the tileset "tiles.tsj" and no other',
  ],
  ['a lost layer', { layers: others }, 'the layers are roomfloor, bed, wall, door, objects; they have to be floor,'],
  [
    'packed tiles',
    { layers: [{ name: 'floor', data: 'eJxj' }, ...others] },
    'layer "floor": this has to be a tile layer',
  ],
  ['a short layer', { layers: [{ name: 'floor', data: [1] }, ...others] }, 'layer "floor": 1 tiles for 7 × 8 cells'],
  [
    'a wall on the floor',
    { layers: [{ ...floor, data: (floor.data as number[]).with(8, 2) }, ...others] },
    'layer "floor": cell 1, 1: tile 2 has no meaning here; only tile 1 has',
  ],
];

test.each(malformed)('%s is told', (_what, change, problem) => {
  expect(mapProblems({ ...house, ...change })).toEqual([expect.stringContaining(problem)]);
});

test('a small room needs no bed, and its door comes last', () => {
  const map = drawnMap(`
    ###########
    #_b___#mmm#
    ###^####^##
    #.........#
    #....s....#
    #.........#
    #g........#
    ###########`);
  expect(mapProblems(map)).toEqual([]);
  const layers = map.layers.map((layer) => ({ ...layer, objects: layer.objects?.toReversed() }));
  expect(mapProblems({ ...map, layers })).toEqual([
    'layer "objects": cell 3, 2: the last door in the list has to be that of the small room',
  ]);
});
