/*
 * Runs RichText end to end, from marked source to finished layout. `make` builds a component in a
 * small tree, and `read` boils its layout down to nested arrays that the tables can compare. Later
 * tests also check piece positions and the size given to the node.
 */
import { expect, test } from 'vitest';
import type { Frame } from '../assets/Frame';
import { Node } from '../tree/Node';
import { Root } from '../tree/Root';
import { RichText } from './RichText';

/**
 * The text is assigned last: until there are words the setters arrange nothing, so the first
 * layout already has every property. `properties` may override the size of 10.
 */
function make(text: string, properties: object = {}): RichText {
  return Object.assign(new Root().add(new Node()).addComponent(RichText), { size: 10, ...properties, text });
}

/** Every line as its letters, each piece with what is special about it. */
function read(rich: RichText): unknown[][] {
  const lines = rich.layout?.lines ?? [];
  return lines.map(({ pieces }) =>
    pieces.map((piece) => {
      if ('frame' in piece) return piece.frame.name;
      const { size, ...look } = piece.style;
      // Size 10 is what `make` sets, so only a differing size counts as special.
      const special = size === 10 ? look : { size, ...look };
      return Object.keys(special).length ? [piece.text, special] : piece.text;
    }),
  );
}

// A closing mark removes the latest open one of its name, so in `<b>一<i>二</b>三` the last letter
// stays italic. A known mark with an unreadable value, like `<color=red>`, vanishes without
// effect, while `<ghost>` stays as text.
test.each<[string, unknown[]]>([
  ['一<b>二<i>三</i></b>四', ['一', ['二', { bold: true }], ['三', { bold: true, italic: true }], '四']],
  [
    '<color=#ff0000>一</color><color="#0f0">二</color>',
    [
      ['一', { color: 0xff0000 }],
      ['二', { color: 0xff00 }],
    ],
  ],
  [
    "<size='30'>一<size=20>二</size>三</size>",
    [
      ['一', { size: 30 }],
      ['二', { size: 20 }],
      ['三', { size: 30 }],
    ],
  ],
  ["<outline color='#000001' width=2>一</outline>", [['一', { outline: { color: 1, width: 2 } }]]],
  [
    '<b>一<i>二</b>三',
    [
      ['一', { bold: true }],
      ['二', { bold: true, italic: true }],
      ['三', { italic: true }],
    ],
  ],
  ['</b>一<b>二', ['一', ['二', { bold: true }]]],
  ['<color=red>一</color><size=x>二', ['一', '二']],
  ['<ghost>a < b && c > d</ghost> <3 <b', ['<ghost>a < b && c > d</ghost> <3 <b']],
  ['&lt;b&gt; &amp;lt; &nbsp; &', ['<b> &lt; &nbsp; &']],
])('%s', (text, pieces) => {
  expect(read(make(text))).toEqual([pieces]);
});

test.each(['<b>x', "<img src='a'/>", '&lt;b&gt;', '</color>', '&amp;amp;', 'a & b < c'])(
  'the name %s shows as typed',
  (name) => {
    // Unescaped, the name `</color>` would end the colour around it; the `!` shows that the real
    // closing mark still works.
    const rich = make(`<color=#ffffff>${RichText.escape(name)}</color>!`);
    expect(read(rich)).toEqual([[[name, { color: 0xffffff }], '!']]);
  },
);

test('pictures stand in the line, as high as it, and unknown ones leave no gap', () => {
  const page = { image: null, density: 1 };
  const coin: Frame = {
    name: 'coin',
    page,
    rect: { x: 0, y: 0, width: 80, height: 40 },
    width: 80,
    height: 40,
    trimX: 0,
    trimY: 0,
  };
  const pictures = new Map([['ui/coin', coin]]);
  const rich = make("一<img src='ui/coin'/><img src=ui/coin/><img src='none'/><img>二", { lineHeight: 20, pictures });
  expect(read(rich)).toEqual([['一', 'coin', 'coin', '二']]);
  // The height is the line's 20, and the 80 by 40 frame keeps its proportions: 80 / 40 * 20 = 40
  // wide.
  expect(rich.layout?.lines[0]?.pieces[1]).toMatchObject({ x: 10, y: 0, width: 40, height: 20 });
  expect([rich.node.width, rich.node.height]).toEqual([100, 20]);
});

test('lines break at the longest width, and words go on through marks', () => {
  const rich = make('一二 sle<b>epy</b><br/>三', { maxWidth: 45, lineHeight: 12 });
  // 一二 takes 20 and sleepy 30, too much for 45. The bold mark splits the word into two pieces but
  // offers no break.
  expect(read(rich)).toEqual([['一二'], ['sle', ['epy', { bold: true }]], ['三']]);
  expect([rich.node.width, rich.node.height]).toEqual([30, 36]);
  rich.text = '<size=30>一</size>二';
  // Letters larger than `lineHeight` raise their line: max(12, 30) = 30.
  expect(rich.node.height).toBe(30);
});
