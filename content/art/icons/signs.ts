/*
 * Draws symbols in the same way as the belongings: each function layers SVG strings from back to
 * front and returns them through outlined. They share no state and don't call each other.
 */
import { fill, inkedFill, place, stroke } from '../draw';
import { outlined } from '../outline';
import { colours, tones } from '../palette';
import { ellipse } from '../paths';
import { toon } from '../toon';

/** What stands for something that can't be held. */

export function warning(): string {
  const board = 'M-6,-28Q0,-37 6,-28L32,19Q36,29 25,29H-25Q-36,29 -32,19Z';
  return outlined(
    toon(board, tones.gold, { shadeEdge: 6, lightEdge: 5 }) +
      fill('M-5.5,-13Q0,-17 5.5,-13L3.4,8H-3.4Z', colours.ink) +
      fill(ellipse(0, 16.5, 4.4), colours.ink),
  );
}

export function fire(): string {
  const flame = 'M-4,32C-28,31 -31,8 -20,-8Q-18,0 -12,1Q-16,-22 5,-34Q3,-18 14,-10Q17,-14 17,-19C31,-4 31,31 -4,32Z';
  // The flame's inner layer, not a heart. The three layers end at y 32, 30 and 29, which leaves a
  // thin rim of each at the foot.
  const heart = 'M-1,30C-15,29 -16,14 -8,8Q-6,13 -2,12Q-3,1 6,-4Q6,5 13,12C19,22 11,31 -1,30Z';
  return outlined(
    toon(flame, { base: '#ff6a3c', shade: '#d43a2c', light: '#ffb27a' }, { shadeEdge: 4, lightEdge: 5 }) +
      fill(heart, '#ffb52e') +
      fill('M1,29C-8,28 -7,19 -1,15Q0,19 3,18Q5,16 5,12C14,19 11,29 1,29Z', '#fff0a0'),
  );
}

export function globe(): string {
  const land =
    fill('M-32,-16C-16,-28 -4,-26 -2,-18C0,-10 -10,-10 -11,-3C-12,5 -22,3 -26,-2Z', tones.green.base) +
    fill('M4,2C12,-6 30,-4 32,6C26,18 18,28 10,27C2,24 10,14 4,10Z', tones.green.base) +
    fill('M10,-30C20,-30 26,-18 22,-15C16,-12 6,-22 10,-30ZM-18,14C-10,12 -6,20 -10,26L-20,22Z', tones.green.base);
  return outlined(
    toon(ellipse(0, 0, 29), tones.blue, { shadeEdge: 7, lightEdge: 5, pattern: land }) +
      stroke('M-21,-8A22,22 0 0 1 -10,-20', '#fff', 3.8),
  );
}

export function snowflake(): string {
  const arm = 'M0,0V-28M0,-15L-8,-22M0,-15L8,-22';
  // Draws all six arms in one colour. Layer upon layer, no arm's ink can cross its neighbour's
  // blue near the middle, as it would if each arm were finished by itself.
  const turned = (colour: string, width: number): string =>
    [0, 60, 120, 180, 240, 300].map((turn) => place(0, 0, stroke(arm, colour, width), { turn })).join('');
  // Blue 5.6 wide on ink 8.6 wide leaves 1.5 of ink on either side. The pale layer moves up by 1
  // after turning, so the blue shows more below than above on every arm.
  return outlined(
    turned(colours.ink, 8.6) +
      turned('#4fb8f2', 5.6) +
      place(0, -1, turned('#d6f6ff', 3)) +
      inkedFill(ellipse(0, 0, 5), '#fff', 1.6),
  );
}

export function speech(): string {
  const bubble =
    'M-4,-26C20,-26 32,-15 32,-1C32,14 18,22 0,22Q-4,22 -8,21.5Q-16,30 -27,30Q-21,24 -21,17Q-32,10 -32,-2C-32,-16 -20,-26 -4,-26Z';
  const dots = [-14, 0, 14].map((x) => ellipse(x, -2, 4.4)).join('');
  return outlined(
    toon(bubble, { base: '#ffffff', shade: '#cbb9ea' }, { shadeEdge: 6, lightEdge: 0 }) + fill(dots, tones.purple.base),
  );
}
