/*
 * Composes wide scenes out of drawings from all over the art folder. A scene is a chain of strings
 * painted from back to front, starting with a wall or the night sky, and `framed` then cuts it to
 * the window and inks the edge. Backdrops may therefore run past the window, and some do so on
 * purpose. `framed` and `nightSky` also serve pictures elsewhere.
 */
import { bed } from '../beds/bed';
import { centred } from '../boxes';
import { door } from '../buildings/door';
import { clip } from '../clip';
import { fill, inkedFill, place, stroke } from '../draw';
import { cracks } from '../effects/buildingSigns';
import { glow } from '../effects/glow';
import { zzz } from '../effects/zzz';
import { ghost } from '../ghosts/ghost';
import { linearGradient } from '../gradients';
import { outlined } from '../outline';
import type { Picture } from '../Picture';
import { colours, tones } from '../palette';
import { roundRect, star } from '../paths';
import { head } from '../sleepers/head';
import { looks } from '../sleepers/looks';
import { sleeper } from '../sleepers/sleeper';
import { coin } from '../things/coin';
import { energy } from '../things/energy';
import { toon } from '../toon';
import { MOON, puffy } from '../trinkets';

/** The pictures on the offers of a game. Each is drawn around the origin and seen through the same window. */

type Spot = readonly [x: number, y: number, size: number];

const WOODEN_DOOR = 2;
const KINGS_BED = 10;
const WINDOW = roundRect(-270, -150, 540, 300, 26);

/**
 * The ink line is drawn after clipping, or its outer half would be cut away. The picture is 8
 * larger than the window each way, which leaves 4 on every side for the 2.5 that the line sticks
 * out.
 */
export const framed = (drawing: string): Picture =>
  centred(548, 308, clip(WINDOW, drawing) + stroke(WINDOW, colours.ink, 5));

/** A ghost is about to come through the broken door. */
export function brokenDoor(): Picture {
  // Stripes 26 wide at every 60 leave gaps of 34. They end at 100, below the floor's edge at 92,
  // so that the floor covers their ends.
  const stripes = [-4, -3, -2, -1, 0, 1, 2, 3, 4].map((i) => `M${i * 60},-150V100`).join('');
  const wall = fill(WINDOW, colours.wallFront) + stroke(stripes, colours.wallFarEdge, 26, 0.6);
  // Reaches 10 beyond the window at the sides and below, so that only the ink line along its upper
  // edge is seen.
  const floor = toon('M-280,92H280V160H-280Z', { base: colours.floorHoney, light: tones.wood.light }, { line: 4 });
  // Here the third number of a `Spot` is an angle in degrees, not a size.
  const splinter = ([x, y, turn]: Spot): string =>
    place(x, y, inkedFill('M-17,-4L13,-7L19,0L10,2L14,7L-15,5Z', tones.wood.light, 3), { turn });
  const splinters: Spot[] = [
    [96, -96, -50],
    [124, -52, -20],
    [104, 124, 14],
    [-74, 130, -12],
    [-30, -128, 60],
  ];
  // The ghost comes before the door, which therefore stands in front of it; splinters and sleeper
  // follow on top.
  return framed(
    wall +
      place(-150, 0, glow('aura', 190)) +
      floor +
      place(170, 40, glow('warm', 150)) +
      place(-168, 128, ghost('drifter', 'attack'), { scale: 1.4, turn: 10 }) +
      place(8, 118, door(WOODEN_DOOR, true) + place(0, -50, cracks(2)), { scale: 2.05, turn: 5 }) +
      place(-72, -52, inkedFill(star(38, { points: 7, waist: 0.55 }), tones.gold.base, 4)) +
      place(-72, -52, fill(star(20, { points: 7, waist: 0.55 }), '#fff')) +
      splinters.map(splinter).join('') +
      place(196, 130, sleeper('me', { mood: 'scared', armsUp: true }), { scale: 1.2 }),
  );
}

