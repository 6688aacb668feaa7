import { performance as node } from 'node:perf_hooks';
import type { Duplex } from 'node:stream';
import type { WebSocket } from 'ws';
import { ClientLine } from './ClientLine';
import type { GameServer, Login, Player } from './GameServer';
import type { LineFaults } from './Line';
import { LIMITS } from './limits';
import { countRefusal } from './log';
import { Rooms, type RoomsOptions } from './Rooms';

/** Two frames of a match. */
const TICK_MS = 1000 / 32;
/** A timer may ring a little early. */
const SLACK_MS = 2;
/** The time of a server that stood still for longer, as a machine does that is moved, stands still for its rooms, too. */
const LONGEST_TICK_MS = 1000;
const LOOK_AROUND_MS = 1000;
/** A shorter effort is no reason to refuse anybody. */
const LOAD_MS = 10_000;

export interface RoomServerOptions extends RoomsOptions {
  readonly games: Pick<GameServer, 'loginOf'>;
  /** Milliseconds, for tests whose time doesn't pass by itself. */
  readonly clock?: () => number;
}

/** The sockets and the clock of a room server. What is said over them is the business of `Rooms`. */
export class RoomServer {
  private readonly rooms: Rooms;
  private readonly limits;
  private readonly lines = new Set<ClientLine>();
  /** By user id. They hold for the lines that he opens later, too. */
  private readonly faults = new Map<number, LineFaults>();
  /** Players and networks that have flooded the server, by the rooms' time at which they may come back as others do. */
  private readonly flooders = new Map<number | string, number>();
  private readonly clock: () => number;
  private startedAt: number;
  private ticks = 0;
  private lookedAroundAt = 0;
  private load = { since: 0, work: node.eventLoopUtilization(), isHigh: false };
  private timer: NodeJS.Timeout;

  constructor(private readonly options: RoomServerOptions) {
    this.rooms = new Rooms(options);
    this.limits = options.limits ?? LIMITS;
    this.clock = options.clock ?? (() => performance.now());
    this.startedAt = this.clock();
    this.timer = setTimeout(() => this.tick(), TICK_MS);
  }

  /** Who has a line. */
  get players(): readonly object[] {
    return [...this.lines].flatMap(({ player }) =>
      player ? [{ userid: player.userid, nickName: player.nickName, faults: this.faults.get(player.userid) }] : [],
    );
  }

  /** Whether there is a place for another line. Who has been longest on his way to a room makes way for it. */
  makeRoom(): boolean {
    if (this.lines.size < this.limits.LINES) return true;
    const lines = [...this.lines];
    const slowest = lines.find(({ player }) => !player) ?? lines.find(({ isInRoom }) => !isInRoom);
    if (!slowest) return false;
    this.lines.delete(slowest);
    slowest.cut();
    return true;
  }

  /** Whether somebody there, a player or a network, has flooded the server a moment ago. */
  hasFlooded(who: number | string): boolean {
    return (this.flooders.get(who) ?? 0) > this.rooms.now;
  }

  /** `stream` carries the socket, and comes from this network. Whose games have other `rules` never meet. */
  connect(socket: WebSocket, stream: Duplex, network: string, rules?: string): void {
    const { rooms, limits, faults } = this;
    const flooded = (): void => {
      countRefusal('floods');
      const until = rooms.now + limits.SECONDS_OUTSIDE * 1000;
      for (const who of [network, line.player?.userid]) if (who !== undefined) this.flooders.set(who, until);
    };
    const games = { loginOf: (token: string) => this.loginOf(token) };
    // His older ones are lost, or he takes the places of others.
    const loggedIn = ({ userid }: Player): void => {
      for (const old of this.linesOf(userid).slice(0, -limits.LINES_OF_PLAYER)) old.cut();
    };
    const line = new ClientLine({ socket, stream, network, rules, rooms, games, limits, faults, loggedIn, flooded });
    this.lines.add(line);
    socket.on('close', () => this.lines.delete(line));
  }

  /** Gives a player a bad line, or a good one again. */
  spoil(userid: number, faults: LineFaults | undefined): void {
    if (faults) this.faults.set(userid, faults);
    else this.faults.delete(userid);
    for (const line of this.linesOf(userid)) line.spoil(faults);
  }

  /** Cuts a player's line. He may open a new one. */
  cut(userid: number): void {
    for (const line of this.linesOf(userid)) line.cut();
  }

  stop(): void {
    clearTimeout(this.timer);
    for (const line of this.lines) line.cut();
  }

  private async loginOf(token: string): Promise<Login | undefined> {
    const login = await this.options.games.loginOf(token);
    return login && !this.hasFlooded(login.player.userid) ? login : undefined;
  }

  private linesOf(userid: number): ClientLine[] {
    return [...this.lines].filter(({ player }) => player?.userid === userid);
  }

  /** The rooms' time goes by in whole ticks, however late a timer is: announcements then are equally long. */
  private tick(): void {
    const late = this.clock() - this.startedAt - this.ticks * TICK_MS - LONGEST_TICK_MS;
    if (late > 0) this.startedAt += late;
    const passed = this.clock() - this.startedAt;
    this.ticks = Math.floor((passed + SLACK_MS) / TICK_MS);
    for (const line of this.lines) line.update();
    this.rooms.update(this.ticks * TICK_MS);
    if (this.rooms.now - this.lookedAroundAt >= LOOK_AROUND_MS) this.lookAround();
    this.timer = setTimeout(() => this.tick(), (this.ticks + 1) * TICK_MS - passed);
  }

  private lookAround(): void {
    this.lookedAroundAt = this.rooms.now;
    for (const line of this.lines) line.lookAfter();
    for (const who of this.flooders.keys()) if (!this.hasFlooded(who)) this.flooders.delete(who);
    if (this.rooms.now - this.load.since >= LOAD_MS) {
      const work = node.eventLoopUtilization();
      const { utilization } = node.eventLoopUtilization(work, this.load.work);
      this.load = { since: this.rooms.now, work, isHigh: utilization * 100 > this.limits.LOAD };
    }
    // Without matches, nobody suffers from it.
    this.options.directory.isFull = this.rooms.isFull || (this.load.isHigh && this.rooms.hasMatches);
  }
}
