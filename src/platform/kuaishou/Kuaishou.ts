import type { InnerAudioHost } from '../InnerAudio';

export interface KuaishouMessage {
  readonly title: string;
  readonly desc: string;
  readonly iconUrl: string;
  readonly imageUrl: string;
  /** Reaches the game of the friend who opens the message. */
  readonly extension: { readonly name: string };
  response(answer: unknown): void;
}

/** What the game uses of Kuaishou. */
export interface Kuaishou extends InnerAudioHost {
  /** Tells that the game has loaded. */
  readyGo(): void;
  shareToMsg(message: KuaishouMessage): void;
}
