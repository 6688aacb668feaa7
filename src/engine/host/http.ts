export interface HttpRequest {
  readonly method: 'GET' | 'POST';
  readonly url: string;
  readonly headers?: Readonly<Record<string, string>>;
  /** Browsers send none with a GET. */
  readonly body?: string;
  /** To be sent even if the player leaves. Browsers refuse that with more than 64 kB. */
  readonly outlivesPage?: boolean;
}

export interface HttpAnswer {
  readonly status: number;
  readonly text: string;
}

/** Why there is no answer. */
export type HttpFailure = 'timeout' | 'error' | 'abort';

const FAILURES: Readonly<Record<string, HttpFailure>> = { TimeoutError: 'timeout', AbortError: 'abort' };

const LONGEST_FAREWELL = 50_000;

/** Sends one request. Any status is an answer. */
export async function request({
  method,
  url,
  headers,
  body,
  outlivesPage,
}: HttpRequest): Promise<HttpAnswer | HttpFailure> {
  try {
    const keepalive = outlivesPage && (body?.length ?? 0) < LONGEST_FAREWELL;
    const answer = await fetch(url, { method, headers, body: method === 'GET' ? undefined : body, keepalive });
    return { status: answer.status, text: await answer.text() };
  } catch (error) {
    return FAILURES[(error as Error).name] ?? 'error';
  }
}
