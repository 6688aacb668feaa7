import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { LIMITS } from '../server/limits';
import { onlineServers } from '../server/onlineServers';

/** The servers alone. They tell their port, and at every question how many seconds of work they have done so far. */

// More players come from one address at once than from any network, and a busy machine would take no more of them.
const many = { perSecond: 1000, atOnce: 10_000 };
const limits = { ...LIMITS, LOAD: 100, NEWCOMERS: many, REQUESTS: many };
const servers = onlineServers({ limits });
const http = createServer((request, response) => servers.handle(request, response, () => response.end()));
servers.listenAt(http);
http.listen(0, '127.0.0.1', () => process.send?.((http.address() as AddressInfo).port));
process.on('message', () => {
  const { user, system } = process.cpuUsage();
  process.send?.((user + system) / 1e6);
});
