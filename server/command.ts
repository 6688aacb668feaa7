import { once } from 'node:events';
import { createServer, type IncomingMessage } from 'node:http';
import { setTimeout as sleep } from 'node:timers/promises';
import { parseArgs } from 'node:util';
import { Directory } from './Directory';
import { FolderStore } from './FolderStore';
import { type Limits, limitsFrom } from './limits';
import { log, logRefusals } from './log';
import { Neighbours } from './Neighbours';
import { onlineServers } from './onlineServers';
import { pages } from './pages';
import { SharedStore } from './SharedStore';
import type { Store } from './Store';
import { Tokens } from './Tokens';

/** `npm run server` lets players play the build in `dist/`, also together: see README.md here. */

/** The longest match takes less. */
const PATIENCE_SECONDS = 1800;
const STORE_CHECK_MS = 2000;
const LAST_ANSWERS_MS = 2000;
/** Paths are added to it. */
const SERVER_ADDRESS = /^wss?:\/\/[^/]+(\/[^/]+)*$/;

const { values } = parseArgs({
  args: process.argv.slice(3),
  options: {
    port: { type: 'string', default: '8080' },
    data: { type: 'string', default: 'out/players' },
    patience: { type: 'string', default: String(PATIENCE_SECONDS) },
  },
});
/**
 * Where the servers of many machines keep what they share, where players reach this one of several, and how many proxies
 * stand before it.
 */
const { REDIS_URL, ADDRESS, PROXIES } = process.env;

const [port, patience] = [Number(values.port), Number(values.patience)];
if (!Number.isInteger(port) || !Number.isInteger(patience)) giveUp('--port and --patience take a whole number.');
if (!Number.isInteger(Number(PROXIES ?? 0))) giveUp('PROXIES takes a whole number.');
if (REDIS_URL && !ADDRESS) giveUp('With REDIS_URL, ADDRESS must tell where players reach this server.');

if (ADDRESS && !SERVER_ADDRESS.test(ADDRESS)) giveUp('ADDRESS takes something like wss://play.example.org/1');

const limits = readLimits();
const store = openStore();
const tokens = new Tokens();
const directory = new Directory();
const neighbours = new Neighbours(store, directory);
let isEnding = false;
try {
  await useStore();
  await neighbours.join(ADDRESS);
} catch (error) {
  await store.close?.();
  giveUp(`The store can't be used: ${(error as Error).message}`);
}
watchStore();

const servers = onlineServers({ directory, store, tokens, limits, proxies: Number(PROXIES ?? 0) });
const page = pages('dist', 'out/upload', 'out/last');
const http = createServer({ connectionsCheckingInterval: 1000 }, (request, response) =>
  servers.handle(request, response, () => page(request, response)),
);
if (!PROXIES) http.on('request', tellOfProxy);
servers.listenAt(http);
try {
  http.listen(port);
  await once(http, 'listening');
} catch (error) {
  // The others already send players here.
  await neighbours.leave().catch(() => {});
  await store.close?.();
  giveUp((error as Error).message);
}
http.on('error', ({ message }) => log(`a connection fails: ${message}`));
log(`started at http://localhost:${port}/${directory.number ? `, as number ${directory.number}` : ''}`);
setInterval(logRefusals, 60_000);

process.once('SIGTERM', async () => {
  process.once('SIGTERM', () => end('told twice to end'));
  log('takes no new rooms, and ends with its last one');
  directory.isLeaving = true;
  // The next one may have its folder.
  if (!ADDRESS) await neighbours.leave().catch(() => {});
  for (let seconds = 0; seconds < patience && !directory.isEmpty; seconds++) await sleep(1000);
  await end(directory.isEmpty ? 'no rooms are left' : 'its patience is over');
});

/** Who has just asked something still gets his answer. */
async function end(reason: string): Promise<void> {
  isEnding = true;
  servers.stop();
  http.close();
  await Promise.race([once(http, 'close'), sleep(LAST_ANSWERS_MS)]);
  await neighbours.leave().catch(() => {});
  await store.close?.();
  logRefusals();
  log(`ended: ${reason}`);
  process.exit();
}

/** Rejects while it takes no writes. One that has lost everything learns the secret of the logins again. */
async function useStore(): Promise<void> {
  await store.check();
  await tokens.shareSecret(store);
}

/** Tells once that the store is away, and once that it is back. */
async function watchStore(): Promise<void> {
  for (;;) {
    await sleep(STORE_CHECK_MS);
    const trouble: string | undefined = await useStore().then(
      () => undefined,
      ({ message }) => message,
    );
    if (isEnding) return;
    if (trouble && !directory.isStoreAway) log(`the store is away: ${trouble}`);
    if (!trouble && directory.isStoreAway) log('the store is back');
    directory.isStoreAway = trouble !== undefined;
  }
}

/** Once. The players would share what one address may ask, and soon be refused. */
function tellOfProxy({ headers }: IncomingMessage): void {
  if (!headers['x-forwarded-for']) return;
  log('requests come through a proxy: set PROXIES, or all players count as one');
  http.off('request', tellOfProxy);
}

function openStore(): Store {
  try {
    return REDIS_URL ? new SharedStore(REDIS_URL) : new FolderStore(values.data);
  } catch (error) {
    return giveUp(`The store can't be used: ${(error as Error).message}`);
  }
}

function readLimits(): Limits {
  try {
    return limitsFrom(process.env);
  } catch (error) {
    return giveUp((error as Error).message);
  }
}

function giveUp(reason: string): never {
  log(`not started: ${reason}`);
  process.exit(1);
}
