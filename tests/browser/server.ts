import { createServer } from 'vite';
import type { TestProject } from 'vitest/node';
import { serveBrowser } from '../../tools/browser.mjs';

declare module 'vitest' {
  export interface ProvidedContext {
    /** Where the game is served. */
    game: string;
    /** Where the browser listens. */
    browser: string;
  }
}

/** Serves the game as it is developed, and one browser for all tests. */
export default async function serve(project: TestProject): Promise<() => Promise<void>> {
  // A file that is saved meanwhile must not load a page anew.
  const server = await createServer({ logLevel: 'error', server: { port: 5300, host: 'localhost', watch: null } });
  const [browser] = await Promise.all([serveBrowser(), server.listen()]);
  project.provide('game', server.resolvedUrls?.local[0] ?? '');
  project.provide('browser', browser.wsEndpoint());
  return async () => {
    await browser.close();
    await server.close();
  };
}
