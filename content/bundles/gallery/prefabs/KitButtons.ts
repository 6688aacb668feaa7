/*
 * Lays out the kit's buttons on one screen to compare them by eye. One column holds a row for each
 * colour, followed by rows for prices, videos, texts and the larger shapes. The nodes share the
 * name '_', as nothing here looks them up.
 */
import {
  BUTTON_COLOURS,
  button,
  closeButton,
  column,
  mainButton,
  priceButton,
  roundButton,
  row,
  screen,
  textButton,
  tileButton,
  videoButton,
} from '../../../kit';

/**
 * The rows come from BUTTON_COLOURS, so a colour added there appears here by itself. It also makes
 * the column one row taller, which matters because the column has no scrolling of its own.
 */
const states = BUTTON_COLOURS.map((colour) =>
  row(
    [
      button('_', colour, '建造', { size: 'small' }),
      button('_', colour, '按下', { size: 'small', state: 'pressed' }),
      button('_', colour, '修门', { size: 'small', icon: 'hammer' }),
      roundButton('_', colour, 'gear'),
    ],
    { gap: 20 },
  ),
);

/** Every button of the kit. */
export default screen('KitButtons', [
  column(
    [
      ...states,
      row(
        [
          priceButton('_', 'coin', 8),
          priceButton('_', 'energy', 65536),
          priceButton('_', 'coin', 512, { state: 'disabled' }),
          videoButton('_', '解锁', { size: 'small' }),
        ],
        { gap: 8 },
      ),
      row([button('_', 'purple', '返回主界面'), videoButton('_', '免费挑战'), textButton('_', '不了，谢谢', 'night')], {
        gap: 8,
      }),
      row([mainButton('_', '开始游戏'), roundButton('_', 'blue', 'shirt', '皮肤'), closeButton('_')]),
      row([
        button('_', 'blue', '匹配中', { size: 'large', state: 'pressed' }),
        tileButton('_', 'red', 'fire', '高难模式'),
      ]),
      videoButton('_', '双倍领取', { size: 'large', width: 508, note: '共得 2560 金币' }),
    ],
    { gap: 6 },
  ),
]);
