/*
 * Shows the buildings of two recipe tables on one sheet, ten to a row, over a floor of boards.
 * They are sorted by id, with those whose `max_level` is 1 at the end. Floor and buildings are
 * laid out at full size and shrunk together by `SCALE`.
 */
import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { RESTING_AIM } from '../../../../src/game_scene/field/buildingClips';
import { at, holding, inked, picture } from '../../../kit/nodes';
import king from '../../../tables/recipes/king';
import duel from '../../../tables/recipes/online/duel';

const COLUMNS = 10;
const STEP = { x: 114, y: 176 };
const SCALE = 0.62;

/** The ghost kings' table has every building of the game but the duel's scatter towers. */
const buildings = [...king.building_king, ...duel.building_1V1battle.filter(({ att_pram }) => att_pram)]
  .sort((a, b) => Number(a.max_level === 1) - Number(b.max_level === 1) || Number(a.id) - Number(b.id))
  .map(({ res, name }, i) => {
    // `res` is split at its underscores, and each piece names a picture, laid over the one before.
    // Pieces that end in `barrel` are turned to the resting aim.
    const parts = String(res)
      .split('_')
      .map((part) =>
        picture('_part', 'game', `buildingIcon/${part}`, { angle: part.endsWith('barrel') ? RESTING_AIM : 0 }),
      );
    // Columns run from -513 to 513 before shrinking, and index 10 opens the second row at 754.
    const x = ((i % COLUMNS) - (COLUMNS - 1) / 2) * STEP.x;
    const y = 930 - Math.floor(i / COLUMNS) * STEP.y;
    return at(x, y, holding({ name: '_building' }, ...parts, at(0, -64, inked('_name', String(name), 16))));
  });

const floor = Array.from({ length: 12 * 23 }, (_, i) => {
  const [column, row] = [i % 12, Math.floor(i / 12)];
  const boards = `floor/honey/${(column % 2) + 2 * (row % 2)}`;
  return at(-550 + column * 100, 1100 - row * 100, picture('_floor', 'gallery', boards));
});

/**
 * The floor is listed first, so that it lies under the buildings.
 */
export default {
  name: 'Buildings',
  children: [{ name: '_sheet', scaleX: SCALE, scaleY: SCALE, children: [...floor, ...buildings] }],
} satisfies NodeData;
