import { centred } from '../../../art/boxes';
import { place } from '../../../art/draw';
import { boards, woods } from '../../../art/map/boards';
import { cellMark } from '../../../art/map/cellMark';
import { corridor } from '../../../art/map/corridor';
import { lamp, rug } from '../../../art/map/furniture';
import { doorArrow, firstAidBox, ghostHome, ownMark } from '../../../art/map/marks';
import { wall } from '../../../art/map/wall';
import { SHADOW_DEPTH } from '../../../art/map/wallShadow';
import type { Picture, Pictures } from '../../../art/Picture';

/**
 * All pictures of cells have their cell in the middle. What they add around it is a multiple of 5: only those fall on
 * whole pixels of the atlas, and a cell's edge between two pixels shows as a seam.
 */
const CELL = 100;

/** Side walls are narrower than their cells: the floor beside them reaches this far under them. */
const UNDER_WALL = 25;

const floor = (drawing: string): Picture => ({
  svg: place(UNDER_WALL, 0, drawing),
  width: CELL + 2 * UNDER_WALL,
  height: CELL,
});

const pictures: Record<string, Picture> = {
  'floor/corridor': floor(corridor()),
  'cell/free': centred(CELL, CELL, cellMark(false)),
  'cell/chosen': centred(CELL, CELL, cellMark(true)),
  'mode/curebg': centred(180, 180, ghostHome()),
  'mode/curebox': centred(70, 70, firstAidBox()),
  'map/arrow': centred(60, 48, doorArrow()),
  'map/you': centred(70, 84, ownMark()),
  lamp: centred(100, 100, lamp()),
  rug: centred(308, 224, rug()),
};

// Boards repeat after two cells: "floor/honey/0" and "1" lie in the even rows, "2" and "3" in the odd ones.
for (const wood of woods) {
  for (const part of [0, 1, 2, 3]) {
    const [column, row] = [part % 2, Math.floor(part / 2)];
    pictures[`floor/${wood}/${part}`] = floor(place(-CELL * column, -CELL * row, boards(wood)));
  }
}

// The number of a wall tells where it goes on: 1 north, 2 east, 4 south and 8 west, added up.
for (const face of ['panel', 'brick'] as const) {
  for (let sides = 0; sides < 16; sides++) {
    const neighbours = {
      north: (sides & 1) > 0,
      east: (sides & 2) > 0,
      south: (sides & 4) > 0,
      west: (sides & 8) > 0,
    };
    pictures[`wall/${face}/${sides}`] = {
      svg: place(0, SHADOW_DEPTH, wall(neighbours, face)),
      width: CELL,
      height: CELL + 2 * SHADOW_DEPTH,
    };
  }
}

export default pictures satisfies Pictures;
