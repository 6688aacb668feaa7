import { Lg } from '../../foundation/define/Language';
import type { UI } from '../../foundation/define/UIDefine';
import { SkinMgr, type VoiceConfig } from '../../progression/skins/SkinMgr';
import { NetMgr } from '../NetMgr';
import type { User } from '../protocol/messages';
import { blanketOf, LAIR, type MemberColour } from './memberColours';
import { type Side, SidesScreen } from './SidesScreen';
import { ROOM_LINES } from './voices';

/** The room in which one plays the ghost. It waits in its lair, the sleepers in their beds. */
export class RoomMatchView extends SidesScreen<'ui/game/RoomMatchView', UI.ROOM_MATCH_VIEW> {
  static readonly viewName = 'ui/game/RoomMatchView';
  protected readonly places = 6;

  protected override pictureOf(user: User): string {
    return user.isMonster ? `boss_${(user.monsterskin ?? 0) + 1}` : String((user.skin ?? 0) + 1);
  }

  protected override colourIn(bed: number): MemberColour {
    return bed ? blanketOf(bed - 1) : LAIR;
  }

  protected override onInit(): void {
    this.ui.btnSwitch.active = true;
    super.onInit();
  }

  protected sideOf({ isMonster }: User): Side {
    return isMonster ? 1 : 0;
  }

  protected change(side: Side): void {
    NetMgr.inst.becomeMonster(side);
  }

  protected captionFor(side: Side): string {
    return side ? Lg.ROOM.BTN_ROLE : Lg.ROOM.BTN_MONSTER;
  }

  protected voices(skin: number, isGhost: boolean): readonly VoiceConfig[] {
    return SkinMgr.inst.getSkinVoice(skin, ROOM_LINES, isGhost);
  }
}
