import type { PbfReader } from 'pbf';
import {
  readAction,
  readBecomeCamp,
  readBecomeMonster,
  readChat,
  readCreateRoom,
  readEnterRoom,
  readFrameAsync,
  readKickUser,
  readReconnectRoom,
  writeChat,
} from '../generated/msg';
import { type CmdPacket, decode } from '../src/net/protocol/CmdPacket';
import { ERR, LONGEST_SILENCE_IN_MATCH_MS, MSG } from '../src/net/protocol/MsgDefine';
import type { Action, UserLooks } from '../src/net/protocol/messages';
import { isInt32 } from '../src/net/protocol/wellFormed';
import { Allowances } from './Allowances';
import { comerFrom, type Directory } from './Directory';
import { LIMITS, type Limits } from './limits';
import { countRefusal, log } from './log';
import { packet, response } from './packets';
import { Reunions } from './Reunions';
import { isRoomType, type Member, type PlayerLine, Room } from './Room';
import { WrongCodes } from './WrongCodes';

export interface RoomsOptions {
  readonly directory: Directory;
  /** The debug panel's actions work in the rooms. */
  readonly isDebug?: boolean;
  readonly limits?: Limits;
  readonly wrongCodes?: WrongCodes;
}

interface Place {
  readonly room: Room;
  readonly member: Member;
}

/** A page that is hidden sends no heartbeats, and its player may be looking for a friend to invite. */
export const LONGEST_SILENCE_MS = 120_000;
/** Who is alone in his room keeps nobody waiting, and his friend may take a while to follow the link. */
export const LONGEST_SILENCE_ALONE_MS = 600_000;
/** Who has closed the game in a match isn't coming. A locked phone may lose its line, too, but not for so long. */
const GONE_MS = 60_000;
/** With this share of all rooms taken, nobody's is kept whose page is closed. */
const CROWDED = 0.8;
/** Nor one that has begun no match for so long: somebody may only want to keep others out. */
const LONGEST_WAIT_MS = 1_800_000;
/** In a server that is told to end, friends may still begin their match. A page that somebody has forgotten doesn't keep it. */
const LAST_CALL_MS = 300_000;
/** Whose page was replaced before so many others has closed it long ago. */
const MOST_REPLACED = 10_000;
/** What isn't a match has time. */
const LOOK_AROUND_MS = 500;

/** What a page hears when another one has taken its place: it says so, and has no room any more to come back to. */
const REPLACED = [ERR.NOT_IN_ROOM, ERR.IS_KICKED].map((err) => response(MSG.CONNECT_SUCCESS, { err }));

/**
 * The rooms of one server: what their members may ask, and who hears of it. It knows no socket, and no time but what it
 * is told.
 */
export class Rooms {
  /** Milliseconds. */
  now = 0;
  private readonly rooms = new Map<number, Room>();
  /** By user id. A player is in one room at most. */
  private readonly places = new Map<number, Place>();
  /** The tokens of pages whose place another one has taken. */
  private readonly replaced = new Set<string>();
  /** Only these need every tick. */
  private readonly matches = new Set<Room>();
  private readonly reunions = new Reunions();
  private readonly limits: Limits;
  private readonly wrongCodes: WrongCodes;
  /** By user id. */
  private readonly chats: Allowances<number>;
  private lookedAroundAt = 0;
  /** When the server was told to end. */
  private leavesSince: number | undefined;

  constructor(private readonly options: RoomsOptions) {
    this.limits = options.limits ?? LIMITS;
    this.wrongCodes = options.wrongCodes ?? new WrongCodes(this.limits);
    this.chats = new Allowances(this.limits.CHATS, () => this.now / 1000);
    options.directory.listAwaited = () => [...this.comers()];
    options.directory.awaits = (match, userid, rules) =>
      !whyClosed(this.meetingAfter(match, userid, rules), userid, rules, true);
  }

  get isFull(): boolean {
    return this.rooms.size >= this.limits.ROOMS;
  }

  get hasMatches(): boolean {
    return this.matches.size > 0;
  }

