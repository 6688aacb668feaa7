/*
 * Shows won skin pieces on the prize stage, with their count, a video button for double and a
 * plain one below.
 */
import { at, breathing, button, picture, popping, screen, text, videoButton } from '../../../kit';
import { prize } from '../pieces/prize';

export default screen('GetPieceView', [
  ...prize('获得皮肤碎片', picture('imgPiece', 'skinpiece', '1001')),
  at(0, -236, popping(text('labNum', 'x5', 'gain', { size: 92 }), 0.3, 0)),
  at(0, -380, breathing(videoButton('btnDouble', '双倍领取', { size: 'large', width: 460 }))),
  at(0, -510, button('btnGet', 'purple', '普通领取')),
]);
