import { HttpCode } from '../src/foundation/http/HttpResult';
import { Allowances } from './Allowances';
import type { Directory } from './Directory';
import { LIMITS, type Limits } from './limits';
import { MemoryStore, type Store } from './Store';
import { Tokens } from './Tokens';
import { WrongCodes } from './WrongCodes';

export interface Player {
  /** Whoever knows it can log in as this player, so nobody else is told. */
  readonly openid: string;
  readonly userid: number;
  nickName: string;
  avatarUrl: string;
}

/** One page of a player's, or another device: each login gives it a token of its own. */
export interface Login {
  readonly token: string;
  readonly player: Player;
}

export interface ApiRequest {
  /** Such as "enter". */
  readonly path: string;
  /** JSON text. */
  readonly body?: string;
  /** The header "Authorization". */
  readonly authorization?: string;
  /** Where the request went, such as "ws://192.168.1.7:5173": the player's other lines find their way there too. */
  readonly origin?: string;
  /** Where it comes from. */
  readonly network?: string;
}

export interface ApiAnswer {
  readonly status: number;
  readonly json: object;
}

export interface GameServerOptions {
  readonly directory?: Directory;
  readonly store?: Store;
  readonly tokens?: Tokens;
  readonly limits?: Limits;
  /** The room server counts those that are only found wrong there. */
  readonly wrongCodes?: WrongCodes;
  /** Takes what debug builds upload to be looked at. Without it, that is refused. */
  keepRecording?(name: string, text: string): void;
}

export type Fields = Readonly<Record<string, unknown>>;

/** Where a server takes the lines to its rooms. */
export const ROOMS = '/rooms';
/** Behind it may stand what names the rules that the player's game has. */
export const LINE = new RegExp(`^${ROOMS}(?:/(\\w{1,40}))?$`);

const LONGEST_ID = 200;
const LONGEST_NAME = 20;
/** A new player's name has a short number. */
const NAME_NUMBERS = 10_000;
/** These would break the lines that others read, or turn their writing round. */
const UNSEEN = /[\p{Cc}\p{Cs}\p{Zl}\p{Zp}\u061c\u200e\u200f\u202a-\u202e\u2066-\u2069]/gu;
const LONGEST_ADDRESS = 1000;

const refuse = (msg: string, code = 1): ApiAnswer => ({ status: 200, json: { code, content: { msg } } });
const accept = (json: object = {}): ApiAnswer => ({ status: 200, json });

function roomsAt(server: string, { rules }: Fields): string {
  const path = `${ROOMS}/${rules ?? ''}`;
  return server + (LINE.test(path) ? path : ROOMS);
}

/**
 * Knows the players by their login ids, keeps the last record that each has sent exactly as it came, and tells where the
 * rooms are.
 */
export class GameServer {
  private readonly store: Store;
  private tokens: Tokens;
  private readonly limits: Limits;
  private readonly wrongCodes: WrongCodes;
  /** By network. */
  private readonly newcomers: Allowances<string>;

  constructor(private readonly options: GameServerOptions = {}) {
    this.limits = options.limits ?? LIMITS;
    this.wrongCodes = options.wrongCodes ?? new WrongCodes(this.limits);
    this.newcomers = new Allowances(this.limits.NEWCOMERS);
    this.store = options.store ?? new MemoryStore();
    this.tokens = options.tokens ?? new Tokens();
  }

  /** What a room server asks: who is it that has this token? */
  async loginOf(token: string): Promise<Login | undefined> {
    const claim = this.tokens.claimIn(token);
    if (!claim) return undefined;
    const [player, now] = await Promise.all([this.playerOf(claim.openid), this.store.now()]);
    return player && now < claim.end ? { token, player } : undefined;
  }

  /** Ends all logins. */
  forgetLogins(): void {
    this.tokens = new Tokens();
  }

