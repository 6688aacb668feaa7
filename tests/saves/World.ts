import { createContext, Script } from 'node:vm';
import { build, type Rollup } from 'vite';
import { StorageKey } from '../../src/foundation/define/Const';
import { Value } from '../../src/foundation/save/DataDefine';
import { isSameDay } from '../../src/foundation/utils/dates';
import { FetchedServer } from '../support/FetchedServer';

type Code = typeof import('./savePage');

/** What becomes of requests. One that is late waits for `arrive`. */
export type Network = 'good' | 'lost' | 'answers lost' | 'requests late' | 'answers late';

const [bundle] = (await build({
  configFile: false,
  logLevel: 'error',
  publicDir: false,
  define: { 'import.meta.env.CHANNEL': '"WX"', 'import.meta.env.DEV': 'false' },
  build: {
    write: false,
    minify: false,
    lib: { entry: `${import.meta.dirname}/savePage.ts`, formats: ['iife'], name: 'code' },
  },
})) as Rollup.RollupOutput[];
const script = new Script(`${bundle?.output[0].code};globalThis.code = code;`);

const settled = (): Promise<void> => new Promise((resolve) => setImmediate(resolve));

/** Anna's devices, the game server, and a clock that runs as fast as the test. */
export class World {
  readonly server = new FetchedServer();
  readonly pages = new Set<Page>();
  now = Date.UTC(2030, 4, 1, 4);
  network: Network = 'good';
  private waiting: (() => void)[] = [];

  /** Some servers know no version numbers. */
  constructor(readonly isCounting = true) {
    this.server.line = (_, moment) => {
      const { network } = this;
      if (network === (moment === 'sent' ? 'lost' : 'answers lost')) throw new TypeError('lost');
      if (network !== (moment === 'sent' ? 'requests late' : 'answers late')) return;
      return new Promise((resolve) => this.waiting.push(resolve));
    };
  }

  async seconds(count: number): Promise<void> {
    for (let i = 0; i < count; i++) {
      this.now += 1000;
      for (const page of this.pages) page.tick();
      await settled();
    }
  }

  /** All that was late comes now. */
  async arrive(): Promise<void> {
    for (const arrive of this.waiting.splice(0)) arrive();
    for (let i = 0; i < 20; i++) await settled();
  }
}

export class Device {
  readonly store = new Map<string, string>();
  /** Milliseconds by which its clock is fast. */
  clockError = 0;
  page: Page | undefined;

  constructor(
    readonly world: World,
    readonly name: string,
  ) {
    this.store.set(StorageKey.Account, name);
  }

  get now(): number {
    return this.world.now + this.clockError;
  }

  /** Starts the game, and Anna is logged in as soon as the server answers. An older page stays open behind it. */
  async open(): Promise<Page> {
    this.page?.turnAway();
    this.page = new Page(this);
    this.world.pages.add(this.page);
    await this.page.logIn('anna');
    await this.world.seconds(2);
    return this.page;
  }

  /** Anna leaves, or the host ends the game before it hears of that. */
  close(isKilled = false): void {
    if (!isKilled) this.page?.turnAway();
    for (const page of this.world.pages) if (page.device === this) this.world.pages.delete(page);
    this.page = undefined;
  }

  /** The browser dies, and what it had not yet put on the disk is gone. */
  die(disk: ReadonlyMap<string, string>): void {
    this.close(true);
    this.store.clear();
    for (const [key, text] of disk) this.store.set(key, text);
  }
}

export class Page {
  private readonly code: Code;
  private readonly document = Object.assign(new EventTarget(), { hidden: false, getElementById: () => null });
  private readonly window = new EventTarget();

  constructor(readonly device: Device) {
    const { store, world } = device;
    class DeviceDate extends Date {
      constructor(time = device.now) {
        super(time);
      }
      static override now = (): number => device.now;
    }
    const context = createContext({
      document: this.document,
      window: this.window,
      Date: DeviceDate,
      localStorage: {
        getItem: (key: string) => store.get(key) ?? null,
        setItem: (key: string, text: string) => world.pages.has(this) && store.set(key, text),
        removeItem: (key: string) => store.delete(key),
      },
      fetch: (url: string, request: object) => this.fetch(url, request),
      setTimeout() {},
      console: { log() {}, warn() {}, error: console.error },
      crypto,
      performance,
      navigator: { userAgent: '' },
      location: { search: '' },
    });
    world.pages.add(this);
    script.runInContext(context);
    this.code = context.code;
    this.code.HttpMgr.inst.init('https://game.example/');
    this.data.getGameData();
    this.data.init();
    this.beginDay();
    this.code.EventMgr.inst.on(this.code.RECORD_REPLACED, (byOtherPage) => byOtherPage || this.beginDay(), this);
  }

  get data(): Code['DataMgr']['inst'] {
    return this.code.DataMgr.inst;
  }

  get isLoggedIn(): boolean {
    return this.code.HttpMgr.inst.loggedInAs === 'anna';
  }

  get coins(): number {
    return this.data.getValue(Value.CURRENCY)?.coin ?? 0;
  }

  async logIn(account: string): Promise<void> {
    this.code.HttpMgr.inst.sendLogin(account);
    for (let i = 0; i < 3; i++) await settled();
  }

  /** Earns coins, or spends them. */
  earn(coins: number): void {
    this.touch();
    this.data.setValue(Value.CURRENCY, 'coin', this.coins + coins);
  }

  touch(): void {
    this.window.dispatchEvent(new Event('pointerdown'));
    this.code.hand.touchedAt = this.device.now;
  }

  turnAway(): void {
    this.document.hidden = true;
    this.document.dispatchEvent(new Event('visibilitychange'));
  }

  turnBack(): void {
    this.document.hidden = false;
    this.document.dispatchEvent(new Event('visibilitychange'));
  }

  tick(): void {
    if (this.document.hidden) return;
    this.data.count(Value.ONLINE_DAY_TIME, (this.data.getValue(Value.ONLINE_DAY_TIME) ?? 0) + 1);
    this.data.onSave();
  }

  /** As in the game, the first start on a day pays. */
  private beginDay(): void {
    const { data, device } = this;
    const last = data.getValue(Value.LAST_LOGIN);
    data.setValue(Value.LAST_LOGIN, device.now);
    if (isSameDay(last, device.now)) return;
    const pass = data.getValue(Value.BATTLE_PASS);
    data.setValue(Value.BATTLE_PASS, { ...pass, getTaskIds: [1] });
    data.payOnceToday('login', () => data.setValue(Value.BATTLE_PASS, 'exp', (pass.exp ?? 0) + 100));
  }

  private async fetch(url: string, request: object): Promise<Response> {
    const answer = await this.device.world.server.fetch(url, request);
    if (this.device.world.isCounting) return answer;
    const json = (await answer.json()) as { user?: { version?: number } };
    delete json.user?.version;
    return Response.json(json, { status: answer.status });
  }
}
