/*
 * Checks the real maps for the space that beds, rings and blocks need, and the rules for using a
 * map on small houses drawn as text. The first tests read the plans below the working directory.
 * For the others, `problemsOf` turns a drawing into a plan, adds table rows that use it, and
 * returns what `wrongMapUses` tells. The faulty houses are derived from the fit ones, so an edit
 * to a fit drawing moves the cells and counts that the cases built on it expect.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { GameModeType, GRID_OUT_CELLS } from '../../src/foundation/define/GameDefine';
import type { Row } from '../../src/foundation/tables/StoredTable';
import type { OfflineMapFile } from '../../src/offline/map/OfflineMapFile';
import { mapFiles, readPlans, wrongMapUses } from './maps';
import { drawnMap, type Legend } from './maps/drawnMap';
import { type Cell, Plan } from './maps/Plan';
import { bedroomsOf, freeCells, type Room } from './maps/rooms';

test('all maps can be played, and the one for most games has a bed for each of six sleepers', async () => {
  const maps = mapFiles(await readPlans(process.cwd()));
  // In the layer at index 2, each number that isn't zero counts as a bed. Without this map,
  // reading `data` throws and the test fails.
  const beds = (maps.get('map')?.asset as OfflineMapFile | undefined)?.layers[2] as { data: readonly number[] };
  expect(beds.data.filter(Boolean).length).toBeGreaterThanOrEqual(6);
});

/** The cells that can be built on in a room, and the eight around any cell. */
function floorOf(plan: Plan, room: Room) {
  // Cells are compared by identity, so a room must come from the same plan. The type admits
  // undefined because `ringOf` may meet a place without a cell, which then counts as not free.
  const free = new Set<Cell | undefined>(freeCells(plan, room));
  const ringOf = (cell: Cell) => GRID_OUT_CELLS.map(({ x, y }) => plan.at(cell.x + x, cell.y + y));
  return { free, ringOf };
}

test('the lodge has a bed with space for the secret ring of eight cannons', async () => {
  const plan = (await readPlans(process.cwd())).get('lodge') as Plan;
  const rings = bedroomsOf(plan).flatMap((room) => {
    const { free, ringOf } = floorOf(plan, room);
    return room.beds.map((bed) => ringOf(bed).filter((cell) => free.has(cell)).length);
  });
  // Eight means that the whole ring around a bed is free; one such bed is enough.
  expect(rings).toContain(8);
});

test('the cellar has space for the secret three blocks of nine money boxes', async () => {
  const plan = (await readPlans(process.cwd())).get('cellar') as Plan;
  const { free, ringOf } = floorOf(plan, bedroomsOf(plan)[0] as Room);
  let blocks = 0;
  // Blocks are taken greedily from the last cell on. Each found block gives up its nine cells, so
  // that no two overlap. The count depends on this order and may miss a better packing, but three
  // found blocks prove that three fit.
  for (const centre of plan.cells.toReversed()) {
    const block = [centre, ...ringOf(centre)];
    if (!block.every((cell) => free.has(cell))) continue;
    for (const cell of block) free.delete(cell);
    blocks++;
  }
  expect(blocks).toBeGreaterThanOrEqual(3);
});

test('every online bedroom has space for a block of nine, and the start waits for no online map', async () => {
  const plans = await readPlans(process.cwd());
  const online = [...plans].filter(([, { roomType }]) => roomType);
  const cramped = online.flatMap(([name, plan]) =>
    bedroomsOf(plan).flatMap((room) => {
      const { free, ringOf } = floorOf(plan, room);
      const hasBlock = room.cells.some((centre) => [centre, ...ringOf(centre)].every((cell) => free.has(cell)));
      // A cramped room is named by its map and its first bed, so that a failure shows where to
      // look.
      return hasBlock ? [] : [`${name}: ${room.beds[0]?.x}, ${room.beds[0]?.y}`];
    }),
  );
  expect(cramped).toEqual([]);
  const later = [...mapFiles(plans)].filter(([, { later }]) => later).map(([name]) => name);
  expect(later).toEqual(online.map(([name]) => name));
  // Without online maps, both lists above would be empty and equal; this line keeps the test from
  // passing that way.
  expect(later).toContain('netmap');
});

