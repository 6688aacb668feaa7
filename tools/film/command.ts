import { mkdir, rm } from 'node:fs/promises';
import { parseArgs } from 'node:util';
import type { Browser, Page } from 'playwright-core';
import { createServer } from 'vite';
import { isModeName, MODE_NAMES } from '../../src/offline/namedModes';
import { openBrowser } from '../browser.mjs';
import { isShape, SHAPES, type Shape } from '../gallery/shapes';
import type { Take } from './Filming';
import { PICTURES_ON_A_SHEET, type Picture, writeSheet } from './sheet';

const USAGE = `npm run film -- <mode> [options]
  mode                        ${MODE_NAMES.join(' ')}
  --seed 7                    the same seed gives the same game (1)
  --shape phone|long|tablet   the screen (phone)
  --every 10                  seconds between two pictures (30)
  --until 90                  the second at which the film ends, if the game hasn't (1800)`;

const PAST_THE_TUTORIAL = '{"guide":{"state":3}}';
const PATIENCE_MS = 180_000;
/** A page of pictures is decoded when it is first drawn. The film waits so long for it, and draws again. */
const DECODING_MS = 200;

const { values: options, positionals } = parseArgs({
  // Behind Node, the runner of tools and this file.
  args: process.argv.slice(3),
  allowPositionals: true,
  options: {
    seed: { type: 'string', default: '1' },
    shape: { type: 'string', default: 'phone' },
    every: { type: 'string', default: '30' },
    until: { type: 'string', default: '1800' },
  },
});
const [mode = ''] = positionals;
const every = Number(options.every);
const until = Number(options.until);

if (isModeName(mode) && isShape(options.shape) && every > 0 && until > 0) {
  await film({ mode, seed: options.seed, every, until }, options.shape);
} else complain(USAGE);

async function film(take: Take, shape: Shape): Promise<void> {
  // A file that is saved meanwhile must not load the page anew.
  const server = await createServer({ logLevel: 'error', server: { port: 0, hmr: false, watch: null } });
  let browser: Browser | undefined;
  try {
    [browser] = await Promise.all([openBrowser(), server.listen()]);
    const page = await browser.newPage({ viewport: SHAPES[shape] });
    await openGame(page, server.resolvedUrls?.local[0] ?? '', take);
    const name = [take.mode, encodeURIComponent(take.seed), ...(shape === 'phone' ? [] : [shape])].join('-');
    await photograph(page, `out/films/${name}`);
  } finally {
    await browser?.close();
    await server.close();
  }
}

async function openGame(page: Page, address: string, take: Take): Promise<void> {
  page.setDefaultTimeout(PATIENCE_MS);
  page.on('pageerror', (error) => complain(error.stack ?? error.message));
  page.on('console', (message) => message.type() === 'error' && console.error(message.text()));
  if (take.mode !== 'guide') await page.addInitScript(`localStorage.tekrpulo = '${PAST_THE_TUTORIAL}'`);
  await page.goto(address);
  await page.waitForFunction('Boolean(window.game?.node("MainView") ?? window.game?.node("MatchingView"))');
  await page.evaluate(`game.step(0); import('/tools/film/Filming.ts').then(({ Filming }) => {
    window.moments = new Filming(game, ${JSON.stringify(take)}).moments();
  })`);
}

async function photograph(page: Page, folder: string): Promise<void> {
  await rm(folder, { recursive: true, force: true });
  await mkdir(folder, { recursive: true });
  const nextMoment = (): Promise<string | undefined> => page.evaluate('moments.next().then(({ value }) => value)');
  const pictures: Picture[] = [];
  try {
    for (let caption = await nextMoment(); caption; caption = await nextMoment()) {
      await page.evaluate('game.step(0)');
      await page.waitForTimeout(DECODING_MS);
      await page.evaluate('game.step(0)');
      const number = String(pictures.length + 1).padStart(2, '0');
      pictures.push({
        png: await page.screenshot({ path: `${folder}/${number}.png` }),
        caption: `#${number}  ${caption}`,
      });
    }
  } finally {
    // What led up to a crash is worth seeing too.
    for (let sheet = 1; pictures.length; sheet++) {
      const file = `${folder}/sheet${sheet}.png`;
      await writeSheet(file, pictures.splice(0, PICTURES_ON_A_SHEET));
      console.log(file);
    }
  }
}

function complain(problem: string): void {
  console.error(problem);
  process.exitCode = 1;
}
