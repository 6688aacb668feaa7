import { join } from 'node:path';
import { runnerImport } from 'vite';
import './tools/content/messages.mjs';

// Not every Node runs TypeScript by itself, so Vite loads our tools as it loads the game.
const file = join(import.meta.dirname, 'tools/viteConfig.ts');

const { module } = await runnerImport<typeof import('./tools/viteConfig')>(file);

export default module.viteConfig(process.env.CHANNEL, process.env.STAND_IN);
