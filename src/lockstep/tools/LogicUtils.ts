import { CELL_LOGIC_HALF, CELL_LOGIC_WIDTH, CELL_WIDTH } from '../../foundation/define/LogicDefine';
import { type Cell, cellAt, type Point } from '../../foundation/grid/Cell';

/** A place in the match's units of length. A cell's own point is its middle. */
export interface LogicPoint {
  readonly x: number;
  readonly y: number;
}

/** Between cells, the match's units of length and the scene's pixels. */
export const LogicUtils = {
  indexToLogic: (index: number): number => index * CELL_LOGIC_WIDTH,

  /** The nearest cell; half-way points round up. */
  logicToIndex: (value: number): number => Math.floor((value + CELL_LOGIC_HALF) / CELL_LOGIC_WIDTH),

  logicToScene: (value: number): number => (value * CELL_WIDTH) / CELL_LOGIC_WIDTH,

  sceneToLogic: (pixels: number): number => (pixels * CELL_LOGIC_WIDTH) / CELL_WIDTH,

  indexToScene: (index: number): number => index * CELL_WIDTH,

  cellPos: ({ x, y }: Cell): Point => ({ x: x * CELL_WIDTH, y: y * CELL_WIDTH }),

  scenePos: ({ x, y }: LogicPoint): Point => ({ x: LogicUtils.logicToScene(x), y: LogicUtils.logicToScene(y) }),

  cellOf: ({ x, y }: LogicPoint): Cell => cellAt(LogicUtils.logicToIndex(x), LogicUtils.logicToIndex(y)),

  pointOf: ({ x, y }: Cell): LogicPoint => ({ x: x * CELL_LOGIC_WIDTH, y: y * CELL_LOGIC_WIDTH }),

  /** The distance, squared. */
  lenPow: (a: LogicPoint, b: LogicPoint): number => (a.x - b.x) * (a.x - b.x) + (a.y - b.y) * (a.y - b.y),

  subXY: (a: LogicPoint, b: LogicPoint): LogicPoint => ({ x: Math.abs(a.x - b.x), y: Math.abs(a.y - b.y) }),

  /** So far along the line from one point to another. For the screens, since it takes a root. */
  getPointFromTwoPointAndLine(from: LogicPoint, to: LogicPoint, length: number): LogicPoint {
    const distance = Math.sqrt(LogicUtils.lenPow(from, to));
    if (distance === length || distance === 0) return { x: to.x, y: to.y };
    return { x: from.x + ((to.x - from.x) * length) / distance, y: from.y + ((to.y - from.y) * length) / distance };
  },

  /** Whether two cells are at most so many columns and at most so many rows apart. */
  isWithin: (a: Cell, b: Cell, cells: number): boolean => Math.abs(a.x - b.x) <= cells && Math.abs(a.y - b.y) <= cells,
};
