import { place } from '../../../art/draw';
import { boards } from '../../../art/map/boards';
import { corridor } from '../../../art/map/corridor';
import type { Picture, Pictures } from '../../../art/Picture';

const CELL = 100;
/** A multiple of 5: only those fall on whole pixels of the atlas, and a cell's edge between two pixels shows as a seam. */
const MARGIN = 25;

const floor = (drawing: string): Picture => ({
  svg: place(MARGIN, 0, drawing),
  width: CELL + 2 * MARGIN,
  height: CELL,
});

const honey = (column: number, row: number): Picture => floor(place(-CELL * column, -CELL * row, boards()));

/** The ground on which the sheets show figures and buildings. Boards repeat after two cells: 2 and 3 lie in the odd rows. */
export default {
  'floor/corridor': floor(corridor()),
  'floor/honey/0': honey(0, 0),
  'floor/honey/1': honey(1, 0),
  'floor/honey/2': honey(0, 1),
  'floor/honey/3': honey(1, 1),
} satisfies Pictures;
