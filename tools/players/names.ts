/** The scripted players. The list stands alone, so that a command can read it without loading the game. */
export const PLAYER_NAMES = [
  'steady',
  'beginner',
  'income-first',
  'door-first',
  'cannons-first',
  'only-bed',
  'only-door',
  'only-cannons',
  'idler',
] as const;

export type PlayerName = (typeof PLAYER_NAMES)[number];
