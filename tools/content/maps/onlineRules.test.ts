/*
 * Checks the rules for online maps on houses drawn as text. Four houses, one for each kind of
 * room, have to pass without any problem. The unfit ones are mostly made from these by swapping a
 * few characters, so that a single rule is broken on purpose. `problemsOf` builds the map and just
 * enough table rows to use it, then joins the problems of the map with those of its use.
 */
import { expect, test } from 'vitest';
import { GameModeType } from '../../../src/foundation/define/GameDefine';
import { Cfg } from '../../../src/foundation/tables/Cfg';
import type { Row } from '../../../src/foundation/tables/StoredTable';
import { ROOM_TYPE } from '../../../src/net/protocol/MsgDefine';
import { wrongMapUses } from '../maps';
import { mapProblems } from './checks';
import { drawnMap, type Legend } from './drawnMap';
import { Plan } from './Plan';
import { ROOMS } from './TiledMap';

const LEGEND: Legend = {
  T: ['_', { buildid: 301 }],
  X: ['_', { buildid: 999 }],
  S: ['>', { size: 1 }],
  B: ['g', { camp: 1 }],
  R: ['g', { camp: 2 }],
};

interface House {
  readonly room?: string;
  readonly drawing: string;
  /** Of the row that draws it; those of its room unless said. */
  readonly mode?: GameModeType;
  readonly variant?: number;
}

/**
 * Every row begins with a space, so lawn can be put between the rows of a drawing or added at its
 * end.
 */
const lawn = (width: number, rows: number): string => ` ${'~'.repeat(width)}`.repeat(rows);

/**
 * Half the width has to be less than the height for the witch: 15 < 16 just passes, and one row of
 * lawn less fails.
 */
const coop: House = {
  room: 'coop',
  drawing: `
    ${lawn(30, 6)}
    ##############################
    #g.......s.......#bb___#mmmmm#
    #................>_____Smmmmm#
    #................#_____#mmmmm#
    ##########v###################
    ~~~~~~~#bb____#~~~~~~~~~~~~~~~
    ~~~~~~~#______#~~~~~~~~~~~~~~~
    ~~~~~~~#_____T#~~~~~~~~~~~~~~~
    ~~~~~~~########~~~~~~~~~~~~~~~
    ${lawn(30, 1)}`,
};
const ghost: House = {
  room: 'ghost',
  drawing: `
    ##############
    #g.......s...#
    #............#
    ##########v###
    ~#bb_bb_bb___#
    ~#___________#
    ~#############`,
};
/**
 * Turned by half, column x and row y become 16 - x and 20 - y: the bed at 8, 3 meets the one at 8,
 * 17, and the home at 1, 10 the one at 15, 10. A change to one half needs its counterpart in the
 * other.
 */
const duel: House = {
  room: 'duel',
  drawing: `
    ${lawn(17, 1)}
    ~~~~#########~~~~
    ~~~~#_______#~~~~
    ~~~~#___b___#~~~~
    ~~~~#_______#~~~~
    ~~~~#_______#~~~~
    ########^########
    #...............#
    #...............#
    #...............#
    #B.............R#
    #...............#
    #...............#
    #.....s.........#
    ########v########
    ~~~~#_______#~~~~
    ~~~~#_______#~~~~
    ~~~~#___b___#~~~~
    ~~~~#_______#~~~~
    ~~~~#########~~~~
    ${lawn(17, 1)}`,
};
/**
 * The home in column 3 has little room to move. Ghosts appear up to 2 cells away, so column 2
 * would put them in the wall at 0. The bedroom begins at column 14, 11 cells off, and from column
 * 4 it would be within the 10 of the longest shot.
 */
const boss: House = {
  room: 'boss',
  drawing: `
    ######################
    #............#bb_bb_f#
    #............#______F#
    #..g.....s...>_______#
    #............#_______#
    #............#_______#
    ######################`,
};

/** The texts come in pairs: what is replaced, and by what. */
const changed = (house: House, ...pairs: string[]): House => {
  // Only the first match is replaced, and each pair works on the result of the one before. A text
  // that isn't found changes nothing, without an error.
  const [from, to = '', ...rest] = pairs;
  return from ? changed({ ...house, drawing: house.drawing.replace(from, to) }, ...rest) : house;
};

/**
 * Unless told otherwise, the table row asks for the same room as the map names; a case sets
 * `variant` to make the two disagree.
 */
function problemsOf({ room, drawing, mode = GameModeType.NET, variant = ROOMS.get(room) }: House): string[] {
  const map = { ...drawnMap(drawing, LEGEND), properties: room ? [{ name: 'room', value: room }] : [] };
  // The contents matter to the cases below: 301 is the only known building, which makes 999
  // unknown, and the two empty unlock rows are prices for two cells of fog.
  const tables = new Map<string, Row[]>([
    ['map', [{ id: 1, mapid: 'house', xuegao: 0 }]],
    ['map_manager', [{ id: 1, GameModeID: mode, pram1: Number(variant), initial_lightning: '1' }]],
    [Cfg.BuildingSingleOnline, [{ id: 301 }]],
    [Cfg.MapUnlockOnline, [{}, {}]],
  ]);
  return [...mapProblems(map), ...wrongMapUses(new Map([['house', new Plan(map)]]), tables)];
}

