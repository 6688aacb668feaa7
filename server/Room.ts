import { MAX_ROLE_COUNT, MAX_ROLE_COUNT_COMMON, MAX_SOLE_ROLE_COUNT } from '../src/foundation/define/LogicDefine';
import { ERR, MSG, ROOM_TYPE } from '../src/net/protocol/MsgDefine';
import type { Response, Room as RoomState, User, UserLooks } from '../src/net/protocol/messages';
import type { Directory, Guest, WaitingRoom } from './Directory';
import type { Login } from './GameServer';
import type { Limits } from './limits';
import { relayed, response } from './packets';
import { Relay } from './Relay';

/** A line to a player's game. */
export interface PlayerLine {
  readonly login: Login;
  /** Where it comes from. */
  readonly network?: string;
  /** Names what decides a match in his game. Older games don't tell it. */
  readonly rules?: string;
  readonly isClosed: boolean;
  /** What is sent into a closed line is lost. */
  send(packet: Uint8Array): void;
  close(): void;
}

export interface Member {
  line: PlayerLine;
  looks: UserLooks;
  /** By the rooms' clock. */
  heardAt: number;
  /** In a ghost room, he is the ghost. */
  isMonster: number;
  /** In a duel, 1 is blue and 0 is red. */
  camp: number;
}

interface Match {
  readonly relay: Relay;
  readonly startedAt: number;
  /** As everybody was at the start: who comes back later must set up the same match. */
  readonly room: RoomState;
  /** The place of a member in this list is his index, also when others have left. */
  readonly players: readonly Member[];
}

const PLACES: Readonly<Record<ROOM_TYPE, number>> = {
  [ROOM_TYPE.NORAMLE]: MAX_ROLE_COUNT,
  [ROOM_TYPE.DOUBLE]: MAX_ROLE_COUNT_COMMON + 1,
  [ROOM_TYPE.SOLE]: MAX_SOLE_ROLE_COUNT,
  [ROOM_TYPE.BOSS]: MAX_ROLE_COUNT,
};
export const LARGEST_ROOM = Math.max(...Object.values(PLACES));
/** Others only learn that there is one: whoever knows a player's open id can log in as him. */
const SOME_OPEN_ID = '*';
/** Three heartbeats, and the time that one may take. */
const AWAKE_MS = 10_000;
/** The way to a matched room: so long it keeps the place. */
const HANDOVER_MS = 15_000;
/** Who looks for company is sent to somebody who hasn't come to others only after so long. */
const PATIENCE_MS = 10_000;
/** And those to each other only then: till now there was somebody better for them. */
const PATIENCE_OF_LATE_MS = 20_000;
/** Whose friends still play goes elsewhere only then. Till now they were likely to come. */
const PATIENCE_FOR_FRIENDS_MS = 120_000;
/** From the end of a match into the next room. */
const WAY_BACK_MS = 10_000;

export const isRoomType = (type: number): type is ROOM_TYPE => type in PLACES;

export interface RoomSetup {
  readonly roomid: number;
  readonly type: ROOM_TYPE;
  /** By which all its members play, or each would soon see another match. */
  readonly rules: string;
  readonly isDebug: boolean;
  readonly directory: Directory;
  /** Milliseconds. */
  readonly clock: { readonly now: number };
  readonly limits: Limits;
  /** Whether some who will be led to this room are still in a match. */
  readonly hasFriendsPlaying: () => boolean;
}

/** Some friends who want to play together, and then their match. Who stands first in the list owns it. */
export class Room implements WaitingRoom {
  readonly members: Member[] = [];
  /** By user id. */
  readonly kicked = new Set<number>();
  /** Who has left it only by his silence, by user id. */
  readonly missed = new Set<number>();
  match: Match | undefined;
  /** By the rooms' clock. */
  readonly openedAt: number;
  isMatching = false;
  private isSearchOver = false;
  /** Whom the search has found last. He is on the way to this room, or has come. */
  guest: Guest | undefined;
  private waitsAgainAt = Number.POSITIVE_INFINITY;
  private waitsSince = 0;
  /** Its player was sent to another room and hasn't gone. */
  private hasStayed = false;
  /** By the rooms' clock: when a friend who will be led here was last seen in his match. */
  friendsPlayedAt = Number.NEGATIVE_INFINITY;
  private doFriendsPlay = false;
  /** Somebody was turned away since the last one came in. */
  private doVersionsDiffer = false;
  /** Whose page was hidden or gone at the last look. */
  private away: readonly Member[] = [];

