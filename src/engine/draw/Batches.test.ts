import type { Texture, TextureSource } from 'pixi.js';
import { expect, test, vi } from 'vitest';
import { Batches } from './Batches';
import { Patch } from './Patch';
import { Transform } from './Transform';

// Pixi asks for its browser as soon as it is imported.
vi.hoisted(() => vi.stubGlobal('navigator', { userAgent: '' }));

const SLOTS = 3;
const NUMBERS_PER_QUAD = 24;
const SLOT_AND_WASH = 5;
const CORNERS_PER_QUAD = 6;

/** A graphics card that tells which texture each quad gets. */
class Card extends Batches {
  private readonly units: (TextureSource | null)[] = [];
  private seen: string[] = [];
  exchanged = 0;

  constructor() {
    super(SLOTS);
  }

  show(names: string): [seen: string, batches: number] {
    this.seen = [];
    this.begin();
    for (const name of names) this.patch(patches[name] as Patch, new Transform());
    const batches = this.batches.length;
    this.end();
    return [this.seen.join(''), batches];
  }

  protected override draw(corners: Float32Array): void {
    const words = new Int32Array(corners.buffer);
    for (const { start, end, sources } of this.batches) {
      for (const [slot, source] of sources.entries()) {
        if (!source || source === this.units[slot]) continue;
        this.units[slot] = source;
        this.exchanged++;
      }
      for (let quad = start / CORNERS_PER_QUAD; quad < end / CORNERS_PER_QUAD; quad++) {
        const slot = (words[quad * NUMBERS_PER_QUAD + SLOT_AND_WASH] as number) >> 16;
        this.seen.push(this.units[slot]?.label ?? '-');
      }
    }
  }
}

const patches = Object.fromEntries(
  [...'abcde'].map((label) => {
    const texture = { frame: { x: 0, y: 0, width: 1, height: 1 }, source: { label, width: 1, height: 1 } };
    return [label, new Patch().set(texture as Texture, { left: 0, top: 0, right: 1, bottom: 1 })];
  }),
);

test('each quad gets its own texture, also when there are more than slots, and what stays in its slot is not exchanged', () => {
  const card = new Card();
  const frames = ['abcab', 'cab', 'abcdae', 'edcba', 'abc'];
  expect(frames.map((names) => card.show(names))).toEqual([
    ['abcab', 1],
    ['cab', 1],
    ['abcdae', 2],
    ['edcba', 2],
    ['abc', 1],
  ]);
  card.exchanged = 0;
  card.show('cba');
  expect(card.exchanged).toBe(0);
  card.show('abcd');
  card.exchanged = 0;
  card.show('abcd');
  expect(card.exchanged).toBe(2);
});
