import { SKIN_TYPE } from '../../foundation/define/Const';
import type { UI } from '../../foundation/define/UIDefine';
import { HardSelectView } from '../../online_scene/dialogs/HardSelectView';
import { SkinMgr, type VoiceConfig } from '../../progression/skins/SkinMgr';
import { ROOM_TYPE } from '../protocol/MsgDefine';
import type { Room, User } from '../protocol/messages';
import { RoomScreen } from './RoomScreen';
import { ROOM_LINES } from './voices';

/** The room of friends who hold out together, against waves or the last boss. The owner has the first bed. */
export class RoomView extends RoomScreen<'ui/game/RoomView', UI.ROOM_VIEW> {
  static readonly viewName = 'ui/game/RoomView';

  protected override onInit(...params: unknown[]): void {
    super.onInit(...params);
    // The match begins with it.
    if (this.room?.type === ROOM_TYPE.NORAMLE) HardSelectView.preload();
  }

  protected seated({ users }: Room): readonly User[] {
    return [...users.filter(({ owner }) => owner), ...users.filter(({ owner }) => !owner)];
  }

  protected lines(): readonly VoiceConfig[] {
    return SkinMgr.inst.getSkinVoice(SkinMgr.inst.getUseSkinGame(SKIN_TYPE.ROLE), ROOM_LINES);
  }
}
