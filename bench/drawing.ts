import { createServer } from 'vite';
import { openBrowser } from '../tools/browser.mjs';
import type { Result } from './Result';

/** Measures in a real browser: the page's script does the work. */
export async function drawing(): Promise<Result[]> {
  const server = await createServer({ configFile: false, logLevel: 'error', server: { port: 5400 } });
  await server.listen();
  const browser = await openBrowser();
  try {
    const page = await browser.newPage();
    await page.goto(`${server.resolvedUrls?.local[0]}tests/browser/empty.html`);
    return await page.evaluate<Result[]>(`import('/bench/drawing.page.ts').then((page) => page.results)`);
  } finally {
    await browser.close();
    await server.close();
  }
}
