import { at, group, screen } from '../../../../../kit';
import { bunk, place } from '../../../pieces/beds';
import { chat, evening, foot, head } from '../../../pieces/dormitory';

const [X, BACK, FRONT] = [176, 104, -226];

/** The owner always has the first bed, and nobody can turn him out. */
const owner = place(0, bunk(0), { res: '1', name: '我', isOwner: true, isMine: true }, false);

export default screen('RoomView', [
  ...evening(130),
  at(-X, BACK, owner),
  group('layout', [
    at(X, BACK, place(1, bunk(1), { res: '2', name: '桃丸子' })),
    at(-X, FRONT, place(2, bunk(2), { res: '3', name: '薄荷' })),
    at(X, FRONT, place(3, bunk(3))),
  ]),
  ...head(),
  ...foot(),
  chat(),
]);
