/*
 * Checks which pictures a row of characters ends up with and where their left edges lie. Each test
 * gets a label of its own, and two of them replace a single `loadSprite` call to hold back or drop
 * one answer.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { loadContent } from '../../../tests/support/content';
import type { Frame } from '../../engine/assets/Frame';
import { Node } from '../../engine/tree/Node';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { AtlasText } from './AtlasText';

let label: AtlasText;

beforeAll(() => loadContent('game'));
beforeEach(() => {
  label = new Node().addComponent(AtlasText);
});

/** The left edge and the picture of each character that has one. */
const row = (): unknown[] =>
  label.pieces.flatMap(({ x, frame }) => (frame ? [[Math.round(x - frame.width / 2), frame.name]] : []));

test("a new value takes the old one's place, in the node's colour, and a late picture of the old one stays away", () => {
  let answer = (_: Frame): void => {};
  // Holds back the picture of the `1` alone; the `2` gets its own, which later serves as the late
  // answer.
  vi.spyOn(LoadMgr.inst, 'loadSprite').mockImplementationOnce((_bundle, _path, cb) => (answer = cb));
  label.value = 12;
  const two = label.pieces[1]?.frame as Frame;
  label.node.color = 0xff0000;
  label.value = '+30';
  answer(two);
  expect(row()).toEqual([
    [0, 'effect/text/+'],
    [19, 'effect/text/3'],
    [38, 'effect/text/0'],
  ]);
  expect(label.pieces.map(({ color }) => color)).toEqual([0xff0000, 0xff0000, 0xff0000]);
});

test('a centred row keeps the place of a character that has no picture', () => {
  // Four characters of 91 begin at -4 × 91 / 2 = -182. The `?` still takes up its 91, so the `0`
  // stands at -182 + 2 × 91 = 0.
  Object.assign(label, { width: 91, center: true, path: 'danceText/', value: '1?09' });
  expect(row()).toEqual([
    [-182, 'danceText/1'],
    [0, 'danceText/0'],
    [91, 'danceText/9'],
  ]);
});

test('a digit whose picture failed once is not empty for ever', () => {
  vi.spyOn(LoadMgr.inst, 'loadSprite').mockImplementationOnce(() => {});
  label.value = 7;
  expect(row()).toEqual([]);
  label.value = 7;
  expect(row()).toEqual([[0, 'effect/text/7']]);
});
