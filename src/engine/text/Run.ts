/*
 * Defines the stretches that a text consists of before they are placed, and measures them for
 * breaking and aligning lines.
 */
import type { Frame } from '../assets/Frame';
import { measureLetters } from '../host/letters';
import type { TextStyle } from './Writing';

export interface Letters {
  readonly text: string;
  readonly style: TextStyle;
}

export interface Picture {
  readonly frame: Frame;
  readonly width: number;
  readonly height: number;
}

/** Letters of one look, or a picture among them. */
export type Run = Letters | Picture;

export function widthOf(run: Run): number {
  // Letters are measured relative to their size, hence the factor; pictures bring their width
  // along.
  return 'frame' in run ? run.width : measureLetters(run.text) * run.style.size;
}

export const lengthOf = (row: readonly Run[]): number => row.reduce((sum, run) => sum + widthOf(run), 0);
