/*
 * Feeds quads to the batching code and reads its output back the way a graphics card would,
 * without a real one. Card collects patches, then walks the finished batches and notes the label
 * of the texture that each quad would be drawn with. It remembers what every unit holds from one
 * frame to the next, so it can also count exchanges. The last test leaves textures aside and
 * checks the distance reported between frames.
 */
import type { Texture, TextureSource } from 'pixi.js';
import { expect, test, vi } from 'vitest';
import { Batches } from './Batches';
import { Patch } from './Patch';
import { TextureUnits } from './TextureUnits';
import { Transform } from './Transform';

// Pixi asks for its browser as soon as it is imported.
vi.hoisted(() => vi.stubGlobal('navigator', { userAgent: '' }));

const MOST_TEXTURES = 3;
const UNITS = 4;
const NUMBERS_PER_QUAD = 24;
const TEXTURE_AND_WASH = 5;
const CORNERS_PER_QUAD = 6;

/** A graphics card that tells which texture each quad gets. */
class Card extends Batches {
  private readonly units = new TextureUnits(UNITS);
  private readonly bound: TextureSource[] = [];
  private seen: string[] = [];
  exchanged = 0;

  constructor() {
    super(MOST_TEXTURES);
  }

  show(names: string): [seen: string, batches: number] {
    this.seen = [];
    this.begin();
    for (const name of names) this.patch(patches[name] as Patch, new Transform());
    // Has to be read before `end`, while the batches of this frame are at hand.
    const batches = this.batches.length;
    this.end();
    return [this.seen.join(''), batches];
  }

  protected override draw(corners: Float32Array): void {
    // The same memory seen as whole numbers, because the texture's index is packed into bits and
    // is no float.
    const words = new Int32Array(corners.buffer);
    for (const { start, end, sources } of this.batches) {
      const unitsOfBatch = sources.map((source) => {
        const unit = this.units.unitOf(source, sources);
        // A source that still sits in its unit from an earlier batch or frame costs nothing.
        if (source !== this.bound[unit]) this.exchanged++;
        this.bound[unit] = source;
        return unit;
      });
      for (let quad = start / CORNERS_PER_QUAD; quad < end / CORNERS_PER_QUAD; quad++) {
        // The index is in the upper 16 bits and counts within the batch. For the third quad it is
        // read from word 2 * 24 + 5 = 53.
        const texture = (words[quad * NUMBERS_PER_QUAD + TEXTURE_AND_WASH] as number) >> 16;
        this.seen.push(this.bound[unitsOfBatch[texture] as number]?.label ?? '-');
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

test('each quad gets its own texture, also when there are more than a draw call takes, and few are exchanged', () => {
  const card = new Card();
  const frames = ['abcab', 'cab', 'abcdae', 'edcba', 'abc'];
  // With three textures to a batch, "abcdae" splits into abc and dae: d would be the fourth. A
  // repeated texture, as in "abcab", takes no new place.
  expect(frames.map((names) => card.show(names))).toEqual([
    ['abcab', 1],
    ['cab', 1],
    ['abcdae', 2],
    ['edcba', 2],
    ['abc', 1],
  ]);
  // Four find room side by side, though they take two draw calls. The fifth leaves first.
  for (let frame = 0; frame < UNITS; frame++) card.show('abcd');
  // The frames before this have pushed e out and settled a to d. Counting starts afresh, so that
  // only the new order is measured.
  card.exchanged = 0;
  expect(card.show('dcba')).toEqual(['dcba', 2]);
  expect(card.exchanged).toBe(0);
});

test('a frame tells how far anything went since the last one', () => {
  const card = new Card();
  const at = new Transform();
  const strideAfter = (change: Partial<Transform>, names = 'ab'): number => {
    Object.assign(at, change);
    card.begin();
    for (const name of names) card.patch(patches[name] as Patch, at);
    card.end();
    return card.stride();
  };
  // The first frame has none before it to compare with, so its result is dropped.
  strideAfter({});
  // Changes add up on one transform, yet each result is measured from the frame before: moving by
  // -4 gives 4 although tx is still 3. Doubling `a` moves the right edge from 1 to 2, hence 1.
  expect([{}, { tx: 3 }, { ty: -4 }, { a: 2 }].map((change) => strideAfter(change))).toEqual([0, 3, 4, 1]);
  // What has come may have come from afar.
  expect([strideAfter({}, 'abc'), strideAfter({}, 'abc')]).toEqual([Infinity, 0]);
});
