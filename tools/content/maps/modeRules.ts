import { DIR, PLAYER_COUNT, PLAYER_KING_COUNT } from '../../../src/foundation/define/GameDefine';
import type { ModeTraits } from '../../../src/offline/map/modeTraits';
import type { Plan } from './Plan';
import type { Problem } from './Problem';
import { bedroomsOf, freeCells } from './rooms';

/** Something that a map has to be for one of its uses. The map has passed the checks that hold for all maps. */
export type Rule = (plan: Plan) => Iterable<Problem>;

/** With fewer, a sleeper can't build what the game offers. */
const LEAST_FREE_CELLS = 12;

/** Cells from a home to a door: at 200 to 250 pixels a second the first blow falls 3 to 20 s after the countdown. */
const SHORTEST_WAY = 8;
const LONGEST_WAY = 40;

const COMPUTER_SLEEPERS = PLAYER_COUNT - 1;

/** What a mode asks of its maps. */
export function rulesOfTraits(traits: ModeTraits): Rule[] {
  const rules: Rule[] = [roomy];
  if (traits.hasKings) return [...rules, fourCamps];
  if (traits.playerCount > 1) rules.push(bedsForSix, spotsForPets);
  if (traits.playsGhost) return rules;
  if (traits.playerCount > 1) rules.push(roomLeftForUser);
  rules.push(fairWays);
  if (traits.hasDances) rules.push(bedsAfterDance);
  if (traits.hasEggs) rules.push(eggCells);
  if (traits.isTutorial) rules.push(firstBedToLearnIn);
  return rules;
}

export function* roomy(plan: Plan): Iterable<Problem> {
  const rooms = bedroomsOf(plan);
  if (!rooms.length) yield { layer: 'bed', reason: 'there is no bed' };
  for (const room of rooms) {
    const { length } = freeCells(plan, room);
    if (length >= LEAST_FREE_CELLS) continue;
    const reason = `this room has ${length} free cells; it needs ${LEAST_FREE_CELLS}`;
    yield { layer: 'roomfloor', cell: room.cells[0], reason };
  }
}

export function* fairWays(plan: Plan): Iterable<Problem> {
  const rooms = bedroomsOf(plan);
  for (const home of plan.marked('bosspoint')) {
    const steps = plan.stepsFrom(home);
    for (const { doors } of rooms) {
      // A ghost takes the nearest door, and strikes from the cell before it.
      const ways = doors.map((door) => (steps.get(door) ?? Infinity) - 1);
      const way = Math.min(...ways);
      if (way >= SHORTEST_WAY && way <= LONGEST_WAY) continue;
      yield {
        layer: 'door',
        cell: doors[ways.indexOf(way)],
        reason: `a ghost walks ${way} cells from its home ${home.x}, ${home.y} to here; ${SHORTEST_WAY} to ${LONGEST_WAY} are fair`,
      };
    }
  }
}

function* bedsForSix(plan: Plan): Iterable<Problem> {
  const { length } = bedroomsOf(plan).flatMap(({ beds }) => beds);
  if (length < PLAYER_COUNT) yield { layer: 'bed', reason: `there are ${length} beds for ${PLAYER_COUNT} sleepers` };
}

/** The computer's sleepers take the shared rooms first, the last one first, and whoever lies down locks the door. */
function* roomLeftForUser(plan: Plan): Iterable<Problem> {
  const rooms = bedroomsOf(plan);
  const single = rooms.filter(({ beds }) => beds.length === 1);
  const shared = rooms.filter(({ beds }) => beds.length > 1);
  const queue = [...single, ...shared].flatMap((room) => room.beds.map(() => room));
  if (new Set(queue.slice(-COMPUTER_SLEEPERS)).size < rooms.length) return;
  yield { layer: 'bed', cell: queue[0]?.beds[0], reason: 'the other sleepers lock every room, even this one' };
}

/** After a dance nobody returns to the first bed of a shared room, and one room has to be left over again. */
function* bedsAfterDance(plan: Plan): Iterable<Problem> {
  const count = bedroomsOf(plan).reduce((sum, { beds }) => sum + Math.max(1, beds.length - 1), 0);
  if (count >= PLAYER_COUNT) return;
  yield { layer: 'bed', reason: `after a dance a double bed counts as one: that leaves ${count} of ${PLAYER_COUNT}` };
}

/** The pets of two sleepers meet below their double bed. */
function* spotsForPets(plan: Plan): Iterable<Problem> {
  for (const cell of bedroomsOf(plan).flatMap(({ beds }) => beds)) {
    const isDouble = [DIR.LEFT, DIR.RIGHT].some((side) => plan.beside(cell, side)?.ground === 'bed');
    if (isDouble && plan.beside(cell, DIR.DOWN)?.ground !== 'room') {
      yield { layer: 'bed', cell, reason: 'a pet needs floor below this double bed' };
    }
  }
}

/** The first two eggs are laid to the right and left below the door. */
function* eggCells(plan: Plan): Iterable<Problem> {
  for (const room of bedroomsOf(plan)) {
    const free = freeCells(plan, room);
    for (const cell of room.doors.flatMap(({ x, y }) => [1, -1].map((side) => ({ x: x + side, y: y + 1 })))) {
      if (free.some(({ x, y }) => x === cell.x && y === cell.y)) continue;
      yield { layer: 'roomfloor', cell, reason: 'an egg is laid here, so this has to be a free cell of the room' };
    }
  }
}

/** Every king has a room and a camp of his own. A spare room would be given to one of them, without a camp. */
function* fourCamps(plan: Plan): Iterable<Problem> {
  const camps = plan.marked('camp');
  for (const { beds } of bedroomsOf(plan)) {
    const [cell, second] = beds;
    if (second) yield { layer: 'bed', cell: second, reason: "a king's room has only one bed" };
    else if (cell && !camps.includes(cell)) yield { layer: 'bed', cell, reason: 'this bed has no "camp"' };
  }
  for (let camp = 1; camp <= PLAYER_KING_COUNT; camp++) {
    const [first, second] = plan.marked('camp', camp);
    if (!first) yield { layer: 'objects', reason: `no bed is camp ${camp}` };
    if (second) yield { layer: 'objects', cell: second, reason: `another bed is camp ${camp} already` };
  }
}

/** The arrows lead to the topmost bed, and the finger then asks for what a bare room lacks. */
function* firstBedToLearnIn(plan: Plan): Iterable<Problem> {
  const [start] = plan.marked('peoplepoint');
  const [first, ...others] = plan.cells.filter(({ ground }) => ground === 'bed');
  if (!start || !first) return;
  const steps = plan.stepsFrom(start);
  for (const cell of others.filter((bed) => Number(steps.get(bed)) < Number(steps.get(first)))) {
    yield { layer: 'bed', cell, reason: `the arrows lead past this bed, to the farther one at ${first.x}, ${first.y}` };
  }
  for (const cell of plan.marked('buildid')) {
    yield { layer: 'objects', cell, reason: 'the player is to learn building, so nothing stands here yet' };
  }
}