/** The sky that a crate sails through. */
export function skyOverRoofs(): Picture {
  // Two groups of roofs leave the middle free from -84 to 90, where the glow shines behind
  // whatever is put there.
  const roofs =
    'M-280,160V104L-226,70L-172,104V120H-140V84H-120V96L-84,112V160ZM90,160V116L150,76L176,92V74H196V104L214,116H280V160Z';
  // Has to be painted after the roofs, for the lit windows lie inside their outline.
  const lit = [-236, -124, 140].map((x) => fill(roundRect(x, 118, 20, 22, 5), tones.gold.base)).join('');
  const moon = place(196, -88, glow('cool', 110) + place(0, 0, fill(MOON, tones.gold.light), { scale: 4 }));
  const clouds = cloud(-186, -20, 62, 0.3) + cloud(178, 22, 50, 0.24);
  return framed(nightSky() + moon + clouds + fill(roofs, colours.wallFoot) + lit + place(0, 10, glow('warm', 170)));
}

/** Coins and energy rain on a sleeper's dream. */
export function richDream(): Picture {
  // The third number is a scale.
  const coins: Spot[] = [
    [-206, -62, 1.5],
    [-138, -104, 1],
    [-140, 6, 1.2],
    [-222, 36, 0.9],
    [214, 20, 1.1],
  ];
  const bolts: Spot[] = [
    [204, -76, 1.6],
    [142, -6, 1.15],
  ];
  // Neighbours in the list lean opposite ways, -12 and 14 by turns, so that copies of one drawing
  // look scattered.
  const strewn = (drawing: string, spots: readonly Spot[]): string =>
    spots.map(([x, y, scale], i) => place(x, y, drawing, { scale, turn: i % 2 ? 14 : -12 })).join('');
  // Only the top of a huge oval: its centre at 168 lies below the window, which ends at 150, and
  // its sides reach past the window too.
  const bank = outlined(toon(puffy(0, 168, 330, 66, 20), { base: '#f6ecff', shade: colours.lilacLip }));
  // The head is placed on the bed first, so that both are later enlarged together.
  const inBed = bed(KINGS_BED) + place(0, -38, head(looks.me, { mood: 'asleep' }), { scale: 0.8 });
  return framed(
    nightSky() +
      place(0, 10, glow('warm', 250)) +
      bank +
      place(0, 130, inBed, { scale: 1.7 }) +
      place(88, -72, zzz()) +
      strewn(coin(), coins) +
      strewn(energy(), bolts),
  );
}

/** Streams of light, for whatever is put in the middle. */
export function limelight(): Picture {
  // Twelve wedges, 30 degrees apart and about 15 wide, so light and gaps are nearly equal. Their
  // length of 330 exceeds the 309 from the middle to the window's corner, which keeps their ends
  // out of sight.
  const streams = Array.from({ length: 12 }, (_, i) =>
    place(0, 0, fill('M0,0L-44,-330H44Z', tones.purple.light, 0.2), { turn: i * 30 }),
  );
  return framed(nightSky() + streams.join('') + glow('warm', 210));
}

/**
 * Fixed places, so the sky looks the same in each scene. They keep to the sides, at least 96 from
 * the middle.
 */
const STARS: readonly Spot[] = [
  [-240, -116, 9],
  [-174, -128, 5],
  [-96, -58, 7],
  [-250, -12, 5],
  [-184, 70, 6],
  [104, -122, 8],
  [132, -44, 5],
  [248, -124, 6],
  [246, -22, 8],
  [172, 66, 5],
];

/**
 * The gradient travels in the same string as the shape that refers to it by id. It fills the whole
 * window, so it has to be the first layer of a scene.
 */
export function nightSky(): string {
  const sky = linearGradient('offer-sky', [
    [0, colours.well, 1],
    [1, colours.wallFarEdge, 1],
  ]);
  const twinkle = ([x, y, size]: Spot): string =>
    place(x, y, fill(star(size, { points: 4, waist: 0.4 }), tones.gold.light, 0.8));
  return sky + fill(WINDOW, 'url(#offer-sky)') + STARS.map(twinkle).join('');
}

/**
 * Flat and wide: a radius of 62 gives a height of about 20 above and below the centre, besides the
 * bumps.
 */
function cloud(x: number, y: number, radius: number, opacity: number): string {
  return fill(puffy(x, y, radius, radius * 0.32, 8), colours.lilac, opacity);
}
