import { join } from 'node:path';
import { defineConfig, runnerImport } from 'vite';
import { Channel } from './src/foundation/channels/Channel';
import { operatorScript } from './tools/operatorScript';

const { CHANNEL: channel = 'WX' } = process.env;
const names = Object.values(Channel).filter((name) => typeof name === 'string');
if (!names.includes(channel)) {
  throw new Error(`CHANNEL is "${channel}", but must be one of ${names.join(' ')}`);
}

// Not every Node runs TypeScript by itself, so Vite loads our tools as it loads the game.
const plugin = join(import.meta.dirname, 'tools/content/plugin.ts');
const { content } = (await runnerImport<typeof import('./tools/content/plugin')>(plugin)).module;

export default defineConfig({
  base: './',
  // A file that is missing is an error, not the start page.
  appType: 'mpa',
  define: { 'import.meta.env.CHANNEL': JSON.stringify(channel) },
  plugins: [content(), operatorScript()],
});
