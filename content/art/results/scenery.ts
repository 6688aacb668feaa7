/*
 * Draws what surrounds the results: sky, skyline, cloud, sun, moon, podium and confetti, each as a
 * Picture with its own size. An Hour carries the colours and the share of lit windows, so town
 * draws dawn and night from the same houses. Nothing is random: windows and prints follow from
 * their index, which keeps the text of a picture the same each time.
 */
import { centred } from '../boxes';
import { fill, inkedFill, place, stroke } from '../draw';
import { linearGradient, radialGradient, type Stop } from '../gradients';
import { outlined } from '../outline';
import type { Picture } from '../Picture';
import { type Tone, tones } from '../palette';
import { ellipse, roundRect, star } from '../paths';
import { toon } from '../toon';

/** The town behind the results: at dawn when the sleepers have held out, deep in the night when they haven't. */

export interface Hour {
  /** From the top of a long phone down to the ground. */
  readonly sky: readonly [string, string, string, string, string];
  /**
   * Picked by the row of a house: 0 is far, 1 is near.
   */
  readonly houses: readonly [far: string, near: string];
  /**
   * Dark windows take this colour too.
   */
  readonly roofs: string;
  readonly window: string;
  /** Of so many windows, one is lit. */
  readonly litOneIn: number;
  readonly ground: Required<Tone>;
}

/**
 * With litOneIn at 1 the remainder is 0 for any window, so just the fixed gaps in town stay dark.
 */
export const DAWN: Hour = {
  sky: ['#1f1856', '#33237a', '#7a44ac', '#ea7094', '#ffc878'],
  houses: ['#8a52ac', '#62389a'],
  roofs: '#4c2a80',
  window: '#ffe9a0',
  litOneIn: 1,
  ground: { base: '#5a3fa8', shade: '#2e1f58', light: '#9a78e6' },
};

export const NIGHT: Hour = {
  sky: ['#0c0824', '#120b38', '#1f1560', '#35248a', '#5a3aa8'],
  houses: ['#2f2272', '#221858'],
  roofs: '#170f42',
  window: '#ff7a8c',
  litOneIn: 7,
  ground: { base: '#2c2268', shade: '#120b34', light: '#54439e' },
};

/** A narrow strip, to be stretched. */
export function gradient(colours: readonly string[]): Picture {
  // Spreads the colours evenly: five of them land at 0, 0.25, 0.5, 0.75 and 1. It takes at least
  // two, as a single one would divide 0 by 0.
  const stops = colours.map((colour, i): Stop => [i / (colours.length - 1), colour, 1]);
  const svg = linearGradient('strip', stops) + fill(roundRect(0, 0, 8, 256, 0), 'url(#strip)');
  return { svg, width: 8, height: 256 };
}

/**
 * The far row comes first, so that the near one is painted over it. The houses at -59 and 661 are
 * one house cut by the edge: they lie 720 apart, the width of a piece, so the halves meet when
 * pieces stand side by side. Change them together.
 */
const HOUSES = [
  { x: 186, width: 118, height: 110, row: 0 },
  { x: 416, width: 118, height: 110, row: 0 },
  { x: -59, width: 118, height: 150, row: 0 },
  { x: 661, width: 118, height: 150, row: 0 },
  { x: 70, width: 118, height: 232, row: 1 },
  { x: 548, width: 84, height: 250, row: 1 },
] as const;

