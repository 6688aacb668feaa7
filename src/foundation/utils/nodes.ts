import type { Frame } from '../../engine/assets/Frame';
import { Sprite } from '../../engine/picture/Sprite';
import { Label } from '../../engine/text/Label';
import type { Touch } from '../../engine/touch/Touch';
import type { Point } from '../../engine/tree/geometry';
import type { Node } from '../../engine/tree/Node';
import { stopTweens, tween } from '../../engine/tween/tween';

type Missing = null | undefined;

const ANCHOR: Readonly<Point> = { x: 0, y: 0 };
/** Seconds that a node shakes, about. */
const SHAKE_TIME = 3;

/** Where a node's anchor is on the screen, seen from its lower left corner. */
export function localConvertWorldPointAR(node: Node): Point;
export function localConvertWorldPointAR(node: Node | Missing): Point | undefined;
export function localConvertWorldPointAR(node: Node | Missing): Point | undefined {
  return node?.toWorld(ANCHOR);
}

/** A place on the screen, seen from a node's anchor. */
export function worldConvertLocalPointAR(node: Node, point: Readonly<Point>): Point;
export function worldConvertLocalPointAR(node: Node | Missing, point: Readonly<Point>): Point | undefined;
export function worldConvertLocalPointAR(node: Node | Missing, point: Readonly<Point>): Point | undefined {
  return node?.toLocal(point);
}

/** Where one node's anchor is, seen from another's. */
export function convetOtherNodeSpaceAR(from: Node | Missing, to: Node | Missing): Point | undefined {
  return from ? to?.toLocal(from.toWorld(ANCHOR)) : undefined;
}

export function toccWorld(node: Node, point: Readonly<Point>): Point {
  return node.toWorld(point);
}

export function toccLocal(node: Node, point: Readonly<Point>): Point {
  return node.toLocal(point);
}

export function setLabelText(node: Node | Missing, value: number | string | Missing): void {
  const label = node?.get(Label);
  if (label && value !== null && value !== undefined) label.text = String(value);
  else if (!label) warnOfNothing(value);
}

/** Without a frame the node shows nothing. */
export function setFrame(node: Node | Missing, frame: Frame | Missing): void {
  const sprite = node?.get(Sprite);
  if (sprite) sprite.frame = frame ?? null;
  else warnOfNothing(frame);
}

function warnOfNothing(value: unknown): void {
  if (value === null || value === undefined) console.warn('Utils:setSpriteFrame Null!');
}

export function setLabeOutline(node: Node | Missing, color: number): void {
  const label = node?.get(Label);
  if (label?.outline) label.outline = { ...label.outline, color };
}

/** Shows or hides a button's red dot. */
export function setBtnDot(node: Node | Missing, visible: boolean): void {
  const dot = node?.child('imgDot');
  if (dot) dot.active = visible;
}

/** Whether the finger hasn't moved. */
export function seeTouchAsClick(touch: Touch): boolean {
  return touch.x === touch.startX && touch.y === touch.startY;
}

/** Touches on the node also reach what lies below it. */
export function setTouchThrough(node: Node): void {
  node.touchThrough = true;
}

export function shake(node: Node, step = 0.15, rest = 0, amplitude = 5): void {
  wag(node, step, rest, amplitude, Math.ceil(SHAKE_TIME / (4 * step)));
}

export function shakeLoop(node: Node, step = 0.15): void {
  wag(node, step, 0, 5, Number.POSITIVE_INFINITY);
}

function wag(node: Node, step: number, rest: number, amplitude: number, times: number): void {
  stopTweens(node);
  const motion = tween(node);
  for (const angle of [amplitude, rest, -amplitude, rest]) motion.to(step, { angle });
  motion.repeat(times).start();
}