test('maps that are fit for their rooms pass', () => {
  expect([coop, ghost, duel, boss].flatMap(problemsOf)).toEqual([]);
});

test("a problem names the file, the room and the editor's cell", () => {
  // The ghost's cell is fixed from the bottom. Three more rows there move it from the editor's row
  // 7 to 10, out of the small room and into a wall.
  expect(problemsOf({ ...coop, drawing: coop.drawing + lawn(30, 3) })).toEqual([
    'content/maps/house.json, for "coop" rooms: layer "smallroom": cell 27, 10: a ghost appears here, so this has to be in the small room',
  ]);
});

/**
 * Each case has a title, a house and a part of the message expected. Where a rule compares the two
 * halves of a duel, both are changed: with the doors moved to columns 7 and 9 the map stays
 * symmetrical, but the home at 1, 10 is 6 + 4 = 10 cells from one and 8 + 4 = 12 from the other.
 */
const unfit: [what: string, house: House, problem: string][] = [
  ['an unknown room', { ...ghost, room: 'party' }, '"room" can\'t be "party"; it is one of coop, ghost, duel, boss'],
  ['a map of another room', { ...ghost, variant: ROOM_TYPE.BOSS }, 'the map\'s "room" has to be "boss"'],
  ['an offline map in a room', { ...ghost, room: undefined, variant: ROOM_TYPE.DOUBLE }, 'has to be "ghost"'],
  ['an online map in an offline mode', { ...ghost, mode: GameModeType.SINGLE }, 'an offline map has no "room"'],
  ['a start with a wall below', changed(ghost, 's', '.', '#............#', '#........s...#'), 'cell 8, 3: a sleeper'],
  ['a start beside a home', changed(ghost, 'g...', '...g'), 'cell 7, 1: a sleeper starts here, less than 4 cells from'],
  ['three beds for four', changed(coop, 'bb', 'b_'), 'there are 3 beds for 4 sleepers'],
  ['five beds for six', changed(ghost, 'bb', 'b_'), 'there are 5 beds for 6 sleepers'],
  ['no spot for a pet', changed(ghost, '___#\n    ~###', '__b#\n    ~###'), 'cell 12, 5: a pet needs floor'],
  ['an unknown building', changed(coop, 'T', 'X'), '999 is no id of table "building_single_online"'],
  ['a witch outside', changed(coop, lawn(30, 1), ''), 'the witch would stand outside a map of 30 × 15'],
  ['a small room in sight', changed(coop, '_#mmmmm', '_mmmmmm'), 'cell 23, 7: the camera gets here'],
  ['an open small room', changed(coop, '_Sm', '__m'), 'cell 24, 8: the small room has no bed, and a wall parts'],
  ['a small room with two doors', changed(coop, '_#mmmmm', '_Smmmmm'), 'cell 23, 8: the small room has only one'],
  ['a small room on the corridor', changed(coop, '>_____S', '......S'), "cell 23, 8: the small room's door has"],
  ['a small room without waves', changed(ghost, '___#', '__m#'), 'no small room opens'],
  ['fog without the boss', changed(coop, 'T', 'f'), 'only the boss has fog'],
  ['a camp without a duel', changed(ghost, 'g', 'B'), 'cell 1, 1: only in a duel has a home a "camp"'],
  ['a duel that starts elsewhere', { ...duel, drawing: duel.drawing + lawn(17, 1) }, 'a duel starts in row 14'],
  ['a camp without a home', changed(duel, 'R', 'B'), 'no home is camp 2'],
  ['a third bed in a duel', changed(duel, 'b_', 'bb'), 'a duel has two rooms with one bed each'],
  ['a gift for one camp', changed(duel, 'b_', 'bT'), 'cell 9, 3: this differs from cell 7, 17'],
  [
    'a cannon for each camp',
    changed(duel, '___b___', '___bT__', '___b___', '__Tb___'),
    'cell 9, 3: a turret of nobody',
  ],
  ['a head start', changed(duel, '.s', 's.'), 'cell 5, 13: the camps start on cells that are not counterparts'],
  ['a safer room', changed(duel, '#^#', '^##', '#v#', '##v'), 'cell 1, 10: the doors are 10 and 12 cells from'],
  ['a boss at the wall', changed(boss, '.g', 'g.'), 'cell 0, 1: ghosts appear here'],
  ['a boss within reach', changed(boss, 'g.', '.g'), 'cell 14, 2: a cannon here reaches the boss at home, 4, 3'],
  ['a boss map without fog', changed(boss, 'f', '_', 'F', '_'), 'there is no fog to begin digging at'],
  ['more fog than prices', changed(boss, '_F', 'FF'), 'only 2 cells of fog have a price'],
];

test.each(unfit)('%s is told', (_what, house, problem) => {
  // Other problems may be reported as well; only the expected one has to be among them.
  expect(problemsOf(house).join('\n')).toContain(problem);
});
