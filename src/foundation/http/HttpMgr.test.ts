import { createServer, type IncomingHttpHeaders, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Node } from '../../engine/tree/Node';
import { EventMgr } from '../events/EventMgr';
import { Evt } from '../events/Evt';
import { LogUtils } from '../utils/LogUtils';
import { HttpMgr } from './HttpMgr';
import type { HttpResult } from './HttpResult';

interface Request {
  path: string;
  method?: string;
  headers: IncomingHttpHeaders;
  body: string;
  answer(status: number, body: unknown): void;
}

let server: Server;
let url: string;
let http: HttpMgr;
/** What the server has got, in order. */
let requests: Request[];
/** How it answers; without this, the test answers itself. */
let serve: ((request: Request) => void) | undefined;

beforeEach(async () => {
  requests = [];
  serve = undefined;
  server = createServer(async (message, response) => {
    let body = '';
    for await (const part of message) body += part;
    const { url: path = '', method, headers } = message;
    const answer = (status: number, content: unknown): void => {
      response.writeHead(status).end(typeof content === 'string' ? content : JSON.stringify(content));
    };
    const request = { path, method, headers, body, answer };
    requests.push(request);
    serve?.(request);
  });
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  url = `http://127.0.0.1:${(server.address() as AddressInfo).port}/api/`;
  EventMgr.inst.init();
  http = new HttpMgr();
  http.init(url);
});

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  LogUtils.init(false);
  server.closeAllConnections();
  server.close();
});

function ask(path: string): Promise<HttpResult> {
  return new Promise((resolve) => http.post(path, {}, resolve));
}

/** Waits in real time, whatever the faked clock says. */
async function until(isSo: () => boolean): Promise<void> {
  while (!isSo()) await new Promise((resolve) => setImmediate(resolve));
}

/** Tells whether nobody waits for an answer any more. */
function watchBus(): () => boolean {
  const once = vi.spyOn(EventMgr.inst, 'once');
  return () => once.mock.calls.length > 0 && once.mock.calls.every(([key]) => !EventMgr.inst.has(key));
}

test('a login opens the server, brings the progress, and tells the room client who the player is', async () => {
  serve = ({ path, answer }) =>
    answer(
      200,
      path === '/api/enter' ? { code: 0, token: 'T0KEN', openid: 'o1', userid: 7, user: { data: '{"power":3}' } } : {},
    );
  LogUtils.init(true);
  const written = ['log', 'warn', 'error'].map((name) => vi.spyOn(console, name as 'log').mockImplementation(() => {}));
  const room = { openid: '', userid: 0 };
  http.player = room;
  expect(http.serverData).toBeUndefined();

  const result = await new Promise<HttpResult>((resolve) => http.sendLogin('o1', resolve));
  expect(result).toMatchObject({ err: 0, userid: 7 });
  expect(http.serverData).toBe('{"power":3}');
  expect(room).toEqual({ openid: 'o1', userid: 7 });

  await new Promise((resolve) => http.getRoomInfo(123456, resolve));
  await new Promise((resolve) => http.getDate(resolve));
  const seen = requests.map(({ method, path, body, headers }) => [method, path, body, headers.authorization]);
  expect(seen).toEqual([
    ['POST', '/api/enter', '{"openid":"o1"}', undefined],
    ['POST', '/api/getroominfo', '{"roomid":123456,"rules":""}', 'bearer T0KEN'],
    ['GET', '/api/date', '', 'bearer T0KEN'],
  ]);
  expect(requests[0]?.headers['content-type']).toBe('application/json');
  expect(written[0]).toHaveBeenCalled();
  expect(JSON.stringify(written.map((spy) => spy.mock.calls))).not.toContain('T0KEN');
});

test.each([
  ['{"ws":"wss://a"}', { err: 0, ws: 'wss://a' }],
  ['{"code":0,"token":"t"}', { err: 0, code: 0, token: 't' }],
  ['{"code":5,"content":{"msg":"房间已满"}}', { err: 5, msg: '房间已满' }],
  ['{"code":5}', { err: 5 }],
  ['{"code":5,"content":"full"}', { err: 5 }],
  ['{"err":3}', { err: 3 }],
  ['"ok"', { err: 0 }],
  ['5', { err: 0 }],
  ['true', { err: 0 }],
  ['null', { err: 0 }],
  ['', { err: 10001 }],
  ['<html>', { err: 10001 }],
])('the answer %s is understood', async (body, result) => {
  serve = ({ answer }) => answer(200, body);
  expect(await ask('any')).toEqual(result);
});

test('two requests in one millisecond get their own answers, in whatever order they come', async () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  const heard: unknown[] = [];
  for (const n of [1, 2]) http.post('room', { n }, (result) => heard.push([n, result]));
  await until(() => requests.length === 2);
  for (const n of [2, 1]) {
    const body = JSON.stringify({ n });
    requests.find((request) => request.body === body)?.answer(200, body);
    await until(() => heard.length === 3 - n);
  }
  expect(heard).toEqual([
    [2, { err: 0, n: 2 }],
    [1, { err: 0, n: 1 }],
  ]);
});

