/*
 * Draws small maps as text, turns them into online map files and compares parts of the result. A
 * drawing goes through `drawnMap` with the legend, then into a `Plan`, then through
 * `onlineMapFile`. The drawings start with the top row, while the expected cells count y from the
 * bottom, so the two have to be read in opposite directions.
 */
import { expect, test } from 'vitest';
import { DIR, OBJ } from '../../../src/foundation/define/GameDefine';
import { drawnMap, type Legend } from './drawnMap';
import { onlineMapFile } from './onlineMapFile';
import { Plan } from './Plan';

const LEGEND: Legend = {
  T: ['_', { buildid: 301 }],
  R: ['g', { camp: 2 }],
  L: ['f', { cloudid: 7 }],
  C: ['_', { cloud: 7 }],
};

const fileOf = (drawing: string) => onlineMapFile(new Plan(drawnMap(drawing, LEGEND)));

test('grids are lists of columns, and everything lies in rows that count from the bottom', () => {
  const file = fileOf(`
    ~#####
    ~#bbu#
    ~#_T_#
    ~#^###
    ~#.sR#
    ~#####`);
  const door = { x: 2, y: 2, dir: DIR.LEFT, arrow: DIR.UP };
  // Column 2 of the drawing, read upwards, is wall, corridor, door, room floor, bed and wall: 0,
  // 1, 5, 2, 3, 0.
  expect(file.arrLogic.map((column) => column.join(''))).toEqual([
    '000000',
    '000000',
    '015230',
    '010230',
    '060270',
    '000000',
  ]);
  // The pictures are those of the editor's view, which the scene turns back: a wall's corners keep their places.
  expect(file.arrRes.slice(0, 3)).toEqual([
    [2, 2, 2, 2, 2, 2],
    [14, 9, 18, 10, 10, 16],
    [5, 1, 3, 4, 11, 5],
  ]);
  expect(file).toMatchObject({
    startPosition: { x: 3, y: 1 },
    homes: [{ x: 4, y: 1, camp: 2 }],
    unlocks: [{ x: 4, y: 4 }],
    arrDoors: [door],
  });
  expect(file.fogCells).toBeUndefined();

  const [room] = file.arrRooms;
  expect(room?.cells).toEqual([
    { x: 2, y: 3, len: 1 },
    { x: 3, y: 3, len: 2 },
    { x: 4, y: 3, len: 3 },
    { x: 4, y: 4, len: 4 },
  ]);
  // These are the walls straight beside a cell of the room, beds included; the corners are not
  // among them.
  expect(room?.walls.map(({ len }) => len)).toEqual([1, 2, 2, 3, 3, 4, 4, 5, 5]);
  expect(room?.beds).toEqual([
    { x: 2, y: 4, initBuilds: [{ id: 301, x: 3, y: 3 }] },
    { x: 3, y: 4 },
  ]);
});

test('the small room is part of its bedroom, whose first door stays the one on the corridor', () => {
  const file = fileOf(`
    #######
    #b_>mm#
    #^#####
    #.....#`);
  const [room, ...others] = file.arrRooms;
  expect(others).toEqual([]);
  expect(room?.doors.map(({ x, y, state }) => [x, y, state])).toEqual([
    [1, 1, undefined],
    [3, 2, true],
  ]);
  // The distance counts from the door at 1, 1: cell 4, 2 is 3 + 1 = 4 away, though the small
  // room's door is right beside it.
  expect(room?.cells).toEqual([
    { x: 2, y: 2, len: 2 },
    { x: 4, y: 2, len: 4, state: true },
    { x: 5, y: 2, len: 5, state: true },
  ]);
  expect(file.arrLogic[2]?.[2]).toBe(OBJ.FLOOR);
});

test('fog and clouds lie where they are painted', () => {
  const { fogCells, clouds } = fileOf(`
    LF
    _C`);
  // `F` has no cloudid of its own and gets 0.
  expect(fogCells).toEqual([
    [null, { lock: 1, cloudid: 7 }],
    [null, { lock: 2, cloudid: 0 }],
  ]);
  expect(clouds).toEqual([[{ x: 1, y: 0, cloudid: 7 }]]);
});
