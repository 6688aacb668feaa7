import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import type { Browser } from 'playwright-core';
import { build, preview } from 'vite';
import { openBrowser } from '../tools/browser.mjs';
import { median } from './compare';
import { type Result, result } from './Result';

const FOLDER = 'out/bench';
const ROUNDS = 9;
const MEGABYTE = 1e6;
const PHONE = { viewport: { width: 360, height: 640 }, deviceScaleFactor: 2 };

/** The game draws in the next frame after it has greeted its scene, and this callback comes behind the game's own. */
const WATCH_START = `window.started = new Promise((resolve) => {
  console.log = (line) => String(line).includes('welcome to game scene') && requestAnimationFrame(() => resolve({
    time: performance.now(),
    files: performance.getEntriesByType('resource').map(({ name }) => name),
  }));
})`;

/** Fetches files all at once and makes each ready for use, with nothing else. Scripts are compiled, but not run. */
const DECODE = `async (files) => {
  const read = async (file, as) => (await fetch(file))[as]();
  const audio = new OfflineAudioContext(1, 1, 44100);
  await Promise.all(files.map(async (file) => {
    if (file.endsWith('.webp')) return createImageBitmap(await read(file, 'blob'));
    if (file.endsWith('.woff2')) return new FontFace('any', 'url(' + file + ')').load();
    if (file.endsWith('.json')) return read(file, 'json');
    if (file.endsWith('.mp3')) return audio.decodeAudioData(await read(file, 'arrayBuffer'));
    if (!file.endsWith('.js')) return read(file, 'arrayBuffer');
    const link = Object.assign(document.createElement('link'), { rel: 'modulepreload', href: file });
    return new Promise((onload) => document.head.append(Object.assign(link, { onload })));
  }));
  return performance.now();
}`;

/** How long a new player waits for the game scene of the production build, and how much they load until then. */
export async function start(): Promise<Result[]> {
  const settings = { logLevel: 'error', build: { outDir: FOLDER } } as const;
  // The runner of the tools has set it to development, and the build would follow.
  process.env.NODE_ENV = 'production';
  await build(settings);
  writeFileSync(join(FOLDER, 'empty.html'), '<!doctype html><link rel="icon" href="data:,">');
  const server = await preview(settings);
  const address = server.resolvedUrls?.local[0] ?? '';
  const browser = await openBrowser();
  try {
    const [game, bare]: [number[], number[]] = [[], []];
    let files: string[] = [];
    for (let round = 0; round < ROUNDS; round++) {
      // Without a graphics card, WebGL would measure its stand-in.
      const started = await visit<{ time: number; files: string[] }>(browser, `${address}?renderer=canvas`, 'started');
      files = [...new Set(started.files)];
      game.push(started.time);
      bare.push(await visit(browser, `${address}empty.html`, `(${DECODE})(${JSON.stringify(files)})`));
    }
    const paths = ['index.html', ...files.map((file) => file.slice(address.length))];
    return [
      result('start', median(game), 'ms', median(bare), 1.5),
      result('download', megabytes(paths), 'MB', 8, 1),
      result('download-js', megabytes(paths.filter((path) => path.endsWith('.js'))), 'MB', 0.35, 1),
    ];
  } finally {
    await browser.close();
    await server.close();
  }
}

/** Opens an address with an empty cache and asks the page something. */
async function visit<T>(browser: Browser, address: string, question: string): Promise<T> {
  const page = await browser.newPage(PHONE);
  await page.addInitScript(WATCH_START);
  await page.goto(address, { waitUntil: 'commit' });
  const answer = await page.evaluate<T>(question);
  await page.close();
  return answer;
}

function megabytes(paths: readonly string[]): number {
  return paths.reduce((sum, path) => sum + gzipSync(readFileSync(join(FOLDER, path))).length, 0) / MEGABYTE;
}
