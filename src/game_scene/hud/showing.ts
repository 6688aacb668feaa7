import type { Node } from '../../engine/tree/Node';
import { AtlasText } from '../../ui/display/AtlasText';

/** Pixels between a counter's icon and its end. */
export const COUNTER_ROOM = 120;

/** The HUD looks at the game in every frame. What this gives passes a value on only when it isn't the last one. */
export function onChange<Value>(draw: (value: Value) => void): (value: Value) => void {
  let last: Value | symbol = Symbol();
  return (value) => {
    if (value === last) return;
    last = value;
    draw(value);
  };
}

/** Writes a number in digit pictures, which get smaller where they would be wider than `room`. */
export function writeDigits(node: Node, value: number | string, room = Infinity, fullScale = 1): void {
  const digits = node.get(AtlasText);
  if (!digits) return;
  digits.value = value;
  node.scale = Math.min(fullScale, room / (String(value).length * digits.width));
}
