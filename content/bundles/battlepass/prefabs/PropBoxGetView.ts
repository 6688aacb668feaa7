/*
 * Shows a won thing on the prize stage, with its count, a picture of a tip and two buttons side by
 * side.
 */
import { at, button, picture, popping, screen, text } from '../../../kit';
import { prize } from '../pieces/prize';

export default screen('PropBoxGetView', [
  ...prize('恭喜获得', picture('imgIcon', 'remote', 'itemIcon/202')),
  at(124, 92, popping(text('labCount', 'x10', 'gain', { size: 72 }), 0.3, 0)),
  at(0, -236, picture('imgTip', 'battlepass', 'images/type/2')),
  at(-134, -360, button('btnClose', 'green', '确认')),
  at(134, -360, button('btnGo', 'orange', '前往')),
]);
