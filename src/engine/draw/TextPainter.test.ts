/*
 * Tests how often texts are written and how much canvas memory they take, by running a real
 * `Drawing` over a surface that does nothing. Each canvas that Pixi's adapter is asked for is a
 * `Paper`, which remembers its words and lists itself in `papers`, while `written` counts the
 * calls of `fillText`. A test changes labels, renders, and then looks at these records or asks
 * `shown` what a label draws.
 */
import { DOMAdapter } from 'pixi.js';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Label } from '../text/Label';
import { Node } from '../tree/Node';
import { Root } from '../tree/Root';
import { Drawing } from './Drawing';
import type { Patch } from './Patch';
import { Transform } from './Transform';
import type { View } from './View';

// Pixi asks for its browser as soon as it is imported.
vi.hoisted(() => vi.stubGlobal('navigator', { userAgent: '' }));

/** Knows what is written on it; like a real one it is wiped when it gets a size. */
class Paper {
  words = '';
  constructor(
    private wide: number,
    private high: number,
  ) {
    papers.push(this);
  }
  get width(): number {
    return this.wide;
  }
  set width(v: number) {
    this.wide = v;
    // A canvas is wiped even when it gets the size that it already has, so this doesn't compare
    // the two.
    this.words = '';
  }
  get height(): number {
    return this.high;
  }
  set height(v: number) {
    this.high = v;
    this.words = '';
  }
  getContext(): unknown {
    const fillText = (text: string): void => {
      this.words += text;
      written++;
    };
    const known: Record<PropertyKey, unknown> = { fillText };
    // Must return true, or the assignment would throw in strict code. The ending takes in
    // `fillStyle` as well as `strokeStyle`.
    const set = (_: object, name: string, value: unknown): boolean => {
      if (name.endsWith('Style')) inks.add(value);
      return true;
    };
    // Whatever else is asked of the context is a function that does nothing, so measuring isn't
    // possible here.
    return new Proxy({}, { get: (_, name) => known[name] ?? (() => {}), set });
  }
}

const papers: Paper[] = [];
/** The colours that were written in. */
const inks = new Set<unknown>();
let written: number;
let root: Root;
let drawing: Drawing;

afterEach(() => void vi.restoreAllMocks());
beforeEach(() => {
  // Setting the length to 0 empties the list itself. `inks` isn't emptied here, so a test that
  // reads it has to do that.
  papers.length = written = 0;
  DOMAdapter.set({ ...DOMAdapter.get(), createCanvas: (w: number, h: number) => new Paper(w, h) } as never);
  root = new Root();
  drawing = new Drawing({ begin() {}, clip() {}, patch() {}, end() {}, upload() {} } as never, root);
  drawing.fit(1280, 1, 2);
});

function add(text: string): Label {
  const label = root.add(new Node()).addComponent(Label);
  label.text = text;
  return label;
}

/**
 * Draws the label's view with a pen that only notes the canvas behind the patch. The result is all
 * that was written there since it was last wiped, so leftovers of another text would show up too.
 * The label needs a view, thus a `render` before.
 */
function shown({ node }: Label): string | undefined {
  let paper: Paper | undefined;
  const patch = ({ texture }: Patch): void => {
    paper = texture.source.resource;
  };
  (node.view as View).draw({ patch, cutout: patch }, new Transform());
  return paper?.words;
}

/**
 * Counts every canvas ever made in this test, also those no longer in use, because `papers` never
 * drops one.
 */
const pixels = (): number => papers.reduce((sum, { width, height }) => sum + width * height, 0);

test('a running counter and texts that come and go take no more memory after a while, and what shows stays', () => {
  const title = add('title');
  const hidden = add('hidden');
  const counter = add('');
  const run = (from: number, to: number): void => {
    for (let i = from; i < to; i++) {
      counter.text = `n${i}`;
      const guest = add(`guest ${i}`);
      drawing.render();
      expect([title, counter, guest].map(shown)).toEqual(['title', `n${i}`, `guest ${i}`]);
      // Half of the guests are destroyed and half only taken out of the tree; neither kind may
      // hold on to memory.
      if (i % 2) guest.node.destroy();
      else guest.node.remove();
    }
  };
  hidden.node.active = false;
  run(0, 1000);
  const before = [papers.length, pixels()] as const;
  run(1000, 3000);
  expect(papers.length).toBeLessThanOrEqual(before[0] + 2);
  expect(pixels()).toBeLessThan(before[1] * 1.1);
  hidden.node.active = true;
  drawing.render();
  expect(shown(hidden)).toBe('hidden');
});

test('a text is written again only when its letters, its look or the screen change', () => {
  const label = add('text');
  const same = add('text');
  const writings = (change: () => void): number => {
    written = 0;
    change();
    drawing.render();
    return written;
  };
  // Two labels with the same letters and look need only one writing.
  expect(writings(() => {})).toBe(1);
  expect(writings(() => Object.assign(label.node, { x: 5, scale: 2, opacity: 9, anchorX: 0 }))).toBe(0);
  expect(writings(() => (label.node.color = 0xff0000))).toBe(1);
  expect(writings(() => (same.text = 'other'))).toBe(1);
  // The white `text` was written for the first render and is still there to be used again.
  expect(writings(() => (same.text = 'text'))).toBe(0);
  expect(writings(() => (same.grey = true))).toBe(1);
  expect(writings(() => (same.grey = false))).toBe(0);
  expect(writings(() => drawing.fit(1280, 1, 2))).toBe(0);
  // Another density makes both writings useless, and there are two because the labels differ in
  // colour by now.
  expect(writings(() => drawing.fit(1280, 1.5, 2))).toBe(2);
});

test('a grey text is written in shades of grey, outline and all', () => {
  const label = add('text');
  label.node.color = 0xff8000;
  label.outline = { color: 0x0000ff, width: 4 };
  inks.clear();
  label.grey = true;
  drawing.render();
  // Weights of 0.3, 0.59 and 0.11 give these: the orange 76.5 + 75.5 = 152, or 98 in hex, and the
  // blue 28, or 1c. A set keeps its order, so the outline's colour was set first.
  expect([...inks]).toEqual(['#1c1c1c', '#989898']);
});

test('a screen waits only for the texts in view; a list writes the others one a frame, or when they are scrolled in', () => {
  const list = root.add(new Node());
  list.setSize(400, 300);
  list.setPosition(300, 600);
  list.clips = true;
  const rows = Array.from({ length: 6 }, (_, i) => {
    const label = add(`row ${i}`);
    list.add(label.node).y = 100 - 100 * i;
    return label;
  });
  // Slow phones write the texts in view over several frames.
  vi.spyOn(performance, 'now').mockReturnValue(0);
  const writtenRows = (): boolean[] => rows.map(({ node }) => node.view !== null);
  list.showWhole();
  drawing.render();
  // The first three rows lie in view, at 100, 0 and -100 in a list 300 high. The fourth is the one
  // that a frame writes ahead.
  expect(writtenRows()).toEqual([true, true, true, true, false, false]);
  rows.at(-1)?.node.setPosition(0, 0);
  drawing.render();
  // The last row was moved into view, and the fifth is this frame's one from outside it.
  expect(writtenRows()).toEqual([true, true, true, true, true, true]);
  expect(rows.map(shown)).toEqual(['row 0', 'row 1', 'row 2', 'row 3', 'row 4', 'row 5']);
});
