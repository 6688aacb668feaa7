import { gameAd } from '../../ads/gameAd';
import { stage } from '../../engine/Stage';
import { SKIN_TYPE } from '../../foundation/define/Const';
import { GameEvent } from '../../foundation/events/GameEvent';
import { boxOf } from '../../game_scene/hud/screenOf';
import type { Chat } from '../../net/protocol/messages';
import { endChat, flyChat, type Lanes } from '../../net/rooms/bullets';
import { ChatPanel } from '../../net/rooms/ChatPanel';
import { MATCH_LINES } from '../../net/rooms/voices';
import { SkinMgr, type VoiceConfig } from '../../progression/skins/SkinMgr';
import { addClick } from '../../ui/nodes/touches';
import { colourOf } from '../game/colourOf';
import { OnlinePart } from '../OnlinePart';

/** Above the lower edge: over the warnings, and under the signs to free beds. At the start, the card with the goal hangs in two of them. */
const LANES = [140, 206, 272];
const BELOW_GOAL = LANES.slice(0, 1);
/** In the boss room all beds lie down there. Below the row of heads, only ghosts come by. */
const BELOW_HEADS = [44, 110, 176];

/** The button that opens what the player can shout, and everybody's lines on their way across the screen. */
export class MatchChat extends OnlinePart {
  override onLoad(): void {
    const ui = this.scene.mount('MatchChat');
    const panel = new ChatPanel(ui);
    addClick(ui.btnChat, () => panel.open(this.lines));
    addClick(ui.chat, () => panel.close());
    for (const line of ui.chatcontent.children) addClick(line, () => panel.say(line));
    this.on(GameEvent.SHORT_CHAT, this.fly);
  }

  protected override onReset(): void {
    endChat();
  }

  private fly(chat: Chat): void {
    const { core } = this;
    const user = core.getUser(chat.roleIndex);
    const speaker = user && { nickName: user.nickName, colour: colourOf(core, user) };
    flyChat(this, chat, speaker, () => this.lanes);
  }

  /** Only the co-op room has no sides, and so everybody has all lines there. */
  private get lines(): readonly VoiceConfig[] {
    const { isNoramleMode, isMonsterState } = this.core;
    const skin = this.core.mine?.skin ?? SkinMgr.inst.getUseSkinGame(SKIN_TYPE.ROLE);
    return SkinMgr.inst.getSkinVoice(skin, MATCH_LINES, isNoramleMode ? undefined : isMonsterState);
  }

  private get lanes(): Lanes {
    const { core, scene } = this;
    if (core.isSingleBossMode) {
      const { y, height } = boxOf(scene.hud.heads.ui.heads);
      return BELOW_HEADS.map((far) => y - height / 2 - far);
    }
    const card = scene.ui.find('Goal/low/card');
    return (card?.live ? BELOW_GOAL : LANES).map((height) => height + gameAd.height - stage.height / 2);
  }
}
