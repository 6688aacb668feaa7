/*
 * Plays the opening motions of a screen in simulated time and checks what can be seen after each
 * step. Each test puts components on a fresh screen node on the shared stage, moves time on with
 * `pass`, and reads scale, opacity or position. Closing and opening again is done through
 * `active`, so a motion can also be interrupted halfway.
 */
import { beforeEach, expect, test } from 'vitest';
import { pass } from '../../../tests/support/frames';
import { stage } from '../../engine/Stage';
import { Node } from '../../engine/tree/Node';
import { Cascade } from './Cascade';
import { DropIn } from './DropIn';
import { FadeIn } from './FadeIn';
import { PopIn } from './PopIn';

const FRAME = 1 / 60;
let screen: Node;

beforeEach(() => {
  screen = new Node('screen');
  stage.open(screen);
});

/**
 * No frame passes between the two, so a motion still under way is cut short here.
 */
function reopen(): void {
  screen.active = false;
  screen.active = true;
}

test('a window pops and fades in at every opening, also after one that was cut short', () => {
  screen.addComponent(PopIn);
  screen.addComponent(FadeIn);
  const frames = (count: number): number[][] =>
    Array.from({ length: count }, () => {
      // Read before the frame passes, so the first entry is the state at the very opening.
      const now = [screen.effectScale, screen.opacity];
      pass(FRAME);
      return now;
    });
  const first = frames(20);
  expect([first[0], first.at(-1)]).toEqual([
    [0.8, 0],
    [1, 255],
  ]);
  reopen();
  frames(4);
  reopen();
  expect(frames(20)).toEqual(first);
});

test('cards that are added after the opening follow each other, and hidden ones take no turn', () => {
  screen.addComponent(Cascade);
  // The template is the first child, so a turn given to it would hold up the cards behind it.
  screen.add(new Node('template')).active = false;
  const cards = Array.from({ length: 100 }, () => screen.add(new Node('card')));
  const seen = (): number => cards.filter((card) => card.effectScale > 0).length;
  for (let opening = 0; opening < 2; opening++) {
    pass(FRAME);
    expect(seen()).toBe(1);
    pass(0.1);
    expect(seen()).toBe(3);
    pass(0.7);
    // A second opening must not pile up components, so a card still has one in both rounds.
    expect(cards.every((card) => card.effectScale === 1 && card.components.length === 1)).toBe(true);
    reopen();
  }
});

test('rows drop in 0.07 s apart, again at every opening, also after one that was cut short', () => {
  screen.addComponent(DropIn);
  const faces = Array.from({ length: 4 }, () => screen.add(new Node('row')).add(new Node('#face')));
  const seenAfter = (seconds: number): number => {
    pass(seconds);
    return faces.filter((face) => face.opacity > 0).length;
  };
  pass(0.1);
  reopen();
  // The waits add up to 0.05, 0.12, 0.19 and 0.26 s, while the rows start at 0, 0.07, 0.14 and
  // 0.21 s.
  expect([0.05, 0.07, 0.07, 0.07].map(seenAfter)).toEqual([1, 2, 3, 4]);
  expect(faces[3]?.y).toBeGreaterThan(0);
  pass(0.1);
  expect(faces.map((face) => [face.y, face.scale])).toEqual(Array(4).fill([0, 1]));
});
