/*
 * Turns map plans and table recipes into entries of the bundle "resources", and keeps the last
 * good version of each in a note in the cache. Whatever fails is taken from the note of the
 * previous build, and its message joins the problems. Maps come first because the match rules need
 * them, and all tables must be there before the uses of maps are checked and the config is
 * encoded.
 */
import { join } from 'node:path';
import type { Schema } from '../../content/tables/Column';
import { Cfg } from '../../src/foundation/tables/Cfg';
import type { Row } from '../../src/foundation/tables/StoredTable';
import type { Assets } from './assets';
import { about, readIfThere, writeWhole } from './files';
import { mapFiles, readPlans, wrongMapUses } from './maps';
import { nameMatchRules } from './matchRules';
import { type Content, SCHEMA } from './read';
import { hasAsset } from './references';
import { encodeTables } from './tables/encodeTables';
import { oncePerMistake } from './tables/oncePerMistake';
import { readTables } from './tables/readTables';
import { rowTypes } from './tables/rowTypes';
import { writeSheets } from './tables/writeSheets';

/**
 * Puts the maps and the tables into the bundle "resources", and their rows' types beside the code. Tells what is wrong:
 * a wrong table stays as it was, and so do the maps when one of them is wrong.
 */
export async function addResources(root: string, cache: string, content: Content): Promise<string[]> {
  // These are the bundle's own maps: what is set here changes the content that was passed in. The
  // bundle must have been read, or there is nothing to add to.
  const { json, bytes } = content.bundles.get('resources') as Assets;
  const schema = (await about(SCHEMA, () => content.load(join(root, SCHEMA)))).default as Schema;
  await writeWhole(join(root, 'generated/TableRows.ts'), rowTypes(schema));

  const note = join(cache, 'resources.json');
  // Without a note, as in a first build, nothing is there to fall back on: a wrong table is then
  // left out, and wrong maps give an empty map.
  const before = JSON.parse(String((await readIfThere(note)) ?? '{}')) as Record<string, unknown>;
  // Starts empty, so a table that is no longer made drops out of the note.
  const now: Record<string, unknown> = {};
  const problems: string[] = [];

  const plans = await readPlans(root).catch((error: Error) => error);
  // The maps are kept as a list of pairs, because JSON would turn a `Map` into an empty object.
  const maps = new Map(latest('maps', plans instanceof Error ? plans : [...mapFiles(plans)]));
  for (const [name, map] of maps) json.set(`map/${name}`, map);

  const tables = new Map<string, Row[]>();
  const recipes = new Map(content.recipes.map((file) => [file, () => content.load(join(root, file)).default]));
  for (const [name, made] of await readTables(root, schema, (asset) => hasAsset(content, asset), recipes)) {
    const rows = latest(`table ${name}`, made);
    if (rows) tables.set(name, rows);
  }
  if (!(plans instanceof Error)) problems.push(...wrongMapUses(plans, tables));
  const matchRules = [{ name: await nameMatchRules(root, tables, maps) }];
  // The match rules are added only to the encoded file. The sheets are written from `tables`,
  // which doesn't have them.
  const asset = encodeTables(new Map([...tables, [Cfg.MatchRules, matchRules]]));
  bytes.set('config/config', { file: 'config.bin', asset });
  await Promise.all([writeWhole(note, JSON.stringify(now)), writeSheets(join(root, 'out/tables'), tables)]);
  // A recipe that fails is the problem of all its tables.
  return oncePerMistake([...new Set(problems.flatMap((problem) => problem.split(/\n(?=content\/)/)))]);

  function latest<T>(name: string, made: T | Error): T | undefined {
    if (made instanceof Error) problems.push(made.message);
    // An old version is noted again, so it outlasts any number of failing builds in a row.
    now[name] = made instanceof Error ? before[name] : made;
    return now[name] as T | undefined;
  }
}
