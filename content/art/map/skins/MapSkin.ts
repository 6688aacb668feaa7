import { clip } from '../../clip';
import { fill, place, stroke } from '../../draw';
import { radialGradient } from '../../gradients';
import { colours, type Tone } from '../../palette';
import { ellipse, roundRect } from '../../paths';
import { toon } from '../../toon';
import type { Plants } from '../obstacles';
import { wallShadow } from '../wallShadow';
import type { Neighbours } from '../wallShape';

/** A place to sleep in: the drawings from which its tiles are put together. Most fill a cell from its upper left corner. */
export interface MapSkin {
  /** Dark and not violet, so that ghosts stand out. */
  readonly corridor: string;
  /** Calm and of a middle tone, under dark outlines as well as under the pale marks of free cells. */
  readonly room: string;
  readonly outside: string;
  /** What stands here and there outside. */
  readonly scenery: Scenery;
  /** They grow where a corridor runs around something. */
  readonly plants: Plants;
  wall(neighbours: Neighbours): string;
  /** Around the origin, within 34 of it. */
  readonly lamp: string;
  /** Lies in an open doorway, around the origin. */
  readonly doormat: string;
  /** Comes to light when a bed is gone, with what is left of the pillow. */
  readonly bedMat: string;
}

/** Each stands on its own cell, from the cell's upper left corner. */
export interface Scenery {
  /** Reaches into the cell above, and is drawn from the upper left corner of that one. */
  readonly tall: string;
  readonly small: readonly [string, string];
}

export const CELL = 100;
const NEIGHBOURING = [-CELL, 0, CELL];

/** The drawing in this cell and in those beside it: what leaves on one side comes in on the other, without a seam. */
export const repeatAcross = (drawing: string): string => NEIGHBOURING.map((x) => place(x, 0, drawing)).join('');

export const repeatDown = (drawing: string): string => NEIGHBOURING.map((y) => place(0, y, drawing)).join('');

export const rect = (x: number, y: number, width: number, height: number): string =>
  `M${x},${y}h${width}v${height}h${-width}z`;

/** A floor of one colour with a pattern that may reach into the cells around it. */
export const ground = (colour: string, pattern: string): string =>
  fill(rect(0, 0, CELL, CELL), colour) + repeatDown(repeatAcross(pattern));

/** A stripe along a wall that runs across. It goes on beyond the cell, so that no line closes it. */
export const stripeAcross = (top: number, bottom: number): string => rect(-20, top, CELL + 40, bottom - top);

export const stripeDown = (left: number, right: number): string => rect(left, -20, right - left, CELL + 40);

/** The shape of a doormat. */
export const DOORMAT = roundRect(-30, -22, 60, 44, 8);

/** A lamp's light. It ends inside the lamp's cell, whose edge would cut it off. */
export function halo(colour: string): string {
  const id = `halo-${colour.slice(1)}`;
  const fading = radialGradient(id, [
    [0.3, colour, 0.9],
    [1, colour, 0],
  ]);
  return fading + fill(ellipse(0, 0, 34), `url(#${id})`);
}

type Puff = readonly [x: number, y: number, radius: number];

/** A wall of balls, such as clouds or leaves. Those of the cells beside it join the shape, so that no line runs between. */
export function billowing(way: 'across' | 'down', tone: Tone, puffs: readonly Puff[]): string {
  const moved = (by: number): string[] =>
    puffs.map(([x, y, radius]) => (way === 'across' ? ellipse(x + by, y, radius) : ellipse(x, y + by, radius)));
  const path = NEIGHBOURING.flatMap(moved).join('');
  return stroke(path, colours.ink, 8) + toon(path, tone, { line: 0, shadeEdge: 9 });
}

interface WallParts {
  /** A straight piece. It fills the cell's height, because it doesn't know what floor lies above and below. */
  readonly across: string;
  /** A straight piece seen from above, in the middle of the cell. */
  readonly down: string;
  /** Stands where walls turn or meet, and hides their ends. Lamps hang on it. */
  readonly post: string;
  /** The top of the post, which stays in sight when a wall goes on in front of it. */
  readonly cap: string;
}

/** The walls' ends lie on this line behind the cap. */
const BEHIND_CAP = 30;

/** All pieces of a wall, from two straight ones and a post. */
export function wallOf({ across, down, post, cap }: WallParts): MapSkin['wall'] {
  return (neighbours) => {
    const { north, east, south, west } = neighbours;
    const shadow = wallShadow(neighbours);
    if (!north && !south) return across;
    if (!east && !west) return shadow + down;
    return [
      shadow,
      west ? clip(rect(0, 0, CELL / 2, CELL), across) : '',
      east ? clip(rect(CELL / 2, 0, CELL / 2, CELL), across) : '',
      north ? clip(rect(0, 0, CELL, BEHIND_CAP), down) : '',
      post,
      south ? clip(rect(0, BEHIND_CAP, CELL, CELL - BEHIND_CAP), down) : '',
      cap,
    ].join('');
  };
}
