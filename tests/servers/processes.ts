import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import { existsSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { type AddressInfo, connect, createServer } from 'node:net';
import { tmpdir } from 'node:os';
import { delimiter, join } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';
import { onTestFinished } from 'vitest';

const ROOT = join(import.meta.dirname, '../..');

/** A server of an operator's, and what it has written. */
export interface RunningServer {
  readonly address: string;
  readonly process: ChildProcess;
  readonly log: () => string;
  readonly health: () => Promise<{ status: number; isStoreAway: boolean; others: number[] }>;
}

/** Ends with the test at the latest. */
export function start(
  program: string,
  args: readonly string[],
  env: object = {},
): { process: ChildProcess; log(): string } {
  const child = spawn(program, args, { cwd: ROOT, env: { ...process.env, ...env } });
  onTestFinished(() => void child.kill('SIGKILL'));
  let text = '';
  for (const stream of [child.stdout, child.stderr]) stream.on('data', (part) => (text += part));
  return { process: child, log: () => text };
}

export async function freePort(): Promise<number> {
  const probe = createServer().listen(0, '127.0.0.1');
  await once(probe, 'listening');
  const { port } = probe.address() as AddressInfo;
  await new Promise((closed) => probe.close(closed));
  return port;
}

async function until(isReady: () => Promise<unknown> | unknown, log: () => string, ends: ChildProcess): Promise<void> {
  while (!(await isReady())) {
    if (ends.exitCode !== null) throw new Error(log());
    await sleep(50);
  }
}

/** `port` is for one that starts again where another one was. */
export async function startServer(args: readonly string[], env: object = {}, port?: number): Promise<RunningServer> {
  const at = port ?? (await freePort());
  const address = `http://127.0.0.1:${at}/`;
  const command = ['tools/run.mjs', 'server/command.ts', '--port', String(at), ...args];
  const { process, log } = start(globalThis.process.execPath, command, {
    ...(env && 'REDIS_URL' in env && { ADDRESS: `ws://127.0.0.1:${at}` }),
    ...env,
  });
  const health = async () => {
    const answer = await fetch(`${address}health`);
    return { status: answer.status, ...(await answer.json()) };
  };
  await until(() => health().catch(() => false), log, process);
  return { address, process, log, health };
}

const isInstalled = (program: string): boolean =>
  (process.env.PATH ?? '').split(delimiter).some((folder) => existsSync(join(folder, program)));

/** Valkey or Redis, whichever this machine has. */
export const storeProgram = ['valkey-server', 'redis-server'].find(isInstalled);

export interface RunningStore {
  readonly url: string;
  kill(): Promise<void>;
  /** It comes back empty. */
  restart(): Promise<void>;
}

export async function startStore(): Promise<RunningStore> {
  const port = await freePort();
  const args = ['--port', port, '--bind', '127.0.0.1', '--dir', temporaryFolder(), '--save', ''];
  const run = async (): Promise<ChildProcess> => {
    const { process, log } = start(storeProgram ?? '', args.map(String));
    await until(() => log().includes('Ready to accept connections'), log, process);
    return process;
  };
  let running = await run();
  return {
    url: `redis://127.0.0.1:${port}`,
    async kill() {
      running.kill('SIGKILL');
      await once(running, 'exit');
    },
    async restart() {
      running = await run();
    },
  };
}

const isListening = (port: number): Promise<boolean> =>
  new Promise((resolve) => {
    const socket = connect(port, '127.0.0.1', () => resolve(true)).on('error', () => resolve(false));
    socket.unref().on('connect', () => socket.destroy());
  });

export const hasNginx = isInstalled('nginx');

/** With the operator's own settings, save for what only a machine on the net has. */
export async function startNginx(port: number, servers: readonly [number, number]): Promise<{ log(): string }> {
  const folder = temporaryFolder();
  const site = readFileSync(join(ROOT, 'server/nginx.conf'), 'utf8')
    .replace('listen 443 ssl', `listen 127.0.0.1:${port}`)
    .replace('listen 80', `listen 127.0.0.1:${await freePort()}`)
    .replace(/ssl_certificate.*/g, '')
    .replaceAll('127.0.0.1:8081', `127.0.0.1:${servers[0]}`)
    .replaceAll('127.0.0.1:8082', `127.0.0.1:${servers[1]}`);
  const places = ['client_body', 'proxy', 'fastcgi', 'uwsgi', 'scgi'].map(
    (name) => `${name}_temp_path ${folder}/${name};`,
  );
  const settings = join(folder, 'nginx.conf');
  writeFileSync(
    settings,
    `daemon off; master_process off; pid ${folder}/pid; error_log stderr; events {}
    http { access_log off; ${places.join(' ')} ${site} }`,
  );
  const { process, log } = start('nginx', ['-c', settings, '-p', folder]);
  await until(() => isListening(port), log, process);
  return { log };
}

export function temporaryFolder(): string {
  const folder = mkdtempSync(join(tmpdir(), 'servers-'));
  onTestFinished(() => rmSync(folder, { recursive: true, force: true }));
  return folder;
}
