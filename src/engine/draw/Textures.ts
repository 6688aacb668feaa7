import { CanvasSource, DOMAdapter, ImageSource, Rectangle, Texture, type TextureSource } from 'pixi.js';
import type { Frame, Page } from '../assets/Frame';
import { drainColour } from './drainColour';

/** A texture, and the page that it was made from: while the game is worked on, a frame may move to a new one. */
interface Made {
  readonly page: Page;
  readonly texture: Texture;
}

/** The renderer's textures for the pictures in use, made when first shown and kept as long as the picture. */
export class Textures {
  private readonly sources = new WeakMap<Page, TextureSource>();
  private readonly colourful = new WeakMap<Frame, Made>();
  private readonly grey = new WeakMap<Frame, Made>();

  get(frame: Frame, grey: boolean): Texture {
    const kept = grey ? this.grey : this.colourful;
    const made = kept.get(frame);
    if (made?.page === frame.page) return made.texture;
    const texture = grey ? this.drain(frame) : this.cut(frame, frame.rect);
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

  /** The same picture without colour: drawn once, so that every renderer can show it. */
  private drain({ page, rect }: Frame): Texture {
    const k = page.density;
    const canvas = DOMAdapter.get().createCanvas(Math.ceil(rect.width * k), Math.ceil(rect.height * k));
    const paper = canvas.getContext('2d') as CanvasRenderingContext2D;
    const image = page.image as CanvasImageSource;
    paper.drawImage(image, rect.x * k, rect.y * k, rect.width * k, rect.height * k, 0, 0, canvas.width, canvas.height);
    drainColour(paper, canvas.width, canvas.height);
    return new Texture({ source: new CanvasSource({ resource: canvas, resolution: k }) });
  }
}
