import { CELL_WIDTH, DIR } from '../../../foundation/define/GameDefine';
import type { Cell, Point } from '../../../foundation/grid/Cell';
import { nearestView } from '../../../shell/field/Camera';

/** A rectangle by its middle, from the middle of the screen. */
export interface Box extends Point {
  readonly width: number;
  readonly height: number;
}

/** The screen, and what the HUD leaves of it. */
export interface Screen {
  readonly width: number;
  readonly height: number;
  /** Counters, clocks and heads take so much of its top. */
  readonly top: number;
  readonly buttons: readonly Box[];
}

export interface SeenDoor extends Cell {
  /** It points into the room. */
  readonly arrow: DIR;
}

export interface SeenRoom {
  readonly cells: readonly Cell[];
  readonly doors: readonly SeenDoor[];
}

/** A house of either game, in cells. */
export interface House {
  readonly width: number;
  readonly height: number;
  readonly rooms: readonly SeenRoom[];
  /** The ghosts' ways to a door, if they are worth seeing: who is alone has no neighbours to watch. */
  waysTo(door: SeenDoor): readonly (readonly Cell[])[];
  /** In the field's pixels, with y up. */
  placeOf(cell: Cell): Point;
}

/** A place that is worth seeing, by the pixels that a building takes up there. */
interface Spot extends Point {
  readonly worth: number;
}

/** How far from the bed the camera may settle, before it makes way for the HUD and turns to the neighbours. */
const VIEW_SHIFT = { x: 170, y: 390 };
const FURTHER = { x: 160, y: 360, step: 20 };
/** Of a large room only so much counts, or its door would lie under the HUD. */
const AROUND_BED = 300;
/** Pixels that a ghost takes up before a door, and by which the view makes way for the HUD, unless the door is below. */
const DOORSTEP = 200;
const BELOW_HUD = 60;
/** From its place to the middle of its body, and from there to its sides. */
const GHOST_RISE = 50;
const GHOST_SIDE = 40;
/** So much of a ghost's way is worth seeing. */
const WAY_CELLS = 16;
const OUTWARDS = {
  [DIR.RIGHT]: { x: -1, y: 0 },
  [DIR.UP]: { x: 0, y: -1 },
  [DIR.LEFT]: { x: 1, y: 0 },
  [DIR.DOWN]: { x: 0, y: 1 },
};
/** Of the bed, the door and its doorstep, of half a ghost at a neighbour's, and of a cell of the ghosts' way. */
const WORTH = { door: 12, cell: 1, neighbour: 2, way: 1.5 };
/** Of each pixel away from the middle. */
const PIXEL = 0.004;
/** What a building takes up of its cell. */
const BUILDING = 0.8 * CELL_WIDTH;

/**
 * Where the camera settles when the player has lain down: as little as can be of his room, and of the ghosts that he
 * waits for, lies under the HUD or beside the screen.
 */
export function viewFrom(bed: Cell, room: SeenRoom, house: House, screen: Screen): Point {
  const views = new RoomView(bed, room, house, screen);
  let best = views.middle;
  let least = Number.POSITIVE_INFINITY;
  for (const view of views.nearestFirst()) {
    if (views.detour(view) >= least) break;
    const cost = views.costOf(view, least);
    if (cost >= least) continue;
    least = cost;
    best = view;
  }
  return best;
}

/** What the view from one bed is chosen by. */
export class RoomView {
  readonly middle: Point;
  /** The worthiest come first, for they soon tell that a view is no good. */
  private readonly spots: readonly Spot[];

  constructor(
    bed: Cell,
    room: SeenRoom,
    private readonly house: House,
    private readonly screen: Screen,
  ) {
    const { placeOf } = house;
    const worth =
      (each: number) =>
      ({ x, y }: Point): Spot => ({ x, y, worth: each });
    const place = placeOf(bed);
    const floor = room.cells.map(placeOf);
    const [door] = room.doors;
    const entrance = door ? [0, DOORSTEP / 2, DOORSTEP].map((far) => before(door, house, far)) : [];
    const neighbours = house.rooms.flatMap((other) => (other === room ? [] : other.doors.slice(0, 1)));
    const ways = door ? house.waysTo(door) : [];
    this.middle = middleOf(place, [place, ...floor], entrance, door);
    this.spots = [
      ...[place, ...entrance].map(worth(WORTH.door)),
      ...neighbours.flatMap((other) => visitorOf(other, house)).map(worth(WORTH.neighbour)),
      ...[place, ...floor].map(worth(WORTH.cell)),
      ...ways.flatMap((way) =>
        way.slice(-WAY_CELLS).map((cell) => worth(WORTH.way / ways.length)(ghostAt(placeOf(cell)))),
      ),
    ];
  }