  update(now: number): void {
    this.now = now;
    for (const room of this.matches) this.step(room);
    if (now - this.lookedAroundAt < LOOK_AROUND_MS) return;
    this.lookedAroundAt = now;
    for (const room of this.rooms.values()) if (!room.match) room.update();
    this.options.directory.pairUp();
    for (const room of this.matches) if (this.isEndless(room)) this.end(room);
    this.spareMemory();
    this.reunions.update(now);
    this.missTheSilent();
    this.makeWay();
  }

  /** What fails in one match must not end the others. */
  private step(room: Room): void {
    try {
      room.update();
    } catch (error) {
      log(`a match ends, for it fails: ${(error as Error).stack}`);
      this.end(room);
    }
  }

  private get isCrowded(): boolean {
    return this.rooms.size > CROWDED * this.limits.ROOMS;
  }

  /** Ends rooms without a match that keep others out, or a server from its end. The oldest ones come first. */
  private makeWay(): void {
    if (this.options.directory.isLeaving) this.leavesSince ??= this.now;
    const isLastCallOver = this.now - (this.leavesSince ?? this.now) > LAST_CALL_MS;
    for (const room of this.rooms.values()) {
      const isInTheWay = this.isCrowded && this.now - room.openedAt > LONGEST_WAIT_MS;
      if (!isInTheWay && !isLastCallOver) return;
      if (room.match) continue;
      countRefusal('rooms: too long without a match');
      this.end(room);
    }
  }

  private missTheSilent(): void {
    const { isCrowded } = this;
    for (const place of this.places.values()) {
      const { room, member } = place;
      const isInTheWay = isCrowded && !room.match && member.line.isClosed;
      // Who waits for friends may lock his phone until their match is over.
      const silentSince = Math.max(member.heardAt, room.friendsPlayedAt);
      if (!isInTheWay && this.now - silentSince <= longestSilenceIn(room)) {
        if (member === room.owner && this.now - member.heardAt > LONGEST_SILENCE_MS) room.passOn();
        continue;
      }
      room.missed.add(member.line.login.player.userid);
      this.leave(place);
      // A page that wakes up later finds its line lost, and asks for its room again.
      member.line.close();
    }
  }

  /** Whether a player is in a room over this line. */
  hasPlace(line: PlayerLine): boolean {
    return this.placeOf(line)?.member.line === line;
  }

  /** A player has logged in. If he is in a room, it goes on over this line, unless another page has taken his place. */
  welcome(line: PlayerLine): void {
    const place = this.placeOf(line);
    if (place?.room.rules === rulesOf(line) && !this.replaced.has(line.login.token)) this.takeOver(place, line);
  }

  receive(line: PlayerLine, { type, body }: CmdPacket): void {
    const place = this.placeOf(line);
    if (place?.member.line === line) place.member.heardAt = this.now;
    switch (type) {
      case MSG.CREATE_ROOM:
        return read(readCreateRoom, body, (sent) => this.create(line, sent.type, sent.after, looksOf(sent)));
      case MSG.ENTER_ROOM:
        return read(readEnterRoom, body, (sent) => this.enter(line, sent.roomid, looksOf(sent)));
      case MSG.CONNECT_SUCCESS:
        return read(readReconnectRoom, body, (sent) => this.reconnect(line, sent.roomid, sent.start, looksOf(sent)));
    }
    if (place?.member.line === line) this.ask(place, type, body);
  }

  private ask(place: Place, type: MSG, body: Uint8Array): void {
    const { room, member } = place;
    const { match } = room;
    const index = room.indexOf(member);
    const settle = (err: ERR | undefined): void => {
      if (err) member.line.send(response(type, { err }));
      else room.tell(type);
    };
    switch (type) {
      case MSG.USER_ACTION:
        return read(readAction, body, (action) => match?.relay.userAction(index, action as Action));
      case MSG.FRAME_CHECK:
        return read(readFrameAsync, body, ({ start }) => match?.relay.frameCheck(index, start));
      case MSG.CHAT:
        return read(readChat, body, ({ msgid }) => {
          if (isInt32(msgid) && this.chats.take(member.line.login.player.userid))
            room.send(packet(type, writeChat, { msgid, roleIndex: index }));
        });
      case MSG.START_GAME:
        return this.startGame(place);
      case MSG.KICK_USER:
        return read(readKickUser, body, ({ userid }) => this.kick(place, userid));
      case MSG.BECOME_MONSTER:
        return read(readBecomeMonster, body, ({ isMonster }) => settle(room.becomeMonster(member, isMonster === 1)));
      case MSG.BECOME_CAMP:
        return read(readBecomeCamp, body, ({ camp }) => settle(room.becomeCamp(member, camp)));
      case MSG.EXIT_ROOM:
      case MSG.EXIT_GAME:
        return this.leave(place);
    }
  }

