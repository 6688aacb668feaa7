import { readFile } from 'node:fs/promises';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import { convert } from 'fontverter';
import subsetFont from 'subset-font';
import { LATIN_RANGES } from '../../src/engine/host/letters';
import { firstCharacters, gameCharacters } from './characters';
import { fingerprint, keep, writeWhole } from './files';

const CHINESE = '@fontsource/zcool-kuaile/files/zcool-kuaile-chinese-simplified-400-normal.woff2';
const CHINESE_LICENCE = '@fontsource/zcool-kuaile/LICENSE';
/** For digits and Latin letters: the Chinese font's zero looks like a missing character. */
const LATIN = '@fontsource/lilita-one/files/lilita-one-latin-400-normal.woff2';
const LATIN_LICENCE = '@fontsource/lilita-one/LICENSE';

const readPackaged = (path: string): Promise<Buffer> => readFile(createRequire(import.meta.url).resolve(path));

/** Lets all drawings of this process write in the game's two fonts and in no other: they look the same everywhere. */
export async function useFontInDrawings(cache: string): Promise<void> {
  const folder = join(cache, 'drawing-font');
  await keep(join(folder, 'kuaile.ttf'), async () =>
    subsetFont(await readPackaged(CHINESE), '', { targetFormat: 'truetype', keepAllGlyphs: true }),
  );
  await keep(join(folder, 'lilita.ttf'), async () =>
    subsetFont(await readPackaged(LATIN), latinCharacters(), { targetFormat: 'truetype' }),
  );
  const settings = join(folder, 'fonts.conf');
  await writeWhole(
    settings,
    `<?xml version="1.0"?>
<!DOCTYPE fontconfig SYSTEM "fonts.dtd">
<fontconfig>
  <dir>${folder}</dir>
  <cachedir>${folder}</cachedir>
  <match><edit name="family" mode="assign_replace" binding="strong"><string>Lilita One</string></edit></match>
</fontconfig>
`,
  );
  process.env.FONTCONFIG_FILE = settings;
}

/**
 * Writes the fonts for the page, the Chinese one cut to the characters that the game needs, and in two: those of the first
 * game come first.
 */
export async function writeGameFont(root: string, cache: string, folder: string): Promise<void> {
  const first = await firstCharacters(root);
  const others = [...(await gameCharacters(root))].filter((character) => !first.includes(character)).join('');
  const font = await readPackaged(CHINESE);
  const cut = (characters: string): Promise<Uint8Array> =>
    keep(join(cache, 'fonts', fingerprint(characters, font)), () =>
      subsetFont(font, characters, { targetFormat: 'woff2' }),
    );
  await writeWhole(join(folder, 'kuaile.woff2'), await cut(first));
  await writeWhole(join(folder, 'kuaile.others.woff2'), await cut(others));
  await writeWhole(join(folder, 'kuaile-licence.txt'), await readPackaged(CHINESE_LICENCE));
  // Small as it is, and a changed copy would have to give up its name.
  await writeWhole(join(folder, 'lilita.woff2'), await readPackaged(LATIN));
  await writeWhole(join(folder, 'lilita-licence.txt'), await readPackaged(LATIN_LICENCE));
}

/** Both fonts for a host that takes neither their packed form nor a limit of their use: each writes what it has. */
export async function writePlainFonts(root: string, cache: string, folder: string): Promise<void> {
  const latin = latinCharacters();
  const characters = [...(await gameCharacters(root))].filter((character) => !latin.includes(character)).join('');
  const font = await readPackaged(CHINESE);
  const cut = await keep(join(cache, 'fonts', `${fingerprint(characters, font)}.ttf`), () =>
    subsetFont(font, characters, { targetFormat: 'truetype' }),
  );
  await writeWhole(join(folder, 'kuaile.ttf'), cut);
  await writeWhole(join(folder, 'lilita.ttf'), await convert(await readPackaged(LATIN), 'truetype'));
  // As data, because hosts leave out files whose ending they don't know.
  const licences = await Promise.all([CHINESE_LICENCE, LATIN_LICENCE].map(readPackaged));
  await writeWhole(join(folder, 'licences.json'), JSON.stringify(licences.map(String)));
}

function latinCharacters(): string {
  const codes = LATIN_RANGES.flatMap(([first, last]) => Array.from({ length: last - first + 1 }, (_, i) => first + i));
  return String.fromCodePoint(...codes);
}
