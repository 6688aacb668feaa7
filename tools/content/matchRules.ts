import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { GameModeType } from '../../src/foundation/define/game/modes';
import { Cfg } from '../../src/foundation/tables/Cfg';
import type { Row } from '../../src/foundation/tables/StoredTable';
import type { Shelf } from './assets';
import { fingerprint, listFiles } from './files';

/** What `tablesFor` takes whole. */
const TABLES = [
  Cfg.GhostProductSingleOnline,
  Cfg.GhostProductSingleOnlineDiyu,
  Cfg.GhostProductSingleOnlineBoss,
  Cfg.GhostProductSole,
  Cfg.GhostSingleOnline2,
  Cfg.GhostSingleOnline3,
  Cfg.GhostSingleOnline4,
  Cfg.GhostSingleOnlineDiyu,
  Cfg.GhostSingleOnlineBoss2,
  Cfg.GhostSingleOnlineBoss3,
  Cfg.GhostSingleOnlineBoss,
  Cfg.GhostOnline1,
  Cfg.GhostOnline2,
  Cfg.GhostOnline3,
  Cfg.GhostOnline4,
  Cfg.GhostOnline5,
  Cfg.GhostOnline,
  Cfg.GhostSole,
  Cfg.GhostAttBatSpecial1v1,
  Cfg.BuildingSingleOnline,
  Cfg.BuildingSingleBossOnline,
  Cfg.BuildingOnline,
  Cfg.Building1V1,
  Cfg.AI,
  Cfg.SingleSkillOnline,
  Cfg.SpecialSkill,
  Cfg.SkillPublic,
  Cfg.SkillNpc,
  Cfg.RogueSkill1v1,
  Cfg.Pet,
  Cfg.RandomUnlock,
  Cfg.MapUnlockOnline,
] as const;

/** Columns of theirs that are for the shop alone. */
const OF_SHOP = ['shop_type', 'shop_price', 'initial_num', 'lv_spend'];

/** Of the tables that are mostly about other things. */
const PARTS: Readonly<Record<string, (row: Row) => unknown>> = {
  [Cfg.Skin]: ({ type, order, skill }) => skill && [type, order, skill],
  [Cfg.mapManager]: ({ GameModeID, pram1, initial_lightning, weight }) =>
    GameModeID === GameModeType.NET && [pram1, initial_lightning, weight],
  [Cfg.map]: ({ id, mapid }) => [id, mapid],
};

export const COUNTED_TABLES: readonly string[] = [...TABLES, ...Object.keys(PARTS)];

/** Below `src`. */
const CODE = /^(lockstep|tables|foundation|net\/protocol)\/|^net\/matchStart\.ts$/;
/** What only screens, shops, channels and the way to the servers need, and tests. */
const OTHER_CODE =
  /\.test\.ts$|^foundation\/((channels|events|http|loading|pools|save|tasks)\/|define\/(AskVideo|Language|Report|UIDefine|ViewParams)\.ts)/;

/** What is written so is for the players to read, in a cell or in code. */
const CHINESE = /\p{Script=Han}/u;
const CHINESE_TEXT = /(["'`])[^"'`\n]*\p{Script=Han}[^"'`\n]*\1/gu;

/** Whether a file below `src` has a say in matches. */
const isMatchCode = (file: string): boolean => CODE.test(file) && !OTHER_CODE.test(file);

/**
 * Names all that decides what comes of the players' actions in a match: rows, maps and code. Games with different names
 * would soon play different matches, so the servers keep them apart. A word in a comment changes it too, which only
 * costs players a new start; texts, the shop, the channel and the form of the build don't.
 */
export async function nameMatchRules(
  root: string,
  tables: ReadonlyMap<string, readonly Row[]>,
  maps: Shelf<object>,
): Promise<string> {
  const decidesNothing = (column: string, value: unknown): boolean =>
    OF_SHOP.includes(column) || (typeof value === 'string' && CHINESE.test(value));
  const whole = TABLES.map((name) => tables.get(name));
  const parts = Object.entries(PARTS).map(([name, part]) => tables.get(name)?.map(part).filter(Boolean));
  const online = [...maps].filter(([, { later }]) => later).map(([name, { asset }]) => [name, asset]);
  const data = JSON.stringify([whole, parts, online], (column, value) =>
    decidesNothing(column, value) ? undefined : value,
  );

  const files = (await listFiles(join(root, 'src'))).filter(isMatchCode);
  const code = await Promise.all(files.map((file) => readFile(join(root, 'src', file), 'utf8')));
  const plainCode = code.map((text) => text.replaceAll('\r', '').replace(CHINESE_TEXT, ''));
  return fingerprint(data, ...files, ...plainCode);
}
