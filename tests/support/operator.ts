import { vi } from 'vitest';
import type { LoginReply } from '../../plugins/kavosdk/replies';
import { OperatorServer, type OperatorSettings } from '../../server/OperatorServer';

const ADDRESS = 'https://operator.example/';

/** The script's ads ask for this list after each login, and nobody else does. */
const GAMES_FOR_ADS = 2;

interface Sent {
  readonly path: string;
  readonly body: Readonly<Record<string, unknown>>;
  readonly authorization?: string;
}

/** How the server is reached: a number is the status of all its answers, a text their body. */
type Line = 'good' | 'down' | 'silent' | number | { readonly body: string };

/** The operator's server, a line to it and a device, for tests of the script. */
export class Operator {
  settings: OperatorSettings = {};
  line: Line = 'good';
  readonly sent: Sent[] = [];
  /** How often the device has written. */
  writes = 0;

  constructor(
    address = ADDRESS,
    readonly store = new Map<string, string>(),
    readonly server = new OperatorServer(() => JSON.stringify(this.settings)),
  ) {
    vi.stubEnv('VITE_OPERATOR_URL', address);
    vi.stubGlobal('localStorage', {
      getItem: (key: string) => this.store.get(key) ?? null,
      setItem: (key: string, text: string) => {
        this.writes++;
        this.store.set(key, text);
      },
      removeItem: (key: string) => this.store.delete(key),
    });
    const others = fetch;
    vi.stubGlobal('fetch', (url: string, options: RequestInit) => {
      return url.startsWith(address) ? this.answer(url.replace(address, ''), options) : others(url, options);
    });
  }

  /**
   * Starts the script anew, as a new run of the game does, and logs in. Gives what the game is told of the login. Like `pass`,
   * it needs a test with a time of its own.
   */
  async start(appId?: string) {
    vi.resetModules();
    const { Sdk } = await import('../../plugins/kavosdk/Sdk');
    const logins: LoginReply[] = [];
    const init = (log = false): void =>
      Sdk.init('nelq', 0, '1.0', undefined, (reply) => void logins.push(reply), log, appId);
    init();
    await this.pass(0);
    return { Sdk, logins, init };
  }

  pass(seconds: number): Promise<unknown> {
    return vi.advanceTimersByTimeAsync(seconds * 1000);
  }

  /** What was sent to a path, and no longer of interest then. */
  take(path: string): Sent['body'][] {
    const taken = this.sent.filter((each) => each.path === path);
    for (const each of taken) this.sent.splice(this.sent.indexOf(each), 1);
    return taken.map(({ body }) => body);
  }

  /** The paths that were asked for since the last look. */
  paths(): string[] {
    return this.sent.splice(0).map(({ path }) => path);
  }

  /** The events that have arrived, of all players. */
  get events(): (readonly unknown[])[] {
    const uploads = this.server.players.flatMap((openid) => this.server.uploadsOf(openid));
    return uploads.flatMap(({ events = [] }) => events.map((event) => Object.values(event)));
  }

  private async answer(path: string, { body, headers, signal }: RequestInit): Promise<Response> {
    const authorization = new Headers(headers).get('Authorization') ?? undefined;
    const sent = { path, body: JSON.parse(String(body)), authorization };
    if (sent.body.adtype !== GAMES_FOR_ADS) this.sent.push(sent);
    const { line } = this;
    if (line === 'down') throw new TypeError('Failed to fetch');
    if (line === 'silent')
      return new Promise((_, fail) => signal?.addEventListener('abort', () => fail(signal.reason)));
    if (typeof line === 'number') return new Response('{}', { status: line });
    if (typeof line === 'object') return new Response(line.body);
    const { status, json } = await this.server.answer({ path, body: String(body), authorization });
    return new Response(JSON.stringify(json), { status });
  }
}
