import { place, stroke } from '../draw';
import { ellipse, star } from '../paths';

/** What the children have drawn on the corridor's floor, each around the origin. It must not catch the eye. */

const chalk = (path: string): string => stroke(path, '#d9d2ff', 4.4, 0.3);

const moon =
  chalk('M-4,-30A30,30 0 1 0 26,10A24,24 0 0 1 -4,-30Z') +
  chalk('M14,-30H28L14,-14H28M2,-10') +
  chalk('M-16,6q4,4 8,1');

const sheep =
  chalk('M-24,12a13,13 0 0 1 -3,-24a15,15 0 0 1 27,-9a14,14 0 0 1 25,10a12,12 0 0 1 -3,23q-10,8 -23,3q-13,5 -23,-3Z') +
  chalk('M-12,17v14M12,17v14') +
  chalk(`${ellipse(-30, -2, 8, 10)}M-33,-3h1M-27,-3h1`);

/** Crossed out, to keep the real ones away. */
const noGhost =
  chalk('M-18,24V-8Q-18,-28 0,-28Q18,-28 18,-8V24L9,16L0,24L-9,16Z') +
  chalk('M-8,-10v5M8,-10v5M-6,4q6,-5 12,0') +
  chalk('M-32,30L32,-32');

const hopscotch =
  chalk('M-14,36V12H14V36ZM-30,12V-12H0V12ZM0,12V-12H30V12Z') + place(0, -27, chalk(star(13, { waist: 0.5 })));

export const chalkDrawings: readonly string[] = [moon, sheep, noGhost, hopscotch];
