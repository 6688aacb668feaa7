/*
 * Loads the real tables from their recipes, spoils them one change at a time and checks that the
 * fault finder blames the expected column. All recipes are merged once into `made`, and changes go
 * into copies of its rows, so the cases don't affect each other. The first group of cases spoils
 * the very table that is checked, the second spoils another table that the checked one looks up.
 * The last test uses no fault finder: it compares the percentages on the banners with the hp of
 * the ghosts.
 */
import { resolve } from 'node:path';
import { expect, test } from 'vitest';
import { BUILD } from '../../../src/foundation/define/game/buildings';
import type { Row } from '../../../src/foundation/tables/StoredTable';
import { findFaults } from '../../../tools/content/tables/findFaults';
import { listRecipes, sheetOf } from '../../../tools/content/tables/recipes';
import type { Schema } from '../Column';
import type { Tables } from '../recipes/pieces/numbers';
import schema from '../schema';

type Table = keyof typeof schema;

/** What all recipes make. */
const made = {} as Required<Tables>;
// Has to finish before the cases below are listed, as some of them read rows of `made`. Each
// file's default export holds whole tables by name, and only that top level is merged: if two
// files had the same table, the later one would replace the earlier one's rows. `resolve` starts
// from the working directory, as does `listRecipes('.')`, whereas a relative import would start
// from this folder.
for (const file of await listRecipes('.')) Object.assign(made, (await import(resolve(file))).default);

/**
 * Takes the place of the skin table in `faultsAfter`. 1001 and 1002 both exist here, so a case
 * that swaps one for the other is about mixing pieces, while the 7 in "7_5" matches no skin at
 * all.
 */
const SKINS = [{ unlock_special: '3_1001' }, { unlock_special: '3_1002' }];

const columnsOf = (table: Table): Schema[string] => schema[table];
const rowsOf = (table: Table): readonly Partial<Row>[] => made[table];
/**
 * The columns come from the schema, not from the rows. Passing `undefined` as `rows` gives the
 * real rows, which the second group of cases relies on.
 */
const sheet = (table: Table, rows = rowsOf(table)) => sheetOf(table, rows, Object.keys(columnsOf(table)));

/** The columns that the content build finds fault with when a row of a real table is changed, or taken out. */
function faultsAfter(table: Table, id: number, change: Partial<Row> | null): string[] {
  // Rows without an id go by their place.
  const rows = rowsOf(table).flatMap((row, index) =>
    (row.id ?? index + 1) !== id ? [row] : change ? [{ ...row, ...change }] : [],
  );
  // What a rule sees of other tables. `has` says yes to everything, so no fault can come from a
  // missing reference. `table` gives unchanged rows, even for the table under test: the change
  // shows only in the sheet that is checked.
  const others = { has: () => true, table: (name: string) => (name === 'skin' ? SKINS : sheet(name as Table).rows) };
  // One change can upset several rows, so there may be many faults for one column.
  const faults = [...findFaults(sheet(table, rows), columnsOf(table), others)];
  // Reduces each message to its column: one that contains `column "sold"` becomes "sold", and the
  // Set keeps it once. A message that names no column stays whole, so that a failing case shows
  // it.
  return [...new Set(faults.map((fault) => fault.match(/column "(\w+)"/)?.[1] ?? fault))];
}

/**
 * In table order. The last one gives the id for the case of a last level that the others don't
 * know, so that case moves along when levels are added. The first one lends its attack and range
 * to a later level.
 */
const cannons = made.building.filter(({ group_id }) => group_id === BUILD.CANNON);
const [first] = cannons;

