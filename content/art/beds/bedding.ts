/*
 * Draws the soft parts of a bed on the map: mattress, pillow and two kinds of blanket. They share
 * the bed's coordinates, with the middle of its foot at the origin and a half width of about 45.
 * An empty bed gets the spare blanket; for a sleeper, the covers are laid over that and show
 * hands, feet or a carried thing. Both go through the same helpers for cloth and folded sheet.
 */
import { bothSides, inkedFill, LINE, limb, place } from '../draw';
import { tones } from '../palette';
import { ellipse, roundRect } from '../paths';
import type { Cloth, Look } from '../sleepers/looks';
import { pattern } from '../sleepers/pattern';
import { toon } from '../toon';

/** The blanket of a bed in which nobody sleeps. */
const SPARE: Cloth = {
  pyjamas: { base: '#8b7fc8', shade: '#665aa6', light: '#b3a8ea' },
  pattern: 'stripes',
  trim: '#ffe27a',
};

export function mattress(): string {
  return toon(roundRect(-45, -104, 90, 96, 14), { base: '#fffaf0', shade: '#d9cbe8', light: '#fff' }, { shadeEdge: 8 });
}

/**
 * `colour` replaces only the base tone; shade and light stay the same for any pillow.
 */
export function pillow(colour: string): string {
  const path =
    'M-39,-98C-42,-107 -30,-110 0,-108C30,-110 42,-107 39,-98C42,-84 38,-68 31,-68C10,-71 -10,-71 -31,-68C-38,-68 -42,-84 -39,-98Z';
  return toon(path, { base: colour, shade: '#cdbfe6', light: '#fff' }, { line: LINE * 0.8, shadeEdge: 5 });
}

/**
 * A blanket in the colour of the pyjamas, with what shows of who lies under it, in the way of this sleeper. It lies on a
 * finished bed, up to the footboard.
 */
export function covers(look: Look): string {
  const { lying = 'tidy', skin = tones.skin, pyjamas } = look;
  const hand = (x: number, y: number) => toon(ellipse(x, y, 6.5, 5.5), skin, { shadeEdge: 2 });
  const tidy = bothSides(hand(21, -57));
  // Hiding pulls the upper edge up by 11, from -54 to -65 at the sides, while the lower edge stays
  // at -20: the blanket gets longer instead of moving. The fold moves by the same amount, or it
  // would no longer cover that edge.
  const up = lying === 'hiding' ? 11 : 0;
  const tucked =
    blanket(look, `M-45,${-54 - up}C-30,${-62 - up} 30,${-62 - up} 45,${-54 - up}L46,-20Q0,-16 -46,-20Z`) +
    place(0, -up, fold('M-46,-54C-30,-64 30,-64 46,-54L45,-40C30,-50 -30,-50 -45,-40Z'));
  // These are functions so that only the chosen way of lying is drawn; `look.outfit` is called for
  // hugging alone. A new way of lying needs an entry here.
  const shown = {
    tidy: () => tidy,
    onSide: () => hand(-27, -60) + hand(-16, -57),
    sprawled: () => foot(24, -13, look),
    hiding: () => bothSides(place(17, -59 - up, toon(roundRect(-6, -5, 12, 12, 5), skin, { shadeEdge: 2 }))),
    hugging: () => {
      const carried = place(3, -43, look.outfit(LINE).held ?? '', { scale: 0.82, turn: -8 });
      const sleeves = bothSides(limb('M38,-42Q28,-34 17,-38', 10, pyjamas.base));
      // The sleeves lie over the carried thing and the hands over both, so that it looks held.
      return carried + sleeves + hand(-12, -38) + hand(13, -37);
    },
    footOut: () => tidy + foot(20, -12, look),
  };
  return tucked + shown[lying]();
}

/** Its sole is turned to us, over the end of the bed. */
function foot(x: number, y: number, { skin = tones.skin }: Look): string {
  // The toes shrink from 3.7 to 2.65 and step down by 1.1 each, from -8 to -4.7. The sole is
  // painted after them and covers their lower parts.
  const toes = [-7, -2, 3, 7.6].map((toe, i) =>
    place(toe, -8 + i * 1.1, inkedFill(ellipse(0, 0, 3.7 - i * 0.35), skin.base, 2)),
  );
  const sole = toon('M-9,-5Q0,-9 10,-2Q8,8 6,12Q0,17 -5,12Q-7,4 -9,-5Z', skin, { shadeEdge: 2 });
  return place(x, y, toes.join('') + sole, { turn: 12 });
}

export function madeBed(): string {
  return (
    blanket(SPARE, 'M-45,-44C-30,-48 30,-48 45,-44L46,-16Q46,-6 36,-6H-36Q-46,-6 -46,-16Z') +
    fold('M-46,-48C-30,-53 30,-53 46,-48L45,-34C30,-39 -30,-39 -45,-34Z')
  );
}

/**
 * The bounds for the prints are fixed in the bed's coordinates and don't follow `path`.
 */
function blanket(cloth: Cloth, path: string): string {
  const prints = pattern(cloth, { left: -44, top: -44, right: 46, bottom: -6 });
  return toon(path, cloth.pyjamas, { shadeEdge: 7, lightEdge: 0, pattern: prints });
}

function fold(path: string): string {
  return toon(path, tones.linen, { shadeEdge: 3 });
}
