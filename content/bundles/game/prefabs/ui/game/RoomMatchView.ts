import { at, group, holding, screen } from '../../../../../kit';
import { bedSlot, bunk, chat, evening, foot, head, lair, ownerMark, sideSwitch } from '../../../pieces/dormitory';

const SCALE = 0.72;
const COLUMNS = [-228, 0, 228];
const ROWS = [-44, -248];

const SLEEPERS = [
  { res: '1', name: '我' },
  { res: '2', name: '桃丸子' },
  { res: '3', name: '薄荷' },
  { res: '4', name: '暖宝' },
  { res: '5', name: '卷哥' },
  { res: '6', name: '阿毛' },
];

const ghost = holding(bedSlot(0, { ...lair(), sample: { res: 'boss_1', name: '小礼帽' } }), ownerMark(-96, 150));

const sleepers = SLEEPERS.map((sample, i) =>
  at(
    COLUMNS[i % 3] ?? 0,
    ROWS[Math.floor(i / 3)] ?? 0,
    holding(bedSlot(i + 1, { ...bunk(i, SCALE), sample }), ownerMark(-60, 110)),
  ),
);

export default screen('RoomMatchView', [
  ...evening(160),
  at(0, 196, ghost),
  group('layout', sleepers),
  ...head(),
  ...foot(sideSwitch('成为噬眠者')),
  chat(),
]);
