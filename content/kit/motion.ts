import type { NodeData } from '../../src/engine/assets/PrefabData';
import { withParts } from './nodes';

/** The pieces of the kit move by themselves. These are for what a screen makes on its own. */

/** Gives way under the finger. */
export const squashing = (node: NodeData): NodeData => withParts(node, { type: 'Squash' });

/** For the one main button of a screen. */
export const breathing = (node: NodeData): NodeData => withParts(node, { type: 'Breathe' });

/** Springs up each time that it shows, so many seconds later, from this share of its size. */
export const popping = (node: NodeData, delay = 0, from?: number): NodeData =>
  withParts(node, { type: 'PopIn', delay, from });

/** Its children come one after the other each time that it shows. */
export const cascading = (node: NodeData): NodeData => withParts(node, { type: 'Cascade' });
