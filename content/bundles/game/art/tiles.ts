import { mapTiles } from '../../../art/map/tiles';
import type { Pictures } from '../../../art/Picture';

const SKIN = 1;

export default Object.fromEntries(
  Object.entries(mapTiles()).map(([id, svg]) => [`map/${SKIN}/${SKIN}_${id}`, { svg, width: 100, height: 100 }]),
) satisfies Pictures;
