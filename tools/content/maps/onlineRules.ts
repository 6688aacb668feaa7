import { CELL_WIDTH, DIR } from '../../../src/foundation/define/GameDefine';
import { TURRETS } from '../../../src/foundation/define/game/buildings';
import {
  GroupType,
  MAX_ROLE_COUNT,
  MAX_ROLE_COUNT_COMMON,
  MAX_SOLE_ROLE_COUNT,
} from '../../../src/foundation/define/LogicDefine';
import { BLUE_START, BOSS_SPREAD, RED_ROW, ROOM_GHOST_CELL } from '../../../src/lockstep/OnlineMapFile';
import { ROOM_TYPE } from '../../../src/net/protocol/MsgDefine';
import { fairWays, type Rule, roomy } from './modeRules';
import { isSmallDoor, turnedOver } from './onlineMapFile';
import { type Cell, isSmallRoom, type Plan } from './Plan';
import type { Problem } from './Problem';
import { bedroomsOf, roomsOf } from './rooms';
import { noFog, noSmallRoom } from './specialRules';
import { startOffsets } from './ways';

/** In pixels: until the small room opens, the middle of the view stops at 2000, and a phone shows 360 beyond it. */
const IN_SIGHT_UNTIL = 2360;
/** Cells: the best cannon shoots 6 far, 7 with a lookout, and a skill adds 3. */
const LONGEST_SHOT = 10;

/** Cells from any home to any sleeper at the start. Nearer, and a ghost would stand on somebody's head. */
const HEAD_START = 4;

const FOR_ALL = [roomy, fairWays, headStart, spotsForPets, clearGifts];

/** What each type of room asks of its maps. */
export const ROOM_RULES: Readonly<Record<ROOM_TYPE, readonly Rule[]>> = {
  [ROOM_TYPE.NORAMLE]: [...FOR_ALL, bedsFor(MAX_ROLE_COUNT), noFog, smallRoomBehindBedroom, witchOnMap],
  [ROOM_TYPE.DOUBLE]: [...FOR_ALL, bedsFor(MAX_ROLE_COUNT_COMMON), noFog, noSmallRoom],
  [ROOM_TYPE.SOLE]: [...FOR_ALL, noFog, noSmallRoom, witchOnMap, twoCamps, fairDuel, noTurrets],
  [ROOM_TYPE.BOSS]: [...FOR_ALL, bedsFor(MAX_ROLE_COUNT), noSmallRoom, bossHomes],
};

function bedsFor(sleepers: number): Rule {
  return function* (plan) {
    const { length } = plan.cells.filter(({ ground }) => ground === 'bed');
    if (length < sleepers) yield { layer: 'bed', reason: `there are ${length} beds for ${sleepers} sleepers` };
  };
}

function* headStart(plan: Plan): Iterable<Problem> {
  const [start] = plan.marked('peoplepoint');
  // No room has more sleepers than the ghost player's.
  for (const offset of [{ x: 0, y: 0 }, ...startOffsets(plan).slice(0, MAX_ROLE_COUNT_COMMON)]) {
    const cell = { x: Number(start?.x) + offset.x, y: Number(start?.y) + offset.y };
    const near = plan.marked('bosspoint').find(({ x, y }) => Math.hypot(x - cell.x, y - cell.y) < HEAD_START);
    if (!near) continue;
    const reason = `a sleeper starts here, less than ${HEAD_START} cells from the ghosts' home ${near.x}, ${near.y}`;
    yield { layer: 'objects', cell, reason };
  }
}

function* spotsForPets(plan: Plan): Iterable<Problem> {
  for (const cell of plan.cells.filter(({ ground }) => ground === 'bed')) {
    if (plan.beside(cell, DIR.DOWN)?.ground === 'room') continue;
    yield { layer: 'bed', cell, reason: 'a pet needs floor below this bed' };
  }
}

/** Opening a cell may put a building on it. */
function* clearGifts(plan: Plan): Iterable<Problem> {
  const closed = [...plan.marked('unlock'), ...plan.marked('lock')];
  for (const cell of plan.marked('buildid').filter((gift) => closed.includes(gift))) {
    yield { layer: 'objects', cell, reason: 'this building stands on a locked cell or in fog' };
  }
}

/** She comes to the middle with columns and rows exchanged. */
function* witchOnMap({ width, height }: Plan): Iterable<Problem> {
  if (height >> 1 < width && width >> 1 < height) return;
  yield { reason: `the witch would stand outside a map of ${width} × ${height} cells; make it more of a square` };
}

/**
 * Only a sleeper's own room can be built in, so the small room is part of a bedroom. The waves go for any door of a
 * room: on the corridor, they would break the small room's long before it can be made stronger.
 */
