import * as msg from '../../generated/msg';
import { Directory } from '../../server/Directory';
import { GameServer } from '../../server/GameServer';
import { Line } from '../../server/Line';
import { packet } from '../../server/packets';
import type { PlayerLine } from '../../server/Room';
import { Rooms } from '../../server/Rooms';
import { Visitor } from '../../server/Visitor';
import { NetMgr } from '../../src/net/NetMgr';
import { type CmdPacket, decode, splitCmd } from '../../src/net/protocol/CmdPacket';
import { MSG, ROOM_TYPE } from '../../src/net/protocol/MsgDefine';
import type { Room } from '../../src/net/protocol/messages';
import type { Diary } from './Diary';
import { between, byWeight, chance, oneOf } from './dice';

const ORIGIN = 'ws://monkey';
export const GAME_SERVER = 'http://monkey/gameserver/';

const WEATHER = { fine: 5, slow: 2, shaky: 2 };
const FAULTS = {
  fine: {},
  slow: { delayMs: 400, jitterMs: 600 },
  shaky: { delayMs: 50, jitterMs: 300, loss: 0.1, repeats: 0.1 },
} as const;
/** For each second with an open line. */
const CHANCE_OF_CUT = 0.01;
const CHANCE_OF_SILENCE = 0.005;
const CHANCE_OF_RESTART = 0.0005;
const MATES = 3;
/** The phone's player comes first. */
const FIRST_MATE = 1000;
export const ROOM_TYPES = [ROOM_TYPE.NORAMLE, ROOM_TYPE.DOUBLE, ROOM_TYPE.SOLE, ROOM_TYPE.BOSS];

/** The game server and a room server on a good or a bad day, and other players who come and go in the rooms. */
export class OnlineWorld {
  /** Takes the place of the browser's. */
  readonly WebSocket = new Proxy(PhoneSocket, { construct: () => this.openSocket() });
  private games!: GameServer;
  private rooms!: Rooms;
  private mates: Mate[] = [];
  private sockets = new Set<PhoneSocket>();
  private now = 0;
  private startedAt = 0;
  private wholeSeconds = 0;

  constructor(private readonly diary: Diary) {
    this.start();
  }

  /** The number of a friend's room, if there is one. */
  get invitation(): string | undefined {
    const { roomid } = this.mates.find(({ room }) => room)?.room ?? {};
    return roomid ? String(roomid) : undefined;
  }

  async request(path: string, { body, headers }: RequestInit = {}): Promise<Partial<Response>> {
    const authorization = (headers as Record<string, string>).Authorization;
    const { status, json } = await this.games.answer({ path, body: String(body ?? ''), authorization, origin: ORIGIN });
    return { ok: status === 200, status, text: async () => JSON.stringify(json) };
  }

  private openSocket(): PhoneSocket {
    const socket = new PhoneSocket(this.games, this.rooms);
    this.sockets.add(socket);
    socket.weather(byWeight(WEATHER), this.now);
    return socket;
  }

  update(seconds: number): void {
    this.now = seconds * 1000;
    for (const socket of this.sockets) socket.update(this.now);
    this.rooms.update(this.now - this.startedAt);
    for (; this.wholeSeconds < seconds; this.wholeSeconds++) this.second();
  }

  private start(): void {
    const directory = new Directory((least, end) => Math.floor(between(least, end)));
    this.startedAt = this.now;
    this.games = new GameServer({ directory });
    this.rooms = new Rooms({ directory });
    this.mates = Array.from({ length: MATES }, (_, n) => new Mate(this.rooms, FIRST_MATE + n));
  }

  private second(): void {
    for (const mate of this.mates) mate.second();
    for (const socket of this.sockets) {
      if (socket.readyState === 3) this.sockets.delete(socket);
      else if (chance(CHANCE_OF_CUT)) this.trouble('line cut', () => socket.break());
      else if (chance(CHANCE_OF_SILENCE)) this.trouble('line silent', () => socket.silence());
    }
    if (!chance(CHANCE_OF_RESTART)) return;
    this.trouble('servers restarted', () => this.start());
    for (const socket of this.sockets) socket.break();
  }

  private trouble(what: string, happens: () => void): void {
    this.diary.happens(what);
    happens();
  }
}

/** The phone's end of a line, and the server's. */
class PhoneSocket {
  readyState = 0;
  onopen?: () => void;
  onmessage?: (event: { data: ArrayBuffer }) => void;
  onclose?: () => void;
  private readonly visitor: Visitor;
  private line = new Line({}, 1);
  private since = 0;
  private opensAt = Number.POSITIVE_INFINITY;

