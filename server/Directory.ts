import { randomInt } from 'node:crypto';
import type { ROOM_TYPE } from '../src/net/protocol/MsgDefine';
import type { Room } from '../src/net/protocol/messages';

/** Players type it, so it has six digits. */
const FIRST_ID = 100_000;
const LAST_ID = 999_999;

/** A room whose owner is alone and wants to play with anybody. */
export interface WaitingRoom {
  readonly state: Room;
  /** Its player would notice: a page that is hidden or gone can neither go elsewhere nor play. */
  readonly isAwake: boolean;
  /** Keeps a place for this player, who is on the way. */
  expect(userid: number): void;
  /** Sends its player to another room, which may lie on another server. */
  goTo(room: Room): void;
}

/** What all room servers of a game share: it knows which of them has a room, and brings lone players together. */
export class Directory {
  /** By the rooms' ids. */
  private readonly servers = new Map<number, string>();
  /** By the room of a match: where those meet who want to play another one together. */
  private readonly sequels = new Map<number, number>();
  /** Who has waited longest comes first. */
  private readonly waiting = new Set<WaitingRoom>();

  /** `draw` gives a whole number from `least` on, below `end`. */
  constructor(private readonly draw: (least: number, end: number) => number = randomInt) {}

  /** Gives a new room of this server its id. */
  open(server: string): number {
    let roomid = 0;
    do roomid = this.draw(FIRST_ID, LAST_ID + 1);
    while (this.servers.has(roomid));
    this.servers.set(roomid, server);
    return roomid;
  }

  close(roomid: number): void {
    this.servers.delete(roomid);
    for (const [first, sequel] of this.sequels) if (sequel === roomid) this.sequels.delete(first);
  }

  setSequel(first: number, sequel: number): void {
    this.sequels.set(first, sequel);
  }

  sequelOf(roomid: number): number | undefined {
    return this.sequels.get(roomid);
  }

  serverOf(roomid: number): string | undefined {
    return this.servers.get(roomid);
  }

  /** The server with the fewest rooms. */
  freest(servers: readonly string[]): string | undefined {
    const counts = new Map(servers.map((server) => [server, 0]));
    for (const server of this.servers.values()) counts.set(server, (counts.get(server) ?? 0) + 1);
    return [...servers].sort((a, b) => (counts.get(a) ?? 0) - (counts.get(b) ?? 0))[0];
  }

  wait(room: WaitingRoom): void {
    this.waiting.add(room);
  }

  stopWaiting(room: WaitingRoom): void {
    this.waiting.delete(room);
  }

  /** The one who came later goes to the other. */
  pairUp(): void {
    const hosts = new Map<ROOM_TYPE, WaitingRoom>();
    for (const room of this.waiting) {
      if (!room.isAwake) continue;
      const { type, users } = room.state;
      const host = hosts.get(type);
      if (host) {
        hosts.delete(type);
        for (const matched of [host, room]) this.waiting.delete(matched);
        host.expect(users[0]?.userid ?? 0);
        room.goTo(host.state);
      } else hosts.set(type, room);
    }
  }
}
