import type { NodeData } from '../../src/engine/assets/PrefabData';
import { type IconName, icon, mark } from './icons';
import { group } from './layout';
import { squashing } from './motion';
import { at, holding, sliced } from './nodes';
import { text } from './texts';

const TOUCHABLE = 68;

export interface CounterOptions {
  width?: number;
  /** The name of a green button at its right end, which gets more. */
  plus?: string;
  name?: string;
  iconName?: string;
}

/** How much the player has of something. `labelName` is that of the number, which the code writes. */
export function counter(labelName: string, kind: IconName, amount: string, options: CounterOptions = {}): NodeData {
  const { width = 200, plus, name = '#counter', iconName } = options;
  const [left, right] = [64 - width / 2, width / 2 - (plus ? 46 : 18)];
  // The icon overlaps the left end of the pill.
  const whole = group(
    name,
    [
      at(10, -2, sliced('_pill', 'pill', width - 20, 58)),
      at(28 - width / 2, 0, icon(kind, 64, iconName)),
      at((left + right) / 2, 0, text(labelName, amount, 'label', { size: 29, width: right - left })),
    ],
    width,
    TOUCHABLE,
  );
  if (!plus) return whole;
  return holding(whole, at(width / 2 - 27, 0, squashing(group(plus, [mark('plus')], TOUCHABLE, TOUCHABLE))));
}

/** A line of news over the game: purple for the clock, dark with a red rim for an alarm. */
export function notice(
  labelName: string,
  kind: 'clock' | 'alarm',
  words: string,
  width: number,
  name = '#notice',
): NodeData {
  return holding(
    sliced(name, `pill/${kind}`, width, 70),
    at(42 - width / 2, 3, icon(kind === 'clock' ? 'clock' : 'warning', 48)),
    at(22, 3, text(labelName, words, 'label', { width: width - 96 })),
  );
}
