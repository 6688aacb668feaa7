import { canDraw, hiddenCanvas } from './canvas';

const SYSTEM_FONTS = '"PingFang SC", "Microsoft YaHei", "Noto Sans SC", sans-serif';

/** The game's letters, with the system's own for characters that they lack. */
export let FONT_FAMILY = `"Kuaile", ${SYSTEM_FONTS}`;

/** The characters that come from the Latin font, first and last of each row. Chinese punctuation keeps its own look. */
export const LATIN_RANGES = [
  [0x20, 0x7e],
  [0xc0, 0xff],
] as const;

/**
 * Letters are measured and drawn at this one size and scaled from there: browsers round widths at small sizes, and a text
 * would come out longer than it was measured.
 */
export const FONT_SIZE = 100;

/** A colour as the page writes it. */
export const css = (color: number): string => `#${color.toString(16).padStart(6, '0')}`;

const WIDE = /[\u2e80-\uffff]|[^\0-\uffff]/u;

/** Chinese characters and signs each keep their width wherever they stand. Others may close up to their neighbours. */
const MEASURED_TOGETHER = /[\u3000-\u9fff\uff00-\uffef]|[^\u3000-\u9fff\uff00-\uffef]+/g;

let paper: CanvasRenderingContext2D | null = null;

/** A text is measured at every size that it is tried in, and the same characters stand in many texts. */
const widths = new Map<string, number>();
const MOST_WIDTHS = 5000;

/** Changes when the game's font arrives: what was measured or drawn before is in the system's font. */
export let fontVersion = 0;

export function noteNewFont(families = ['Kuaile']): void {
  FONT_FAMILY = [...families.map((family) => `"${family}"`), SYSTEM_FONTS].join();
  fontVersion++;
  paper = null;
  widths.clear();
}

/** Makes a canvas ready for letters of `FONT_SIZE`. */
export function useFont(canvas: CanvasRenderingContext2D): void {
  canvas.font = `${FONT_SIZE}px ${FONT_FAMILY}`;
}

/** How wide a text is at size 1. Where there is no canvas, Chinese counts as square and other letters as half of that. */
export function measureLetters(text: string): number {
  if (!canDraw()) return [...text].reduce((sum, c) => sum + (WIDE.test(c) ? 1 : 0.5), 0);
  const known = widths.get(text);
  if (known !== undefined) return known;
  if (!paper) {
    paper = hiddenCanvas().getContext('2d') as CanvasRenderingContext2D;
    useFont(paper);
  }
  const parts = text.match(MEASURED_TOGETHER) ?? [];
  const width =
    parts.length > 1
      ? parts.reduce((sum, part) => sum + measureLetters(part), 0)
      : paper.measureText(text).width / FONT_SIZE;
  if (widths.size === MOST_WIDTHS) widths.clear();
  widths.set(text, width);
  return width;
}
