import type { Plugin, UserConfig } from 'vite';
import { hostUnderPage } from '../hosts/plugin';
import { onlinePlay } from '../server/plugin';
import { Channel } from '../src/foundation/channels/Channel';
import { content } from './content/plugin';
import { TARGET } from './floor/floor';
import { holdToFloor } from './floor/plugin';
import { operatorScript } from './operatorScript';
import { typeErrors } from './typeErrors';

/** How the game of one channel is served and built. `standIn` is the host under the page while it is developed. */
export function viteConfig(channel = 'WX', standIn?: string): UserConfig {
  const names = Object.values(Channel).filter((name) => typeof name === 'string');
  if (!names.includes(channel)) {
    throw new Error(`CHANNEL is "${channel}", but must be one of ${names.join(' ')}`);
  }
  return {
    base: './',
    // A file that is missing is an error, not the start page.
    appType: 'mpa',
    // What a publisher has set is for players' builds alone: `tools/build.ts` reads it.
    envDir: false,
    define: { 'import.meta.env.CHANNEL': JSON.stringify(channel) },
    // What the bundler would say of its work reads like warnings, and hides those for the publisher.
    build: {
      target: TARGET,
      chunkSizeWarningLimit: Number.POSITIVE_INFINITY,
      rolldownOptions: {
        checks: { bundlerTimings: false },
        // Old phones don't know all fields of classes. Without this each would be defined by a call.
        transform: { assumptions: { setPublicClassFields: true } },
      },
    },
    plugins: [
      content(),
      operatorScript(),
      typeErrors(),
      holdToFloor(),
      onlineInDevelopment(),
      standIn ? hostUnderPage(standIn) : undefined,
    ],
  };
}

/** Tests and films serve the game as it is: without a watcher, and so that it runs on its own. */
function onlineInDevelopment(): Plugin {
  return {
    ...onlinePlay({ isDebug: true }),
    apply: ({ server }, { command, isPreview }) => command === 'serve' && !isPreview && server?.watch !== null,
  };
}
