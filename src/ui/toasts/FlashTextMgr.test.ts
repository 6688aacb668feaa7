/*
 * Checks how toasts queue, rise, keep clear of what the player must see, and show names and icons.
 * The managers are shared singletons, so they are initialised anew before each test. A test asks
 * for toasts, lets time pass through `play`, which calls the manager's `update`, and then reads
 * the result from the nodes on the top layer: their positions, their sizes and the text as laid
 * out.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { loadContent } from '../../../tests/support/content';
import { pass } from '../../../tests/support/frames';
import type { Frame } from '../../engine/assets/Frame';
import { RichText } from '../../engine/text/RichText';
import type { Node } from '../../engine/tree/Node';
import { PropType } from '../../foundation/define/Const';
import { Lg } from '../../foundation/define/Language';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { PoolMgr } from '../../foundation/pools/PoolMgr';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { registerComponents } from '../../start/components';
import { LayerMgr, ViewLayerType } from '../views/LayerMgr';
import { FlashTextMgr } from './FlashTextMgr';
import { FlashTextView } from './FlashTextView';

beforeAll(async () => {
  registerComponents();
  await loadContent('common');
});

beforeEach(() => {
  for (const manager of [LayerMgr, TimerMgr, PoolMgr, FlashTextMgr]) manager.inst.init();
  // The manager's `init` leaves this callback alone, so a span set by one test would shift the
  // toasts of the next.
  FlashTextMgr.inst.keepsClear = undefined;
});

afterEach(() => vi.restoreAllMocks());

const FRAME = 1 / 60;
const play = (seconds: number): void => pass(seconds, () => FlashTextMgr.inst.update());
const bubbles = (): Node[] => LayerMgr.inst.getLayer(ViewLayerType.MAX_LAYER)?.children ?? [];

/** What the player reads on each bubble, with ▣ for a picture. */
function shown(): string[] {
  return bubbles().map((bubble) => {
    // Reads the laid-out pieces, not the source string, so marks that took effect are absent and
    // wrapped lines join up again.
    const lines = bubble.get(FlashTextView)?.ui.RichText.get(RichText)?.layout?.lines ?? [];
    return lines.flatMap((line) => line.pieces.map((piece) => ('text' in piece ? piece.text : '▣'))).join('');
  });
}

test('toasts of one frame start in turn, half a second apart, and two bubbles carry them all', () => {
  const texts = [...'一二三四五六七八九十'];
  for (const text of texts) FlashTextMgr.toast(text);
  const startedAt = new Map<string, number>();
  const used = new Set<Node>();
  // The tenth toast starts 5.4 s after the first at the latest and rises for 0.9 s, so seven
  // seconds see them all gone.
  for (let frame = 0; frame < 7 * 60; frame++) {
    play(FRAME);
    for (const text of shown()) if (!startedAt.has(text)) startedAt.set(text, frame * FRAME);
    for (const bubble of bubbles()) used.add(bubble);
  }
  expect([...startedAt.keys()]).toEqual(texts);
  [...startedAt.values()].reduce((before, next) => {
    expect(next - before).toBeGreaterThanOrEqual(0.5);
    expect(next - before).toBeLessThan(0.6);
    return next;
  });
  // A toast lasts 0.9 s and the next starts after 0.5 s, so the third, at 1 s, finds the first
  // bubble back in the pool.
  expect(used.size).toBe(2);
  expect(bubbles()).toEqual([]);
});

test.each([
  [0.9, () => FlashTextMgr.toast('晚安')],
  [1, () => FlashTextMgr.show('晚安')],
  [10, () => FlashTextMgr.show('晚安', 10)],
])('a toast of %s s rises from the middle and then is gone, in a used bubble too', (seconds, ask) => {
  for (const _ of ['new', 'used']) {
    ask();
    play(seconds / 2);
    expect(bubbles()[0]?.y).toBeCloseTo(50);
    // Stops two frames before the end; the four frames below then cross it, which leaves room for
    // rounding.
    play(seconds / 2 - 2 * FRAME);
    expect(shown()).toEqual(['晚安']);
    play(4 * FRAME);
    expect(shown()).toEqual([]);
  }
});

