import { join } from 'node:path';
import { defineConfig, runnerImport } from 'vite';

/** Where a build of the game can be published. */
const CHANNELS = [
  'WEB',
  'WX',
  'BYTE',
  'OPPO',
  'VIVO',
  'IOS',
  'OVX',
  'KS_M',
  'GF',
  'OPPO_APK',
  'XM',
  'TEST',
  'HW',
  'QQ',
] as const;
export type Channel = (typeof CHANNELS)[number];

const { CHANNEL: channel = 'WX' } = process.env;
if (!CHANNELS.some((known) => known === channel)) {
  throw new Error(`CHANNEL is "${channel}", but must be one of ${CHANNELS.join(' ')}`);
}

// Not every Node runs TypeScript by itself, so Vite loads our tools as it loads the game.
const plugin = join(import.meta.dirname, 'tools/content/plugin.ts');
const { content } = (await runnerImport<typeof import('./tools/content/plugin')>(plugin)).module;

export default defineConfig({
  base: './',
  // A file that is missing is an error, not the start page.
  appType: 'mpa',
  define: { 'import.meta.env.CHANNEL': JSON.stringify(channel) },
  plugins: [content()],
});
