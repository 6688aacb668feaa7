import { stage } from '../../../engine/Stage';
import type { Node } from '../../../engine/tree/Node';
import { CELL_WIDTH, DIR } from '../../../foundation/define/GameDefine';
import type { Point } from '../../../foundation/grid/Cell';
import type { BuildingBase } from '../../../offline/actors/buildings/BuildingBase';
import type { MapMgr } from '../../../offline/map/MapMgr';
import type { RoomRecord } from '../../../offline/map/rooms';
import type { Scene } from '../Scene';

/** How far from the bed the camera may settle. */
const VIEW_SHIFT = { x: 170, y: 390 };
/** Of a large room only so much counts, or its door would lie under the HUD. */
const AROUND_BED = 300;
/** Pixels that a ghost takes up before a door, and by which the view makes way for the HUD, unless the door is below. */
const DOORSTEP = 200;
const BELOW_HUD = 60;
/** From a ghost's feet, and how far from its middle it is still to be seen. */
const GHOST_MIDDLE = 60;
const GHOST_LOWER_HALF = 30;
const GHOST_SIDE = 40;
/** So much of a ghost's way is worth seeing. */
const WAY_CELLS = 16;
/** A door's arrow points into its room. */
const OUTWARDS = {
  [DIR.RIGHT]: { x: -1, y: 0 },
  [DIR.UP]: { x: 0, y: -1 },
  [DIR.LEFT]: { x: 1, y: 0 },
  [DIR.DOWN]: { x: 0, y: 1 },
};
/** Counters, clocks and heads take so much of the screen's top, and with the boss's reward so much. */
const TOP_BAND = { usual: 170, boss: 310 };
/** The view moves by these steps to get cells out from under the buttons. */
const NUDGES = [0, 20, 40, 60, 80, 100, 120, 140, 160].flatMap((step) => (step ? [step, -step] : [step]));
/** Up and down it goes further, to show who knocks at the neighbours'. */
const LONG_NUDGES = [...NUDGES, ...[180, 200, 220, 240, 260, 280, 300, 320, 340, 360].flatMap((step) => [step, -step])];
/** Counted in hidden cells: a hidden door or doorstep, half a ghost at a neighbour's, and each pixel away from the middle. */
const COST = { door: 12, neighbour: 2, way: 1.5, pixel: 0.004 };
/** What a building takes up of its cell. */
const BUILDING = 0.8 * CELL_WIDTH;

/** A rectangle by its middle, from the middle of the screen. */
interface Box extends Point {
  readonly width: number;
  readonly height: number;
}

/** Where the camera settles when the player has lain down: as little as can be of his room lies under the HUD. */
export function viewOf(bed: BuildingBase, scene: Scene): Point {
  const { map, camera, ui } = scene;
  const cells = [bed.position, ...bed.room.cells.map((cell) => map.cellPos(cell))];
  const entrance = entranceOf(bed, scene);
  const middle = middleOf(bed, cells, entrance);
  const buttons = buttonsIn(ui);
  const doorsteps = map
    .getRooms()
    .filter((room) => room !== bed.room)
    .flatMap(({ doors: [door] }) => (door ? ghostAt(door, map) : []));
  // Alone in the house he has no neighbours to watch, but the way on which the ghosts come.
  const [door] = bed.room.doors;
  const approach =
    map.isSingleType && door
      ? map.ghostHomes.flatMap((home) =>
          map
            .getWay(home, door)
            .slice(-WAY_CELLS)
            .map(({ x, y }) => ({ x, y: y + GHOST_MIDDLE })),
        )
      : [];
  const topBand = map.isSingleBossMode() ? TOP_BAND.boss : TOP_BAND.usual;
  const hidden = (places: readonly Point[], view: Point): number =>
    sum(places, (place) => hiddenShare({ x: place.x - view.x, y: place.y - view.y }, buttons, topBand));
  const costOf = (view: Point): number =>
    hidden(cells, view) +
    COST.door * hidden([bed.position, ...entrance], view) +
    COST.neighbour * hidden(doorsteps, view) +
    (COST.way / map.ghostHomes.length) * hidden(approach, view) +
    COST.pixel * Math.hypot(view.x - middle.x, view.y - middle.y);
  return NUDGES.flatMap((x) => LONG_NUDGES.map((y) => camera.nearestTo({ x: middle.x + x, y: middle.y + y })))
    .map((view) => ({ view, cost: costOf(view) }))
    .reduce((best, other) => (other.cost < best.cost ? other : best)).view;
}

