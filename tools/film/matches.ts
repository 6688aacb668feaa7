/** The online matches that can be filmed, by the seat of the camera. The list stands alone, as that of the players does. */
export const FILMED_MATCHES = {
  'online-coop': 'coop',
  'online-boss': 'boss',
  'online-duel': 'duel',
  'online-ghost': 'ghost',
  'online-sleeper': 'sleeper',
} as const;

export type FilmedMatch = keyof typeof FILMED_MATCHES;

export const isFilmedMatch = (name: string): name is FilmedMatch => Object.hasOwn(FILMED_MATCHES, name);
