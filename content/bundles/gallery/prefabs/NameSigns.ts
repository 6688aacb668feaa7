/*
 * Draws a grid of figures with a name sign over each. Type 0 is the plain sign, and title i of
 * TITLES has type i + 1.
 */
import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { TITLES } from '../../../art/titles/plates';
import { at } from '../../../kit/nodes';
import { figure } from '../../../kit/skeleton/figure';
import { nameSign } from '../../game/pieces/nameSign';
import { floor } from '../pieces/figures';

/** The names over the players' heads: without a title, and with each. */
export default {
  name: 'NameSigns',
  children: [
    ...floor(0),
    ...[0, ...TITLES.map((_, i) => i + 1)].map((type) => {
      // Three to a row: type 4 gives column 1 and row 1, so it stands at (0, 160).
      const [column, row] = [type % 3, Math.floor(type / 3)];
      // The skin is type + 1, so neighbours look different.
      const player = {
        name: '_player',
        children: [at(0, -56, figure('_figure', `${type + 1}`, 'idle')), at(0, 110, nameSign(type))],
      };
      return at((column - 1) * 230, 420 - row * 260, player);
    }),
  ],
} satisfies NodeData;
