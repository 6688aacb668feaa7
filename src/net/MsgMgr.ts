import { readActionPack, readChat, readFrameInfo, readResponse } from '../../generated/msg';
import { Lg } from '../foundation/define/Language';
import { UI } from '../foundation/define/UIDefine';
import { EventMgr } from '../foundation/events/EventMgr';
import { Evt } from '../foundation/events/Evt';
import { GameEvent } from '../foundation/events/GameEvent';
import { HttpMgr } from '../foundation/http/HttpMgr';
import { LoadMgr } from '../foundation/loading/LoadMgr';
import { Singleton } from '../foundation/Singleton';
import { Block, BlockMgr } from '../foundation/time/BlockMgr';
import { TimerMgr } from '../foundation/time/TimerMgr';
import { LogUtils } from '../foundation/utils/LogUtils';
import { fmt } from '../foundation/utils/texts';
import { LogicMgr } from '../lockstep/LogicMgr';
import type { OnlineMapFile } from '../lockstep/OnlineMapFile';
import { PAID_ALONE } from '../menus/modes/startRoad';
import { FlashTextMgr } from '../ui/toasts/FlashTextMgr';
import { ViewMgr } from '../ui/views/ViewMgr';
import { endLostMatch } from './lostMatch';
import { beginPlay, chooseMap, setUpMatch } from './matchStart';
import { NetMgr } from './NetMgr';
import { hasSeenEnd } from './ownRoom';
import { decode, splitCmd } from './protocol/CmdPacket';
import { ERR, MSG } from './protocol/MsgDefine';
import type { Response, Room } from './protocol/messages';
import { MatchedRoom } from './rooms/MatchedRoom';
import { tellOfLostRoom } from './rooms/roomRoads';
import {
  closeMenus,
  closeRooms,
  isRoomShown,
  keepRoom,
  leaveRoomAlone,
  leaveRoomFor,
  playsAlone,
  seekOthersFor,
  showRoom,
} from './rooms/roomScreens';

const SECONDS_UNTIL_PLAY = 0.5;
/** For a map that hasn't come. `NetMgr.checkStart` keeps a pause that is hardly shorter. */
const SECONDS_UNTIL_NEXT_TRY = 6;

/** What a match has open when it begins. */
const OWN_SCREENS: readonly UI[] = [UI.GAME, UI.HARD_SELECT];

const REFUSALS: { readonly [error in ERR]?: string } = {
  [ERR.ROOM_MISS]: Lg.ROOM.ROOM_MISS,
  [ERR.NO_USER]: Lg.ROOM.NO_USER,
  [ERR.ROOM_FULL]: Lg.ROOM.ROOM_FULL,
  [ERR.ROOM_STARTED]: Lg.ROOM.ROOM_STARTED,
  [ERR.NOT_OWENR]: Lg.ROOM.NOT_OWENR,
  [ERR.IS_KICKED]: fmt(Lg.ROOM.USER_BE_KICKED, Lg.ME),
  [ERR.ROOM_MATCHING]: Lg.ROOM.ROOM_MATCHING,
};

/** A kick is refused in other words. */
const KICK_REFUSALS: typeof REFUSALS = {
  [ERR.ROOM_MISS]: Lg.ROOM.ROOM_MISS,
  [ERR.NO_USER]: Lg.ROOM.NO_USER,
  [ERR.ROOM_FULL]: Lg.ROOM.ROOM_FULL,
  [ERR.ROOM_STARTED]: Lg.ROOM.ROOM_STARTED,
  [ERR.NOT_IN_ROOM]: Lg.ROOM.IS_NOT_IN_ROOM,
};

type Handler = (reply: Response) => void;

/** Hands the room server's messages to their readers, and starts the match of the player's room. */
export class MsgMgr extends Singleton {
  declare static readonly inst: MsgMgr;
  private _hanler: { readonly [type in MSG]?: Handler } = {};
  /** A match is being set up, or has been: the same start may come again. */
  private _gameLoading = false;
  /** The player has logged in anew for a line that refused him. */
  private hasLoggedInAnew = false;

  init(): void {
    const refresh: Handler = ({ room }) => isOwn(room) && EventMgr.inst.fire(Evt.ENTER_ROOM, room);
    this._hanler = {
      [MSG.LOGIN]: () => this.login(),
      [MSG.CREATE_ROOM]: (reply) => this.enterRoom(reply),
      [MSG.ENTER_ROOM]: (reply) => this.enterRoom(reply),
      [MSG.EXIT_ROOM]: (reply) => this.exitRoom(reply),
      [MSG.START_GAME]: (reply) => this.startGame(reply),
      [MSG.START_MATCH]: (reply) => this.startMatch(reply),
      [MSG.FRAME_CHECK]: (reply) => serversMatch()?.frameSync(reply),
      [MSG.CHECK_START]: () => closeMenus(),
      [MSG.BECOME_MONSTER]: refresh,
      [MSG.BECOME_CAMP]: refresh,
      [MSG.USER_ENTER]: () => this.userEnter(),
      [MSG.MATHCED_ROOM]: ({ room }) => room && new MatchedRoom(room).enter(),
    };
    EventMgr.inst.on(Evt.ROOM_MESSAGE, this.onMassage, this);
    EventMgr.inst.on(Evt.ROOM_GONE, () => this.loseRoom(ERR.ROOM_MISS), this);
    EventMgr.inst.on(PAID_ALONE, leaveRoomAlone, this);
    EventMgr.inst.on(Evt.VIEW_SHOW, leaveRoomFor, this);
    // While the page was hidden, its line may have been lost, and anything may have happened to the room.
    EventMgr.inst.on(Evt.GAME_SHOW, () => NetMgr.inst.roomid && NetMgr.inst.checkStart(), this);
  }

