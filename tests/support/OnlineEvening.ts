import type { PbfWriter } from 'pbf';
import { vi } from 'vitest';
import * as msg from '../../generated/msg';
import { Directory } from '../../server/Directory';
import { Rooms } from '../../server/Rooms';
import { Visitor } from '../../server/Visitor';
import { decode, encode, splitCmd } from '../../src/net/protocol/CmdPacket';
import { MSG, type ROOM_TYPE } from '../../src/net/protocol/MsgDefine';
import type { Room } from '../../src/net/protocol/messages';
import { FetchedServer } from './FetchedServer';
import { launch } from './launch';

const SERVER = 'https://game.example/';
const FRAME = 1 / 60;

/** The servers, two friends who are always there, and a phone whose page may be loaded anew. Time passes by `live` alone. */
export class OnlineEvening {
  readonly store = new Map([['tekrpulo', '{"guide":{"state":3}}']]);
  /** A room's id is its match's seed, and each run shall meet the same ones. */
  readonly directory = new Directory((least) => least + this.opened++);
  private opened = 0;
  readonly games = new FetchedServer(undefined, this.directory);
  rooms = new Rooms({ directory: this.directory });
  /** Nobody answers the phone. */
  isServerDown = false;
  /** The game server answers, and the line to the room is cut. */
  isRoomServerDown = false;
  readonly anna = new Mate(this.rooms, 1000);
  readonly ben = new Mate(this.rooms, 1001);
  page!: Awaited<ReturnType<typeof launch>>;
  /** A page that is loaded anew has the address that the last one has left. */
  private readonly address = new URL('http://localhost/');
  private sockets: Socket[] = [];
  private now = 0;
  /** On a bad line, the phone hears late that the server has agreed to close it. */
  closing: () => Promise<void> | void = () => {};
  /** What the phone's next page says of its rules. The friends' games say nothing. */
  rules: string | undefined;
  private rulesOfPage: string | undefined;

  constructor() {
    const { sockets, games } = this;
    const connect = (): Rooms | undefined => (this.isServerDown || this.isRoomServerDown ? undefined : this.rooms);
    const closing = (): Promise<void> | void => this.closing();
    const rules = (): string | undefined => this.rulesOfPage;
    vi.useFakeTimers({ toFake: ['Date'] });
    vi.stubGlobal('location', this.address);
    const replaceState = (_: unknown, __: string, href: string): unknown => Object.assign(this.address, { href });
    vi.stubGlobal('history', { replaceState });
    vi.stubGlobal('addEventListener', () => {});
    vi.stubGlobal(
      'WebSocket',
      class extends Socket {
        constructor() {
          super(games, connect(), () => closing(), rules());
          sockets.push(this);
        }
      },
    );
  }

  /** A new page, up to its menu. The one before it is gone without a word. `invitation` is the room of a link. */
  async open(invitation?: number): Promise<void> {
    this.cutLines();
    await this.openAnother(invitation);
  }

  /** The one before it stays open too. */
  async openAnother(invitation?: number): Promise<void> {
    this.rulesOfPage = this.rules;
    if (invitation) this.address.searchParams.set('roomId', String(invitation));
    this.page = await launch({ store: this.store, app: { SERVER_URL: SERVER } });
    const content = fetch;
    vi.stubGlobal('fetch', async (url: string, request: RequestInit) => {
      if (!url.startsWith(SERVER)) return content(url);
      if (this.isServerDown) throw new TypeError('Failed to fetch');
      return this.games.fetch(url, request as object);
    });
    await this.until(() => this.page.game.node('MainView'));
  }

  /** Phones do so with pages that are hidden for long. */
  cutLines(): void {
    for (const socket of [...this.sockets]) socket.break();
  }

  /** It knows the players when it is back, but no room. */
  killServer(): void {
    this.isServerDown = true;
    this.directory.close(this.page.NetMgr.inst.roomid);
    this.rooms = new Rooms({ directory: this.directory });
    this.cutLines();
  }

  async until(holds: () => unknown, mostSeconds = 60): Promise<void> {
    for (let seconds = 0; !holds(); seconds += FRAME) {
      if (seconds > mostSeconds) throw new Error(`in vain: ${holds}`);
      this.page.game.step(FRAME);
      this.pass(FRAME);
      await new Promise((resolve) => setTimeout(resolve));
    }
  }

  async live(seconds: number): Promise<void> {
    const end = this.now + seconds * 1000;
    await this.until(() => this.now >= end, seconds + 1);
  }

  /** For all but the phone. */
  pass(seconds: number): void {
    for (let left = seconds; left > 0; left--) {
      const step = Math.min(left, 1) * 1000;
      this.now += step;
      vi.setSystemTime(Date.now() + step);
      for (const mate of [this.anna, this.ben]) mate.says(MSG.HEART);
      this.rooms.update(this.now);
    }
  }
}

class Mate {
  room: Room | undefined;
  private readonly line;

  constructor(
    private readonly rooms: Rooms,
    userid: number,
  ) {
    const name = `mate ${userid}`;
    const player = { openid: name, userid, nickName: name, avatarUrl: '' };
    const send = (bytes: Uint8Array): void => {
      const { type, body } = splitCmd(bytes);
      if (type === MSG.CREATE_ROOM || type === MSG.ENTER_ROOM) this.room = decode(msg.readResponse, body)?.room as Room;
    };
    this.line = { login: { token: name, player }, isClosed: false, send, close() {} };
  }

  says<Message>(type: MSG, write?: (message: Message, writer: PbfWriter) => void, message?: Message): void {
    this.rooms.receive(this.line, { type, body: write && message ? encode(write, message) : new Uint8Array() });
  }

  opensRoom(type: ROOM_TYPE): number {
    this.says(MSG.CREATE_ROOM, msg.writeCreateRoom, { type });
    return this.room?.roomid ?? 0;
  }
}

/** The phone's end of a line, and the server's. */
class Socket {
  readyState = 0;
  onopen?: () => void;
  onmessage?: (event: { data: ArrayBuffer }) => void;
  onclose?: () => void;
  private readonly visitor: Visitor | undefined;

  constructor(
    games: FetchedServer,
    rooms: Rooms | undefined,
    private readonly closing: () => Promise<void> | void,
    rules?: string,
  ) {
    const isClosed = (): boolean => this.readyState !== 1;
    const carrier = {
      rules,
      get isClosed() {
        return isClosed();
      },
      send: (bytes: Uint8Array) => {
        const data = new Uint8Array(bytes).buffer;
        setTimeout(() => this.readyState === 1 && this.onmessage?.({ data }));
      },
      // What was said before it still arrives.
      close: () => this.close(),
    };
    this.visitor = rooms && new Visitor(carrier, rooms, games);
    setTimeout(() => {
      if (!rooms) this.break();
      if (this.readyState) return;
      this.readyState = 1;
      this.onopen?.();
    });
  }

  send(data: Uint8Array): void {
    if (this.readyState === 1) void this.visitor?.receive(splitCmd(new Uint8Array(data)));
  }

  close(): void {
    setTimeout(async () => {
      await this.closing();
      this.break();
    });
  }

  break(): void {
    if (this.readyState === 3) return;
    this.readyState = 3;
    this.onclose?.();
  }
}
