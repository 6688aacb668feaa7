import { CELL_WIDTH } from '../../../src/foundation/define/GameDefine';
import type { Problem } from './Problem';
import { LAYERS, type LayerName, ROOMS, TILES, type TiledMap } from './TiledMap';

/** The editor marks flipped and turned tiles in the highest bits of their numbers. The game draws none that way. */
const TILE_NUMBER = 0x0fffffff;

/** What keeps a file from being read as a map at all. */
export function* formProblems(map: TiledMap): Iterable<Problem> {
  if (map.orientation !== 'orthogonal' || map.infinite) yield { reason: 'a map is orthogonal and not infinite' };
  if (map.tilewidth !== CELL_WIDTH || map.tileheight !== CELL_WIDTH) {
    yield { reason: `tiles measure ${CELL_WIDTH} × ${CELL_WIDTH} pixels` };
  }
  const [tileset, ...others] = map.tilesets;
  if (tileset?.firstgid !== 1 || !tileset.source?.endsWith('tiles.tsj') || others.length) {
    yield { reason: 'a map uses the tileset "tiles.tsj" and no other' };
  }
  for (const { name, value } of map.properties ?? []) {
    if (name !== 'room') yield { reason: `the map's property "${name}" has no meaning` };
    else if (!ROOMS.has(value))
      yield { reason: `"room" can't be "${value}"; it is one of ${[...ROOMS.keys()].join(', ')}` };
  }
  const names = map.layers.map(({ name }) => name);
  if (![LAYERS, LAYERS.slice(0, -1)].some((layers) => layers.join() === names.join())) {
    yield {
      reason: `the layers are ${names.join(', ')}; they have to be ${LAYERS.join(', ')}; the last one may be missing`,
    };
    return;
  }
  for (const layer of LAYERS.slice(0, names.length)) yield* tileProblems(map, layer);
}

function* tileProblems({ width, height, layers }: TiledMap, layer: LayerName): Iterable<Problem> {
  const { data, objects } = layers[LAYERS.indexOf(layer)] as TiledMap['layers'][number];
  const tile = TILES[layer];
  if (!tile) {
    if (!objects) yield { layer, reason: 'this has to be an object layer' };
    return;
  }
  if (!Array.isArray(data)) {
    yield { layer, reason: 'this has to be a tile layer, and the map\'s "Tile Layer Format" CSV' };
    return;
  }
  if (data.length !== width * height) yield { layer, reason: `${data.length} tiles for ${width} × ${height} cells` };
  for (const [i, id] of data.entries()) {
    const painted = id & TILE_NUMBER;
    const cell = { x: i % width, y: Math.floor(i / width) };
    if (painted && painted !== tile) {
      yield { layer, cell, reason: `tile ${painted} has no meaning here; only tile ${tile} has` };
    }
  }
}
