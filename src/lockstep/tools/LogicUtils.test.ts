import { expect, test } from 'vitest';
import { CELL_LOGIC_HALF } from '../../foundation/define/LogicDefine';
import { LogicUtils } from './LogicUtils';

const { indexToLogic, logicToIndex, logicToScene, sceneToLogic, getPointFromTwoPointAndLine } = LogicUtils;

test.each([-1, 0, 1, 40])('cell %i reaches half a cell to either side, and the far edge is the next one’s', (cell) => {
  const offsets = [-CELL_LOGIC_HALF - 1, -CELL_LOGIC_HALF, 0, CELL_LOGIC_HALF - 1, CELL_LOGIC_HALF];
  expect(offsets.map((offset) => logicToIndex(indexToLogic(cell) + offset) - cell)).toEqual([-1, 0, 0, 0, 1]);
});

test('a cell is a hundred pixels, and fractions are kept', () => {
  expect([logicToScene(indexToLogic(3)), sceneToLogic(99)]).toEqual([300, 129_761.28]);
});

test('a point on the line between two others, which may be one and the same', () => {
  const from = { x: 10, y: 10 };
  const to = { x: 16, y: 2 };
  expect(getPointFromTwoPointAndLine(from, to, 5)).toEqual({ x: 13, y: 6 });
  expect(getPointFromTwoPointAndLine(from, to, 10)).toEqual(to);
  expect(getPointFromTwoPointAndLine(from, from, 5)).toEqual(from);
});
