import type { Visual } from '../picture/Visual';
import type { Pen } from './Pen';
import type { Transform } from './Transform';

/** What is kept from frame to frame for drawing one visual. */
export interface View {
  readonly visual: Visual;
  /** Works out anew how the visual looks, after it has changed. Its place is no part of that. */
  paint(): void;
  draw(pen: Pen, at: Transform): void;
  destroy?(): void;
}
