import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { TITLES } from '../../../art/titles/plates';
import { at, group, hidden, holding, picture, text } from '../../../kit';
import { frame } from '../../../kit/nodes';

/** The rank's emblem and the title's crest stand so far outside of the name. */
const BESIDE = 22;
const SAMPLE_WIDTH = 100;

/**
 * A player's name as it hangs over his figure. Without a title (0) there is no board. `NamePlate` writes the name, and puts
 * the ends to where it ends.
 */
export function nameSign(type: number): NodeData {
  const title = TITLES[type - 1];
  const board = (part: string): string => `nameBoard/${type}/${part}`;
  const end = title
    ? [
        at(-12, -2, { ...picture('_wing', 'game', board('wing')), anchorX: 0.765, anchorY: 0.242 }),
        { ...picture('_end', 'game', board('end')), anchorX: 0.9 },
      ]
    : [];
  const middle: NodeData = title
    ? {
        name: 'M',
        width: SAMPLE_WIDTH,
        height: 40,
        parts: [{ type: 'Sprite', mode: 'sliced', sizeMode: 'own', frame: frame('game', board('middle')) }],
      }
    : { name: 'M' };
  const emblem = holding(
    picture('gradeIcon', 'game', 'gradeIcon/1'),
    at(12, -12, hidden(text('labGrade', '12', 'label', { size: 18 }))),
  );
  const crest = title ? [at(BESIDE, 6, picture('_crest', 'game', board('crest')))] : [];
  // The best wave in hell.
  const count = text('labCount', '50', 'label', { size: 18 });
  return group(`skinName${type}`, [
    at(-SAMPLE_WIDTH / 2, 0, group('L', end)),
    at(SAMPLE_WIDTH / 2, 0, { ...group('R', end), scaleX: -1 }),
    middle,
    at(-SAMPLE_WIDTH / 2, 0, group('FL', [at(-BESIDE, 2, emblem)])),
    at(SAMPLE_WIDTH / 2, 0, group('FR', [...crest, at(BESIDE, -14, title?.isOfHell ? count : hidden(count))])),
    { name: 'loaderIcon', active: false },
    text('labName', '梦友一号', 'label', { size: 22 }),
  ]);
}
