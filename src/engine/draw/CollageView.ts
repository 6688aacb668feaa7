import {
  BatchableSprite,
  type BLEND_MODES,
  type Container,
  ExtensionType,
  extensions,
  type InstructionSet,
  Matrix,
  type Renderer,
  type RenderPipe,
  type Texture,
  ViewContainer,
} from 'pixi.js';
import type { Frame } from '../assets/Frame';
import type { Collage, Piece } from '../picture/Collage';
import type { Node } from '../tree/Node';
import { bluefirst } from './ownTint';
import { place } from './place';
import { type Textures, washOf } from './Textures';

/** A piece as Pixi's batches take it: what is left of a sprite without its container. */
export class Quad {
  readonly element = new BatchableSprite();
  /** The element reads these two from what it takes for its sprite. */
  readonly groupBlendMode: BLEND_MODES = 'normal';
  groupColorAlpha = 0;
  isShown = false;

  constructor(readonly piece: Piece) {
    this.element.renderable = this as unknown as Container;
    this.element.transform = new Matrix();
    this.element.bounds = { minX: 0, minY: 0, maxX: 0, maxY: 0 };
  }

  show(texture: Texture, { width, height, trimX, trimY, rect }: Frame): void {
    const { element, piece } = this;
    const { bounds } = element;
    element.texture = texture;
    bounds.minX = piece.x - width / 2 + trimX;
    bounds.minY = -piece.y - height / 2 + trimY;
    bounds.maxX = bounds.minX + rect.width;
    bounds.maxY = bounds.minY + rect.height;
  }

  /** Goes where its carrier is, within a view that has this place and transparency. In Pixi y points down. */
  follow({ a, b, c, d, tx, ty }: Matrix, alpha: number): void {
    const { carrier, color, opacity } = this.piece;
    const { x, y, cos, sin, scaleX, scaleY } = carrier;
    const m = this.element.transform;
    m.a = (cos * a - sin * c) * scaleX;
    m.b = (cos * b - sin * d) * scaleX;
    m.c = (sin * a + cos * c) * scaleY;
    m.d = (sin * b + cos * d) * scaleY;
    m.tx = x * a - y * c + tx;
    m.ty = x * b - y * d + ty;
    this.groupColorAlpha = ((alpha * opacity) << 24) | bluefirst(color);
  }
}

/** All pieces of a collage as one thing to Pixi. They join the same batches as the sprites around them. */
export class CollageView extends ViewContainer {
  override readonly renderPipeId = 'collage';
  batched = true;
  /** Those that have a picture, from back to front. */
  shown: Quad[] = [];
  /** A piece has come or gone since Pixi planned the drawing. */
  isPlanOutdated = false;
  private readonly quads: Quad[] = [];

  constructor(readonly node: Node) {
    super({});
    this.allowChildren = true;
  }

  moved(): void {
    this._onUpdate();
  }

  override updateLocalTransform(): void {
    place(this, this.node);
  }

  show(collage: Collage, textures: Textures): void {
    const { pieces } = collage;
    const wash = washOf(collage);
    for (let i = 0; i < pieces.length; i++) {
      const quad = this.quads[i] ?? new Quad(pieces[i] as Piece);
      this.quads[i] = quad;
      const { frame } = quad.piece;
      const isShown = Boolean(frame?.page.image);
      if (frame && isShown) quad.show(textures.get(frame, wash), frame);
      if (isShown !== quad.isShown) this.isPlanOutdated = true;
      quad.isShown = isShown;
    }
    if (this.isPlanOutdated) this.shown = this.quads.filter((quad) => quad.isShown);
    this.onViewUpdate();
  }

  /** Nothing asks Pixi how large a view is: touches and layouts go by the nodes. */
  protected updateBounds(): void {}
}

/** Tells Pixi's renderers how to draw such a view. */
class CollagePipe implements RenderPipe<CollageView> {
  static readonly extension = { type: [ExtensionType.WebGLPipes, ExtensionType.CanvasPipes], name: 'collage' };

  constructor(private readonly renderer: Renderer) {}

  addRenderable(view: CollageView, plan: InstructionSet): void {
    const { shown, groupTransform, groupAlpha } = view;
    view.isPlanOutdated = false;
    for (const quad of shown) {
      quad.follow(groupTransform, groupAlpha);
      this.renderer.renderPipes.batch.addToBatch(quad.element, plan);
    }
  }

  updateRenderable({ shown, groupTransform, groupAlpha }: CollageView): void {
    for (const quad of shown) {
      quad.follow(groupTransform, groupAlpha);
      quad.element._batcher.updateElement(quad.element);
    }
  }

  /** True when the drawing has to be planned anew. */
  validateRenderable({ shown, isPlanOutdated }: CollageView): boolean {
    return (
      isPlanOutdated || !shown.every(({ element }) => element._batcher.checkAndUpdateTexture(element, element.texture))
    );
  }
}

extensions.add(CollagePipe);
