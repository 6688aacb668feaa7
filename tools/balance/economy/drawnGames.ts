import { random } from '../../../src/foundation/utils/random';
import { type Outcome, outcomeOf } from '../../../src/menus/results/outcome';
import { MapMgr } from '../../../src/offline/map/MapMgr';
import { chooseMode, MODES } from '../../../src/offline/namedModes';
import { GhostMgr } from '../../../src/tables/GhostMgr';

/** Games that aren't played: how one ends is drawn, and the results work out what it pays. */

/** As `npm run balance -- steady` prints them. Copy them anew when a mode has been tuned. */
export const STEADY = {
  double: { wins: 0.62, wonIn: 6.6, lostIn: 8.8 },
  dance: { wins: 0.67, wonIn: 5.6, lostIn: 8.1 },
  single: { wins: 0.69, wonIn: 13.2, lostIn: 13.1 },
  join: { wins: 0.45, wonIn: 6, lostIn: 5.4 },
  egg: { wins: 0.48, wonIn: 9.6, lostIn: 8.1 },
  insider: { wins: 0.37, wonIn: 8.1, lostIn: 8.2 },
  king: { wins: 0.38, wonIn: 6.7, lostIn: 5.7 },
  hunter: { wins: 0.82, wonIn: 6.9, lostIn: 4.6 },
  dream: { wins: 0.5, wonIn: 11.1, lostIn: 10.2 },
  boss: { wins: 0.28, wonIn: 20.9, lostIn: 20.4 },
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
  if (map.hasWaves) {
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
