import { randomInt, randomUUID } from 'node:crypto';
import type { Room, User } from '../src/net/protocol/messages';

/** Players type the id of a room, so it has six digits. Where several servers work together, the first two name the server. */
export const FIRST_SERVER = 10;
export const LAST_SERVER = 99;
const IDS_OF_SERVER = 10_000;

export type Guest = Pick<User, 'userid' | 'isMonster'>;

/** A room whose owner is alone and wants to play with anybody. */
export interface WaitingRoom {
  readonly state: Room;
  /** Its player would notice: a page that is hidden or gone can neither go elsewhere nor play. */
  readonly isAwake: boolean;
  /** Friends will look for its player here: he goes nowhere, and others come to him. */
  readonly staysHere: boolean;
  /** He has looked for company in vain for long. */
  readonly isLonely: boolean;
  /** What others know it by while it waits: the same for all who want the same. */
  readonly spot: string;
  /** The spots of those who would suit it, the best first. */
  readonly suits: readonly string[];
  /** Keeps a place for this player, who is on the way and wants to be what he has chosen. */
  expect(guest: Guest): void;
  /** Sends its player to another room, which may lie on another server. */
  goTo(room: Room): void;
}

/** What a server tells the others about itself, again and again. */
export interface Notice {
  /** Tells this run of a server from those before and after it. */
  readonly run: string;
  /** Where players reach its rooms, such as "wss://one.example.org". */
  readonly address: string;
  /** It takes no new rooms any more. */
  readonly isLeaving: boolean;
  /** It takes none for now. */
  readonly isFull: boolean;
  readonly rooms: number;
  /** Who may come all the same, by `comerFrom`. */
  readonly awaited?: readonly string[];
}

/** A player who comes from a match, with the rules of his game. */
export const comerFrom = (match: number, userid: number, rules: string): string => `${match} ${userid} ${rules}`;

/** Knows the rooms of this server and what others say about themselves, and brings lone players together. */
export class Directory {
  private readonly run = randomUUID();
  /** This server's among several; 0 for one that works alone. */
  number = 0;
  /** Where players reach its rooms. Empty for a server that works alone: they have found it already. */
  address = '';
  /** What the other servers have said last, by their numbers. */
  others: ReadonlyMap<number, Notice> = new Map();
  isLeaving = false;
  /** Matches go on without it, but nobody can log in. */
  isStoreAway = false;
  isFull = false;
  /** Whether a player who comes from this match is let into the room where his friends wait. The rooms know it. */
  awaits = (_match: number, _userid: number, _rules: string): boolean => false;
  /** All of them, by `comerFrom`. */
  listAwaited = (): readonly string[] => [];
  private readonly rooms = new Set<number>();
  /** Who has waited longest comes first. */
  private readonly waiting = new Set<WaitingRoom>();

  /** `draw` gives a whole number from `least` on, below `end`. */
  constructor(private readonly draw: (least: number, end: number) => number = randomInt) {}

  get notice(): Notice {
    const { run, address, isLeaving, isFull, rooms } = this;
    return { run, address, isLeaving, isFull, rooms: rooms.size };
  }

  /** Who may come although nobody else may, for the other servers. */
  get awaited(): readonly string[] | undefined {
    return this.isLeaving || this.isFull ? this.listAwaited() : undefined;
  }

  /** Lone players who would notice if somebody came. */
  get seekers(): readonly WaitingRoom[] {
    return [...this.waiting].filter(({ isAwake }) => isAwake);
  }

  get isEmpty(): boolean {
    return this.rooms.size === 0;
  }

  /** What an operator may want to know. */
  get health(): object {
    const { number, isLeaving, isFull, isStoreAway, others } = this;
    return { number, isLeaving, isFull, isStoreAway, rooms: this.rooms.size, others: [...others.keys()] };
  }

  /** Gives a new room its id, which is another one than that of the match before it. */
  open(last = 0): number {
    const least = (this.number || FIRST_SERVER) * IDS_OF_SERVER;
    const end = ((this.number || LAST_SERVER) + 1) * IDS_OF_SERVER;
    let roomid = 0;
    do roomid = this.draw(least, end);
    while (this.rooms.has(roomid) || roomid === last);
    this.rooms.add(roomid);
    return roomid;
  }

  close(roomid: number): void {
    this.rooms.delete(roomid);
  }

  /** The address of the server that has this room, if there is one. */
  serverOf(roomid: number): string | undefined {
    return this.rooms.has(roomid) ? this.address : this.others.get(serverIn(roomid))?.address;
  }

  /**
   * The address of a server for a new room: the one with the fewest, if any takes more. Friends who come from a match meet
   * on the server that had it, or else on one that all servers name alike. Whom they await already may come, although that
   * server is busy or about to end.
   */
  serverForNew(after = 0, userid = 0, rules = ''): string | undefined {
    const host = this.others.get(serverIn(after));
    if (host?.awaited?.includes(comerFrom(after, userid, rules))) return host.address;
    const servers = new Map([[this.number, this.notice], ...this.others]);
    const open = [...servers].filter(([, { isLeaving, isFull }]) => !isLeaving && !isFull);
    const [fewest] = open.toSorted(([, one], [, other]) => one.rooms - other.rooms);
    if (!after) return fewest?.[1].address;
    open.sort(([one], [other]) => one - other);
    const last = open.find(([number]) => number === serverIn(after));
    if (!last && this.awaits(after, userid, rules)) return this.address;
    return (last ?? open[after % open.length])?.[1].address;
  }

  wait(room: WaitingRoom): void {
    this.waiting.add(room);
  }

  stopWaiting(room: WaitingRoom): void {
    this.waiting.delete(room);
  }

  waits(room: WaitingRoom): boolean {
    return this.waiting.has(room);
  }

  /**
   * Mostly the one who came later goes to the other. One whom friends will look for goes only to his like, when both have
   * been alone for long: he is led back to them afterwards. Among several servers, `Neighbours` see to it.
   */
  pairUp(): void {
    if (this.number) return;
    const { seekers } = this;
    /** By their spots. */
    const hosts = new Map<string, WaitingRoom>();
    // Twice, so that who came first also looks at those who came later: not everybody suits both ways.
    for (const room of [...seekers, ...seekers]) {
      if (!this.waiting.has(room)) continue;
      const isMatch = (other?: WaitingRoom): boolean => {
        if (!other || other === room) return false;
        return !(other.staysHere && room.staysHere) || (other.isLonely && room.isLonely);
      };
      const other = room.suits.map((spot) => hosts.get(spot)).find(isMatch);
      if (other) {
        const [host, guest] = room.staysHere ? [room, other] : [other, room];
        for (const matched of [host, guest]) {
          this.waiting.delete(matched);
          if (hosts.get(matched.spot) === matched) hosts.delete(matched.spot);
        }
        host.expect(guestFrom(guest.state));
        guest.goTo(host.state);
      } else if (!hosts.has(room.spot)) hosts.set(room.spot, room);
    }
  }
}

/** The one player of a room that looks for others. */
export function guestFrom({ users: [owner] }: Room): Guest {
  return { userid: owner?.userid ?? 0, isMonster: owner?.isMonster ?? 0 };
}

const serverIn = (roomid: number): number => Math.floor(roomid / IDS_OF_SERVER);
