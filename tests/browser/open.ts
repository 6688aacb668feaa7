import type { Browser, Page } from 'playwright-core';
import { afterAll, beforeAll, inject } from 'vitest';
import { openBrowser } from '../../tools/browser.mjs';

/** One browser for all tests of a file. A page that reports an error fails the test that asks for its `errors`. */
export function useBrowser(): { page(path: string): Promise<{ page: Page; errors: string[] }> } {
  let browser: Browser;
  beforeAll(async () => {
    browser = await openBrowser();
  });
  afterAll(() => browser?.close());
  return {
    async page(path) {
      const page = await browser.newPage({ viewport: { width: 720, height: 1280 } });
      const errors: string[] = [];
      page.on('pageerror', (error) => errors.push(String(error)));
      page.on('console', (message) => message.type() === 'error' && errors.push(message.text()));
      await page.goto(inject('address') + path);
      return { page, errors };
    },
  };
}
