import { randomUUID } from 'node:crypto';
import { once } from 'node:events';
import { createServer } from 'node:http';
import { setTimeout as sleep } from 'node:timers/promises';
import { parseArgs } from 'node:util';
import { Directory } from './Directory';
import { FolderStore } from './FolderStore';
import { Neighbours } from './Neighbours';
import { onlineServers } from './onlineServers';
import { pages } from './pages';
import { SharedStore } from './SharedStore';
import { Tokens } from './Tokens';

/** `npm run server` lets players play the build in `dist/`, also together: see README.md here. */

/** The longest match takes less. */
const PATIENCE_SECONDS = 1800;

const { values } = parseArgs({
  args: process.argv.slice(3),
  options: {
    port: { type: 'string', default: '8080' },
    data: { type: 'string', default: 'out/players' },
    patience: { type: 'string', default: String(PATIENCE_SECONDS) },
  },
});
/** Where the servers of many machines keep what they share, and where players reach this one of several. */
const { REDIS_URL, ADDRESS } = process.env;

const [port, patience] = [Number(values.port), Number(values.patience)];
if (!Number.isInteger(port) || !Number.isInteger(patience)) {
  console.error('--port and --patience take a whole number.');
  process.exit(1);
}

const store = REDIS_URL ? new SharedStore(REDIS_URL) : new FolderStore(values.data);
await store.add('secret', randomUUID());
const tokens = new Tokens(await store.get('secret'));
const directory = new Directory();
if (ADDRESS) await new Neighbours(store, directory).join(ADDRESS);

const servers = onlineServers({ directory, store, tokens });
const page = pages('dist');
const http = createServer((request, response) => servers.handle(request, response, () => page(request, response)));
servers.listenAt(http);
http.listen(port);
await once(http, 'listening');
console.log(`The game is at http://localhost:${port}/`);

process.once('SIGTERM', async () => {
  directory.isLeaving = true;
  for (let seconds = 0; seconds < patience && !directory.isEmpty; seconds++) await sleep(1000);
  process.exit();
});
