/*
 * Builds the map tiles and hedges of every tile set into one record, under keys that repeat the
 * set's order, such as `map/1/1_hedge_1`. The first set is added plainly and the others through
 * `later`, one call for each set.
 */
import { centred } from '../../../art/boxes';
import { flowerBed, ghostTopiary, hedge } from '../../../art/map/obstacles';
import { drawnOnTiles, mapTiles, sceneryTiles, tileSets } from '../../../art/map/tiles';
import { later, type Pictures } from '../../../art/Picture';

/** The first game is played in this one. */
const FIRST_SKIN = '1';

const pictures: Pictures = {};

for (const [order, skin] of Object.entries(tileSets)) {
  // The list counts from 0 but the keys from 1, so the first becomes `outside_1`.
  const scenery = sceneryTiles(skin).map((svg, i) => [`outside_${i + 1}`, svg] as const);
  const drawnOn = drawnOnTiles(skin).map((svg, i) => [`corridor_${i + 1}`, svg] as const);
  const tiles = Object.fromEntries(
    [...Object.entries(mapTiles(skin)), ...scenery, ...drawnOn].map(([id, svg]) => [
      `map/${order}/${order}_${id}`,
      { svg, width: 100, height: 100 },
    ]),
  );
  const plants = {
    [`map/${order}/${order}_hedge_1`]: centred(110, 110, hedge(skin.plants)),
    [`map/${order}/${order}_hedge_2`]: centred(110, 110, flowerBed(skin.plants)),
    [`map/${order}/${order}_hedge_3`]: centred(110, 124, ghostTopiary(skin.plants)),
  };
  const all = { ...tiles, ...plants };
  // `Object.entries` gives its keys as strings, which is why the first skin is compared as '1' and
  // not as a number.
  Object.assign(pictures, order === FIRST_SKIN ? all : later(all));
}

export default pictures;
