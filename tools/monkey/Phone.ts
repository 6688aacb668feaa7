import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { setImmediate as promisesSettled } from 'node:timers/promises';
import { NO_AD_TO_SHOW } from '../../hosts/ads/AdStandIn';
import { ByteDanceStandIn } from '../../hosts/ByteDanceStandIn';
import { HostStandIn } from '../../hosts/HostStandIn';
import { STAND_INS } from '../../hosts/standIns';
import { Ad } from '../../src/ads/AdDefine';
import { stage } from '../../src/engine/Stage';
import { App } from '../../src/foundation/channels/App';
import { setLimitConfig } from '../../src/foundation/channels/remoteSwitches';
import type { ShareMessage } from '../../src/platform/MiniGameHost';
import { registerComponents } from '../../src/start/components';
import { loadScene, loadStartBundle } from '../../src/ui/scenes';
import { between, byWeight, chance } from './dice';
import { GAME_SERVER, type OnlineWorld } from './OnlineWorld';

const BUILT = join(import.meta.dirname, '../../generated/public');
const SHAPES = { phone: [360, 640], longPhone: [390, 844], tablet: [768, 1024] } as const;
/** On a slow line a file takes up to so many seconds. */
const SLOWEST_FILE = 3;
const SHARE_OF_INVITATIONS = 0.3;

/** What the game rightly reports of a file that a shaky line has lost. */
export const LINE_DOWN = 'the line is down';

/** Where the game runs, with the channel of its build. The build for iOS has the smaller main menu. */
export const CHANNELS = {
  weChat: 'WX',
  browser: 'WX',
  byteDance: 'BYTE',
  kuaishou: 'KS_M',
  oppo: 'OPPO',
  vivo: 'VIVO',
  huawei: 'HW',
  xiaomi: 'XM',
  ios: 'IOS',
} as const;
export type HostName = keyof typeof CHANNELS;

/** What outlasts a restart. */
export interface Device {
  readonly store: Map<string, string>;
  /** The wall clock, in milliseconds. */
  now: number;
}

interface Timer {
  readonly due: number;
  then(): void;
}

/** All that is around the game: a clock, a store, a line, a screen, and mostly a host's app. Time passes only when it is told to. */
export class Phone {
  readonly app: HostApp | undefined;
  /** The time that the game has had in front. */
  seconds = 0;
  private readonly line = byWeight({ fast: 4, slow: 3, shaky: 3 });
  private waiting: Timer[] = [];

  constructor(
    private readonly device: Device,
    private readonly host: HostName,
    private readonly world: OnlineWorld,
  ) {
    if (host === 'browser' || host === 'ios') return;
    this.app = host === 'byteDance' ? new Douyin() : new STAND_INS[host].StandIn();
    // Ads come, fail or never answer. On Kuaishou the videos do so too, which the game waits for much longer.
    const { settle } = HostStandIn.prototype;
    this.app.settle = () => {
      const answer = byWeight({ comes: 7, fails: 2, 'says nothing': host === 'kuaishou' ? 0 : 1 });
      if (answer === 'comes') return settle.call(this.app);
      return answer === 'fails' ? Promise.reject({ errCode: NO_AD_TO_SHOW }) : new Promise(() => {});
    };
  }