  /** Friends who come from a match, one after the other, meet in the room that the first of them gets. */
  private create(line: PlayerLine, type: number, after: number, looks: UserLooks): void {
    if (!isRoomType(type)) return line.send(response(MSG.CREATE_ROOM, { err: ERR.ROOM_MODE_ERR }));
    const { userid } = line.login.player;
    const rules = rulesOf(line);
    const { directory, isDebug = false } = this.options;
    const meeting = this.meetingAfter(after, userid, rules);
    if (meeting?.type === type && !whyClosed(meeting, userid, rules, true)) {
      this.sitDown(line, meeting, looks);
      return meeting.tell(MSG.ENTER_ROOM);
    }
    if (this.isFull || directory.isFull || directory.isLeaving) {
      return line.send(response(MSG.CREATE_ROOM, { err: ERR.ROOM_FULL }));
    }
    const { limits } = this;
    const roomid = directory.open(after);
    const hasFriendsPlaying = (): boolean => this.hasFriendsPlaying(roomid, rules);
    const room = new Room({ roomid, type, rules, isDebug, directory, clock: this, limits, hasFriendsPlaying });
    this.rooms.set(roomid, room);
    // Nobody follows who was turned out, or wants something else.
    const isFollowed = !meeting?.kicked.has(userid) && (meeting?.type ?? type) === type;
    if (after > 0 && isFollowed) this.reunions.gather(roomid, after, userid, rules);
    this.sitDown(line, room, looks);
    room.tell(MSG.CREATE_ROOM);
  }

  /** Whether some are still in a match who will be led to this room. */
  private hasFriendsPlaying(roomid: number, rules: string): boolean {
    return this.reunions.friendsOf(roomid).some((userid) => {
      const place = this.places.get(userid);
      if (!place?.room.match || place.room.rules !== rules) return false;
      const { line, heardAt } = place.member;
      return !line.isClosed || this.now - heardAt < GONE_MS;
    });
  }

  private meetingAfter(match: number, userid: number, rules: string): Room | undefined {
    return this.rooms.get(this.reunions.meetingAfter(match, userid, rules));
  }

  /** Those who come from a match here and are let into the room where their friends wait. */
  private *comers(): Iterable<string> {
    for (const { roomid, match, userid } of this.reunions.comers()) {
      const rules = this.rooms.get(roomid)?.rules ?? '';
      if (this.options.directory.awaits(match, userid, rules)) yield comerFrom(match, userid, rules);
    }
  }

  private enter(line: PlayerLine, roomid: number, looks: UserLooks): void {
    const { userid } = line.login.player;
    const room = this.wrongCodes.mayTry(userid, line.network) ? this.rooms.get(roomid) : undefined;
    if (!room) this.wrongCodes.count(userid, line.network);
    const place = this.placeOf(line);
    // The link to a friend's room is also the quickest way back into the match that has begun there.
    const isBack = place?.room === room && place && !this.endsFor(line, place);
    if (isBack && room?.match) {
      this.takeOver(place, line);
      return line.send(response(MSG.ENTER_ROOM, { room: room.state, frame: room.match.relay.frame }));
    }
    const isFriend = this.reunions.friendsOf(roomid).includes(userid);
    const err = whyClosed(room, userid, rulesOf(line), isFriend);
    if (err === ERR.ROOM_MODE_ERR) room?.turnAway();
    if (err || !room) return line.send(response(MSG.ENTER_ROOM, { err }));
    this.letIn(line, room, looks);
  }

  private letIn(line: PlayerLine, room: Room, looks: UserLooks): void {
    this.sitDown(line, room, looks);
    room.tell(MSG.ENTER_ROOM);
    if (!room.isMatching) return;
    if (room.members.length > 1) this.start(room);
    else room.tell(MSG.START_MATCH);
  }

