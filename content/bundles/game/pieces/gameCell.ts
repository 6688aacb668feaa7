/*
 * Builds an empty touch card with slots for icon and name, and lists of such cells as samples.
 */
import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { at, card, group, text, withParts } from '../../../kit';

/**
 * Card and outer group share this size; the name gets 16 less, so 116.
 */
export const CELL = { width: 132, height: 140 };

/** One of our other games: its icon, and its name below. */
export const gameCell = (name: string): NodeData =>
  withParts(
    group(
      name,
      [
        card('NodeTouch', CELL.width, CELL.height, []),
        at(0, 16, group('SprIcon', [], 100, 100)),
        at(0, -51, group('SprNameBg', [text('LabName', '小游戏', 'body', { width: CELL.width - 16 })])),
      ],
      CELL.width,
      CELL.height,
    ),
    { type: 'KavoAdItem' },
  );

/**
 * Names count up from game0; a count of 0 gives an empty list.
 */
export const sampleCells = (count: number): NodeData[] => Array.from({ length: count }, (_, i) => gameCell(`game${i}`));
