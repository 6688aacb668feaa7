/*
 * Builds trees from the kit's pieces, opens them on the engine's own stage and checks what a
 * player or the calling code would meet: names, positions, colours and taps. The tests go through
 * open, which needs the types registered beforehand. After a change that moves or resizes
 * something they let frames pass before measuring.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { instantiate, registerTypes } from '../../src/engine/assets/instantiate';
import type { NodeData } from '../../src/engine/assets/PrefabData';
import { ScrollView } from '../../src/engine/layout/ScrollView';
import { Sprite } from '../../src/engine/picture/Sprite';
import { registerEngine } from '../../src/engine/register';
import { stage } from '../../src/engine/Stage';
import { Label } from '../../src/engine/text/Label';
import { Component } from '../../src/engine/tree/Component';
import type { Node } from '../../src/engine/tree/Node';
import { setSprGrey } from '../../src/ui/nodes/greying';
import { setLabel } from '../../src/ui/nodes/labels';
import { setProgress } from '../../src/ui/nodes/parts';
import { registerUiEffects } from '../../src/ui/register';
import { bind, type Entries } from '../../src/ui/views/binding';
import { loadContent } from '../../tests/support/content';
import { pass } from '../../tests/support/frames';
import * as kit from '.';

// An empty AdEventComponent will do: videoButton puts a part of that type on its node, and no test
// here plays a video.
beforeAll(async () => {
  registerEngine();
  registerUiEffects();
  registerTypes({ AdEventComponent: class extends Component {} });
  await loadContent('common');
});

/**
 * Time passes before the names are bound, so the tests start from a tree that has already been
 * laid out.
 */
function open(...pieces: NodeData[]): Entries {
  const root = instantiate(kit.screen('Test', pieces));
  stage.open(root);
  pass(1);
  return bind(root);
}

/**
 * A node's own origin is its anchor, so its left edge lies anchorX times its width before that.
 * World coordinates make nodes with different parents comparable.
 */
const leftOf = (node: Node): number => node.toWorld({ x: -node.anchorX * node.width, y: 0 }).x;

test('a screen reaches the names that it gave, however deep, and none of the kit but the agreed ones', () => {
  const item = kit.card('item', 600, 150, [
    kit.cardArt('basic', [kit.icon('gem', 80, 'imgIcon'), kit.badge(1), kit.mark('lock')]),
    kit.chip('swords', '1', { labelName: 'labHurt' }),
    kit.onCorner(kit.priceButton('btnBuy', 'coin', 1, { labelName: 'labPrice' }), kit.dot()),
  ]);
  const ui = open(
    kit.backdrop(),
    kit.banner('胜利'),
    kit.counter('labCoin', 'coin', '1', { plus: 'btnAdd' }),
    kit.panel('建造', 660, 900, [
      kit.tabs(600, [{ name: 'tabOne', caption: '一', icon: 'gem' }]),
      kit.list('content', 640, 400, [item]),
      kit.row([kit.videoButton('btnVideo', '看'), kit.toggle('btnMusic'), kit.editBox('box', 200, '')]),
      kit.band(600, 120, [kit.bar('pro', 100), kit.tag('新', 'red'), kit.priceTag('key', '-1'), kit.namePlate('我')]),
    ]),
  );
  const given = 'item imgIcon labHurt btnBuy labPrice labCoin btnAdd tabOne content btnVideo btnMusic box pro';
  const agreed = ['btnClose', 'imgDot', 'imgVideo'];
  // Only the "#" names are dropped here. Those with "_" are not, so the exact list below also
  // proves that bind leaves them out.
  const reached = Object.keys(ui).filter((name) => !name.startsWith('#'));
  expect(reached.sort()).toEqual([...given.split(' '), ...agreed].sort());
});

test('icon and words stay together in the middle of a button, and inside it', () => {
  const button = open(kit.videoButton('btn', '看', { size: 'small' })).btn as Node;
  const [mark, words] = [button.child('imgVideo'), button.child('_label')] as [Node, Node];
  // The long caption forces the words to shrink: eight letters of size 31 want about 248, while
  // withFace leaves 162 - 28 - 50 = 84.
  for (const caption of ['看', '免费领取十万金币']) {
    setLabel(words, caption);
    pass(0.1);
    // The drawn width counts here, not that of the label's box. Without a layout this is NaN, and
    // the checks below fail.
    const length = Number(words.get(Label)?.layout?.width);
    const right = words.x + length / 2;
    // Icon, gap and words are centred as one: with words 84 long, 44 + 6 + 84 = 134 reaches from
    // -67 to 67, inside the button's 81.
    expect(mark.x - mark.width / 2).toBeCloseTo(-right);
    expect(mark.x + mark.width / 2).toBeLessThan(right - length);
    expect(right).toBeLessThan(button.width / 2);
  }
  // Without its icon the caption has to return to the middle; withFace had built it 25 to the
  // right.
  mark.active = false;
  pass(0.1);
  expect(words.x).toBe(0);
});

test('the code can give a disabled button all its colours back', () => {
  const button = open(kit.priceButton('btn', 'coin', 5, { state: 'disabled' })).btn as Node;
  // Read anew at each call, for the button and its icon, since greyed marks the sprites of the
  // children too.
  const grey = () => [button, button.child('_icon')].map((node) => node?.get(Sprite)?.grey);
  expect(grey()).toEqual([true, true]);
  setSprGrey(button, false);
  expect(grey()).toEqual([false, false]);
});

test('bars and lists work wherever they are put, and a list takes what the code adds', () => {
  const cell = kit.card('_cell', 100, 100, []);
  const grid = kit.list('content', 400, 300, [cell], { columns: 3, gap: 0, fade: false });
  const ui = open(kit.column([kit.bar('one', 200), kit.bar('two', 200), grid]));
  setProgress(ui.two, 0.5);
  expect([ui.one, ui.two].map((bar) => bar?.child('_fill')?.width)).toEqual([200, 100]);

  const content = ui.content as Node;
  const view = content.parent as Node;
  // One row of 100 fits into the 300 of the view, so there is nothing to scroll yet.
  expect(view.find('_track/_bar')?.active).toBe(false);
  // Starts at 1 because the list already holds one cell; 15 cells make five rows.
  for (let i = 1; i < 15; i++) content.add(instantiate(cell));
  pass(0.1);
  // Three columns of 100 leave 50 free on either side of 400; the fourth cell begins the next row.
  expect(content.children.slice(0, 4).map((node) => leftOf(node) - leftOf(view))).toEqual([50, 150, 250, 50]);
  // Five rows are 500 high, 200 more than the view shows.
  expect(view.get(ScrollView)?.maxOffset.y).toBeGreaterThanOrEqual(200);
  expect(view.find('_track/_bar')?.active).toBe(true);
});

test('a tap beside a panel reaches the backdrop, one on the panel does not', () => {
  const tapped = vi.fn();
  open(kit.backdrop('imgMask'), kit.panel('', 400, 400, [])).imgMask?.on('touchend', tapped);
  // Returns the count of all taps so far, so the order below matters: the middle must add none,
  // the edge one.
  const tap = (x: number): number => {
    stage.touches.start(0, x, stage.height / 2);
    stage.touches.end(0, x, stage.height / 2);
    return tapped.mock.calls.length;
  };
  expect([tap(stage.width / 2), tap(1)]).toEqual([0, 1]);
});