  /** After a lost line, and every few seconds while a player waits for the start. */
  private reconnect(line: PlayerLine, roomid: number, start: number, looks: UserLooks): void {
    const { userid } = line.login.player;
    const room = this.rooms.get(roomid);
    // He was silent for too long, but his friends are still there.
    if (room?.missed.has(userid) && !this.placeOf(line) && !whyClosed(room, userid, rulesOf(line)))
      this.letIn(line, room, looks);
    const place = this.placeOf(line);
    const answer = (fields: Parameters<typeof response>[1]): void => line.send(response(MSG.CONNECT_SUCCESS, fields));
    if (place?.room === room && place && this.endsFor(line, place)) return answer({ err: ERR.ROOM_MODE_ERR });
    if (place && place.member.line !== line) {
      for (const notice of REPLACED) line.send(notice);
      return;
    }
    if (!room || place?.room !== room) return answer({ err: this.whyOutside(userid, roomid) });
    if (!room.match) place.member.looks = looks;
    const pack = room.match?.relay.since(room.indexOf(place.member), start);
    // Who asks a match too much hears nothing: without its frame, it would seem lost to him.
    if (pack || !room.match) answer({ room: room.state, ...pack });
    // A page that was loaded anew doesn't know it.
    if (room.isMatching) line.send(response(MSG.START_MATCH, { room: room.state }));
  }

  /** Strangers don't learn that there is such a room. Who has played there does: a match that is lost would pay him. */
  private whyOutside(userid: number, roomid: number): ERR {
    if (this.rooms.get(roomid)?.kicked.has(userid)) return ERR.IS_KICKED;
    return this.reunions.hasPlayed(userid, roomid) ? ERR.NOT_IN_ROOM : ERR.ROOM_MISS;
  }

  /**
   * Whether a page that was loaded anew can't go on in its player's place, since the game has changed. The others then see
   * him leave and learn why, unless his older page is still there.
   */
  private endsFor(line: PlayerLine, place: Place): boolean {
    if (place.room.rules === rulesOf(line)) return false;
    if (place.member.line.isClosed) {
      this.leave(place);
      place.room.turnAway();
    }
    return true;
  }

  private startGame({ room, member }: Place): void {
    const { line } = member;
    if (room.match) line.send(response(MSG.START_GAME, { room: room.state }));
    else if (member !== room.owner) line.send(response(MSG.START_GAME, { err: ERR.NOT_OWENR }));
    else if (room.members.length > 1) this.start(room);
    else {
      this.reunions.seek(room.roomid, line.login.player.userid);
      room.lookForOthers();
      room.tell(MSG.START_MATCH);
    }
  }

  private start(room: Room): void {
    const userids = room.members.map(({ line }) => line.login.player.userid);
    this.reunions.begin(room.roomid, userids, room.guest?.userid);
    room.start();
    this.matches.add(room);
  }

  /** Nobody plays for so long. But somebody may want the server to remember all of it until its memory is full. */
  private isEndless({ match }: Room): boolean {
    const { MATCH_MINUTES, MATCH_ACTIONS } = this.limits;
    if (!match) return false;
    return this.now - match.startedAt > MATCH_MINUTES * 60_000 || match.relay.actions.length > MATCH_ACTIONS;
  }

  /** Many who do all that they may could fill it with matches that are not yet too long: the largest end first. */
  private spareMemory(): void {
    const sizeOf = ({ match }: Room): number => match?.relay.actions.length ?? 0;
    let left = this.limits.ALL_ACTIONS;
    for (const room of this.matches) left -= sizeOf(room);
    if (left >= 0) return;
    for (const room of [...this.matches].sort((one, other) => sizeOf(other) - sizeOf(one))) {
      if (left >= 0) return;
      left += sizeOf(room);
      countRefusal('matches: too many actions');
      this.end(room);
    }
  }

  /** Its players hear what they would if the server had died. */
  private end(room: Room): void {
    room.tell(MSG.CONNECT_SUCCESS, { err: ERR.ROOM_MISS });
    for (const { line } of [...room.members]) {
      const place = this.placeOf(line);
      if (place) this.remove(place);
    }
  }