test('what is wrong with any map is told at once, with its file', async () => {
  const root = mkdtempSync(join(tmpdir(), 'maps-'));
  mkdirSync(join(root, 'content/maps/dream'), { recursive: true });
  for (const name of ['first', 'dream/second']) {
    writeFileSync(join(root, `content/maps/${name}.json`), JSON.stringify(drawnMap('#.s.#')));
  }
  // Both files must be named in the one error: stopping at the first bad map would fail one of the
  // expectations.
  const problems = await readPlans(root).catch((error) => error.message);
  // Removed before the expectations, so that a failing one leaves no folder behind.
  rmSync(root, { recursive: true });
  expect(problems).toContain('content/maps/first.json: layer "objects": there are too few ghost homes');
  expect(problems).toContain('content/maps/dream/second.json: layer "objects": there are too few ghost homes');
});

const { DANCE, DOUBLE, DREAM, EGG, GHOST_KING, GUIDE, HUNTER, JOIN, SINGLE } = GameModeType;

/**
 * `X` has an id that the building table in `problemsOf` lacks, for the case of the unknown
 * building. `L` and `C` share cloud 1: the fog at `L` takes away the cloud at `C`.
 */
const LEGEND: Legend = {
  T: ['_', { buildid: 301 }],
  X: ['_', { buildid: 999 }],
  C: ['_', { cloud: 1 }],
  L: ['f', { cloudid: 1 }],
};

/** A map with the rows that use it. */
interface House {
  /**
   * White space parts the rows, be it a line break or a single space, so `repeat` can add rows.
   * Cells count from 0, as x, y.
   */
  readonly drawing: string;
  readonly modes: readonly GameModeType[];
  readonly map?: Row;
  readonly row?: number;
}

/**
 * The first mode gets the number `row` and the next ones count up: `six` has row 1 for DOUBLE and
 * row 2 for JOIN. The fields of `map` are spread last, so a house can replace the id, and the rows
 * of `map_manager` follow it.
 */
function problemsOf({ drawing, modes, map, row = 1 }: House): string[] {
  const mapRow = { id: 1, mapid: 'house', xuegao: 0, ...map };
  // Three rows of `mapunlock` give prices for three cells of fog, just as many as `boss` has.
  const tables = new Map<string, Row[]>([
    ['map', [mapRow]],
    ['map_manager', modes.map((mode, i) => ({ id: row + i, GameModeID: mode, initial_lightning: `7;${mapRow.id}` }))],
    ['building', [{ id: 301 }]],
    ['mapunlock', [{}, {}, {}]],
  ]);
  return wrongMapUses(new Map([['house', new Plan(drawnMap(drawing, LEGEND))]]), tables);
}

/**
 * Six rooms of 4 by 4 cells with seven beds, as the last room has two.
 */
const six: House = {
  modes: [DOUBLE, JOIN],
  drawing: `
    ###############################
    #b___#b___#b___#_b__#__b_#bb__#
    #____#____#____#____#____#____#
    #____#____#____#____#____#____#
    #____#____#____#____#____#____#
    ###^####^####^####^####^####^##
    #.............................#
    #.......s.....................#
    #.............................#
    #.............................#
    #.............................#
    #.............................#
    #g............................#
    ###############################`,
};
/**
 * A digit draws a bed with that camp. Each of the camps 1 to 4 needs one bed, alone in its room.
 */
const kings: House = {
  modes: [GHOST_KING],
  drawing: `
    #####################
    #1___#2___#3___#4___#
    #____#____#____#____#
    #____#____#____#____#
    #____#____#____#____#
    ##^####^####^####^###
    #g........s.........#`,
};
/**
 * One drawing has to satisfy three modes at once: cell 8, 2 stays free for the egg, and no gift
 * lies in the room because of the tutorial.
 */
