/*
 * Checks how pets earn, walk, rest and hatch eggs in pairs, and where the witch strolls. withPets
 * builds a match whose pet rows share fixed numbers, and petOf takes a pet from its owner. watch
 * steps the core and samples something after each step; trail turns such samples into a path of
 * cells. loadDice has to run before the steps whose draws it fixes, because it replaces a method
 * of that match's generator.
 */
import { expect, test } from 'vitest';
import { PetSubState } from '../../src/foundation/define/GameDefine';
import { FRAME_INTERVAL, PetBuff, PetType } from '../../src/foundation/define/LogicDefine';
import { GameEvent } from '../../src/foundation/events/GameEvent';
import { type Cell, cellAt } from '../../src/foundation/grid/Cell';
import type { Actor } from '../../src/lockstep/actors/Actor';
import type { Pet } from '../../src/lockstep/actors/Pet';
import { LogicUtils } from '../../src/lockstep/tools/LogicUtils';
import type { User } from '../../src/net/protocol/messages';
import { match, type TestMatch } from '../support/match';
import { matchTables } from '../support/matchTables';

const DORM = `
  ######.....
  #bb__#.....
  #____<..s.g
  ######.....`;
const DOG = { petid: PetType.dog };
const CAT = { petid: PetType.cat };

/** A cell takes a pet 32 steps. The dog would hatch for four seconds, the cat for six. */
function withPets(...users: Partial<User>[]): TestMatch {
  const usual = { initial_param: 2, lv_param: 3, lv_max: 5, speed: 256, radius: 2, cd: 30 };
  // The order of the spreads matters: usual overwrites the table's own numbers, so the sums
  // expected below rest on these alone.
  const pets = matchTables().pets.map((row) => ({ ...row, ...usual, sustain: row.id === PetType.dog ? 4 : 6 }));
  return match(DORM, { users, tables: { pets } });
}

const petOf = (game: TestMatch, index = 0): Pet => game.role(index).pet as Pet;

/** Steps the watched core alone, which is quick, and gives what was seen after each step. */
function watch<T>({ core }: TestMatch, steps: number, look: () => T): T[] {
  return Array.from({ length: steps }, () => {
    core.update(FRAME_INTERVAL);
    return look();
  });
}

/** The cells that somebody passes, each once in a row. */
function trail(game: TestMatch, actor: Actor<number>, steps: number): string[] {
  const cells = watch(game, steps, () => Object.values(LogicUtils.cellOf(actor)).join());
  return cells.filter((cell, i) => cell !== cells[i - 1]);
}

/** Makes the next draws come out as given. */
function loadDice({ core }: TestMatch, ...draws: number[]): void {
  // The original has to be bound before it is replaced, or the fallback would call itself. A
  // loaded 0 still counts as a draw, because ?? falls back on undefined and not on 0.
  const draw = core.rand.randInt.bind(core.rand);
  core.rand.randInt = (min, max) => draws.shift() ?? draw(min, max);
}

test('a dog earns by its level, up to the highest; a cat earns nothing, and an unknown pet stays away', () => {
  const game = withPets({ ...DOG, petlv: 2 }, { ...DOG, petlv: 99 }, CAT, { petid: 77 }).seconds(3);
  // A dog brings 2 + 3 * (level - 1) coins a second: 5 at level 2, and 14 at level 99, which is
  // cut to 5. Three seconds make 15 and 42.
  expect(game.core.roles.map(({ coin }) => coin)).toEqual([15, 42, 0, 0]);
  expect([game.heard(GameEvent.ADDCOIN_LOGIC_POS).length, game.core.pets.count]).toEqual([6, 3]);
});

test.each<[string, Cell, string[]]>([
  ['the longer leg first', cellAt(4, 3), ['7,1', '8,1', '9,1', '10,1', '10,2']],
  ['the rows first when both are equal', cellAt(3, 4), ['7,1', '7,2', '7,3', '8,3', '9,3']],
  ['somewhere else when it draws its own cell', cellAt(1, 2), ['7,1', '7,0', '7,-1', '6,-1']],
])('a pet walks %s', (_, dice, cells) => {
  const game = withPets(DOG);
  game.role().moveTo(LogicUtils.pointOf(game.cell('s')));
  petOf(game).moveTo(LogicUtils.pointOf(cellAt(7, 1)));
  // The owner stands at 8,2, and a draw of x,y means the cell x + 6, y - 1. So 4,3 leads to 10,2,
  // while 1,2 gives 7,1, where the pet already is.
  loadDice(game, dice.x, dice.y);
  // Four cells take 128 steps and the rest afterwards 64, so 150 steps show one whole walk and
  // nothing of the next.
  expect(trail(game, petOf(game), 150)).toEqual(cells);
});

