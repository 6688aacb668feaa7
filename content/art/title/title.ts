import { place } from '../draw';
import { zzz } from '../effects/zzz';
import { hats } from '../ghosts/hats';
import { linearGradient } from '../gradients';
import { outlined } from '../outline';
import { colours } from '../palette';

const SIZE = 140;
const ADVANCE = 137;
/** From the middle of the title down to the line that its letters stand on. */
const BASELINE = 46;

/** The letters stand in an arch, each tilted a little. */
const LETTERS = [
  { letter: '噬', drop: 8, turn: -7 },
  { letter: '眠', drop: -8, turn: -2 },
  { letter: '宿', drop: -8, turn: 3 },
  { letter: '舍', drop: 8, turn: 7 },
] as const;

/** The game's name around the origin: fat golden letters on a purple block. The first wears a hat, the last sleeps. */
export function title(): string {
  const gold = linearGradient('title-gold', [
    [0.1, '#fffbe0', 1],
    [0.42, '#ffe45c', 1],
    [0.75, '#ffab2e', 1],
    [1, '#ff7f3a', 1],
  ]);
  const block =
    layer(13, colours.ink, 36) + layer(0, colours.ink, 36) + layer(9, '#5a35c0', 25) + layer(0, '#a685ff', 25);
  const letters = layer(4, colours.ink, 15) + gold + layer(0, 'url(#title-gold)', 5);
  const hat = place(-256, -46, place(0, 112, outlined(hats.bowler())), { scale: 0.96, turn: -16 });
  return block + letters + hat + place(250, -52, zzz(), { scale: 0.86 });
}

function layer(down: number, paint: string, thickening: number): string {
  const style = `font-size="${SIZE}" text-anchor="middle" stroke-linejoin="round" stroke-width="${thickening}"`;
  return LETTERS.map(({ letter, drop, turn }, i) => {
    const text = `<text ${style} fill="${paint}" stroke="${paint}">${letter}</text>`;
    return place((i - 1.5) * ADVANCE, BASELINE + drop + down, text, { turn });
  }).join('');
}
