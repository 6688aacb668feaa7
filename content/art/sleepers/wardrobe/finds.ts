/*
 * Four looks with the most elaborate outfits, each built from strings of SVG when asked for. Most
 * shapes are drawn around an origin of their own, such as a knot, a foot or a grip, and then
 * placed and turned there, so a shape can be tilted without coming loose. Hat, front, back and
 * held go to fixed depths on the figure, while the extras bring their own position. Clothes that
 * go all the way round are made once and given again for the view from behind.
 */
import { bothSides, fill, limb, place, stroke } from '../../draw';
import { piece } from '../../extras';
import { colours } from '../../palette';
import { ellipse, roundRect } from '../../paths';
import { solid, toneOf } from '../../toon';
import { ball, halo, puffy, sparkle, speck, steam } from '../../trinkets';
import type { Look } from '../looks';
import { SKINS } from '../skin';

/** Sleepers who have to be found first. */

/** Couldn't choose, so she wears it all, hanger included. */
export const layers: Look = {
  pyjamas: toneOf('#ff9a4a'),
  pattern: 'stripes',
  trim: '#6fd0ff',
  head: { cut: 'straight', hair: toneOf('#8a4a9e') },
  face: { eyes: 'round', iris: '#3f9ad0', brows: 'raised', mouth: 'yawn', marks: 'mole' },
  lying: 'hiding',
  outfit() {
    // Half is how far the coat spreads to each side at its hem. The hem sags by half of the 7
    // added to its control point: with a hem of -10 the middle hangs at -6.5.
    const coat = (half: number, hem: number, colour: string, print = '') =>
      solid(`M-18,-42Q${-half},-34 ${-half},${hem}Q0,${hem + 7} ${half},${hem}Q${half},-34 18,-42Z`, colour, print);
    // Worn on top of one another: the crown, the brim over its lower edge, then the blue cap over
    // the crown.
    const hats =
      solid('M-30,-90C-30,-116 30,-116 30,-90Z', '#ffd98a') +
      solid('M-52,-83Q0,-104 52,-83Q46,-76 30,-80Q0,-86 -30,-80Q-46,-76 -52,-83Z', '#ffd98a') +
      solid('M-20,-108C-20,-134 28,-132 26,-104Q2,-110 -20,-106Q-36,-102 -42,-108Q-32,-114 -20,-112Z', '#4fb3ff');
    const beanie =
      solid('M-14,-3C-15,-26 15,-26 14,-3Z', '#ff5a8a') +
      solid(roundRect(-17, -6, 34, 9, 4), '#fff6e2') +
      ball(0, -24, 5.5, '#fff6e2');
    // The origin is where the hook meets the bar, so that the hanger tilts about its neck when
    // turned behind the shoulder.
    const hanger = limb('M0,0L-30,19H30ZM0,0V-7C9,-9 9,-21 0,-21C-5,-21 -7,-17 -7,-15', 3.2, '#ffd23f', 2);
    const scarf = solid(
      'M0,-5C14,-8 26,4 44,-2L47,11C28,17 14,4 0,7Z',
      '#ff5a6a',
      stroke('M14,-8V14M26,-8V18M38,-8V18', '#fff', 4),
    );
    const sock = speck('M-3,-10H6V3Q6,9 -1,9H-7Q-12,5 -7,2L-3,0Z', '#8df0c8') + stroke('M-2,-6H5', '#ff5a8a', 2.4);
    // The longest goes first. Each next coat is 5 narrower to a side and 7 shorter, so a strip of
    // every one below stays in sight. In another order the purple one would hide the rest. The
    // scarf's wrap closes the necks at the top.
    const coats =
      coat(39, -10, '#7d5fe0') +
      coat(34, -17, '#57cf6c') +
      coat(29, -24, '#ffd23f') +
      solid(roundRect(-26, -40, 52, 11, 5.5), '#ff5a6a');
    return {
      hat: hats,
      dangle: piece(5, -126, place(0, 0, beanie, { turn: 12 })),
      back: place(52, -62, hanger, { turn: 34 }),
      front: coats,
      tail: piece(22, -30, place(0, 0, scarf, { turn: 14 })),
      mote: piece(54, -14, sock),
      fromBehind: { clothes: coats },
    };
  },
};

