import { CanvasSource, DOMAdapter, Texture } from 'pixi.js';
import { attempt } from '../host/report';
import type { Artwork, Painting } from '../picture/Painting';
import { nodeEdges } from './edges';
import { Patch } from './Patch';
import type { Pen } from './Pen';
import type { Transform } from './Transform';
import type { View } from './View';

/** A canvas of its own, which is painted over as often as asked and ends with the view. */
export class PaintingView implements View {
  private readonly source = new CanvasSource({ resource: DOMAdapter.get().createCanvas(1, 1) });
  private readonly texture = new Texture({ source: this.source });
  private readonly patch = new Patch();
  private painted: Artwork | null = null;
  /** The ground of what is painted, by itself. */
  private ground: HTMLCanvasElement | null = null;

  constructor(readonly visual: Painting) {}

  paint(): void {
    const { artwork, node } = this.visual;
    if (artwork && artwork !== this.painted) this.paintOver(artwork);
    this.patch.set(this.texture, nodeEdges(node));
  }

  draw(pen: Pen, at: Transform): void {
    if (this.painted) pen.patch(this.patch, at);
  }

  destroy(): void {
    // Some phones give a canvas's memory back only when it shrinks.
    this.source.resize(1, 1);
    if (this.ground) this.ground.width = this.ground.height = 1;
    this.texture.destroy(true);
  }

  private paintOver(artwork: Artwork): void {
    const { source } = this;
    const before = this.painted;
    this.painted = artwork;
    source.resize(Math.max(1, artwork.width), Math.max(1, artwork.height));
    // Setting the width wipes the canvas, and with it all that the last brush has set.
    source.resource.width = source.pixelWidth;
    const paper = source.context2D as CanvasRenderingContext2D;
    if (artwork.ground) {
      const isLaid =
        before?.ground === artwork.ground && before.width === artwork.width && before.height === artwork.height;
      if (!isLaid) this.layGround(artwork.ground);
      paper.drawImage(this.ground as HTMLCanvasElement, 0, 0);
    }
    attempt(() => artwork.brush(paper));
    source.update();
  }

  private layGround(brush: Artwork['brush']): void {
    const { pixelWidth, pixelHeight } = this.source;
    this.ground ??= DOMAdapter.get().createCanvas(1, 1) as HTMLCanvasElement;
    const paper = this.ground.getContext('2d') as CanvasRenderingContext2D;
    this.ground.width = pixelWidth;
    this.ground.height = pixelHeight;
    attempt(() => brush(paper));
  }
}
