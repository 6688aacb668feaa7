import type { LayerName } from './TiledMap';

/** Something in a map that the game can't be played on. */
export interface Problem {
  readonly layer?: LayerName;
  /** Columns from the left and rows from the top, as the editor shows them. */
  readonly cell?: { readonly x: number; readonly y: number };
  readonly reason: string;
}

export function describe({ layer, cell, reason }: Problem): string {
  return [layer && `layer "${layer}"`, cell && `cell ${cell.x}, ${cell.y}`, reason].filter(Boolean).join(': ');
}
