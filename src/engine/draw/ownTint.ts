import type { Container } from 'pixi.js';

/** What a view with a tint of its own carries. */
export interface Tinted {
  /** The tint as Pixi keeps colours, blue first. */
  shade: number;
  /** The transparency that the parents pass on, in the top byte. */
  fade: number;
}

/**
 * Lets a kind of view keep its colour for itself. Pixi hands a container's tint down to its children; a node's colour
 * is its own. The renderers read the finished colour from one field, so that field becomes "own tint, shared opacity".
 */
export function keepTint(View: { prototype: Container & Tinted }): void {
  Object.defineProperty(View.prototype, 'groupColorAlpha', {
    get(this: Tinted): number {
      return this.fade | this.shade;
    },
    set(this: Tinted, v: number) {
      this.fade = v & 0xff000000;
    },
  });
}

export const bluefirst = (rgb: number): number => ((rgb & 0xff) << 16) | (rgb & 0xff00) | (rgb >> 16);
