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

export const washOf = ({ white, grey }: { readonly white: boolean; readonly grey: boolean }): Wash =>
  white ? 'white' : grey ? 'grey' : 'none';

/** Not quite white: a face that is hit can still be made out. */
const WHITE_WASH = 'rgba(255, 255, 255, 0.8)';

/**
 * A page as small as a figure's turns white as a whole. With a texture for each of its twenty parts, every ghost that is
 * hit would cost a draw call or two.
 */
const SMALL_PAGE_PIXELS = 500_000;

/** The renderer's textures for the pictures in use, made when first shown and kept as long as the picture. */
export class Textures {
  private readonly sources = new WeakMap<Page, TextureSource>();
  private readonly whitePages = new WeakMap<Page, TextureSource>();
  private readonly made: Record<Wash, WeakMap<Frame, Made>> = {
    none: new WeakMap(),
    grey: new WeakMap(),
    white: new WeakMap(),
  };

  get(frame: Frame, wash: Wash = 'none'): Texture {
    const kept = this.made[wash];
    const made = kept.get(frame);
    if (made?.page === frame.page) return made.texture;
    const texture = this.make(frame, wash);
    kept.set(frame, { page: frame.page, texture });
    return texture;
  }

  private make({ page, rect }: Frame, wash: Wash): Texture {
    if (wash === 'none') return cut(this.source(page), rect);
    const { pixelWidth, pixelHeight, width, height } = this.source(page);
    if (wash === 'grey' || pixelWidth * pixelHeight > SMALL_PAGE_PIXELS) {
      return new Texture({ source: washed(page, rect, wash) });
    }
    const white = this.whitePages.get(page) ?? washed(page, { x: 0, y: 0, width, height }, wash);
    this.whitePages.set(page, white);
    return cut(white, rect);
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
}

function cut(source: TextureSource, { x, y, width, height }: Frame['rect']): Texture {
  return new Texture({ source, frame: new Rectangle(x, y, width, height) });
}

/** A part of a page in grey or white: drawn once, so that every renderer can show it. */
function washed(page: Page, rect: Frame['rect'], wash: Wash): TextureSource {
  const k = page.density;
  const canvas = DOMAdapter.get().createCanvas(Math.ceil(rect.width * k), Math.ceil(rect.height * k));
  // Kept off the graphics card: to read pixels back from there stalls the frame.
  const paper = canvas.getContext('2d', { willReadFrequently: true }) as CanvasRenderingContext2D;
  const image = page.image as CanvasImageSource;
  paper.drawImage(image, rect.x * k, rect.y * k, rect.width * k, rect.height * k, 0, 0, canvas.width, canvas.height);
  if (wash === 'grey') drainColour(paper, canvas.width, canvas.height);
  else whiten(paper, canvas.width, canvas.height);
  return new CanvasSource({ resource: canvas, resolution: k });
}

function whiten(paper: CanvasRenderingContext2D, width: number, height: number): void {
  paper.globalCompositeOperation = 'source-atop';
  paper.fillStyle = WHITE_WASH;
  paper.fillRect(0, 0, width, height);
}