  onMassage(bytes: Uint8Array): void {
    const { type, body } = splitCmd(bytes);
    switch (type) {
      case MSG.HEART:
        return NetMgr.inst.onHeart();
      case MSG.CHAT:
        return withMessage(decode(readChat, body), (chat) => EventMgr.inst.fire(GameEvent.SHORT_CHAT, chat));
      case MSG.USER_ACTION:
        return withMessage(decode(readActionPack, body), (pack) => serversMatch()?.userAction(pack));
      case MSG.FRAME_INFO:
        return withMessage(decode(readFrameInfo, body), (info) => serversMatch()?.frameInfo(info));
      default:
        withMessage(decode(readResponse, body), (reply) => this.answer(type, reply));
    }
  }

  private answer(type: MSG, reply: Response): void {
    if (isOwn(reply.room)) keepRoom(reply.room);
    if (type === MSG.CONNECT_SUCCESS) {
      NetMgr.inst.hearOfRoom();
      return reply.err ? this.loseRoom(reply.err) : this.reconncetRoom(reply);
    }
    if (type === MSG.KICK_USER) {
      tell(KICK_REFUSALS[reply.err as ERR]);
      return this.kickUser(reply);
    }
    if (!reply.err) return this._hanler[type]?.(reply);
    if (type === MSG.LOGIN && NetMgr.inst.roomid) return this.loginAnew();
    if (type === MSG.CREATE_ROOM && reply.err === ERR.ROOM_FULL && NetMgr.inst.goElsewhere()) return;
    LogicMgr.inst.removeFriendRoom();
    tell(REFUSALS[reply.err as ERR]);
    if (type === MSG.ENTER_ROOM && reply.err === ERR.ROOM_MODE_ERR) ViewMgr.inst.show(UI.OLD_VERSION);
    if (type === MSG.LOGIN) NetMgr.inst.closeConnect();
    if (type === MSG.CREATE_ROOM || type === MSG.ENTER_ROOM) NetMgr.inst.missRoom();
    // A screen that was kept open for another room, as when matching has found one, would wait in none.
    if (!NetMgr.inst.roomid) closeRooms();
  }

  private login(): void {
    this.hasLoggedInAnew = false;
    NetMgr.inst.loginSuccess();
  }

  /** The game server may have forgotten the player, as when it has restarted. */
  private loginAnew(): void {
    const http = HttpMgr.inst;
    if (this.hasLoggedInAnew || !http.loggedInAs) return this.loseRoom(ERR.NO_USER);
    this.hasLoggedInAnew = true;
    http.sendLogin(http.loggedInAs, ({ err }) => (err ? this.loseRoom(ERR.NO_USER) : NetMgr.inst.reconnect()));
  }

  private enterRoom(reply: Response): void {
    const { room } = reply;
    if (!room || !NetMgr.inst.takeRoom(room.roomid)) return;
    this._gameLoading = false;
    // The answer came late: a room must not open over a game.
    if (playsAlone()) NetMgr.inst.exitRoom();
    else this.goOn(room, reply);
  }

  /** Wherever the player comes from, he goes on where his room is by now. */
  private goOn(room: Room, reply: Response): void {
    if (reply.frame && hasSeenEnd(room.roomid)) this.leaveAtLast();
    else if (reply.frame) this.startGame(reply);
    else showRoom(room);
  }

  /** His line was lost at the last blow, so the server still waits for him. The same end would pay once more. */
  private leaveAtLast(): void {
    NetMgr.inst.exitGame();
    NetMgr.inst.closeConnect();
    LogicMgr.inst.removeFriendRoom();
    tell(Lg.ROOM.ROOM_MISS);
  }

  private exitRoom({ room }: Response): void {
    if (!isOwn(room)) return;
    this._gameLoading = false;
    EventMgr.inst.fire(Evt.EXIT_ROOM, room);
  }

  private startMatch({ room }: Response): void {
    if (isOwn(room)) seekOthersFor(room);
  }

  private kickUser(reply: Response): void {
    const { roomid } = reply.room ?? {};
    if (roomid && roomid === NetMgr.inst.roomid) EventMgr.inst.fire(Evt.KICK_USER, reply);
    else LogUtils.log('收到其他房间消息：', roomid);
  }

