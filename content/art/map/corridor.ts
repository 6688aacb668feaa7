import { fill, stroke } from '../draw';
import { colours } from '../palette';
import { roundRect } from '../paths';

/** The corridor's floor in one cell from its upper left corner, and some more to both sides. */
export function corridor(): string {
  let tiles = fill('M-50,0H150V100H-50Z', colours.corridor);
  for (const x of [-50, 0, 50, 100]) {
    const litY = x % 100 ? 0 : 50;
    tiles +=
      fill(roundRect(x + 2, 52 - litY, 46, 46, 9), colours.corridorTile) +
      fill(roundRect(x + 2, litY + 2, 46, 46, 9), colours.corridorTileLit) +
      stroke(`M${x + 11},${litY + 7}h26`, '#565d8c', 2.4, 0.6);
  }
  return tiles;
}
