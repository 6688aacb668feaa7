/** The ad at the bottom of a running game: how much of the screen it takes, in design pixels. The HUD makes way for it. */
export const gameAd = { height: 0 };
