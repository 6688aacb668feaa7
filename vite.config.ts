import { join } from 'node:path';
import { runnerImport } from 'vite';

// Not every Node runs TypeScript by itself, so Vite loads our tools as it loads the game.
const file = join(import.meta.dirname, 'tools/viteConfig.ts');

export default (await runnerImport<typeof import('./tools/viteConfig')>(file)).module.viteConfig(process.env.CHANNEL);
