import { once } from 'node:events';
import { createServer, type IncomingMessage } from 'node:http';
import { type AddressInfo, connect } from 'node:net';
import { expect, onTestFinished, test } from 'vitest';
import { Bodies, cutPipelines, networkOf } from './requests';

test.each([
  ['a player without a proxy', 0, undefined, '203.0.113.7', '203.0.113.7'],
  ['who makes up where he comes from', 0, '198.51.100.1', '203.0.113.7', '203.0.113.7'],
  ['a player behind a proxy', 1, '198.51.100.1', '10.0.0.1', '198.51.100.1'],
  ['who makes it up behind a proxy', 1, '192.0.2.9, 198.51.100.1', '10.0.0.1', '198.51.100.1'],
  ['a player behind two', 2, '198.51.100.1, 10.0.0.2', '10.0.0.1', '198.51.100.1'],
  ['a proxy that says nothing', 1, undefined, '10.0.0.1', '10.0.0.1'],
  ['an old address in new writing', 0, undefined, '::ffff:203.0.113.7', '203.0.113.7'],
  ['a household', 0, undefined, '2001:db8:1:2:3:4:5:6', '2001:db8:1:2'],
  ['the same household', 0, undefined, '2001:db8:1:2::9', '2001:db8:1:2'],
  ['an address with a gap', 0, undefined, '2001:db8::1', '2001:db8:0:0'],
])('%s is known by his network', (_, proxies, named, remoteAddress, network) => {
  const request = { headers: { 'x-forwarded-for': named }, socket: { remoteAddress } } as unknown as IncomingMessage;
  expect(networkOf(request, proxies)).toBe(network);
});

test('requests that never end make room for those of players', async () => {
  const bodies = new Bodies(10_000);
  const http = createServer((request, response) => {
    const answer = (text?: string): unknown => response.writeHead(text === undefined ? 413 : 200).end(text);
    bodies.textOf(request, 5000).then(answer, () => response.destroy());
  });
  onTestFinished(() => {
    http.closeAllConnections();
    http.close();
  });
  await once(http.listen(0, '127.0.0.1'), 'listening');
  const { port } = http.address() as AddressInfo;
  const slow = Array.from({ length: 10 }, () => {
    const socket = connect(port, '127.0.0.1')
      .on('error', () => {})
      .resume();
    socket.write(`POST / HTTP/1.1\r\nHost: a\r\nContent-Length: 5000\r\n\r\n${'x'.repeat(4000)}`);
    return socket;
  });
  await Promise.all(slow.slice(0, 7).map((socket) => once(socket, 'close')));

  const post = (body: string) => fetch(`http://127.0.0.1:${port}/`, { method: 'POST', body });
  expect(await (await post('y'.repeat(5000))).text()).toBe('y'.repeat(5000));
  expect((await post('y'.repeat(5001))).status).toBe(413);
});

test('who sends hundreds of requests at once is cut before one is looked at', async () => {
  let asked = 0;
  const http = createServer((_, response) => response.end(String(++asked))).on('connection', cutPipelines);
  onTestFinished(() => {
    http.closeAllConnections();
    http.close();
  });
  await once(http.listen(0, '127.0.0.1'), 'listening');
  const { port } = http.address() as AddressInfo;
  const socket = connect(port, '127.0.0.1')
    .on('error', () => {})
    .resume();
  socket.write('GET / HTTP/1.1\r\nHost: a\r\n\r\n'.repeat(500));
  await once(socket, 'close');
  expect(asked).toBe(0);
  const body = 'x'.repeat(200_000);
  expect(await (await fetch(`http://127.0.0.1:${port}/`, { method: 'POST', body })).text()).toBe('1');
});
