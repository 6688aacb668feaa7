import { centred } from '../../../art/boxes';
import { fill, place } from '../../../art/draw';
import { EMBLEMS } from '../../../art/grade/emblems';
import { later } from '../../../art/Picture';
import { tones } from '../../../art/palette';
import { ellipse } from '../../../art/paths';
import { coin } from '../../../art/things/coin';
import { bubbleBath, cloudBoard, moonBoat, pumpkinCart } from '../../../art/things/vehicles';
import { toon } from '../../../art/toon';

/** A coin with a paw on it, as large as the plain one. */
function petCoin(): string {
  const toes =
    ellipse(-8.6, -2, 2.8, 3.4) + ellipse(-3.4, -7, 2.9, 3.6) + ellipse(3.4, -7, 2.9, 3.6) + ellipse(8.6, -2, 2.8, 3.4);
  return (
    toon(ellipse(0, 0, 20), tones.pink, { line: 3, shadeEdge: 4, lightEdge: 3 }) +
    fill(ellipse(0, 0, 14), tones.pink.shade, 0.55) +
    fill(`${toes}M0,-1C5,-1 10,8 4,9Q0,8 -4,9C-10,8 -5,-1 0,-1Z`, '#fff')
  );
}

const item = (drawing: string, scale: number, y = 0) => centred(280, 280, place(0, y, drawing, { scale }));

export default {
  // By the groups of the grade table.
  ...later(
    Object.fromEntries(
      EMBLEMS.map((emblem, i) => [`gradeIcon/icon_${i + 1}`, centred(480, 420, place(0, 6, emblem, { scale: 1.6 }))]),
    ),
  ),
  // By the `res` of the item table.
  ...later({
    'itemIcon/101': item(coin(), 5),
    'itemIcon/102': item(petCoin(), 5),
    'itemIcon/201': item(cloudBoard(), 1.7, 16),
    'itemIcon/202': item(pumpkinCart(), 1.7, 16),
    'itemIcon/203': item(bubbleBath(), 1.7, 16),
    'itemIcon/204': item(moonBoat(), 1.7, 16),
  }),
};
