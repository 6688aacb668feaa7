import { findHost } from './findHost';
import { miniGame } from './miniGame';
import { page } from './page';

export interface HttpRequest {
  readonly method: 'GET' | 'POST';
  readonly url: string;
  readonly headers: Readonly<Record<string, string>>;
  readonly body?: string;
}

export interface HttpAnswer {
  readonly status: number;
  readonly text: string;
}

/** What is around the script: a page, or a mini-game host. Nothing here throws. */
export interface Surroundings {
  read(key: string): string | null;
  /** What can't be stored is lost when the game ends. */
  write(key: string, text: string): void;
  /** Any status is an answer. */
  send(request: HttpRequest): Promise<HttpAnswer | 'timeout' | 'error'>;
  /** Tells when the player comes back and when they leave. Gives a function that ends this. */
  watch(show: () => void, hide: () => void): () => void;
  isHidden(): boolean;
  /** A few words over the game, until they are others. Without a text there are none. */
  label(text?: string): void;
}

/** A page inside a host's app has some of its functions, but asks servers by itself. Some hosts have `fetch` as well. */
export function surroundings(): Surroundings {
  const app = findHost().app as { readonly request?: unknown } | undefined;
  return typeof app?.request === 'function' ? miniGame : page;
}
