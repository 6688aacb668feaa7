import { DESIGN, type Fit, fitScreen } from './fit';
import { Touches } from './touch/Touches';
import type { Node } from './tree/Node';
import { Root } from './tree/Root';
import { motions } from './tween/motions';

/** What a notch, a status bar or a home bar takes from the visible part, in design pixels. */
export interface Insets {
  readonly top: number;
  readonly right: number;
  readonly bottom: number;
  readonly left: number;
}

const NONE: Insets = { top: 0, right: 0, bottom: 0, left: 0 };

/**
 * The running game: the tree, the part of it that shows, and one frame after another.
 * Nodes that hang on the root directly stay when the scene changes.
 */
export class Stage {
  readonly root = new Root();
  readonly touches = new Touches(this.root);
  insets: Insets = NONE;
  /** The most frames a second, however many the screen could show. */
  frameRate = Number.POSITIVE_INFINITY;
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

  /** Pixels of the page for each design pixel. */
  get scale(): number {
    return this.fit.scale;
  }

  /** Takes the size of the page's stage, in pixels of the page. */
  resize(width: number, height: number, insets: Insets = NONE): void {
    this.fit = fitScreen(width, height);
    const k = 1 / this.fit.scale;
    this.insets = { top: insets.top * k, right: insets.right * k, bottom: insets.bottom * k, left: insets.left * k };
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
