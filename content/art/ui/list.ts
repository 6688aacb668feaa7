import { fill } from '../draw';
import { linearGradient } from '../gradients';
import type { Picture } from '../Picture';
import { colours } from '../palette';
import { roundRect } from '../paths';

/** Lies over the lower end of a list, which so melts into its panel. */
export function listFade(): Picture {
  const gradient = linearGradient('list-fade', [
    [0, colours.lilac, 0],
    [0.85, colours.lilac, 1],
  ]);
  return { svg: gradient + fill('M1,1h14v48H1z', 'url(#list-fade)'), width: 16, height: 50, border: [4, 44, 4, 3] };
}

/** Shows how far a list is scrolled. */
export function listBar(): Picture {
  return { svg: fill(roundRect(1, 1, 8, 20, 4), '#8f78e8'), width: 10, height: 22, border: [4, 7, 5, 7] };
}
