import { DESIGN } from '../engine/fit';
import { CELL_WIDTH, DIR } from '../foundation/define/GameDefine';
import type { Cell, Point } from '../foundation/grid/Cell';
import { nearestView } from './field/Camera';

/** A rectangle by its middle. On the screen, places count from the middle of that. */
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
  /** The ghosts' ways to a door, where they are worth watching. */
  waysTo(door: SeenDoor): readonly (readonly Cell[])[];
  /** In the field's pixels, with y up. */
  placeOf(cell: Cell): Point;
}

/** Something on the map that is worth seeing, by its middle. */
interface Spot extends Box {
  readonly worth: number;
}

/** How far from the bed the camera may settle: below it less than above, for the goal's card hangs there at first. */
const REACH = { x: { least: -280, most: 280 }, y: { least: -280, most: 490 } };
const STEP = 40;
/** What lies further to the side of the bed is a room of its own that opens late. */
const ONE_ROOM = 500;
/** Of a large room only so much counts, or its door would lie under the HUD. */
const AROUND_BED = 300;
/** Pixels that ghosts take up before a door, and by which the view makes way for the HUD, unless the door is below. */
const DOORSTEP = 200;
const BELOW_HUD = 60;
/** What a common ghost takes up, and how far its middle is above its place on the map. */
const GHOST = { width: 120, height: 160, rise: 40 };
/** A ghost without its hands and the room around it, above its shadow. Its hem may hang behind something. */
const BODY = { width: 90, hem: 70, height: 180 };
/** Several that strike at one door stand along its wall: so far from its middle, each with its bar above its hat. */
const STRIKERS = { aside: 66, size: { width: 120, height: 200, rise: 60 } };
/** Above a door they keep off its bar. */
const ABOVE_DOOR = 40;
/** So much of a ghost's way is worth seeing. */
const WAY_CELLS = 16;
const OUTWARDS = {
  [DIR.RIGHT]: { x: -1, y: 0 },
  [DIR.UP]: { x: 0, y: -1 },
  [DIR.LEFT]: { x: 1, y: 0 },
  [DIR.DOWN]: { x: 0, y: 1 },
};
/**
 * Of the bed, the door and its doorstep, of the ghosts there, of a cell, of a ghost at a neighbour's door and of one on each cell of
 * its way.
 */
const WORTH = { door: 12, strikers: 12, cell: 1.5, neighbour: 6.5, way: 3.75 };
/** Of each pixel away from the middle. */
const PIXEL = 0.004;
/** The player looks at his own bed all the time, and it is longer than what is built. */
const BED = { worth: 24, size: { width: 110, height: 150 } };
/** What a building takes up of its cell. */
const BUILDING = 0.8 * CELL_WIDTH;

/** What the player has to see from one bed: his room, and the ghosts that he waits for. */
export class RoomView {
  private readonly bed: Point;
  private readonly middle: Point;
  /** The worthiest come first, for they soon tell that a view is no good. */
  private readonly spots: readonly Spot[];
  /** Its doors, and what stands on its floor. */
  private readonly built: readonly Point[];

  constructor(
    bed: Cell,
    room: SeenRoom,
    private readonly house: House,
    private readonly screen: Screen,
  ) {
    const { placeOf } = house;
    const place = placeOf(bed);
    this.bed = place;
    const floor = room.cells.map(placeOf);
    const [door] = room.doors;
    // Two doors may fill one wide doorway, and ghosts strike at both.
    const doorway = door
      ? room.doors.filter((other) => Math.abs(other.x - door.x) + Math.abs(other.y - door.y) <= 1)
      : [];
    const entrance = doorway.flatMap((each) => [0, DOORSTEP / 2, DOORSTEP].map((far) => before(each, house, far)));
    const strikers = doorway.flatMap((each) => {
      const { x, y } = before(each, house);
      const out = OUTWARDS[each.arrow];
      return [-STRIKERS.aside, STRIKERS.aside].map((aside) =>
        standingAt(
          { x: x + aside * Math.abs(out.y), y: y + aside * Math.abs(out.x) + (out.y > 0 ? ABOVE_DOOR : 0) },
          STRIKERS.size,
        ),
      );
    });
    const neighbours = house.rooms.flatMap((other) => (other === room ? [] : other.doors.slice(0, 1)));
    const ways = doorway.flatMap((each) => house.waysTo(each));
    this.middle = middleOf(place, [place, ...floor], entrance, door);
    this.built = [...doorway.map(placeOf), ...floor];
    this.spots = [
      ...spots(WORTH.door, [place, ...entrance].map(buildingAt)),
      ...spots(WORTH.strikers, strikers),
      ...spots(
        WORTH.neighbour,
        neighbours.map((other) => ghostAt(before(other, house))),
      ),
      ...spots(WORTH.cell, [place, ...floor].map(buildingAt)),
      ...ways.flatMap((way) => spots(WORTH.way / ways.length, way.slice(-WAY_CELLS).map(placeOf).map(ghostAt))),
    ];
  }

  /** Where the camera settles: as little as can be lies under the HUD or beside the screen. */
  choose(): Point {
    let best = this.middle;
    let least = Number.POSITIVE_INFINITY;
    for (const view of this.choices()) {
      const cost = this.costOf(view, least);
      if (cost >= least) continue;
      least = cost;
      best = view;
    }
    return best;
  }

