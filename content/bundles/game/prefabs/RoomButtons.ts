import { breathing, button, group, hidden, popping } from '../../../kit';

/** They stand on the bed and on the door that the player has come to. */
export default group('RoomButtons', [
  hidden(popping(button('btnDoor', 'purple', '关门', { size: 'small', width: 124, labelName: 'labDoor' }))),
  hidden(popping(breathing(button('btnGoBed', 'orange', '上床', { size: 'small', width: 140 })))),
]);
