/*
 * Builds the screen for one building, with the backdrop and both counters behind a panel that
 * stacks three blocks. The first block upgrades the building for a price, the second offers a free
 * upgrade for a video, and the third tears the building down for a refund. The nodes of the second
 * block repeat the names of the first with a 2 added, which keeps lookups by name apart.
 */
import {
  at,
  backdrop,
  button,
  card,
  growingPanel,
  hidden,
  holding,
  popping,
  screen,
  text,
  videoButton,
  well,
} from '../../../kit';
import { coinCounter, energyCounter } from '../pieces/purse';
import { buildingArt, CARD_WIDTH, description, PANEL_WIDTH, price } from '../pieces/shopCards';

/**
 * The price and labMaxLevel lie at the same spot on the button. At the highest level the price has
 * to go when the other is shown, or the two overlap.
 */
const buy = holding(
  button('btnUpgrade', 'orange', '', { width: 572 }),
  at(0, 6, price('price', 'label', 35, [text('_word', '升级', 'label', { size: 35 })])),
  hidden(at(0, 6, text('labMaxLevel', '已满级', 'label', { size: 35 }))),
);

/**
 * labNeed is visible as built, so it has to be emptied or hidden for a building that needs
 * nothing.
 */
const upgrade = card('upgrade', CARD_WIDTH, 300, [
  at(-206, 52, buildingArt('imgIcon', 152)),
  at(-110, 100, text('labName', '弹珠炮台', 'name', { size: 38, align: 'left', width: 390 })),
  at(-110, 42, description('labContent', 390, { size: 25 })),
  at(-110, -9, text('labNeed', '需要一个木板门', 'warning', { size: 23, align: 'left', width: 390 })),
  at(0, -84, buy),
]);

const forVideo = card('upgrade2', CARD_WIDTH, 146, [
  at(-236, 2, buildingArt('imgIcon21', 114)),
  at(-160, 36, text('labName2', '木板门', 'name', { align: 'left', width: 210 })),
  at(-160, -18, description('labContent2', 210)),
  at(176, -2, videoButton('btnUpgrade2', '免 费 升 级', { size: 'small', width: 234 })),
]);

/**
 * The refund is anchored at its left end, so it grows to the right from x -284 as the amount gets
 * longer, and stays under the start of the note.
 */
const sale = well(
  CARD_WIDTH - 8,
  116,
  [
    at(-282, 25, text('_note', '摧毁当前建筑，并返回一定的资源', 'body', { align: 'left', width: 390 })),
    at(-284, -19, { ...price('refund', 'name', 28), anchorX: 0 }),
    at(212, -4, button('btnSale', 'red', '摧毁', { size: 'small' })),
  ],
  'sale',
);

/** One of the player's buildings: its next level, a door's level for a video, and its sale. */
export default screen('UpgradeView', [
  backdrop('imgMask'),
  coinCounter,
  energyCounter,
  popping(growingPanel('升级', PANEL_WIDTH, [upgrade, forVideo, sale], { name: 'dlgbg' })),
]);
