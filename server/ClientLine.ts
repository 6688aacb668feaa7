import { WebSocket } from 'ws';
import { type CmdPacket, splitCmd } from '../src/net/protocol/CmdPacket';
import { MSG } from '../src/net/protocol/MsgDefine';
import { Allowance } from './Allowance';
import type { GameServer, Player } from './GameServer';
import { Line, type LineFaults } from './Line';
import type { Rooms } from './Rooms';
import { Visitor } from './Visitor';

/** Who hasn't logged in by then has his line cut. */
const LOGIN_MS = 10_000;
/** A client of ours asks for something every few seconds. A match has its own limits for what belongs to it. */
const REQUESTS_PER_SECOND = 5;
const MOST_REQUESTS_AT_ONCE = 50;
const OF_MATCH: readonly MSG[] = [MSG.USER_ACTION, MSG.FRAME_CHECK];

/** One client's socket: what it says goes to the rooms once the client has logged in. */
export class ClientLine {
  private readonly visitor: Visitor;
  private readonly requests = new Allowance(REQUESTS_PER_SECOND, MOST_REQUESTS_AT_ONCE);
  private trouble: { readonly line: Line; readonly since: number } | undefined;

  constructor(
    private readonly socket: WebSocket,
    private readonly rooms: Rooms,
    games: Pick<GameServer, 'loginOf'>,
    /** By user id. */
    private readonly faults: ReadonlyMap<number, LineFaults>,
  ) {
    const carrier = {
      get isClosed() {
        return socket.readyState !== WebSocket.OPEN;
      },
      send: (packet: Uint8Array) => this.send(packet),
      close: () => socket.close(),
    };
    this.visitor = new Visitor(carrier, rooms, games);
    const deadline = setTimeout(() => this.player ?? this.cut(), LOGIN_MS);
    socket.on('close', () => clearTimeout(deadline));
    // The close that follows does the rest.
    socket.on('error', () => {});
    socket.on('message', (bytes, isBinary) => {
      if (isBinary) this.carry(() => void this.receive(splitCmd(bytes as Buffer)).catch(() => this.cut()));
    });
  }

  /** Once he has logged in. */
  get player(): Player | undefined {
    return this.visitor.line?.login.player;
  }

  /** Makes the line a bad one, from now on. */
  spoil(faults: LineFaults | undefined): void {
    this.trouble = faults && { line: new Line(faults, this.player?.userid ?? 0), since: this.rooms.now };
  }

  update(): void {
    this.trouble?.line.update(this.rooms.now - this.trouble.since);
  }

  /** Without a goodbye, as when a phone loses its network. */
  cut(): void {
    this.socket.terminate();
  }

  private carry(arrive: () => void): void {
    if (this.trouble) this.trouble.line.carry(arrive);
    else arrive();
  }

  private send(packet: Uint8Array): void {
    this.carry(() => {
      if (this.socket.readyState === WebSocket.OPEN) this.socket.send(packet);
    });
  }

  private async receive(message: CmdPacket): Promise<void> {
    const { type } = message;
    // Another line may have taken this one's place while the message was under way.
    if (this.socket.readyState !== WebSocket.OPEN) return;
    if (!OF_MATCH.includes(type) && !this.requests.take(this.rooms.now / 1000)) return;
    const before = this.player;
    await this.visitor.receive(message);
    const { player } = this;
    if (player && !before) this.spoil(this.faults.get(player.userid));
  }
}