/** One piece of the skyline, with the edge of the ground below. Pieces fit side by side. */
export function town(hour: Hour): Picture {
  const ground = 304;
  const house = ({ x, width, height, row }: (typeof HOUSES)[number]): string => {
    const columns = Math.floor(width / 34);
    // A house 118 × 110 gets 3 columns and 2 rows, so 6 windows.
    const windows = Array.from({ length: columns * Math.floor(height / 46) }, (_, i) => {
      const pane = roundRect(15 + (i % columns) * 34, 18 + Math.floor(i / columns) * 44, 20, 26, 6);
      // One window in four is dark at any hour. At night a far house lights windows 0 and 7, as
      // far as it has them; the near row is shifted by 3 and lights 4 and 11.
      const isLit = i % 4 !== 1 && (i + row * 3) % hour.litOneIn === 0;
      return fill(pane, isLit ? hour.window : hour.roofs, 0.9);
    });
    const roof = `M-8,2L${width / 2},-44L${width + 8},2Z`;
    const walls = fill(roundRect(0, 0, width, height, 0), hour.houses[row]);
    // Walls start at their own top left corner, so a height of 110 puts that corner at y 194 and
    // the foot on the ground at 304.
    return place(x, ground - height, walls + fill(roof, hour.roofs) + stroke(roof, hour.roofs, 8) + windows.join(''));
  };
  const edge =
    fill(roundRect(0, ground, 720, 16, 0), hour.ground.base) + stroke(`M0,${ground}H720`, hour.ground.light, 7);
  return { svg: HOUSES.map(house).join('') + edge, width: 720, height: 320 };
}

export function cloud(): Picture {
  // The shape spans x from about -78 to 49; the shift by 14 brings its middle close to 0.
  const shape = 'M-60,24c-22,0 -24,-28 -2,-30c2,-24 38,-28 46,-8c12,-16 44,-10 42,12c26,-4 32,26 8,26z';
  return centred(140, 64, place(14, 2, fill(shape, '#fff')));
}

/** Soft enough to be shown much larger. */
export function sunlight(): Picture {
  // The last stop is fully transparent, so the disc has no visible rim when enlarged.
  const light = radialGradient('sun', [
    [0, '#fffbe0', 1],
    [0.45, '#fff0a8', 0.85],
    [1, '#ffc46a', 0],
  ]);
  return centred(128, 128, light + fill(ellipse(0, 0, 62), 'url(#sun)'));
}

/** A full moon with a bite out of it. */
export function bittenMoon(): Picture {
  // The first arc takes the long way around a circle of radius 209; three small arcs lead back
  // inwards and make the bite. Both ends of the bite must stay on that circle.
  const disc = 'M110,-178A209,209 0 1 0 203,-50A42,42 0 0 1 150,-72A40,40 0 0 1 118,-122A40,40 0 0 1 110,-178Z';
  const craters = ellipse(-130, -70, 30) + ellipse(-60, -150, 18) + ellipse(140, 60, 26) + ellipse(-150, 60, 16);
  const tone = { base: '#e9e2ff', shade: '#c4b6f4', light: '#fff' };
  return centred(430, 430, toon(disc, tone, { line: 0, shadeEdge: 20, pattern: fill(craters, tone.shade, 0.7) }));
}

/** The winner stands on a bed. */
export function podium(): Picture {
  // Even prints are large and low, odd ones small and high. Number 3 lies at (-41, -22) with
  // radius 9, turned by 87 degrees.
  const prints = Array.from({ length: 10 }, (_, i) =>
    place(-128 + i * 29, i % 2 ? -22 : 6, fill(star(i % 2 ? 9 : 12, { turn: i * 29 }), tones.gold.base)),
  );
  const cloth = { base: '#4c8dff', shade: '#2f66d0', light: '#8fbcff' };
  const blanket = toon('M-150,6C-160,-34 -140,-46 0,-46C140,-46 160,-34 150,6V40H-150Z', cloth, {
    line: 4,
    shadeEdge: 14,
    pattern: prints.join('') + fill(ellipse(0, -28, 70, 12), '#12205a', 0.4),
  });
  const frame = toon(roundRect(-172, 22, 344, 38, 15), tones.wood, { line: 4, shadeEdge: 9 });
  // The frame comes second and covers the blanket's hem, from y 22 to 40.
  return centred(364, 136, outlined(blanket + frame));
}

/** Scraps of paper, to be tinted. */
export const CONFETTI = [star(13), roundRect(-9, -5, 18, 10, 3), ellipse(0, 0, 7), 'M-8,7L0,-8L8,7Z'].map((shape) =>
  centred(32, 32, inkedFill(shape, '#fff')),
);
