import { readFile } from 'node:fs/promises';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import subsetFont from 'subset-font';
import { gameCharacters } from './characters';
import { fingerprint, keep, writeWhole } from './files';

const FONT = '@fontsource/zcool-kuaile/files/zcool-kuaile-chinese-simplified-400-normal.woff2';
const LICENCE = '@fontsource/zcool-kuaile/LICENSE';

const readPackaged = (path: string): Promise<Buffer> => readFile(createRequire(import.meta.url).resolve(path));

/** Lets all drawings of this process write in the game's font, whole, and in no other: they look the same everywhere. */
export async function useFontInDrawings(cache: string): Promise<void> {
  const folder = join(cache, 'drawing-font');
  await keep(join(folder, 'kuaile.ttf'), async () =>
    subsetFont(await readPackaged(FONT), '', { targetFormat: 'truetype', keepAllGlyphs: true }),
  );
  const settings = join(folder, 'fonts.conf');
  await writeWhole(
    settings,
    `<?xml version="1.0"?>
<!DOCTYPE fontconfig SYSTEM "fonts.dtd">
<fontconfig>
  <dir>${folder}</dir>
  <cachedir>${folder}</cachedir>
</fontconfig>
`,
  );
  process.env.FONTCONFIG_FILE = settings;
}

/** Writes the font for the page, cut to the characters that the game needs. */
export async function writeGameFont(root: string, cache: string, folder: string): Promise<void> {
  const characters = await gameCharacters(root);
  const font = await readPackaged(FONT);
  const cut = await keep(join(cache, 'fonts', fingerprint(characters, font)), () =>
    subsetFont(font, characters, { targetFormat: 'woff2' }),
  );
  await writeWhole(join(folder, 'kuaile.woff2'), cut);
  await writeWhole(join(folder, 'kuaile-licence.txt'), await readPackaged(LICENCE));
}
