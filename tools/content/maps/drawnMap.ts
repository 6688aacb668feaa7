import { CELL_WIDTH, DIR, FOG } from '../../../src/foundation/define/GameDefine';
import { LAYERS, type LayerName, TILES, type TiledMap, type TiledObject } from './TiledMap';

/** What lies on a cell. */
interface Sign {
  readonly layers: readonly LayerName[];
  readonly properties?: Readonly<Record<string, number>>;
}

const door = (arrowhead: DIR, direction: DIR): Sign => ({
  layers: ['floor', 'door'],
  properties: { arrowhead, direction },
});

const campBed = (camp: number): Sign => ({ layers: ['roomfloor', 'bed'], properties: { camp } });

const SIGNS: Readonly<Record<string, Sign>> = {
  '~': { layers: [] },
  '#': { layers: ['wall'] },
  '.': { layers: ['floor'] },
  _: { layers: ['roomfloor'] },
  b: { layers: ['roomfloor', 'bed'] },
  // A small room
  m: { layers: ['smallroom'] },
  // The start cell and a ghost home
  s: { layers: ['floor'], properties: { peoplepoint: 1 } },
  g: { layers: ['floor'], properties: { bosspoint: 1 } },
  // The centre, and a wall that the player can walk through
  c: { layers: ['floor'], properties: { center: 1 } },
  x: { layers: ['wall'], properties: { crosswall: 1 } },
  // In a room: a locked cell, fog that can be dug away now, and fog that can't yet
  u: { layers: ['roomfloor'], properties: { unlock: 1 } },
  f: { layers: ['roomfloor'], properties: { lock: FOG.EXCAVATE } },
  F: { layers: ['roomfloor'], properties: { lock: FOG.LOCK } },
  // The beds of the four camps
  1: campBed(1),
  2: campBed(2),
  3: campBed(3),
  4: campBed(4),
  // Doors point into their rooms
  '^': door(DIR.UP, DIR.LEFT),
  v: door(DIR.DOWN, DIR.LEFT),
  '<': door(DIR.LEFT, DIR.UP),
  '>': door(DIR.RIGHT, DIR.UP),
};

/** More signs, each a known one with further properties: `{ T: ['_', { buildid: 301 }], B: ['b', { size: 2 }] }`. */
export type Legend = Readonly<Record<string, readonly [like: string, properties: Sign['properties']]>>;

/** A map from lines of characters. Their indentation doesn't count. */
export function drawnMap(drawing: string, legend: Legend = {}): TiledMap {
  const lines = drawing.trim().split(/\s+/);
  const [width, height] = [lines[0]?.length ?? 0, lines.length];
  const uneven = lines.find(({ length }) => length !== width);
  if (uneven) throw new Error(`the line "${uneven}" is not as long as the first one`);
  const signs = [...lines.join('')].map((character) => signOf(character, legend));
  const hasSmallRoom = signs.some(({ layers }) => layers.includes('smallroom'));
  const objects = signs.flatMap(({ properties }, i) =>
    properties ? [object(i % width, Math.floor(i / width), properties)] : [],
  );
  return {
    orientation: 'orthogonal',
    infinite: false,
    width,
    height,
    tilewidth: CELL_WIDTH,
    tileheight: CELL_WIDTH,
    tilesets: [{ firstgid: 1, source: 'tiles.tsj' }],
    layers: LAYERS.slice(0, hasSmallRoom ? undefined : -1).map((name) =>
      name === 'objects'
        ? { name, objects }
        : { name, data: signs.map(({ layers }) => (layers.includes(name) ? Number(TILES[name]) : 0)) },
    ),
  };
}

function signOf(character: string, legend: Legend): Sign {
  const [like, more] = legend[character] ?? [character];
  const sign = SIGNS[like];
  if (!sign) throw new Error(`"${like}" is no sign of a map`);
  return more ? { ...sign, properties: { ...sign.properties, ...more } } : sign;
}

/** An object that covers one cell. */
export function object(column: number, row: number, properties: Readonly<Record<string, unknown>>): TiledObject {
  return {
    x: column * CELL_WIDTH,
    y: row * CELL_WIDTH,
    width: CELL_WIDTH,
    height: CELL_WIDTH,
    properties: Object.entries(properties).map(([name, value]) => ({ name, value })),
  };
}
