/*
 * Lines up four game cells around the origin and adds the component that runs the row.
 */
import { at, group, withParts } from '../../../kit';
import { CELL, sampleCells } from '../pieces/gameCell';

const GAP = 12;
const COUNT = 4;
/**
 * From one cell's middle to the next; four cells stand at -1.5, -0.5, 0.5 and 1.5 steps.
 */
const STEP = CELL.width + GAP;

/** A row of our other games. */
export default withParts(
  group(
    'KavoAdItemList',
    sampleCells(COUNT).map((cell, i) => at((i - (COUNT - 1) / 2) * STEP, 0, cell)),
    COUNT * STEP,
    CELL.height,
  ),
  { type: 'KavoAdItemList' },
);
