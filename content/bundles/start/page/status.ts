/*
 * Builds the two states of the loading page's status area as prefab data: progress returns loose
 * nodes for the caller to place, failure a single hidden group for the same place. Both get their
 * sliced pictures through plate.
 */
import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { at, group, hidden, popping, squashing, text, withParts } from '../../../kit';
import { filling } from './pieces';

const BAR = { width: 560, y: -26 };
const LETTER = 36;

const plate = (name: string, path: string, width: number, height: number, children: NodeData[] = []): NodeData => ({
  ...group(name, children, width, height),
  parts: [filling(path, 'sliced')],
});

/** The hopping letters, the bar and the line on it. */
export function progress(): NodeData[] {
  // Centres the letters on 0 at a pitch of 38: the five stand at -76, -38, 0, 38 and 76.
  const letters = [...'好梦加载中'].map((letter, i, { length }) =>
    at((i - (length - 1) / 2) * (LETTER + 2), 0, text('_letter', letter, 'label', { size: LETTER })),
  );
  const length = BAR.width - 12;
  // As anchorX is 0, x is the fill's left end: 548 long from -274, it leaves 6 free at either end
  // of the bar's 560.
  const fill = { ...at(-length / 2, 2, plate('_fill', 'progress/fill', length, 42)), anchorX: 0 };
  const bar = plate('progressBar', 'progress/back', BAR.width, 58, [fill]);
  return [
    at(0, 36, group('layoutLabAnim', letters)),
    at(0, BAR.y, withParts(bar, { type: 'ProgressBar', bar: { node: './_fill' }, progress: 0.7 })),
    at(0, BAR.y + 2, text('labProgress', '正在布置宿舍 70%', 'caption', { size: 24, width: length })),
  ];
}

/** Takes the place of all that when something can't be loaded. */
export function failure(): NodeData {
  const message = text('labFailure', '网络好像睡着了\n请检查网络后再试一次', 'label', { size: 28, width: 640 });
  const caption = at(0, 8, text('_label', '再试一次', 'label', { size: 42 }));
  const retry = squashing(plate('btnRetry', 'button', 320, 106, [caption]));
  return hidden(popping(group('nodeFailure', [at(0, 64, { ...message, height: 72 }), at(0, -31, retry)])));
}
