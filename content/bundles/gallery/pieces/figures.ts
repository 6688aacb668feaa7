/*
 * Lays out floors and rows of figures for the gallery's sheets. Both turn a running index into a
 * place: the remainder gives the column, the division the row.
 */
import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { ghostSkins, sleeperSkins } from '../../../art/skins';
import { at, picture } from '../../../kit/nodes';
import { figure } from '../../../kit/skeleton/figure';

const COLUMNS = 6;
const [CELL_WIDTH, CELL_HEIGHT] = [116, 180];

export const scaled = (scale: number, node: NodeData): NodeData => ({ ...node, scaleX: scale, scaleY: scale });

/** Tiles over the whole screen: the corridor, and boards to the right of `boardsFrom`. */
export function floor(boardsFrom = Infinity): NodeData[] {
  return Array.from({ length: 10 * 16 }, (_, i) => {
    const [column, row] = [i % 10, Math.floor(i / 10)];
    const x = -450 + column * 100;
    // Twice the row's parity plus the column's picks one of four boards: column 3 in row 1 gives
    // `floor/honey/3`. No x exceeds the default `Infinity`, so without an argument all is
    // corridor.
    const path = x > boardsFrom ? `floor/honey/${(row % 2) * 2 + (column % 2)}` : 'floor/corridor';
    return at(x, 750 - row * 100, picture('_floor', 'gallery', path));
  });
}

/** Every sleeper and every ghost, in rows that fill the screen. */
export function allSkins(): NodeData[] {
  // Numeric order puts 10 after 9, not after 1.
  const sleepers = Object.keys(sleeperSkins).sort((a, b) => a.localeCompare(b, 'en', { numeric: true }));
  const ghosts = Object.keys(ghostSkins).map((order) => `boss${order}`);
  return [...sleepers, ...ghosts].map((path, i) => {
    // Columns run from -290 to 290. Index 6 opens the second row, at 470 - 180 = 290.
    const [x, y] = [((i % COLUMNS) - (COLUMNS - 1) / 2) * CELL_WIDTH, 470 - Math.floor(i / COLUMNS) * CELL_HEIGHT];
    return at(x, y, scaled(i < sleepers.length ? 0.7 : 0.58, figure('_figure', path, 'idle')));
  });
}
