import { at, group, holding, looping, picture, screen, swing } from '../../../../../kit';
import { bedSlot, chat, duelBed, evening, foot, head, ownerMark, sideSwitch } from '../../../pieces/dormitory';

const Y = -60;

const first = bedSlot(0, { ...duelBed('blue'), sample: { res: '1', name: '我' } });
const second = bedSlot(1, { ...duelBed('red'), sample: { res: '2', name: '桃丸子' } });
const clash = looping(picture('_clash', 'game', 'rooms/duel/pillows'), swing('scale', 1, 1.08, 0.6));

export default screen('RoomSoleView', [
  ...evening(60),
  at(-178, Y, holding(first, ownerMark(-100, 240))),
  group('layout', [at(178, Y, holding(second, ownerMark(100, 240)))]),
  at(0, Y + 190, clash),
  ...head(),
  ...foot(sideSwitch('切换')),
  chat(),
]);
