import type { NodeData } from '../../src/engine/assets/PrefabData';
import { tones } from '../art/palette';
import type { CardArt } from '../art/ui/card';
import { type IconName, icon } from './icons';
import { at, holding, sliced } from './nodes';
import { text } from './texts';

/** A white card on a panel; a locked one is greyed. */
export const card = (
  name: string,
  width: number,
  height: number,
  children: readonly NodeData[],
  { locked = false } = {},
): NodeData => sliced(name, locked ? 'card/locked' : 'card', width, height, { children });

/** The tinted square behind the picture on a card. */
export const cardArt = (kind: CardArt, children: readonly NodeData[], size = 116, name = '#art'): NodeData =>
  sliced(name, `card/art/${kind}`, size, size, { children });

/** A small figure on a card, such as damage or range. */
export function chip(
  kind: IconName,
  figure: string,
  { name = '#chip', labelName = '_label', width = 0 } = {},
): NodeData {
  const size = 18;
  const whole = width || Math.round(54 + figure.length * size * 0.66);
  const words = text(labelName, figure, 'body', { size, colour: tones.purple.shade });
  return holding(sliced(name, 'tag/figure', whole, 36), at(21 - whole / 2, 0, icon(kind, 24)), at(12, 0, words));
}

/** A card with a picture, what is counted, and how much of it. */
export function statCard(picture: NodeData, caption: string, figure: string, labelName = '_label'): NodeData {
  const [x, width] = [28, 108];
  return card('#stat', 190, 108, [
    at(-55, 2, picture),
    at(x, 22, text('_caption', caption, 'body', { size: 21, width })),
    at(x, -13, text(labelName, figure, 'name', { width })),
  ]);
}
