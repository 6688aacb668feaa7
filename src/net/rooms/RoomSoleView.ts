import { Lg } from '../../foundation/define/Language';
import type { UI } from '../../foundation/define/UIDefine';
import { SkinMgr, type VoiceConfig } from '../../progression/skins/SkinMgr';
import { NetMgr } from '../NetMgr';
import type { Room, User } from '../protocol/messages';
import { DUEL_CAMPS, type MemberColour } from './memberColours';
import { type Side, SidesScreen } from './SidesScreen';
import { ROOM_LINES } from './voices';

const PLAYERS = 2;

/** The room of a duel. Who is alone chooses a side; with two, the sides are settled. */
export class RoomSoleView extends SidesScreen<'ui/game/RoomSoleView', UI.ROOM_SOLE_VIEW> {
  static readonly viewName = 'ui/game/RoomSoleView';
  protected readonly places = PLAYERS;

  protected override colourIn(bed: number): MemberColour {
    return bed ? DUEL_CAMPS.red : DUEL_CAMPS.blue;
  }

  protected override onExitRoom(room: Room): void {
    super.onExitRoom(room);
    this.ui.btnSwitch.active = room.users.filter(({ openid }) => openid).length < PLAYERS;
  }

  protected sideOf({ camp }: User): Side {
    return camp ? 1 : 0;
  }

  protected change(side: Side): void {
    NetMgr.inst.becomeCamp(side);
  }

  protected captionFor(): string {
    return Lg.ROOM.BTN_SWITCH;
  }

  protected voices(skin: number, isBlue: boolean): readonly VoiceConfig[] {
    return SkinMgr.inst.getSoleSkinVoice(skin, ROOM_LINES, isBlue);
  }
}