  constructor(games: GameServer, rooms: Rooms) {
    const isClosed = (): boolean => this.readyState !== 1;
    const carrier = {
      get isClosed() {
        return isClosed();
      },
      send: (bytes: Uint8Array) => this.say(bytes),
      close: () => this.close(),
    };
    this.visitor = new Visitor(carrier, rooms, games);
  }

  weather(kind: keyof typeof FAULTS, now: number): void {
    this.line = new Line(FAULTS[kind], Math.floor(between(1, 1e6)));
    this.since = now;
    this.opensAt = chance(0.05) ? Number.POSITIVE_INFINITY : now + between(10, kind === 'slow' ? 3000 : 200);
  }

  silence(): void {
    this.line = new Line({ loss: 1 }, 1);
  }

  update(now: number): void {
    if (this.readyState === 0 && now >= this.opensAt) {
      this.readyState = 1;
      this.onopen?.();
    }
    if (this.readyState === 2) this.break();
    this.line.update(now - this.since);
  }

  send(data: Uint8Array): void {
    if (this.readyState === 0) throw new Error('sent into a line that is not open yet');
    const bytes = new Uint8Array(data);
    if (this.readyState === 1) this.line.carry(() => this.readyState === 1 && this.visitor.receive(splitCmd(bytes)));
  }

  /** The news of it come with the next frame. */
  close(): void {
    if (this.readyState < 2) this.readyState = 2;
  }

  break(): void {
    if (this.readyState === 3) return;
    this.readyState = 3;
    this.onclose?.();
  }

  private say(bytes: Uint8Array): void {
    const data = new Uint8Array(bytes).buffer;
    this.line.carry(() => {
      if (this.readyState === 1) this.onmessage?.({ data });
    });
  }
}

/** Another player, who goes where the phone's player is, and does there what comes to his mind. */
class Mate {
  room: Room | undefined;
  private readonly line: PlayerLine;
  private isPlaying = false;

  constructor(
    private readonly rooms: Rooms,
    userid: number,
  ) {
    const name = `mate ${userid}`;
    const login = { token: name, player: { openid: name, userid, nickName: name, avatarUrl: '' } };
    this.line = { login, isClosed: false, send: (bytes) => this.hear(splitCmd(bytes)), close: () => {} };
  }

  second(): void {
    this.say(MSG.HEART);
    const { room } = this;
    if (!room) return this.look();
    if (this.isPlaying) return chance(0.005) ? this.leave() : undefined;
    const other = oneOf(room.users);
    const things = {
      nothing: () => {},
      chat: () => this.say(MSG.CHAT, msg.writeChat, { msgid: Math.floor(between(0, 80)), roleIndex: 0 }),
      side: () => this.say(MSG.BECOME_MONSTER, msg.writeBecomeMonster, { type: 1, isMonster: Number(chance(0.5)) }),
      camp: () => this.say(MSG.BECOME_CAMP, msg.writeBecomeCamp, { type: 1, camp: Number(chance(0.5)) }),
      start: () => this.say(MSG.START_GAME),
      kick: () => this.say(MSG.KICK_USER, msg.writeKickUser, { userid: other?.userid ?? 0 }),
      leave: () => this.leave(),
    };
    things[byWeight({ nothing: 40, chat: 4, side: 2, camp: 2, start: 2, kick: 1, leave: 1 })]();
  }

  private look(): void {
    if (!chance(0.2)) return;
    const { roomid } = NetMgr.inst;
    if (roomid) this.say(MSG.ENTER_ROOM, msg.writeEnterRoom, { roomid });
    else if (chance(0.1))
      this.say(MSG.CREATE_ROOM, msg.writeCreateRoom, { type: oneOf(ROOM_TYPES) ?? ROOM_TYPE.NORAMLE });
  }

  private leave(): void {
    this.say(MSG.EXIT_ROOM);
    this.room = undefined;
    this.isPlaying = false;
  }

  private say<Message>(type: MSG, write: Parameters<typeof packet<Message>>[1] = () => {}, message = {} as Message) {
    this.rooms.receive(this.line, splitCmd(packet(type, write, message)));
  }

  private hear({ type, body }: CmdPacket): void {
    if (type === MSG.USER_ACTION || type === MSG.FRAME_INFO || type === MSG.CHAT || type === MSG.HEART) return;
    const reply = decode(msg.readResponse, body);
    if (!reply || reply.err) return;
    const { userid } = this.line.login.player;
    const room = reply.room as Room | undefined;
    if (type === MSG.MATHCED_ROOM && room) {
      this.leave();
      this.say(MSG.ENTER_ROOM, msg.writeEnterRoom, { roomid: room.roomid });
    } else if (room) this.room = room.users.some((user) => user.userid === userid) ? room : undefined;
    if (type === MSG.START_GAME) this.isPlaying = true;
  }
}
