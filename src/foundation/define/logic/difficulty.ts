/** The difficulties that players vote on, in the order in which they are shown. */
export const GAME_HARD_LIST = [1, 2, 3, 4, 5] as const;

/** What a difficulty makes of the monsters' hit points, per 1024. The last one is hell. */
export const GAME_HARD_INFO = {
  1: { id: 1, param: 768 },
  2: { id: 2, param: 1024 },
  3: { id: 3, param: 1536 },
  4: { id: 4, param: 2048 },
  5: { id: 5, param: 10240 },
} as const;

/** What a vote can carry. */
export const GAME_HARD_VOTES: readonly number[] = Object.values(GAME_HARD_INFO).map(({ param }) => param);

/** Seconds that players have to vote. */
export const GAME_HARD_TIME = 10;
