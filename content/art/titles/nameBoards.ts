import { mirror, place } from '../draw';
import { outlined } from '../outline';
import { roundRect } from '../paths';
import { toneOf, toon } from '../toon';
import { fan, rimOf, type Title } from './plates';

/** The titles' plates once more, so small that they hang over a figure's head, with the player's name on the board. */

/** Longer than any name, for a picture shows only a part of it. */
const LENGTH = 400;
const [HEIGHT, RADIUS] = [36, 13];

/** Its left end touches the origin. */
function board(title: Title): string {
  return (
    toon(roundRect(0, -HEIGHT / 2, LENGTH, HEIGHT, RADIUS), rimOf(title), { shadeEdge: 4, lightEdge: 3 }) +
    toon(roundRect(6, 5 - HEIGHT / 2, LENGTH - 12, HEIGHT - 11, RADIUS - 5), toneOf(title.colour), {
      line: 1.6,
      shadeEdge: 2,
      lightEdge: 2,
    })
  );
}

/** The left end, so wide; the other one is its mirror image. */
export const boardEnd = (title: Title, line: number): string => place(line, 0, board(title));

export const boardMiddle = (title: Title): string => place(-LENGTH / 2, 0, board(title));

/** Feathers or flames that stick out behind the left end. */
export const wing = (title: Title): string => outlined(place(0, 0, mirror(fan(title)), { scale: 0.5 }));
