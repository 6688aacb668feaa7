import type { NodeData } from '../../src/engine/assets/PrefabData';
import { type IconName, icon } from './icons';
import { at, hidden, holding, sized, sliced } from './nodes';
import { text } from './texts';

/** A piece keeps to itself unless it, or its label, is given a name. */
export interface Names {
  name?: string;
  labelName?: string;
}

export type TagColour = 'red' | 'orange' | 'green' | 'blue' | 'purple';

/** A small coloured label: "new", "limited", a ghost's level. It is as wide as these words need. */
export const tag = (words: string, colour: TagColour, names: Names = {}): NodeData =>
  labelled(`tag/${colour}`, Math.max(62, lengthOf(words, 21) + 30), 40, words, { name: '#tag', ...names });

/** The yellow field with a building's level. */
export function badge(level: number, { name = '#badge', labelName = '_label' }: Names = {}): NodeData {
  return holding(sliced(name, 'badge', 42, 34), text(labelName, String(level), 'name', { size: 20, width: 30 }));
}

/** Somebody's name, readable on any ground. */
export const namePlate = (words: string, width = 150, names: Names = {}): NodeData =>
  labelled('tag/name', width, 38, words, { name: '#plate', ...names });

/** What something costs, beside its button or on its corner. */
export function priceTag(
  currency: IconName,
  price: string,
  { name = '#price', labelName = '_label', iconName = '_icon' } = {},
): NodeData {
  const width = Math.max(100, lengthOf(price, 25) + 72);
  const words = text(labelName, price, 'gain', { size: 25, width: width - 62 });
  return holding(
    sliced(name, 'tag/price', width, 48),
    at(29 - width / 2, 0, icon(currency, 38, iconName)),
    at(17, 0, words),
  );
}

/** A jagged seal on an offer: "×2". */
export function seal(words: string, { name = '#seal', labelName = '_label' }: Names = {}): NodeData {
  const label = text(labelName, words, 'label', { size: 34, width: 64 });
  return { ...holding(sized(name, 'common', 'mark/burst', 100), label), angle: -10 };
}

/** Something new waits here. Hidden until `setBtnDot` shows it; `setDot` looks for the name "_imgDot". */
export const dot = (name = 'imgDot'): NodeData => hidden(sized(name, 'common', 'dot', 28));

/** A red dot with a number, hidden like the other. */
export function countDot(count: number, { name = 'imgDot', labelName = '_label' }: Names = {}): NodeData {
  return hidden(
    holding(sized(name, 'common', 'dot/count', 38), text(labelName, String(count), 'caption', { size: 19 })),
  );
}

function labelled(
  path: string,
  width: number,
  height: number,
  words: string,
  names: Names & { name: string },
): NodeData {
  const label = text(names.labelName ?? '_label', words, 'caption', { width: width - 20 });
  return holding(sliced(names.name, path, width, height), label);
}

/** Near enough: the build has no font to measure with. */
const lengthOf = (words: string, size: number): number =>
  Math.round([...words].reduce((sum, letter) => sum + (/\p{Script=Han}/u.test(letter) ? size : size * 0.6), 0));
