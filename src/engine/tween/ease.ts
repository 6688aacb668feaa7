import { Easing } from '@tweenjs/tween.js';

export type Ease = (amount: number) => number;

/** The curves that the game moves by, as the style guide names them. */
export const ease = {
  linear: Easing.Linear.None,
  quadIn: Easing.Quadratic.In,
  quadOut: Easing.Quadratic.Out,
  quadInOut: Easing.Quadratic.InOut,
  cubicIn: Easing.Cubic.In,
  cubicOut: Easing.Cubic.Out,
  cubicInOut: Easing.Cubic.InOut,
  sineIn: Easing.Sinusoidal.In,
  sineOut: Easing.Sinusoidal.Out,
  sineInOut: Easing.Sinusoidal.InOut,
  backIn: Easing.Back.In,
  backOut: Easing.Back.Out,
  bounceOut: Easing.Bounce.Out,
  elasticOut: Easing.Elastic.Out,
} as const;