  constructor(private readonly setup: RoomSetup) {
    this.openedAt = setup.clock.now;
  }

  get roomid(): number {
    return this.setup.roomid;
  }

  get type(): ROOM_TYPE {
    return this.setup.type;
  }

  get rules(): string {
    return this.setup.rules;
  }

  get owner(): Member | undefined {
    return this.members[0];
  }

  get isFull(): boolean {
    return this.members.length >= PLACES[this.type];
  }

  get isAwake(): boolean {
    return this.members.every((member) => this.isThere(member));
  }

  /** In a ghost room, two who want to be the ghost can't both have their wish. */
  get spot(): string {
    return this.spotOf(this.owner?.isMonster ? 'ghost' : 'anybody', this.hasStayed);
  }

  get suits(): readonly string[] {
    const isGhost = this.owner?.isMonster;
    const wishes = this.type === ROOM_TYPE.DOUBLE && !isGhost ? ['ghost', 'anybody'] : ['anybody'];
    const waited = this.setup.clock.now - this.waitsSince;
    const spots = (isLate: boolean): string[] => wishes.map((wish) => this.spotOf(wish, isLate));
    if (this.hasStayed) return waited < PATIENCE_OF_LATE_MS ? [] : spots(true);
    return waited < PATIENCE_MS ? spots(false) : [...spots(false), ...spots(true)];
  }

  get staysHere(): boolean {
    return this.setup.clock.now - this.friendsPlayedAt < WAY_BACK_MS;
  }

  get isLonely(): boolean {
    return this.setup.clock.now - this.waitsSince > PATIENCE_FOR_FRIENDS_MS;
  }

  get state(): RoomState {
    if (this.match) return this.match.room;
    const { roomid, type, isDebug, hasFriendsPlaying } = this.setup;
    return {
      roomid,
      type,
      users: this.members.map((member) => this.userOf(member)),
      debug: Number(isDebug),
      searchOver: Number(this.isSearchOver),
      friendsPlay: Number(hasFriendsPlaying()),
      versionsDiffer: Number(this.doVersionsDiffer),
    };
  }

  userOf(member: Member): User {
    const { line, looks, isMonster, camp } = member;
    const { userid, nickName } = line.login.player;
    const [index, owner] = [this.indexOf(member), Number(member === this.owner)];
    const away = Number(!this.isThere(member));
    return { ...looks, userid, nickName, openid: SOME_OPEN_ID, index, owner, away, isMonster, camp };
  }

  indexOf(member: Member): number {
    return (this.match?.players ?? this.members).indexOf(member);
  }

  /** Whether a player may come in although the room looks for one by itself. */
  awaits(userid: number): boolean {
    return !this.isMatching || this.guest?.userid === userid;
  }

  /** He gets the side that is free, and who was found for this room the one that he has chosen. */
  add(line: PlayerLine, looks: UserLooks): Member {
    const isBlueFree = this.members.every(({ camp }) => !camp);
    const { guest } = this;
    const isGuest = guest?.userid === line.login.player.userid;
    if (this.isMatching && !isGuest) {
      // Only friends come uncalled, and nobody needs strangers any more.
      this.isSearchOver = true;
      this.stopLooking();
    }
    const isGhost = isGuest && guest.isMonster;
    const member = {
      line,
      looks,
      heardAt: this.setup.clock.now,
      isMonster: Number(this.type === ROOM_TYPE.DOUBLE && (isGhost || !this.hasBed())),
      camp: Number(this.type === ROOM_TYPE.SOLE && isBlueFree),
    };
    this.members.push(member);
    // Who had to update may have done so, and own the room one day.
    this.doVersionsDiffer = false;
    return member;
  }

  remove(member: Member): void {
    this.match?.relay.leave(this.indexOf(member));
    this.members.splice(this.members.indexOf(member), 1);
    this.setup.directory.stopWaiting(this);
  }

  /** The room gets an owner who is there, so that nobody waits for one who may never come back. That one stays a member. */
  passOn(): void {
    const next = this.members.find((member) => this.isThere(member));
    if (this.match || !next) return;
    this.members.splice(this.members.indexOf(next), 1);
    this.members.unshift(next);
    this.tell(MSG.EXIT_ROOM);
  }

  /** Somebody can't come in, for his game is another version. The members' own may be the old one. */
  turnAway(): void {
    if (this.match || this.doVersionsDiffer) return;
    this.doVersionsDiffer = true;
    this.tell(MSG.EXIT_ROOM);
  }

