import { at, group, withParts } from '../../../kit';
import { CELL, sampleCells } from '../pieces/gameCell';

/** The code makes the ground as high as the games that show, with this around and between them. */
const GAP = 20;
const COUNT = 3;

/** A column of our other games, which hangs down from its origin. */
export default withParts(
  group(
    'KavoAdItemListVertical',
    [
      { ...group('verticalBgNode', [], CELL.width, COUNT * (CELL.height + GAP) + GAP), anchorY: 1 },
      ...sampleCells(COUNT).map((cell, i) => at(0, -GAP - CELL.height / 2 - i * (CELL.height + GAP), cell)),
    ],
    CELL.width,
    CELL.height,
  ),
  { type: 'KavoAdItemList' },
);
