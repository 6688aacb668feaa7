import type { Point } from '../../engine/tree/geometry';
import { Node } from '../../engine/tree/Node';
import { ease } from '../../engine/tween/ease';
import { tween } from '../../engine/tween/tween';
import { Res } from '../../foundation/define/Const';
import { AtlasText } from '../../ui/display/AtlasText';
import { borrow, giveBack, loadSprite } from './props';

const LOOKS = {
  [Res.ADD_COIN]: { icon: 'effect/gain/coin', colour: 0xffe27a },
  [Res.ADD_ENERGY]: { icon: 'effect/gain/energy', colour: 0x9af0ff },
};

export type Gain = keyof typeof LOOKS;

/** Small, for a full room has thirty of them in every second. */
const DIGITS_SCALE = 0.7;
const ICON_WIDTH = 22;
/** Where a number begins, from its place, and how far it rises: it covers no face, and none seems to come from the machine above. */
export const BESIDE = {
  cell: { x: 0, y: 0, rise: 50 },
  bed: { x: 0, y: 64, rise: 24 },
  ghost: { x: 92, y: 50, rise: 6 },
};
const RISE_SECONDS = 0.5;
const SHRINK_SECONDS = 0.5;

/** A number with its coin or its flash, which rises from where it was earned, or spent, and vanishes. */
export function showGain(gain: Gain, amount: number, layer: Node, at: Readonly<Point>, beside = BESIDE.cell): Node {
  // Its own place is where it stands, for there it shrinks: away from faces and bars.
  const node = borrow(gain, layer, { x: at.x + beside.x, y: at.y + beside.y }, () => make(gain));
  // Some earn half a coin at a time. Beside a large sum nobody misses it.
  const showsHalf = Math.abs(amount) < 10 && amount % 0.5 === 0;
  const shown = showsHalf ? amount : Math.round(amount);
  write(node, `${amount < 0 ? '' : '+'}${shown}`);
  tween(node)
    .by(RISE_SECONDS, { y: beside.rise }, ease.quadOut)
    .to(SHRINK_SECONDS, { scale: 0 }, ease.cubicIn)
    .call(() => giveBack(node))
    .start();
  return node;
}

function make(gain: Gain): Node {
  const node = new Node(gain);
  const labNum = node.add(new Node('labNum'));
  labNum.scale = DIGITS_SCALE;
  labNum.color = LOOKS[gain].colour;
  labNum.addComponent(AtlasText).width = 17;
  loadSprite(LOOKS[gain].icon, node);
  return node;
}

/** Icon and digits together have their middle at the node's place. */
function write(node: Node, text: string): void {
  const [labNum, icon] = node.children as [Node, Node];
  const digits = labNum.get(AtlasText) as AtlasText;
  if (digits.value !== text) digits.value = text;
  const left = -(ICON_WIDTH + text.length * digits.width * DIGITS_SCALE) / 2;
  icon.x = left + ICON_WIDTH / 2;
  labNum.x = left + ICON_WIDTH - 3;
}
