import { SKIN_UNLOCK_SKILL_LEVEL } from '../../../src/foundation/define/GameDefine';
import { BattlePassMgr } from '../../../src/progression/pass/BattlePassMgr';
import { BuildingMgr } from '../../../src/tables/BuildingMgr';
import { PetMgr } from '../../../src/tables/PetMgr';
import type { Range } from '../modes';
import { type CollectorName, DAYS, liveThrough } from './Collector';
import { CURRENCIES, type Diary } from './Diary';
import { coinsAMinute, DAILY_MODES } from './drawnGames';
import { ticketSkins, vouchersForCoins } from './errands';

/** One figure of the economy beside what it is meant to be. */
export interface Aim {
  readonly name: string;
  /** Null for a day that never came. */
  readonly value: number | null;
  readonly aim: Range;
  readonly isMissed: boolean;
}

export interface Economy {
  readonly diaries: Readonly<Record<CollectorName, Diary>>;
  /** Coins a minute, by mode. */
  readonly rates: Readonly<Record<string, number>>;
  readonly aims: readonly Aim[];
}

const EMBLEMS = 7;
/** While a player is new, something must come to him often. */
const FIRST_DAYS = 14;

/** What the tables of the collection are made for. The tables must be loaded. */
export function measureEconomy(seed: number | string): Economy {
  const keen = liveThrough('keen', seed);
  const plain = liveThrough('plain', seed);
  const rates = Object.fromEntries(DAILY_MODES.map((mode) => [mode, rounded(coinsAMinute(mode))]));
  const coinsADay = plain.gameCoins / DAYS;
  const dearest = Math.max(...vouchersForCoins().map((id) => BuildingMgr.inst.getVoucherPrice(id)));
  const [passDay] = plain.daysOf('pass');
  const passLevels = BattlePassMgr.inst.getBattlePassGiftIds().length;
  // Everybody begins with the first emblem.
  const emblemDay = (emblem: number): number | undefined => plain.daysOf('emblem')[emblem - 2];
  const ticketDays = plain.daysOf('ticket skin');
  const pieceDays = plain.daysOf('piece level');

  const aims = [
    aim('coins a day from games', coinsADay, 120, 200),
    aim('best rate against the worst', Math.max(...Object.values(rates)) / Math.min(...Object.values(rates)), 1, 2),
    aim('vouchers a day', plain.vouchers / DAYS, 2, 4),
    aim('days for the dearest voucher', dearest / coinsADay, 0, 1),
    aim('day of the first new star', plain.daysOf('star')[0], 1, 1),
    aim('day of the second emblem', emblemDay(2), 1, 3),
    aim('day of the last emblem', emblemDay(EMBLEMS), 25, 50),
    aim('pass levels a day', passDay && Math.ceil(passLevels / passDay), 3, 3),
    aim('days of the pass', passDay, 18, 30),
    aim('days of the pass, keen', keen.daysOf('pass')[0], 10, 30),
    aim('tickets a day', plain.earned.tickets / DAYS, 2, 4),
    aim('day of the first ticket skin', ticketDays[0], 1, 3),
    aim('day of the last ticket skin', ticketDays[ticketSkins().length - 1], 25, 45),
    aim('pieces a boss game', plain.earned.pieces / DAYS, 2, 4),
    aim('boss games to level 1', pieceDays[0], 1, 5),
    aim('boss games to the top level', pieceDays[SKIN_UNLOCK_SKILL_LEVEL - 1], 15, 30),
    ...petAims(plain, keen),
    aim('longest wait for a look, vehicle or emblem', longestWait(plain), 1, 3),
  ];
  return { diaries: { plain, keen }, rates, aims };
}

/** A pet takes a video, so the plain player's coins only tell how far he could raise one. */
function petAims(plain: Diary, keen: Diary): Aim[] {
  const pets = PetMgr.inst.getShowList().flatMap((id) => PetMgr.inst.getCfgById(id) ?? []);
  const toTop = pets.map(({ lv_max, lv_spend }) => (lv_max - 1) * lv_spend);
  const lessThanALevel = Math.min(...pets.map(({ lv_spend }) => lv_spend)) - 1;
  return [
    aim('pet coins left after one pet', plain.earned['pet coins'] - Math.max(...toTop), 0, lessThanALevel),
    aim('pets at their top, keen', keen.daysOf('pet').length, pets.length, pets.length),
    aim('pet coins left after all, keen', keen.earned['pet coins'] - keen.spent['pet coins'], 0, lessThanALevel),
  ];
}

/** In days, of the waits that begin in the first two weeks. */
function longestWait(diary: Diary): number {
  const days = [0, ...diary.daysOf('skin', 'ticket skin', 'piece level', 'vehicle', 'emblem')];
  return Math.max(...days.filter((day) => day < FIRST_DAYS).map((day, index) => (days[index + 1] ?? DAYS) - day));
}

function aim(name: string, figure: number | undefined, least: number, most: number): Aim {
  const isMissed = figure === undefined || figure < least || figure > most;
  return { name, value: figure === undefined ? null : rounded(figure), aim: [least, most], isMissed };
}

const rounded = (figure: number): number => Number(figure.toFixed(2));

/** An object a line. */
export function economyAsJson({ diaries, rates, aims }: Economy): object[] {
  return [
    ...Object.entries(diaries).map(([player, { earned, spent, prizes }]) => ({
      name: `economy: prizes, ${player}`,
      value: prizes.length,
      earned,
      spent,
      prizes,
    })),
    ...Object.entries(rates).map(([mode, value]) => ({ name: `economy: coins a minute, ${mode}`, value })),
    ...aims.map(({ name, value, aim, isMissed }) => ({
      name: `economy: ${name}`,
      value,
      aim,
      misses: isMissed ? [aim.join('–')] : [],
    })),
  ];
}

/** For people to read. */
export function economyAsText({ diaries, rates, aims }: Economy): string {
  const width = Math.max(...aims.map(({ name }) => name.length));
  const aimLine = ({ name, value, aim, isMissed }: Aim): string =>
    `${name.padEnd(width)} ${String(value ?? 'never').padStart(7)}  ${aim.join('–')}${isMissed ? '  MISSED' : ''}`;
  const rateOf = ([mode, rate]: [string, number]): string => `${mode} ${rate.toFixed(1)}`;
  return [
    ...Object.entries(diaries).flatMap(([player, diary]) => [
      `The ${player} player's ${DAYS} days`,
      ...linesOf(diary),
      '',
    ]),
    `Coins a minute: ${Object.entries(rates).map(rateOf).join(', ')}`,
    '',
    ...aims.map(aimLine),
    '',
    "The figures are the plain player's, unless they name the keen one.",
  ].join('\n');
}

function linesOf({ earned, spent, prizes }: Diary): string[] {
  const namesOn = (day: number): string[] => prizes.filter((prize) => prize.day === day).map(({ name }) => name);
  return [
    ...CURRENCIES.map((currency) => `  ${currency.padEnd(9)}  earned ${earned[currency]}, spent ${spent[currency]}`),
    ...[...new Set(prizes.map(({ day }) => day))].map(
      (day) => `  day ${String(day).padStart(2)}  ${namesOn(day).join(', ')}`,
    ),
  ];
}