  /** Gives the reason when it can't be. */
  becomeMonster(member: Member, isMonster: boolean): ERR | undefined {
    if (this.match || this.type !== ROOM_TYPE.DOUBLE) return ERR.ROOM_MODE_ERR;
    if (isMonster && this.members.some((other) => other !== member && other.isMonster)) return ERR.HAVE_MONSTER;
    if (!isMonster && !this.hasBed(member)) return ERR.ROOM_MODE_ERR;
    member.isMonster = Number(isMonster);
    return undefined;
  }

  /** A duel has one player in each camp. */
  becomeCamp(member: Member, camp: number): ERR | undefined {
    if (this.match || this.type !== ROOM_TYPE.SOLE || (camp !== 0 && camp !== 1)) return ERR.ROOM_MODE_ERR;
    if (this.members.some((other) => other !== member && other.camp === camp)) return ERR.HAVE_MONSTER;
    member.camp = camp;
    return undefined;
  }

  tell(type: MSG, fields: Partial<Response> = { room: this.state }): void {
    this.send(response(type, fields));
  }

  send(packet: Uint8Array): void {
    for (const { line } of this.members) line.send(packet);
  }

  /** Looks for somebody to play with. */
  lookForOthers(): void {
    if (!this.isMatching) this.wait();
    this.isMatching = true;
    this.isSearchOver = false;
  }

  expect(guest: Guest): void {
    this.guest = guest;
    this.waitsAgainAt = this.setup.clock.now + HANDOVER_MS;
  }

  goTo(room: RoomState): void {
    this.hasStayed = true;
    this.tell(MSG.MATHCED_ROOM, { room });
    this.waitsAgainAt = this.setup.clock.now + HANDOVER_MS;
  }

  start(): void {
    this.stopLooking();
    const { setup, state: room } = this;
    const players = [...this.members];
    const relay = new Relay({
      members: [...players.keys()],
      isDebug: setup.isDebug,
      limits: setup.limits,
      send(members, message) {
        const packet = relayed(message);
        for (const index of members) players[index]?.line.send(packet);
      },
    });
    this.match = { relay, room, players, startedAt: setup.clock.now };
    this.tell(MSG.START_GAME);
  }

  update(): void {
    const { match } = this;
    const { clock } = this.setup;
    if (match) {
      // Time goes on all the same: who comes back hears how far it is.
      if (this.members.some((member) => this.isThere(member))) match.relay.update(clock.now - match.startedAt);
      return;
    }
    this.watchFriends();
    this.watchMembers();
    if (!this.isMatching || clock.now < this.waitsAgainAt) return;
    this.waitsAgainAt = Number.POSITIVE_INFINITY;
    this.wait();
  }

  /** Who waits for them hears when there is nobody left to wait for, and when one of them is back in his match. */
  private watchFriends(): void {
    const { clock, hasFriendsPlaying } = this.setup;
    const havePlayed = this.doFriendsPlay;
    this.doFriendsPlay = hasFriendsPlaying();
    if (this.doFriendsPlay) this.friendsPlayedAt = clock.now;
    if (this.doFriendsPlay !== havePlayed) this.tell(MSG.EXIT_ROOM);
  }

  /** Whose phone has been unlocked again isn't called away any longer. */
  private watchMembers(): void {
    const isBack = this.away.some((member) => this.members.includes(member) && this.isThere(member));
    this.away = this.members.filter((member) => !this.isThere(member));
    if (isBack && this.members.length > 1) this.tell(MSG.EXIT_ROOM);
  }

  private wait(): void {
    this.waitsSince = this.setup.clock.now;
    this.setup.directory.wait(this);
  }

  private stopLooking(): void {
    this.isMatching = false;
    this.setup.directory.stopWaiting(this);
  }

  private spotOf(wish: string, isLate: boolean): string {
    return `${this.type} ${wish}${isLate ? ' late' : ''} ${this.rules}`;
  }

  /** His page is open and not hidden. */
  private isThere({ line, heardAt }: Member): boolean {
    return !line.isClosed && this.setup.clock.now - heardAt < AWAKE_MS;
  }

  /** Whether a ghost room has a place for another sleeper, or for this one. */
  private hasBed(member?: Member): boolean {
    return this.members.filter((other) => other !== member && !other.isMonster).length < MAX_ROLE_COUNT_COMMON;
  }
}
