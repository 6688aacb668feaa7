/*
 * Draws two bottles with faces as SVG strings. `bottle` puts the cork, the glass with its brew and
 * the collar together; each function supplies the outline and the liquid, then paints the face
 * over the result.
 */
import { materials as m } from '../buildings/materials';
import { ball, box, dot, glint, ink, shape } from '../buildings/pieces';
import { fill } from '../draw';

/** The witch's two bottles. Each reaches about 32 from its origin. */

const bottle = (glass: string, brew: string): string =>
  box(0, -27, 13, 11, 3, m.wood) + shape(glass, m.glass, brew) + box(0, -20, 21, 6, 3, m.glass);

/**
 * The round part has its centre near y 9.4, so with a radius of 22.5 it ends at about 32. The brew
 * is drawn wider than the glass, and `T` mirrors the first curve to finish the wave.
 */
export function greenTea(): string {
  const brew = fill('M-30,0Q-14,-6 0,0T30,0V40H-30Z', m.green.base) + dot(12, 16, 2.6, m.green.light);
  const leaf = shape('M7,-22Q14,-38 30,-30Q24,-16 7,-22Z', m.green);
  const calm = ink('M-13,11q4,4 8,0M5,11q4,4 8,0M-3,19q3,3 6,0', 2.2);
  return leaf + bottle('M-7,-20V-12A22.5,22.5 0 1 0 7,-12V-20Z', brew) + calm + glint(-12, -3, 4);
}

export function redSoup(): string {
  const brew = fill('M-30,4Q-14,-4 0,3T30,0V40H-30Z', m.cherry.base);
  const squint = dot(-8, 14, 4.5, '#fff') + dot(-7, 14, 2.2) + ink('M5,14h8M-5,23l3,-2l3,2l3,-2', 2.2);
  const fumes = ball(20, -14, 5, m.rose) + ball(26, -27, 3.5, m.rose) + ball(-19, -13, 3.5, m.rose);
  return bottle('M-7,-20V-8L-25,22Q-29,31 -19,31H19Q29,31 25,22L7,-8V-20Z', brew) + squint + fumes;
}
