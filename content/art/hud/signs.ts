import { crescent } from '../bedroom/walls';
import { centred } from '../boxes';
import { fill, inkedFill, place, stroke } from '../draw';
import { linearGradient, radialGradient } from '../gradients';
import type { Picture } from '../Picture';
import { colours, type Tone, tones } from '../palette';
import { ellipse, roundRect, star } from '../paths';
import { text } from '../text';
import { toon } from '../toon';

/** The two bars on the pause button. */
export function pauseMark(): string {
  return inkedFill(roundRect(-14, -15, 11, 28, 4) + roundRect(3, -15, 11, 28, 4), '#fff', 3.5);
}

/** Lies over the portrait of somebody who has lost. */
export function deadMark(): string {
  const cross = inkedFill(ellipse(0, 0, 14), colours.well, 4) + stroke('M-5,-5L5,5M5,-5L-5,5', '#fff', 4.5);
  return fill(ellipse(0, 0, 35), colours.well, 0.62) + place(24, 23, cross);
}

/** A ghost is at somebody's door. */
export function alarmMark(): string {
  return (
    inkedFill(ellipse(0, 0, 15), tones.red.base, 4) +
    fill(ellipse(-5, -7, 4, 2.6), '#fff', 0.5) +
    stroke('M0,-8V1', '#fff', 5) +
    stroke('M0,7.6V7.8', '#fff', 5)
  );
}

/** Points to the right, from the rim of a portrait in the middle, to where somebody is. */
export function wayMark(): string {
  return place(33, 0, toon('M-7,-15Q-3,0 -7,15L14,0Z', tones.gold, { line: 4, shadeEdge: 3, lightEdge: 3 }));
}

/** The sun as it comes up at the end of the night. */
export function dawn(): string {
  const rays = star(27, { points: 10, waist: 0.7 });
  return (
    toon(rays, tones.orange, { line: 4, shadeEdge: 3, lightEdge: 3 }) +
    fill(ellipse(0, 0, 15), tones.gold.base) +
    fill(ellipse(-4, -5, 5, 3.6), '#fff', 0.6)
  );
}

/** How far the night is: it wanders towards the sun. */
export function nightMoon(): string {
  return toon(crescent(19), tones.gold, { line: 4, shadeEdge: 3, lightEdge: 3 });
}

/** The medal on which the number of the wave stands. */
export function waveMedal(): string {
  return (
    place(0, 4, fill(ellipse(0, 0, 38), colours.shadow, 0.3)) +
    toon(star(38, { points: 12, waist: 0.86 }), tones.gold, { line: 4.5, shadeEdge: 4, lightEdge: 3 }) +
    inkedFill(ellipse(0, 0, 26), tones.red.base, 3)
  );
}

export function photo(): string {
  const view = fill(roundRect(-14, -17, 28, 25, 2), tones.purple.base) + fill(ellipse(4, -8, 5), colours.coinGain);
  return place(0, 0, toon(roundRect(-19, -22, 38, 44, 4), tones.linen, { line: 4, shadeEdge: 3 }) + view, {
    turn: -10,
  });
}

/** Red light from all edges. The middle is empty, and stretches. */
export function dangerFrame(): Picture {
  const [size, depth] = [200, 96];
  const light = linearGradient('danger', [
    [0, colours.ghostEye, 0.8],
    [0.35, colours.ghostEye, 0.3],
    [1, colours.ghostEye, 0],
  ]);
  const edge = fill(roundRect(-size / 2, -size / 2, size, depth, 0), 'url(#danger)');
  const edges = [0, 90, 180, 270].map((turn) => place(0, 0, edge, { turn }));
  const rim = depth + 2;
  return { ...centred(size + 4, size + 4, light + edges.join('')), border: [rim, rim, rim, rim] };
}

/** The night closes in from the screen's edges. It is stretched in its clear middle. */
export function vignette(): Picture {
  const radius = 200;
  const dusk = radialGradient('vignette', [
    [0.1, colours.shadow, 0],
    [0.5, colours.shadow, 0.1],
    [0.8, colours.shadow, 0.34],
    [1, colours.shadow, 0.56],
  ]);
  const square = fill(roundRect(-radius, -radius, 2 * radius, 2 * radius, 0), 'url(#vignette)');
  return { ...centred(2 * radius + 4, 2 * radius + 4, dusk + square), border: [radius, radius, radius, radius] };
}

/** One tongue of fire, 100 high, its foot at the origin. */
export function flame(): string {
  const tongue =
    'M0,0C-26,0 -38,-18 -34,-38C-32,-48 -26,-56 -24,-66C-18,-62 -15,-56 -14,-50C-12,-70 -4,-88 10,-100C8,-80 22,-72 28,-58C40,-32 32,0 0,0Z';
  const core = fill(tongue, tones.gold.base) + place(0, -4, fill(tongue, '#fff6c8'), { scale: 0.5 });
  return (
    toon(tongue, { base: '#ff7a3a', shade: '#e0452c', light: '#ffb15e' }, { line: 4.5 }) +
    place(0, -6, core, { scale: 0.6 })
  );
}

/** Large words on a ribbon with folded ends, 480 wide. */
export function ribbon(words: string, tone: Required<Tone>): string {
  const end = (side: number): string =>
    toon(
      `M${side * 170},-22H${side * 236}L${side * 218},14L${side * 236},50H${side * 170}Z`,
      { base: tone.shade },
      { line: 5 },
    );
  const size = Math.min(54, 360 / words.length);
  return (
    end(-1) +
    end(1) +
    toon(roundRect(-200, -44, 400, 82, 18), tone, { line: 5, shadeEdge: 8 }) +
    text(0, size * 0.36 - 5, words, size)
  );
}
