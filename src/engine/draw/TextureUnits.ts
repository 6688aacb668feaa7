import type { TextureSource } from 'pixi.js';

/**
 * What each of the graphics card's units holds. There are more of them than one draw call can use, so a texture nearly
 * always stays where it is from frame to frame: exchanging takes time.
 */
export class TextureUnits {
  private readonly held: (TextureSource | null)[];
  /** The one that was exchanged last. Uploads need the first, so its turn comes last. */
  private last = 0;

  constructor(count: number) {
    this.held = new Array(count).fill(null);
  }

  /** Finds the texture's unit, or gives it one that no other texture of its draw call has. */
  unitOf(source: TextureSource, ofDrawCall: readonly TextureSource[]): number {
    const { held } = this;
    const unit = held.indexOf(source);
    if (unit >= 0) return unit;
    do this.last = (this.last + 1) % held.length;
    while (ofDrawCall.includes(held[this.last] as TextureSource));
    held[this.last] = source;
    return this.last;
  }
}