test.each([
  ['under a figure in the middle', { bottom: -80, top: Number.POSITIVE_INFINITY }, 'below'],
  ['under a door above it', { bottom: 60, top: 320 }, 'below'],
  ['over a door below it', { bottom: -280, top: -10 }, 'above'],
])('a toast rises %s, however long it is', (_, span, side) => {
  FlashTextMgr.inst.keepsClear = () => span;
  for (const text of ['好', '好'.repeat(80)]) {
    FlashTextMgr.toast(text);
    const places: number[] = [];
    let half = 0;
    // Fifty frames are 0.83 s of the 0.9 s rise, about 93 of its 100 pixels, so the bubble is
    // still there at the last one.
    for (let frame = 0; frame < 50; frame++) {
      play(FRAME);
      const [bubble] = bubbles();
      if (!bubble) continue;
      places.push(bubble.y);
      half = bubble.height / 2;
    }
    play(1);
    const [lowest, highest] = [Math.min(...places), Math.max(...places)];
    expect(highest - lowest).toBeGreaterThan(80);
    // Below the span the end of the rise comes closest to it, above the span the start does.
    const gap = side === 'below' ? span.bottom - (highest + half) : lowest - half - span.top;
    expect(gap).toBeGreaterThanOrEqual(0);
    expect(gap).toBeLessThan(20);
  }
});

// With a half height of 35 the rise reaches up to 135, short of 200, so the start stays at 0.
test('a toast rises from the middle when the door is far from there', () => {
  FlashTextMgr.inst.keepsClear = () => ({ bottom: 200, top: 400 });
  FlashTextMgr.toast('好');
  play(FRAME);
  expect(bubbles()[0]?.y).toBeLessThan(5);
  expect(bubbles()[0]?.y).toBeGreaterThanOrEqual(0);
});

test('a bubble grows for a long text and shrinks again for a short one', () => {
  const [long, short] = ['好'.repeat(80), '好'].map((text) => {
    FlashTextMgr.toast(text);
    play(FRAME);
    const { width = 0, height = 0 } = bubbles()[0] ?? {};
    // Sends the bubble back to the pool, so the short text gets the one that the long text
    // stretched.
    play(1);
    return { width, height };
  });
  expect(long?.height).toBeGreaterThan(140);
  expect(short?.height).toBeGreaterThanOrEqual(70);
  expect(short?.height).toBeLessThan(90);
  expect(short?.width).toBeLessThan((long?.width ?? 0) / 2);
});

// The last name would change if it were filled in twice or used as a replacement pattern, where
// `$&` means the matched text.
test.each(['<b>x', "<img src='coin'/>", '</color>a<br/>b', '&lt;', '{0}$&'])('the name %s shows as typed', (name) => {
  FlashTextMgr.toastWithNames(`<b>${Lg.ROOM.USER_BE_KICKED}</b>`, name);
  play(FRAME);
  expect(shown()).toEqual([`"${name}"已被踢出房间`]);
});

test('a bubble that cannot be loaded holds up no later toast', () => {
  vi.spyOn(LoadMgr.inst, 'loadPrefab').mockImplementationOnce(() => {});
  FlashTextMgr.toast('一');
  FlashTextMgr.toast('二');
  // The pause runs from the moment a toast is taken from the queue, not from its loading, so the
  // second starts at about 0.5 s.
  play(0.7);
  expect(shown()).toEqual(['二']);
});

test('the text does not wait for its icon, and a late icon leaves the next toast alone', () => {
  const deliveries: (() => void)[] = [];
  vi.spyOn(LoadMgr.inst, 'loadSprite').mockImplementation((_bundle, _path, cb) => {
    deliveries.push(() => cb({ width: 40, height: 40 } as Frame));
  });
  FlashTextMgr.toast('+5', PropType.COIN);
  play(1);
  FlashTextMgr.toast('+7', PropType.COIN);
  play(FRAME);
  // The first icon arrives when the same bubble already carries the second toast, and must be
  // dropped.
  deliveries[0]?.();
  expect(shown()).toEqual(['+7']);
  deliveries[1]?.();
  expect(shown()).toEqual(['+7 ▣']);
});

test('what takes long to read lies below the dialogs that open meanwhile', () => {
  FlashTextMgr.showBelowDialogs('慢慢看', 10);
  play(1);
  expect(bubbles()).toEqual([]);
  expect(LayerMgr.inst.getLayer(ViewLayerType.BOTTOM_LAYER)?.children).toHaveLength(1);
});
