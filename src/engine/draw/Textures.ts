import { CanvasSource, DOMAdapter, ImageSource, Rectangle, Texture, type TextureSource } from 'pixi.js';
import type { Frame, Page } from '../assets/Frame';
import { drainColour } from './drainColour';

/** A texture, and the page that it was made from: while the game is worked on, a frame may move to a new one. */
interface Made {
  readonly page: Page;
  readonly texture: Texture;
}

/** How a picture is coloured: as it was drawn, without colour, or nearly white. */
export type Wash = 'none' | 'grey' | 'white';

/** Not quite white: a face that is hit can still be made out. */
const WHITE_WASH = 'rgba(255, 255, 255, 0.8)';

/** The renderer's textures for the pictures in use, made when first shown and kept as long as the picture. */
export class Textures {
  private readonly sources = new WeakMap<Page, TextureSource>();
  private readonly made: Record<Wash, WeakMap<Frame, Made>> = {
    none: new WeakMap(),
    grey: new WeakMap(),
    white: new WeakMap(),
  };

  get(frame: Frame, wash: Wash = 'none'): Texture {
    const kept = this.made[wash];
    const made = kept.get(frame);
    if (made?.page === frame.page) return made.texture;
    const texture = wash === 'none' ? this.cut(frame, frame.rect) : this.washed(frame, wash);
    kept.set(frame, { page: frame.page, texture });
    return texture;
  }

  /** A texture of a part of the frame's page. */
  cut(frame: Frame, { x, y, width, height }: Frame['rect']): Texture {
    return new Texture({ source: this.source(frame.page), frame: new Rectangle(x, y, width, height) });
  }

  private source(page: Page): TextureSource {
    let source = this.sources.get(page);
    if (!source) {
      source = new ImageSource({
        resource: page.image as ImageBitmap,
        resolution: page.density,
        autoGarbageCollect: false,
      });
      this.sources.set(page, source);
    }
    return source;
  }

  /** The same picture in grey or white: drawn once, so that every renderer can show it. */
  private washed({ page, rect }: Frame, wash: Wash): Texture {
    const k = page.density;
    const canvas = DOMAdapter.get().createCanvas(Math.ceil(rect.width * k), Math.ceil(rect.height * k));
    // Kept off the graphics card: to read pixels back from there stalls the frame.
    const paper = canvas.getContext('2d', { willReadFrequently: true }) as CanvasRenderingContext2D;
    const image = page.image as CanvasImageSource;
    paper.drawImage(image, rect.x * k, rect.y * k, rect.width * k, rect.height * k, 0, 0, canvas.width, canvas.height);
    if (wash === 'grey') drainColour(paper, canvas.width, canvas.height);
    else whiten(paper, canvas.width, canvas.height);
    return new Texture({ source: new CanvasSource({ resource: canvas, resolution: k }) });
  }
}

function whiten(paper: CanvasRenderingContext2D, width: number, height: number): void {
  paper.globalCompositeOperation = 'source-atop';
  paper.fillStyle = WHITE_WASH;
  paper.fillRect(0, 0, width, height);
}
