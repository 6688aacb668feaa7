import { BOLD, CHINESE_BODY } from '../../src/engine/text/drawText';
import { splitByBody } from '../../src/engine/text/splitByBody';
import { colours } from './palette';

interface TextOptions {
  colour?: string;
  /** Width of the ink line around the letters; 0 leaves it out. */
  line?: number;
}

/** As the game's own writing has it. Small letters have narrow gaps. */
const BODY = { small: CHINESE_BODY, large: CHINESE_BODY + BOLD };
const SMALL = 30;

/** Text centred on x, its baseline on y. Chinese is thickened in its own colour, for its font alone is too thin. */
export function text(x: number, y: number, letters: string, size: number, options: TextOptions = {}): string {
  const { colour = '#fff', line = size * 0.18 } = options;
  const bold = /\p{Script=Han}/u.test(letters) ? size * (size < SMALL ? BODY.small : BODY.large) : 0;
  const spans = (line: number) =>
    splitByBody(letters).map((part) => {
      const width = line + part.share * bold;
      return `<tspan stroke-width="${width.toFixed(2)}">${part.letters}</tspan>`;
    });
  const letter = (paint: string, line: number) =>
    `<text x="${x}" y="${y}" font-size="${size}" text-anchor="middle" stroke-linejoin="round"` +
    ` fill="${paint}" stroke="${paint}">${spans(line).join('')}</text>`;
  return (line ? letter(colours.ink, line) : '') + letter(colour, 0);
}
