import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { mapSkins, tileSets } from '../../../art/map/tiles';
import { at, holding, picture } from '../../../kit/nodes';
import { figure } from '../../../kit/skeleton/figure';
import { scaled } from '../pieces/figures';

const HOUSE = [
  [2, 2, 2, 2, 2, 2, 2],
  [16, 5, 5, 7, 5, 5, 22],
  [10, 4, 4, 13, 11, 4, 12],
  [14, 3, 5, 6, 5, 5, 20],
  [1, 1, 1, 1, 1, 1, 1],
  [1, 1, 1, 1, 1, 1, 1],
];

function house(skin: string): NodeData {
  const tiles = HOUSE.flatMap((row, y) =>
    row.map((id, x) => at(x * 100 - 300, 250 - y * 100, picture('_tile', 'game', `map/${skin}/${skin}_${id}`))),
  );
  return holding(
    { name: '_house' },
    ...tiles,
    at(-100, 10, figure('_sleeper', '1', 'idle')),
    at(-130, -280, figure('_ghost', 'boss1', 'idle')),
    ...(skin in mapSkins ? [at(230, -180, scaled(0.8, picture('_icon', 'dialog', `skinMapIcon/${skin}`)))] : []),
  );
}

/** All looks of maps, each with a sleeper and a ghost that must stand out from it, and skins with their picture for the shop. */
export default {
  name: 'MapSkins',
  children: Object.keys(tileSets).map((skin, i) =>
    at(((i % 3) - 1) * 238, 465 - Math.floor(i / 3) * 310, scaled(0.33, house(skin))),
  ),
} satisfies NodeData;