/** Needs five more minutes under his half of a shell. */
export const egg: Look = {
  pyjamas: toneOf('#ffc62e'),
  pattern: 'dots',
  trim: '#ff9a3c',
  head: { cut: 'short', hair: toneOf('#ffb52a') },
  skin: SKINS.rosy,
  face: { eyes: 'sleepy', iris: '#d08a2a', brows: 'worried', mouth: 'yawn', sleep: 'drooling' },
  lying: 'footOut',
  outfit() {
    const white = '#fffaf0';
    const freckles = fill(ellipse(18, -112, 3) + ellipse(26, -102, 2) + ellipse(-22, -104, 2.4), '#e8c9a0');
    // The jagged edge runs between y -76 and -92, and that of the lower half between -22 and -34.
    // The face looks out of the gap, so moving either edge inwards covers it.
    const top =
      'M-44,-76C-44,-110 -22,-134 0,-134C22,-134 44,-110 44,-76L34,-87L24,-79L13,-91L1,-82L-11,-92L-22,-81L-33,-88Z';
    const bottom =
      'M-35,-34L-26,-25L-18,-32L-9,-22L0,-30L9,-22L18,-32L26,-25L35,-34C37,-12 20,-5 0,-5C-20,-5 -37,-12 -35,-34Z';
    // The beak is painted first so that the body hides its root. The chick stands on its origin,
    // which the outfit puts at y -134, the very top of the shell.
    const chick =
      speck('M-10,-14L-19,-10L-10,-7Z', '#ff8a3c') +
      solid('M-11,-10C-11,-26 9,-26 10,-12L19,-15C19,-2 10,2 0,2C-8,2 -11,-4 -11,-10Z', '#ffe45a') +
      fill(ellipse(-4, -14, 2), colours.ink);
    const sand = 'M-9,-13H9Q9,-3 2,0Q9,3 9,13H-9Q-9,3 -2,0Q-9,-3 -9,-13Z';
    // The sand starts at -6 in the upper glass and not at its top at -13: some has already run
    // through. The wooden ends come last and cover the edges of the glass.
    const timer =
      solid(sand, '#d8f4ff', fill('M-9,-6H9L1,0V7L9,13H-9L-1,7V0Z', '#ff8fb4')) +
      limb('M-11,-14H11M-11,14H11', 3.5, '#dba06a', 2);
    // The spoon's handle passes within about 2 of the origin, where the hand grips it. It leans 9
    // to the left over a height of 40, close to 13 degrees, and the bowl is turned by as much to
    // stay in line with it.
    return {
      hat: solid(top, white, freckles + stroke('M-11,-92l-3,-10l6,-6l-3,-7', colours.ink, 1.8, 0.6)),
      dangle: piece(2, -134, chick),
      front: solid(bottom, white),
      held:
        limb('M1,14L-8,-26', 4, '#dfe4f7') + place(-11, -38, solid(ellipse(0, 0, 10, 14), '#dfe4f7'), { turn: -13 }),
      companion: piece(60, -40, place(0, 0, timer, { turn: 14 })),
      mote: piece(40, -108, steam()),
      fromBehind: { clothes: solid(bottom, white) },
    };
  },
};

/** Keeps cool under an upturned ice cream, and sneezes snowballs. */
export const sundae: Look = {
  pyjamas: toneOf('#6fd0ff'),
  pattern: 'stars',
  trim: '#ffffff',
  head: { cut: 'straight', hair: toneOf('#ffb3d1') },
  skin: SKINS.pale,
  face: { eyes: 'lashes', iris: '#3f9ae0', brows: 'soft', mouth: 'cat', sleep: 'blowing' },
  lying: 'onSide',
  outfit() {
    // The lines start outside the cone, as at (-30, -16), where it is only some 19 wide to a side,
    // so the lattice leaves no bare strip along its edges.
    const waffle = stroke(
      'M-30,-16L10,-56M-22,-2L16,-40M-4,-2L22,-28M14,-2L26,-14M30,-16L-10,-56M22,-2L-16,-40M4,-2L-22,-28',
      '#c9853f',
      1.8,
    );
    // Upside down, with the opening at the origin and the tip some 60 above. Turned by 15 degrees
    // and placed at (6, -106), the tip comes to about (22, -164). The cherry is hung at (22,
    // -163), so it has to follow when the cone is moved or turned.
    const cone = place(6, -106, solid('M-25,0L-2,-58Q0,-62 2,-58L25,0Z', '#f5bd6e', waffle), { turn: 15 });
    // The lower edge is a row of drips over the forehead. It is painted after the cone and hides
    // the opening.
    const cream =
      'M-42,-82C-50,-94 -40,-104 -31,-103C-24,-118 26,-118 34,-102C46,-102 50,-90 44,-82C46,-62 32,-62 33,-78' +
      'C28,-76 24,-78 22,-82C18,-72 6,-74 5,-83C-2,-76 -12,-78 -14,-84C-20,-76 -28,-78 -31,-81C-31,-68 -44,-68 -42,-82Z';
    const sprinkles =
      stroke('M-28,-93l5,-3M14,-96l5,2', '#ff5a8a', 3) +
      stroke('M-8,-98l4,3M30,-90l3,-4', '#4fb3ff', 3) +
      stroke('M-16,-105l5,-1M2,-91l4,-1', '#ffc62e', 3);
    const snowball = solid(
      puffy(0, 0, 20, 20, 11),
      '#f4fbff',
      stroke('M2,1C-3,1 -3,-6 3,-6C12,-6 11,9 1,9C-13,9 -13,-9 -4,-13', '#a9d4f5', 2.4),
    );
    // Three strokes through the centre make six arms. The slanted ones reach 7 across and 4 down,
    // a length of 8.06, which matches the upright 8.
    const flake = limb('M0,-8V8M-7,-4L7,4M-7,4L7,-4', 2.4, '#fff', 1.2);
    return {
      hat: cone + solid(cream, '#f4fbff', sprinkles),
      dangle: piece(22, -163, limb('M0,0Q12,-2 16,10', 1.8, '#57cf6c', 1.5) + ball(17, 16, 7.5, '#ff3a52')),
      front: solid(puffy(0, -35, 23, 5, 9), '#ffffff'),
      companion: piece(54, -24, snowball),
      glow: piece(0, -84, halo('#a9e4ff', 80)),
      mote: piece(48, -70, flake),
      fromBehind: { clothes: solid(puffy(0, -35, 23, 5, 9), '#ffffff') },
    };
  },
};

