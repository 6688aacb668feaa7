import { TOP_LEVEL } from './ghosts';
import { at, type Curve, type RowFor, upTo } from './numbers';

/** What makes the waves of one mode. Their ghosts climb evenly from level 1 to the top. */
export interface Waves {
  readonly count: number;
  /** From one wave to the next. */
  readonly seconds: number;
  /** The level of the last ones, if not the usual top. */
  readonly topLevel?: number;
  /** How many come, by wave. */
  readonly ghosts: Curve;
  /** Every so many waves is a big one, with half as many ghosts again and a card for the player. */
  readonly bigEvery?: number;
  /** Every so many waves has super ghosts instead, which strike 1.8 times as hard, online 1.5. */
  readonly superEvery?: number;
  /** What they pay into the player's purse, if not the usual rate. */
  readonly coinsAMinute?: number;
}

const BIG_WAVE_SIZE = 1.5;

/**
 * What a game pays into the player's purse. Modes without waves pay a sum that is built in: this rate is more than half
 * of the best of theirs, so that none is worth farming.
 */
const COINS_A_MINUTE = 3.4;
/** The countdown and the fight after the last wave. */
const MINUTES_BESIDE_WAVES = 1;
/** Whoever falls to the first wave is paid for no more than this, or it would pay best to lose at once. */
const MINUTES_TO_FALL = 0.6;

export function waves({
  count,
  seconds,
  topLevel = TOP_LEVEL,
  ghosts,
  bigEvery = Infinity,
  superEvery = Infinity,
  coinsAMinute = COINS_A_MINUTE,
}: Waves): RowFor<'clone_setting_single'>[] {
  const longest = (count * seconds) / 60 + MINUTES_BESIDE_WAVES;
  return upTo(count).map((wave) => {
    const isSuper = wave % superEvery === 0;
    const isBig = wave % bigEvery === 0;
    const minutes = MINUTES_TO_FALL + ((longest - MINUTES_TO_FALL) * (wave - 1)) / (count - 1);
    return {
      id: wave,
      time: seconds,
      boss_num: Math.round(at(ghosts, wave) * (isBig && !isSuper ? BIG_WAVE_SIZE : 1)),
      boss_level: 1 + Math.floor(((wave - 1) * topLevel) / count),
      if_super: Number(isSuper),
      if_dabo: Number(isBig),
      end_num: Math.round(coinsAMinute * minutes),
    };
  });
}
