/*
 * Builds SVG markup for the spirits, snow and cracks that skills call up, from a soul some 40
 * units wide to a moon of radius 160. Small drawings serve the larger ones: snowball starts from
 * snowLump, while snowTarget and frostCorner reuse snowflake. No state is kept and nothing is
 * random: even the uneven look of crack comes from a fixed list and the index of each arm, so the
 * same call gives the same picture.
 */
import { bothSides, fill, inkedFill, limb, place, stroke } from '../draw';
import { colours, type Tone, tones } from '../palette';
import { ellipse } from '../paths';
import { toon } from '../toon';
import { ICE, sparkle } from './hauntings';

/** What the skills of skins call up, each around the origin. */

const SNOW: Tone = { base: '#f4fbff', shade: '#a9d4f5', light: '#fff' };
const HONEY: Tone = { base: '#ffc45c', shade: '#e08f2a', light: '#fff0b8' };
const GLASS = '#efe6ff';

/** A small red flame with a face, its tail to the right. */
export function soul(): string {
  const shape =
    'M-20,4C-22,-14 -8,-20 0,-25C4,-28 6,-32 5,-37C16,-31 16,-22 15,-18C21,-19 25,-23 27,-27C32,-10 22,22 0,22C-12,22 -19,14 -20,4Z';
  // The face is built around x 0 and only then moved to -3,2, because bothSides mirrors at x 0.
  // The mouth comes last, over the roots of the fangs.
  return (
    toon(shape, { base: '#ff4a6e', shade: '#c4264d', light: '#ffb0b8' }, { line: 4, shadeEdge: 4 }) +
    place(
      -3,
      2,
      bothSides(inkedFill('M3,-2L13,-7Q14,4 8,4Q3,4 3,-2Z', '#fff3b0', 1.8) + fill('M2,10L4,15L7,9Z', '#fff')) +
        stroke('M-8,9Q0,12 8,9', colours.ink, 2),
    )
  );
}

export function snowLump(radius: number): string {
  // The ink line thins with small lumps so that it doesn't swallow them: radius 7 gets a line of
  // 2, while from 15.75 upwards it stays at 4.5.
  return toon(ellipse(0, 0, radius), SNOW, { line: Math.min(4.5, radius / 3.5), shadeEdge: radius / 4 });
}

/** It enjoys its flight. */
export function snowball(): string {
  // The mouth's arc is as wide as its straight upper edge, so it forms half an ellipse, down to y
  // 15.
  return (
    snowLump(30) +
    bothSides(stroke('M17,-9L8,-4L17,0', colours.ink, 3) + fill(ellipse(19, 8, 5, 3), '#ff9dbb')) +
    inkedFill('M-7,6H7A7,9 0 0 1 -7,6Z', '#ff7f8f', 2.4)
  );
}

export function snowflake(radius: number, colour: string, width: number): string {
  // Both are shares of the radius: at 28 the twigs leave the ray 15.4 from the middle and end
  // about 23 up, short of its tip. The line width doesn't follow the radius, so a small flake
  // needs a thinner one from its caller.
  const [fork, twig] = [radius * 0.55, radius * 0.27];
  const ray = stroke(`M0,0V${-radius}M${-twig},${-fork - twig}L0,${-fork}L${twig},${-fork - twig}`, colour, width);
  return [0, 60, 120, 180, 240, 300].map((turn) => place(0, 0, ray, { turn })).join('');
}

/** Where a snowball will land. */
export function snowTarget(): string {
  return (
    fill(ellipse(0, 0, 46), ICE.deep, 0.4) + stroke(ellipse(0, 0, 46), ICE.frost, 5) + snowflake(28, ICE.frost, 4.5)
  );
}

export function bearPaw(): string {
  // All the toes are the same ellipse, 25 units above a pivot at 0,4, and the turn alone spreads
  // them: 48 degrees puts one near 19,-13.
  const toes = [-48, -16, 16, 48].map((turn) =>
    place(0, 4, toon(ellipse(0, -25, 6.5, 8.5), HONEY, { shadeEdge: 3 }), { turn }),
  );
  return (
    toes.join('') +
    toon('M0,-9C12,-9 23,10 15,17C10,21 5,16 0,16C-5,16 -10,21 -15,17C-23,10 -12,-9 0,-9Z', HONEY, { shadeEdge: 4 })
  );
}