  /** The nearest to the middle come first. At the map's edge many would be the same. */
  choices(): Point[] {
    const { bed, house, screen } = this;
    const along = (axis: 'x' | 'y'): number[] => {
      const places = new Set<number>();
      for (let far = REACH[axis].least; far <= REACH[axis].most; far += STEP)
        places.add(nearestView({ ...bed, [axis]: bed[axis] + far }, house, screen)[axis]);
      return [...places];
    };
    const rows = along('y');
    const columns = along('x');
    const whole = screen.width > DESIGN.width ? columns.filter((x) => this.isRoomInside(x)) : [];
    return (whole.length ? whole : columns)
      .flatMap((x) => rows.map((y) => ({ x, y })))
      .sort((a, b) => this.detour(a) - this.detour(b));
  }

  /** Whether the room keeps off both sides of a wide screen, which has space enough for its surroundings, too. */
  private isRoomInside(x: number): boolean {
    const half = (DESIGN.width - CELL_WIDTH) / 2;
    return this.built.every((place) => Math.abs(place.x - this.bed.x) >= ONE_ROOM || Math.abs(place.x - x) <= half);
  }

  /** In hidden cells. It stops counting at the limit. */
  costOf(view: Point, limit = Number.POSITIVE_INFINITY): number {
    let cost = this.detour(view);
    for (const spot of this.spots) {
      // Two halves are better than one whole: they still tell what is there.
      cost += spot.worth * hiddenShare(spot, view, this.screen) ** 2;
      if (cost >= limit) break;
    }
    return cost;
  }

  /** What it costs that a single piece of the HUD hides something. */
  costOfPiece(piece: Box, view: Point): number {
    return this.spots.reduce((cost, spot) => cost + spot.worth * overlap(spot, view, piece), this.ofBed(piece, view));
  }

  /** What a piece costs that is gone before the ghosts come. */
  costBeforeGhosts(piece: Box, view: Point): number {
    return this.ofBed(piece, view) + countHidden(piece, this.built, view);
  }

  private ofBed(piece: Box, view: Point): number {
    return BED.worth * overlap({ ...this.bed, ...BED.size }, view, piece);
  }

  private detour({ x, y }: Point): number {
    return PIXEL * Math.hypot(x - this.middle.x, y - this.middle.y);
  }
}

/** What is built on this place. */
export function buildingAt({ x, y }: Point): Box {
  return { x, y, width: BUILDING, height: BUILDING };
}

/** What a ghost takes up that stands there. */
export function ghostAt(place: Point): Box {
  return standingAt(place, GHOST);
}

function standingAt({ x, y }: Point, { width, height, rise }: typeof GHOST): Box {
  return { x, y: y + rise, width, height };
}

/** How many of these places on the map a piece of the HUD hides in that view. */
export function countHidden(piece: Box, places: readonly Point[], view: Point): number {
  return places.reduce((count, place) => count + overlap(buildingAt(place), view, piece), 0);
}

/** Whether a piece of the HUD lies over a ghost of that size, whose shadow is there. */
export function isOver(piece: Box, { x, y }: Point, size: number, view: Point): boolean {
  const [width, height] = [BODY.width * size, (BODY.height - BODY.hem) * size];
  const above = y + ((BODY.hem + BODY.height) / 2) * size - view.y;
  return covered(x - view.x, width, piece.x, piece.width) > 0 && covered(above, height, piece.y, piece.height) > 0;
}

/** So many pixels out from a door: a ghost that strikes at it stands a cell before it. */
export function before(door: SeenDoor, house: House, far = CELL_WIDTH): Point {
  const { x, y } = house.placeOf(door);
  const out = OUTWARDS[door.arrow];
  return { x: x + out.x * far, y: y + out.y * far };
}

function spots(worth: number, things: readonly Box[]): Spot[] {
  return things.map((thing) => ({ ...thing, worth }));
}

/** The middle of the room and of whoever knocks, but never so far that the bed leaves the screen. */
function middleOf(bed: Point, cells: readonly Point[], entrance: readonly Point[], door: SeenDoor | undefined): Point {
  const isNear = ({ x, y }: Point): boolean => Math.hypot(x - bed.x, y - bed.y) <= AROUND_BED;
  const seen = [...cells.filter(isNear), ...entrance];
  const middle = (axis: 'x' | 'y', shift: number): number => {
    const places = seen.map((point) => point[axis] - bed[axis]);
    const fromBed = (Math.min(...places) + Math.max(...places)) / 2 + shift;
    return bed[axis] + Math.max(REACH[axis].least, Math.min(REACH[axis].most, fromBed));
  };
  return { x: middle('x', 0), y: middle('y', door?.arrow === DIR.UP ? 0 : BELOW_HUD) };
}

/** How much of something on the map the HUD hides in that view, or lies beside the screen: 0 to 1. */
export function hiddenShare(thing: Box, view: Point, { width, height, top, buttons }: Screen): number {
  const across = covered(thing.x - view.x, thing.width, 0, width);
  const shown = across && across * covered(thing.y - view.y, thing.height, -top / 2, height - top);
  if (!shown) return 1;
  let hidden = 1 - shown;
  for (const button of buttons) hidden += overlap(thing, view, button);
  return Math.min(1, hidden);
}

function overlap(thing: Box, view: Point, piece: Box): number {
  const across = covered(thing.x - view.x, thing.width, piece.x, piece.width);
  return across && across * covered(thing.y - view.y, thing.height, piece.y, piece.height);
}

/** How much of one stretch lies within another, each by its middle. */
function covered(place: number, length: number, otherPlace: number, otherLength: number): number {
  const common = (length + otherLength) / 2 - Math.abs(place - otherPlace);
  return common <= 0 ? 0 : Math.min(length, otherLength, common) / length;
}
