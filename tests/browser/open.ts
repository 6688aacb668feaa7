import { type Browser, type BrowserContext, chromium, type Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, inject } from 'vitest';

const PATIENCE_MS = 90_000;
/** The operator's script says so among the errors, and it is none. */
const SAID_AT_LOGIN = 'kavosdk: new user:';

export interface Opened {
  page: Page;
  /** What the page complained about so far. */
  errors: string[];
}

/**
 * Where a real finger can touch a node, in a page of the design's size. Waits until nothing covers it, and otherwise tells
 * what does. `meanwhile` runs before each look, for a game whose time stands still.
 */
export async function reach(page: Page, path: string, meanwhile = ''): Promise<{ x: number; y: number }> {
  const isFree = `(() => { ${meanwhile}; try { return game.place('${path}'); } catch { return false; } })()`;
  const waits = page.waitForFunction(isFree, null, { polling: 20 });
  // Time is up: the next line says why.
  await waits.catch(() => {});
  const { x, y } = await page.evaluate<{ x: number; y: number }>(`game.place('${path}')`);
  return { x, y: 1280 - y };
}

interface Opener {
  /**
   * `path` can also be another server's address. A page has a store of its own, unless it is opened as a further tab of
   * another page's context.
   */
  open(path: string, prepare?: (page: Page) => Promise<unknown>, context?: BrowserContext): Promise<Opened>;
}

/** Opens pages of the game for the tests of a file, in the shape of a phone. With "commit", a file may stay away for ever. */
export function useBrowser(waitUntil: 'load' | 'commit' = 'load'): Opener {
  let browser: Browser;
  beforeAll(async () => {
    browser = await chromium.connect(inject('browser'));
  });
  // A game that is left open goes on drawing, and slows down the tests after it.
  afterEach(() => Promise.all(browser.contexts().map((context) => context.close())));
  afterAll(() => browser?.close());
  return {
    async open(path, prepare, context) {
      const page = await (context ?? (await browser.newContext({ viewport: { width: 720, height: 1280 } }))).newPage();
      page.setDefaultTimeout(PATIENCE_MS);
      const errors: string[] = [];
      page.on('pageerror', (error) => errors.push(String(error)));
      page.on('console', (message) => {
        if (message.type() !== 'error' || message.text().startsWith(SAID_AT_LOGIN)) return;
        // A file or a request that failed is told without its address.
        const { url } = message.location();
        errors.push(message.text().startsWith('Failed to load resource') ? `${message.text()} ${url}` : message.text());
      });
      await prepare?.(page);
      await page.goto(new URL(path, inject('game')).href, { waitUntil });
      return { page, errors };
    },
  };
}