/** A teddy bear's spirit, roaring. */
export function bearHead(): string {
  // Ears and head share this width, so that their outlines run into each other evenly.
  const line = 7;
  // The ears come before the head, which hides their inner parts. The glints in the eyes stay out
  // of bothSides on purpose: at -65 and 55 they both sit 5 units left of the middle of their eye,
  // as if lit from one side.
  return (
    bothSides(toon(ellipse(98, -92, 44), HONEY, { line }) + fill(ellipse(100, -94, 23), '#e8805a')) +
    toon(
      'M0,-118C84,-118 138,-62 138,12C138,84 76,120 0,120C-76,120 -138,84 -138,12C-138,-62 -84,-118 0,-118Z',
      HONEY,
      {
        line,
        shadeEdge: 16,
        lightEdge: 12,
      },
    ) +
    stroke('M0,-116V-56M-10,-100H10M-10,-84H10M-10,-68H10', '#b56a1c', 4.5) +
    toon(ellipse(0, 52, 62, 54), tones.linen, { line: 5 }) +
    inkedFill('M-36,50Q0,36 36,50C36,104 -36,104 -36,50Z', '#5a1f3a', 5) +
    fill('M-20,82Q0,62 20,82Q0,96 -20,82Z', '#ff7f8f') +
    fill('M-21,10Q0,2 21,10Q16,32 0,32Q-16,32 -21,10Z', colours.ink) +
    bothSides(
      fill('M16,47L23,63L30,50Z', '#fff') +
        fill(ellipse(60, -10, 15, 18), colours.ink) +
        stroke('M34,-32L84,-52', colours.ink, 10) +
        fill(ellipse(96, 34, 20, 12), '#ff7f6a', 0.6),
    ) +
    fill(ellipse(-65, -16, 5) + ellipse(55, -16, 5) + ellipse(-6, 13, 6, 3), '#fff')
  );
}

export function fullMoon(): string {
  // The craters are one path and keep clear of the rim: the farthest reaches about 130 of the
  // moon's 160.
  const craters = ellipse(-84, -52, 24) + ellipse(78, -78, 16) + ellipse(102, 20, 26) + ellipse(-104, 38, 13);
  const tone = { base: '#fff0b0', shade: '#f2c86a', light: '#fffbe6' };
  return toon(ellipse(0, 0, 160), tone, { line: 7, shadeEdge: 18, lightEdge: 10, pattern: fill(craters, '#f7d98a') });
}

/** A wolf in a red hood's scarf, its nose to the sky. It sits on the origin. */
export function howlingWolf(): string {
  const fur = { base: '#4a4488', shade: '#322c66', light: '#7c76c4' };
  const tail = 'M44,-8C100,0 132,-40 116,-92C108,-70 92,-72 80,-56C70,-44 60,-42 44,-44Z';
  const body =
    'M-58,0C-66,-14 -52,-20 -44,-20L-48,-78L-62,-90L-52,-100L-64,-118L-52,-124C-56,-146 -62,-160 -80,-186L-50,-176L-66,-212C-40,-212 -22,-198 -8,-186L30,-196L20,-170L50,-166L26,-140C26,-110 70,-84 70,-32C70,-10 60,0 44,0Z';
  // The tail's root at x 44 lies within the body, so the tail comes first. The scarf follows the
  // body and covers the place where the pale chest meets the neck.
  return (
    toon(tail, fur, { line: 6 }) +
    toon(body, fur, { line: 6, pattern: fill('M-70,-150C-20,-130 -14,-80 -36,-50L-70,-60Z', '#cfcae2') }) +
    stroke('M-16,-52L-16,-2M8,-2C0,-40 22,-58 40,-56', colours.ink, 4.5) +
    toon('M-56,-130Q-14,-116 27,-136L32,-118Q10,-104 -6,-102L-22,-76L-36,-104Q-48,-106 -58,-112Z', tones.red, {
      line: 5,
    }) +
    fill(ellipse(-65, -209, 9, 8), colours.ink) +
    stroke('M-28,-178Q-24,-164 -10,-166', '#fff0b0', 4.5)
  );
}

