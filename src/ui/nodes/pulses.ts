import type { Node } from '../../engine/tree/Node';
import { stopTweens, tween } from '../../engine/tween/tween';

/** Movements that go on until the node's tweens are stopped. Distances in pixels, times in seconds. */

const HOP = { height: 10, seconds: 0.3, rest: 0.5 };
const FLOATING_HEIGHT = 20;

/** The node grows and shrinks, as a button that wants to be tapped. */
export function heartBreathe(node: Node, max = 1.1, min = 0.9, period = 1.2): void {
  pulse(node, 'scale', max, min, period);
}

/** The node fades in and out. */
export function heartOpacity(node: Node, max = 80, min = 10, period = 1.2): void {
  pulse(node, 'opacity', max, min, period);
}

function pulse(node: Node, property: 'scale' | 'opacity', max: number, min: number, period: number): void {
  const step = period / 4;
  stopTweens(node);
  node[property] = (max + min) / 2;
  const middle = { [property]: node[property] };
  tween(node)
    .to(step, { [property]: max })
    .to(step, middle)
    .to(step, { [property]: min })
    .to(step, middle)
    .forever()
    .start();
}

/** A red dot hops, beside whatever else moves it. */
export function reddotJump(node: Node): void {
  const { height, seconds, rest } = HOP;
  tween(node).by(seconds, { y: height }).by(seconds, { y: -height }).delay(rest).forever().start();
}

/** Puts the dot back at the height where it belongs. */
export function reddotStopJump(node: Node, y: number): void {
  stopTweens(node);
  node.y = y;
}

/** The node turns, as the light behind a prize. */
export function loopRotate(node: Node, period = 5): void {
  node.angle = 0;
  tween(node).to(period, { angle: 360 }).set({ angle: 0 }).forever().start();
}

/** The node floats up and down. */
export function saltar(node: Node, base = 30, period = 1): void {
  stopTweens(node);
  tween(node)
    .to(period, { y: base + FLOATING_HEIGHT })
    .to(period, { y: base })
    .forever()
    .start();
}
