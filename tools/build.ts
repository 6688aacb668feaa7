import { join } from 'node:path';
import { build } from 'vite';
import { HOSTS } from './miniGame/hosts';
import { buildPackage } from './miniGame/package';

/** `npm run build` makes what players of a channel get: a page, or the package of a host that has no pages. */

// The runner of the tools has set it to development, and the build would follow.
process.env.NODE_ENV = 'production';
const { CHANNEL: channel = 'WX' } = process.env;
const host = HOSTS[channel];
try {
  if (host) console.log(await buildPackage(process.cwd(), channel, host, join(process.cwd(), 'dist')));
  else await build();
} catch (error) {
  console.error(error instanceof Error ? error.message : error);
  process.exitCode = 1;
}
