import { App } from '../../foundation/channels/App';
import { getLimitConfig } from '../../foundation/channels/remoteSwitches';
import { Lg } from '../../foundation/define/Language';
import { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { HttpMgr } from '../../foundation/http/HttpMgr';
import { Block, BlockMgr } from '../../foundation/time/BlockMgr';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { LogicMgr } from '../../lockstep/LogicMgr';
import { lostRoom } from '../../net/ownRoom';
import { ROOM_TYPE } from '../../net/protocol/MsgDefine';
import { enterRoomOf, openNewRoom, returnToRoom } from '../../net/rooms/roomRoads';
import { playsAlone } from '../../net/rooms/roomScreens';
import { onlyOnce } from '../../platform/onlyOnce';
import { PlatMgr } from '../../platform/PlatMgr';
import { askForProfile, fetchProfile } from '../../platform/profile';
import { FlashTextMgr } from '../../ui/toasts/FlashTextMgr';
import type { BaseView } from '../../ui/views/BaseView';
import { ViewMgr } from '../../ui/views/ViewMgr';

/** The ways from a main menu into the online rooms: by its button, and by a friend's link. */

/** The game server gets a head start with the player's name. */
const SECONDS_AFTER_PROFILE = 0.1;
/** A host that hasn't told by then whether it knows the player isn't waited for. */
const SECONDS_TO_TELL = 5;

export function hasOnlineModes(): boolean {
  return HttpMgr.inst.hasServer && Boolean(ViewMgr.inst.UIConfig[UI.SELECT_NET_MODE]);
}

export function openOnlineModes(): void {
  if (!hasOnlineModes()) return FlashTextMgr.toast(Lg.MAIN.NET_NOT_OPEN);
  withProfile(() => {
    ViewMgr.inst.show(UI.SELECT_NET_MODE);
    ViewMgr.inst.show(UI.FREE_AD);
  });
}

/** The smaller menu has no choice of modes: where the operator allows it, its button leads straight into a room. */
export function enterOnlineRoom(): void {
  const isOpen = Boolean(Number(getLimitConfig().netgameopen));
  if (!isOpen) ViewMgr.inst.show(UI.NET_GAME_DEV);
  // Before anybody is asked for a profile that would serve nothing.
  else if (!HttpMgr.inst.hasServer) FlashTextMgr.toast(Lg.MAIN.NET_NOT_OPEN);
  else withProfile(showNetRoom);
}

/** A player who refuses stays in the menu. One who agrees may have begun a game by then. */
function withProfile(open: () => void): void {
  const isInMenu = (): boolean => [UI.MAIN_VIEW, UI.MAIN_NO_NET_VIEW].some((menu) => ViewMgr.inst.isShow(menu));
  askForProfile(() => void (isInMenu() && open()));
}

/**
 * Follows a friend's link as soon as the menu is open, and in a game says that it can't yet. But first the player comes
 * back into the match or the room that he has lost with his last page.
 */
export class FriendRoom {
  private _checkAutoEnter = false;

  constructor(private readonly menu: BaseView) {
    EventMgr.inst.on(Evt.NOTIFY_ENTER_NET_ROOM, this.onNotifyEnterNetRoom, this);
  }

  open(): void {
    this.autoEnterNetRoom();
  }

  private onNotifyEnterNetRoom(): void {
    // The menu that follows a game looks at it again.
    this._checkAutoEnter = false;
    if (LogicMgr.inst.isNet || playsAlone()) return FlashTextMgr.toast(Lg.YOU_ARE_IN_GAME);
    if (!this.menu.isClosed()) this.autoEnterNetRoom();
  }

  private autoEnterNetRoom(): void {
    const lost = lostRoom();
    if (lost) return returnToRoom(lost);
    if (this._checkAutoEnter) return;
    this._checkAutoEnter = true;
    if (!LogicMgr.inst.friendRoomId) return;
    const { nickName, avatarUrl } = PlatMgr.inst.userInfo;
    // In a plain browser there is nobody to ask.
    const app = App.host.app();
    if (!app || (nickName && avatarUrl)) return showNetRoom();
    const goOn = onlyOnce((known?: boolean) => {
      // The host was slow, and the player has begun a game. The next menu asks again.
      if (this.menu.isClosed()) this._checkAutoEnter = false;
      else if (known) TimerMgr.inst.once(SECONDS_AFTER_PROFILE, showNetRoom, this.menu);
      else ViewMgr.inst.show(UI.USER_AUTH_VIEW, showNetRoom);
    });
    fetchProfile(app, goOn);
    TimerMgr.inst.once(SECONDS_TO_TELL, () => goOn(), this.menu);
  }
}

/** Joins the friend's room, or opens one to invite friends into. */
function showNetRoom(): void {
  const roomId = LogicMgr.inst.friendRoomId;
  // A newer link leads elsewhere, so the way to the older room doesn't hold it up.
  const { key, time } = Block.GETSERVERINFO;
  if (BlockMgr.inst.isBlock({ key: `${key} ${roomId}`, time })) return FlashTextMgr.show(Lg.CONNECTING);
  if (roomId) enterRoomOf(roomId);
  else openNewRoom(ROOM_TYPE.NORAMLE);
}
