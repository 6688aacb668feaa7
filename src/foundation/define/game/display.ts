/** The animations of a sleeper. */
export const ROLE_ANI = {
  IDLE: 'idle',
  WALK: 'walk',
  SLEEP: 'sleep',
  DANCE: 'dance',
} as const;

/** Pixels between a sleeper and the vehicle below. */
export const ROLE_OFFSETY = 50;

/** The player is warned when their door has this share of its hit points left. */
export const HP_WARNING = 0.5;

/** The property in which an effect's node keeps the key of the pool that it came from. */
export const POOLKEY = 'poolres';
