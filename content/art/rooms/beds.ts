/*
 * Draws beds, their blankets and the pillows that fly between them, as strings of SVG. A bed and
 * what lies over it come from separate functions with a common origin, so a sleeper can be drawn
 * between the two. The beds of the room are drawn at the size of the menu's bed and shrunk by
 * smaller as the last step; the duel's bed and the pillows are drawn at their own size. Within
 * each drawing, later parts hide the edges of earlier ones.
 */
import { BOLD, materials } from '../bedroom/materials';
import { footboard } from '../bedroom/sittingUp';
import { bothSides, fill, groundShadow, inkedFill, limb, place, stroke } from '../draw';
import { outlined } from '../outline';
import { colours, type Tone, tones } from '../palette';
import { ellipse, roundRect, star } from '../paths';
import { looks, type SleeperName } from '../sleepers/looks';
import { toon } from '../toon';

/** The beds in which friends wait for each other. Their origin is on the floor, below the middle of the foot. */

/** The menu's bed is drawn from close by; here there are several. */
export const BED_SCALE = 0.72;

/**
 * The board of the lair and the rail of its blanket share this tone, so the two look like one
 * piece of furniture.
 */
const NIGHTWOOD = { base: '#5b3fae', shade: '#3b2680', light: '#8f72e6' };
const PLUSH = { base: '#b04fd0', shade: '#7c2f9c', light: '#e08cf5' };

/**
 * Scales towards the origin, so the bed stays on the floor. Lines shrink along with the shapes: a
 * horn's tip at -330 ends up at about -238.
 */
const smaller = (drawing: string): string => place(0, 0, drawing, { scale: BED_SCALE });

/** The blanket and the foot of a bed, in a sleeper's colours. */
export const blanket = (name: SleeperName): string => smaller(footboard(looks[name]));

/** The ghost's bed has horns, eyes and an appetite. */
export function lair(): string {
  const board =
    'M-182,-100V-236L-206,-330Q-150,-300 -112,-262Q-70,-300 0,-300Q70,-300 112,-262Q150,-300 206,-330L182,-236V-100Z';
  const eye = inkedFill('M58,-222Q100,-222 132,-250Q140,-200 102,-194Q66,-192 58,-222Z', colours.ghostEye, BOLD);
  const glint = fill(ellipse(106, -222, 8), '#ffd0d6');
  // Drawn outside bothSides, so the web hangs in the left corner alone.
  const web = stroke(
    'M-176,-258L-108,-190M-176,-258L-92,-236M-176,-258L-150,-170M-152,-182Q-142,-200 -118,-200Q-122,-222 -102,-239',
    '#e9ddff',
    3,
    0.55,
  );
  const pillow = 'M140,-152C164,-190 140,-222 84,-216C48,-212 44,-160 66,-146Z';
  // From back to front: the mattress, whose top is at -166, hides the lower ends of the pillows.
  const bed =
    toon(board, NIGHTWOOD, { line: BOLD, shadeEdge: 10, lightEdge: 7 }) +
    bothSides(eye + glint) +
    web +
    bothSides(toon(pillow, PLUSH, { line: BOLD, shadeEdge: 12 })) +
    toon(roundRect(-171, -166, 342, 90, 24), { base: '#d9c8f5', shade: '#a893d6' }, { line: BOLD, shadeEdge: 10 });
  // The shadow stays out of outlined, or it would get an outline of its own.
  return smaller(place(0, -14, groundShadow(236, 30, 0.5)) + outlined(bed));
}

/** Its blanket has teeth. */
export function lairBlanket(): string {
  const cloth =
    'M-175,-116C-130,-144 -80,-154 0,-154C80,-154 130,-144 175,-116C182,-82 180,-50 175,-26H-175C-180,-50 -182,-82 -175,-116Z';
  const gum =
    'M-178,-118C-130,-149 -80,-161 0,-161C80,-161 130,-149 178,-118L176,-98C128,-128 80,-138 0,-138C-80,-138 -128,-128 -176,-98Z';
  // x and y set the root of the tooth; the tip hangs 32 below it.
  const tooth = (x: number, y: number, turn: number): string =>
    place(x, y, toon('M-17,-4L0,32L17,-4Z', tones.linen, { line: 4, shadeEdge: 3 }), { turn });
  // Three teeth for the right half, lower and more tilted towards the side, as the gum bends down.
  // bothSides makes them six.
  const teeth = tooth(30, -136, 4) + tooth(82, -129, 11) + tooth(132, -114, 19);
  // The seam's dashes are set on a group around it, from which the stroke inherits them.
  const patch = (x: number, y: number, turn: number): string =>
    place(
      x,
      y,
      fill(roundRect(-20, -16, 40, 32, 6), PLUSH.light, 0.7) +
        `<g stroke-dasharray="7 6">${stroke(roundRect(-16, -12, 32, 24, 4), PLUSH.shade, 3)}</g>`,
      { turn },
    );
  const rail = toon(roundRect(-196, -42, 392, 40, 16), NIGHTWOOD, { line: BOLD, shadeEdge: 9 });
  // The gum comes after the teeth and covers their roots; the rail comes last and covers the hem
  // of the cloth.
  return smaller(
    outlined(
      toon(cloth, PLUSH, { line: BOLD, shadeEdge: 22, pattern: patch(-92, -74, -12) + patch(104, -66, 9) }) +
        bothSides(teeth) +
        toon(gum, { base: '#7c2f9c', shade: '#5a1f78', light: '#a94cc8' }, { line: BOLD, shadeEdge: 3 }) +
        rail,
    ),
  );
}

