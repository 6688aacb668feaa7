/*
 * Checks which places at a screen's side an ad may take, with a dialog built from real nodes and
 * attached to the stage.
 */
import { expect, test } from 'vitest';
import { stage } from '../../engine/Stage';
import { Label } from '../../engine/text/Label';
import { InputBlocker } from '../../engine/touch/InputBlocker';
import { Node } from '../../engine/tree/Node';
import type { BaseView } from '../../ui/views/BaseView';
import { coversContent } from './roomBelow';

function box(width: number, height: number, x: number, y: number): Node {
  const node = new Node();
  node.setSize(width, height);
  node.setPosition(x, y);
  return node;
}

/** A dialog in the middle of the screen, with a button and a text below it. */
function dialog(): BaseView {
  const node = box(720, 1280, 360, 640);
  const panel = box(580, 720, 0, 60);
  // The blocker is what makes this node count as a panel, just as the listener below makes a
  // button.
  panel.addComponent(InputBlocker);
  const button = box(240, 92, 0, -374);
  button.on('touchend', () => {});
  const text = box(300, 40, 0, -500);
  text.addComponent(Label).text = '看看再说';
  for (const child of [panel, button, text]) node.add(child);
  stage.root.add(node);
  return { node } as BaseView;
}

// From the top of a 1280 high screen, the panel spans 220 to 940, the button 968 to 1060 and the
// text 1120 to 1160. An ad at 50 ends at 210, just above the panel.
test.each([
  ["the panel's corner", 30, 250, true],
  ['the wall above the panel', 30, 50, false],
  ['the place beside the button', 30, 950, false],
  ['the button', 200, 950, true],
  ['the text', 260, 1070, true],
])('an ad at the side over %s', (_, left, top, covers) => {
  expect(coversContent(dialog(), { left, top, width: 122, height: 160 })).toBe(covers);
});
