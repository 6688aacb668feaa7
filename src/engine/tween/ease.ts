import { Easing } from '@tweenjs/tween.js';

export type Ease = (amount: number) => number;

/** The curves that the game moves by, as the style guide names them. */
export const ease = {
  linear: Easing.Linear.None,
  quadIn: Easing.Quadratic.In,
  quadOut: Easing.Quadratic.Out,
  cubicIn: Easing.Cubic.In,
  cubicOut: Easing.Cubic.Out,
  sineIn: Easing.Sinusoidal.In,
  sineOut: Easing.Sinusoidal.Out,
  sineInOut: Easing.Sinusoidal.InOut,
  backIn: Easing.Back.In,
  backOut: Easing.Back.Out,
} as const;
