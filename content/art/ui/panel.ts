import { clip } from '../clip';
import { fill, place, stroke } from '../draw';
import type { Picture } from '../Picture';
import { colours, tones } from '../palette';
import { roundRect, star } from '../paths';

const RADIUS = 36;
const LINE = 6;
/** Room for the line and the wide shadow of a dialog. */
const ROOM = { side: 6, top: 4, bottom: 18 };
const HEADER = 92;

/** The lilac body of a dialog. */
export function panel(): Picture {
  const [width, height] = [100, 100];
  const outline = roundRect(0, 0, width, height, RADIUS);
  const drawing =
    fill(roundRect(-4, 10, width + 8, height + 6, 40), colours.shadow, 0.45) +
    clip(outline, fill(outline, colours.lilacLip) + fill(`M0,0H${width}V${height - 14}H0Z`, colours.lilac)) +
    stroke(outline, colours.ink, LINE);
  const side = ROOM.side + 40;
  return {
    svg: place(ROOM.side, ROOM.top, drawing),
    width: width + 2 * ROOM.side,
    height: height + ROOM.top + ROOM.bottom,
    border: [side, ROOM.top + 52, side, ROOM.bottom + 40],
  };
}

/** The purple band for the title. As wide as its panel, it covers the panel's upper edge exactly. */
export function panelHeader(): Picture {
  const starred = 140;
  const width = 2 * starred + 8;
  const corner = `a${RADIUS},${RADIUS} 0 0 1 ${RADIUS}`;
  const band = `M0,${HEADER}V${RADIUS}${corner},${-RADIUS}H${width - RADIUS}${corner},${RADIUS}V${HEADER}`;
  const drawing =
    clip(
      band,
      fill(band, tones.purple.shade) +
        fill(`M0,0H${width}V${HEADER - 9}H0Z`, tones.purple.base) +
        fill(roundRect(7, 7, width - 14, HEADER * 0.42, 28), '#fff', 0.16) +
        stars(0) +
        stars(width - starred),
    ) + stroke(band, colours.ink, LINE);
  const side = ROOM.side + starred;
  return {
    svg: place(ROOM.side, ROOM.top, drawing),
    width: width + 2 * ROOM.side,
    height: HEADER + ROOM.top + 4,
    border: [side, 76, side, 20],
  };
}

/** The darkness behind a window. */
export function veil(): Picture {
  return { svg: fill('M2,2h12v12H2z', colours.shadow, 0.72), width: 16, height: 16, border: [4, 4, 4, 4] };
}

/** A purple field on a panel, for the one thing that matters there. */
export function band(): Picture {
  const [width, height] = [72, 88];
  const drawing =
    fill(roundRect(0, 0, width, height, 28), tones.purple.base) +
    fill(roundRect(0, 0, width, height - 10, 28), '#9a82ee') +
    fill(roundRect(8, 6, width - 16, 40, 20), '#fff', 0.16);
  return { svg: place(1, 1, drawing), width: width + 2, height: height + 2, border: [31, 48, 31, 40] };
}

/** Three pale stars, clear of the title. */
function stars(x: number): string {
  const pale = (cx: number, cy: number, radius: number, turn: number) =>
    place(x + cx, cy, fill(star(radius), '#fff', 0.13), { turn });
  return pale(30, 54, 11, 0) + pale(72, 26, 7, 17) + pale(112, 58, 11, 34);
}
