/*
 * Lays out a gallery sheet in five rows: pets, pairs of pets, vehicles with their riders, ghosts
 * under the marks of skills, and loose things. `spread` spaces each row, whatever its length. The
 * floor is corridor on the left and boards on the right, so the rows are seen against both.
 */
import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { PET_SKIN_ANIM } from '../../../../src/foundation/define/GameDefine';
import { at, picture } from '../../../kit/nodes';
import { figure } from '../../../kit/skeleton/figure';
import vehicles from '../../game/art/vehicles';
import { floor } from '../pieces/figures';

/**
 * Shares a width of 700 evenly and puts each node in the middle of its part. Four nodes stand at
 * -262.5, -87.5, 87.5 and 262.5, a single one at 0, and an empty list gives no nodes.
 */
const spread = (y: number, nodes: NodeData[]): NodeData[] =>
  nodes.map((node, i) => at(((i + 0.5) / nodes.length - 0.5) * 700, y, node));

/**
 * The mark is listed after the ghost and so covers it. The aura is the one mark that carries a `z`
 * of its own, -1.
 */
const ghostWith = (mark: NodeData): NodeData => ({
  name: '_marked',
  children: [figure('_ghost', 'boss1', 'idle'), mark],
});

/** Pets, vehicles, and what skills put on the field. */
export default {
  name: 'Companions',
  children: [
    ...floor(0),
    ...spread(
      480,
      ['dog', 'cat'].flatMap((pet) =>
        Object.values(PET_SKIN_ANIM).map(({ skin, animation }) => figure('_pet', pet, animation, { skin })),
      ),
    ),
    ...spread(
      290,
      ['dogAndDog', 'dogAndCat', 'catAndCat'].map((pair) => figure('_pair', pair, '1')),
    ),
    ...spread(
      90,
      Object.keys(vehicles).map((path, i) => ({
        name: '_rider',
        children: [picture('_vehicle', 'game', path), at(0, 22, figure('_sleeper', `${i + 1}`, 'idle'))],
      })),
    ),
    ...spread(-200, [
      ghostWith(at(0, 84, picture('_ice', 'game', 'effect/ice'))),
      ghostWith(at(0, 50, picture('_vine', 'game', 'effect/vine'))),
      ghostWith(at(0, 100, figure('_paw', 'effect2', 'idle'))),
      ghostWith({ ...figure('_aura', 'rageAura', 'idle'), z: -1 }),
    ]),
    ...spread(-340, [
      figure('_soul', 'hun_2', 'idle'),
      figure('_snowball', 'hun', 'idle'),
      picture('_warning', 'game', 'snowWarning'),
      picture('_photo', 'game', 'PhotoPieces'),
      picture('_mark', 'game', 'effect/buffAttack'),
    ]),
  ],
} satisfies NodeData;