const STATUS = (status: number) => () => {
  serve = ({ answer }) => answer(status, 'no JSON');
};
const SIGNAL = (signal: () => AbortSignal) => () => {
  const { fetch } = globalThis;
  vi.spyOn(globalThis, 'fetch').mockImplementation((to, init) => fetch(to, { ...init, signal: signal() }));
};

test.each<[string, () => void, HttpResult]>([
  ['an error of the server', STATUS(500), { err: 4, msg: '服务器响应异常' }],
  ['a path that is unknown', STATUS(404), { err: 4, msg: '服务器响应异常' }],
  ['a broken connection', () => server.close(), { err: 2, msg: '服务器连接失败' }],
  ['a timeout', SIGNAL(() => AbortSignal.timeout(20)), { err: 1, msg: '服务器连接超时' }],
  ['an abort', SIGNAL(() => AbortSignal.abort()), { err: 3, msg: '服务器连接中断' }],
])('%s reaches who has asked, and nobody waits any longer', async (_, arrange, result) => {
  const isQuiet = watchBus();
  arrange();
  expect(await ask('any')).toEqual(result);
  expect(isQuiet()).toBe(true);
});

test('a player whom the server has forgotten logs in again, but not all the time', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: Date.UTC(2030, 0) });
  serve = ({ answer }) => answer(401, '');
  const isQuiet = watchBus();
  const [relogin, answered] = [vi.fn(), vi.fn()];
  EventMgr.inst.on(Evt.RELOGIN, relogin);
  const calls: number[] = [];
  for (const later of [0, 1000, 2500, -3_600_000]) {
    vi.setSystemTime(Date.now() + later);
    http.post('any', {}, answered);
    await until(isQuiet);
    calls.push(relogin.mock.calls.length);
  }
  expect(calls).toEqual([1, 1, 2, 3]);
  expect(answered).not.toHaveBeenCalled();
});

test('a login that fails is repeated three times in a run, 15 seconds apart', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  const answers = ['', { code: 9 }, 'no JSON', ''];
  serve = ({ answer }) => {
    const content = answers[requests.length - 1];
    answer(content ? 200 : 500, content);
  };
  const isQuiet = watchBus();
  const answered = vi.fn();
  http.sendLogin('o1', answered);
  const counts: number[] = [];
  for (let i = 0; i < 5; i++) {
    await until(isQuiet);
    vi.advanceTimersByTime(14_000);
    counts.push(requests.length);
    vi.advanceTimersByTime(1000);
  }
  expect(counts).toEqual([1, 2, 3, 4, 4]);
  expect(answered).toHaveBeenCalledExactlyOnceWith({ err: 4, msg: '服务器响应异常' });
  expect(http.serverData).toBeUndefined();
});

test.each([
  ['fails', 500],
  ['succeeds', 200],
])('a login under an earlier id that %s late does not take the place of the newer one', async (_, status) => {
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  const isQuiet = watchBus();
  http.sendLogin('device');
  await until(() => requests.length === 1);
  serve = ({ answer, body }) => answer(200, JSON.parse(body));
  await new Promise((resolve) => http.sendLogin('operator', resolve));
  requests[0]?.answer(status, { openid: 'device' });
  await until(isQuiet);
  vi.advanceTimersByTime(15_000);
  await until(isQuiet);
  expect([requests.length, http.player.openid, http.loggedInAs]).toEqual([2, 'operator', 'operator']);
});

test('the login at Kuaishou tells whose record the uploads will overwrite', async () => {
  serve = ({ answer, body }) => answer(200, { user: { data: body } });
  await new Promise((resolve) => http.sendLogin('device', resolve));
  await new Promise((resolve) => http.ksLogin('player', resolve));
  expect([http.loggedInAs, http.serverData]).toEqual(['player', '{"openid":"player"}']);
});

test('who looks again at a server that has restarted is known to the rooms by the number that goes with his new token', async () => {
  let userid = 7;
  serve = ({ answer }) => answer(200, { token: `token of ${userid}`, openid: 'me', userid });
  await new Promise((resolve) => http.sendLogin('me', resolve));
  userid = 2;
  await new Promise<void>((resolve) => http.lookAgain(resolve));
  expect([http.player, http.token]).toEqual([{ openid: 'me', userid: 2 }, 'token of 2']);
});

test('an answer for a screen that is gone is dropped', async () => {
  const isQuiet = watchBus();
  const screen = new Node();
  const answered = vi.fn();
  http.post('any', {}, answered, screen);
  await until(() => requests.length === 1);
  screen.destroy();
  requests[0]?.answer(200, {});
  await until(isQuiet);
  expect(answered).not.toHaveBeenCalled();
});

test('a build without a game server asks nobody', () => {
  const fetch = vi.spyOn(globalThis, 'fetch');
  http.init('');
  http.getServerInfo(() => {});
  http.setData('{}');
  expect(fetch).not.toHaveBeenCalled();
});

test('a file is asked for again after a broken connection', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  serve = ({ answer }) => answer(200, [1]);
  const fetch = vi.spyOn(globalThis, 'fetch').mockRejectedValueOnce(new TypeError());
  const read = vi.fn();
  http.getJson(`${url}list.json`, read);
  await until(() => {
    vi.advanceTimersByTime(5000);
    return read.mock.calls.length > 0;
  });
  expect(read).toHaveBeenCalledWith([1]);
  expect(fetch).toHaveBeenCalledTimes(2);
});
