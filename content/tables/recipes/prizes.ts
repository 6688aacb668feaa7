import { per10000, type Tables } from './pieces/numbers';
import { type Contents, contents } from './pieces/prizes';

/**
 * Crates and locked cells. All modes share them, so a crate is measured by the flattest economy: it is worth about half
 * a minute of what a good player earns at that time in the single mode.
 */

const FIRST_CRATE_SECOND = 45;
const SECONDS_APART = '60_90';
const COIN_CHANCE = 0.6;

/** Until which second each holds, and its buildings as id: weight. */
const CRATES = [
  { until: 120, coins: 200, buildings: { 303: 4, 402: 3, 602: 3 } },
  { until: 240, coins: 500, buildings: { 304: 4, 403: 2, 602: 2, 501: 2 } },
  { until: 420, coins: 1000, buildings: { 305: 5, 403: 2, 603: 2, 1501: 1 } },
  { until: 720, coins: 1800, buildings: { 305: 5, 404: 2, 604: 2, 1501: 1 } },
  { until: 999_999, coins: 4000, buildings: { 306: 6, 405: 2, 605: 2 } },
];

/** A purse, a store of energy, and a toy box. */
const LOCKED_CELLS: readonly Contents[] = [
  { odds: { coins: 6, energy: 2, building: 2 }, coins: 40, energy: 10, buildings: { 301: 2, 601: 1 } },
  { odds: { coins: 2, energy: 6, building: 2 }, coins: 25, energy: 20, buildings: { 401: 2, 1001: 1 } },
  { odds: { coins: 1, energy: 1, building: 8 }, coins: 25, energy: 10, buildings: { 303: 4, 402: 2, 602: 2, 501: 1 } },
];

export default {
  kongtou: CRATES.map(({ until, coins, buildings }, index) => ({
    id: index + 1,
    game_time: `${CRATES[index - 1]?.until ?? 0}_${until}`,
    frist_time: FIRST_CRATE_SECOND,
    interval_time: SECONDS_APART,
    gold_or_building: `${per10000(COIN_CHANCE)}_${per10000(1 - COIN_CHANCE)}`,
    gold_num: coins,
    building: Object.entries(buildings)
      .map(([id, weight]) => `${weight}_${id}`)
      .join(';'),
  })),
  random_unlock: LOCKED_CELLS.map((cell, index) => ({ id: index + 1, ...contents(cell) })),
} satisfies Tables;
