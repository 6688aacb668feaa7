import { once } from 'node:events';
import { request } from 'node:http';
import { connect } from 'node:net';
import { setTimeout as sleep } from 'node:timers/promises';
import { expect, test } from 'vitest';
import { RoomClient } from '../support/RoomClient';
import { freePort, hasNginx, type RunningServer, startNginx, startServer, temporaryFolder } from './processes';

const MS_BETWEEN_LOGINS = 250;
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

// Elsewhere a machine has only one address for itself.
test.skipIf(!hasNginx || process.platform !== 'linux')(
  'behind nginx every login succeeds while strangers send broken requests, and servers are updated and killed',
  async () => {
    const [port, one, two] = [await freePort(), await freePort(), await freePort()];
    const folder = temporaryFolder();
    const run = (at: number, path: number): Promise<RunningServer> =>
      startServer(['--data', folder], { ...SETTINGS, ADDRESS: `ws://127.0.0.1:${port}/${path}` }, at);
    const [first, second] = await Promise.all([run(one, 1), run(two, 2)]);
    await startNginx(port, [one, two]);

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
    const updated = await run(one, 1);
    second.process.kill('SIGTERM');
    await once(second.process, 'exit');
    await severalLogins();
    await run(two, 2);
    // So that it dies with a login in its hands.
    updated.process.kill('SIGSTOP');
    await severalLogins();
    updated.process.kill('SIGKILL');
    await severalLogins();

    clearInterval(timer);
    expect(new Set(await Promise.all(logins))).toEqual(new Set(['in']));
  },
);
