import type { Frame } from '../assets/Frame';
import { fontVersion } from '../host/letters';
import { Visual } from '../picture/Visual';
import type { Node } from '../tree/Node';
import { type AlignX, ROOM_LEFT } from './typeset';

/** How letters look. */
export interface TextStyle {
  readonly size: number;
  /** The node's colour where there is none. */
  readonly color?: number;
  readonly bold?: boolean;
  readonly italic?: boolean;
  readonly outline?: Outline;
}

/** A line around the letters. Half of its width shows, the other half lies below them. */
export interface Outline {
  readonly color: number;
  readonly width: number;
}

/** Letters or a picture, `x` pixels from the left end of the whole text. */
export type Piece =
  | { readonly x: number; readonly width: number; readonly text: string; readonly style: TextStyle }
  | { readonly x: number; readonly y: number; readonly width: number; readonly height: number; readonly frame: Frame };

export interface Line {
  readonly pieces: readonly Piece[];
  /** From the top of the whole text down to the line the letters stand on. */
  readonly baseline: number;
}

/** A text with every piece in its place, in design pixels. */
export interface TextLayout {
  readonly lines: readonly Line[];
  readonly width: number;
  readonly height: number;
}

/**
 * Something written: it works out where its letters stand, and the stage draws them once and keeps the picture.
 * The node keeps its own size until it is active in the tree and there is a text, so a prefab may give the properties in
 * any order.
 */
export abstract class Writing extends Visual {
  private words = '';
  private letterSize = 30;
  private lineDistance = 0;
  private side: AlignX = 'center';
  private placed: TextLayout | null = null;
  private awake = false;
  private placedInFont = fontVersion;
  /** The size that the text gave its node. */
  private given = { width: 0, height: 0 };

  get text(): string {
    return this.words;
  }
  set text(v: string) {
    if (v === this.words) return;
    this.words = v;
    this.changed();
  }

  get size(): number {
    return this.letterSize;
  }
  set size(v: number) {
    this.letterSize = v;
    this.changed();
  }

  /** From one line to the next; 0 follows the letters' size. */
  get lineHeight(): number {
    return this.lineDistance;
  }
  set lineHeight(v: number) {
    this.lineDistance = v;
    this.changed();
  }

  get alignX(): AlignX {
    return this.side;
  }
  set alignX(v: AlignX) {
    this.side = v;
    this.changed();
  }

  /** Null before the node was active in the tree. */
  get layout(): TextLayout | null {
    return this.placed;
  }

  /** From the left edge of the node to the text. */
  get left(): number {
    return (this.node.width - (this.placed?.width ?? 0)) * ROOM_LEFT[this.side];
  }

  /** From the upper edge of the node to the text. */
  get top(): number {
    return 0;
  }

  override onLoad(): void {
    this.awake = true;
    this.node.on('sizechange', this.resized, this);
    this.changed();
  }

  override onEnable(): void {
    super.onEnable();
    this.followFont();
  }

  /** Places the letters anew if the game's font has come since they were measured. */
  followFont(): void {
    if (this.placedInFont !== fontVersion) this.changed();
  }

  override onDestroy(): void {
    this.node.off('sizechange', this.resized, this);
  }

  protected override changed(): void {
    if (this.awake && (this.words || this.placed)) this.arrange();
  }

  /** Finds the place of every letter and hands it to `put`. */
  protected abstract arrange(): void;

  /** Takes the finished text and the size that the node gets by it. */
  protected put(layout: TextLayout, width = layout.width, height = layout.height): void {
    this.placed = layout;
    this.placedInFont = fontVersion;
    this.given = { width, height };
    this.node.setSize(width, height);
    this.node.repaint();
  }

  /** Only a size that comes from elsewhere moves letters. */
  private resized(): void {
    const { node, given } = this;
    if (node.width !== given.width || node.height !== given.height) this.changed();
  }
}

/** The game's font has come: all texts from this node down change to it. Those outside do when they next show. */
export function followFont(node: Node): void {
  node.get(Writing)?.followFont();
  for (const child of node.children) followFont(child);
}
