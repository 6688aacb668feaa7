import { Texture } from 'pixi.js';
import type { Edges } from './edges';
import { Wash } from './wash';

/** A rectangle of a texture, stretched between edges in a node's space. All that shows is made of these. */
export class Patch implements Edges {
  texture: Texture = Texture.WHITE;
  /** The texture's page, kept at hand because every frame asks for it. */
  source = this.texture.source;
  left = 0;
  top = 0;
  right = 0;
  bottom = 0;
  /** Its edges on the texture's page, as shares of that page's size. */
  u0 = 0;
  v0 = 0;
  u1 = 0;
  v1 = 0;
  color = 0xffffff;
  wash: Wash = Wash.none;
  additive = false;
  /** It is one of several that make a picture together, and no seam may show between them. */
  adjoins = false;

  /** Shows the whole texture. */
  set(texture: Texture, { left, top, right, bottom }: Edges): this {
    const { frame, source } = texture;
    this.texture = texture;
    this.source = source;
    this.left = left;
    this.top = top;
    this.right = right;
    this.bottom = bottom;
    this.u0 = frame.x / source.width;
    this.v0 = frame.y / source.height;
    this.u1 = (frame.x + frame.width) / source.width;
    this.v1 = (frame.y + frame.height) / source.height;
    return this;
  }

  /** Keeps only what lies within `part`, and stretches that between new edges. */
  crop(part: Edges, { left, top, right, bottom }: Edges = part): this {
    const u0 = this.uAt(part.left);
    const v0 = this.vAt(part.top);
    this.u1 = this.uAt(part.right);
    this.v1 = this.vAt(part.bottom);
    this.u0 = u0;
    this.v0 = v0;
    this.left = left;
    this.top = top;
    this.right = right;
    this.bottom = bottom;
    return this;
  }

  uAt(x: number): number {
    return this.u0 + (this.u1 - this.u0) * ((x - this.left) / (this.right - this.left) || 0);
  }

  vAt(y: number): number {
    return this.v0 + (this.v1 - this.v0) * ((y - this.top) / (this.bottom - this.top) || 0);
  }
}
