import { randomInt } from 'node:crypto';
import type { Duplex } from 'node:stream';
import { Sender, WebSocket } from 'ws';
import { type CmdPacket, splitCmd } from '../src/net/protocol/CmdPacket';
import { MSG } from '../src/net/protocol/MsgDefine';
import { Allowance } from './Allowance';
import type { GameServer, Player } from './GameServer';
import { Line, type LineFaults } from './Line';
import type { Limits } from './limits';
import { countRefusal, log } from './log';
import type { Rooms } from './Rooms';
import { Visitor } from './Visitor';

declare module 'ws' {
  // Its types leave it out.
  const Sender: { frame(message: Uint8Array, options: object): Buffer[] };
}

const AS_BINARY = { fin: true, opcode: 2 };
/** A match has its own limits for what belongs to it. */
const OF_MATCH: readonly MSG[] = [MSG.USER_ACTION, MSG.FRAME_CHECK];

export interface LineSetup {
  readonly socket: WebSocket;
  /** What carries the socket. */
  readonly stream: Duplex;
  readonly network: string;
  /** Names what decides a match in the client's game. */
  readonly rules: string | undefined;
  readonly rooms: Rooms;
  readonly games: Pick<GameServer, 'loginOf'>;
  readonly limits: Limits;
  /** By user id. */
  readonly faults: ReadonlyMap<number, LineFaults>;
  loggedIn(player: Player): void;
  /** He has sent far more than a game does, and his line is cut. */
  flooded(): void;
}

/** One client's socket: what it says goes to the rooms once the client has logged in. */
export class ClientLine {
  private readonly visitor: Visitor;
  private readonly messages: Allowance;
  private readonly questions: Allowance;
  private bytes: Allowance;
  private heardAt: number;
  /** Since then something waits for the client to read it. */
  private waitsSince: number | undefined;
  private trouble: { readonly line: Line; readonly since: number } | undefined;

  constructor(private readonly setup: LineSetup) {
    const { socket, stream, network, rules, rooms, games, limits } = setup;
    this.messages = new Allowance(limits.MESSAGES);
    this.questions = new Allowance(limits.QUESTIONS);
    this.bytes = new Allowance(limits.BYTES_OF_STRANGER);
    this.heardAt = rooms.now;
    const carrier = {
      network,
      rules,
      get isClosed() {
        return socket.readyState !== WebSocket.OPEN;
      },
      send: (packet: Uint8Array) => this.send(packet),
      close: () => socket.close(),
    };
    this.visitor = new Visitor(carrier, rooms, games);
    const deadline = setTimeout(() => this.player ?? this.cut(), limits.SECONDS_TO_LOGIN * 1000);
    socket.on('close', () => clearTimeout(deadline));
    // The close that follows does the rest.
    socket.on('error', () => {});
    socket.on('message', (bytes, isBinary) => {
      if (!this.mayGoOn(this.messages)) return;
      this.heardAt = rooms.now;
      if (!isBinary) return;
      if (this.trouble) this.trouble.line.carry(() => this.receive(splitCmd(bytes as Buffer)));
      else this.receive(splitCmd(bytes as Buffer));
    });
    guard(stream, (bytes) => this.mayGoOn(this.bytes, bytes));
  }

  /** Once he has logged in. */
  get player(): Player | undefined {
    return this.visitor.line?.login.player;
  }

  /** A game opens no line for anything else. */
  get isInRoom(): boolean {
    const { line } = this.visitor;
    return line !== undefined && this.setup.rooms.hasPlace(line);
  }

  /** Makes the line a bad one, from now on. With the same troubles on each, a player would lose the same message again and again. */
  spoil(faults: LineFaults | undefined): void {
    this.trouble = faults && { line: new Line(faults, randomInt(2 ** 32)), since: this.setup.rooms.now };
  }

  update(): void {
    this.trouble?.line.update(this.setup.rooms.now - this.trouble.since);
  }

  /** Ends a line that says nothing any more, or that nobody reads. */
  lookAfter(): void {
    const { socket, rooms, limits } = this.setup;
    if (rooms.now - this.heardAt > limits.SILENT_SECONDS * 1000) socket.close();
    if (!socket.bufferedAmount) this.waitsSince = undefined;
    else this.waitsSince ??= rooms.now;
    if (rooms.now - (this.waitsSince ?? rooms.now) > limits.SECONDS_TO_READ * 1000) this.cut();
  }

  /** Without a goodbye, as when a phone loses its network. */
  cut(): void {
    this.setup.socket.terminate();
  }

  private send(packet: Uint8Array): void {
    if (this.trouble) this.trouble.line.carry(() => this.write(packet));
    else this.write(packet);
  }

  private write(packet: Uint8Array): void {
    const { socket, stream, limits } = this.setup;
    if (socket.readyState !== WebSocket.OPEN) return;
    if (stream.writableLength > limits.WAITING_BYTES) this.cut();
    else stream.write(framed(packet));
  }

  /** Whether there is enough left of an allowance. Who has used it up loses his line. */
  private mayGoOn(allowance: Allowance, amount?: number): boolean {
    const { stream, rooms, flooded } = this.setup;
    if (stream.destroyed) return false;
    if (allowance.take(rooms.now / 1000, amount)) return true;
    this.cut();
    flooded();
    return false;
  }

  private receive(message: CmdPacket): void {
    // Another line may have taken this one's place while the message was under way.
    if (this.setup.socket.readyState !== WebSocket.OPEN) return;
    if (!OF_MATCH.includes(message.type) && !this.questions.take(this.setup.rooms.now / 1000)) return;
    const isStranger = !this.player;
    try {
      this.visitor.receive(message)?.then(
        () => isStranger && this.loggedIn(),
        // As while the store is away. The game tries again.
        (error: Error) => {
          countRefusal(`logins: ${error.message}`);
          this.cut();
        },
      );
    } catch (error) {
      log(`a line is cut, for what it says fails: ${(error as Error).stack}`);
      this.cut();
    }
  }

  private loggedIn(): void {
    const { player, setup } = this;
    if (!player) return;
    setup.loggedIn(player);
    this.bytes = new Allowance(setup.limits.BYTES);
    this.spoil(setup.faults.get(player.userid));
  }
}

/** What all members of a room are told goes to one line after the other. */
let last: { readonly packet?: Uint8Array; readonly frame: Buffer } = { frame: Buffer.alloc(0) };

/** `WebSocket.send` makes a head for each line and writes it by itself. In one piece, matches cost some percent less. */
function framed(packet: Uint8Array): Buffer {
  if (packet !== last.packet) last = { packet, frame: Buffer.concat(Sender.frame(packet, AS_BINARY)) };
  return last.frame;
}

/** What comes too fast is dropped before it is taken apart: that alone would keep a server busy. */
function guard(stream: Duplex, isAllowed: (bytes: number) => boolean): void {
  const readers = stream.listeners('data');
  stream.on('data', (chunk: Buffer) => {
    if (isAllowed(chunk.length)) for (const read of readers) read.call(stream, chunk);
  });
  for (const read of readers) stream.off('data', read as () => void);
}