/** A bed from its long side, for somebody who sits up at the left and looks to the right. */
export function duelBed(): string {
  // x is the middle of the post and height its length without the knob, which adds 21: the post of
  // 196 reaches up to -217.
  const post = (x: number, height: number): string =>
    toon(roundRect(x - 14, -height, 28, height, 10), materials.oak, { line: 4.5, shadeEdge: 9 }) +
    toon(ellipse(x, -height - 6, 15), tones.gold, { line: 4.5, shadeEdge: 5 });
  const pillow = 'M-138,-88C-150,-130 -140,-176 -114,-178C-88,-178 -84,-120 -90,-84Z';
  // The post at the head is behind the pillow and the mattress, the one at the foot is in front of
  // them.
  return (
    place(0, -4, groundShadow(168, 16, 0.45)) +
    outlined(
      post(-150, 196) +
        toon(pillow, materials.cotton, { line: 4.5, shadeEdge: 9 }) +
        toon(roundRect(-142, -100, 284, 56, 18), materials.cotton, { line: 4.5, shadeEdge: 12 }) +
        post(150, 112),
    )
  );
}

/** What lies over that bed, in front of the one who sits in it. */
export function duelBlanket({ base, shade, light }: Required<Tone>): string {
  // The hump between x -14 and 134 makes room for the knees. The hem at -40 ends behind the rail,
  // which starts at -52.
  const cloth = 'M-132,-92C-100,-110 -50,-114 -14,-104C24,-134 74,-128 134,-92L138,-40H-136Z';
  const fold = 'M-136,-96C-100,-118 -48,-120 -10,-110L-14,-82C-50,-92 -100,-88 -134,-68Z';
  const stars = [
    [-96, -58, 9],
    [-40, -66, 7],
    [14, -92, 10],
    [30, -56, 7],
    [76, -84, 8],
    [100, -56, 10],
  ] as const;
  // x serves as the angle too, which varies the stars without another column: the one at x 30 is
  // turned by 30 degrees.
  const prints = stars.map(([x, y, radius]) => place(x, y, fill(star(radius), '#fff', 0.8), { turn: x })).join('');
  return outlined(
    toon(cloth, { base, shade, light }, { line: 4.5, shadeEdge: 8, lightEdge: 6, pattern: prints }) +
      toon(fold, tones.linen, { line: 4.5, shadeEdge: 6 }) +
      toon(roundRect(-152, -52, 304, 32, 10), materials.oak, { line: 4.5, shadeEdge: 8 }),
  );
}

/**
 * Symmetric around the origin both ways, so a thrown pillow turns about its own middle.
 */
const PILLOW =
  'M-34,-22C-42,-32 -30,-36 -22,-30C-8,-34 8,-34 22,-30C30,-36 42,-32 34,-22C38,-8 38,8 34,22C42,32 30,36 22,30C8,34 -8,34 -22,30C-30,36 -42,32 -34,22C-38,8 -38,-8 -34,-22Z';

/** It is on its way to somebody. */
export const thrownPillow = (tone: Required<Tone>): string => outlined(toon(PILLOW, tone, { line: 4, shadeEdge: 6 }));

/** Two pillows have just met. */
export function pillowFight(): string {
  const burst = toon(star(100, { points: 11, waist: 0.66 }), tones.gold, { line: 5, shadeEdge: 8, lightEdge: 6 });
  // Each pillow brings its own outline, which keeps the two apart where they overlap.
  const thrown = (tone: Required<Tone>, x: number, turn: number): string =>
    place(x, 0, thrownPillow(tone), { turn, scale: 0.94 });
  const feather = (x: number, y: number, turn: number): string =>
    place(x, y, inkedFill('M0,-12C8,-6 7,6 0,13C-7,6 -8,-6 0,-12Z', '#fff', 3) + limb('M0,2V15', 0, '#fff', 1.4), {
      turn,
    });
  return (
    burst +
    thrown(tones.blue, -33, -16) +
    thrown(tones.red, 33, 16) +
    feather(-40, -58, -30) +
    feather(38, -60, 34) +
    feather(0, 52, 12)
  );
}
