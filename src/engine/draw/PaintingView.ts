import { CanvasSource, type DestroyOptions, DOMAdapter, Texture } from 'pixi.js';
import { attempt } from '../host/report';
import type { Artwork, Painting } from '../picture/Painting';
import { NOWHERE, nodeEdges } from './edges';
import { SpriteView } from './SpriteView';

/** A canvas of its own, which is painted over as often as asked and ends with the view. */
export class PaintingView extends SpriteView {
  private readonly source = new CanvasSource({ resource: DOMAdapter.get().createCanvas(1, 1) });
  private readonly canvasTexture = new Texture({ source: this.source });
  private painted: Artwork | null = null;

  showPainting({ artwork, node }: Painting): void {
    if (artwork && artwork !== this.painted) this.paint(artwork);
    this.show(this.canvasTexture, artwork ? nodeEdges(node) : NOWHERE);
    // The plain renderer would go on showing its tinted copy of an earlier picture.
    this.shade = 0xffffff;
  }

  override destroy(options?: DestroyOptions): void {
    super.destroy(options);
    // Some phones give a canvas's memory back only when it shrinks.
    this.source.resize(1, 1);
    this.canvasTexture.destroy(true);
  }

  private paint(artwork: Artwork): void {
    const { source } = this;
    this.painted = artwork;
    source.resize(Math.max(1, artwork.width), Math.max(1, artwork.height));
    // Setting the width wipes the canvas, and with it all that the last brush has set.
    source.resource.width = source.pixelWidth;
    attempt(() => artwork.brush(source.context2D as CanvasRenderingContext2D));
    source.update();
  }
}
