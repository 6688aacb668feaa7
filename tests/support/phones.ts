import { vi } from 'vitest';
import { Value } from '../../src/foundation/save/DataDefine';
import { FetchedServer } from './FetchedServer';

const MINUTE = 60;

/** Lets all answers arrive that are on their way. */
export const settle = (): Promise<void> => new Promise((resolve) => setImmediate(resolve));

/** A phone, on which the save record alone is run: the same managers as in the game, and a thumb. */
export class Phone {
  readonly store = new Map<string, string>();
  /** Milliseconds by which its clock is fast. */
  clockError = 0;
  takes: (key: string) => boolean = () => true;
  private page!: Awaited<ReturnType<typeof load>>;

  constructor(
    readonly world: World,
    deviceId: string,
  ) {
    this.store.set('Account', deviceId);
  }

  /** Starts the game, or starts it again. */
  async start(...logins: string[]): Promise<void> {
    this.take();
    this.page = await load();
    const { DataMgr, HttpMgr } = this.page;
    HttpMgr.inst.init('https://game.example/');
    DataMgr.inst.getGameData();
    DataMgr.inst.init();
    // As at every start: the day begins.
    DataMgr.inst.setValue(Value.LAST_LOGIN, Date.now());
    DataMgr.inst.onSave();
    for (const id of logins) await this.login(id);
  }

  async login(id: string): Promise<void> {
    this.take();
    this.page.HttpMgr.inst.sendLogin(id);
    await settle();
    await this.wait(1);
  }

  /** Nobody touches it, but the seconds are counted. */
  async wait(seconds: number): Promise<void> {
    const { DataMgr } = this.page;
    for (let i = 0; i < seconds; i++) {
      this.world.seconds++;
      this.take();
      DataMgr.inst.setValue(Value.ONLINE_DAY_TIME, (DataMgr.inst.getValue(Value.ONLINE_DAY_TIME) ?? 0) + 1);
      DataMgr.inst.onSave();
      await settle();
    }
  }

  /** Plays long enough for an upload. */
  async earn(coins: number, seconds = 2 * MINUTE): Promise<void> {
    this.take();
    const { DataMgr, stage } = this.page;
    stage.touches.start(1, 0, 0);
    stage.touches.end(1, 0, 0);
    DataMgr.inst.setValue(Value.CURRENCY, 'coin', this.coins + coins);
    await this.wait(seconds);
  }

  /** Starts the game and earns something in it. */
  async play(coins: number, ...logins: string[]): Promise<void> {
    await this.start(...logins);
    await this.earn(coins);
  }

  /** Throws all progress away, and starts the game again. */
  async beginAnew(...logins: string[]): Promise<void> {
    this.take();
    this.page.DataMgr.inst.reset();
    await this.start(...logins);
  }

  /** The player lays it away, or turns back to it. */
  leave(): void {
    this.take();
    this.page.DataMgr.inst.onHide();
  }

  async comeBack(): Promise<void> {
    this.take();
    this.page.DataMgr.inst.onShow();
    await this.wait(2);
  }

  get coins(): number {
    return this.page.DataMgr.inst.getValue(Value.CURRENCY)?.coin ?? 0;
  }

  /** What the game tells its player next. */
  get news(): string | undefined {
    return this.page.DataMgr.inst.takeNews();
  }

  /** The coins in all records that were set aside. */
  get setAside(): (number | undefined)[] {
    return [...this.store].flatMap(([key, text]) => (/replaced|damaged/.test(key) ? coinsIn(text) : []));
  }

  /** Its managers find its own store and clock. */
  private take(): void {
    const { store } = this;
    vi.setSystemTime(this.world.now + this.clockError);
    vi.stubGlobal('localStorage', {
      getItem: (key: string) => store.get(key) ?? null,
      setItem: (key: string, text: string) => {
        if (!this.takes(key)) throw new DOMException('full', 'QuotaExceededError');
        store.set(key, text);
      },
      removeItem: (key: string) => store.delete(key),
    });
  }
}

/** Some phones and the server between them. */
export class World {
  readonly server = new FetchedServer();
  seconds = 0;

  constructor() {
    vi.useFakeTimers({ toFake: ['Date'], now: this.now });
    vi.stubGlobal('fetch', this.server.fetch);
  }

  get now(): number {
    return Date.UTC(2030, 4, 1, 12) + this.seconds * 1000;
  }

  phone(deviceId: string): Phone {
    return new Phone(this, deviceId);
  }

  coinsOf(player: string): number | undefined {
    return coinsIn(this.server.records.get(player));
  }

  /** Anna earns 100 coins on one phone, and an hour later 4900 more on another. */
  async annaMoves(from: Phone, to: Phone): Promise<void> {
    await from.play(100, 'anna');
    this.hoursPass(1);
    await to.play(4900, 'anna');
  }

  hoursPass(hours: number): void {
    this.seconds += hours * 60 * MINUTE;
  }
}

function coinsIn(text?: string): number | undefined {
  return JSON.parse(text ?? '{}').currency?.coin;
}

async function load() {
  vi.resetModules();
  const [{ DataMgr }, { HttpMgr }, { stage }] = await Promise.all([
    import('../../src/foundation/save/DataMgr'),
    import('../../src/foundation/http/HttpMgr'),
    import('../../src/engine/Stage'),
  ]);
  return { DataMgr, HttpMgr, stage };
}
