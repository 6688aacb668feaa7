import { CanvasSource, Color, canvasUtils, Texture } from 'pixi.js';
import { mainMemory } from '../assets/pictureMemory';
import { screenCanvas } from '../host/canvas';
import type { Point } from '../tree/geometry';
import { type Edges, inScreenPixels } from './edges';
import { Patch } from './Patch';
import type { Surface } from './Pen';
import type { Transform } from './Transform';
import { washed } from './wash';

const UNTINTED = 0xffffff;
/** In pixels of a page. Where a picture's borders meet, its middle has no width, and a canvas would draw nothing of it. */
const SLIVER = 0.01;
/** In pixels of the screen: as far as a slanting edge can soften the one below it. */
const OVERLAP = 1.5;

/** Draws on a plain canvas, one patch after another, where there is no WebGL. */
export class CanvasSurface implements Surface {
  readonly pictures = mainMemory;
  private readonly source = new CanvasSource({ resource: screenCanvas(), autoDensity: true, resolution: 1 });
  readonly canvas = this.source.resource as HTMLCanvasElement;
  private readonly paper = this.canvas.getContext('2d', { alpha: false }) as CanvasRenderingContext2D;
  private readonly widened = new Patch();

  constructor(private readonly background: number) {}

  resize(width: number, height: number, density: number): void {
    this.source.resize(width, height, density);
  }

  upload(): void {}

  begin(): void {
    this.clip(null);
    this.paper.fillStyle = css(this.background);
    this.paper.fillRect(0, 0, this.canvas.width, this.canvas.height);
  }

  /** A canvas forgets a clip only by going back to how it was before. */
  clip(edges: Edges | null): void {
    const { paper } = this;
    paper.restore();
    paper.save();
    if (!edges) return;
    const { left, top, right, bottom } = inScreenPixels(edges, this.source.resolution);
    paper.beginPath();
    paper.rect(left, top, right - left, bottom - top);
    paper.clip();
  }

  patch(patch: Patch, at: Transform): void {
    this.prepare(patch, at);
    if (!patch.adjoins) return this.drawImage(patch, patch);
    if (at.b === 0 && at.c === 0) return this.drawImage(patch, this.onWholePixels(patch, at));
    const widened = this.underTheNext(patch, at);
    this.drawImage(widened, widened);
  }

  cutout(patch: Patch, corners: readonly Point[], at: Transform): void {
    const { paper } = this;
    this.prepare(patch, at);
    paper.beginPath();
    for (let i = 0; i < corners.length; i += 3) this.trace(corners, i);
    if (patch.texture === Texture.WHITE) {
      paper.fillStyle = css(patch.color);
      return paper.fill();
    }
    paper.save();
    paper.clip();
    this.drawImage(patch, patch);
    paper.restore();
  }

  end(): void {}

  stride(): number {
    return Number.POSITIVE_INFINITY;
  }

  private prepare({ additive }: Patch, { a, b, c, d, tx, ty, alpha }: Transform): void {
    const { paper } = this;
    const k = this.source.resolution;
    paper.setTransform(a * k, b * k, c * k, d * k, tx * k, ty * k);
    paper.globalAlpha = alpha;
    paper.globalCompositeOperation = additive ? 'lighter' : 'source-over';
  }

  /** Always the same way round, or two triangles that overlap would leave a hole. */
  private trace(corners: readonly Point[], first: number): void {
    const [p, q, r] = corners.slice(first, first + 3) as [Point, Point, Point];
    const isClockwise = (q.x - p.x) * (r.y - p.y) > (q.y - p.y) * (r.x - p.x);
    this.paper.moveTo(p.x, p.y);
    for (const { x, y } of isClockwise ? [q, r] : [r, q]) this.paper.lineTo(x, y);
  }

  /** A canvas softens an edge that ends within a pixel, so what lies behind would shine through between two patches. */
  private onWholePixels({ left, top, right, bottom }: Edges, { a, d, tx, ty }: Transform): Edges {
    const k = this.source.resolution;
    const x = (edge: number): number => (Math.round((a * edge + tx) * k) / k - tx) / a;
    const y = (edge: number): number => (Math.round((d * edge + ty) * k) / k - ty) / d;
    return { left: x(left), top: y(top), right: x(right), bottom: y(bottom) };
  }

  /** A turned edge can't end on whole pixels. So the patch reaches a little under those right of it and below, if any. */
  private underTheNext(patch: Patch, { a, b, c, d }: Transform): Patch {
    const whole = this.widened.set(patch.texture, patch);
    const isLastColumn = whole.u1 - patch.u1 < Number.EPSILON;
    const isLastRow = whole.v1 - patch.v1 < Number.EPSILON;
    const k = this.source.resolution;
    const right = patch.right + (isLastColumn ? 0 : OVERLAP / (k * Math.hypot(a, b)));
    const bottom = patch.bottom + (isLastRow ? 0 : OVERLAP / (k * Math.hypot(c, d)));
    return Object.assign(whole, patch).crop({ left: patch.left, top: patch.top, right, bottom });
  }

  private drawImage({ texture, color, wash, u0, v0, u1, v1 }: Patch, { left, top, right, bottom }: Edges): void {
    const { pixelWidth, pixelHeight, resolution } = texture.source;
    const tint = color & UNTINTED;
    const isTinted = tint !== UNTINTED;
    const picture = wash ? washed(texture, wash) : texture;
    const image = isTinted ? canvasUtils.getTintedCanvas({ texture: picture }, tint) : picture.source.resource;
    // A coloured copy holds the texture alone, without the rest of its page.
    const isCopy = isTinted || wash;
    const x = u0 * pixelWidth - (isCopy ? texture.frame.x * resolution : 0);
    const y = v0 * pixelHeight - (isCopy ? texture.frame.y * resolution : 0);
    const width = (u1 - u0) * pixelWidth || SLIVER;
    const height = (v1 - v0) * pixelHeight || SLIVER;
    this.paper.drawImage(image, x, y, width, height, left, top, right - left, bottom - top);
  }
}

const css = (color: number): string => Color.shared.setValue(color & UNTINTED).toHex();