// Each case has the end of the test's name, the table, the id of a row, the change to it (null
// takes the row out) and the one column to be blamed. Where rows have no id, the number is a place
// counted from 1: 3 in `petegg` is its third row. A change has to break one rule only. For
// example, id 3 for a `skill_single` card is a whole number, but lies below the first card id,
// 101.
test.each<[string, Table, number, Partial<Row> | null, string]>([
  ['a ghost level that is missing', 'boss_att_double', 12, null, 'id'],
  ['a level beyond the top', 'boss_att', 20, { id: 21 }, 'id'],
  ['a boss map without the boss', 'boss_att_single_boss', 100, null, 'id'],
  ['blows without time between them', 'boss_att', 3, { attack_acceleration: 100 }, 'attack_speed'],
  ['a small room whose ghost heals itself', 'boss_att_single', 30, { rage: 1 }, 'rage'],
  ['a wave of ghosts without a row', 'clone_setting_random', 2, { boss_level: 21 }, 'boss_level'],
  [
    'a last wave that nobody can win',
    'clone_setting_guide',
    made.clone_setting_guide.length,
    { boss_num: 0 },
    'boss_num',
  ],
  ['a second dream with two ghosts', 'clone_setting_single', 1, { boss_num: 2 }, 'boss_num'],
  ['a boss map without its hundredth wave', 'clone_setting_single_boss', 100, null, 'id'],
  ['fewer pieces for a later wave', 'clone_setting_single_boss', 99, { skin_num: '' }, 'skin_num'],
  ['pieces of no skin', 'clone_setting_single_boss', 100, { skin_num: '7_5' }, 'skin_num'],
  ['two kinds of pieces from one boss', 'clone_setting_single_boss', 100, { skin_num: '1002_5' }, 'skin_num'],
  ['no snow to pick up', 'building_king', 2101, null, 'id'],
  ['an id that is not its level', 'building', 315, { id: 316 }, 'id'],
  ['a last level that the others know nothing of', 'building', cannons.at(-1)?.id ?? 0, null, 'max_level'],
  ['a drum with an attack', 'building', 1501, { attack: 5 }, 'attack'],
  ['a cannon that two gadgets make endlessly fast', 'building', 301, { attack_speed: 800 }, 'attack_speed'],
  ['a bed that pays in no time', 'building', 201, { product_time: 0 }, 'product_time'],
  ['a level that does nothing new', 'building', 302, { attack: first?.attack, range: first?.range }, 'level'],
  ['an upgrade without a price', 'building', 102, { levelup_cost: '' }, 'levelup_cost'],
  ['a sale at a profit', 'building', 302, { sold: '1_99999' }, 'sold'],
  ['a refund in what was never paid', 'building', 401, { sold: '2_1' }, 'sold'],
  ['a door for sale', 'building', 102, { sold: '1_1' }, 'sold'],
  ['a sixth row on a tab', 'building', 301, { built_type: 3 }, 'built_type'],
  ['a voucher that the shop sells elsewhere', 'building_single', 801, { shop_type: 5 }, 'shop_type'],
  [
    'a shop building without vouchers',
    'building_single',
    801,
    { shop_type: '', shop_price: '', initial_num: '' },
    'shop_type',
  ],
  ['a voucher that builds nothing', 'building', 801, { built_type: '' }, 'shop_type'],
  ['vouchers whose count is hidden', 'building', 801, { initial_num: '' }, 'initial_num'],
  ['a king whose ghosts have no row', 'building_king', 1702, { king_pram: 21 }, 'king_pram'],
  ['a king who builds cannons', 'npc_ai_add_king', 1, { bulit_limit: '3_1' }, 'bulit_limit'],
  ['an order that would block a roommate', 'npc_ai', 1, { order: '1_302' }, 'order'],
  ['a card that a running one would swallow', 'skill_single', 101, { id: 3 }, 'id'],
  ['a skill for the wrong kind of actor', 'skill_public', 7, { user: 1 }, 'user'],
  ['a level that hides the next one', 'special_skill', 101, { next_des: '' }, 'next_des'],
  ['a pair of pets twice', 'petegg', 3, { pet_two: 1 }, 'pet_two'],
  ['a moment in which crates are empty', 'kongtou', 1, { game_time: '0_1' }, 'game_time'],
  ['a crate with a building of kings', 'kongtou', 1, { building: '1_1701' }, 'building'],
  ['a bed behind a lock', 'random_unlock', 1, { building_id: '201', weight2: '1' }, 'building_id'],
  ['a weight too few', 'random', 1, { weight: '1;2' }, 'weight'],
  ['two events in one second', 'random', 2, { time_cd: 1 }, 'time_cd'],
  ['no super egg', 'random_egg', 101, null, 'id'],
  // Online
  ['a duel that ends a wave early', 'boss_att_1V1battle', 50, null, 'id'],
  ['a called ghost without light', 'boss_att_1V1special', 50, null, 'id'],
  ['a duel with a wave too few', 'clone_setting_1V1battle', 50, null, 'id'],
  ['a call that gets cheaper', 'boss_att_1V1special', 9, { spend_light: 1 }, 'spend_light'],
  ['a pick that the next wave cuts short', 'clone_setting_1V1battle', 49, { rogue: 1, time: 20 }, 'rogue'],
  ['blows in milliseconds', 'boss_att_single_online_3', 4, { attack_speed: 1000 }, 'attack_speed'],
  ['shots in milliseconds', 'building_online', 301, { attack_speed: 1200 }, 'attack_speed'],
  ['a freeze in seconds', 'skill_single_online', 104, { pram1: 5 }, 'pram1'],
  ['a card that hurries a match', 'skill_single_online', 101, { groupid: 6 }, 'groupid'],
  ['a small room whose ghost flees', 'boss_att_single_online_2', 30, { dangerous_hp: 800 }, 'dangerous_hp'],
  ['more ghosts than can come out', 'clone_setting_single_online', 3, { boss_num: 41, time: 10 }, 'time'],
  ['a witch who never leaves', 'clone_setting_single_online', 100, { witch: 5000 }, 'witch'],
  ['a witch in the boss room', 'clone_setting_single_online_boss', 5, { witch: -1 }, 'witch'],
  ['a boss skill that does nothing', 'clone_setting_single_online_boss', 5, { boss_skill: 3 }, 'boss_skill'],
  ["a wave with the boss's row", 'clone_setting_single_online_boss', 100, { boss_level: 100 }, 'boss_level'],
  ['an online boss without its last wave', 'clone_setting_single_online_boss', 100, null, 'id'],
  ['two kinds of pieces online', 'clone_setting_single_online_boss', 100, { skin_num: '1001_5' }, 'skin_num'],
  ['a scatter tower that never fires', 'building_1V1battle', 2202, { att_pram: '' }, 'att_pram'],
  ['a crystal ball that no row describes', 'building', 801, null, 'group_id'],
  ['cannons on sale to kings', 'building_king', 301, { built_type: 1 }, 'built_type'],
  ['a cactus on sale online', 'building_1V1battle', 1201, { built_type: 4 }, 'built_type'],
  ['a telescope that adds nothing to the first cannon', 'building_1V1battle', 301, { range: 4 }, 'built_type'],
  ["a trap for a player's ghost", 'building_online', 1101, { built_type: 3 }, 'built_type'],
  ['a skill that weakens its own ghosts', 'skill_rogue_1V1', 3, { pram1: 25 }, 'pram1'],
  ['an effect that lasts no time', 'skill_rogue_1V1', 7, { pram2: 0 }, 'pram2'],
  ['a lasting skill that is taken twice', 'skill_rogue_1V1', 1, { pram2: -1, limit: 2 }, 'limit'],
  ['a potion that cannot go wrong', 'skill_npc', 2, { weight: '1' }, 'weight'],
  ['half a second of a skill', 'skill_public', 1, { param1: 0.5 }, 'param1'],
])('the build refuses %s', (_, table, id, change, column) => {
  // An exact match: no fault, or a fault in a second column as well, fails the case. A new rule in
  // a schema can therefore break cases here that were written for another rule.
  expect(faultsAfter(table, id, change)).toEqual([column]);
});

