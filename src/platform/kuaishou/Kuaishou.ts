import type { InnerAudioHost } from '../InnerAudio';
import type { Answers } from '../MiniGameHost';
import type { KuaishouAds } from './KuaishouAds';

export interface KuaishouMessage {
  readonly title: string;
  readonly desc: string;
  readonly iconUrl: string;
  readonly imageUrl: string;
  /** Reaches the game of the friend who opens the message. */
  readonly extension: { readonly name: string };
  response(answer: unknown): void;
}

/** Records the screen, once. */
export interface KuaishouRecorder {
  start(): void;
  stop(): void;
  /** Lets the player publish what was recorded. Without an error it went well. */
  publishVideo(options: { video: string; callback(error?: unknown): void }): void;
  onStart(listener: () => void): void;
  onStop(listener: (recorded: { videoID: string }) => void): void;
  onPause(listener: () => void): void;
  onResume(listener: () => void): void;
  onError(listener: (error: unknown) => void): void;
}

/** What the game uses of Kuaishou. */
export interface Kuaishou extends InnerAudioHost, KuaishouAds {
  /** Tells that the game has loaded. */
  readyGo(): void;
  shareToMsg(message: KuaishouMessage): void;
  /** Null: this version of the app can't record. */
  createMediaRecorder(): KuaishouRecorder | null;
}

/** The account of the game's maker, which players can follow. */
interface Account {
  readonly accountType: 'CPServiceAccount';
}

/** What another object of Kuaishou's knows of the player. */
export interface KuaishouAccounts {
  /** Before all else. */
  init(options: { appId: string }): void;
  /** A friend's invitation comes as "&roomId=…" in the extension's name. */
  getLaunchOptionsSync(): { readonly extension?: { readonly name?: string } };
  login(answers: Answers<{ gameUserId: string }>): void;
  authorize(options: { scope: 'Scope.userInfo' } & Answers): void;
  getUserInfo(answers: Answers<{ userName: string; userHead: string }>): void;
  checkFollowState(options: Account & Answers<unknown>): void;
  openUserProfile(options: Account & Answers<unknown>): void;
}
