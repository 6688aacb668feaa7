import type { Texture } from 'pixi.js';
import type { Frame } from '../assets/Frame';
import type { Sprite } from '../picture/Sprite';
import type { Point } from '../tree/geometry';
import { type Edges, filledEdges, inkEdges, isEmpty, nodeEdges } from './edges';
import { Patch } from './Patch';
import type { Pen } from './Pen';
import { sectorCorners } from './sector';
import type { Textures } from './Textures';
import type { Transform } from './Transform';
import type { View } from './View';
import { washOf } from './wash';

/** A sprite is one patch, a part of one when it is filled, or up to nine when it is sliced. */
export class SpriteView implements View {
  /** Nearly all sprites have no other, and it is reached faster than through the list. */
  private readonly first = new Patch();
  private readonly patches = [this.first];
  /** How many of them are in use. */
  private count = 0;
  private sector: readonly Point[] | null = null;

  constructor(
    readonly visual: Sprite,
    private readonly textures: Textures,
  ) {}

  paint(): void {
    const sprite = this.visual;
    const { frame, mode } = sprite;
    this.count = 0;
    this.sector = null;
    if (!frame?.page.image) return;
    const texture = this.textures.get(frame);
    if (mode === 'sliced') return this.slice(texture, frame);
    const whole = inkEdges(sprite, frame);
    if (mode === 'simple') this.add(texture, whole);
    else if (sprite.fillAxis === 'radial') this.sector = sectorCorners(sprite, this.add(texture, whole));
    else this.addPart(texture, whole, filledEdges(sprite, whole));
  }

  draw(pen: Pen, at: Transform): void {
    const { first, count, sector } = this;
    if (sector !== null) pen.cutout(first, sector, at);
    else if (count === 1) pen.patch(first, at);
    else for (let i = 0; i < count; i++) pen.patch(this.patches[i] as Patch, at);
  }

  private slice(texture: Texture, { rect, border: [left, top, right, bottom] = [0, 0, 0, 0] }: Frame): void {
    const { node } = this.visual;
    const whole = { left: 0, top: 0, right: rect.width, bottom: rect.height };
    const place = nodeEdges(node);
    // In a node that is too small for it, all of the border shrinks alike.
    const shrink = Math.min(1, node.width / (left + right) || 0, node.height / (top + bottom) || 0);
    const columns = strips(rect.width, left, right, shrink, place.left, place.right);
    for (const row of strips(rect.height, top, bottom, shrink, place.top, place.bottom)) {
      for (const column of columns)
        this.addPart(texture, whole, crossing(column.source, row.source), crossing(column.place, row.place));
    }
  }

  private addPart(texture: Texture, whole: Edges, part: Edges, place = part): void {
    if (!isEmpty(place)) this.add(texture, whole).crop(part, place);
  }

  private add(texture: Texture, edges: Edges): Patch {
    if (this.count === this.patches.length) this.patches.push(new Patch());
    const patch = this.patches[this.count++] as Patch;
    patch.color = this.visual.node.color;
    patch.wash = washOf(this.visual);
    patch.additive = this.visual.additive;
    patch.adjoins = this.visual.mode === 'sliced';
    return patch.set(texture, edges);
  }
}

type Span = readonly [from: number, to: number];

/** A row or a column of a sliced picture: where it lies in the picture, and in the node. */
interface Strip {
  readonly source: Span;
  readonly place: Span;
}

/** Cuts a picture's length behind its first border and before its second, to be stretched `from` `to`. */
function strips(length: number, first: number, second: number, shrink: number, from: number, to: number): Strip[] {
  // Most bars are as high as their picture: three patches do for them.
  if (Math.abs(to - from - length * shrink) < 1) return [{ source: [0, length], place: [from, to] }];
  const [start, end] = [from + first * shrink, to - second * shrink];
  return [
    { source: [0, first], place: [from, start] },
    { source: [first, length - second], place: [start, end] },
    { source: [length - second, length], place: [end, to] },
  ];
}

const crossing = ([left, right]: Span, [top, bottom]: Span): Edges => ({ left, top, right, bottom });
