import { EventEmitter, once } from 'node:events';
import type { PbfWriter } from 'pbf';
import { WebSocket } from 'ws';
import * as msg from '../../generated/msg';
import { GAME_SERVER } from '../../server/onlineServers';
import { packet } from '../../server/packets';
import { decode, splitCmd } from '../../src/net/protocol/CmdPacket';
import { ERR, MSG, type ROOM_TYPE } from '../../src/net/protocol/MsgDefine';
import type { Action, ActionPack, Response } from '../../src/net/protocol/messages';

interface Account {
  readonly token: string;
  readonly userid: number;
}

/** A player without a game: it talks to the servers as the game does, and keeps what it hears. */
export class RoomClient {
  /** What a match's client would have. */
  readonly actions: Action[] = [];
  frame = 0;
  /** How many messages have come. */
  messages = 0;
  roomid = 0;
  /** What its game says of its rules; nothing, unless a test does. */
  rules: string | undefined;
  private socket: WebSocket | undefined;
  private readonly heard: [type: MSG, response: Response][] = [];
  private readonly line = new EventEmitter();

  private constructor(
    /** Of the page. */
    private readonly address: string,
    readonly account: Account,
  ) {}

  static async logIn(address: string, openid: string): Promise<RoomClient> {
    return new RoomClient(address, (await ask(address, 'enter', { openid })) as unknown as Account);
  }

  /** Asks another server, with what he has from the first. */
  static at(address: string, account: Account): RoomClient {
    return new RoomClient(address, account);
  }

  get isClosed(): boolean {
    return this.socket?.readyState !== WebSocket.OPEN;
  }

  /** The types of all messages that nobody has asked for. */
  get unread(): string[] {
    return this.heard.map(([type]) => MSG[type]);
  }

  /** What the game server answers, or why it refuses. */
  ask(path: string, fields: object = {}): Promise<Record<string, unknown>> {
    return ask(this.address, path, { rules: this.rules, ...fields }, this.account.token);
  }

  async createRoom(type: ROOM_TYPE, looks: object = {}): Promise<number> {
    const { server } = (await this.ask('serverinfo')) as { server: { url: string } };
    await this.connect(server.url);
    this.say(MSG.CREATE_ROOM, msg.writeCreateRoom, { type, ...looks });
    return this.take(await this.hear(MSG.CREATE_ROOM));
  }

  async enterRoom(roomid: number, looks: object = {}): Promise<number> {
    const { ws } = await this.ask('getroominfo', { roomid });
    await this.connect(String(ws));
    this.say(MSG.ENTER_ROOM, msg.writeEnterRoom, { roomid, ...looks });
    return this.take(await this.hear(MSG.ENTER_ROOM));
  }

  /** After a lost line. */
  async comeBack(url: string, looks: object = {}): Promise<Response> {
    await this.connect(url);
    this.say(MSG.CONNECT_SUCCESS, msg.writeReconnectRoom, { start: 0, roomid: this.roomid, ...looks });
    return this.hear(MSG.CONNECT_SUCCESS);
  }

  /** Opens a line and logs in there. */
  async connect(url: string, { userid, token } = this.account): Promise<void> {
    this.socket?.terminate();
    const socket = new WebSocket(url);
    this.socket = socket;
    socket.on('message', (bytes) => this.socket === socket && this.receive(bytes as Buffer));
    socket.on('close', () => this.line.emit('news'));
    await once(socket, 'open');
    this.say(MSG.LOGIN, msg.writeLoginRoom, { userid, token });
    await this.hear(MSG.LOGIN);
  }

  say<Message>(
    type: MSG,
    write: (message: Message, writer: PbfWriter) => void = () => {},
    message = {} as Message,
  ): void {
    this.socket?.send(packet(type, write, message));
  }

  act(action: Partial<Action>): void {
    this.say(MSG.USER_ACTION, msg.writeAction, action);
  }

  /** The first message of this type that nobody has asked for yet. Throws what it refuses. */
  async hear(type: MSG): Promise<Response> {
    await this.until(() => this.heard.some(([heard]) => heard === type));
    const [[, response] = []] = this.heard.splice(
      this.heard.findIndex(([heard]) => heard === type),
      1,
    );
    if (!response || response.err) throw new Error(`${MSG[type]}: ${ERR[response?.err ?? 0]}`);
    return response;
  }

  /** Without a word. */
  leave(): void {
    this.socket?.terminate();
  }

  async until(holds: () => boolean): Promise<void> {
    while (!holds()) await once(this.line, 'news');
  }

  private take({ room }: Response): number {
    this.roomid = room?.roomid ?? 0;
    return this.roomid;
  }

  private receive(bytes: Buffer): void {
    const { type, body } = splitCmd(bytes);
    this.messages++;
    if (type === MSG.USER_ACTION) {
      const { frame, actions } = decode(msg.readActionPack, body) as ActionPack;
      this.frame = frame;
      this.actions.push(...actions);
    } else if (type === MSG.FRAME_INFO) this.frame = decode(msg.readFrameInfo, body)?.frame ?? 0;
    else this.heard.push([type, decode(msg.readResponse, body) as object as Response]);
    this.line.emit('news');
  }
}

async function ask(address: string, path: string, fields: object, token = ''): Promise<Record<string, unknown>> {
  const answer = await fetch(address + GAME_SERVER + path, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json', Authorization: `bearer ${token}` },
    body: JSON.stringify(fields),
  });
  if (!answer.ok) throw new Error(String(answer.status));
  const json = await answer.json();
  if (json.code) throw new Error(json.content.msg);
  return json;
}
