import { type BoundsData, type DestroyOptions, Sprite as PixiSprite, Texture } from 'pixi.js';
import type { Node } from '../tree/Node';
import type { Edges } from './edges';
import { bluefirst, keepTint } from './ownTint';
import { place } from './place';

/** A picture in its node's rectangle, so that stretching it never scales the node's children, which hang on it as well. */
export class SpriteView extends PixiSprite {
  declare shade: number;
  declare fade: number;
  private readonly rect: BoundsData = { minX: 0, minY: 0, maxX: 0, maxY: 0 };
  /** A part of a texture, as long as only a part is shown. Made once and moved over the picture. */
  private part: Texture | null = null;

  constructor(readonly node: Node) {
    super();
    this.allowChildren = true;
    this.shade = 0xffffff;
  }

  moved(): void {
    this._onUpdate();
  }

  override updateLocalTransform(): void {
    place(this, this.node);
  }

  override get visualBounds(): BoundsData {
    return this.rect;
  }

  show(texture: Texture, { left, top, right, bottom }: Edges): void {
    const { rect } = this;
    rect.minX = left;
    rect.minY = top;
    rect.maxX = right;
    rect.maxY = bottom;
    this.shade = bluefirst(this.node.color);
    this.texture = texture;
    this.onViewUpdate();
  }

  /** Shows only a part of a texture that would lie between the edges `whole`. */
  showPart(texture: Texture, whole: Edges, part: Edges): void {
    if (this.part?.source !== texture.source) {
      this.part?.destroy();
      this.part = new Texture({ source: texture.source, frame: texture.frame.clone() });
    }
    const kx = texture.frame.width / (whole.right - whole.left);
    const ky = texture.frame.height / (whole.bottom - whole.top);
    const { frame } = this.part;
    frame.x = texture.frame.x + (part.left - whole.left) * kx;
    frame.y = texture.frame.y + (part.top - whole.top) * ky;
    frame.width = (part.right - part.left) * kx;
    frame.height = (part.bottom - part.top) * ky;
    this.part.updateUvs();
    this.show(this.part, part);
  }

  override destroy(options?: DestroyOptions): void {
    super.destroy(options);
    this.part?.destroy();
    this.part = null;
  }
}

keepTint(SpriteView);
