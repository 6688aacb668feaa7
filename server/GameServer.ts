import { randomUUID } from 'node:crypto';
import type { Directory } from './Directory';

export interface Player {
  /** Whoever knows it can log in as this player, so nobody else is told. */
  readonly openid: string;
  readonly userid: number;
  nickName: string;
  avatarUrl: string;
}

/** One page of a player's, or another device: each login gives it a token of its own. */
export interface Login {
  readonly player: Player;
  /** Another one has taken its place in a room. */
  isReplaced: boolean;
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
}

export interface ApiAnswer {
  readonly status: number;
  readonly json: object;
}

export interface GameServerOptions {
  readonly directory?: Directory;
  /** The paths of the room servers. */
  readonly roomServers?: readonly string[];
  /** Takes what debug builds upload to be looked at. Without it, that is refused. */
  keepRecording?(name: string, text: string): void;
}

export type Fields = Readonly<Record<string, unknown>>;

/** A page gets a new token every few minutes, and an older one may still be in use. */
const TOKENS_FOR_PLAYER = 50;
const LONGEST_ID = 200;
const LONGEST_NAME = 20;
const LONGEST_ADDRESS = 1000;

const refuse = (msg: string): ApiAnswer => ({ status: 200, json: { code: 1, content: { msg } } });
const accept = (json: object = {}): ApiAnswer => ({ status: 200, json });

/**
 * Knows the players by their login ids, keeps the last record that each has sent exactly as it came, and tells where the
 * rooms are. All of it lies in memory.
 */
export class GameServer {
  /** By login id. */
  readonly records = new Map<string, string>();
  /** How many records have been taken of each player. */
  private readonly versions = new Map<string, number>();
  private readonly players = new Map<string, Player>();
  private readonly logins = new Map<string, Login>();
  private readonly tokens = new Map<Player, string[]>();

  constructor(private readonly options: GameServerOptions = {}) {}

  /** What a room server asks: who is it that has this token? */
  loginOf(token: string): Login | undefined {
    return this.logins.get(token);
  }

  /** Ends all logins, as a restart of the server does. */
  forgetLogins(): void {
    this.logins.clear();
    this.tokens.clear();
  }

  answer({ path, body, authorization = '', origin = '' }: ApiRequest): ApiAnswer {
    const fields = fieldsOf(body);
    if (!fields) return { status: 400, json: {} };
    if (path === 'enter') return this.enter(fields);
    const player = this.loginOf(authorization.replace(/^bearer /, ''))?.player;
    if (!player) return { status: 401, json: {} };
    const { directory, roomServers = [] } = this.options;
    switch (path) {
      case 'setData':
        if (typeof fields.str !== 'string') return refuse('存档格式不正确');
        this.takeRecord(player.openid, fields.str, fields.version);
        return accept();
      case 'setuserinfo':
        player.nickName = shorten(fields.nickName, LONGEST_NAME) || player.nickName;
        player.avatarUrl = shorten(fields.avatarUrl, LONGEST_ADDRESS);
        return accept();
      case 'serverinfo': {
        const sequel = directory?.sequelOf(Number(fields.after)) ?? 0;
        const server = directory?.serverOf(sequel) ?? directory?.freest(roomServers);
        return server ? accept({ server: { url: origin + server } }) : refuse('联机服务器维护中');
      }
      case 'getroominfo': {
        const server = directory?.serverOf(Number(fields.roomid));
        return server ? accept({ ws: origin + server }) : refuse('房间不存在或已解散');
      }
      case 'date':
        return accept({ date: Date.now() });
      case 'setFrameData':
        return this.keep(`player ${player.userid} draws ${Number(fields.name)}`, fields.str);
      case 'setplay':
        return this.keep(`player ${player.userid} match`, fields.data);
      default:
        return { status: 404, json: {} };
    }
  }

  /** One that another device has overtaken is passed over: its game looks again, and puts both together. */
  private takeRecord(id: string, record: string, version: unknown): void {
    const taken = this.versions.get(id) ?? 0;
    if (version !== undefined && version !== taken) return;
    this.records.set(id, record);
    this.versions.set(id, taken + 1);
  }

  private keep(name: string, data: unknown): ApiAnswer {
    if (!this.options.keepRecording || !data) return refuse('服务器不接收调试数据');
    this.options.keepRecording(name, typeof data === 'string' ? data : JSON.stringify(data));
    return accept();
  }

  private enter({ openid: id }: Fields): ApiAnswer {
    const openid = typeof id === 'number' ? String(id) : id;
    // One id for all who have none would make one player of them.
    if (typeof openid !== 'string' || !openid || openid.length > LONGEST_ID) return refuse('登录信息无效');
    const player = this.players.get(openid) ?? this.welcome(openid);
    const token = randomUUID();
    this.logins.set(token, { player, isReplaced: false });
    const tokens = this.tokens.get(player) ?? [];
    this.tokens.set(player, tokens);
    tokens.push(token);
    if (tokens.length > TOKENS_FOR_PLAYER) this.logins.delete(tokens.shift() ?? '');
    const { userid, nickName, avatarUrl } = player;
    const user = { nickName, avatarUrl, data: this.records.get(openid), version: this.versions.get(openid) ?? 0 };
    return accept({ token, openid, userid, user });
  }

  private welcome(openid: string): Player {
    const userid = this.players.size + 1;
    const player = { openid, userid, nickName: `梦友${userid}`, avatarUrl: '' };
    this.players.set(openid, player);
    return player;
  }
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
