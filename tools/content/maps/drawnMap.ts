import { CELL_WIDTH, DIR } from '../../../src/foundation/define/GameDefine';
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
  // Doors point into their rooms
  '^': door(DIR.UP, DIR.LEFT),
  v: door(DIR.DOWN, DIR.LEFT),
  '<': door(DIR.LEFT, DIR.UP),
  '>': door(DIR.RIGHT, DIR.UP),
};

/** A map from lines of characters. Their indentation doesn't count. */
export function drawnMap(drawing: string): TiledMap {
  const lines = drawing.trim().split(/\s+/);
  const [width, height] = [lines[0]?.length ?? 0, lines.length];
  const signs = [...lines.join('')].map((character) => SIGNS[character] as Sign);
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
    layers: LAYERS.slice(0, drawing.includes('m') ? undefined : -1).map((name) =>
      name === 'objects'
        ? { name, objects }
        : { name, data: signs.map(({ layers }) => (layers.includes(name) ? Number(TILES[name]) : 0)) },
    ),
  };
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
