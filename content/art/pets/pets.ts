/*
 * Builds two pets and some small props as strings of SVG, from shared helpers for fur, paws and
 * faces. A pet is a record of pieces already placed around one origin, so they can be layered
 * without further offsets. What comes later in a string is painted over what came before, so the
 * order of the pieces decides what hides what. playfulPet joins the pieces into one outlined
 * drawing, while the shadow on the ground stays separate.
 */
import { bothSides, fill, groundShadow, inkedFill, limb, mirror, place, stroke } from '../draw';
import { outlined } from '../outline';
import { colours, type Tone, tones } from '../palette';
import { ellipse, roundRect } from '../paths';
import { toon } from '../toon';

/** A pet that looks to the left, in pieces. Each is drawn in its place; the ground under the pet is the origin. */
export interface PetLook {
  readonly tail: string;
  /**
   * Holds what is worn on the chest too; the head has to be drawn after it to cover the upper
   * part.
   */
  readonly body: string;
  readonly frontPaw: string;
  readonly hindPaw: string;
  readonly head: string;
  /**
   * Kept apart from the head, so that happyEyes can take their place on the same face.
   */
  readonly eyes: string;
  readonly happyEyes: string;
}

/**
 * The middle of the face in the pet's own coordinates. The head and both kinds of eyes go through
 * onFace, so a change here moves them together.
 */
export const FACE = [-12, -46] as const;

const GINGER: Tone = { base: '#f6a646', shade: '#d07a24', light: '#ffd28a' };
const SLATE: Tone = { base: '#a9b4d6', shade: '#7a84ad', light: '#dde3f7' };
const CREAM = '#fff6e2';
const BLUSH = bothSides(fill(ellipse(18, 7, 4.5, 2.8), '#ff7f8f', 0.7));

const onFace = (drawing: string): string => place(FACE[0], FACE[1], drawing);
/**
 * x is the middle of the paw and the sole rests on the ground: paw(-6) covers x from -12.5 to 0.5.
 * The top at -14 lies behind the trunk, which reaches down to -6.
 */
const paw = (x: number): string => toon(roundRect(x - 6.5, -14, 13, 14, 6), tones.linen, { shadeEdge: 3 });
/**
 * Both pets share this one string. The shift by -2 matches the other features of the face and
 * turns the look to the left.
 */
const happyEyes = onFace(place(-2, 0, bothSides(stroke('M6,0Q10.5,-7 15,0', colours.ink, 2.8))));

/**
 * The extra pattern comes after the cream belly, so markings are painted over it where they meet.
 */
const trunk = (fur: Tone, pattern: string): string =>
  toon(ellipse(5, -21, 23, 15), fur, { shadeEdge: 4, pattern: fill(ellipse(-10, -17, 12, 13), CREAM) + pattern });

/** A round ginger pup with a curl for a tail and a lucky coin on its scarf. */
export const dog: PetLook = {
  tail:
    limb('M24,-26C40,-26 42,-46 31,-45C25,-44 26,-37 31,-38', 8, GINGER.base) + fill(ellipse(29.5, -40.5, 4), CREAM),
  body:
    trunk(GINGER, '') +
    toon('M-27,-30L6,-32Q0,-17 -13,-13Q-24,-18 -27,-30Z', tones.red, { shadeEdge: 3 }) +
    inkedFill(ellipse(-13, -16, 5.5), tones.gold.base, 2) +
    fill(roundRect(-14.7, -17.7, 3.4, 3.4, 0.5), colours.ink),
  frontPaw: paw(-6),
  hindPaw: paw(17),
  head: onFace(
    bothSides(toon('M7,-18Q14,-35 22,-34Q28,-24 24,-9Z', GINGER) + fill('M14,-19L20,-28L21,-16Z', '#ffb9a8')) +
      toon(ellipse(0, 0, 27, 22), GINGER, {
        shadeEdge: 0,
        pattern: place(-2, 0, fill('M-30,6Q-14,0 -7,5Q0,-5 7,5Q14,0 32,6V26H-30Z', CREAM)),
      }) +
      place(
        -2,
        0,
        BLUSH +
          bothSides(fill(ellipse(10, -12, 3.6, 2.4), CREAM)) +
          inkedFill('M-4,11V15A4,4 0 0 0 4,15V11Z', '#ff7f8f', 1.8) +
          bothSides(stroke('M0,6Q1,13 8,9', colours.ink, 2)) +
          fill(ellipse(0, 4.5, 4.2, 3), colours.ink),
      ),
  ),
  eyes: onFace(place(-2, 0, bothSides(fill(ellipse(11, -2, 3.6, 4.4), colours.ink)) + glints(11, -3.5))),
  happyEyes,
};