function* smallRoomBehindBedroom(plan: Plan): Iterable<Problem> {
  const layer = 'smallroom';
  const cells = plan.cells.filter(isSmallRoom);
  if (!cells.length) return;
  const ghost = turnedOver(plan, ROOM_GHOST_CELL);
  if (!isSmallRoom(plan.at(ghost.x, ghost.y))) {
    yield { layer, cell: ghost, reason: 'a ghost appears here, so this has to be in the small room' };
  }
  const inSight = cells.find(({ x }) => x * CELL_WIDTH < IN_SIGHT_UNTIL);
  if (inSight) yield { layer, cell: inSight, reason: 'the camera gets here before the small room opens' };
  const open = cells.find((cell) => cell.ground === 'bed' || plan.around(cell).some(isBedroomFloor));
  if (open) yield { layer, cell: open, reason: 'the small room has no bed, and a wall parts it from the bedroom' };

  const [door, ...others] = plan.cells.filter((cell) => isSmallDoor(plan, cell));
  for (const cell of others) yield { layer: 'door', cell, reason: 'the small room has only one door' };
  if (door && !plan.around(door).some(isBedroomFloor)) {
    yield { layer: 'door', cell: door, reason: "the small room's door has to open on a bedroom" };
  }
}

const isBedroomFloor = (cell: Cell): boolean => ['room', 'bed'].includes(cell.ground) && !isSmallRoom(cell);

function* twoCamps(plan: Plan): Iterable<Problem> {
  const layer = 'objects';
  const [start] = plan.marked('peoplepoint');
  const row = turnedOver(plan, { x: 0, y: RED_ROW }).y;
  if (start?.y !== row) yield { layer, cell: start, reason: `a duel starts in row ${row}` };
  for (const camp of [GroupType.BLUE, GroupType.RED]) {
    if (!homeOf(plan, camp)) yield { layer, reason: `no home is camp ${camp}` };
  }
  const rooms = roomsOf(plan);
  if (rooms.length !== MAX_SOLE_ROLE_COUNT || rooms.some(({ beds }) => beds.length !== 1)) {
    yield { layer: 'bed', reason: 'a duel has two rooms with one bed each' };
  }
}

const homeOf = (plan: Plan, camp: GroupType): Cell | undefined =>
  plan.marked('bosspoint').find((home) => plan.marked('camp', camp).includes(home));

/** Turned by half, the map is the same with the camps exchanged. And it pays nobody to take the other one's room. */
function* fairDuel(plan: Plan): Iterable<Problem> {
  const opposite = ({ x, y }: Cell) => plan.at(plan.width - 1 - x, plan.height - 1 - y) as Cell;
  const odd = plan.cells.find((cell) => contentOf(plan, cell) !== contentOf(plan, opposite(cell)));
  if (odd) {
    const { x, y } = opposite(odd);
    yield { cell: odd, reason: `this differs from cell ${x}, ${y}, its counterpart for the other camp` };
  }
  const [red] = plan.marked('peoplepoint');
  if (red && opposite(red) !== plan.at(red.x + BLUE_START.x, red.y - BLUE_START.y)) {
    yield { layer: 'objects', cell: red, reason: 'the camps start on cells that are not counterparts' };
  }
  for (const cell of plan.marked('bosspoint')) {
    const steps = plan.stepsFrom(cell);
    const ways = bedroomsOf(plan).map(({ doors }) => Math.min(...doors.map((door) => steps.get(door) ?? Infinity)));
    if (new Set(ways).size < 2) continue;
    yield { layer: 'objects', cell, reason: `the doors are ${ways.join(' and ')} cells from this home` };
  }
}

/** All that a cell means in a duel, but for camps and directions. */
function contentOf({ marks }: Plan, { x, y, ground }: Cell): string {
  const here = marks.filter((mark) => mark.x === x && mark.y === y);
  const values = ['buildid', 'unlock', 'bosspoint'].map(
    (name) => here.find((mark) => name in mark.properties)?.properties[name],
  );
  return [ground, ...values].join();
}

/** What stands in a room from the start belongs to nobody, and so to no camp. */
function* noTurrets(plan: Plan): Iterable<Problem> {
  for (const { x, y, properties } of plan.marks) {
    const group = Math.floor(Number(properties.buildid) / 100);
    if (!TURRETS.includes(group)) continue;
    yield { layer: 'objects', cell: { x, y }, reason: "a turret of nobody's would shoot at both camps" };
  }
}

/** The boss heals faster than cannons hurt it while it waits, so shots that reach its home are lost. */
function* bossHomes(plan: Plan): Iterable<Problem> {
  for (const home of plan.marked('bosspoint')) {
    for (let y = home.y - BOSS_SPREAD; y <= home.y + BOSS_SPREAD; y++) {
      for (let x = home.x - BOSS_SPREAD; x <= home.x + BOSS_SPREAD; x++) {
        if (plan.at(x, y)?.ground === 'corridor') continue;
        yield { layer: 'floor', cell: { x, y }, reason: 'ghosts appear here, so this has to be corridor' };
      }
    }
    const cell = plan.cells.find(
      ({ x, y, ground }) => ground === 'room' && Math.max(Math.abs(x - home.x), Math.abs(y - home.y)) <= LONGEST_SHOT,
    );
    if (cell)
      yield { layer: 'roomfloor', cell, reason: `a cannon here reaches the boss at home, ${home.x}, ${home.y}` };
  }
}
