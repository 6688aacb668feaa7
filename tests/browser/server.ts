import { createServer } from 'vite';
import type { TestProject } from 'vitest/node';

declare module 'vitest' {
  export interface ProvidedContext {
    address: string;
  }
}

/** Serves the game as it is developed, for all tests that open it in a browser. */
export default async function serve(project: TestProject): Promise<() => Promise<void>> {
  const server = await createServer({ logLevel: 'error', server: { port: 5300, host: 'localhost' } });
  await server.listen();
  project.provide('address', server.resolvedUrls?.local[0] ?? '');
  return () => server.close();
}
