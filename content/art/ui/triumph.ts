import { centred } from '../boxes';
import { bothSides, fill, inkedFill, place, stroke } from '../draw';
import { radialGradient } from '../gradients';
import { outlined } from '../outline';
import type { Picture } from '../Picture';
import { type Tone, tones } from '../palette';
import { ellipse } from '../paths';
import { toon } from '../toon';

/** The ribbon that tells how a night ended. Its arched middle lies on the picture's. */
export function ribbon(cloth: Required<Tone>, deepShade: string): Picture {
  const reverse = { base: cloth.shade, shade: deepShade, light: cloth.base };
  const tail =
    toon('M196,10H312L284,50L312,92H196Z', reverse, { line: 4, shadeEdge: 7 }) +
    inkedFill('M196,92V66L234,72Z', deepShade, 3);
  const seam = (y: number): string =>
    `<g stroke-dasharray="10 11">${stroke(`M-222,${y}C-120,${y - 22} 120,${y - 22} 222,${y}`, '#ffd9a0', 3.4, 0.8)}</g>`;
  const front = toon('M-236,-26C-120,-48 120,-48 236,-26V74C120,52 -120,52 -236,74Z', cloth, {
    line: 4,
    shadeEdge: 9,
    lightEdge: 6,
    over: seam(-8) + seam(54),
  });
  return centred(644, 184, place(0, -8, outlined(bothSides(tail) + front)));
}

/** A star that is won, or the dark place where it is missing. */
export function bigStar(won: boolean): Picture {
  const shape = 'M0,-46L14,-17L46,-13L22,9L29,42L0,26L-29,42L-22,9L-46,-13L-14,-17Z';
  const tone = won ? tones.gold : { base: '#5d4f9c', shade: '#453a7a', light: '#7a6cb8' };
  const star = outlined(toon(shape, tone, { line: 3, shadeEdge: 8, lightEdge: 6 }));
  return centred(156, 156, place(0, 0, star + (won ? stroke('M-18,-8L-7,-12', '#fff', 6) : ''), { scale: 1.45 }));
}

/** Light that streams from behind a prize. It is soft enough to be shown much larger. */
export function rays(): Picture {
  const [count, reach] = [12, 126];
  const light = radialGradient('rays', [
    [0, '#fff3b0', 1],
    [0.2, '#ffd27a', 0.75],
    [0.55, '#ff8f7a', 0.28],
    [1, '#e0679a', 0],
  ]);
  const corner = (turns: number): string =>
    [Math.cos, Math.sin].map((side) => (side((turns / count) * 2 * Math.PI) * reach).toFixed(2)).join();
  const beams = Array.from({ length: count }, (_, i) => `M0,0L${corner(i - 0.25)}L${corner(i + 0.25)}Z`);
  return centred(
    256,
    256,
    light + fill(ellipse(0, 0, reach), 'url(#rays)', 0.6) + fill(beams.join(''), 'url(#rays)', 0.8),
  );
}
