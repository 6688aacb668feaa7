import { expect, test } from 'vitest';
import { pass } from '../../../tests/support/frames';
import { stage } from '../../engine/Stage';
import { Node } from '../../engine/tree/Node';
import { FadeIn } from './FadeIn';

test('short appearances are never seen and do not add up, also after a long one', () => {
  const node = new Node('veil');
  node.addComponent(FadeIn).delay = 0.2;
  stage.open(node);
  pass(0.5);
  expect(node.opacity).toBe(255);

  for (let i = 0; i < 3; i++) {
    node.active = false;
    node.active = true;
    pass(0.15);
    expect(node.opacity).toBe(0);
  }
  pass(0.3);
  expect(node.opacity).toBe(255);
});
