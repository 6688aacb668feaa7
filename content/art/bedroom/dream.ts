import { fill, inkedFill, limb, place, stroke } from '../draw';
import { outlined } from '../outline';
import { colours, tones } from '../palette';
import { ellipse, roundRect, star } from '../paths';
import { toon } from '../toon';
import { BOLD } from './materials';

const MIST = { base: '#bfe2ff', shade: '#8fb8f2', light: '#f2faff' };
const WOOL = { base: '#fff', shade: '#dccdf2' };

/** A dream around the origin: a meadow with a fence in a cloud. Somebody has bitten into it on the right. */
export function dreamCloud(): string {
  const cloud =
    'M-112,-38A44,44 0 0 1 -50,-80A52,52 0 0 1 34,-86A44,44 0 0 1 106,-56' +
    'A17,17 0 0 0 92,-28A18,18 0 0 0 98,6A17,17 0 0 0 126,22' +
    'A40,40 0 0 1 72,72A56,56 0 0 1 -8,80A52,52 0 0 1 -84,62A54,54 0 0 1 -112,-38Z';
  const meadow = toon('M-150,70C-80,34 60,34 150,66V130H-150Z', { base: '#8fe09a', light: '#c6f7c4' }, { line: 0 });
  const wood = (path: string) => inkedFill(path, '#eab27a', 3.4);
  const fence = wood(roundRect(-30, 40, 52, 10, 3)) + wood(roundRect(-24, 28, 12, 38, 5) + roundRect(4, 28, 12, 38, 5));
  const stars = place(-104, 4, fill(star(8), '#fff')) + place(66, -66, fill(star(7), '#fff'), { turn: 20 });
  return outlined(toon(cloud, MIST, { line: BOLD, shadeEdge: 8, lightEdge: 7, pattern: meadow + fence + stars }));
}

/** One of the bubbles that lead from a sleeper to the dream, and a crumb of it when it is small. */
export function dreamBubble(): string {
  return toon(ellipse(0, 0, 16, 14), MIST, { line: 6, shadeEdge: 6, lightEdge: 6 });
}

/** A sheep to be counted, around the origin. It leaps to the left. */
export function sheep(): string {
  const fleece =
    'M-30,-16A15,15 0 0 1 -6,-26A16,16 0 0 1 20,-23A14,14 0 0 1 36,-4A14,14 0 0 1 26,18' +
    'A16,16 0 0 1 0,23A15,15 0 0 1 -26,16A18,18 0 0 1 -30,-16Z';
  const line = 3.6;
  const legs = limb('M-20,16l-14,14M-8,20l-11,14M16,18l12,14M26,12l15,12', 4, '#6a5a94', 3);
  const face =
    toon(ellipse(-19, -3, 9, 5.5) + ellipse(19, -3, 9, 5.5), tones.skin, { line, shadeEdge: 3 }) +
    toon(ellipse(0, 0, 17, 16), tones.skin, { line, shadeEdge: 3 }) +
    toon('M-14,-11A8,8 0 0 1 -6,-21A8,8 0 0 1 7,-21A8,8 0 0 1 14,-11Q0,-6 -14,-11Z', WOOL, { line, shadeEdge: 2 }) +
    fill(ellipse(-7, 0, 2.4, 3.2) + ellipse(7, 0, 2.4, 3.2), colours.ink) +
    stroke('M-3,7q3,3 6,0', '#8a3b4a', 2.2);
  return (
    legs +
    toon(ellipse(40, -12, 8), WOOL, { line, shadeEdge: 3 }) +
    toon(fleece, WOOL, { line: 4.2, shadeEdge: 7 }) +
    place(-33, -12, face, { turn: -8 })
  );
}
