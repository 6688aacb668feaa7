import type { NodeData } from '../../src/engine/assets/PrefabData';
import { group } from './layout';
import { popping } from './motion';
import { at, hidden, holding, sized } from './nodes';
import { text } from './texts';

/** The ribbon over a result: red for a win, purple for a loss. */
export function banner(
  words: string,
  colour: 'red' | 'purple' = 'red',
  { name = '#banner', labelName = '_label' } = {},
): NodeData {
  const ribbon = sized(name, 'common', `ribbon/${colour}`, 644, 184);
  return popping(holding(ribbon, text(labelName, words, 'banner', { width: 420 })));
}

/** The place for a star. Its child "_won" springs onto it, so many seconds after it has become active. */
export function star(name: string, size: number, won = true, delay = 0): NodeData {
  const gold = popping(sized('_won', 'common', 'star/won', size), delay, 0);
  return holding(sized(name, 'common', 'star/missing', size), won ? gold : hidden(gold));
}

/** Three stars in an arc, "_star0" to "_star2", that are won one after the other. */
export function threeStars(name: string, won = 3): NodeData {
  const place = (i: number): NodeData => {
    const side = i - 1;
    const one = star(`_star${i}`, side ? 124 : 160, i < won, 0.25 + 0.15 * i);
    return { ...at(side * 128, side ? -30 : 0, one), angle: -14 * side };
  };
  return group(name, [0, 1, 2].map(place), 380, 160);
}

/** Streams of light behind a prize, for the code to turn. */
export const rays = (size: number, name = '_rays'): NodeData => sized(name, 'common', 'shine/rays', size);

export const glow = (size: number, name = '_glow'): NodeData => sized(name, 'common', 'shine/glow', size);
