import { drawnOnTiles, mapTiles, sceneryTiles, tileSets } from '../../../art/map/tiles';
import { later, type Pictures } from '../../../art/Picture';

/** The first game is played in this one. */
const FIRST_SKIN = '1';

const pictures: Pictures = {};

for (const [order, skin] of Object.entries(tileSets)) {
  const scenery = sceneryTiles(skin).map((svg, i) => [`outside_${i + 1}`, svg] as const);
  const drawnOn = drawnOnTiles(skin).map((svg, i) => [`corridor_${i + 1}`, svg] as const);
  const tiles = Object.fromEntries(
    [...Object.entries(mapTiles(skin)), ...scenery, ...drawnOn].map(([id, svg]) => [
      `map/${order}/${order}_${id}`,
      { svg, width: 100, height: 100 },
    ]),
  );
  Object.assign(pictures, order === FIRST_SKIN ? tiles : later(tiles));
}

export default pictures;