  /** Never for a match that has ended. */
  private userEnter(): void {
    const core = LogicMgr.inst.realityCore;
    if (core?.frame === 0) core.isPlay = true;
  }

  /** The answer after a lost line, to a page that was hidden or loaded anew, and to the screens that ask how their room is. */
  private reconncetRoom(reply: Response): void {
    const { room, frame } = reply;
    if (!isOwn(room)) return;
    if (!LogicMgr.inst.isNet) {
      // The link that has opened this page. Only a match is worth more.
      const { friendRoomId } = LogicMgr.inst;
      const isInvited = Boolean(friendRoomId) && Number(friendRoomId) !== room.roomid && !isRoomShown();
      if (isInvited && !frame) return EventMgr.inst.fire(Evt.NOTIFY_ENTER_NET_ROOM);
      if (isInvited) FlashTextMgr.show(Lg.YOU_ARE_IN_GAME);
      LogicMgr.inst.removeFriendRoom();
      this.goOn(room, reply);
    } else if (frame) LogicMgr.inst.frameSync(reply);
    // The player's match is gone with the server's memory of it.
    else if (!this._gameLoading) this.loseRoom(ERR.ROOM_MISS);
  }

  private loseRoom(error: ERR): void {
    if (error === ERR.IS_KICKED) {
      closeRooms();
      NetMgr.inst.reset();
    } else if (LogicMgr.inst.isNet) {
      ViewMgr.inst.show(UI.CONNECT_ERROR, endLostMatch(error));
    } else if (isRoomShown()) {
      ViewMgr.inst.show(UI.CONNECT_ERROR);
    } else {
      NetMgr.inst.closeConnect();
      // The page was loaded anew, and has brought another version of the game.
      tellOfLostRoom(error === ERR.ROOM_MODE_ERR ? Lg.ROOM.GAME_CHANGED : undefined);
    }
  }

  private startGame({ room, frame }: Response): void {
    if (!isOwn(room)) return;
    if (room.users.length === 1) return NetMgr.inst.closeConnect();
    if (this._gameLoading || LogicMgr.inst.isNet) return;
    this._gameLoading = true;
    // Nothing may draw in between, or the members load different maps.
    const choice = chooseMap(room);
    const start = (_: unknown, map?: OnlineMapFile): void => {
      // Who has left or was kicked meanwhile plays no match.
      if (!map || !isOwn(room) || !hasOwnSeat(room)) {
        LogUtils.error('[MsgMgr] no match:', room.roomid, choice.path);
        this._gameLoading = false;
        if (!map) this.startLater(room);
        return;
      }
      LogicMgr.inst.MAP_ID = choice.skin;
      NetMgr.inst.isSingle = false;
      setUpMatch(LogicMgr.inst, room, map, NetMgr.inst.userid, frame);
      const core = LogicMgr.inst.realityCore;
      const begin = (): void => {
        // Who has left it already is in the menu, or on the way to a game alone.
        if (!LogicMgr.inst.isNet || LogicMgr.inst.realityCore !== core) return;
        // Thrown out, he would play it without the others. He may still be reading why, and that screen ends it too.
        if (!isOwn(room)) return ViewMgr.inst.isShow(UI.CONNECT_ERROR) ? undefined : LogicMgr.inst.reset();
        // Its scene is still being built, behind the screens that led to it.
        if (!ViewMgr.inst.isShow(UI.GAME)) return void TimerMgr.inst.once(0, begin);
        closeMenus(ViewMgr.inst.getShowRecords().filter((key) => !OWN_SCREENS.includes(key)));
        beginPlay(LogicMgr.inst, room, choice);
      };
      TimerMgr.inst.once(SECONDS_UNTIL_PLAY, begin);
    };
    LoadMgr.inst.loadAssetFromBundle<OnlineMapFile>('resources', choice.path, start, 'json');
  }

  /** The match runs without the player until its map comes. Not every screen asks for it again. */
  private startLater(room: Room): void {
    if (!isOwn(room)) return;
    if (!BlockMgr.inst.isBlock(Block.MAP_MISSING)) FlashTextMgr.toast(Lg.CONNECTING);
    TimerMgr.inst.once(SECONDS_UNTIL_NEXT_TRY, () => isOwn(room) && NetMgr.inst.checkStart());
  }
}

/** Nothing during a match without a server: another one's news would make it stand still. */
function serversMatch(): LogicMgr | undefined {
  return NetMgr.inst.isSingle ? undefined : LogicMgr.inst;
}

/** Of a room that the player has left, some news may still be on their way. */
function isOwn(room: Room | undefined): room is Room {
  return room !== undefined && room.roomid === NetMgr.inst.roomid;
}

function hasOwnSeat({ users }: Room): boolean {
  return users.some(({ userid }) => userid === NetMgr.inst.userid);
}

function withMessage<Message>(message: Message | undefined, read: (message: Message) => void): void {
  if (message) read(message);
}

function tell(text: string | undefined): void {
  if (text) FlashTextMgr.show(text);
}

// For the console.
Object.assign(globalThis, { MsgMgr });
