/*
 * Shows a box of lines to shout and sends the chosen one. `offer` matches lines to items by their
 * place and keeps the list, and `say` finds the tapped line by the same place, so the children of
 * `chatcontent` must keep their order.
 */
import type { Node } from '../../engine/tree/Node';
import { stopTweens, tween } from '../../engine/tween/tween';
import { Lg } from '../../foundation/define/Language';
import { Block, BlockMgr } from '../../foundation/time/BlockMgr';
import type { VoiceConfig } from '../../progression/skins/SkinMgr';
import { setLabel } from '../../ui/nodes/labels';
import { FlashTextMgr } from '../../ui/toasts/FlashTextMgr';
import { NetMgr } from '../NetMgr';

const SECONDS_TO_OPEN = 0.1;
const SMALL = 0.6;

interface Panel {
  readonly chat: Node;
  readonly chatBox: Node;
  /** Has an item for each line that can be offered. */
  readonly chatcontent: Node;
}

/** What the player can shout. A tap beside the box closes it. */
export class ChatPanel {
  private offered: readonly VoiceConfig[] = [];

  constructor(private readonly ui: Panel) {}

  offer(lines: readonly VoiceConfig[]): void {
    this.offered = lines;
    for (const [place, item] of this.ui.chatcontent.children.entries()) {
      const line = lines[place];
      item.active = line !== undefined;
      setLabel(item.child('_lab'), line?.text ?? '');
    }
  }

  open(lines: readonly VoiceConfig[]): void {
    const { chat, chatBox } = this.ui;
    this.offer(lines);
    // A closing that still runs would end in `hide()` and take away the panel just opened.
    stopTweens(chatBox);
    chat.active = true;
    chatBox.scale = SMALL;
    tween(chatBox).to(SECONDS_TO_OPEN, { scale: 1 }).start();
  }

  close(): void {
    const { chatBox } = this.ui;
    stopTweens(chatBox);
    tween(chatBox)
      .to(SECONDS_TO_OPEN, { scale: 0 })
      .call(() => this.hide())
      .start();
  }

  hide(): void {
    this.ui.chat.active = false;
  }

  /** The player's own line flies, too, when it comes back from the server. */
  say(item: Node): void {
    // An item that isn't in the box has index -1, and one beyond the list has no line; both give
    // undefined and send nothing.
    const line = this.offered[this.ui.chatcontent.children.indexOf(item)];
    if (!line) return;
    // While the line is away or chat is blocked the box stays open, so the player can tap again.
    if (NetMgr.inst.isAway) return FlashTextMgr.toast(Lg.CONNECTING);
    if (BlockMgr.inst.isBlock(Block.CHAT)) return FlashTextMgr.show(Lg.CHAT_BLOCK);
    NetMgr.inst.sendChat(line.id);
    this.close();
  }
}
