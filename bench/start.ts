import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import type { Browser, Page } from 'playwright-core';
import { build, preview } from 'vite';
import { openBrowser } from '../tools/browser.mjs';
import { type Result, result } from './Result';
import { WATCH_PICTURES } from './watchPictures';

const FOLDER = 'out/bench';
const ROUNDS = 5;
const QUIET_MS = 5000;
const MEGABYTE = 1e6;
/** What WeChat allows a main package. */
const DOWNLOAD_MB = 4;
const SCRIPTS_MB = 0.5;
const PICTURES_MB = 64;
const PHONE = { viewport: { width: 360, height: 640 }, deviceScaleFactor: 2 };

/** An ordinary mobile line: 10 Mbit/s, and 80 ms until an answer begins. */
const LINE = { offline: false, latency: 80, downloadThroughput: 10e6 / 8, uploadThroughput: -1 };

/** The game draws in the next frame after it has greeted its scene, and this callback comes behind the game's own. */
const WATCH_START = `window.started = new Promise((resolve) => {
  console.log = (line) => String(line).includes('welcome to game scene') && requestAnimationFrame(() => resolve({
    time: performance.now(),
    files: performance.getEntriesByType('resource').map(({ name }) => name),
  }));
})`;

/**
 * Fetches files all at once and makes each as ready as the game does, with nothing else: sounds are decoded when they
 * first play, so here they aren't. Scripts are compiled, but not run.
 */
const DECODE = `async (files) => {
  const read = async (file, as) => (await fetch(file))[as]();
  await Promise.all(files.map(async (file) => {
    if (file.endsWith('.webp')) return createImageBitmap(await read(file, 'blob'));
    if (file.endsWith('.woff2')) return new FontFace('any', 'url(' + file + ')').load();
    if (file.endsWith('.json')) return read(file, 'json');
    if (!file.endsWith('.js')) return read(file, 'arrayBuffer');
    const link = Object.assign(document.createElement('link'), { rel: 'modulepreload', href: file });
    return new Promise((onload) => document.head.append(Object.assign(link, { onload })));
  }));
  return performance.now();
}`;

/** Waits until none has come for a while. The line itself is busy for much longer, with what the game will need later. */
const LAST_PICTURE = `async () => {
  for (let before = -1; before !== pictureBytes; ) {
    before = pictureBytes;
    await new Promise((look) => setTimeout(look, ${QUIET_MS}));
  }
  return pictureBytes;
}`;

/**
 * How long a new player waits for the game scene of the production build, how much they load until then, and how
 * much memory its pictures take.
 */
export async function start(): Promise<Result[]> {
  const settings = { logLevel: 'error', build: { outDir: FOLDER } } as const;
  // The runner of the tools has set it to development, and the build would follow.
  process.env.NODE_ENV = 'production';
  await build(settings);
  writeFileSync(join(FOLDER, 'empty.html'), '<!doctype html><link rel="icon" href="data:,">');
  const server = await preview(settings);
  const address = server.resolvedUrls?.local[0] ?? '';
  // Without a graphics card, WebGL would measure its stand-in.
  const gameAddress = `${address}?renderer=canvas`;
  const browser = await openBrowser();
  try {
    const [game, bare]: [number[], number[]] = [[], []];
    let files: string[] = [];
    for (let round = 0; round < ROUNDS; round++) {
      const started = await visit<{ time: number; files: string[] }>(browser, gameAddress, 'started');
      files = [...new Set(started.files)];
      game.push(started.time);
      bare.push(await visit(browser, `${address}empty.html`, `(${DECODE})(${JSON.stringify(files)})`));
    }
    const paths = ['index.html', ...files.map((file) => file.slice(address.length))];
    return [
      // Whatever else the machine does can only add to them.
      result('start', Math.min(...game), 'ms', Math.min(...bare), 1.25),
      result('download', megabytes(paths), 'MB', DOWNLOAD_MB, 1),
      result('download-js', megabytes(paths.filter((path) => path.endsWith('.js'))), 'MB', SCRIPTS_MB, 1),
      result('pictures', await decodedMegabytes(browser, gameAddress), 'MB', PICTURES_MB, 1),
    ];
  } finally {
    await browser.close();
    await server.close();
  }
}

/** Opens an address with an empty cache, over the mobile line. */
async function open(browser: Browser, address: string): Promise<Page> {
  const page = await browser.newPage(PHONE);
  const devTools = await page.context().newCDPSession(page);
  await devTools.send('Network.enable');
  await devTools.send('Network.emulateNetworkConditions', LINE);
  await page.addInitScript(WATCH_START);
  await page.addInitScript(WATCH_PICTURES);
  await page.goto(address, { waitUntil: 'commit' });
  return page;
}

async function visit<T>(browser: Browser, address: string, question: string): Promise<T> {
  const page = await open(browser, address);
  const answer = await page.evaluate<T>(question);
  await page.close();
  return answer;
}

/** The pages which the first scene shows count even if they come later. */
async function decodedMegabytes(browser: Browser, address: string): Promise<number> {
  const bytes = await visit<number>(browser, address, `started.then(${LAST_PICTURE})`);
  return bytes / MEGABYTE;
}

function megabytes(paths: readonly string[]): number {
  return paths.reduce((sum, path) => sum + gzipSync(readFileSync(join(FOLDER, path))).length, 0) / MEGABYTE;
}