  /** Once in a process: the game takes all this from its globals. */
  async launch(): Promise<void> {
    const { device, host } = this;
    const { store } = device;
    Object.assign(globalThis, {
      ...Object.fromEntries(globalsOf(host).map((name) => [name, this.app])),
      Date: dateOf(device),
      fetch: (url: string, request?: RequestInit) => this.download(url, request),
      WebSocket: this.world.WebSocket,
      // By the real clock they would come in a frame of their own choice, and a seed wouldn't repeat.
      setTimeout: (then: () => void, ms = 0) => this.after(ms / 1000, then),
      clearTimeout: (timer: Timer) => (this.waiting = this.waiting.filter((other) => other !== timer)),
      createImageBitmap: async () => ({}),
      localStorage: {
        getItem: (key: string) => store.get(key) ?? null,
        setItem: (key: string, text: string) => store.set(key, text),
        removeItem: (key: string) => store.delete(key),
      },
    });
    performance.now = () => this.seconds * 1000;
    if (this.app) {
      for (const unit of Object.keys(Ad)) if (unit !== 'CUSTOM_WX_VIEW_SP') Object.assign(Ad, { [unit]: unit });
      for (const pair of Object.values(Ad.CUSTOM_WX_VIEW_SP)) Object.assign(pair, { LEFT: 'left', RIGHT: 'right' });
    }
    // The operator's switches for unlocking by video, late close buttons and moved ones.
    if (chance(0.4)) setLimitConfig({ checkunlockopen: 1, wzyc: 2, checkopen: 1, iscommit: 1, iscommitlist: 1 });
    const [width, height] = SHAPES[byWeight({ phone: 2, longPhone: 2, tablet: 1 })];
    stage.resize(width, height);
    if (this.app) this.app.system = { ...this.app.system, windowWidth: width, windowHeight: height };
    App.SERVER_URL = GAME_SERVER;
    registerComponents();
    await loadStartBundle();
    loadScene('load');
  }

  async frame(dt: number): Promise<void> {
    this.seconds += dt;
    this.device.now += Math.round(dt * 1000);
    const due = this.waiting.filter((each) => each.due <= this.seconds);
    if (due.length) this.waiting = this.waiting.filter((each) => !due.includes(each));
    for (const { then } of due) then();
    this.world.update(this.seconds);
    stage.step(dt);
    await promisesSettled();
  }

  after(seconds: number, then: () => void): Timer {
    const timer = { due: this.seconds + seconds, then };
    this.waiting.push(timer);
    return timer;
  }

  /** A host tells the engine too, and on most channels the game listens to nobody else. */
  hide(): void {
    stage.touches.cancelAll();
    stage.root.emit('hide');
    this.app?.hide();
  }

  /** No frame is drawn meanwhile. */
  leaveFor(seconds: number): void {
    this.hide();
    this.device.now += Math.round(seconds * 1000);
    // The player may have read a friend's invitation meanwhile.
    const roomId = chance(SHARE_OF_INVITATIONS) && this.world.invitation;
    stage.root.emit('show');
    this.app?.show(roomId ? { roomId } : {});
  }

  /** No real `Response`: that would come in a frame of its own choice, and a seed wouldn't repeat. */
  private async download(url: string, request?: RequestInit): Promise<Partial<Response>> {
    // Before the first scene there are no frames to wait for.
    if (this.line !== 'fast' && stage.scene)
      await new Promise<void>((come) => this.after(between(0, SLOWEST_FILE), come));
    if (this.line === 'shaky' && stage.root.find('Canvas/game') && chance(0.3)) throw new Error(LINE_DOWN);
    if (url.startsWith(GAME_SERVER)) return this.world.request(url.slice(GAME_SERVER.length), request);
    const bytes = new Uint8Array(readFileSync(join(BUILT, url)));
    return { ok: true, arrayBuffer: async () => bytes.buffer };
  }
}

type HostApp = InstanceType<(typeof STAND_INS)[Exclude<HostName, 'browser' | 'ios'>]['StandIn']>;

/** The names by which the game finds the host's app. */
export function globalsOf(host: HostName): readonly string[] {
  return host === 'browser' || host === 'ios' ? [] : STAND_INS[host].globals;
}

/** Shares are answered by the moody host alone. */
class Douyin extends ByteDanceStandIn {
  override shareAppMessage(message: ShareMessage): void {
    this.shares.push(message);
  }
}

function dateOf(device: Device): DateConstructor {
  return new Proxy(Date, {
    construct: (RealDate, args) => Reflect.construct(RealDate, args.length ? args : [device.now]),
    get: (RealDate, key) => (key === 'now' ? () => device.now : Reflect.get(RealDate, key)),
  });
}
