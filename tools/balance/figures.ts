import { CHOICE_SECONDS, type GameRecord } from './GameRecord';
import { AIMS, leastInSight, type Range } from './modes';
import type { Game } from './playGame';
import {
  checkHouses,
  checkRange,
  type Line,
  laidOut,
  MOST_UNDECIDED,
  minutesOf,
  NOTES,
  outcomesOf,
  tallyOf,
  unseenTable,
} from './reporting';
import { percent, quantile, rounded } from './statistics';

/** What the games of one player in one mode come to. A figure that no game gives is null. */
export interface Figures extends Line {
  /** Medians. */
  readonly earned: number | null;
  readonly spent: number | null;
  /** Seconds, in the first minutes: nine games of ten have no longer time without an affordable choice, or a purchase. */
  readonly noChoice: number | null;
  readonly noPurchase: number | null;
  /** The second of the first blow on any door: the median, and the earliest and the latest of all games. */
  readonly firstBlow: number | null;
  readonly firstBlows: Range | null;
  /** The share of the won games in which the player's door stood below half. */
  readonly close: number | null;
}

/** Where choices must matter. */
const FIRST_BLOW: Range = [33, 50];
const LONGEST_WITHOUT_CHOICE = 20;
const PLAN_WINS: Range = [0.25, 1];
const ONE_THING_WINS: Range = [0, 0.1];
const CLOSE_WINS: Range = [0.5, 1];
/** Whoever does nothing loses the tutorial within so many minutes. */
const IDLE_MINUTES = 4;

export const MODES_OF_CHOICES: readonly string[] = ['double', 'single'];

export function figuresOf({ mode, player }: Omit<Game, 'seed'>, records: readonly GameRecord[]): Figures {
  const won = records.filter(({ outcome }) => outcome === 'won');
  const struck = records.filter(({ firstBlow }) => firstBlow !== undefined);
  const blowAt = (share: number): number | null => quantile(struck, ({ firstBlow = 0 }) => firstBlow, share);
  const figures = {
    name: `${mode} ${player}`,
    ...outcomesOf(records),
    earned: quantile(records, ({ earned }) => earned, 0.5),
    spent: quantile(records, ({ spent }) => spent, 0.5),
    noChoice: quantile(records, ({ noChoice }) => noChoice, 0.9),
    noPurchase: quantile(records, ({ noPurchase }) => noPurchase, 0.9),
    firstBlow: blowAt(0.5),
    firstBlows: struck.length ? ([blowAt(0), blowAt(1)] as Range) : null,
    close: won.length ? rounded(won.filter(({ lowestDoor }) => lowestDoor < 0.5).length / won.length, 2) : null,
  };

  const aims = AIMS[mode];
  const misses: string[] = [];
  const check = (name: string, figure: number | null, range?: Range): void => checkRange(misses, name, figure, range);
  check('undecided', figures.undecided, [0, MOST_UNDECIDED]);
  if (aims && (player === 'steady' || player === 'beginner')) check('wins', figures.value, aims[player]);
  if (player === 'beginner') check('lost in', figures.lostMinutes, aims?.beginnersEnd);
  if (player === 'steady') {
    check('minutes', figures.minutes, aims?.minutes);
    checkHouses(misses, figures, leastInSight(mode));
  }
  if (player.endsWith('-first')) check('wins', figures.value, PLAN_WINS);
  if (player.startsWith('only-')) check('wins', figures.value, ONE_THING_WINS);
  if (player === 'idler') {
    check('wins', figures.value, [0, 0]);
    check('longest game', quantile(records, minutesOf, 1, 1), [0, IDLE_MINUTES]);
  }
  if (player === 'steady' && MODES_OF_CHOICES.includes(mode)) {
    check('no choice', figures.noChoice, [0, LONGEST_WITHOUT_CHOICE]);
    // A ghost that goes to an empty room first finds its door open, so the latest blows are late on any map.
    check('first blow', figures.firstBlow, FIRST_BLOW);
    check('earliest blow', blowAt(0), FIRST_BLOW);
    check('close', figures.close, CLOSE_WINS);
  }
  return { ...figures, misses };
}

/** A table for people to read. */
export function tableOf(all: readonly Figures[]): string {
  const table = laidOut(all, {
    earned: ({ earned }) => earned,
    spent: ({ spent }) => spent,
    'no choice': ({ noChoice }) => noChoice,
    'no purchase': ({ noPurchase }) => noPurchase,
    'first blow': ({ firstBlow, firstBlows }) => firstBlows && `${firstBlow} (${firstBlows.join('–')})`,
    close: ({ close }) => percent(close),
  });
  return [
    ...table,
    '',
    'Lengths, in minutes, and coins are medians. "Close" is the share of the wins with the own door below half.',
    `"No choice" and "no purchase" are the longest seconds within the first ${CHOICE_SECONDS / 60} minutes, for nine games of ten.`,
    ...NOTES,
    tallyOf(all),
    ...unseenTable(all),
  ].join('\n');
}
