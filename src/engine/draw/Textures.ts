import { ImageSource, Rectangle, Texture, TextureSource } from 'pixi.js';
import type { Frame, Page } from '../assets/Frame';

/** The renderer's textures for the pictures in use, made when first shown and kept as long as the picture. */
export class Textures {
  private readonly sources = new WeakMap<object, TextureSource>();
  private readonly made = new WeakMap<Frame, Texture>();

  get(frame: Frame): Texture {
    const source = this.sourceOf(frame.page);
    const made = this.made.get(frame);
    // Its page may have come anew, or it may have moved to another one.
    if (made?.source === source) return made;
    const { x, y, width, height } = frame.rect;
    const texture = new Texture({ source, frame: new Rectangle(x, y, width, height) });
    this.made.set(frame, texture);
    return texture;
  }

  private sourceOf({ image, density }: Page): TextureSource {
    if (image instanceof TextureSource) return image;
    const picture = image as ImageBitmap;
    let source = this.sources.get(picture);
    if (!source) {
      source = new ImageSource({ resource: picture, resolution: density });
      this.sources.set(picture, source);
    }
    return source;
  }
}
