/*
 * Checks the helpers gathered in `CompUtils` against real nodes, some built by hand and some from
 * prefab data. The tests write through one helper and read back through another or straight from
 * the component. They cover what happens with missing nodes, missing parts and repeated calls, as
 * callers don't check for these first.
 */
import { expect, test, vi } from 'vitest';
import { instantiate } from '../../engine/assets/instantiate';
import { Sprite } from '../../engine/picture/Sprite';
import { registerEngine } from '../../engine/register';
import { Label } from '../../engine/text/Label';
import { Node } from '../../engine/tree/Node';
import { CompUtils, TRANSFORM_TYPE, WIDGET_TYPE } from './CompUtils';

// The prefabs below name their parts as text, such as 'Label', so the types must be registered
// before `instantiate` runs.
registerEngine();

test('a text takes numbers and nothing, on a rich text before a label', () => {
  const node = new Node();
  // There is no text on the node yet, so this call must pass without an error.
  CompUtils.setLabel(node, 7);
  node.addComponent(Label);
  expect([CompUtils.setLabel(node, 7), CompUtils.getLabel(node)]).toEqual([undefined, '7']);
  CompUtils.setLabel(node, null);
  CompUtils.setLabel(null, 'x');
  expect(CompUtils.getLabel(node)).toBe('');
  const both = instantiate({ name: 'both', parts: [{ type: 'Label' }, { type: 'RichText' }] });
  // Zero must show as '0': only null and undefined become an empty text.
  CompUtils.setLabel(both, 0);
  expect([CompUtils.getLabel(both), both.get(Label)?.text]).toEqual(['0', '']);
});

test('grey reaches a button and its direct children, and goes without a trace', () => {
  const button = instantiate({
    name: 'button',
    parts: [{ type: 'Sprite' }],
    children: [
      { name: 'title', color: 0x00ff00, parts: [{ type: 'Label' }] },
      { name: 'box', children: [{ name: 'icon', parts: [{ type: 'Sprite' }] }] },
    ],
  });
  const title = button.child('title') as Node;
  const look = (): unknown[] => [button.get(Sprite)?.grey, title.get(Label)?.grey, title.color];
  const colourful = look();
  CompUtils.setSprGrey(button, true);
  expect(look()).toEqual([true, ...colourful.slice(1)]);
  // Greying twice must not lose the original look: a single call with false brings it back.
  for (let i = 0; i < 2; i++) CompUtils.setNodeGrey(button, true);
  expect(look()).toEqual([true, true, 0x00ff00]);
  expect(button.find('box/icon')?.get(Sprite)?.grey).toBe(false);
  CompUtils.setNodeGrey(button, false);
  expect(look()).toEqual(colourful);

  // A colour that is set while the text is grey must appear once the grey is gone.
  CompUtils.setNodeGrey(button, true);
  CompUtils.setLabColor(title, '#0000FF');
  CompUtils.setNodeGrey(button, false);
  expect(look()).toEqual([false, false, 0x0000ff]);
});

test('sides, sizes and anchors go by their kind', () => {
  const node = instantiate({ name: 'panel', parts: [{ type: 'Widget', left: 5 }] });
  CompUtils.setWidget(node, WIDGET_TYPE.right, 8);
  // The sides count top, bottom, right, left: 8 was set on the right, and 5 comes from the prefab.
  expect([0, 1, 2, 3].map((side) => CompUtils.getWidget(node, side))).toEqual([null, null, 8, 5]);
  CompUtils.setTransform(node, TRANSFORM_TYPE.size, { width: 30, height: 20 });
  // Changes the height alone, so the size reads 30 by 10 afterwards.
  CompUtils.setTransform(node, TRANSFORM_TYPE.height, 10);
  CompUtils.setTransform(node, TRANSFORM_TYPE.anchor, { x: 0, y: 1 });
  const kinds = [0, 1, 2, 3, 4, 5];
  expect(kinds.map((kind) => CompUtils.getTransform(node, kind))).toEqual([
    30,
    10,
    0,
    1,
    { width: 30, height: 10 },
    { x: 0, y: 1 },
  ]);
});

test('a missing part is told, a missing node is not', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  CompUtils.setEditBoxString(undefined, 'x');
  expect(warn).not.toHaveBeenCalled();
  CompUtils.setEditBoxString(new Node('name'), 'x');
  expect(warn.mock.calls).toEqual([['节点“name”没有输入框']]);
  warn.mockRestore();
});
