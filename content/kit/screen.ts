import type { NodeData } from '../../src/engine/assets/PrefabData';
import { DESIGN } from '../../src/engine/fit';
import { group, pinToEdge, stretched } from './layout';
import { sliced, withParts } from './nodes';

/** The root of a screen: as large as the phone, with its origin in the middle. Ads know a screen by this name. */
export const screen = (name: string, children: readonly NodeData[]): NodeData =>
  withParts(stretched(group(name, children, DESIGN.width, DESIGN.height)), { type: 'AdEventComponent' });

/** Darkens the game and keeps touches from it. The screen's first child, unless it is an X_WINDOW, which gets its own. */
export function backdrop(name = '_backdrop'): NodeData {
  // The picture's clear rim lies outside the screen.
  const beyond = -4;
  const veil = sliced(name, 'panel/veil', DESIGN.width, DESIGN.height);
  const covering = pinToEdge({ top: beyond, bottom: beyond, left: beyond, right: beyond }, veil);
  return withParts(covering, { type: 'InputBlocker' }, { type: 'FadeIn' });
}
