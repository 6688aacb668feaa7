/** How fast a sleeper walks: pixels a second, or in the lockstep game its units of length for each one of time. */
export const VELOCITY = 300;

/** Seconds between two turns in which a sleeping computer player builds. */
export const AI_INTERVAL = 10;

/** Seconds between a computer ghost king's ghosts and, at random between these two, between his skills. */
export const AI_MAKE_GHOST_INTERVAL = 5;
export const AI_USE_SKILL_GHOST_KING_TIME_RANGE = [55, 65] as const;

/** A ghost king's attacks in store, and the seconds until he has one more. */
export const GHOST_MAX_TIMES = 3;
export const GHOST_ATTACK_TIMES_RECOVERY_CD = 5;
