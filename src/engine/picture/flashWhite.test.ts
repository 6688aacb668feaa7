/*
 * Checks on a sprite with a child sprite that a white flash reaches both and leaves neither white
 * afterwards.
 */
import { expect, test } from 'vitest';
import { Stage } from '../Stage';
import { Node } from '../tree/Node';
import { flashWhite } from './flashWhite';
import { Sprite } from './Sprite';

function ghost() {
  const stage = new Stage();
  const node = stage.root.add(new Node());
  const sprites = [node, node.add(new Node())].map((part) => part.addComponent(Sprite));
  return { stage, node, white: () => sprites.map((sprite) => sprite.white) };
}

test('a flash covers the whole figure, shows in the slowest frame, and ends by itself, hit after hit', () => {
  const { stage, node, white } = ghost();
  for (let hit = 0; hit < 2; hit++) {
    flashWhite(node);
    // The flash lasts 0.08, yet one long step leaves it white: the time left is tested before it
    // is counted down, so only the next step ends it.
    stage.step(1);
    expect(white()).toEqual([true, true]);
    stage.step(1);
    expect(white()).toEqual([false, false]);
  }
});

test('a figure that is put away during a flash, or hit while it is away, comes back in its colours', () => {
  const { stage, node, white } = ghost();
  flashWhite(node);
  node.remove();
  // Does nothing, as the node isn't live.
  flashWhite(node);
  stage.root.add(node);
  expect(white()).toEqual([false, false]);
});
