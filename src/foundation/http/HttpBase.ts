import { type HttpAnswer, request } from '../../engine/host/http';
import { report } from '../../engine/host/report';
import { Singleton } from '../Singleton';
import { LogUtils } from '../utils/LogUtils';
import { FAILED, type HttpResult, readResult } from './HttpResult';
import { parseJson } from './parseJson';

/** What the game server can be asked for. */
export const HttpApi = {
  Login: 'enter',
  ServerInfo: 'serverinfo',
  GetRoomInfo: 'getroominfo',
  SetData: 'setData',
  SetFrameData: 'setFrameData',
  SetPlay: 'setplay',
  Date: 'date',
  SetUser: 'setuser',
  SetUserInfo: 'setuserinfo',

  WXLogin: 'wxlogin',
  QQLogin: 'qqlogin',
  TTLogin: 'ttlogin',
  QGLogin: 'qglogin',
  VIVOLogin: 'vivologin',
  KSLOGIN: 'kslogin',
  Kslogin: 'kslogin',
} as const;

export type HttpCallback<Fields = object> = (result: HttpResult<Fields>) => void;

/** The server doesn't know who is asking, or has forgotten it. */
export const UNAUTHORIZED = 401;

const JSON_REPEATS = 5;
const JSON_REPEAT_DELAY = 5000;

/** Sends JSON and reads the JSON that comes back. */
export abstract class HttpBase extends Singleton {
  /** Shows the server who is asking. */
  protected authorization = '';

  /** Both resolve when the request is over, whether it has called back or not. */
  doGet(url: string, data?: object | null, cb?: HttpCallback): Promise<void> {
    return this.send('GET', url, data, cb).catch(report);
  }

  doPost(url: string, data?: object | null, cb?: HttpCallback): Promise<void> {
    return this.send('POST', url, data, cb).catch(report);
  }

  /** Hears of every answer that is no success. */
  onStateError(_answer: HttpAnswer): void {}

  /** Reads a JSON file. A bad connection gets some more chances; when they are used up, nobody hears of it. */
  async getJson(url: string, cb: (json: unknown) => void): Promise<void> {
    let answer = await request({ method: 'GET', url });
    for (let i = 0; i < JSON_REPEATS && answer === 'error'; i++) {
      await new Promise((resolve) => setTimeout(resolve, JSON_REPEAT_DELAY));
      answer = await request({ method: 'GET', url });
    }
    if (typeof answer === 'object' && answer.status === 200) cb(parseJson(answer.text) ?? null);
  }

  private async send(method: 'GET' | 'POST', url: string, data?: object | null, cb?: HttpCallback): Promise<void> {
    const headers: Record<string, string> = { 'Content-Type': 'application/json' };
    if (this.authorization) headers.Authorization = this.authorization;
    const body = data ? JSON.stringify(data) : undefined;
    const answer = await request({ method, url, headers, body, outlivesPage: url.endsWith(HttpApi.SetData) });

    if (typeof answer === 'string') {
      LogUtils.warn(`[HttpBase] ${url}, request on${answer}`);
      cb?.({ ...FAILED[answer] });
    } else if (answer.status >= 200 && answer.status < 300) {
      cb?.(readResult(answer.text));
    } else {
      this.onStateError(answer);
      if (answer.status !== UNAUTHORIZED) cb?.({ ...FAILED.status });
    }
  }
}
