/*
 * Builds the screen that offers one more cell of the map for coins and energy. Both prices are
 * made by cost, and the player's own counters stand outside the panel, so that price and purse can
 * be compared.
 */
import type { IconName } from '../../../../kit';
import { at, button, card, icon, panel, picture, row, screen, text } from '../../../../kit';
import { coinCounter, energyCounter } from '../../pieces/purse';

/**
 * Here name is the name of the whole card, so hiding that node takes away icon and number
 * together, for a cell that costs only one of the two.
 */
const cost = (name: string, kind: IconName, labelName: string) =>
  card(name, 220, 84, [
    at(-66, 2, icon(kind, 56)),
    at(28, 2, text(labelName, '200', 'name', { size: 36, width: 124 })),
  ]);

const price = row([cost('imgCoin', 'coin', 'labCoinNum'), cost('imgLightning', 'energy', 'labLightningNum')]);

/** The price of a cell of the boss map's fog. */
export default screen('ExpandView', [
  at(
    0,
    60,
    panel('开拓房间', 600, 740, [
      at(0, 106, picture('_scene', 'game', 'offer/expand')),
      at(0, -88, text('_text', '解锁一个地块', 'message')),
      at(0, -170, price),
      at(0, -286, button('btnExpand', 'orange', '开拓', { width: 440 })),
    ]),
  ),
  coinCounter,
  energyCounter,
]);
