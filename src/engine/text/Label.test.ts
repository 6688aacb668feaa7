/*
 * Checks how a label breaks, sizes, shortens and aligns its text, by reading the finished layout
 * and the node's size. Labels are mostly built from plain data by `make` and put into a root of
 * their own, and later changes to text, overflow or node must show in the next reading without any
 * further call. The expected numbers rest on simple letter widths, so they can be worked out by
 * hand.
 */
import { expect, test } from 'vitest';
import { instantiate } from '../assets/instantiate';
import { registerEngine } from '../register';
import { Node } from '../tree/Node';
import { Root } from '../tree/Root';
import { Label } from './Label';
import type { TextStyle } from './Writing';

registerEngine();

/** Here a Chinese letter is as wide as its size and any other half as wide. */
function make(properties: object, node: object = {}): Label {
  const made = instantiate({ name: 'text', ...node, parts: [{ type: 'Label', ...properties }] });
  new Root().add(made);
  return made.get(Label) as Label;
}

/**
 * Pieces that aren't text count as empty, and a label without a layout has no lines.
 */
const lines = ({ layout }: Label): string[] =>
  layout?.lines.map(({ pieces }) => pieces.map((piece) => ('text' in piece ? piece.text : '')).join('')) ?? [];

const size = (label: Label): number => {
  const piece = label.layout?.lines[0]?.pieces[0] as { style: TextStyle };
  return piece.style.size;
};

test.each([
  ['看你逃跑，快', ['看你', '逃跑，快']],
  ['先躺下，睡吧', ['先躺下，', '睡吧']],
  ['一二三四五，六', ['一二三四', '五，六']],
  ['一二三四（五）', ['一二三四', '（五）']],
  ['是 sleepy cat', ['是 sleepy', 'cat']],
  ['abcdefghijklm', ['abcdefghij', 'klm']],
  ['一二三四100%', ['一二三四', '100%']],
  ['一\n二\r\n\n三', ['一', '二', '', '三']],
  ['一二👨‍👩‍👧三', ['一二', '👨‍👩‍👧三']],
])('%j breaks where it may', (text, broken) => {
  // A line has room for 50 / 10 = 5 Chinese letters or 10 others. The height of 7 is there to be
  // replaced by 12 for each line.
  const label = make({ text, overflow: 'wrap', size: 10, lineHeight: 12 }, { width: 50, height: 7 });
  expect(lines(label)).toEqual(broken);
  expect([label.node.width, label.node.height]).toEqual([50, broken.length * 12]);
});

test('a node takes the size of its text, whenever one of them changes', () => {
  const label = make({ text: '一二', size: 10, lineHeight: 12 }, { width: 500 });
  expect([label.node.width, label.node.height]).toEqual([20, 12]);
  label.text = '一二\n三四五';
  expect([label.node.width, label.node.height]).toEqual([30, 24]);
  label.overflow = 'wrap';
  // One letter to a line makes five lines of 12. An empty text still keeps the height of one.
  label.node.width = 10;
  expect(label.node.height).toBe(60);
  label.text = '';
  expect(label.node.height).toBe(12);
});

test('a label that is made in a running tree leaves its node as it is until it has a text', () => {
  const node = new Root().add(new Node());
  node.setSize(100, 40);
  const label = node.addComponent(Label);
  // Set before there is any text, as the `none` it starts with would give the node the text's
  // size.
  label.overflow = 'shrink';
  label.text = '一二三四五六七八九十';
  expect([node.width, node.height]).toEqual([100, 40]);
});

test('letters shrink until the text fits, and what is still too much is left out', () => {
  const button = { width: 100, height: 30 };
  const shrinking = { overflow: 'shrink', size: 30, outline: { color: 1, width: 6 } };
  const label = make({ ...shrinking, text: '一二三' }, button);
  expect(size(label)).toBe(30);
  // Five letters fit 100 at size 20, and the outline shrinks along with them: 6 * 20 / 30 = 4.
  label.text = '一二三四五';
  expect([size(label), lines(label), label.node.width]).toEqual([20, ['一二三四五'], 100]);
  expect(label.layout?.lines[0]?.pieces[0]).toMatchObject({ style: { outline: { color: 1, width: 4 } } });
  // Ten letters would need size 10, but 18 is the smallest. There five of them take 90 and the
  // dots 9, which just fits.
  label.text = '一二三四五六七八九十';
  expect([size(label), lines(label)]).toEqual([18, ['一二三四五…']]);
  // Nine digits take 99 at size 22, so none has to go.
  label.text = '999999999';
  expect(lines(label)).toEqual(['999999999']);
  label.text = '一二三四五六七八九十';
  // With room for several lines the text may break. At 23 four letters would still fit the width
  // with 92, so it is the height of three lines that forces 22.
  label.node.setSize(100, 80);
  expect([size(label), lines(label)]).toEqual([22, ['一二三四', '五六七', '八九十']]);
  // Clipping keeps the full size, where two lines of three letters have room. The rest goes
  // without dots.
  label.overflow = 'clip';
  expect([size(label), lines(label)]).toEqual([30, ['一二三', '四五六']]);
});

test.each([
  ['Tom Featherstonehaugh', 'Tom Feathe…'],
  ['Tom Brightwell-Smith', 'Tom Bright…'],
  ['🌸Butterflyprincess', '🌸Butterfl…'],
  ['Tom F', 'Tom F'],
])('of %j a line shows as much as it has room for, and tells that there is more', (text, shown) => {
  // At 18, the smallest size, the dots leave room for ten half-wide letters. The flower takes the
  // place of two, and the cut may fall inside a word.
  const label = make({ text, overflow: 'shrink', size: 23 }, { width: 100, height: 29 });
  expect(lines(label)).toEqual([shown]);
});

test('a text stands where it is aligned, in its node and among its lines', () => {
  const label = make({ text: '一\n二三', size: 10, lineHeight: 10, overflow: 'clip' }, { width: 100, height: 60 });
  // The text is 20 by 20 in a node of 100 by 60, so centred it begins at 40, 20. Its first line is
  // 10 wide and stands 5 in from the text's own left edge.
  const place = (): unknown[] => [label.left, label.top, label.layout?.lines[0]?.pieces[0]?.x];
  expect(place()).toEqual([40, 20, 5]);
  Object.assign(label, { alignX: 'right' });
  expect(place()).toEqual([80, 20, 10]);
  Object.assign(label, { alignX: 'left' });
  expect(place()).toEqual([0, 20, 0]);
});
