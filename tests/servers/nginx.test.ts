import { once } from 'node:events';
import { request } from 'node:http';
import { connect } from 'node:net';
import { setTimeout as sleep } from 'node:timers/promises';
import { describe, expect, test } from 'vitest';
import { RoomClient } from '../support/RoomClient';
import { freePort, hasNginx, type RunningServer, startNginx, startServer, temporaryFolder } from './processes';

const MS_BETWEEN_LOGINS = 250;
/** A game has given up long before. */
const LATE_MS = 30_000;
/** Not the address of the players, who would otherwise pay for what comes from there. */
const ELSEWHERE = { host: '127.0.0.1', localAddress: '127.0.0.2' };
/** However slow the machine is, some long requests are too much. */
const SETTINGS = { PROXIES: '1', LIMIT_REQUEST_BYTES: '1,1000000' };
const LONG_BODY = 'x'.repeat(900_000);

/** Looks like many requests at once, which our servers cut. */
async function sendPipeline(port: number): Promise<void> {
  const socket = connect({ port, ...ELSEWHERE }).resume();
  socket.on('error', () => {});
  socket.write(`POST /gameserver/enter HTTP/1.1\r\nHost: a\r\nConnection: close\r\nA: ${' HTTP/1.'.repeat(4)}\r\n\r\n`);
  await once(socket, 'close');
}

/** Resolves to the status of the answer. */
function sendMuch(port: number): Promise<number | undefined> {
  return new Promise((resolve, reject) => {
    const sent = request({ port, ...ELSEWHERE, method: 'POST', path: '/gameserver/enter' });
    sent.on('response', (answer) => resolve(answer.resume().statusCode)).on('error', reject);
    sent.end(LONG_BODY);
  });
}

/** More connections than may wait for a server that takes none. */
async function fillQueue(port: number): Promise<void> {
  const sockets = Array.from({ length: 600 }, () => connect({ port, ...ELSEWHERE }).on('error', () => {}));
  await sleep(1000);
  for (const socket of sockets) socket.destroy();
}

interface Pair {
  readonly port: number;
  readonly servers: readonly [RunningServer, RunningServer];
  /** Starts one of them again, or for the first time. */
  run(number: 1 | 2): Promise<RunningServer>;
}

/** Two servers on one folder, behind nginx. */
async function startPair(): Promise<Pair> {
  const [port, one, two] = [await freePort(), await freePort(), await freePort()];
  const folder = temporaryFolder();
  const run = (number: 1 | 2): Promise<RunningServer> =>
    startServer(
      ['--data', folder],
      { ...SETTINGS, ADDRESS: `ws://127.0.0.1:${port}/${number}` },
      number === 1 ? one : two,
    );
  const servers = await Promise.all([run(1), run(2)]);
  await startNginx(port, [one, two]);
  return { port, servers, run };
}

// Elsewhere a machine has only one address for itself.
describe.skipIf(!hasNginx || process.platform !== 'linux')('behind nginx', () => {
  test('every login succeeds while strangers send broken requests, and servers are updated and killed', async () => {
    const { port, servers, run } = await startPair();
    const [first, second] = servers;
    const logins: Promise<string>[] = [];
    const logIn = (): unknown =>
      logins.push(RoomClient.logIn(`http://127.0.0.1:${port}/`, `player ${logins.length}`).then(() => 'in', String));
    const timer = setInterval(logIn, MS_BETWEEN_LOGINS);
    const severalLogins = (): Promise<void> => sleep(4 * MS_BETWEEN_LOGINS);

    for (let times = 0; times < 4; times++) await sendPipeline(port);
    await severalLogins();
    const answers = await Promise.all(Array.from({ length: 20 }, () => sendMuch(port)));
    expect(answers).toContain(429);

    first.process.kill('SIGTERM');
    await once(first.process, 'exit');
    await severalLogins();
    const updated = await run(1);
    second.process.kill('SIGTERM');
    await once(second.process, 'exit');
    await severalLogins();
    await run(2);
    // So that it dies with a login in its hands.
    updated.process.kill('SIGSTOP');
    await severalLogins();
    updated.process.kill('SIGKILL');
    await severalLogins();

    clearInterval(timer);
    expect(new Set(await Promise.all(logins))).toEqual(new Set(['in']));
  });

  test('a server that has hung for minutes holds nobody up for long', async () => {
    const { port, servers } = await startPair();
    const names = ['anna', 'ben', 'carl', 'dora'];
    const logIn = (): Promise<unknown> =>
      Promise.all(names.map((name) => RoomClient.logIn(`http://127.0.0.1:${port}/`, name)));
    await logIn();
    servers[0].process.kill('SIGSTOP');
    await fillQueue(Number(new URL(servers[0].address).port));
    expect(await Promise.race([logIn(), sleep(LATE_MS, 'late')])).not.toBe('late');
  });
});
