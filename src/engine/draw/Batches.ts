import type { TextureSource } from 'pixi.js';
import type { Point } from '../tree/geometry';
import type { Edges } from './edges';
import type { Patch } from './Patch';
import type { Pen } from './Pen';
import { Strides } from './Strides';
import type { Transform } from './Transform';

/** As the shader reads them: place, place on the texture, colour, and which of the batch's textures it is with its wash. */
const PER_CORNER = 6;
const PER_QUAD = 4 * PER_CORNER;
/** Six times what the fullest game shows. */
const MOST_QUADS = 8192;

/** The corners of all quads in one row. It never grows, for a row that can't be exchanged is written faster. */
const numbers = new Float32Array(MOST_QUADS * PER_QUAD);
/** The memory of `numbers`, for what is no fraction. */
const words = new Int32Array(numbers.buffer);

/** The two triangles of a quad, by its corners. */
const TRIANGLES = [0, 1, 2, 0, 2, 3];

/** Which corners make triangles, for as many quads as the row holds. */
export function cornerOrder(): Uint16Array {
  const { length } = TRIANGLES;
  return new Uint16Array(MOST_QUADS * length).map(
    (_, i) => 4 * Math.floor(i / length) + (TRIANGLES[i % length] as number),
  );
}

/** Quads that the graphics card draws in one call. */
export class Batch {
  /** Its part of `cornerOrder`. */
  start = 0;
  end = 0;
  additive = false;
  clip: Edges | null = null;
  /** Its textures. Each quad tells its own by the place in this row. */
  readonly sources: TextureSource[] = [];
}

/** Collects a frame's patches as the graphics card takes them: as quads, in as few batches as may be. */
export abstract class Batches implements Pen {
  protected readonly batches: Batch[] = [];
  private readonly spare: Batch[] = [];
  private quads = 0;
  /** Nothing of this frame has been drawn yet. */
  private isBlank = true;
  private open: Batch | null = null;
  private clipped: Edges | null = null;
  /** Those of the last quad. Most often the next has the same. */
  private source: TextureSource | null = null;
  private additive = false;
  private slot = 0;
  /** How many numbers the last frame used. */
  private used = 0;
  private readonly strides = new Strides(PER_CORNER);

  constructor(private readonly mostTextures: number) {}

  begin(): void {
    this.isBlank = true;
    this.clip(null);
    this.empty();
  }

  end(): void {
    this.used = this.quads * PER_QUAD;
    this.flush();
  }

  stride(): number {
    return this.strides.longest(numbers, this.used);
  }

  clip(edges: Edges | null): void {
    this.clipped = edges;
    this.open = this.source = null;
  }

  patch(patch: Patch, at: Transform): void {
    const i = this.quad(patch, at);
    const { a, b, c, d, tx, ty } = at;
    const { left, top, right, bottom, u0, v0, u1, v1 } = patch;
    numbers[i] = a * left + c * top + tx;
    numbers[i + 1] = b * left + d * top + ty;
    numbers[i + 2] = u0;
    numbers[i + 3] = v0;
    numbers[i + 6] = a * right + c * top + tx;
    numbers[i + 7] = b * right + d * top + ty;
    numbers[i + 8] = u1;
    numbers[i + 9] = v0;
    numbers[i + 12] = a * right + c * bottom + tx;
    numbers[i + 13] = b * right + d * bottom + ty;
    numbers[i + 14] = u1;
    numbers[i + 15] = v1;
    numbers[i + 18] = a * left + c * bottom + tx;
    numbers[i + 19] = b * left + d * bottom + ty;
    numbers[i + 20] = u0;
    numbers[i + 21] = v1;
  }

  /** A triangle is a quad whose last two corners are the same. */
  cutout(patch: Patch, corners: readonly Point[], at: Transform): void {
    for (let first = 0; first < corners.length; first += 3) {
      const start = this.quad(patch, at);
      for (let corner = 0; corner < 4; corner++) {
        const { x, y } = corners[first + Math.min(corner, 2)] as Point;
        const i = start + corner * PER_CORNER;
        numbers[i] = at.xOf(x, y);
        numbers[i + 1] = at.yOf(x, y);
        numbers[i + 2] = patch.uAt(x);
        numbers[i + 3] = patch.vAt(y);
      }
    }
  }

  /** Draws `batches`. They use so many of these numbers. */
  protected abstract draw(corners: Float32Array, used: number, wipeFirst: boolean): void;

  /** Adds a quad with the patch's colour and texture. Tells where its numbers begin, for the places of its corners. */
  private quad({ source, color, wash, additive }: Patch, { alpha }: Transform): number {
    if (this.quads === MOST_QUADS) this.flush();
    if (source !== this.source || additive !== this.additive) this.choose(source, additive);
    const i = this.quads++ * PER_QUAD;
    const tint = ((alpha * 255) << 24) | ((color & 0xff) << 16) | (color & 0xff00) | ((color >> 16) & 0xff);
    words[i + 4] = words[i + 10] = words[i + 16] = words[i + 22] = tint;
    words[i + 5] = words[i + 11] = words[i + 17] = words[i + 23] = (this.slot << 16) | wash;
    return i;
  }

  /** Finds the texture in the batch or adds it. Where the batch is full, a new one begins. */
  private choose(source: TextureSource, additive: boolean): void {
    let batch = this.open?.additive === additive ? this.open : this.openBatch(additive);
    let slot = batch.sources.indexOf(source);
    if (slot < 0) {
      if (batch.sources.length === this.mostTextures) batch = this.openBatch(additive);
      slot = batch.sources.push(source) - 1;
    }
    this.source = source;
    this.additive = additive;
    this.slot = slot;
  }

  private openBatch(additive: boolean): Batch {
    this.closeBatch();
    const batch = this.spare.pop() ?? new Batch();
    this.batches.push(batch);
    batch.start = this.quads * TRIANGLES.length;
    batch.additive = additive;
    batch.clip = this.clipped;
    this.open = batch;
    return batch;
  }

  private closeBatch(): void {
    const last = this.batches.at(-1);
    if (last) last.end = this.quads * TRIANGLES.length;
  }

  /** A frame with more quads than the row holds is drawn in several goes. */
  private flush(): void {
    this.closeBatch();
    this.draw(numbers, this.quads * PER_QUAD, this.isBlank);
    this.isBlank = false;
    this.empty();
  }

  private empty(): void {
    for (let batch = this.batches.pop(); batch; batch = this.batches.pop()) {
      batch.sources.length = 0;
      this.spare.push(batch);
    }
    this.quads = 0;
    this.open = this.source = null;
  }
}
