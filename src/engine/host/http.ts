export interface HttpRequest {
  readonly method: 'GET' | 'POST';
  readonly url: string;
  readonly headers?: Readonly<Record<string, string>>;
  /** Browsers send none with a GET. */
  readonly body?: string;
}

export interface HttpAnswer {
  readonly status: number;
  readonly text: string;
}

/** Why there is no answer. */
export type HttpFailure = 'timeout' | 'error' | 'abort';

const FAILURES: Readonly<Record<string, HttpFailure>> = { TimeoutError: 'timeout', AbortError: 'abort' };

/** Sends one request. Any status is an answer. */
export async function request({ method, url, headers, body }: HttpRequest): Promise<HttpAnswer | HttpFailure> {
  try {
    const answer = await fetch(url, { method, headers, body: method === 'GET' ? undefined : body });
    return { status: answer.status, text: await answer.text() };
  } catch (error) {
    return FAILURES[(error as Error).name] ?? 'error';
  }
}
