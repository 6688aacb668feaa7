import { BUILD, RewardType } from '../../../src/foundation/define/game/buildings';
import { SUPER_EGG_ID } from '../../../src/foundation/define/game/fixedIds';
import type { Column } from '../Column';
import { also, id, list, oneOf, pair, ref, rule, span, text, unless, whole } from '../columns';
import { buildingTables } from './buildings';
import { buildingOf, per10000, price, weightsOf } from './common';
import { onlineBuildingTables } from './online/buildings';

/** Longer than any game, in seconds. */
const A_DAY = 86_400;

const BUILDING_TABLES = Object.keys({ ...buildingTables, ...onlineBuildingTables }).filter((table) =>
  table.includes('building'),
);

/** A building that can be put on any free cell in the modes of these tables. */
const gift = (...tables: string[]): Column =>
  also(
    buildingOf(...tables),
    unless((text) => ![BUILD.DOOR, BUILD.BED].includes(Math.floor(+text / 100)), 'a door or a bed'),
  );

/** What something holds: one of the kinds, drawn by weight. Coins and energy are multiplied by the wave. */
const contents = (building: Column, ghostLevel: Column) => ({
  gift_type: list(oneOf(RewardType)),
  weight1: weightsOf('gift_type'),
  gold: whole(1),
  lightning: whole(1),
  monster_lv: ghostLevel,
  building_id: list(building),
  weight2: weightsOf('building_id'),
});

/** What a game hands out by chance, and what it asks for fog. */
export const prizeTables = {
  /** Crates, by the time of the game. */
  kongtou: {
    id: id(),
    /** The game's time has fractions, so a span begins with the second at which the one before ends. */
    game_time: also(
      rule(
        span(whole()),
        ({ game_time = '' }, before) => game_time.split('_')[0] === (before?.game_time?.split('_')[1] ?? '0'),
        'not joined to the span before: a crate opened in between would be empty',
      ),
      unless(
        (text, { rows, index }) => index < rows.length - 1 || Number(text.split('_')[1]) >= A_DAY,
        `too short for the last span: it must reach ${A_DAY}`,
      ),
    ),
    /** No crate comes before this second. */
    frist_time: whole(),
    /** Seconds between two crates. */
    interval_time: span(whole(1)),
    /** The chances of coins and of a building. */
    gold_or_building: pair(per10000),
    gold_num: whole(1),
    /** The weight comes first, then the building. */
    building: list(pair(whole(1), gift('building', 'building_single', 'building_single_boss'))),
  },

  /** What lies behind a locked cell: first a row is drawn, all being equally likely. */
  random_unlock: { id: id(), ...contents(gift(...BUILDING_TABLES), whole(1)) },

  /** When eggs are laid. The last row comes again every 20 seconds. */
  random: {
    id: id(),
    /** Seconds since the player lay down. */
    time_cd: rule(
      whole(1),
      (row, before) => Number(row.time_cd) > Number(before?.time_cd ?? 0),
      'not later than the one before',
    ),
    egg_id: list(ref('random_egg')),
    weight: weightsOf('egg_id'),
    quantity: whole(1),
  },

  random_egg: {
    id: id(SUPER_EGG_ID),
    /** Its pictures are "egg/egg<icon>_0" to "_2". */
    icon: text(),
    ...contents(gift('building_single'), ref('boss_att_random')),
  },

  /** The price of the first, second, third … cell of fog that is dug away on the boss map. */
  mapunlock: { consume: price },
  /** The prices online, where the cells of all players are counted together. */
  mapunlock_online: { consume: price },
};
