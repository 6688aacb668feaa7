import { once } from 'node:events';
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { type OnlineServers, onlineServers } from '../../server/onlineServers';
import { Channel } from '../../src/foundation/channels/Channel';

let servers: OnlineServers;
let http: Server;

beforeAll(async () => {
  servers = onlineServers();
  http = createServer((request, response) => servers.handle(request, response, () => response.writeHead(404).end()));
  http.listen(0, '127.0.0.1');
  await once(http, 'listening');
  vi.stubEnv('VITE_SERVER_HOST', `http://127.0.0.1:${(http.address() as AddressInfo).port}`);
});

afterAll(() => {
  vi.unstubAllEnvs();
  servers.stop();
  http.close();
});

/** A build for tests has none. */
const CHANNELS = Object.keys(Channel).filter((name) => Number.isNaN(Number(name)) && name !== 'TEST');

test.each(CHANNELS)(
  'a build for %s finds the game server, also from a page that comes from elsewhere',
  async (name) => {
    vi.stubEnv('CHANNEL', name);
    vi.resetModules();
    const { App } = await import('../../src/foundation/channels/App');
    const address = `${App.SERVER_URL}enter`;

    const leave = await fetch(address, { method: 'OPTIONS' });
    expect([leave.status, leave.headers.get('Access-Control-Allow-Headers')]).toEqual([
      204,
      'Authorization, Content-Type',
    ]);
    const answer = await fetch(address, { method: 'POST', body: '{"openid":"a"}' });
    expect(answer.headers.get('Access-Control-Allow-Origin')).toBe('*');
    expect(await answer.json()).toMatchObject({ openid: 'a', userid: expect.any(Number) });
  },
);
