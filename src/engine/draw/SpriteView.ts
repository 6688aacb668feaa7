import { type BoundsData, type DestroyOptions, Sprite as PixiSprite, Texture } from 'pixi.js';
import type { Rect } from '../tree/geometry';
import type { Node } from '../tree/Node';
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

  /** Shows a texture between these edges of the node's space; y points down here. */
  show(texture: Texture, left: number, top: number, right: number, bottom: number): void {
    const { rect } = this;
    rect.minX = left;
    rect.minY = top;
    rect.maxX = right;
    rect.maxY = bottom;
    this.shade = bluefirst(this.node.color);
    this.texture = texture;
    this.onViewUpdate();
  }

  /** Shows only a piece of the texture, given from the texture's upper left corner. */
  showPart(whole: Texture, piece: Rect, left: number, top: number, right: number, bottom: number): void {
    if (this.part?.source !== whole.source) {
      this.part?.destroy();
      this.part = new Texture({ source: whole.source, frame: whole.frame.clone() });
    }
    const { frame } = this.part;
    frame.x = whole.frame.x + piece.x;
    frame.y = whole.frame.y + piece.y;
    frame.width = piece.width;
    frame.height = piece.height;
    this.part.updateUvs();
    this.show(this.part, left, top, right, bottom);
  }

  override destroy(options?: DestroyOptions): void {
    super.destroy(options);
    this.part?.destroy();
    this.part = null;
  }
}

keepTint(SpriteView);
