/*
 * Checks what pets do for their sleepers and with each other: a dog brings coins, a pet keeps
 * strolling near its owner, and two pets at a double bed sit down together. `petOf` adds the pet
 * through the map and reads it back from the role, and `inAnEgg` runs the clock until two pets
 * have just met, so that the tests built on it start from that moment.
 */
import { describe, expect, test } from 'vitest';
import { PetType } from '../../../src/foundation/define/GameDefine';
import { PetBuff } from '../../../src/foundation/define/LogicDefine';
import { Evt } from '../../../src/foundation/events/Evt';
import type { Pet } from '../../../src/offline/actors/Pet';
import type { AIRole } from '../../../src/offline/actors/roles/AIRole';
import type { TestGame } from '../../support/play';
import { arena, fullHouse, gapsOf, roommate, timesOf } from './arena';

function petOf(game: TestGame, role: AIRole, type: PetType, level = 1): Pet {
  game.map.pets.addPet(role, type, level);
  return role.pet as Pet;
}

test('a dog fetches coins each second, until its sleeper dies', () => {
  const game = fullHouse();
  const role = roommate(game, 2);
  petOf(game, role, PetType.dog, 3);
  // Two payments of 20 for a dog of level 3; further down, a dog of level 1 brings 10 each second.
  expect(game.seconds(2.1) && role.coin).toBe(40);
  role.subHP(1);
  expect(game.seconds(2) && role.coin).toBe(40);
});

test('a pet strolls around its sleeper without end, and follows him', () => {
  const game = arena();
  const pet = petOf(game, game.mine, PetType.cat);
  const strolls = timesOf(game, Evt.PET_SUB_STATE);
  game.seconds(60);
  // The end of the test is added as a last time, so that a pet that stops strolling early shows up
  // as a long final gap.
  expect(Math.max(...gapsOf([...strolls, 60]))).toBeLessThanOrEqual(1.1);
  game.sleep().seconds(10);
  expect(Math.abs(pet.x - game.mine.x)).toBeLessThanOrEqual(300);
});

describe('two pets at a double bed', () => {
  function inAnEgg(): { game: TestGame; pets: Pet[]; eggs: number[] } {
    const game = fullHouse();
    game.map.ghostStartTime = 9999;
    const pets = [petOf(game, roommate(game), PetType.cat), petOf(game, game.mine, PetType.dog)];
    const eggs = timesOf(game, Evt.ADD_EGG_PET_CELL);
    // Small steps stop within a tenth of a second of the meeting. If none happens, the loop ends
    // at 10 seconds and `eggs` stays empty.
    while (!eggs.length && game.map.getGameTime() < 10) game.seconds(0.1);
    return { game, pets, eggs };
  }

  test('sit down face to face for a while, where the dog pays in silence, and again after a rest', () => {
    const { game, pets, eggs } = inAnEgg();
    const [popUps, ends] = [game.heard(Evt.ADDCOIN_LOGIC_POS), game.heard(Evt.DESTROY_EGG_PET_CELL)];
    game.mine.coin = 0;
    game.seconds(3);
    expect(pets.map((pet) => [pet.x, pet.vx])).toEqual([
      [100, 1],
      [200, -1],
    ]);
    // Three payments of 10 arrive without any `ADDCOIN_LOGIC_POS` event.
    expect([game.mine.coin, popUps, ends]).toEqual([30, [], []]);
    game.seconds(16);
    expect([ends.length, eggs.length]).toEqual([1, 1]);
    expect(game.seconds(13) && eggs).toHaveLength(2);
  });

  test.each<[string, (game: TestGame) => void]>([
    ['gets up', (game) => game.map.beds.playerGetUp(game.mine)],
    ['dies', (game) => roommate(game).subHP(1)],
  ])('part when one of the sleepers %s', (_, happen) => {
    const { game, pets } = inAnEgg();
    const ends = game.heard(Evt.DESTROY_EGG_PET_CELL);
    happen(game);
    // No time has passed since the sleeper left, so both pets must part within that very call. The
    // check below makes sure that the end is not told again later.
    expect(pets.map((pet) => pet.isBuffActive(PetBuff.egg))).toEqual([false, false]);
    expect(game.seconds(10) && ends).toHaveLength(1);
  });
});
