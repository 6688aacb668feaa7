import type { Frame } from '../assets/Frame';
import { Visual } from './Visual';

/** simple: stretched to the node; sliced: its border keeps its size; filled: only a part of it shows. */
export type SpriteMode = 'simple' | 'sliced' | 'filled';
/** full: the node takes the picture's size; trimmed: without empty edges; own: the node keeps its size. */
export type SizeMode = 'full' | 'trimmed' | 'own';
export type FillAxis = 'horizontal' | 'vertical' | 'radial';

/** Shows one picture in the node's rectangle. */
export class Sprite extends Visual {
  private shown: Frame | null = null;
  private kind: SpriteMode = 'simple';
  private sizing: SizeMode = 'full';
  private axis: FillAxis = 'horizontal';
  private from = 0;
  private range = 1;
  private shining = false;

  get frame(): Frame | null {
    return this.shown;
  }
  set frame(frame: Frame | null) {
    this.shown = frame;
    this.fit();
  }

  get mode(): SpriteMode {
    return this.kind;
  }
  set mode(v: SpriteMode) {
    this.kind = v;
    this.changed();
  }

  get sizeMode(): SizeMode {
    return this.sizing;
  }
  set sizeMode(v: SizeMode) {
    this.sizing = v;
    this.fit();
  }

  get fillAxis(): FillAxis {
    return this.axis;
  }
  set fillAxis(v: FillAxis) {
    this.axis = v;
    this.changed();
  }

  /** Where the filled part begins, 0 to 1: from the left, from below, or counter-clockwise from the right. */
  get fillStart(): number {
    return this.from;
  }
  set fillStart(v: number) {
    this.from = v;
    this.changed();
  }

  /** How much is filled, -1 to 1. Below zero it runs the other way. */
  get fillRange(): number {
    return this.range;
  }
  set fillRange(v: number) {
    if (v === this.range) return;
    this.range = v;
    this.changed();
  }

  override get frames(): readonly (Frame | null)[] {
    return [this.shown];
  }

  /** Adds its light to what lies below, like a glow. Keep such pictures together: each change of kind is a draw call. */
  get additive(): boolean {
    return this.shining;
  }
  set additive(on: boolean) {
    if (on === this.shining) return;
    this.shining = on;
    this.changed();
  }

  private fit(): void {
    const { shown, node } = this;
    if (shown && this.sizing === 'full') node.setSize(shown.width, shown.height);
    if (shown && this.sizing === 'trimmed') node.setSize(shown.rect.width, shown.rect.height);
    this.changed();
  }
}
