import { fill, stroke } from '../../draw';
import { colours } from '../../palette';
import { roundRect } from '../../paths';
import { cellBoards } from '../boards';
import { corridor } from '../corridor';
import { lamp } from '../furniture';
import { lawn } from '../lawn';
import { wall } from '../wall';
import { DOORMAT, type MapSkin } from './MapSkin';

/** The old dormitory: creaking boards, panelled walls and night lights, with a lawn around it. */
export const dormitory: MapSkin = {
  corridor: corridor(),
  room: cellBoards('honey'),
  outside: lawn(),
  wall: (neighbours) => wall(neighbours, 'panel'),
  lamp: lamp(),
  doormat:
    fill(DOORMAT, '#7a4a3a') +
    `<g stroke-dasharray="7 7">${stroke(roundRect(-23, -15, 46, 30, 4), '#c98a5e', 3)}</g>` +
    stroke(DOORMAT, colours.ink, 3),
  // Where a bed has been eaten, its stitches tell the mat from a hole in the floor.
  bedMat:
    fill(roundRect(3, 8, 94, 90, 22), '#9c3a58') +
    fill(roundRect(6, 8, 88, 86, 20), '#e25f78') +
    `<g stroke-dasharray="11 9">${stroke(roundRect(16, 18, 68, 66, 13), '#ffe0b4', 4)}</g>`,
};
