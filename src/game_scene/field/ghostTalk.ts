import type { Node } from '../../engine/tree/Node';
import { ease } from '../../engine/tween/ease';
import { tween } from '../../engine/tween/tween';
import { Res } from '../../foundation/define/Const';
import { setLabel } from '../../ui/nodes/labels';
import { bind } from '../../ui/views/binding';
import { loadSprite } from './props';

/** On the left it keeps clear of the level's tag. */
const BUBBLE = { right: 50, left: -70, y: 140, aside: 30, padding: 30, seconds: 5, popSeconds: 0.2 };
/** Further than this from the screen's middle, it has room on one side only. */
const MIDDLE = 20;

/** `bubble` is made from the prefab "ChatBubble". A new line takes the place of the last one. */
export function showChatBubble(ghost: Node, bubble: Node, text: string): void {
  ghost.child(bubble.name)?.destroy();
  ghost.add(bubble).setPosition(BUBBLE.right, BUBBLE.y);
  const { labChat, imgChatBg } = bind<'ChatBubble'>(bubble);
  setLabel(labChat, text);
  bubble.scale = 0;
  tween(bubble)
    // By then the label knows how many lines it needs.
    .delay(0.05)
    .call(() => (imgChatBg.height = labChat.height + BUBBLE.padding))
    .to(BUBBLE.popSeconds, { scale: 1 }, ease.backOut)
    .delay(BUBBLE.seconds - BUBBLE.popSeconds)
    .thenDestroy()
    .start();
}

/**
 * It opens towards the middle of the screen, from which the ghost is so far to the right. One that heals at the upper edge would
 * speak behind the clocks, so its bubble hangs beside it. `room` is how much there is from its shadow to where words can be read.
 */
export function keepInSight(bubble: Node, right: number, room: number): void {
  const { labChat, imgChatBg } = bind<'ChatBubble'>(bubble);
  if (imgChatBg.scaleX * right > MIDDLE) {
    imgChatBg.scaleX *= -1;
    labChat.x += imgChatBg.scaleX * imgChatBg.width;
  }
  const lowered = Math.max(0, BUBBLE.y + imgChatBg.height - room);
  const aside = Math.min(lowered, BUBBLE.aside);
  const isRight = imgChatBg.scaleX > 0;
  bubble.setPosition(isRight ? BUBBLE.right + aside : BUBBLE.left - aside, BUBBLE.y - lowered);
}

/** A scrap of an old photograph tumbles out of the ghost and bounces once. */
export function dropPhoto(ghost: Node): void {
  const photo = loadSprite(Res.PHOTO_PIECES, ghost, { x: 50, y: 120 });
  tween(photo)
    .to(0.8, { x: 60, y: 0, angle: 360 }, ease.quadIn)
    .to(0.4, { y: 30 }, ease.quadOut)
    .to(0.2, { y: 0 }, ease.quadIn)
    .delay(1)
    .thenDestroy()
    .start();
}
