import { createHash } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type {
  ConfigReply,
  ListReply,
  LoginReply,
  ShareConfigEntry,
  SuggestItem,
  Switches,
} from '../plugins/kavosdk/replies';
import { Allowances } from './Allowances';
import { type ApiAnswer, type ApiRequest, type Fields, fieldsOf, type GameServerOptions } from './GameServer';
import { LIMITS, type Limits } from './limits';
import { MemoryStore, type Store } from './Store';
import { Tokens } from './Tokens';

/** What stands in `operator.json`. A change holds from the next request on. */
export interface OperatorSettings {
  /** The remote switches: src/foundation/channels/LimitConfig.ts knows the game's. */
  readonly switches?: Switches;
  readonly shareTexts?: readonly ShareConfigEntry[];
  /** The games that are advertised, by the kind of list. The game's own is 3. */
  readonly games?: Readonly<Record<string, readonly SuggestItem[]>>;
  /** Whatever else a login answers, such as `isWight` for a player without ads. */
  readonly login?: LoginReply;
  readonly nativeAds?: Switches;
  readonly notice?: object;
}

/** What the script has counted, as it came: its class `CacheData` tells the fields. */
export interface Upload {
  readonly events?: readonly { eventId: number; param1?: unknown; param2?: unknown }[];
  readonly [count: string]: unknown;
}

export type OperatorServerOptions = Pick<GameServerOptions, 'store' | 'tokens' | 'limits'>;

interface KeptUpload {
  readonly openid: string;
  /** As text it takes up least. */
  readonly text: string;
}

/** The field by which a host's player is known, by the path of the host's login. */
const HOST_LOGINS: Readonly<Record<string, string>> = {
  wxlogin: 'code',
  qqlogin: 'code',
  ttlogin: 'code',
  vivologin: 'code',
  oppologin: 'code',
  ksLogin: 'account',
  hwlogin: 'playerId',
  xmLogin: 'uid',
  smallGameLogin: 'uid',
};

const LONGEST_ID = 200;
/** Sets its players, and their tokens, apart from those of the game server. */
const ACCOUNT = 'operator account ';
const SETTINGS = join(import.meta.dirname, 'operator.json');

const accept = (json: object = {}): ApiAnswer => ({ status: 200, json: { err: 0, ...json } });
const refuse = (msg: string): ApiAnswer => ({ status: 200, json: { err: 1000, msg } });

/**
 * The operator's side for development and tests: it logs players in, hands out switches, share texts and lists, and keeps
 * what is counted. It takes a host's word for who the player is. What is counted lies in memory.
 */
export class OperatorServer {
  /** The last ones that have room together. */
  private readonly kept: KeptUpload[] = [];
  private keptLetters = 0;
  private readonly store: Store;
  private tokens: Tokens;
  private readonly limits: Limits;
  /** By network. */
  private readonly newcomers: Allowances<string>;
  private settings: OperatorSettings = {};

  constructor(
    private readonly readSettings = (): string => readFileSync(SETTINGS, 'utf8'),
    { store = new MemoryStore(), tokens = new Tokens(), limits = LIMITS }: OperatorServerOptions = {},
  ) {
    this.store = store;
    this.tokens = tokens;
    this.limits = limits;
    this.newcomers = new Allowances(limits.NEWCOMERS);
  }

  uploadsOf(openid: string): Upload[] {
    return this.kept.flatMap((upload) => (upload.openid === openid ? [JSON.parse(upload.text)] : []));
  }

  /** Whose counts are here. */
  get players(): readonly string[] {
    return [...new Set(this.kept.map(({ openid }) => openid))];
  }

  /** Ends all logins. */
  forgetLogins(): void {
    this.tokens = new Tokens();
  }

  async answer({ path, body, authorization = '', network = '' }: ApiRequest): Promise<ApiAnswer> {
    const fields = fieldsOf(body);
    if (!fields) return { status: 400, json: {} };
    const { switches, games, nativeAds, notice } = this.currentSettings();
    const host = Object.hasOwn(HOST_LOGINS, path) ? HOST_LOGINS[path] : undefined;
    if (host) return this.logIn(idOf(fields[host]) && hostPlayer(path, idOf(fields[host])), network);
    switch (path) {
      case 'enter':
        return this.logIn(idOf(fields.account), network);
      case 'addUserWhere':
        return accept();
      case 'limitConfig':
        return accept({ config: switches } satisfies ConfigReply);
      case 'getNativeConfig':
        return accept({ config: nativeAds } satisfies ConfigReply);
      case 'newsuggest':
        return accept({ list: games?.[String(fields.adtype)] ?? [] } satisfies ListReply);
      case 'getNotice':
      case 'getGameState':
        return accept(notice);
    }
    if (path !== 'uploadData' && path !== 'registered') return { status: 404, json: {} };
    const { openid = '', end = 0 } = this.tokens.claimIn(authorization.replace(/^bearer /, '')) ?? {};
    if (!openid.startsWith(ACCOUNT) || (await this.store.now()) >= end) return { status: 401, json: {} };
    return path === 'uploadData' ? this.keep(openid.slice(ACCOUNT.length), fields) : accept();
  }

  private async logIn(openid: string, network: string): Promise<ApiAnswer> {
    if (!openid) return refuse('登录信息无效');
    const account = ACCOUNT + openid;
    const [known, now] = await Promise.all([this.store.get(account), this.store.now()]);
    const newUser = known === undefined;
    // Of whoever floods the server with new ones, not all are remembered.
    if (newUser && this.newcomers.take(network)) await this.store.set(account, '');
    const token = this.tokens.issue(account, now);
    const { shareTexts, login } = this.currentSettings();
    const reply: LoginReply = { token, openid, newUser, shareConfigs: shareTexts, userTag: { newUser }, ...login };
    return accept(reply);
  }

  private keep(openid: string, { data }: Fields): ApiAnswer {
    if (typeof data !== 'object' || data === null) return refuse('统计数据格式不正确');
    const text = JSON.stringify(data);
    this.kept.push({ openid, text });
    this.keptLetters += text.length;
    while (this.keptLetters > this.limits.UPLOAD_LETTERS) this.keptLetters -= this.kept.shift()?.text.length ?? 0;
    return accept();
  }

  /** A file that is being edited may be no JSON for a while. What it said before holds until it is. */
  private currentSettings(): OperatorSettings {
    try {
      this.settings = JSON.parse(this.readSettings());
    } catch (error) {
      console.error(`operator.json: ${(error as Error).message}`);
    }
    return this.settings;
  }
}

/** Empty where there is none. */
function idOf(value: unknown): string {
  const id = typeof value === 'number' ? String(value) : value;
  return typeof id === 'string' && id.length <= LONGEST_ID ? id : '';
}

/** The same player at every login, though nobody can tell from the id what the host's code was. */
function hostPlayer(login: string, account: string): string {
  return createHash('sha256').update(`${login} ${account}`).digest('hex').slice(0, 32);
}