test('between its walks a pet rests for a second, and for three to eight once its owner sleeps', () => {
  const restsIn = (game: TestMatch): Set<number> => {
    const isResting = watch(game, 30_000, () => (petOf(game)._subState === PetSubState.MOVE ? ' ' : 'z'));
    // Each character is one step. The first and last pieces go, since the watch may have begun or
    // ended in the middle of a rest.
    const rests = isResting.join('').split(/ +/).slice(1, -1);
    return new Set(rests.map(({ length }) => length / 64));
  };
  expect(restsIn(withPets(CAT))).toEqual(new Set([1]));
  expect(restsIn(withPets(CAT).sleep())).toEqual(new Set([3, 4, 5, 6, 7, 8]));
});

/** The cat's owner lies on the left, and the pets have just begun. */
function hatching(): TestMatch {
  const game = withPets(DOG, CAT).sleep('b', 0, 1).sleep('b', 1, 0);
  // The limit on frames ends the loop when no egg comes; the tests then fail on what they expect
  // instead of hanging.
  while (!game.core.eggs._eggPetCells.count && game.core.frame < 2000) game.steps(4);
  return game;
}

test('two pets hatch an egg before a double bed, for the shorter of their times, and again after their rest', () => {
  const game = hatching();
  const [dog, cat] = [petOf(game, 0), petOf(game, 1)];
  expect(game.heard(GameEvent.ADD_EGG_PET_CELL)).toEqual([[{ index: 0, x: 1, y: 1, petIds: [cat.index, dog.index] }]]);
  const coins = game.role().coin;
  game.forget().seconds(3);
  expect([cat.vx, dog.vx, game.core.eggs.isPetPos(cat), game.core.eggs.isPetPos(dog)]).toEqual([1, -1, true, true]);
  const fromBeds = 2 * 3;
  // The egg pays the dog's param for each of the three seconds, without the event that a dog's own
  // earnings raise.
  expect([game.role().coin - coins - fromBeds, game.heard(GameEvent.ADDCOIN_LOGIC_POS)]).toEqual([3 * dog.param, []]);

  game.seconds(1).steps(2);
  expect(game.heard(GameEvent.DESTROY_EGG_PET_CELL)).toHaveLength(1);
  expect([cat._subState, dog._subState]).toEqual([PetSubState.MOVE, PetSubState.MOVE]);
  // The egg ended after the dog's 4 seconds. With a cd of 30, nothing may come within 25 seconds,
  // but one egg must within 45.
  expect(game.seconds(25).heard(GameEvent.ADD_EGG_PET_CELL)).toEqual([]);
  expect(game.seconds(20).heard(GameEvent.ADD_EGG_PET_CELL)).toHaveLength(1);
});

test('a pet goes with its owner, and the other one leaves the egg', () => {
  const game = hatching().arrange((core) => core.roles[0]?.subHP(1));
  const { DESTROY_EGG_PET_CELL, PET_DEAD, ADD_EGG_PET_CELL } = GameEvent;
  expect([game.core.pets.count, petOf(game, 1).isBuffActive(PetBuff.egg)]).toEqual([1, false]);
  // Sixty seconds outlast the cd of 30, so a second egg would show in this list if the cat could
  // hatch alone.
  expect(game.seconds(60).order(ADD_EGG_PET_CELL, DESTROY_EGG_PET_CELL, PET_DEAD)).toEqual([
    ADD_EGG_PET_CELL,
    DESTROY_EGG_PET_CELL,
    PET_DEAD,
  ]);
});

test('the witch strolls about the middle of the map, also after she has drawn her own cell', () => {
  const game = match(`g${'.'.repeat(21)}s ${`${'.'.repeat(23)} `.repeat(24)}`);
  game.core.spawning.addNpc();
  // Her range is 6 to 18 by 6 to 16 about 12,11. A draw of 6,5 therefore means 6 + 6, 6 + 5, the
  // cell she stands on.
  loadDice(game, 6, 5);
  const [first, ...later] = trail(game, game.core.npcs.get(0) as Actor<number>, 40_000);
  const span = (axis: number): number[] => {
    const values = later.map((cell) => Number(cell.split(',')[axis]));
    return [Math.min(...values), Math.max(...values)];
  };
  expect([first, span(0), span(1)]).toEqual(['12,11', [6, 18], [6, 16]]);
});
