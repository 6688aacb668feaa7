import type { LaunchOptions as ScriptLaunch } from '../plugins/kavosdk/HostApp';
import type { Answers, LaunchOptions, SystemInfo } from '../src/platform/MiniGameHost';
import type { QuickAnswers } from '../src/platform/quickGame/QuickGame';
import type { AdStandIn } from './ads/AdStandIn';

type Query = LaunchOptions['query'];
type ShowListener = (launch?: LaunchOptions) => void;

/** The phone, as hosts describe it. */
export const PHONE = {
  system: 'Android 12',
  windowWidth: 360,
  windowHeight: 640,
  screenWidth: 360,
  statusBarHeight: 20,
};

/** How a host takes what it is asked for. A silent one owes its answers until somebody calls `answer`. */
export type Mood = 'grants' | 'refuses' | 'answers twice' | 'silent';

/** What every host has, for tests and development: put its stand-in on its global, as `standIns.ts` does. */
export class HostStandIn {
  mood: Mood = 'grants';
  /** Whoever decides for the player. Without one, the mood does. */
  player?: (question: string) => Promise<boolean>;
  system: SystemInfo = PHONE;
  networkType = 'wifi';
  /** A banner's height to its width. */
  bannerShape = 0.36;
  /** The query of the link by which the game was started. */
  query: Query = {};
  readonly toasts: string[] = [];
  /** Every ad that the game has made, but for the rewarded videos. */
  readonly ads: AdStandIn[] = [];

  private readonly owed: ((granted: boolean) => void)[] = [];
  private showListeners: ShowListener[] = [];
  private hideListeners: (() => void)[] = [];

  /** A friend has sent the player the link into his room. */
  comeByLink(roomId: string): void {
    this.query = { roomId };
  }

  /** The player comes back to the game, perhaps by a link. */
  show(query: Query = {}): void {
    for (const listener of [...this.showListeners]) listener({ query });
  }

  hide(): void {
    for (const listener of [...this.hideListeners]) listener();
  }

  /** What a silent host owes comes at last. */
  answer(granted = true): void {
    for (const answer of this.owed.splice(0)) answer(granted);
  }

  getSystemInfoSync(): SystemInfo {
    return this.system;
  }

  getLaunchOptionsSync(): ScriptLaunch {
    return { scene: 1001, query: this.query };
  }

  getNetworkType({ success }: Answers<{ networkType: string }>): void {
    success?.({ networkType: this.networkType });
  }

  onShow(listener: ShowListener): void {
    this.showListeners.push(listener);
  }

  onHide(listener: () => void): void {
    this.hideListeners.push(listener);
  }

  /** Without a listener, all of them go. */
  offShow(listener?: ShowListener): void {
    this.showListeners = this.showListeners.filter((other) => listener && other !== listener);
  }

  offHide(listener?: () => void): void {
    this.hideListeners = this.hideListeners.filter((other) => listener && other !== listener);
  }

  /** An answer in the host's mood. What was refused fails later, when whoever asked listens. */
  settle(): Promise<void> {
    return new Promise((success, fail) => this.reply({ success, fail }, undefined));
  }

  /** Answers in the host's mood. */
  protected reply<Result>(
    { success, fail }: QuickAnswers<Result>,
    result: Result,
    error?: unknown,
    code?: number,
  ): void {
    const answer = (granted: boolean): void => (granted ? success?.(result) : fail?.(error, code));
    if (this.mood === 'silent') this.owed.push(answer);
    else answer(this.mood !== 'refuses');
    if (this.mood === 'answers twice') answer(true);
  }

  /** Answers what the host asks the player first. */
  protected ask<Result>(
    question: string,
    answers: QuickAnswers<Result>,
    result: Result,
    error?: unknown,
    code?: number,
  ): void {
    if (!this.player || this.mood !== 'grants') return this.reply(answers, result, error, code);
    this.player(question).then((granted) => (granted ? answers.success?.(result) : answers.fail?.(error, code)));
  }
}
