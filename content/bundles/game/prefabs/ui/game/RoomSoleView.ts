/*
 * Lays out the room for a duel: a blue and a red bed face each other across a rug and slippers,
 * with the pulsing pillows above.
 */
import { at, group, looping, screen, swing } from '../../../../../kit';
import { drawn } from '../../../../start/page/pieces';
import { duelBed, place, roomPicture } from '../../../pieces/beds';
import { chat, evening, foot, head, sideSwitch } from '../../../pieces/dormitory';

/**
 * The beds stand at -X and X. The props take their heights from Y, so they move along with the
 * beds.
 */
const [X, Y] = [176, -130];
/** Those that both sides can say come first. */
const LINES = 3;

export default screen('RoomSoleView', [
  ...evening(40),
  at(0, Y - 110, drawn('bed/rug', 0, 0, { scaleX: 1.2, scaleY: 1.1 })),
  drawn('slipper', -60, Y - 96),
  drawn('slipper', 60, Y - 100, { scaleX: -1 }),
  at(0, Y + 300, looping(roomPicture('duel/pillows'), swing('scale', 1, 1.08, 0.6))),
  at(-X, Y, place(0, duelBed('blue'), { res: '1', name: '我', isOwner: true, isMine: true })),
  group('layout', [at(X, Y, place(1, duelBed('red'), { res: '2', name: '桃丸子' }))]),
  ...head(),
  ...foot(sideSwitch('切换')),
  chat(1, LINES),
]);
