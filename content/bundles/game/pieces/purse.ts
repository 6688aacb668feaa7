import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { at, digits, group, icon, pin, sliced } from '../../../kit';

/** The player's counters. The dialogs that darken the HUD have them too, in the same place. */

export const [COUNTER_WIDTH, COUNTER_HEIGHT] = [200, 64];

/** The first line is 0. */
export const inCorner = (line: number, node: NodeData): NodeData =>
  pin({ left: 10, top: 16 + line * COUNTER_HEIGHT }, node);

export const coinCounter = inCorner(0, counter('imgCoin', 'coin', 'labCoin'));
export const energyCounter = inCorner(1, counter('imgStamina', 'energy', 'labStamina'));

/** The kit's counter, with digit pictures: these numbers change many times a second. */
function counter(name: string, kind: 'coin' | 'energy', labelName: string): NodeData {
  const pill = sliced('_pill', 'pill', COUNTER_WIDTH - 20, 58);
  const parts = [at(10, -2, pill), at(-72, 0, icon(kind, 64)), at(23, 0, digits(labelName))];
  return group(name, parts, COUNTER_WIDTH, COUNTER_HEIGHT);
}
