/*
 * Lays out a notice that the online mode is still being built. The panel has no close button of
 * its own; the one below it serves instead.
 */
import { at, button, panel, popping, screen, text } from '../../../../../kit';
import { illustration } from '../../../menu/offers';

export default screen('NetGameDevView', [
  at(
    0,
    70,
    panel(
      '联机模式',
      600,
      560,
      [at(0, 10, illustration('building')), at(0, -206, text('_words', '正在加速开发中', 'name', { size: 44 }))],
      {
        close: false,
      },
    ),
  ),
  at(0, -290, popping(button('btnClose', 'orange', '关 闭', { width: 300 }))),
]);
