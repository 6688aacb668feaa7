/*
 * Films a game from the command line. Once the options pass the check, `film` opens the game's
 * page and starts a `Filming` there, whose moments stay on `window` between calls. `photograph`
 * then asks for one moment at a time and takes a picture of each, until no caption comes back. At
 * the end the pictures are joined into sheets, whose paths are printed.
 */
import { mkdir, rm } from 'node:fs/promises';
import { parseArgs } from 'node:util';
import type { Page } from 'playwright-core';
import { isModeName, MODE_NAMES } from '../../src/offline/namedModes';
import { isShape, SHAPES, type Shape } from '../gallery/shapes';
import { PLAYER_NAMES } from '../players/names';
import type { Take } from './Filming';
import { FILMED_MATCHES, isFilmedMatch } from './matches';
import { PICTURES_ON_A_SHEET, type Picture, writeSheet } from './sheet';
import { withGame } from './withGame';

const USAGE = `npm run film -- <mode> [options]
  mode                        ${MODE_NAMES.join(' ')}
                              ${Object.keys(FILMED_MATCHES).join(' ')}
  --player beginner           ${PLAYER_NAMES.join(' ')} (steady)
  --seed 7                    the same seed gives the same game (1)
  --shape phone|long|tablet   the screen (phone)
  --every 10                  seconds between two pictures (30)
  --from 60                   the second at which it begins, for a close look at a late moment (0)
  --until 90                  the second at which the film ends, if the game hasn't (1800)`;

const { values: options, positionals } = parseArgs({
  // Behind Node, the runner of tools and this file.
  args: process.argv.slice(3),
  allowPositionals: true,
  options: {
    player: { type: 'string', default: 'steady' },
    seed: { type: 'string', default: '1' },
    shape: { type: 'string', default: 'phone' },
    every: { type: 'string', default: '30' },
    from: { type: 'string', default: '0' },
    until: { type: 'string', default: '1800' },
  },
});
const [mode = ''] = positionals;
/**
 * An unknown name gives undefined, which the check below refuses.
 */
const player = PLAYER_NAMES.find((name) => name === options.player);
/**
 * Text that is no number becomes NaN. As NaN fails each comparison, `--every x` ends in the usage
 * text.
 */
const every = Number(options.every);
const from = Number(options.from);
const until = Number(options.until);

if ((isModeName(mode) || isFilmedMatch(mode)) && player && isShape(options.shape) && every > 0 && until > from) {
  await film({ mode, player, seed: options.seed, every, from, until }, options.shape);
} else {
  console.error(USAGE);
  process.exitCode = 1;
}

function film(take: Take, shape: Shape): Promise<void> {
  // Only what differs from the defaults goes into the name: `online-duel` with seed 7 and a
  // beginner gives `online-duel-7-beginner`. `every`, `from` and `until` are left out, so a film
  // that differs only in these replaces the earlier one.
  const unusual = [take.player, shape].filter((option) => option !== 'steady' && option !== 'phone');
  const name = [take.mode, encodeURIComponent(take.seed), ...unusual].join('-');
  return withGame({ viewport: SHAPES[shape], isNewPlayer: take.mode === 'guide' }, async (page) => {
    await page.evaluate(`import('/tools/film/Filming.ts').then(({ Filming }) => {
      window.moments = new Filming(game, ${JSON.stringify(take)}).moments();
    })`);
    await photograph(page, `out/films/${name}`);
  });
}

async function photograph(page: Page, folder: string): Promise<void> {
  // Pictures of a longer, earlier film would otherwise stay among the new ones. `force` lets this
  // pass when there is no such folder yet.
  await rm(folder, { recursive: true, force: true });
  await mkdir(folder, { recursive: true });
  const nextMoment = (): Promise<string | undefined> => page.evaluate('moments.next().then(({ value }) => value)');
  const pictures: Picture[] = [];
  try {
    for (let caption = await nextMoment(); caption; caption = await nextMoment()) {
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
      // `splice` also takes the pictures out of the list, which is what ends the loop: 23 of them
      // make sheets of 10, 10 and 3.
      await writeSheet(file, pictures.splice(0, PICTURES_ON_A_SHEET));
      console.log(file);
    }
  }
}
