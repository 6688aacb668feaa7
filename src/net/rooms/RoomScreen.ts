import { RichText } from '../../engine/text/RichText';
import { stopTweens, tween } from '../../engine/tween/tween';
import { App } from '../../foundation/channels/App';
import { FreeAdTaskType, Mp3Key, SKIN_TYPE } from '../../foundation/define/Const';
import { Lg } from '../../foundation/define/Language';
import { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { GameEvent } from '../../foundation/events/GameEvent';
import { Block, BlockMgr } from '../../foundation/time/BlockMgr';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { fmt } from '../../foundation/utils/texts';
import { LogicMgr } from '../../lockstep/LogicMgr';
import { KeyMgr } from '../../menus/keys/KeyMgr';
import { PlatMgr } from '../../platform/PlatMgr';
import { ShareMgr } from '../../platform/share/ShareMgr';
import { SkinMgr, type VoiceConfig } from '../../progression/skins/SkinMgr';
import { FreeADMgr } from '../../progression/tickets/FreeADMgr';
import { AudioMgr } from '../../ui/audio/AudioMgr';
import { setLabel } from '../../ui/nodes/labels';
import { FlashTextMgr } from '../../ui/toasts/FlashTextMgr';
import { BaseView } from '../../ui/views/BaseView';
import type { Binding } from '../../ui/views/binding';
import { ViewMgr } from '../../ui/views/ViewMgr';
import { NetMgr } from '../NetMgr';
import { ROOM_STATE } from '../protocol/MsgDefine';
import type { Chat, Response, Room, User } from '../protocol/messages';
import { endChat, flyChat } from './bullets';
import { ChatPanel } from './ChatPanel';
import { blanketOf, type MemberColour } from './memberColours';
import { RoomBeds } from './RoomBeds';
import { RoomKey } from './RoomKey';
import { roomToShow, seeksOthers } from './roomScreens';

const SECONDS_BETWEEN_CHECKS = 10;
const SECONDS_TO_READ = 4;
/** Between the board with the number and the friends in their beds. */
const CHAT_LANES = [396, 330, 264];
const HOP = { height: 20, up: 0.1, rest: 0.05, pause: 0.1 };

const CAPTIONS = {
  [ROOM_STATE.START_MATCH]: 'matchIcon',
  [ROOM_STATE.MATCHING]: 'matchingIcon',
  [ROOM_STATE.START_GAME]: 'startIcon',
} as const;

type Common = Binding<'ui/game/RoomView'>;
type Names = 'ui/game/RoomView' | 'ui/game/RoomMatchView' | 'ui/game/RoomSoleView';

/**
 * Friends gather in a dormitory, each in a bed. The owner starts: with the others, or alone to be matched with somebody.
 * The room server changes the room; the screen only shows what it tells.
 */
export abstract class RoomScreen<
  Name extends Names,
  Key extends UI.ROOM_VIEW | UI.ROOM_MATCH_VIEW | UI.ROOM_SOLE_VIEW,
> extends BaseView<Name, Key> {
  static override readonly isPage = true;
  /** Without blankets and cards the room looks broken, and names can't be read. */
  static readonly picturesToAwait = () => [];

  declare ui: Binding<Name> & Common;

  protected room: Room | undefined;
  private roomId = 0;
  private lastUserCount = 0;
  /** Where the player has read that a friend's game is another version. */
  private toldOfVersionsIn = 0;
  private _status = ROOM_STATE.START_MATCH;
  private readonly key: RoomKey = new RoomKey(() => this.showKeys());
  private beds!: RoomBeds;
  protected chat!: ChatPanel;

  /** The users in the order of the beds. A gap is an empty bed. */
  protected abstract seated(room: Room): readonly (User | undefined)[];
  /** What one can shout now. */
  protected abstract lines(): readonly VoiceConfig[];

  /** That of the blanket in this bed. */
  protected colourIn(bed: number): MemberColour {
    return blanketOf(bed);
  }

  /** What the head and the figure of a member are called. */
  protected pictureOf({ skin = 0, skinlv }: User): string {
    return SkinMgr.inst.getSkinResByIndexLevel(SKIN_TYPE.ROLE, skin, skinlv) ?? '1';
  }

  override onClose(): void {
    if (LogicMgr.inst.isNet) return;
    const left = this.status === ROOM_STATE.MATCHING ? NetMgr.inst.getMatchCloseTime() : 0;
    if (left > 0) return FlashTextMgr.toast(fmt(Lg.ROOM.ROOM_MATCHING_NO, left));
    this.close();
    NetMgr.inst.exitRoom();
  }

  protected get mine(): User | undefined {
    return this.room?.users.find(({ userid }) => userid === NetMgr.inst.userid);
  }

  protected get isOwner(): boolean {
    return Boolean(this.mine?.owner);
  }

  protected get present(): readonly User[] {
    return this.room?.users.filter(({ exit }) => !exit) ?? [];
  }

  protected get status(): ROOM_STATE {
    return this._status;
  }
  protected set status(status: ROOM_STATE) {
    this._status = status;
    for (const [state, caption] of Object.entries(CAPTIONS)) this.ui[caption].active = Number(state) === status;
    this.showWhatIsNext();
    // Guests pay nothing, nor does who has paid for his search before his friends came.
    const price = this.ui.startIcon.child('_price');
    if (price) price.active = this.isOwner && !this.key.isPaid;
  }

  protected override onCreate(): void {
    this.beds = new RoomBeds([...this.node.children, ...this.ui.layout.children]);
    this.chat = new ChatPanel(this.ui);
  }

  protected override initButton(): void {
    const { ui } = this;
    this.addClick(ui.btnOp, this.onOp);
    this.addClick(ui.btnJoin, this.onJoin);
    this.addClick(ui.btnAddPower, () => ViewMgr.inst.show(UI.KEY_VIEW, () => this.showKeys()));
    this.addClick(ui.btnCopy, () => PlatMgr.inst.setClipboardData(this.roomId));
    this.addClick(ui.btnChat, () => this.chat.open(this.lines()));
    this.addClick(ui.chat, () => this.chat.close());
    for (const line of ui.chatcontent.children) this.addClick(line, () => this.chat.say(line));
  }

  protected override initEvent(): void {
    const events = EventMgr.inst;
    events.on(Evt.ENTER_ROOM, this.onEnterRoom, this);
    events.on(Evt.EXIT_ROOM, this.onExitRoom, this);
    events.on(Evt.MATCHING, this.onMatching, this);
    events.on(Evt.KICK_USER, this.onKickUser, this);
    events.on(GameEvent.SHORT_CHAT, this.onChat, this);
  }

  protected override onInit(..._: unknown[]): void {
    const room = roomToShow(this.uiKey);
    // The player has turned elsewhere while the screen was loading.
    if (!room) return this.close();
    this.key.onAnswer();
    this.lastUserCount = 0;
    NetMgr.inst.startMatchTime = 0;
    NetMgr.inst.isSingle = false;
    LogicMgr.inst.removeFriendRoom();
    this.status = ROOM_STATE.START_MATCH;
    this.showKeys();
    this.chat.hide();
    this.ui.btnCopy.active = App.sharing.copiesRoomNumber;
    this.onEnterRoom(room);
    this.beds.beckon();
    if (seeksOthers(room)) {
      // The page before this one has paid for it.
      this.key.isPaid = true;
      this.onMatching(room);
    }
    TimerMgr.inst.loop(SECONDS_BETWEEN_CHECKS, this.onCheckStart, this);
    TimerMgr.inst.loop(1, this.showWhatIsNext, this);
  }

  protected override onClosed(): void {
    this.stopHopping();
    this.beds.stopBeckoning();
    TimerMgr.inst.removeByHost(this.key);
    endChat();
    if (!LogicMgr.inst.isNet) this.key.giveBack();
    this.key.isPaid = false;
  }

  protected onEnterRoom(room: Room): void {
    this.roomId = room.roomid;
    setLabel(this.ui.labRoomId, fmt(Lg.ROOM.ROOM_ID, room.roomid));
    this.onExitRoom(room);
    if (this.present.length !== this.lastUserCount) AudioMgr.inst.play(false, Mp3Key.ROLE_ENTER);
    this.lastUserCount = this.present.length;
  }

  protected onExitRoom(room: Room): void {
    this.room = room;
    this.key.onAnswer();
    if (this.status === ROOM_STATE.MATCHING && room.searchOver) this.endSearch();
    if (this.status !== ROOM_STATE.MATCHING) {
      this.status = this.present.length > 1 ? ROOM_STATE.START_GAME : ROOM_STATE.START_MATCH;
      if (!this.isOwner) this.leavePaying();
    }
    this.drawBeds();
    this.tellOfVersions(room);
  }

  /** The room stays open: his own game may be the newest one, and it's the friend who updates. */
  private tellOfVersions({ roomid, versionsDiffer }: Room): void {
    if (!versionsDiffer || !this.isOwner || this.toldOfVersionsIn === roomid) return;
    this.toldOfVersionsIn = roomid;
    FlashTextMgr.show(Lg.ROOM.FRIEND_OUTSIDE, SECONDS_TO_READ);
  }

  /** Whoever owns the room by now pays for its start. */
  private leavePaying(): void {
    this.key.giveBack();
    this.showKeys();
  }

  /** Friends have come, so strangers needn't. */
  protected endSearch(): void {
    this.status = ROOM_STATE.START_MATCH;
    this.stopHopping();
    this.beds.beckon();
    TimerMgr.inst.loop(SECONDS_BETWEEN_CHECKS, this.onCheckStart, this);
  }

  protected onMatching(room: Room): void {
    this.room = room;
    this.key.onAnswer();
    this.showKeys();
    this.status = ROOM_STATE.MATCHING;
    this.drawBeds();
    this.beds.stopBeckoning();
    this.hop();
  }

  private onOp(): void {
    if (!this.isOwner) return FlashTextMgr.show(Lg.WAITING_ROOM_OWNER);
    TimerMgr.inst.removeByCb(this.onCheckStart);
    if (this.status === ROOM_STATE.MATCHING) return FlashTextMgr.toast(Lg.ROOM.PLEASE_WAIT);
    const { roomId } = this;
    const isWithFriends = this.status === ROOM_STATE.START_GAME;
    // The key may take a whole video: by then he can be in another room, or his friends may have left this one.
    this.key.payFor(() => roomId === NetMgr.inst.roomid && this.startGame(isWithFriends));
  }

  private startGame(isWithFriends: boolean): boolean {
    if (!this.isOwner) {
      FlashTextMgr.show(Lg.WAITING_ROOM_OWNER);
      return false;
    }
    // For a lone player the server would look for strangers.
    const haveFriendsLeft = isWithFriends && this.present.length < 2;
    return !haveFriendsLeft && NetMgr.inst.startGame();
  }

  private onJoin(): void {
    if (this.status === ROOM_STATE.MATCHING) FlashTextMgr.toast(Lg.ROOM.CANNOT_JOIN);
    else ViewMgr.inst.show(UI.JOIN_ROOM, this.roomId);
  }

  private onInvite(): void {
    if (this.status === ROOM_STATE.MATCHING) return FlashTextMgr.toast(Lg.ROOM.MATCHING);
    if (App.sharing.sends === 'clip' && !App.RECORD) return FlashTextMgr.toast(Lg.NOT_SUPPORT_SHARE);
    ShareMgr.inst.sysShareWithQuery({ roomId: this.roomId });
    FreeADMgr.inst.addTaskValue(FreeAdTaskType.MULTI_PLAYER_SHARE);
  }

  private showKickUser(user: User): void {
    if (!this.isOwner) return FlashTextMgr.toast(Lg.ROOM.NO_POWER);
    if (this.status === ROOM_STATE.MATCHING) return FlashTextMgr.toast(Lg.ROOM.PLEASE_WAIT_2);
    if (user.userid === NetMgr.inst.userid) return FlashTextMgr.toast(Lg.ROOM.CANNOT_REMOVE_SELF);
    if (BlockMgr.inst.isBlock(Block.LONG_CLICK)) return FlashTextMgr.toast(Lg.ROOM.CLICK_FREQUENTLY);
    const isThere = (): boolean => this.present.some(({ userid }) => userid === user.userid);
    this.key.payFor(() => isThere() && NetMgr.inst.kickUser(user.userid));
  }

  private onKickUser({ user, room }: Response): void {
    if (!user) return;
    const isMe = user.userid === NetMgr.inst.userid;
    if (this.isOwner) this.key.isPaid = false;
    FlashTextMgr.show(fmt(Lg.ROOM.USER_BE_KICKED, RichText.escape(isMe ? Lg.ME : user.nickName)));
    if (isMe) {
      this.close();
      NetMgr.inst.reset();
    } else if (room) this.onExitRoom(room);
  }

  private onChat(chat: Chat): void {
    const { room } = this;
    const user = room?.users[chat.roleIndex];
    if (!room) return;
    const speaker = user && { nickName: user.nickName, colour: this.colourIn(this.seated(room).indexOf(user)) };
    flyChat(this, chat, speaker, () => CHAT_LANES);
  }

  /** A start may have been missed, and the line may be lost. */
  private onCheckStart(): void {
    if (LogicMgr.inst.isPlay) TimerMgr.inst.removeByCb(this.onCheckStart);
    else NetMgr.inst.checkStart();
  }

  private showKeys(): void {
    setLabel(this.ui.labPower, KeyMgr.inst.getKeyPro().join('/'));
  }

  private drawBeds(): void {
    const users = this.room ? this.seated(this.room) : [];
    const isMatching = this.status === ROOM_STATE.MATCHING;
    for (const [place, bed] of this.beds.nodes.entries()) {
      const user = users[place];
      const member = user?.exit ? undefined : user;
      this.beds.draw(bed, member, member && this.pictureOf(member), isMatching, this.isOwner);
      this.addClick(bed, this.onInvite);
      const kick = bed.child('_btnRemove');
      if (!kick || !member) continue;
      this.addClick(kick, (touch) => {
        // The bed below would send an invitation.
        touch.stop();
        this.showKickUser(member);
      });
    }
  }

  private showWhatIsNext(): void {
    const { inviteHint, labNext } = this.ui;
    inviteHint.active = this.status === ROOM_STATE.MATCHING && !NetMgr.inst.isAway && !this.room?.friendsPlay;
    labNext.active = !inviteHint.active;
    setLabel(labNext, this.whatIsNext());
  }

  private whatIsNext(): string {
    const { ALONE, READY, GUEST, AWAY, OWNER_GONE, GUEST_GONE, FRIENDS_PLAY } = Lg.ROOM.NEXT;
    // What the beds show may have changed long ago.
    if (NetMgr.inst.isAway) return AWAY;
    const missing = this.present.filter(({ away, userid }) => away && userid !== NetMgr.inst.userid);
    if (missing.some(({ owner }) => owner)) return OWNER_GONE;
    if (missing.length) return GUEST_GONE;
    if (this.room?.friendsPlay) return FRIENDS_PLAY;
    if (!this.isOwner) return GUEST;
    return this.status === ROOM_STATE.START_GAME ? READY : ALONE;
  }

  /** The letters of "matching" hop one after another. */
  private hop(): void {
    const letters = this.ui.matchingIcon.children;
    const next = (place: number): void => {
      const letter = letters[place % letters.length];
      if (!letter) return;
      tween(letter)
        .to(HOP.up, { y: HOP.height })
        .delay(HOP.rest)
        .to(HOP.up, { y: 0 })
        .delay(HOP.pause)
        .call(() => next(place + 1))
        .start();
    };
    this.stopHopping();
    next(0);
  }

  private stopHopping(): void {
    for (const letter of this.ui.matchingIcon.children) {
      stopTweens(letter);
      letter.y = 0;
    }
  }
}
