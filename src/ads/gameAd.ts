/** The ad at the bottom of a running game: how much of the screen it takes, in design pixels. `AboveAd` keeps it clear. */
export const gameAd = { height: 0 };
