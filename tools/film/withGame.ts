import type { Browser, Page, ViewportSize } from 'playwright-core';
import { createServer } from 'vite';
import { onlinePlay } from '../../server/plugin';
import { openBrowser } from '../browser.mjs';

interface Visit {
  readonly viewport: ViewportSize;
  readonly isNewPlayer?: boolean;
  /** A script that runs in the page before the game does. */
  readonly before?: string;
  /** Serves online play, too. */
  readonly isOnline?: boolean;
}

const PAST_THE_TUTORIAL = `localStorage.tekrpulo = '{"guide":{"state":3}}'`;
const PATIENCE_MS = 180_000;

/**
 * Serves the game as it is developed, and lends its page, stopped at the first screen. Errors in the page are printed,
 * and one that nobody has caught makes the process fail.
 */
export async function withGame<T>(visit: Visit, use: (page: Page) => Promise<T>): Promise<T> {
  // A file that is saved meanwhile must not load the page anew.
  const plugins = visit.isOnline ? [onlinePlay()] : [];
  const server = await createServer({ logLevel: 'error', server: { port: 0, hmr: false, watch: null }, plugins });
  let browser: Browser | undefined;
  try {
    [browser] = await Promise.all([openBrowser(), server.listen()]);
    return await use(await open(browser, server.resolvedUrls?.local[0] ?? '', visit));
  } finally {
    await browser?.close();
    await server.close();
  }
}

async function open(browser: Browser, address: string, { viewport, isNewPlayer, before }: Visit): Promise<Page> {
  const page = await browser.newPage({ viewport });
  page.setDefaultTimeout(PATIENCE_MS);
  page.on('pageerror', (error) => {
    console.error(error.stack);
    process.exitCode = 1;
  });
  page.on('console', (message) => message.type() === 'error' && console.error(message.text()));
  if (!isNewPlayer) await page.addInitScript(PAST_THE_TUTORIAL);
  if (before) await page.addInitScript(before);
  await page.goto(address);
  await page.waitForFunction('Boolean(window.game?.node("MainView") ?? window.game?.node("MatchingView"))');
  await page.evaluate('game.step(0)');
  return page;
}