const alone: House = {
  modes: [SINGLE, EGG, GUIDE],
  drawing: `
    #g.......s..#
    #########v###
    ~~~~~~#_____#
    ~~~~~~#___b_#
    ~~~~~~#_____#
    ~~~~~~#######`,
};
const boss: House = {
  modes: [SINGLE],
  row: 405,
  drawing: `
    #...........#
    #.g......s..#
    #...........#
    ##########v##
    ~~~~#L______#
    ~~~~#CF___b_#
    ~~~~#F______#
    ~~~~#########`,
};
/**
 * Eight empty rows on top put cell 20, 11, where a ghost appears, inside the small room. With
 * seven, that cell would be in the wall below it.
 */
const small: House = {
  modes: [SINGLE],
  map: { id: 16 },
  drawing: `
    ${'~~~~~~~~~~~~~~~~~~~~~~~ '.repeat(8)}
    #g.......s............#
    #########v##########v##
    ~~~~~~#_____#~~~~~#mmm#
    ~~~~~~#___b_#~~~~~#mmm#
    ~~~~~~#_____#~~~~~#####`,
};
/**
 * The 6 rows of `alone` and 13 empty ones make 19. One more row is already the case of the empty
 * lower half.
 */
const dream: House = {
  ...alone,
  modes: [DREAM],
  map: { id: 21 },
  drawing: alone.drawing + ' ~~~~~~~~~~~~~'.repeat(13),
};
/**
 * This room just fits: 5 by 3 cells less the bed leave the 14 that ice boxes and snow need. One
 * `u` in it is too many.
 */
const snow: House = { ...alone, map: { xuegao: 1 } };

/**
 * Replaces the first match only, so `from` must be long enough to hit the right spot. If it isn't
 * found, the house stays as it was, and a case that expects a problem fails.
 */
const changed = (house: House, from: string, to: string): House => ({
  ...house,
  drawing: house.drawing.replace(from, to),
});
/**
 * Six beds in five rooms: enough for six sleepers, but one bed less already gives the first case
 * of `unfit`.
 */
const fiveRooms = changed(six, '#b___#b___#', '#b___#____#');

test('maps that are fit for their uses pass', () => {
  const hunted = { ...changed(six, '#b___#b___#b___#', '#bb__#bb__#bb__#'), modes: [HUNTER] };
  const houses = [six, { ...six, modes: [DANCE] }, fiveRooms, hunted, kings, alone, boss, small, dream, snow];
  expect(houses.flatMap(problemsOf)).toEqual([]);
});

test('a problem names the file, the use and the cell, and is told once for all modes', () => {
  // The room has 16 cells; the bed, three `u` and the gift `T` leave 11. JOIN uses the same map,
  // yet the problem is told once, under the first mode.
  expect(problemsOf(changed(six, '#____#', '#uuuT#'))).toEqual([
    'content/maps/house.json, in mode DOUBLE (row 1): layer "roomfloor": cell 1, 1: this room has 11 free cells; it needs 12',
  ]);
});

/**
 * Each case breaks a fit house in one respect, often just past a limit: the home one cell nearer
 * than in `alone` is too near. In "a home too far", the space in the replacement starts a new row,
 * so the ghost has to walk around a wall that is open only at its far end.
 */
