import { expect, test } from 'vitest';
import type { Row } from '../../../src/foundation/tables/StoredTable';
import { findFaults } from '../../../tools/content/tables/findFaults';
import { sheetOf } from '../../../tools/content/tables/recipes';
import type { Schema } from '../Column';
import boss from '../recipes/boss';
import dormitory from '../recipes/dormitory';
import dreams from '../recipes/dreams';
import egg from '../recipes/egg';
import king from '../recipes/king';
import onlineBoss from '../recipes/online/boss';
import coop from '../recipes/online/coop';
import duel from '../recipes/online/duel';
import ghostPlayer from '../recipes/online/ghostPlayer';
import onlineSkills from '../recipes/online/skills';
import pets from '../recipes/pets';
import prizes from '../recipes/prizes';
import single from '../recipes/single';
import skills from '../recipes/skills';
import schema from '../schema';

const offline = { ...boss, ...dormitory, ...dreams, ...egg, ...king, ...pets, ...prizes, ...single, ...skills };
const made = { ...offline, ...coop, ...onlineBoss, ...duel, ...ghostPlayer, ...onlineSkills };
type Table = keyof typeof made;

const SKINS = [{ unlock_special: '3_1001' }, { unlock_special: '3_1002' }];

const columnsOf = (table: Table): Schema[string] => schema[table];
const rowsOf = (table: Table): readonly Partial<Row>[] => made[table];
const sheet = (table: Table, rows = rowsOf(table)) => sheetOf(table, rows, Object.keys(columnsOf(table)));

/** The columns that the content build finds fault with when a row of a real table is changed, or taken out. */
function faultsAfter(table: Table, id: number, change: Row | null): string[] {
  // Rows without an id go by their place.
  const rows = rowsOf(table).flatMap((row, index) =>
    (row.id ?? index + 1) !== id ? [row] : change ? [{ ...row, ...change }] : [],
  );
  const others = { has: () => true, table: (name: string) => (name === 'skin' ? SKINS : sheet(name as Table).rows) };
  const faults = [...findFaults(sheet(table, rows), columnsOf(table), others)];
  return [...new Set(faults.map((fault) => fault.match(/column "(\w+)"/)?.[1] ?? fault))];
}

test.each<[string, Table, number, Row | null, string]>([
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
  ['a last level that the others know nothing of', 'building', 315, null, 'max_level'],
  ['a cannon that two gadgets make endlessly fast', 'building', 301, { attack_speed: 800 }, 'attack_speed'],
  ['a bed that pays in no time', 'building', 201, { product_time: 0 }, 'product_time'],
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
])('the build refuses %s', (_, table, id, change, column) => {
  expect(faultsAfter(table, id, change)).toEqual([column]);
});

test("the boss's banner tells how much stronger its ghosts have become", () => {
  const ghost = (level = 0) => made.boss_att_single_boss.find(({ id }) => id === level);
  const banners = made.clone_setting_single_boss.filter(({ picture }) => picture);
  expect(banners.length).toBeGreaterThan(0);
  for (const [index, { picture, boss_level = 0 }] of banners.entries()) {
    const [times, percent = 0] = picture.split('_').map(Number);
    expect(times).toBe(index + 1);
    expect(Number(ghost(boss_level)?.max_hp) / Number(ghost(boss_level - 1)?.max_hp)).toBeCloseTo(1 + percent / 100, 1);
  }
});
