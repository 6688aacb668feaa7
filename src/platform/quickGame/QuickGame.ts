import type { MiniGameHost } from '../MiniGameHost';
import type { QuickGameAds } from './QuickGameAds';

/** How these hosts tell the outcome. A failure has a code beside its text. */
export interface QuickAnswers<Result = unknown> {
  success?(result: Result): void;
  fail?(error?: unknown, code?: number): void;
}

/** The runtime of the phone makers' quick games: OPPO, vivo, Huawei and Xiaomi. They go by one name. */
export interface QuickGame extends QuickGameAds {
  getSystemInfoSync: MiniGameHost['getSystemInfoSync'];
  /** OPPO */
  setEnableDebug?(options: { enableDebug: boolean; success?: () => void }): void;
  /** OPPO, Huawei */
  exitApplication?(answers: QuickAnswers): void;
  /** Huawei's login. With `forceLogin` 1 it shows its own dialog to a player who isn't logged in. */
  gameLoginWithReal?(options: { forceLogin: 0 | 1; appid: string | undefined } & QuickAnswers): void;
}
