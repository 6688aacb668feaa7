import { DENSE } from '../../src/engine/text/denseLetters';
import { colours } from './palette';

interface TextOptions {
  colour?: string;
  /** Width of the ink line around the letters; 0 leaves it out. */
  line?: number;
}

/** As a share of the letters' size. Small ones have narrow gaps. */
const BODY = { small: 0.016, large: 0.045 };
const SMALL = 30;
const DENSE_LETTERS = new RegExp(`[${DENSE}]+`, 'gu');

/**
 * Text centred on x, its baseline on y. Chinese is thickened in its own colour, for its font alone is too thin, but for the
 * letters whose gaps that would close.
 */
export function text(x: number, y: number, letters: string, size: number, options: TextOptions = {}): string {
  const { colour = '#fff', line = size * 0.18 } = options;
  const bold = /\p{Script=Han}/u.test(letters) ? size * (size < SMALL ? BODY.small : BODY.large) : 0;
  const letter = (paint: string, line: number) =>
    `<text x="${x}" y="${y}" font-size="${size}" text-anchor="middle" stroke-linejoin="round"` +
    ` fill="${paint}" stroke="${paint}" stroke-width="${(line + bold).toFixed(2)}">` +
    `${letters.replace(DENSE_LETTERS, (dense) => `<tspan stroke-width="${line.toFixed(2)}">${dense}</tspan>`)}</text>`;
  return (line ? letter(colours.ink, line) : '') + letter(colour, 0);
}
