import { Api } from './Api';
import { Define } from './constants';
import { Log } from './Log';
import type { LoginReply, Reply } from './replies';
import { isRecord } from './Storage';
import { serverAddress } from './serverAddress';
import { surroundings } from './surroundings';

type Callback<Answer extends Reply> = (reply: Answer) => void;
type Method = 'GET' | 'POST';

/** What a callback gets when the line fails, or the server itself. The server's refusals are other objects. */
export const LINE_FAULT: Reply = { err: 1 };
/** What a login's gets when no answer comes in time. */
export const TIMED_OUT: Reply = { err: Define.TIME_OUT };

/** The way to the operator's server. Without an address nothing is sent, and nobody is called back. */
export class Request {
  /** Shows the server who asks, once the player has logged in. */
  authorization = '';
  /** Runs when the server no longer knows the player. */
  relogin?: () => void;
  private readonly around = surroundings();

  /**
   * Only an answer with a good status and JSON in it reaches the callback, and a fault of the line. `refused` hears of all
   * other answers, for those who keep something until it has arrived.
   */
  async request<Answer extends Reply>(
    url: string,
    body?: object,
    callback?: Callback<Answer>,
    timedOut?: () => void,
    method: Method = 'POST',
    refused?: (status: number) => void,
  ): Promise<void> {
    const headers: Record<string, string> = {};
    if (this.authorization) headers.Authorization = this.authorization;
    if (body) headers['Content-Type'] = 'application/json';
    const answer = await this.around.send({ method, url, headers, body: body && JSON.stringify(body) });

    if (answer === 'timeout') return timedOut?.();
    if (answer === 'error') return callback?.(LINE_FAULT as Answer);
    const isGood = answer.status >= 200 && answer.status < 300;
    const reply = isGood ? parseReply(answer.text) : undefined;
    if (reply) return callback?.(reply as Answer);
    refused?.(answer.status);
    if (answer.status !== 401) return;
    Log.warn('call relogin!');
    this.relogin?.();
  }

  /** A login that succeeds holds from then on. */
  login(path: string, body: object, callback: Callback<LoginReply>): void {
    const answered = (reply: LoginReply): void => {
      // The services have started anew meanwhile, and log in by themselves.
      if (Api.request !== this) return;
      if (reply.err) Log.warn('kavo login:', path, reply.err);
      else {
        this.authorization = `bearer ${reply.token}`;
        Api.cache.openId = reply.openid;
        Api.cache.authed = true;
      }
      callback(reply);
    };
    const lost = (): void => answered(LINE_FAULT);
    this.post(path, body, answered, () => answered(TIMED_OUT), lost);
  }

  post<Answer extends Reply>(
    path: string,
    body?: object,
    callback?: Callback<Answer>,
    timedOut?: () => void,
    refused?: (status: number) => void,
  ): void {
    this.ask('POST', path, body, callback, timedOut, refused);
  }

  get<Answer extends Reply>(path: string, body?: object, callback?: Callback<Answer>, timedOut?: () => void): void {
    this.ask('GET', path, body, callback, timedOut);
  }

  private ask<Answer extends Reply>(
    method: Method,
    path: string,
    body?: object,
    callback?: Callback<Answer>,
    timedOut?: () => void,
    refused?: (status: number) => void,
  ): void {
    const address = serverAddress();
    if (!address) return;
    // What is wrong with a callback is its owner's fault, and ends nothing here.
    this.request(address + path, body, callback, timedOut, method, refused).catch(console.error);
  }
}

function parseReply(text: string): object | undefined {
  try {
    const json: unknown = JSON.parse(text);
    return isRecord(json) ? json : undefined;
  } catch {
    return undefined;
  }
}
