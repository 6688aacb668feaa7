import { stage } from '../../../engine/Stage';
import type { Node } from '../../../engine/tree/Node';
import type { Scene } from '../Scene';
import type { Box, Screen } from '../sleepers/roomView';

/** The screen of a running game, with what its HUD has over the field now. */
export function screenOf({ ui, hud: { counters, clocks, heads, bossReward } }: Scene): Screen {
  const { width, height } = stage;
  const upper = [counters.ui.imgCoin, counters.ui.imgStamina, clocks.ui.clocks, heads.ui.heads].filter(isShown);
  const lowest = Math.min(...upper.map(boxOf).map(lowerEdge));
  const beside = [...buttonsIn(ui), ...bossReward.plates.filter(isShown)];
  return {
    width,
    height,
    top: height / 2 - lowest,
    buttons: beside.map(boxOf).filter((box) => lowerEdge(box) < lowest),
  };
}

export function boxOf(node: Node): Box {
  const { width, height, anchorX, anchorY } = node;
  const { x, y } = node.toWorld({ x: (0.5 - anchorX) * width, y: (0.5 - anchorY) * height });
  return { x: x - stage.width / 2, y: y - stage.height / 2, width, height };
}

function buttonsIn(node: Node): Node[] {
  if (!node.active) return [];
  if (!node.hears('touchend')) return node.children.flatMap(buttonsIn);
  // A caption may reach beyond its button.
  return [node, ...node.children.filter(isShown)];
}

const isShown = ({ active }: Node): boolean => active;
const lowerEdge = ({ y, height }: Box): number => y - height / 2;