const unfit: [what: string, house: House, problem: string][] = [
  ['five beds for six', changed(fiveRooms, 'bb', 'b_'), 'there are 5 beds for 6 sleepers'],
  [
    'six beds, but no room left',
    changed(six, '#b___#b___#b___#_b__#__b_#', '#bb__#bb__#____#____#____#'),
    'cell 1, 1: the other sleepers lock every room',
  ],
  ['too few beds after a dance', { ...fiveRooms, modes: [DANCE] }, 'that leaves 5 of 6'],
  ['no spot for a pet', changed(six, '#____#\n', '#_b__#\n'), 'cell 27, 1: a pet needs floor'],
  ['a home too near', changed(alone, 'g.', '.g'), 'cell 9, 1: a ghost walks 7 cells from its home 2, 0'],
  [
    'a home too far',
    changed(six, `#g${'.'.repeat(28)}#`, `#.${'#'.repeat(29)} #${'.'.repeat(28)}g#`),
    'cell 28, 5: a ghost walks 62 cells',
  ],
  ['no bed at all', changed(alone, 'b', '_'), 'there is no bed'],
  ['a bed without a camp', changed(kings, '3', 'b'), 'cell 11, 1: this bed has no "camp"'],
  ['a missing camp', changed(kings, '3', '_'), 'no bed is camp 3'],
  ['a camp twice', changed(kings, '3', '2'), 'cell 11, 1: another bed is camp 2'],
  ['two kings in a room', changed(kings, '1_', '12'), "cell 2, 1: a king's room has only one bed"],
  ['a taken egg cell', changed(alone, '#_____#', '#_u___#'), 'cell 8, 2: an egg is laid here'],
  [
    'a nearer bed in the tutorial',
    changed(changed(alone, '#_____#', '#b____#'), '__b_', '_b__'),
    'cell 9, 3: the arrows lead past this bed',
  ],
  ['a gift in the tutorial', changed(alone, 'b_', 'bT'), 'cell 11, 3: the player is to learn building'],
  ['an unknown building', changed(six, 'b_', 'bX'), 'as map 1: layer "objects": cell 2, 1: 999 is no id'],
  ['no space for snow', changed(snow, 'b_', 'bu'), 'cell 7, 2: ice boxes and snow need 14'],
  ['a small room elsewhere', changed(small, '~'.repeat(23), ''), 'cell 20, 11: a ghost appears here'],
  ['a small room in sight', changed(small, '#~~~~~#mmm#', 'm~~~~~#mmm#'), 'cell 12, 10: the camera gets here'],
  [
    'a small room joined to the bedroom',
    changed(small, '#~~~~~#m', '_______m'),
    'cell 7, 10: the small room has no bed',
  ],
  ['a small room with two doors', changed(small, '#v##\n', 'vv##\n'), 'the small room has only one door'],
  ['a second bedroom beside a small room', changed(small, '~~~~~~#___b', '#b#~~~#___b'), 'never gets the small room'],
  ['a small room that never opens', { ...small, map: { id: 2 } }, 'cell 19, 10: no small room opens'],
  ['a bed in the lower half', changed(dream, ' ~~~~~~~~~~~~~', ' ~~~~~~~~~~~~b'), 'cell 12, 6: this is needed from'],
  ['an empty lower half', { ...dream, drawing: `${dream.drawing} ~~~~~~~~~~~~~` }, 'no room reaches into the lower'],
  ['two homes for the boss', changed(boss, '.s', 'gs'), 'cell 8, 1: the boss has only one home'],
  ['a boss at the wall', changed(boss, '.g', 'g.'), 'cell 0, 1: ghosts appear here'],
  ['only locked fog', changed(boss, 'L', 'F'), 'there is no fog to begin digging at'],
  ['fog out of reach', changed(boss, 'CF_', 'C_F'), 'cell 7, 5: no digging leads to this fog'],
  ['more fog than prices', changed(boss, 'L_', 'LF'), 'cell 5, 6: only 3 cells of fog have a price'],
  ['a cloud that stays', changed(boss, 'L', 'f'), 'cell 5, 5: no fog takes this cloud'],
  ['fog without the boss', { ...boss, row: 404 }, 'cell 5, 4: only the boss has fog'],
];

test.each(unfit)('%s is told', (_what, house, problem) => {
  // A part of the text is enough, because one change may bring further problems with it.
  expect(problemsOf(house).join('\n')).toContain(problem);
});