  async answer({ path, body, authorization = '', origin = '', network = '' }: ApiRequest): Promise<ApiAnswer> {
    const fields = fieldsOf(body);
    if (!fields) return { status: 400, json: {} };
    if (path === 'enter') return this.enter(fields, network);
    const { player } = (await this.loginOf(authorization.replace(/^bearer /, ''))) ?? {};
    if (!player) return { status: 401, json: {} };
    const { directory } = this.options;
    switch (path) {
      case 'setData':
        if (typeof fields.str !== 'string' || fields.str.length > this.limits.RECORD_LETTERS)
          return refuse('存档格式不正确');
        return accept({ overtaken: !(await this.takeRecord(player.openid, fields.str, fields.version)) });
      case 'setuserinfo':
        player.nickName = shorten(fields.nickName, LONGEST_NAME).replace(UNSEEN, '').trim() || player.nickName;
        player.avatarUrl = shorten(fields.avatarUrl, LONGEST_ADDRESS);
        await this.store.set(`player ${player.openid}`, JSON.stringify(player));
        return accept();
      case 'serverinfo': {
        const address = directory?.serverForNew(Number(fields.after) || 0, player.userid, String(fields.rules ?? ''));
        if (address === undefined) return refuse(directory?.isFull ? '联机宿舍住满啦，请稍后再来' : '联机服务器维护中');
        return accept({ server: { url: roomsAt(address || origin, fields) } });
      }
      case 'getroominfo': {
        if (!this.wrongCodes.mayTry(player.userid, network))
          return refuse('房号错太多次啦，请稍后再试', HttpCode.kTryLater);
        const address = directory?.serverOf(Number(fields.roomid));
        if (address !== undefined) return accept({ ws: roomsAt(address || origin, fields) });
        this.wrongCodes.count(player.userid, network);
        return refuse('房间不存在或已解散');
      }
      case 'date':
        return accept({ date: await this.store.now() });
      case 'setFrameData':
        return this.keep(`player ${player.userid} draws ${Number(fields.name)}`, fields.str);
      case 'setplay':
        return this.keep(`player ${player.userid} match`, fields.data);
      default:
        return { status: 404, json: {} };
    }
  }

  /** One that another device has overtaken is passed over: its game hears of it, looks again, and puts both together. */
  private async takeRecord(openid: string, record: string, sent: unknown): Promise<boolean> {
    const key = `record ${openid}`;
    const old = await this.store.get(key);
    const { version } = readRecord(old);
    const text = `${version + 1} ${record}`;
    if (sent === undefined) await this.store.set(key, text);
    else if (sent !== version) return false;
    // Of two devices that send at once, one hears yes.
    else return old === undefined ? this.store.add(key, text) : this.store.replace(key, old, text);
    return true;
  }

  private keep(name: string, data: unknown): ApiAnswer {
    if (!this.options.keepRecording || !data) return refuse('服务器不接收调试数据');
    this.options.keepRecording(name, typeof data === 'string' ? data : JSON.stringify(data));
    return accept();
  }

  private async enter({ openid: id }: Fields, network: string): Promise<ApiAnswer> {
    const openid = typeof id === 'number' ? String(id) : id;
    // One id for all who have none would make one player of them.
    if (typeof openid !== 'string' || !openid || openid.length > LONGEST_ID) return refuse('登录信息无效');
    // At once: a busy store takes a while for each answer.
    const [known, record, now] = await Promise.all([
      this.playerOf(openid),
      this.store.get(`record ${openid}`),
      this.store.now(),
    ]);
    if (!known && !this.newcomers.take(network)) return refuse('新玩家太多啦，请稍后再试');
    const { userid, nickName, avatarUrl } = known ?? (await this.welcome(openid));
    const user = { nickName, avatarUrl, ...readRecord(record) };
    return accept({ token: this.tokens.issue(openid, now), openid, userid, user });
  }

  private async playerOf(openid: string): Promise<Player | undefined> {
    const text = await this.store.get(`player ${openid}`);
    return text ? JSON.parse(text) : undefined;
  }

  /** Of two pages that come for the first time at once, both get what the first one is given. */
  private async welcome(openid: string): Promise<Player> {
    const userid = await this.numberFor(openid);
    const player: Player = { openid, userid, nickName: `梦友${userid % NAME_NUMBERS}`, avatarUrl: '' };
    const isFirst = await this.store.add(`player ${openid}`, JSON.stringify(player));
    return (!isFirst && (await this.playerOf(openid))) || player;
  }

  /**
   * Not the next one of a count: a store that has lost everything would give it to somebody while its owner still plays.
   * So he gets his own again.
   */
  private async numberFor(openid: string): Promise<number> {
    for (let tries = 0; ; tries++) {
      const number = this.tokens.numberFrom(`${openid} ${tries}`);
      const isFree = await this.store.add(`number ${number}`, openid);
      if (isFree || (await this.store.get(`number ${number}`)) === openid) return number;
    }
  }
}

/** The record that came last, and how many have been taken. */
function readRecord(text = '0 '): { data?: string; version: number } {
  const gap = text.indexOf(' ');
  return { data: text.slice(gap + 1) || undefined, version: Number(text.slice(0, gap)) };
}

/** Undefined when the text isn't the JSON of an object. */
export function fieldsOf(body?: string): Fields | undefined {
  try {
    const json: unknown = JSON.parse(body || '{}');
    return typeof json === 'object' && json !== null ? (json as Fields) : undefined;
  } catch {
    return undefined;
  }
}

function shorten(text: unknown, length: number): string {
  return typeof text === 'string' ? [...text].slice(0, length).join('') : '';
}
