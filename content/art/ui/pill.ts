import { fill, place, stroke } from '../draw';
import type { Picture } from '../Picture';
import { colours, tones } from '../palette';
import { roundRect } from '../paths';

/** The dark background of a counter; its icon overlaps the left end. */
export function pill(): Picture {
  return capsule(
    46,
    (outline, width) => fill(outline, colours.well) + fill(roundRect(4, 4, width - 8, 17, 9), '#fff', 0.1),
  );
}

/** The purple background of the clock. */
export function clockPill(): Picture {
  const { base, shade } = tones.purple;
  return capsule(
    58,
    (outline, width) =>
      fill(outline, shade) +
      fill(roundRect(0, 0, width, 51, 26), '#9c84f0') +
      fill(roundRect(0, 3, width, 48, 25), base),
  );
}

/** A dark strip with a red rim, for what must not be overlooked. */
export function alarmPill(): Picture {
  return capsule(
    58,
    (outline, width) => fill(outline, '#2b0f33', 0.86) + stroke(roundRect(4, 4, width - 8, 50, 25), '#ff6a7a', 3, 0.8),
  );
}

/** Behind a line of the chat, whose letters may have any colour: so it is darker than all others. */
export function chatPill(): Picture {
  return capsule(
    54,
    (outline, width) =>
      fill(outline, '#0b0720') + stroke(roundRect(5, 5, width - 10, 44, 22), colours.wallRim, 2.5, 0.6),
  );
}

/** Behind the name on a friend's bed. The code gives it his colour. */
export const bedTag = (): Picture => capsule(34, (outline) => fill(outline, '#fff'));

/** Only gets wider: its ends stay round. */
function capsule(height: number, inside: (outline: string, width: number) => string): Picture {
  const width = height + 8;
  const outline = roundRect(0, 0, width, height, height / 2);
  return {
    svg: place(
      4,
      4,
      fill(roundRect(0, 4, width, height, height / 2), colours.shadow, 0.3) +
        inside(outline, width) +
        stroke(outline, colours.ink, 5),
    ),
    width: width + 8,
    height: height + 12,
    border: [height / 2 + 6, height / 2 + 3, height / 2 + 6, height / 2 + 7],
  };
}
