/*
 * Checks the darkness over the house by measuring how bright the floor of its rooms is painted.
 * The function eyes takes the painting of the darkness node and returns a measure for rooms, and
 * lookOf turns the number into lit, dim or dark. The tests change who sleeps, lives or haunts, let
 * the game step and compare the looks with the state of the roles. The offline game and the match
 * go through the same measure, but count their rows from opposite ends.
 */
import { expect, test } from 'vitest';
import type { Node } from '../../src/engine/tree/Node';
import type { Cell } from '../../src/foundation/grid/Cell';
import { brightnessBelow } from '../support/brightness';
import { setUpWholeGames } from '../support/inBed';
import { inMatch } from '../support/inMatch';
import { onScreen } from '../support/onScreen';
import { picturesIn } from '../support/reading';

setUpWholeGames();

interface Room {
  readonly cells: readonly Cell[];
}

/** How bright the floor of a room is, on the average. `row` turns a row of the game into one from the top. */
async function eyes(node: Node | undefined, row = (y: number): number => y) {
  const { Painting } = await import('../../src/engine/picture/Painting');
  const painting = node?.get(Painting);
  if (!painting) throw new Error('there is no night');
  return ({ cells }: Room): number => {
    // Half a cell is added to measure in the middle of the cell and not at its corner: cell 3, 4
    // is read at 3.5, 4.5.
    const seen = cells.map(({ x, y }) => brightnessBelow(painting, { x: x + 0.5, y: row(y) + 0.5 }));
    return seen.reduce((sum, each) => sum + each, 0) / seen.length;
  };
}

/** Each room looks lit, dim or dark. */
const lookOf = (brightness: number): string => (brightness > 0.9 ? 'lit' : brightness > 0.65 ? 'dim' : 'dark');

test('a sleeper lies in the light, and the rooms of the others in the night', async () => {
  const { game, map, play, lieDown } = await onScreen();
  await play('double');
  const brightnessOf = await eyes(game.node('darkness'));
  // A single bed is passed as a room of one cell, so the same measure serves for beds and for
  // whole rooms.
  const areBedsLit = (): boolean[] =>
    map.getRooms().flatMap(({ beds }) => beds.map((bed) => lookOf(brightnessOf({ cells: [bed] })) === 'lit'));
  // While he looks for a bed, all that are free shine.
  expect(areBedsLit()).not.toContain(false);
  const { room } = lieDown();
  expect(areBedsLit()).toContain(false);
  const looks = map.getRooms().map((each) => lookOf(brightnessOf(each)));
  expect(looks).toEqual(map.getRooms().map((each) => (each === room ? 'lit' : 'dark')));
});

test.each([
  ['has made it', true],
  ['has lost his dream', false],
])('when a sleeper %s, whether the sun rises is %s', async (_, isWon) => {
  const { game, map, play, lieDown } = await onScreen();
  await play('double');
  lieDown();
  // The ghosts are copied before they die, so that a change of the list during the loop can't skip
  // one.
  if (isWon) for (const ghost of [...map.ghostList]) map.ghostDead(ghost);
  else if (map.mine) map.playerDead(map.mine);
  game.step(1);
  expect([
    game.node('field/night')?.opacity === 0,
    picturesIn(game.node('game/ui')).includes('effect/sunlight'),
  ]).toEqual([isWon, isWon]);
});

test('a ghost sees in which rooms somebody is left', async () => {
  const { game, map, play } = await onScreen();
  await play('hunter');
  const brightnessOf = await eyes(game.node('darkness'));
  game.step(20);
  const isInhabited = (room: Room): boolean => map.players.some((role) => role.room === room && !role.isKilled);
  // The looks are compared before each death, so the first pass sees the house as the twenty
  // seconds have left it. A room goes dark when the last one in it is killed, not at the first
  // death.
  for (const victim of map.players.slice(1)) {
    const looks = map.getRooms().map((room) => lookOf(brightnessOf(room)));
    expect(looks).toEqual(map.getRooms().map((room) => (isInhabited(room) ? 'dim' : 'dark')));
    map.playerDead(victim);
    game.step(0.1);
  }
});

test('in a match too, beds shine only while the player looks for one', async () => {
  const { core, game, lieDown } = await inMatch('coop');
  // Turns the rows over: in a house 10 rows high, row 0 becomes 9 and row 9 becomes 0. Without it
  // the brightness would be read from the mirrored row.
  const brightnessOf = await eyes(game.node('darkness'), (y) => core.config.height - 1 - y);
  const areBedsLit = (): boolean[] =>
    core.board.rooms.flatMap(({ beds }) => beds.map((bed) => lookOf(brightnessOf({ cells: [bed] })) === 'lit'));
  expect(areBedsLit()).not.toContain(false);
  lieDown();
  game.step(0.1);
  expect(areBedsLit()).toContain(false);
});

test('so does the ghost of a match', async () => {
  const { core, game } = await inMatch('ghost');
  const brightnessOf = await eyes(game.node('darkness'), (y) => core.config.height - 1 - y);
  game.step(20);
  const { rooms } = core.board;
  // Here the roles come from the core of the match and not from the map, but the rule is the same:
  // a room counts while one of its roles isn't killed.
  const isInhabited = (room: Room): boolean => core.roles.some((role) => role.room === room && !role.isKilled);
  for (const victim of core.roles.slice(1)) {
    expect(rooms.map((room) => lookOf(brightnessOf(room)))).toEqual(
      rooms.map((room) => (isInhabited(room) ? 'dim' : 'dark')),
    );
    core.deaths.playerDead(victim);
    game.step(0.1);
  }
});