export function howlWaves(): string {
  // Both waves are one path, so the ink of both lies below the white of both.
  return limb('M-14,22Q-12,-10 20,-16M-38,16Q-34,-32 14,-40', 7, '#fff', 3);
}

/** Rime that grows from the upper left corner of the screen, which is at the origin. */
export function frostCorner(): string {
  // Each pair is a turn in degrees and a length. A crystal points right before it is turned, so 4
  // lies almost along the top of the screen and 86 almost down its left side. Later ones cover
  // earlier ones.
  const spikes = [
    [4, 250],
    [86, 230],
    [20, 190],
    [70, 180],
    [36, 150],
    [53, 170],
  ] as const;
  // A crystal is widest at 0.7 of its length. The second fill lightens one half of it, which gives
  // it an edge down the middle.
  const crystal = (length: number): string =>
    fill(`M0,0L${length * 0.7},-19L${length},0L${length * 0.7},19Z`, ICE.clear, 0.75) +
    fill(`M0,0L${length * 0.7},-19L${length},0Z`, '#fff', 0.6);
  return (
    spikes.map(([turn, length]) => place(0, 0, crystal(length), { turn })).join('') +
    place(196, 120, snowflake(22, ICE.frost, 4)) +
    place(104, 214, snowflake(15, ICE.frost, 3)) +
    place(160, 176, sparkle(12))
  );
}

/** A roar cracks the glass before the player's eyes. Thin enough for whoever roars to be seen through it. */
export function crack(): string {
  const lengths = [300, 215, 265, 190, 290, 230, 300, 205, 250, 285, 200];
  // Eleven arms stand about 32.7 degrees apart, beginning at 4. An index one past the last gives
  // 364, the direction of the first arm again, so the rings of splinters close without a special
  // case.
  const turnOf = (arm: number): number => (arm * 360) / lengths.length + 4;
  const arms = lengths.map((length, i) => {
    // Arms 0, 3, 6 and 9 bend the opposite way to the others.
    const side = i % 3 ? 1 : -1;
    // Only the distance along the arm grows with its length, the sideways step is in plain units.
    // For arm 0, which is 300 long with side -1, at(0.2, 9) gives 60,-9.
    const at = (along: number, beside: number): string => `${Math.round(along * length)},${beside * side}`;
    const line = `M0,0L${at(0.2, 9)}L${at(0.42, -9)}L${at(0.68, 10)}L${at(1, -6)}`;
    // The fork leaves from the second bend and goes on to the side that bend points to.
    const fork = `M${at(0.42, -9)}l40,${-27 * side}l36,${-3 * side}`;
    // Line and fork share one path, so the half-clear ink doesn't darken where they meet.
    return place(0, 0, stroke(line + fork, colours.ink, 9, 0.5) + stroke(line + fork, GLASS, 4.2), { turn: turnOf(i) });
  });
  // Joins neighbouring arms with short lines and leaves out every third, a different third for
  // each ring, so that no full circle appears. At radius 62 a line ends at about 69 after an odd
  // arm and 53 after an even one. The points are worked out in place, since these lines are not
  // turned as the arms are.
  const splinters = (radius: number, missing: number): string =>
    lengths
      .map((_, i) =>
        i % 3 === missing ? '' : `M${polar(radius, turnOf(i))}L${polar((i % 2 ? 1.12 : 0.86) * radius, turnOf(i + 1))}`,
      )
      .join('');
  return arms.join('') + stroke(splinters(62, 0) + splinters(128, 1), GLASS, 3.4);
}

function polar(radius: number, degrees: number): string {
  // With y pointing down, angles grow clockwise, as they do for turn, so the points fall in the
  // direction of the arms: radius 62 at 36.7 degrees gives 50,37.
  const angle = (degrees * Math.PI) / 180;
  return `${Math.round(Math.cos(angle) * radius)},${Math.round(Math.sin(angle) * radius)}`;
}
