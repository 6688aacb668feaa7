import { css, FONT_SIZE, LATIN_RANGES, measureLetters, useFont } from '../host/letters';
import { greyOf } from '../picture/brightness';
import { splitByBody } from './splitByBody';
import type { Line, Piece, TextLayout } from './Writing';

/**
 * The fonts have one weight each, and the Chinese one is the thinner. A line in their own colour gives its letters the body
 * that they lack; this is its width as a share of the letters' size.
 */
export const CHINESE_BODY = 0.016;
export const BOLD = 0.02;
const LATIN_LETTERS = LATIN_RANGES.map((range) => range.map((code) => String.fromCodePoint(code)).join('-')).join('');
const LATIN = new RegExp(`[${LATIN_LETTERS}]`, 'u');
const OF_ONE_FONT = new RegExp(`[${LATIN_LETTERS}]+|[^${LATIN_LETTERS}]+`, 'gu');

/** How far the top of an italic letter leans over, as a share of its height. */
const LEAN = 0.2;

type Paper = CanvasRenderingContext2D;
type Letters = Extract<Piece, { text: string }>;

/** What becomes of a colour on its way to the paper. */
type Ink = (color: number) => string;

/**
 * Draws a text's letters from its upper left corner on. Those without a colour of their own get this one. A grey text is
 * written in grey: to drain the paper afterwards, all its pixels would have to be read back.
 */
export function drawText(paper: Paper, { lines }: TextLayout, color: number, isGrey = false): void {
  const ink: Ink = isGrey ? (own) => css(greyOf(own)) : css;
  useFont(paper);
  paper.lineJoin = 'round';
  // All outlines lie below all letters, so that no letter is cut by the next one's outline.
  for (const line of lines) for (const piece of line.pieces) if ('text' in piece) drawOutline(paper, piece, line, ink);
  for (const line of lines)
    for (const piece of line.pieces)
      if ('text' in piece) drawLetters(paper, piece, line, ink(piece.style.color ?? color));
}

function drawOutline(paper: Paper, piece: Letters, line: Line, ink: Ink): void {
  const { size, outline } = piece.style;
  if (!outline) return;
  paper.strokeStyle = ink(outline.color);
  write(paper, piece, line, (part, x, body) => {
    paper.lineWidth = (outline.width / size) * FONT_SIZE + body;
    paper.strokeText(part, x, 0);
  });
}

function drawLetters(paper: Paper, piece: Letters, line: Line, color: string): void {
  paper.fillStyle = paper.strokeStyle = color;
  write(paper, piece, line, (part, x, body) => {
    paper.fillText(part, x, 0);
    // A canvas takes no width of 0: it would keep that of the outline.
    if (body) thicken(paper, part, x, body);
  });
}

function thicken(paper: Paper, text: string, x: number, body: number): void {
  let at = x;
  for (const { letters, share } of splitByBody(text)) {
    paper.lineWidth = share * body;
    paper.strokeText(letters, at, 0);
    at += measureLetters(letters) * FONT_SIZE;
  }
}

/** Lays the paper so that letters are written at the font's own size, and gives them out by their font. */
function write(
  paper: Paper,
  { x, text, style }: Letters,
  { baseline }: Line,
  draw: (part: string, x: number, body: number) => void,
): void {
  const scale = style.size / FONT_SIZE;
  paper.save();
  paper.transform(scale, 0, style.italic ? -LEAN * scale : 0, scale, x, baseline);
  let at = 0;
  for (const part of text.match(OF_ONE_FONT) ?? []) {
    const body = (LATIN.test(part) ? 0 : CHINESE_BODY) + (style.bold ? BOLD : 0);
    draw(part, at, body * FONT_SIZE);
    at += measureLetters(part) * FONT_SIZE;
  }
  paper.restore();
}
