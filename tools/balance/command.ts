import { availableParallelism } from 'node:os';
import { parseArgs } from 'node:util';
import { MODES, type ModeName } from '../../src/offline/namedModes';
import { SelectMapMgr } from '../../src/tables/SelectMapMgr';
import { loadTables } from '../headless/headless';
import { PLAYER_NAMES, type PlayerName } from '../players/names';
import { economyAsJson, economyAsText, measureEconomy } from './economy/economy';
import { turnsInMode } from './everyHouse';
import { figuresOf, MODES_OF_CHOICES, tableOf } from './figures';
import { MODES_IN_ORDER } from './modes';
import { onlineTable } from './online/figures';
import { measureOnline } from './online/measure';
import { ONLINE_ROOM_NAMES } from './online/rooms';
import { screensOf } from './sight/screens';
import { playAll } from './workers';

/** `npm run balance -- double dance steady --games 300`: see "Balance" in docs/tools.md. */

const { values, positionals: names } = parseArgs({
  args: process.argv.slice(3),
  allowPositionals: true,
  options: {
    games: { type: 'string', default: '100' },
    seed: { type: 'string', default: '1' },
    cores: { type: 'string', default: String(availableParallelism()) },
    json: { type: 'boolean', default: false },
  },
});

const ECONOMY = 'economy';
/** All online rooms. */
const ONLINE = 'online';
const known: readonly string[] = [ECONOMY, ONLINE, ...MODES_IN_ORDER, ...ONLINE_ROOM_NAMES, ...PLAYER_NAMES];
const unknown = names.find((name) => !known.includes(name));
if (unknown) refuse(`"${unknown}" is no mode, room or player. There are: ${known.join(' ')}`);
const count = countOf('games');
const cores = countOf('cores');

await loadTables();
SelectMapMgr.inst.init();

const rooms = names.includes(ONLINE) ? ONLINE_ROOM_NAMES : named(ONLINE_ROOM_NAMES);
const isEveryGame = !rooms && !named(MODES_IN_ORDER) && (!names.includes(ECONOMY) || named(PLAYER_NAMES));
if (isEveryGame || named(MODES_IN_ORDER)) await printGames();
if (isEveryGame || rooms) await printOnline();
if (!names.length || names.includes(ECONOMY)) await printEconomy();

async function printGames(): Promise<void> {
  const pairs = (named(MODES_IN_ORDER) ?? MODES_IN_ORDER).flatMap((mode) =>
    (named(PLAYER_NAMES) ?? usualPlayers(mode)).map((player) => ({ mode, player })),
  );
  const screens = await screensOf(pairs.map(({ mode }) => mode));
  // A game's seed doesn't depend on what else is played, so a run of one mode repeats that part of a whole run.
  const games = pairs.flatMap((pair) =>
    turnsInMode(MODES[pair.mode], values.seed, count).map((turn) => ({ ...pair, ...turn, screen: screens[pair.mode] })),
  );
  const records = await playAll(games, cores);
  const figures = pairs.map((pair, index) => figuresOf(pair, records.slice(index * count, (index + 1) * count)));
  console.log(values.json ? asLines(figures) : tableOf(figures));
}

async function printOnline(): Promise<void> {
  const players = (['steady', 'beginner'] as const).filter((name) => named(PLAYER_NAMES)?.includes(name) ?? true);
  const figures = await measureOnline({ rooms: rooms ?? ONLINE_ROOM_NAMES, players, count, seed: values.seed, cores });
  if (figures.length) console.log(values.json ? asLines(figures) : `\n${onlineTable(figures)}`);
}

async function printEconomy(): Promise<void> {
  const economy = measureEconomy(values.seed);
  console.log(values.json ? asLines(economyAsJson(economy)) : `\n${economyAsText(economy)}`);
}

function asLines(rows: readonly object[]): string {
  return rows.map((row) => JSON.stringify(row)).join('\n');
}

function usualPlayers(mode: ModeName): readonly PlayerName[] {
  if (MODES_OF_CHOICES.includes(mode)) return PLAYER_NAMES.filter((name) => name !== 'idler');
  return mode === 'guide' ? ['steady', 'beginner', 'idler'] : ['steady', 'beginner'];
}

function named<Name extends string>(all: readonly Name[]): Name[] | undefined {
  const found = all.filter((name) => names.includes(name));
  return found.length ? found : undefined;
}

function countOf(option: 'games' | 'cores'): number {
  const number = Number(values[option]);
  return Number.isInteger(number) && number > 0 ? number : refuse(`--${option} takes a whole number from 1 on.`);
}

function refuse(why: string): never {
  console.error(why);
  process.exit(1);
}
