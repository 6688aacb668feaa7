/*
 * Draws small pictures as strings of SVG, one for each function, with no state and no arguments.
 * Shapes come from path strings, get their colours from toon, fill or limb, and are joined with
 * plus signs. What is joined later is painted over what came earlier. The joined parts then go
 * through outlined, so that one ink line runs round their common edge.
 */
import { bothSides, fill, limb, place, stroke } from '../draw';
import { outlined } from '../outline';
import { colours, tones } from '../palette';
import { ellipse, roundRect, star } from '../paths';
import { toon } from '../toon';

/** What stands on the menu's round buttons and in the settings. Each is about 66 large, around the origin. */

/** The shop: a counter under a striped awning. */
export function stall(): string {
  // Four arcs of 16.5 lead back from x 33 to -33, so the lower edge is four scallops. The stripes
  // below change at the same joints, 0 and 16.5 either way.
  const awning =
    'M-25,-30H25L33,-8a8.25,8 0 0 1 -16.5,0a8.25,8 0 0 1 -16.5,0a8.25,8 0 0 1 -16.5,0a8.25,8 0 0 1 -16.5,0Z';
  const stripes = fill('M-12,-32H0V2H-16.5V-8ZM12,-32H27L35,-8V2H16.5V-8Z', tones.linen.base);
  return outlined(
    toon(roundRect(-25, -10, 50, 30, 2), { base: colours.well }) +
      toon(ellipse(-9, 8, 7), tones.gold, { line: 2, shadeEdge: 2 }) +
      toon(roundRect(4, 2, 12, 14, 3), tones.blue, { line: 2, shadeEdge: 2 }) +
      toon(roundRect(-29, 13, 58, 18, 4), tones.wood, { shadeEdge: 4 }) +
      toon(awning, tones.red, { shadeEdge: 0, lightEdge: 0, pattern: stripes }),
  );
}

/** The pass, which is a road of gifts. */
export function gift(): string {
  const band = fill('M-6,-20H6V34H-6Z', tones.gold.base);
  const loop = toon('M0,-16C4,-34 24,-36 22,-24C21,-17 10,-15 0,-16Z', tones.gold, { shadeEdge: 3, lightEdge: 2 });
  // The loops go first because the lid, from -17 to 0, has to cover their ends. It also hides the
  // top of the box at -4. One band, from -20 to 34, serves both.
  return outlined(
    bothSides(loop) +
      toon(roundRect(-24, -4, 48, 35, 5), tones.pink, { shadeEdge: 5, over: band }) +
      toon(roundRect(-29, -17, 58, 17, 5), tones.pink, { shadeEdge: 4, over: band }),
  );
}

/** The grade. */
export function trophy(): string {
  const cup = 'M-21,-30H21C22,-6 16,6 5,9V20H-5V9C-16,6 -22,-6 -21,-30Z';
  const print = place(0, -13, fill(star(10), '#fff'));
  return outlined(
    bothSides(limb('M19,-22C34,-24 32,-4 15,-1', 4, tones.gold.shade)) +
      toon(cup, tones.gold, { pattern: print }) +
      toon(roundRect(-17, 18, 34, 13, 4), tones.wood, { shadeEdge: 4, lightEdge: 3 }),
  );
}

export function notes(): string {
  const heads = ellipse(-15, 19, 11, 9) + ellipse(15, 13, 11, 9);
  return outlined(
    limb('M-7,17V-18L23,-25V11M-7,-12L23,-19', 6, tones.pink.base, 1) + toon(heads, tones.pink, { line: 0 }),
  );
}

export function bell(): string {
  const body = 'M-26,18C-16,8 -22,-24 0,-24C22,-24 16,8 26,18Z';
  // The body comes last and leaves only the clapper's lower part and the top of the knob in sight.
  const whole = toon(ellipse(0, 21, 8), tones.orange) + toon(ellipse(0, -26, 5), tones.orange) + toon(body, tones.gold);
  return place(0, 0, outlined(whole), { turn: 14 });
}

/** From one side to the other. */
export function swap(): string {
  // Points right, with its shaft from -20 to -4. A half turn takes that to 4 to 20, so the same
  // path serves both directions.
  const arrow = 'M-28,-20H4V-31L30,-12L4,7V-4H-28Z';
  return outlined(
    place(0, -3, toon(arrow, tones.gold, { line: 0, shadeEdge: 4 })) +
      place(0, 3, toon(arrow, { base: '#fff', shade: '#cfc3ea' }, { line: 0, shadeEdge: 4, lightEdge: 0 }), {
        turn: 180,
      }),
  );
}

/** The game's own icon on the phone's desktop. */
export function phone(): string {
  return outlined(
    toon(roundRect(-20, -31, 40, 62, 8), tones.linen, { shadeEdge: 4 }) +
      fill(roundRect(-15, -24, 30, 44, 4), colours.well) +
      place(0, -2, fill(star(12), tones.gold.base)) +
      stroke('M-5,25H5', colours.textSoft, 2.4),
  );
}
