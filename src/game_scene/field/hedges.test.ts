/*
 * Draws a small map as text, turns its rows into the columns that `hedgesOn` reads, and compares
 * the cells it picks.
 */
import { expect, test } from 'vitest';
import { hedgesOn } from './hedges';
import { LAWN } from './Tiles';

const TILES: Record<string, number> = { ' ': LAWN, '.': 1, '#': 7 };

test('hedges grow around a lawn that a corridor encloses, not along the garden', () => {
  const drawing = [
    '         ', //
    ' ....... ',
    ' .   ..# ',
    ' .   .#  ',
    ' .   ... ',
    ' ....... ',
    '         ',
  ];
  const columns = [...(drawing[0] ?? '')].map((_, x) => drawing.map((row) => TILES[row[x] ?? ' '] ?? LAWN));
  const hedges = hedgesOn(columns).map(({ x, y }) => `${x},${y}`);
  // 3,3 touches no corridor, and is here because all four cells beside it are edges.
  expect(hedges.toSorted()).toEqual(['2,2', '2,3', '2,4', '3,2', '3,3', '3,4', '4,2', '4,3', '4,4']);
});
