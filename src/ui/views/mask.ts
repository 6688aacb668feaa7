import { Graphics } from '../../engine/picture/Graphics';
import { stage } from '../../engine/Stage';
import { InputBlocker } from '../../engine/touch/InputBlocker';
import { Node } from '../../engine/tree/Node';
import { FadeIn } from '../motions/FadeIn';
import { stretch } from './stretch';

/** The darkest colour of the night: the game has no pure black. */
const DARK = { color: 0x0c0824, alpha: 200 / 255 };
/** So many screens wide and high, so that no edge shows when the window changes its shape. */
const SPREAD = 3;

/** Darkens all that lies behind a screen and keeps touches from it. */
export function addMask(screen: Node): Node {
  const mask = screen.add(stretch(new Node('nodeGrayBg')));
  mask.siblingIndex = 0;
  mask.addComponent(InputBlocker);
  const [width, height] = [stage.width * SPREAD, stage.height * SPREAD];
  mask.addComponent(Graphics).rect(-width / 2, -height / 2, width, height, DARK);
  mask.addComponent(FadeIn);
  return mask;
}