// The first table is checked with its real rows, the second is the one that is spoiled. With `{
// id: 1 }` every row of the duel's buildings gets the same id, so no other id can be found there.
test.each<[string, Table, Table, Row, string]>([
  ['picks that run out of skills', 'skill_rogue_1V1', 'clone_setting_1V1battle', { rogue: 1 }, 'limit'],
  ['roommates without an online cannon', 'npc_ai', 'building_online', { built_type: '' }, 'bulit_limit'],
  ['a locked cell whose gift a duel lacks', 'random_unlock', 'building_1V1battle', { id: 1 }, 'building_id'],
])('the build refuses %s', (_, checked, changed, change, column) => {
  // Every row is changed, because one intact row could be enough for a rule that looks for some
  // row that fits.
  const rows = rowsOf(changed).map((row) => ({ ...row, ...change }));
  // All tables but the changed one keep their real rows. Unlike in `faultsAfter`, `skin` gets no
  // substitute.
  const table = (name: string) => sheet(name as Table, name === changed ? rows : undefined).rows;
  const faults = [...findFaults(sheet(checked), columnsOf(checked), { has: () => true, table })];
  // Spoiling a whole table can cause more faults than the one in question, so it only has to be
  // among them.
  expect(faults).toContainEqual(expect.stringContaining(`column "${column}"`));
});

test.each([
  ['boss_att_single_boss', 'clone_setting_single_boss'],
  ['boss_att_single_online_boss', 'clone_setting_single_online_boss'],
] as const)("the boss's banner tells how much stronger the ghosts of %s have become", (ghosts, table) => {
  const waves = made[table];
  // Goes from a wave to its `boss_level`, and from there to the ghost with that id. If there is no
  // such ghost the result is NaN, which is close to no number, so the test fails instead of
  // skipping the wave.
  const hpAt = (index: number) => Number(made[ghosts].find(({ id }) => id === waves[index]?.boss_level)?.max_hp);
  // `entries` comes before `filter` so that each banner keeps the index of its wave in the whole
  // table. The comparison with the wave before needs it.
  const banners = [...waves.entries()].filter(([, { picture }]) => picture);
  // Without a single banner the loop below would check nothing and the test would pass.
  expect(banners.length).toBeGreaterThan(0);
  for (const [count, [index, { picture = '' }]] of banners.entries()) {
    // "2_50" is the second banner and promises 50 per cent more hp, so the ratio to the wave
    // before has to be about 1.5. Without a second part the percentage is 0 and the hp has to stay
    // about the same.
    const [times, percent = 0] = picture.split('_').map(Number);
    expect(times).toBe(count + 1);
    // One decimal means less than 0.05 off: for 1.5, a ratio of 1.46 passes and 1.44 doesn't.
    expect(hpAt(index) / hpAt(index - 1)).toBeCloseTo(1 + percent / 100, 1);
  }
});
