import { build } from 'vite';
import { packageConfig } from './miniGame/config';
import { HOSTS } from './miniGame/hosts';

/**
 * `npm run build` makes what the players of a channel get: the package of a host that has no pages, or a page. Tests,
 * films and benchmarks ask Vite itself, which makes a page for every channel.
 */

// The runner of the tools has set it to development, and the build would follow.
process.env.NODE_ENV = 'production';
const { CHANNEL: channel = 'WX' } = process.env;
try {
  await build(HOSTS[channel] ? packageConfig(channel) : {});
} catch (error) {
  console.error(error instanceof Error ? error.message : error);
  process.exitCode = 1;
}
