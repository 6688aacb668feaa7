import type { WebSocket } from 'ws';
import { ClientLine } from './ClientLine';
import type { GameServer } from './GameServer';
import type { LineFaults } from './Line';
import { Rooms, type RoomsOptions } from './Rooms';

/** Two frames of a match. */
const TICK_MS = 1000 / 32;

/** A timer may ring a little early. */
const SLACK_MS = 2;

export interface RoomServerOptions extends RoomsOptions {
  readonly games: Pick<GameServer, 'loginOf'>;
  /** Milliseconds, for tests whose time doesn't pass by itself. */
  readonly clock?: () => number;
}

/** The sockets and the clock of a room server. What is said over them is the business of `Rooms`. */
export class RoomServer {
  private readonly rooms: Rooms;
  private readonly lines = new Set<ClientLine>();
  /** By user id. They hold for the lines that he opens later, too. */
  private readonly faults = new Map<number, LineFaults>();
  private readonly clock: () => number;
  private readonly startedAt: number;
  private ticks = 0;
  private timer: NodeJS.Timeout;

  constructor(private readonly options: RoomServerOptions) {
    this.rooms = new Rooms(options);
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

  connect(socket: WebSocket): void {
    const line = new ClientLine(socket, this.rooms, this.options.games, this.faults);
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

  private linesOf(userid: number): ClientLine[] {
    return [...this.lines].filter(({ player }) => player?.userid === userid);
  }

  /** The rooms' time goes by in whole ticks, however late a timer is: announcements then are equally long. */
  private tick(): void {
    const passed = this.clock() - this.startedAt;
    this.ticks = Math.floor((passed + SLACK_MS) / TICK_MS);
    for (const line of this.lines) line.update();
    this.rooms.update(this.ticks * TICK_MS);
    this.timer = setTimeout(() => this.tick(), (this.ticks + 1) * TICK_MS - passed);
  }
}
