import { GuideMgr } from '../../app/guide/GuideMgr';
import { stage } from '../../engine/Stage';
import type { Node } from '../../engine/tree/Node';
import type { Box, Screen } from '../roomView';
import type { Scene } from '../Scene';

/** The screen of a running game, with what its HUD has over the field now. */
export function screenOf({ ui, plates }: Scene): Screen {
  const { width, height } = stage;
  const lowest = Math.min(...plates.top.filter(isShown).map(boxOf).map(lowerEdge));
  const { card } = GuideMgr.inst;
  const lower = [...plates.lower.filter(isShown), ...(card ? [card] : [])];
  const others = [...buttonsIn(ui).flatMap(boxesOf), ...lower.map(boxOf)];
  return {
    width,
    height,
    top: height / 2 - lowest,
    buttons: others.filter((box) => lowerEdge(box) < lowest),
  };
}

export function boxOf(node: Node): Box {
  const { width, height, anchorX, anchorY } = node;
  const { x, y } = node.toWorld({ x: (0.5 - anchorX) * width, y: (0.5 - anchorY) * height });
  return { x: x - stage.width / 2, y: y - stage.height / 2, width, height };
}

function buttonsIn(node: Node): Node[] {
  if (!node.active) return [];
  return node.hears('touchend') ? [node] : node.children.flatMap(buttonsIn);
}

/** A caption may reach beyond its button. */
function boxesOf(button: Node): Box[] {
  const box = boxOf(button);
  const isBeyond = ({ x, y, width, height }: Box): boolean =>
    Math.abs(x - box.x) > (box.width - width) / 2 || Math.abs(y - box.y) > (box.height - height) / 2;
  return [box, ...button.children.filter(isShown).map(boxOf).filter(isBeyond)];
}

const isShown = ({ active }: Node): boolean => active;
const lowerEdge = ({ y, height }: Box): number => y - height / 2;
