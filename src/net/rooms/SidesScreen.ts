import { BundleName, SKIN_TYPE } from '../../foundation/define/Const';
import { Lg } from '../../foundation/define/Language';
import type { UI } from '../../foundation/define/UIDefine';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { SkinMgr, type VoiceConfig } from '../../progression/skins/SkinMgr';
import { setLabel } from '../../ui/nodes/labels';
import { FlashTextMgr } from '../../ui/toasts/FlashTextMgr';
import type { Binding } from '../../ui/views/binding';
import { NetMgr } from '../NetMgr';
import type { Room, User } from '../protocol/messages';
import { RoomScreen } from './RoomScreen';

/** 1 has the first bed. */
export type Side = 0 | 1;

/** A room whose members stand on two sides, and change them with a button. */
export abstract class SidesScreen<
  Name extends 'ui/game/RoomMatchView' | 'ui/game/RoomSoleView',
  Key extends UI.ROOM_MATCH_VIEW | UI.ROOM_SOLE_VIEW,
> extends RoomScreen<Name, Key> {
  declare ui: Binding<Name> & Binding<'ui/game/RoomMatchView'>;

  protected abstract sideOf(user: User): Side;
  /** On side 0. The other one is for one alone. */
  protected abstract readonly places: number;
  protected abstract change(side: Side): void;
  /** What the button says to somebody on that side. */
  protected abstract captionFor(side: Side): string;
  protected abstract voices(skin: number, isOnFirstSide: boolean): readonly VoiceConfig[];

  protected override initButton(): void {
    super.initButton();
    this.addClick(this.ui.btnSwitch, this.onSwitch);
  }

  protected seated({ users }: Room): readonly (User | undefined)[] {
    const first = users.filter((user) => this.sideOf(user) === 1);
    const others = users.filter((user) => this.sideOf(user) === 0);
    // The first bed waits for somebody of its side.
    return [...(first.length ? first : [undefined]), ...others];
  }

  protected lines(): readonly VoiceConfig[] {
    return this.voices(SkinMgr.inst.getUseSkinGame(SKIN_TYPE.ROLE), this.mySide === 1);
  }

  protected get mySide(): Side {
    return this.mine ? this.sideOf(this.mine) : 0;
  }

  protected override onEnterRoom(room: Room): void {
    super.onEnterRoom(room);
    LoadMgr.inst.setSprite(this.ui.btnSwitch, BundleName.COMMON, this.mySide ? 'images/btnGreen' : 'images/btnRed');
    setLabel(this.ui.labBtnSwitch, this.captionFor(this.mySide));
    this.chat.offer(this.lines());
  }

  protected override onMatching(room: Room): void {
    super.onMatching(room);
    this.ui.btnSwitch.active = false;
  }

  protected override endSearch(): void {
    super.endSearch();
    this.ui.btnSwitch.active = true;
  }

  private onSwitch(): void {
    if (!this.mine) return;
    if (NetMgr.inst.isAway) return FlashTextMgr.toast(Lg.CONNECTING);
    const side = this.mySide ? 0 : 1;
    const members = (side ? this.room?.users : this.present)?.filter((user) => this.sideOf(user) === side) ?? [];
    if (members.length < (side ? 1 : this.places)) this.change(side);
    else FlashTextMgr.toast(Lg.GAME.TIP_NO_SWITCH);
  }
}
