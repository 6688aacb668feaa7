import { random } from '../../../src/foundation/utils/random';
import { type Outcome, outcomeOf } from '../../../src/menus/results/outcome';
import { MapMgr } from '../../../src/offline/map/MapMgr';
import { chooseMode, MODES } from '../../../src/offline/namedModes';
import { GhostMgr } from '../../../src/tables/GhostMgr';

/** Games that aren't played: how one ends is drawn, and the results work out what it pays. */

/** As `npm run balance -- steady` prints them. Copy them anew when a mode has been tuned. */
export const STEADY = {
  double: { wins: 0.7, wonIn: 6.8, lostIn: 9.2 },
  dance: { wins: 0.68, wonIn: 6.1, lostIn: 6.9 },
  single: { wins: 0.73, wonIn: 7.4, lostIn: 7.4 },
  join: { wins: 0.48, wonIn: 5.3, lostIn: 6.4 },
  egg: { wins: 0.56, wonIn: 8.6, lostIn: 7.4 },
  insider: { wins: 0.37, wonIn: 7.9, lostIn: 8.5 },
  king: { wins: 0.47, wonIn: 9.4, lostIn: 7.1 },
  hunter: { wins: 0.8, wonIn: 7.2, lostIn: 5.5 },
  dream: { wins: 0.37, wonIn: 11.3, lostIn: 10.3 },
  boss: { wins: 0.33, wonIn: 12.7, lostIn: 11.8 },
} as const;

/** Neither the tutorial nor the second dream, which is played for its story: even its ending pays as a loss. */
export type DailyMode = keyof typeof STEADY;

export const DAILY_MODES = Object.keys(STEADY) as DailyMode[];

/** A lost game is up to this share shorter or longer than the usual one. */
const SPREAD = 0.25;
const GAMES_FOR_A_RATE = 4000;

export function drawGame(mode: DailyMode): Outcome & { readonly minutes: number } {
  const { wins, wonIn, lostIn } = STEADY[mode];
  const isWin = random() < wins;
  let minutes = isWin ? wonIn : lostIn * (1 + SPREAD * (2 * random() - 1));
  const map = MapMgr.inst;
  map.reset();
  chooseMode(map, MODES[mode]);
  GhostMgr.inst.init();
  if (map.traits.hasWaves) {
    minutes = Math.min(minutes, wonIn);
    const lastWave = GhostMgr.inst.getSingleLastLevelConfig()?.id ?? 1;
    map.waves.singleLevel = Math.ceil((minutes / wonIn) * lastWave);
  }
  return { ...outcomeOf(map, isWin), minutes };
}

export function coinsAMinute(mode: DailyMode): number {
  let coins = 0;
  let minutes = 0;
  for (let n = 0; n < GAMES_FOR_A_RATE; n++) {
    const game = drawGame(mode);
    coins += game.coin;
    minutes += game.minutes;
  }
  return coins / minutes;
}
