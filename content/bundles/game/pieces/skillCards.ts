import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { at, card, cardArt, group, SPACE } from '../../../kit';

export const CARD_WIDTH = 600;
/** Where the words beside a card's picture begin. */
export const WORDS_LEFT = -136;

/** A picture that the code chooses. */
export const blank = (name: string, scale = 1): NodeData => ({
  name,
  scaleX: scale,
  scaleY: scale,
  parts: [{ type: 'Sprite' }],
});

/** So many cards below each other, with the picture at the left. The code drops each one's "all" into its place. */
export function cards(
  count: number,
  height: number,
  picture: readonly NodeData[],
  rest: readonly NodeData[],
): NodeData {
  const all = card('all', CARD_WIDTH, height, [at(-218, 3, cardArt('dark', picture, 128)), ...rest]);
  const placeOf = (i: number): number => ((count - 1) / 2 - i) * (height + SPACE.tight);
  return group(
    'content',
    Array.from({ length: count }, (_, i) => at(0, placeOf(i), group('item', [all]))),
  );
}
