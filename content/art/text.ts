import { colours } from './palette';

interface TextOptions {
  colour?: string;
  /** Width of the ink line around the letters; 0 leaves it out. */
  line?: number;
}

/** Text centred on x, its baseline on y. Chinese is thickened in its own colour: its font alone is too thin. */
export function text(x: number, y: number, letters: string, size: number, options: TextOptions = {}): string {
  const { colour = '#fff', line = size * 0.18 } = options;
  const bold = /\p{Script=Han}/u.test(letters) ? size * 0.045 : 0;
  const letter = (paint: string, width: number) =>
    `<text x="${x}" y="${y}" font-size="${size}" text-anchor="middle" stroke-linejoin="round"` +
    ` fill="${paint}" stroke="${paint}" stroke-width="${width.toFixed(2)}">${letters}</text>`;
  return (line ? letter(colours.ink, line + bold) : '') + letter(colour, bold);
}
