/*
 * Lays out the room for one boss against six sleepers: the lair on top and two rows of three beds
 * below, with sample members in them.
 */
import { at, group, screen } from '../../../../../kit';
import { bunk, lair, type Member, place } from '../../../pieces/beds';
import { chat, evening, foot, head, sideSwitch } from '../../../pieces/dormitory';

const COLUMNS = [-230, 0, 230];
const ROWS = [-84, -302];
const SIZE = 0.68;

const SLEEPERS: (Member | undefined)[] = [
  { res: '1', name: '我', isOwner: true, isMine: true },
  { res: '2', name: '桃丸子' },
  { res: '3', name: '薄荷' },
  { res: '4', name: '暖宝' },
  { res: '5', name: '卷哥' },
  undefined,
];

const beds = ROWS.flatMap((y, row) =>
  COLUMNS.map((x, column) => {
    // Counts row by row: the last bed is 1 × 3 + 2 = 5, whose member is undefined. Place 0 belongs
    // to the lair, hence i + 1 below.
    const i = row * COLUMNS.length + column;
    return at(x, y, place(i + 1, bunk(i, SIZE), SLEEPERS[i]));
  }),
);

export default screen('RoomMatchView', [
  ...evening(176),
  at(0, 146, place(0, lair(), { res: 'boss_1', name: '晚睡的小明' })),
  group('layout', beds),
  ...head(),
  ...foot(sideSwitch('成为噬眠者')),
  chat(),
]);