  /** All that are weighed. At the map's edge many are the same. */
  nearestFirst(): Point[] {
    const { middle, house, screen } = this;
    const along = (axis: 'x' | 'y'): number[] => {
      const places = new Set<number>();
      for (let far = -FURTHER[axis]; far <= FURTHER[axis]; far += FURTHER.step)
        places.add(nearestView({ ...middle, [axis]: middle[axis] + far }, house, screen)[axis]);
      return [...places];
    };
    const rows = along('y');
    return along('x')
      .flatMap((x) => rows.map((y) => ({ x, y })))
      .sort((a, b) => this.detour(a) - this.detour(b));
  }

  /** What a view costs for being away from the middle. */
  detour({ x, y }: Point): number {
    return PIXEL * Math.hypot(x - this.middle.x, y - this.middle.y);
  }

  /** In hidden cells. It stops counting at the limit. */
  costOf(view: Point, limit = Number.POSITIVE_INFINITY): number {
    let cost = this.detour(view);
    for (const { x, y, worth } of this.spots) {
      cost += worth * hiddenShare(x - view.x, y - view.y, this.screen);
      if (cost >= limit) break;
    }
    return cost;
  }
}

/** The middle of a ghost that stands there. */
export function ghostAt({ x, y }: Point): Point {
  return { x, y: y + GHOST_RISE };
}

/** How many of these places on the map a piece of the HUD hides in that view. */
export function countHidden(piece: Box, places: readonly Point[], view: Point): number {
  return places.reduce((count, { x, y }) => count + overlap(x - view.x, y - view.y, piece), 0);
}

function before(door: SeenDoor, house: House, far: number): Point {
  const { x, y } = house.placeOf(door);
  const out = OUTWARDS[door.arrow];
  return { x: x + out.x * far, y: y + out.y * far };
}

/** Both sides of a ghost that strikes at this door. */
function visitorOf(door: SeenDoor, house: House): Point[] {
  const { x, y } = ghostAt(before(door, house, CELL_WIDTH));
  return [-GHOST_SIDE, GHOST_SIDE].map((side) => ({ x: x + side, y }));
}

/** The middle of the room and of whoever knocks, but never so far that the bed leaves the screen. */
function middleOf(bed: Point, cells: readonly Point[], entrance: readonly Point[], door: SeenDoor | undefined): Point {
  const isNear = ({ x, y }: Point): boolean => Math.hypot(x - bed.x, y - bed.y) <= AROUND_BED;
  const seen = [...cells.filter(isNear), ...entrance];
  const middle = (axis: 'x' | 'y', shift: number): number => {
    const places = seen.map((point) => point[axis] - bed[axis]);
    const fromBed = (Math.min(...places) + Math.max(...places)) / 2 + shift;
    return bed[axis] + Math.max(-VIEW_SHIFT[axis], Math.min(VIEW_SHIFT[axis], fromBed));
  };
  return { x: middle('x', 0), y: middle('y', door?.arrow === DIR.UP ? 0 : BELOW_HUD) };
}

/** Of a building at this place from the middle of the screen, 0 to 1. */
export function hiddenShare(x: number, y: number, { width, height, top, buttons }: Screen): number {
  let hidden = 1 - covered(x, width, 0) * covered(y, height - top, -top / 2);
  for (const button of buttons) hidden += overlap(x, y, button);
  return Math.min(1, hidden);
}

function overlap(x: number, y: number, box: Box): number {
  return covered(x, box.width, box.x) * covered(y, box.height, box.y);
}

/** How much of a building's width lies within a stretch of that size. */
function covered(place: number, size: number, middle: number): number {
  const common = (BUILDING + size) / 2 - Math.abs(place - middle);
  return Math.max(0, Math.min(BUILDING, size, common)) / BUILDING;
}