  private kick({ room, member }: Place, userid: number): void {
    const other = this.places.get(userid);
    const err = whyKept(room, member, other);
    if (err || !other) return member.line.send(response(MSG.KICK_USER, { err }));
    const user = room.userOf(other.member);
    room.kicked.add(userid);
    this.remove(other);
    const notice = response(MSG.KICK_USER, { room: room.state, user });
    room.send(notice);
    other.member.line.send(notice);
  }

  private placeOf({ login }: PlayerLine): Place | undefined {
    return this.places.get(login.player.userid);
  }

  /** Who was in another room leaves that. */
  private sitDown(line: PlayerLine, room: Room, looks: UserLooks): void {
    const old = this.placeOf(line);
    if (old) this.takeOver(old, line);
    if (old?.room === room) {
      old.member.looks = looks;
      return;
    }
    if (old) this.leave(old);
    room.missed.delete(line.login.player.userid);
    this.places.set(line.login.player.userid, { room, member: room.add(line, looks) });
  }

  /** Of two pages with one account, the one whose player has done something last plays. */
  private takeOver({ member }: Place, line: PlayerLine): void {
    const old = member.line;
    member.line = line;
    member.heardAt = this.now;
    if (old === line) return;
    if (old.login.token !== line.login.token) {
      this.replaced.add(old.login.token);
      const [longestAgo = ''] = this.replaced;
      if (this.replaced.size > MOST_REPLACED) this.replaced.delete(longestAgo);
      for (const notice of REPLACED) old.send(notice);
    }
    this.replaced.delete(line.login.token);
    old.close();
  }

  private leave(place: Place): void {
    this.remove(place);
    if (!place.room.match) place.room.tell(MSG.EXIT_ROOM);
  }

  private remove({ room, member }: Place): void {
    room.remove(member);
    this.places.delete(member.line.login.player.userid);
    if (room.members.length) return;
    const { directory } = this.options;
    this.reunions.close(room.roomid);
    this.matches.delete(room);
    this.rooms.delete(room.roomid);
    directory.close(room.roomid);
  }
}

/** A body that is no such message is dropped. */
function read<Message>(
  reader: (pbf: PbfReader, end?: number) => Message,
  body: Uint8Array,
  use: (message: Message) => void,
): void {
  const message = decode(reader, body);
  if (message) use(message);
}

function longestSilenceIn({ match, members }: Room): number {
  if (match) return LONGEST_SILENCE_IN_MATCH_MS;
  return members.length === 1 ? LONGEST_SILENCE_ALONE_MS : LONGEST_SILENCE_MS;
}

const rulesOf = ({ rules = '' }: PlayerLine): string => rules;

/** Friends from the match before it come in although the room looks for strangers. */
function whyClosed(room: Room | undefined, userid: number, rules: string, isFriend = false): ERR | undefined {
  if (!room) return ERR.ROOM_MISS;
  if (room.rules !== rules) return ERR.ROOM_MODE_ERR;
  if (room.match) return ERR.ROOM_STARTED;
  if (room.kicked.has(userid)) return ERR.IS_KICKED;
  const isMember = room.members.some(({ line }) => line.login.player.userid === userid);
  if (!isMember && !isFriend && !room.awaits(userid)) return ERR.ROOM_MATCHING;
  return room.isFull && !isMember ? ERR.ROOM_FULL : undefined;
}

function whyKept(room: Room, owner: Member, other: Place | undefined): ERR | undefined {
  if (owner !== room.owner) return ERR.NOT_OWENR;
  if (other?.room !== room) return ERR.NOT_IN_ROOM;
  if (room.match) return ERR.ROOM_STARTED;
  return other.member === owner ? ERR.ROOM_MODE_ERR : undefined;
}

const NO_LOOKS = ['openid', 'type', 'roomid', 'start', 'after'];

/** Anything may come over a line, so only numbers of the usual size pass. */
function looksOf(sent: object): UserLooks {
  return Object.fromEntries(Object.entries(sent).filter(([name, value]) => !NO_LOOKS.includes(name) && isInt32(value)));
}
