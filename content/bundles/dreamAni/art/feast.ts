/*
 * Draws a dream as a cloud with stars and a moon, and a bubble in the same tone and outline.
 */
import { centred } from '../../../art/boxes';
import { fill, place } from '../../../art/draw';
import { later } from '../../../art/Picture';
import { ellipse, star } from '../../../art/paths';
import { toneOf, toon } from '../../../art/toon';
import { MOON, puffy, speck } from '../../../art/trinkets';

const cloud = (path: string, pattern = ''): string =>
  toon(path, toneOf('#e9d6ff'), { line: 6, shadeEdge: 12, lightEdge: 8, pattern });

/**
 * The outer two, 0 and 3, are large and sit low at 22; the inner two are small and sit high at
 * -52.
 */
const stars = [-112, -70, 78, 116].map((x, i) => place(x, i % 3 ? -52 : 22, fill(star(i % 3 ? 13 : 18), '#b58cff')));

export default later({
  'feast/cloud': centred(
    440,
    330,
    cloud(puffy(0, 0, 168, 108, 11), stars.join('')) + place(0, -4, speck(MOON, '#ffd23f'), { scale: 6.5 }),
  ),
  'feast/bubble': centred(70, 70, cloud(ellipse(0, 0, 26))),
});
