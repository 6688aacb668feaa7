import { vi } from 'vitest';
import { WeChatStandIn } from '../../hosts/WeChatStandIn';
import { AdButtonType } from '../../plugins/kavosdk/ads/enums';
import type { AdEvent, AdStyle, HostAd } from '../../plugins/kavosdk/HostApp';
import type { LoginReply, SuggestItem } from '../../plugins/kavosdk/replies';
import { Operator } from './operator';

type AdKind = 'video' | 'insert' | 'banner' | 'custom';
/** What the host does when it is asked to load or show an ad. */
type Mood = 'grants' | 'refuses' | 'refuses once' | 'is silent';

export const AD_UNITS = [
  { type: 'rewarded', adId: 'V' },
  { type: 'interst', adId: 'I' },
  { type: 'streamer', adId: 'B' },
  { type: 'custom', adId: 'C', id: 7 },
];

export const GAMES: SuggestItem[] = [
  { id: 1, name: '一', icon: '1.png', appid: 'app1' },
  { id: 2, name: '二', icon: '2.png', appid: 'app2' },
];

const SHARE = { shareid: 0, weight: 1, text: '来玩吧', url: 'share.png' };

/** An ad of a host that writes down what it is asked for. */
class WrittenAd implements HostAd {
  isOnScreen = false;
  readonly listeners = new Map<string, Set<(told?: unknown) => void>>();

  constructor(
    readonly kind: AdKind,
    private readonly host: ScriptAds,
    readonly style: AdStyle = {},
  ) {
    for (const event of ['Load', 'Close', 'Error', 'Hide', 'Resize'] satisfies AdEvent[]) {
      const listeners = new Set<(told?: unknown) => void>();
      this.listeners.set(event, listeners);
      Object.assign(this, {
        [`on${event}`]: (listener: () => void) => listeners.add(listener),
        [`off${event}`]: (listener: () => void) => listeners.delete(listener),
      });
    }
  }

  tell(event: AdEvent, told?: unknown): void {
    if (event === 'Close') this.isOnScreen = false;
    for (const listener of [...(this.listeners.get(event) ?? [])]) listener(told);
  }

  get listening(): number {
    return [...this.listeners.values()].reduce((sum, { size }) => sum + size, 0);
  }

  load(): Promise<void> {
    return this.host.answer(`load ${this.kind}`);
  }

  async show(): Promise<void> {
    await this.host.answer(`show ${this.kind}`);
    this.isOnScreen = true;
  }

  /** Tells of it before it answers. */
  async hide(): Promise<void> {
    this.host.said.push(`hide ${this.kind}`);
    this.tell('Hide');
    this.isOnScreen = false;
  }

  isShow(): boolean {
    return this.isOnScreen;
  }

  destroy(): void {
    this.isOnScreen = false;
    this.host.said.push(`destroy ${this.kind}`);
  }
}

/** The operator's script in WeChat, with ads: what it asks of the host and what it answers stand in `said`, in their order. */
export class ScriptAds {
  readonly said: string[] = [];
  readonly ads: WrittenAd[] = [];
  mood: Mood = 'grants';
  readonly operator = new Operator();
  readonly app = new WeChatStandIn();
  /** The words that the script lays over the game. */
  readonly label = { style: {}, textContent: '' };
  private sdk: Awaited<ReturnType<Operator['start']>>['Sdk'] | undefined;

  constructor(login: LoginReply = {}) {
    const create =
      (kind: AdKind) =>
      ({ style }: { style?: AdStyle }): WrittenAd => {
        this.ads.push(new WrittenAd(kind, this, { ...style }));
        return this.newest(kind);
      };
    const { operator, app, said } = this;
    operator.settings = { login: { adconfig: AD_UNITS, ...login }, games: { 2: GAMES }, shareTexts: [SHARE] };
    vi.stubGlobal('document', {
      hidden: false,
      addEventListener() {},
      getElementById: () => null,
      createElement: () => this.label,
      body: { appendChild: (element: object) => element },
    });
    vi.stubGlobal(
      'wx',
      Object.assign(app, {
        // There is one for each unit, whoever asks for it.
        createRewardedVideoAd: () => this.ads.find(({ kind }) => kind === 'video') ?? create('video')({}),
        createInterstitialAd: create('insert'),
        createBannerAd: create('banner'),
        createCustomAd: create('custom'),
        shareAppMessage: ({ imageUrl }: { imageUrl?: string }) => said.push(`share ${imageUrl}`),
      }),
    );
  }

  get Sdk() {
    if (!this.sdk) throw new Error('The script has not been started');
    return this.sdk;
  }

  newest(kind: AdKind): WrittenAd {
    const ad = this.ads.findLast((each) => each.kind === kind);
    if (!ad) throw new Error(`No ${kind} was made`);
    return ad;
  }

  answer(call: string): Promise<void> {
    this.said.push(call);
    const { mood } = this;
    if (mood === 'refuses once') this.mood = 'grants';
    if (mood === 'is silent') return new Promise(() => {});
    return mood === 'grants' ? Promise.resolve() : Promise.reject(new Error('refused'));
  }

  async start(): Promise<this> {
    this.sdk = (await this.operator.start()).Sdk;
    this.app.answerLogin();
    await this.operator.pass(0);
    return this;
  }

  /** The login that the server has forgotten is renewed, which replaces whoever runs the ads. */
  private relogin(): void {
    this.operator.server.forgetLogins();
    this.Sdk.reportEvent(1);
  }

  /** Sorts the player anew. */
  private who(): void {
    this.Sdk.updateUserState();
    this.Sdk.userType((user) => {
      const { misClick, forceInsert, custom = 'nobody' } = user ?? {};
      this.said.push([misClick && 'misclick', forceInsert && 'forced', custom].filter(Boolean).join(' '));
    });
  }

  /**
   * Plays what a player does, in words: `ask` for a button and `tap` it; `watch` a video or `leave` it early, `close` an
   * interstitial; come `back` to the game; and let seconds pass, as in `+20`. `who` is how the player is sorted now. The host
   * `refuses` from then on, or `refuses-once`.
   */
  async play(script: string): Promise<string> {
    const { Sdk, operator, app } = this;
    const steps: Record<string, () => void> = {
      ask: () =>
        Sdk.buttonType((button, state) => {
          this.said.push(`${button === undefined ? 'none' : AdButtonType[button]}${state?.btnState ? '!' : ''}`);
        }),
      tap: () => Sdk.buttonClick({ onClose: (earned) => void this.said.push(earned ? 'paid' : 'unpaid') }),
      who: () => this.who(),
      relogin: () => this.relogin(),
      refuses: () => Object.assign(this, { mood: 'refuses' }),
      'refuses-once': () => Object.assign(this, { mood: 'refuses once' }),
      watch: () => this.newest('video').tell('Close', { isEnded: true }),
      leave: () => this.newest('video').tell('Close', { isEnded: false }),
      close: () => this.newest('insert').tell('Close'),
      back: () => app.show(),
    };
    for (const word of script.split(' ')) {
      const seconds = Number(word);
      if (steps[word]) steps[word]();
      else if (Number.isNaN(seconds)) throw new Error(`Nobody knows how to "${word}"`);
      await operator.pass(seconds || 0);
    }
    return this.said.splice(0).join(', ');
  }
}
