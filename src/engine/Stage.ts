import { DESIGN, type Fit, fitScreen } from './fit';
import { Touches } from './touch/Touches';
import { type Insets, NO_INSETS } from './tree/geometry';
import type { Node } from './tree/Node';
import { Root } from './tree/Root';
import { motions } from './tween/motions';

/**
 * The running game: the tree, the part of it that shows, and one frame after another.
 * Nodes that hang on the root directly stay when the scene changes.
 */
export class Stage {
  readonly root = new Root();
  readonly touches = new Touches(this.root);
  /** The most frames a second, however many the screen could show. */
  frameRate = Number.POSITIVE_INFINITY;
  /** Whether pictures may stand longer than a frame while nothing moves fast. The frames themselves go on as ever. */
  isQuiet = false;
  private shown: Node | null = null;
  private fit: Fit = { ...DESIGN, scale: 1 };

  constructor() {
    this.root.setSize(this.width, this.height);
  }

  get width(): number {
    return this.fit.width;
  }

  get height(): number {
    return this.fit.height;
  }

  get insets(): Insets {
    return this.root.insets;
  }

  /** Pixels of the page for each design pixel. */
  get scale(): number {
    return this.fit.scale;
  }

  /** Takes the size of the page's stage, in pixels of the page. */
  resize(width: number, height: number, insets: Insets = NO_INSETS): void {
    const before = this.fit;
    this.fit = fitScreen(width, height);
    if (this.width !== before.width || this.height !== before.height) this.touches.resized();
    const k = 1 / this.fit.scale;
    this.root.insets = {
      top: insets.top * k,
      right: insets.right * k,
      bottom: insets.bottom * k,
      left: insets.left * k,
    };
    this.root.setSize(this.width, this.height);
  }

  get scene(): Node | null {
    return this.shown;
  }

  /** Ends the scene that runs and shows another, below all nodes that stay. */
  open(scene: Node): void {
    this.shown?.destroy();
    this.shown = scene;
    this.root.add(scene);
    scene.siblingIndex = 0;
  }

  /** One frame, without its drawing. Touches come in between frames. */
  step(dt: number): void {
    this.root.loop.update(dt);
    motions.step(dt);
    this.root.loop.lateUpdate(dt);
  }
}

/** The one stage of the running game. */
export const stage = new Stage();
