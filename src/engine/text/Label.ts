import { measureLetters } from '../host/letters';
import { lettersOf } from './breakRow';
import { LINE_HEIGHT, typeset } from './typeset';
import { type Outline, type TextLayout, Writing } from './Writing';

/**
 * none: the node takes the text's size; shrink: letters get smaller until the text fits the node; wrap: lines break at
 * the node's width and its height follows; clip: what doesn't fit is left out. A single line says so: of a name, the part
 * before a space alone would seem to be another one.
 */
export type Overflow = 'none' | 'shrink' | 'wrap' | 'clip';

/** Smaller letters can't be read on a phone. */
const SMALLEST = 18;
/** Without one of its digits it would tell something else, so it gets as small as it must. */
const FIGURE = /^[\d.,/x+%-]+$/;
const MORE = '…';

/** A text in one look and the node's colour. */
export class Label extends Writing {
  private thick = false;
  private edge: Outline | null = null;
  private excess: Overflow = 'none';

  get bold(): boolean {
    return this.thick;
  }
  set bold(on: boolean) {
    this.thick = on;
    this.changed();
  }

  get outline(): Outline | null {
    return this.edge;
  }
  set outline(v: Outline | null) {
    this.edge = v;
    this.changed();
  }

  get overflow(): Overflow {
    return this.excess;
  }
  set overflow(v: Overflow) {
    this.excess = v;
    this.changed();
  }

  override get top(): number {
    return (this.node.height - (this.layout?.height ?? 0)) / 2;
  }

  protected override arrange(): void {
    const { node, size, overflow } = this;
    if (overflow === 'none') return this.put(this.set(size));
    if (overflow === 'wrap') {
      const text = this.set(size, node.width);
      return this.put(text, node.width, text.height);
    }
    this.put(overflow === 'shrink' ? this.shrunk() : this.clipped(size), node.width, node.height);
  }

  /** Breaks lines only where the node has room for several: the words on a button stay in one. */
  private shrunk(): TextLayout {
    const { width, height } = this.node;
    const breakAt = this.linesFor(this.size) > 1 ? width : undefined;
    const smallest = FIGURE.test(this.text) ? 1 : SMALLEST;
    for (let { size } = this; size > smallest; size--) {
      const text = this.set(size, breakAt);
      if (text.width <= width && text.height - this.gap(size) <= height) return text;
    }
    return this.clipped(Math.min(this.size, SMALLEST));
  }

  private clipped(size: number): TextLayout {
    const { width } = this.node;
    const lines = this.linesFor(size);
    if (lines > 1) return this.set(size, width, lines);
    const whole = this.set(size);
    const fits = !width || (whole.width <= width && whole.lines.length === 1);
    return fits ? whole : this.set(size, undefined, 1, this.begun(size));
  }

  /** As much of the text as a line has room for. */
  private begun(size: number): string {
    let left = this.node.width / size - measureLetters(MORE);
    let text = '';
    for (const letter of lettersOf(this.text.replace(/\s+/g, ' '))) {
      left -= measureLetters(letter);
      if (left < 0) break;
      text += letter;
    }
    return text.trimEnd() + MORE;
  }

  private set(size: number, width?: number, maxLines?: number, text = this.text): TextLayout {
    const { size: fullSize, bold, outline, alignX } = this;
    const edge = outline ? { ...outline, width: (outline.width * size) / fullSize } : undefined;
    const lineHeight = size + this.gap(size);
    const setting = { lineHeight, alignX, width: width || undefined, maxLines };
    return typeset([{ text, style: { size, bold, outline: edge } }], setting);
  }

  /** The air between two lines. */
  private gap(size: number): number {
    return Math.max(0, (this.lineHeight || this.size * LINE_HEIGHT) / this.size - 1) * size;
  }

  /** How many lines the node has room for. The air above the first and below the last one may lie outside. */
  private linesFor(size: number): number {
    const gap = this.gap(size);
    return Math.max(1, Math.floor((this.node.height + gap) / (size + gap)));
  }
}
