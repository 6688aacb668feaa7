import { SKIN_TYPE } from '../../foundation/define/Const';
import { GameEvent } from '../../foundation/events/GameEvent';
import { flyChat } from '../../net/rooms/bullets';
import { ChatPanel } from '../../net/rooms/ChatPanel';
import { MATCH_LINES } from '../../net/rooms/voices';
import { SkinMgr, type VoiceConfig } from '../../progression/skins/SkinMgr';
import { addClick } from '../../shell/nodes/touches';
import { OnlinePart } from '../OnlinePart';

/** The button that opens what the player can shout, and everybody's lines on their way across the screen. */
export class MatchChat extends OnlinePart {
  override onLoad(): void {
    const ui = this.scene.mount('MatchChat');
    const panel = new ChatPanel(ui);
    addClick(ui.btnChat, () => panel.open(this.lines));
    addClick(ui.chat, () => panel.close());
    for (const line of ui.chatcontent.children) addClick(line, () => panel.say(line));
    this.on(GameEvent.SHORT_CHAT, (chat) => flyChat(this, chat, this.core.getUser(chat.roleIndex)));
  }

  /** Only the co-op room has no sides, and so everybody has all lines there. */
  private get lines(): readonly VoiceConfig[] {
    const { isNoramleMode, isMonsterState } = this.core;
    const skin = SkinMgr.inst.getUseSkinGame(SKIN_TYPE.ROLE);
    return SkinMgr.inst.getSkinVoice(skin, MATCH_LINES, isNoramleMode ? undefined : isMonsterState);
  }
}
