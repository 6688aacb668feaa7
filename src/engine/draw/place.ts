import type { Container } from 'pixi.js';
import type { Node } from '../tree/Node';

const RAD = -Math.PI / 180;
/** Pixi's mark for a container whose colour or transparency has to be worked out again. */
const COLOUR_CHANGED = 1;

/** The node's place, turn, scale and opacity as Pixi wants them: there y points down and angles run clockwise. */
export function place(view: Container, node: Node): void {
  if (!node.stale) return;
  node.stale = false;
  const m = view.localTransform;
  const turn = node.angle * RAD;
  const c = turn ? Math.cos(turn) * node.effectScale : node.effectScale;
  const s = turn ? Math.sin(turn) * node.effectScale : 0;
  m.a = c * node.scaleX;
  m.b = s * node.scaleX;
  m.c = -s * node.scaleY;
  m.d = c * node.scaleY;
  m.tx = node.x;
  m.ty = -node.y;
  const alpha = node.opacity / 255;
  if (alpha === view.localAlpha) return;
  view.localAlpha = alpha;
  view._updateFlags |= COLOUR_CHANGED;
}
