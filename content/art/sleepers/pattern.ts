import { place } from '../draw';
import { star } from '../paths';
import type { Cloth } from './looks';

interface Area {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

/** What is printed on pyjamas and blankets, over a whole area: the shape that wears it cuts it to size. */
export function pattern({ pyjamas, pattern, trim }: Cloth, { left, top, right, bottom }: Area): string {
  let prints = '';
  if (pattern === 'stripes') {
    for (let x = left; x < right; x += 11) {
      prints += `<rect x="${x}" y="${top}" width="4" height="${bottom - top}" fill="${pyjamas.light}" opacity=".55"/>`;
    }
    return prints;
  }
  const print =
    pattern === 'stars'
      ? `<path d="${star(4.2)}" fill="${trim}" opacity=".9"/>`
      : `<circle r="2.4" fill="${pyjamas.light}"/>`;
  let indent = 5;
  for (let y = top + 5; y < bottom; y += 12) {
    for (let x = left + indent; x < right; x += 15) prints += place(x, y, print, { turn: x * 3 });
    indent = 17 - indent;
  }
  return prints;
}
