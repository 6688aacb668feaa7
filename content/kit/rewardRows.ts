import type { NodeData } from '../../src/engine/assets/PrefabData';
import { card, cardArt } from './cards';
import { droppingRow } from './lists';
import { at } from './nodes';
import { text } from './texts';

const MARGIN = 16;

export interface RewardRow {
  /** What there is to get, on a tinted square at the left. */
  readonly prize: readonly NodeData[];
  /** What must be done for it. The label is "labTask". */
  readonly task: string;
  /** How far the player is: a text or a bar below the task. */
  readonly progress: NodeData;
  /** A button or a sign at the right end. */
  readonly action: NodeData;
  readonly width?: number;
  readonly height?: number;
}

/** A task and its reward, for a `dropping` list. */
export function rewardRow(
  name: string,
  { prize, task, progress, action, width = 620, height = 136 }: RewardRow,
): NodeData {
  const square = height - 2 * MARGIN;
  const left = square + 2 * MARGIN - width / 2;
  const right = width / 2 - MARGIN - (action.width ?? 0);
  const face = card('#face', width, height, [
    at(MARGIN + (square - width) / 2, 2, cardArt('earning', prize, square)),
    at(left, 26, text('labTask', task, 'name', { size: 28, align: 'left', width: right - left - MARGIN / 2 })),
    at(left + (progress.width ?? 0) * (progress.anchorX ?? 0.5), -20, progress),
    at(right + (action.width ?? 0) / 2, 0, action),
  ]);
  return droppingRow(name, face);
}
