/*
 * Builds three sample places and checks by their numbers alone that badge and card don't overlap.
 */
import { expect, test } from 'vitest';
import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { bunk, duelBed, place } from './beds';

const below = (node: NodeData): NodeData[] => [node, ...(node.children ?? []).flatMap(below)];

test.each([
  ['large', bunk(0)],
  ['small', bunk(0, 0.6)],
  ["duel's", duelBed('red')],
])("on a %s bed the owner's badge stands above the card with his name, which is short of room", (_, bed) => {
  const parts = below(place(0, bed, { res: '1', name: '', isOwner: true }));
  const edge = (name: string, side: number): number => {
    const { y = 0, height = 0 } = parts.find((part) => part.name === name) ?? {};
    return y + (side * height) / 2;
  };
  // The badge's middle lies 47 above the card's, and the card reaches 27 up, so a badge higher
  // than 40 fails.
  expect(edge('houseOwner', -1)).toBeGreaterThanOrEqual(edge('card', 1));
});