/** Counts other people's sheep, in a red hat that wolves obey. */
export const shepherd: Look = {
  pyjamas: toneOf('#f04a52'),
  pattern: 'dots',
  trim: '#fff1d0',
  head: { cut: 'bob', hair: toneOf('#f5c04e') },
  face: { eyes: 'keen', iris: '#3f9a5a', brows: 'soft', mouth: 'smirk', marks: 'freckles', sleep: 'smiling' },
  lying: 'onSide',
  outfit() {
    const red = '#f0384a';
    // Goes into the hair slot on both sides, so the braids hang behind the head and are still
    // there without the hat.
    const braid =
      ball(35, -50, 7.5, '#f5c04e') + ball(38, -39, 6.5, '#f5c04e') + speck(roundRect(33, -35, 11, 5, 2), red);
    const crown = 'M-33,-94C-36,-134 36,-134 35,-94Z';
    const brim =
      'M-60,-70C-62,-108 62,-112 68,-68C64,-60 56,-62 52,-68C46,-64 38,-68 36,-75C14,-87 -14,-87 -34,-76C-38,-70 -44,-70 -47,-73C-50,-64 -58,-64 -60,-70Z';
    const spots = fill(
      ellipse(-44, -83, 3) + ellipse(-22, -92, 3) + ellipse(4, -94, 3) + ellipse(30, -90, 3) + ellipse(52, -80, 3),
      '#fff1d0',
    );
    // Painted before the crown, which covers their roots and makes them seem to poke through the
    // hat.
    const ears = bothSides(
      solid('M10,-120Q18,-140 31,-143Q38,-126 30,-108Z', red) + fill('M19,-121L28,-134Q31,-124 28,-116Z', '#ffd0c0'),
    );
    const bell = solid('M-7,13C-7,-2 7,-2 7,13Z', '#ffd23f') + speck(ellipse(0, 15, 2.4), '#e0951a');
    // The staff runs from (8, 23) up to (-29, -66) and passes within 2 of the origin, which is the
    // point the hand holds. Shift it as a whole and it slips out of the grip.
    const crook = limb('M8,23L-29,-66C-37,-86 -55,-76 -48,-60', 4.5, '#c98a4e');
    // Legs first, then fleece, ear, head, tuft and eyes, each over the one before. The head lies
    // at x -14, so the lamb looks left like the outfit.
    const lamb =
      limb('M-7,8v9M8,8v9', 3.5, '#6b5a8a', 2) +
      solid(puffy(1, 0, 15, 11, 8), '#ffffff') +
      solid(ellipse(-4, -8, 5, 3), '#ffd0c0') +
      solid(ellipse(-14, -3, 8.5, 8), '#ffe6d0') +
      solid(puffy(-13, -11, 5, 3, 5), '#ffffff') +
      fill(ellipse(-18, -3, 1.5, 2) + ellipse(-11, -3, 1.5, 2), colours.ink);
    // The cape is 74 wide at the hem against a body of 50, so it shows on both sides from the
    // front. It needs no clothes from behind, since there the back is painted over the body, and
    // the apron in front is left out.
    return {
      hair: bothSides(braid),
      hat: ears + solid(crown, red, stroke('M-34,-103Q0,-112 36,-103', '#fff1d0', 8)) + solid(brim, red, spots),
      dangle: piece(61, -66, bell),
      back: solid('M-16,-42C-30,-30 -32,-16 -32,-7Q4,0 42,-8C38,-24 30,-36 16,-42Z', '#c42a44'),
      front: solid('M-13,-26H9L13,-11Q-2,-6 -17,-11Z', '#fff6e2'),
      held: crook,
      companion: piece(66, -24, lamb),
      glow: piece(0, -80, halo('#ffb58a', 84)),
      mote: piece(50, -106, sparkle('#ffe27a')),
    };
  },
};
