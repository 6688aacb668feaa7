/*
 * Holds two ending pictures, each with its button, in the same places; only the first pair starts
 * visible.
 */
import { at, backdrop, hidden, mainButton, picture, popping, screen } from '../../../../../kit';

export default screen('ResultAniView', [
  backdrop(),
  at(0, 50, picture('sprImg1', 'dream', 'ending/1')),
  hidden(at(0, 50, picture('sprImg2', 'dream', 'ending/2'))),
  at(0, -544, popping(mainButton('btnGo', '继续'))),
  hidden(at(0, -544, popping(mainButton('btnEnd', '获取真相')))),
]);