/** A grey tabby in a hard hat, who has seen better work. */
export const cat: PetLook = {
  tail: limb('M24,-22C42,-22 32,-42 41,-52', 7, SLATE.base) + stroke('M38.5,-48L41,-52', CREAM, 7),
  body:
    trunk(SLATE, stroke('M10,-37L8,-27M19,-35L16,-26', SLATE.shade ?? '', 4)) +
    toon('M-13,-27L-7,-14L-13,-8L-19,-14Z', tones.blue, { shadeEdge: 2, line: 2 }),
  frontPaw: paw(-4),
  hindPaw: paw(17),
  head: onFace(
    bothSides(toon('M12,-16L29,-31Q32,-14 26,-3Z', SLATE) + fill('M20,-15L27,-22L26,-11Z', '#ffb9c8')) +
      toon('M0,-20C18,-20 28,-10 28,4C28,16 16,21 0,21C-16,21 -28,16 -28,4C-28,-10 -18,-20 0,-20Z', SLATE, {
        shadeEdge: 3,
        pattern: fill(ellipse(-2, 13, 13, 9), CREAM),
      }) +
      toon('M-17,-16C-17,-38 17,-38 17,-16Z', tones.gold, { shadeEdge: 0, over: stroke('M0,-33V-20', '#fff3a8', 5) }) +
      toon(roundRect(-22, -19, 42, 7, 3.5), tones.gold, { shadeEdge: 2, lightEdge: 1 }) +
      place(
        -2,
        0,
        bothSides(stroke('M0,9Q1,14 6,12M18,8L27,6M18,12L26,14', colours.ink, 1.8)) +
          inkedFill('M-3,6H3L0,9.5Z', '#ff7f8f', 1.4),
      ),
  ),
  eyes: onFace(
    place(
      -2,
      0,
      bothSides(
        inkedFill('M5,-3H18A6.5,7 0 0 1 5,-3Z', '#d9f76a', 2) +
          fill(ellipse(11, 0, 2.2, 3.2), colours.ink) +
          stroke('M4,-3L19,-4', colours.ink, 2.8),
      ),
    ),
  ),
  happyEyes,
};

/**
 * The light falls from one side, so the glints aren't mirrored: both sit one unit left of their
 * eye. With x = 11 they are at -12 and 10, for eyes at -11 and 11.
 */
function glints(x: number, y: number): string {
  return fill(ellipse(-x - 1, y, 1.4) + ellipse(x - 1, y, 1.4), '#fff');
}

export const petShadow = (): string => place(2, 0, groundShadow(30, 8));

/** The whole pet in one piece and in a good mood. */
export function playfulPet(
  { tail, body, hindPaw, frontPaw, head, happyEyes }: PetLook,
  looks: 'left' | 'right',
): string {
  // The pieces are joined before they are outlined, so the outline goes around the pet as a whole.
  // The paws come before the body, which hides their tops.
  const whole = outlined(tail + hindPaw + frontPaw + body + head + happyEyes);
  // The pieces look to the left as drawn, so only the other direction needs mirroring.
  return looks === 'left' ? whole : mirror(whole);
}

/** The cat's little flag, the end of its stick at the origin. */
export function flag(): string {
  return limb('M0,0V-38', 2.5, tones.wood.light, 2) + toon('M0,-38L-24,-29L0,-20Z', tones.red, { shadeEdge: 3 });
}

export function sock(): string {
  // The leg runs from y -7 to 7. The stripes go from -9 to 9 and so reach both edges.
  const shape = 'M-34,-7H22Q36,-7 36,6V12A7,7 0 0 1 22,12V7H-34Z';
  return toon(shape, tones.linen, {
    shadeEdge: 3,
    pattern: stroke('M-26,-9V9M-12,-9V9M2,-9V9M16,-9V9', tones.blue.base, 6),
  });
}

export function yarn(): string {
  const threads = stroke('M-13,-3Q0,-6 7,-12M-12,5Q4,2 12,-6M-5,12Q8,8 13,2', tones.pink.shade, 2);
  return toon(ellipse(0, 0, 13), tones.pink, { line: 3.4, shadeEdge: 3, over: threads });
}

export function heart(): string {
  return toon('M0,11C-22,-3 -8,-18 0,-7C8,-18 22,-3 0,11Z', tones.pink, { line: 3, shadeEdge: 3, lightEdge: 2 });
}

/** Cannons hit harder: two chevrons on their way up. */
export function attackMark(): string {
  return limb('M-8,1L0,-6L8,1', 4, tones.orange.base, 2.2) + limb('M-8,10L0,3L8,10', 4, tones.red.base, 2.2);
}
