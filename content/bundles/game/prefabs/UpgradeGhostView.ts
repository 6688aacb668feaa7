/*
 * Builds the shop for players who are ghosts: a backdrop, the coin counter and a panel with four
 * cards. The cards are one and the same description repeated, so they differ only in what is
 * filled in later. Each card has room for either kind of goods, a text for a skill or three rows
 * of numbers for a level.
 */
import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { tones } from '../../../art/palette';
import {
  at,
  backdrop,
  button,
  card,
  cardArt,
  cascading,
  column,
  dot,
  group,
  growingPanel,
  hidden,
  holding,
  onCorner,
  popping,
  screen,
  sized,
  text,
  withParts,
} from '../../../kit';
import { coinCounter } from '../pieces/purse';
import { CARD_WIDTH, PANEL_WIDTH, price } from '../pieces/shopCards';

const BUTTON_X = 210;
/**
 * Only the length counts, for the numbers are not read: one more entry makes one more card.
 */
const ITEMS = [0, 1, 2, 3];

const sprite = (name: string): NodeData => ({ name, parts: [{ type: 'Sprite' }] });

/** One of the ghost's numbers, now and at the next level. */
function attribute(caption: string, i: number): NodeData {
  // The index comes from map and counts from 0, while the names count from 1. The second caption
  // has i = 1, so it lies at y -29 and owns labAttr2, imgArrow2 and labAttrNext2.
  const next = { size: 22, width: 66, align: 'left', colour: tones.green.shade } as const;
  return at(
    0,
    -i * 29,
    group('#attribute', [
      text('_caption', caption, 'body', { size: 21, align: 'left' }),
      at(160, 0, text(`labAttr${i + 1}`, '350', 'name', { size: 22, width: 66, align: 'right' })),
      at(178, 0, { ...sized(`imgArrow${i + 1}`, 'common', 'mark/upgrade', 24), angle: -90 }),
      at(196, 0, text(`labAttrNext${i + 1}`, '420', 'name', next)),
    ]),
  );
}

/**
 * This text and groupLevel both start at x -160 and cover the same part of the card, and neither
 * is hidden here. Whoever fills a card has to choose one of them.
 */
const content = text('labContent', '获得技能：狂暴；加快攻击速度。持续10秒，CD时间30秒', 'body', {
  size: 20,
  align: 'left',
  width: 284,
});

/**
 * The button's own caption is empty, because the price is laid over it.
 */
const buy = holding(
  button('btnUp', 'orange', '', { size: 'small', width: 168 }),
  at(0, 6, price('Layout', 'label', 31)),
);

/**
 * labBtnTip lies where the button is and starts hidden: it takes the button's place once the goods
 * are bought, so the two are not meant to show together.
 */
const item = card('item', CARD_WIDTH, 176, [
  at(-236, 2, cardArt('dark', [sprite('imgIcon')])),
  at(-160, 50, text('labName', '狂暴', 'name', { align: 'left', width: 280 })),
  at(-160, -14, { ...content, height: 84 }),
  at(-160, 10, group('groupLevel', ['生命', '每击金币', '每秒金币'].map(attribute))),
  at(BUTTON_X, -2, onCorner(buy, dot())),
  hidden(at(BUTTON_X, 2, text('labBtnTip', '已购买', 'name', { colour: tones.green.shade }))),
]);

const items = cascading(
  column(
    ITEMS.map(() => item),
    { name: 'content', gap: 0 },
  ),
);

const shop = withParts(growingPanel('噬眠者商店', PANEL_WIDTH, [items], { name: 'ScrollView' }), {
  type: 'InputBlocker',
});

/** Where a player who is a ghost buys levels and skills. */
export default screen('UpgradeGhostView', [backdrop('imgMask'), coinCounter, at(0, 30, popping(shop))]);
