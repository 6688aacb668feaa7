import { at, group, holding, screen } from '../../../../../kit';
import { bedSlot, bunk, chat, evening, foot, head, ownerMark } from '../../../pieces/dormitory';

const FRIENDS = [
  { res: '2', name: '桃丸子' },
  { res: '3', name: '薄荷' },
  { res: '4', name: '暖宝' },
];
const PLACES = [
  [176, 84],
  [-176, -196],
  [176, -196],
] as const;

const owner = holding(
  bedSlot(0, { ...bunk(0), sample: { res: '1', name: '我' }, canBeKicked: false }),
  ownerMark(-96, 150),
);

const others = FRIENDS.map((sample, i) => {
  const [x, y] = PLACES[i] ?? [0, 0];
  return at(x, y, bedSlot(i + 1, { ...bunk(i + 1), sample }));
});

export default screen('RoomView', [
  ...evening(110),
  at(-176, 84, owner),
  group('layout', others),
  ...head(),
  ...foot(),
  chat(),
]);
