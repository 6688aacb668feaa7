/*
 * Checks how AtlasText lays out its glyphs and passes them through the pools. Each test gets a
 * fresh label and emptied pools, so no glyph carries over from the test before. The pictures are
 * loaded once beforehand, which lets frames be read right after a value is set.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { loadContent } from '../../../tests/support/content';
import { Sprite } from '../../engine/picture/Sprite';
import { Node } from '../../engine/tree/Node';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { PoolMgr } from '../../foundation/pools/PoolMgr';
import { AtlasText } from './AtlasText';

let label: AtlasText;

beforeAll(() => loadContent('game'));
beforeEach(() => {
  PoolMgr.inst.destroy();
  label = new Node().addComponent(AtlasText);
});

/**
 * Gives undefined as the name for a glyph whose sprite has no frame.
 */
const row = (): unknown[] => label.node.children.map((glyph) => [glyph.x, glyph.get(Sprite)?.frame?.name]);

test('a new value sends the old glyphs to their pools, from which any label takes them as good as new', () => {
  label.node.color = 0xff0000;
  label.value = 12;
  const [one, two] = label.node.children as [Node, Node];
  Object.assign(one, { scale: 3, active: false });
  // A child that came from no pool is simply removed by the next value.
  label.node.add(new Node('stranger'));
  label.value = '+30';
  expect(row()).toEqual([
    [0, 'effect/text/+'],
    [19, 'effect/text/3'],
    [38, 'effect/text/0'],
  ]);
  // Still red in the pool: a glyph is reset when it is taken, not when it is put back.
  expect([two.color, PoolMgr.inst.get('effect/text/2') === two]).toEqual([0xff0000, true]);

  const other = new Node().addComponent(AtlasText);
  other.value = 1;
  expect(one.parent).toBe(other.node);
  expect([one.scale, one.active, one.color]).toEqual([1, true, 0xffffff]);
});

test('a centred row keeps the place of a character that has no picture', () => {
  Object.assign(label, { width: 91, center: true, path: 'danceText/', value: '1?09' });
  // Four characters of 91 make 364, so the row begins at -182.
  expect(row()).toEqual([
    [-182, 'danceText/1'],
    [-91, undefined],
    [0, 'danceText/0'],
    [91, 'danceText/9'],
  ]);
});

test('a digit whose picture failed once is not empty for ever', () => {
  // Just the first load is swallowed; the second goes through and fills the same pooled glyph.
  vi.spyOn(LoadMgr.inst, 'loadSprite').mockImplementationOnce(() => {});
  label.value = 7;
  expect(row()).toEqual([[0, undefined]]);
  label.value = 7;
  expect(row()).toEqual([[0, 'effect/text/7']]);
});
