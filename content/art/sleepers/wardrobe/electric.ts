/*
 * Three looks, two of which replace the head altogether. Those give a function that receives the
 * finished cheeks and has to paint them itself, on top of its own glass or casing; face and hat
 * are then laid over the result. The third keeps an ordinary head and gets its shape from a mane
 * in the outfit's hair slot, behind the skull. Glow, mote, companion and the other extras are
 * handed over as pieces, each with its own point on the figure.
 */
import { bothSides, fill, limb, place, stroke } from '../../draw';
import { piece } from '../../extras';
import { colours } from '../../palette';
import { ellipse, roundRect, star } from '../../paths';
import { solid, toneOf, toon } from '../../toon';
import { BOLT, ball, flex, halo, sparkle, speck, spiky } from '../../trinkets';
import type { Look } from '../looks';
import { SKINS } from '../skin';

/** Three who have had to do with electricity. */

/** A head of glass, lit at last. */
export const bulb: Look = {
  pyjamas: toneOf('#ff8f6b'),
  pattern: 'dots',
  trim: '#fff3a8',
  face: { eyes: 'large', iris: '#d0803a', brows: 'raised', mouth: 'laugh', sleep: 'smiling' },
  head(cheeks) {
    const glass =
      'M-20,-38C-24,-46 -43,-56 -43,-84C-43,-110 -24,-126 0,-126C24,-126 43,-110 43,-84C43,-56 24,-46 20,-38Z';
    const filament = stroke(
      'M-8,-74L-14,-92C-12,-106 -2,-102 -5,-94C-9,-90 -9,-104 0,-104C9,-104 9,-90 5,-94C2,-102 12,-106 14,-92L8,-74',
      '#ff8a2a',
      2.8,
    );
    // Order counts: the pale glow lies under the filament, and the cheeks come last so that
    // nothing dulls them.
    const over =
      fill(ellipse(0, -92, 24), '#fffde8', 0.85) +
      filament +
      stroke('M-34,-90Q-32,-108 -18,-115', '#fff', 4.5) +
      cheeks;
    // Centred on x 0, with half as half its width and ends fully round, 3.5 being half of the
    // height of 7.
    const thread = (y: number, half: number) => solid(roundRect(-half, y, 2 * half, 7, 3.5), '#cfd3ea');
    // The threads cover the cut neck of the glass at y -38. The upper, wider one is painted last
    // and laps 1 over the lower: -40 + 7 is -33, while the lower begins at -34.
    return (
      toon(glass, { base: '#ffec8a', shade: '#ffc94a', light: '#fffbe0' }, { over }) + thread(-34, 20) + thread(-40, 23)
    );
  },
  outfit() {
    // Five rays, 36 degrees apart, fan out over the top and leave the side of the body free. They
    // turn about the centre of the glow at y -84, so the middle one starts at -137, 11 above the
    // glass.
    const rays = [-72, -36, 0, 36, 72].map((turn) => place(0, 0, limb('M0,-53V-63', 4.5, '#ffe27a', 1.8), { turn }));
    const beads = [7, 13, 19].map((y) => speck(ellipse(0, y, 2.4), '#cfd3ea')).join('');
    return {
      dangle: piece(39, -62, beads + solid('M0,22L6,34Q0,38 -6,34Z', '#ff5a8a')),
      glow: piece(0, -84, halo('#ffd85a', 82) + rays.join('')),
      mote: piece(50, -74, sparkle('#fff3a8')),
    };
  },
};

/** Eight hours of sleep, one per cent of charge. */
export const battery: Look = {
  pyjamas: toneOf('#5a63d8'),
  pattern: 'stripes',
  trim: '#8df08a',
  face: { eyes: 'sleepy', iris: '#3a8f5a', brows: 'worried', mouth: 'pout', sleep: 'drooling' },
  lying: 'footOut',
  head(cheeks) {
    // Reaches 4 past the casing on both sides and 5 above it, so no green is left at the edges. It
    // ends at -120 + 42, that is -78, where the ink line closes it.
    const cap = fill(roundRect(-40, -120, 80, 42, 0), '#f09a3e') + stroke('M-40,-78H40', colours.ink, 2.4);
    const shine = stroke('M-28,-106V-86', '#fff', 4, 0.6);
    return (
      solid(roundRect(-13, -126, 26, 16, 5), '#dfe4f7') +
      toon(roundRect(-36, -115, 72, 80, 13), toneOf('#a8f0a0'), { shadeEdge: 5, over: cap + shine + cheeks })
    );
  },
  outfit() {
    // Part of the hat slot, so it is painted over head and face and goes when the hat does. The
    // red bar is 6 wide in a frame of 41: almost empty. The nub is drawn first, and the frame
    // covers its inner edge.
    const gauge =
      speck(roundRect(19, -100, 6, 8, 2), '#fff') +
      speck(roundRect(-20, -106, 41, 20, 4), '#fff') +
      fill(roundRect(-17, -103, 6, 14, 1.5), '#ff3a52') +
      place(4, -96, fill(BOLT, '#ffb03a'), { scale: 0.62, turn: 20 });
    return { hat: gauge, tail: piece(16, -16, flex('#f6f4ff')), mote: piece(24, -122, speck(BOLT, '#ffe94a')) };
  },
};

/** Touched the electric fence, and has danced ever since. */
export const frizz: Look = {
  pyjamas: toneOf('#f04fc0'),
  pattern: 'stars',
  trim: '#ffe94a',
  head: { cut: 'short', hair: { base: '#7440c9', light: '#7440c9' } },
  skin: SKINS.brown,
  face: { eyes: 'large', iris: '#2fa8d8', mouth: 'tooth', sleep: 'snoring' },
  lying: 'sprawled',
  outfit() {
    const crackle = stroke(
      'M-50,-96l8,-6l-2,10l9,-7M24,-134l3,9l5,-7l4,10M-22,-132l8,-3l-3,8l9,-3M46,-84l8,3l-6,4l7,4',
      '#7ff0ff',
      2.6,
    );
    // One lens, set off to the right; bothSides adds the other. The pair sits at y -92, close to
    // the top of the skull, so the glasses are pushed up rather than worn over the eyes.
    const lens = place(
      14,
      0,
      speck(star(15, { waist: 0.62 }), '#ffe94a') + fill(star(8.5, { waist: 0.62 }), '#ff4fa8'),
    );
    const facets = stroke('M-13,-4H13M-13,4H13M-5,-13Q-9,0 -5,13M5,-13Q9,0 5,13', '#7d8ad0', 1.4);
    // The mane has the colour that the ordinary hair uses for both base and light, so cut and mane
    // run together into one shape. Change them together.
    return {
      hair: toon(spiky(0, -94, 68, 60, 18), toneOf('#7440c9'), { pattern: crackle }),
      hat: place(-3, -92, bothSides(lens), { turn: -6 }),
      dangle: piece(36, -128, place(6, -12, solid(BOLT, '#ffe94a'), { scale: 1.6, turn: 14 })),
      front: bothSides(solid('M2,-36L33,-41L15,-22Z', '#ffffff')) + ball(0, -20, 5, '#ffd23f'),
      companion: piece(-66, -36, limb('M0,-12V-18', 2.4, '#cfd3ea', 1.6) + solid(ellipse(0, 0, 13), '#e4ecff', facets)),
      glow: piece(0, -90, halo('#59e0ff', 90)),
      mote: piece(54, -44, speck(BOLT, '#7ff0ff')),
      fromBehind: { hat: '', clothes: solid('M-33,-41H33L18,-24H-18Z', '#ffffff') },
    };
  },
};
