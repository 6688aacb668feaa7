import { once } from 'node:events';
import { mkdirSync, mkdtempSync, readdirSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { createServer, request, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { compress } from '../tools/compress';
import { release } from '../tools/release';
import { pages } from './pages';

const CODE = 'play();'.repeat(1000);
let root: string;
let http: Server;

beforeAll(async () => {
  root = mkdtempSync(join(tmpdir(), 'pages-'));
  const dist = join(root, 'dist');
  mkdirSync(join(dist, 'assets'), { recursive: true });
  writeFileSync(join(root, 'secret'), 'a token');
  writeFileSync(join(dist, 'index.html'), '<body><h1>play</h1></body>');
  writeFileSync(join(dist, 'assets/index-uFYyBAJ_.js'), CODE);
  writeFileSync(join(dist, 'steps.mp3'), 'x');
  symlinkSync('/nowhere', join(dist, 'lost.js'));
  await compress(dist);
  http = createServer(pages(dist, join(root, 'last'))).listen(0, '127.0.0.1');
  await once(http, 'listening');
});

afterAll(() => {
  http.close();
  rmSync(root, { recursive: true });
});

const addressOf = (path: string): string => `http://127.0.0.1:${(http.address() as AddressInfo).port}${path}`;

test.each(['/', '/index.html?room=123456'])('the page at %s says where its servers are', async (path) => {
  for (const encoding of ['gzip', 'identity']) {
    const answer = await fetch(addressOf(path), { headers: { 'Accept-Encoding': encoding } });
    expect(answer.headers.get('Content-Encoding')).toBe(encoding === 'gzip' ? 'gzip' : null);
    expect(await answer.text()).toContain('<script id="gameServer" type="application/json">"gameserver/"</script>');
  }
});

test('files come compressed where that helps, and browsers keep those whose name has a hash', async () => {
  const code = await fetch(addressOf('/assets/index-uFYyBAJ_.js'));
  expect(await code.text()).toBe(CODE);
  expect(Object.fromEntries(code.headers)).toMatchObject({
    'content-type': 'text/javascript; charset=utf-8',
    'content-encoding': 'gzip',
    'cache-control': expect.stringContaining('immutable'),
  });
  expect(Number(code.headers.get('Content-Length'))).toBeLessThan(CODE.length / 10);
  const plain = await fetch(addressOf('/assets/index-uFYyBAJ_.js'), { headers: { 'Accept-Encoding': 'identity' } });
  expect([await plain.text(), plain.headers.get('Content-Encoding')]).toEqual([CODE, null]);
  const sound = await fetch(addressOf('/steps.mp3'));
  expect(Object.fromEntries(sound.headers)).toMatchObject({
    'content-type': 'audio/mpeg',
    'cache-control': 'no-cache',
  });
});

test.each([
  ...[
    '/../secret',
    '/%2e%2e/secret',
    '/..%2fsecret',
    '/assets/../../secret',
    '/assets',
    '/assets/',
    '/lost.js',
    '/%00',
  ],
  ...['/%', 'http://[/', '//', '/none.js'],
])('nothing outside the build and nothing that is no file is sent: %s', async (path) => {
  const { port } = http.address() as AddressInfo;
  const [answer] = await once(
    request({ host: '127.0.0.1', port, path, headers: { 'Accept-Encoding': 'gzip' } }).end(),
    'response',
  );
  answer.resume();
  expect(answer.statusCode).toBeGreaterThanOrEqual(400);
  expect(answer.statusCode).toBeLessThan(500);
});

test('another build shows without a restart, and whoever loads the one before it finds its files', async () => {
  for (const [name, before] of [
    ['better-12345678', 'index-uFYyBAJ_'],
    ['best-12345678', 'better-12345678'],
  ]) {
    const next = join(root, 'next');
    mkdirSync(join(next, 'assets'), { recursive: true });
    writeFileSync(join(next, 'index.html'), `<body>${name}</body>`);
    writeFileSync(join(next, `assets/${name}.js`), CODE);
    await release(next, join(root, 'dist'), join(root, 'last'));
    expect(await (await fetch(addressOf('/'))).text()).toContain(name);
    for (const file of [name, before]) expect(await (await fetch(addressOf(`/assets/${file}.js`))).text()).toBe(CODE);
    expect(readdirSync(join(root, 'dist'), { recursive: true }).sort()).toEqual([
      'assets',
      `assets/${name}.js`,
      'index.html',
    ]);
  }
});
