/*
 * Lays out the offer: a panel with picture and words, and the answers to it.
 */
import {
  acceptButton,
  at,
  button,
  declineButton,
  hidden,
  looping,
  offerPanel,
  paragraph,
  picture,
  screen,
  swing,
} from '../../../kit';

/**
 * Anchored at 0.8 of its height, the crate turns about a point near its top, as if it hung there.
 */
const crate = looping(picture('_crate', 'game', 'offer/crate', { anchorY: 0.8 }), swing('angle', -5, 5, 1.3));

/** A crate has landed in the player's room. */
export default screen('AirdropView', [
  offerPanel('天降快递', [
    at(0, 46, picture('_scene', 'game', 'offer/sky')),
    at(0, 132, crate),
    at(0, -200, paragraph('_text', '不知是谁的快递掉了下来\n里面不是金币，就是一座建筑', 500)),
  ]),
  acceptButton('btnGet', '拆快递'),
  declineButton('btnClose', '不要了'),
  hidden(at(0, -374, button('btnAd', 'blue', '查看广告', { labelName: 'labAd' }))),
]);
