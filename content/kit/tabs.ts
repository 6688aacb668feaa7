/*
 * Builds each tab with both of its faces at once, so that a switch needs no new nodes, only
 * another active "_on". The caption is in both faces, so a change of its text must reach both
 * labels.
 */
import type { NodeData } from '../../src/engine/assets/PrefabData';
import { type IconName, icon } from './icons';
import { group, row } from './layout';
import { squashing } from './motion';
import { at, hidden, holding, sliced } from './nodes';
import { text } from './texts';

export interface Tab {
  readonly name: string;
  readonly caption: string;
  readonly icon?: IconName;
}

const FACES = {
  off: { height: 82, style: 'name', icon: 38, letters: 22 },
  on: { height: 94, style: 'label', icon: 46, letters: 25 },
} as const;

/** A row of tabs that share a width. The chosen look of each is its child "_on", which covers the other while active. */
export function tabs(width: number, all: readonly Tab[], chosen = 0, name = '#tabs'): NodeData {
  const each = width / all.length;
  const one = (tab: Tab, i: number): NodeData => {
    const on = face('on', tab, each);
    // With `chosen` outside the list, such as -1, each "_on" starts hidden.
    return squashing(group(tab.name, [face('off', tab, each), i === chosen ? on : hidden(on)], each, FACES.on.height));
  };
  return row(all.map(one), { name, gap: 0 });
}

function face(state: keyof typeof FACES, tab: Tab, width: number): NodeData {
  const { height, style, icon: size, letters } = FACES[state];
  const plate = sliced(`_${state}`, `tab/${state}`, width, height);
  // Without an icon the letters grow by 8: 22 becomes 30, and 25 becomes 33.
  const words = text('_label', tab.caption, style, { size: tab.icon ? letters : letters + 8, width: width - 20 });
  if (!tab.icon) return holding(plate, words);
  // At a height of 94, the icon sits about 16 above the middle and the words 22 below.
  return holding(plate, at(0, height * 0.17, icon(tab.icon, size)), at(0, -height * 0.23, words));
}