/** How many of these places on the map a piece of the HUD hides in that view. */
export function countHidden(piece: Node, places: readonly Point[], view: Point): number {
  const box = boxOf(piece);
  return sum(places, (place) => overlap({ x: place.x - view.x, y: place.y - view.y }, box));
}

/** The door, and what a ghost takes up before it. */
function entranceOf({ room: { doors } }: BuildingBase, { map }: Scene): Point[] {
  const [door] = doors;
  if (!door) return [];
  const { x, y } = map.cellPos(door);
  const out = OUTWARDS[door.arrow];
  return [0, DOORSTEP / 2, DOORSTEP].map((far) => ({ x: x + out.x * far, y: y + out.y * far }));
}

/** Both sides of a ghost that strikes at this door. */
function ghostAt(door: RoomRecord['doors'][number], map: MapMgr): Point[] {
  const { x, y } = map.cellPos(door);
  const out = OUTWARDS[door.arrow];
  return [-GHOST_SIDE, GHOST_SIDE].map((side) => ({
    x: x + out.x * CELL_WIDTH + side,
    y: y + out.y * CELL_WIDTH + GHOST_LOWER_HALF,
  }));
}

/** The middle of the room and of whoever knocks, but never so far that the bed leaves the screen. */
function middleOf({ position, room }: BuildingBase, cells: readonly Point[], entrance: readonly Point[]): Point {
  const isNear = ({ x, y }: Point): boolean => Math.hypot(x - position.x, y - position.y) <= AROUND_BED;
  const seen = [...cells.filter(isNear), ...entrance];
  const middle = (axis: 'x' | 'y', shift: number): number => {
    const places = seen.map((point) => point[axis] - position[axis]);
    const fromBed = (Math.min(...places) + Math.max(...places)) / 2 + shift;
    return position[axis] + Math.max(-VIEW_SHIFT[axis], Math.min(VIEW_SHIFT[axis], fromBed));
  };
  return { x: middle('x', 0), y: middle('y', room.doors[0]?.arrow === DIR.UP ? 0 : BELOW_HUD) };
}

function buttonsIn(node: Node): Box[] {
  if (!node.active) return [];
  if (!node.hears('touchend')) return node.children.flatMap(buttonsIn);
  // A caption may reach beyond its button.
  return [node, ...node.children.filter((child) => child.active)].map(boxOf);
}

function boxOf(node: Node): Box {
  const { x, y } = node.toWorld({ x: 0, y: 0 });
  return { x: x - stage.width / 2, y: y - stage.height / 2, width: node.width, height: node.height };
}

/** Of a building at this place on the screen, 0 to 1. */
function hiddenShare(place: Point, buttons: readonly Box[], topBand: number): number {
  const free = { x: 0, y: -topBand / 2, width: stage.width, height: stage.height - topBand };
  return Math.min(1, 1 - overlap(place, free) + sum(buttons, (button) => overlap(place, button)));
}

function overlap({ x, y }: Point, box: Box): number {
  const along = (apart: number, size: number): number =>
    Math.max(0, Math.min(BUILDING, size, (BUILDING + size) / 2 - Math.abs(apart))) / BUILDING;
  return along(x - box.x, box.width) * along(y - box.y, box.height);
}

function sum<Item>(items: readonly Item[], valueFor: (item: Item) => number): number {
  return items.reduce((total, item) => total + valueFor(item), 0);
}
