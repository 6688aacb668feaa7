import { breakRow } from './breakRow';
import { lengthOf, type Run, widthOf } from './Run';
import type { Line, Piece, TextLayout } from './Writing';

export type AlignX = 'left' | 'center' | 'right';

/** The free room on the left of a text, as a share of all free room. */
export const ROOM_LEFT: Record<AlignX, number> = { left: 0, center: 0.5, right: 1 };

/** From one line to the next where nothing else is said, as a share of the letters' size. */
export const LINE_HEIGHT = 1.25;

/** How far the line that letters stand on lies below their middle, as a share of their size. */
const MIDDLE_TO_BASELINE = 0.36;

export interface Setting {
  readonly lineHeight: number;
  readonly alignX: AlignX;
  /** Longer lines are broken. */
  readonly width?: number;
  /** What comes after this many lines is left out. */
  readonly maxLines?: number;
}

/** Puts a text in lines. */
export function typeset(runs: readonly Run[], { lineHeight, alignX, width = Infinity, maxLines }: Setting): TextLayout {
  const rows = paragraphs(runs)
    .flatMap((row) => (lengthOf(row) > width ? breakRow(row, width, maxLines) : [row]))
    .slice(0, maxLines);
  const lengths = rows.map(lengthOf);
  const longest = Math.max(...lengths);
  let top = 0;
  const lines = rows.map((row, i): Line => {
    const size = Math.max(0, ...row.map((run) => ('frame' in run ? 0 : run.style.size)));
    const height = Math.max(lineHeight, size);
    const middle = top + height / 2;
    let x = (longest - (lengths[i] as number)) * ROOM_LEFT[alignX];
    const pieces = row.map((run): Piece => {
      const piece = 'frame' in run ? { ...run, x, y: middle - run.height / 2 } : { ...run, x, width: widthOf(run) };
      x += piece.width;
      return piece;
    });
    top += height;
    return { pieces, baseline: middle + MIDDLE_TO_BASELINE * size };
  });
  return { lines, width: longest, height: top };
}

/** The parts between the line breaks that the text has itself. */
function paragraphs(runs: readonly Run[]): Run[][] {
  const rows: Run[][] = [[]];
  for (const run of runs) {
    if ('frame' in run) {
      rows.at(-1)?.push(run);
      continue;
    }
    for (const [i, text] of run.text.split(/\r?\n/).entries()) {
      if (i) rows.push([]);
      if (text) rows.at(-1)?.push({ text, style: run.style });
    }
  }
  return rows;
}
