/*
 * Checks how a door mends, how it is shielded, and what happens when it falls. The largest part
 * follows the offer to repair the player's door: the fall pauses the game and opens a dialog, and
 * the answer either raises and shields the door or lets it be destroyed. Most of those tests keep
 * dialogs open and answer them by hand, because the risks lie in late, double and overlapping
 * answers. Game time stands still during the pause while the test's own time runs on, so the two
 * are compared.
 */
import { describe, expect, test } from 'vitest';
import { BOSS_MAP_ROW, BUILD, GameModeType } from '../../../src/foundation/define/GameDefine';
import { UI } from '../../../src/foundation/define/UIDefine';
import { Evt } from '../../../src/foundation/events/Evt';
import { cellAt } from '../../../src/foundation/grid/Cell';
import { step } from '../../../tools/headless/headless';
import { playNext, type TestGame } from '../../support/play';
import { type ArenaSetting, arena, fullHouse, gapsOf, HOUSE, put, ROOM, timesOf } from './arena';

/**
 * One room with a door above and a door below its bed. They are counted in reading order, so the
 * upper one has index 0.
 */
const TWO_DOORS = `
  #####......
  #___<......
  #b__#..s..g
  #___<......
  #####......`;

/** The player sleeps, and takes his time over dialogs. */
function hesitant(drawing = ROOM, setting: ArenaSetting = {}): TestGame {
  const game = arena(drawing, setting).sleep();
  game.screens.declinesAtOnce = false;
  return game;
}

/**
 * Counts the dialogs opened since the start, the answered ones too.
 */
const offersOf = ({ screens }: TestGame): number => screens.opened.filter(({ key }) => key === UI.FIX_DOOR).length;

describe('a door mends', () => {
  // Row 1 has a resume_hp of 1, yet a new door doesn't mend. At 2 a second, 9 missing points are
  // down to 3 after three seconds, and later to 0 and not below.
  test.each<[string, number, (game: TestGame) => unknown]>([
    ['not at all while it is new', 0, () => {}],
    ['by itself after an upgrade', 2, (game) => game.map.upgradeBuilding(game.building('<'))],
    ['beside a repair machine', 2, (game) => put(game, BUILD.REPAIR)],
  ])('%s', (_, each, arrange) => {
    const game = arena().sleep();
    const door = game.building('<');
    arrange(game);
    door.subHP(9);
    expect(game.seconds(3.1) && door.maxHP - door.hp).toBe(9 - 3 * each);
    expect(game.seconds(9) && door.maxHP - door.hp).toBe(each ? 0 : 9);
  });

  test("of the insider's neighbours only up to three fifths", () => {
    const game = fullHouse({ mode: GameModeType.INSIDER });
    const [own, other] = [game.building('^'), game.building('^', 1)];
    expect([own.maxHP, other.maxHP, other.hp]).toEqual([100, 60, 60]);
    game.map.upgradeBuilding(other);
    // Level 2 has 200 health, and three fifths of that are 120.
    expect(other.hp).toBe(120);
  });

  test('as before when somebody joins the insider in his room', () => {
    const game = arena(HOUSE, { mode: GameModeType.INSIDER }).sleep(undefined);
    const joins = game.map.players.find((role) => role !== game.mine);
    game.sleep(game.building('b', 1), joins);
    // The newcomer now counts as the door's owner, yet the door keeps its full 100 and isn't cut
    // to 60 like a neighbour's.
    expect(game.building('^')).toMatchObject({ role: joins, hp: 100, maxHP: 100 });
  });
});

describe('an energy hood', () => {
  test.each([
    ['one door', ROOM, 3, 20],
    ['two doors', TWO_DOORS, 1.5, 10],
  ])('shields a weak one of %s, and then rests', (_, drawing, lasts, rests) => {
    const game = arena(drawing).sleep();
    const [door, shields] = [game.building('<'), timesOf(game, Evt.SHOW_DOOR_ENERGY_HOOD)];
    put(game, BUILD.ENERGY_HOOD);
    // 30 of 100 left is not yet weak, and one point less is. The point taken shortly before the
    // shield ends must not count, so the door stays at 29.
    door.subHP(70);
    expect(game.seconds(1) && shields).toEqual([]);
    door.subHP(1);
    game.seconds(lasts - 0.1);
    door.subHP(1);
    expect(door.hp).toBe(29);
    expect(game.seconds(3.2 - lasts) && door.isInvincible).toBe(false);
    // The gap runs from one shield event to the next, so the time the shield lasts is part of it.
    // Two doors halve both numbers.
    expect(game.seconds(20) && gapsOf(shields)[0]).toBe(rests);
  });

  test('that shields a door in the frame in which another shield ends gives it the full time', () => {
    const game = arena().sleep();
    const door = game.building('<');
    door.subHP(80);
    door.shield();
    step(1);
    step(1);
    // The hood is put just before the step in which the first shield runs out. The step after that
    // shows whether the old shield's end has taken the new one away.
    put(game, BUILD.ENERGY_HOOD);
    step(1);
    step(1);
    expect(door.isInvincible).toBe(true);
  });
});

describe("when the player's door falls", () => {
  test('the game waits for his answer, however long; a repaired door keeps the ghosts out, but only once', () => {
    const game = hesitant(ROOM, { ghost: { attack: 100 } });
    const door = game.building('<');
    for (let i = 0; i < 3; i++) game.spawn({ pos: cellAt(7, 2) });
    game.seconds(60);
    // Sixty seconds pass outside but only one in the game, because the fall of the door paused it.
    expect([offersOf(game), door.hp, Math.round(game.map.getGameTime())]).toEqual([1, 0, 1]);
    game.screens.answer(UI.FIX_DOOR, true);
    game.seconds(2.9);
    // Three ghosts with 100 attack each would break 200 health in one round, so full health after
    // 2.9 seconds means that the repaired door was shielded.
    expect([door.level, door.hp]).toEqual([2, 200]);
    expect(game.map.ghostList.map((ghost) => game.map.indexX(ghost.x))).toEqual([7, 7, 7]);
    game.seconds(1.5);
    expect([offersOf(game), door.isKilled]).toEqual([1, true]);
  });

  test('a door of the last level is repaired all the same', () => {
    const game = hesitant();
    const door = game.building('<');
    for (let i = 0; i < 2; i++) game.map.upgradeBuilding(door);
    door.subHP(999);
    game.screens.answer(UI.FIX_DOOR, true);
    // No level is left to rise to, so the repair only fills the health.
    expect([door.level, door.hp]).toEqual([3, 300]);
  });

  test.each([
    [true, true],
    [true, false],
    [false, true],
    [false, false],
  ])('of the answers %s and %s only the first counts', (first, second) => {
    // A second yes would raise the door once more, to 300, and a late no would destroy it. Neither
    // may happen, and the pause ends with the first answer.
    const game = hesitant();
    const [door, falls] = [game.building('<'), game.heard(Evt.DESTROY_BUIDING)];
    door.subHP(100);
    game.screens.answer(UI.FIX_DOOR, first);
    game.screens.answer(UI.FIX_DOOR, second);
    expect([door.hp, falls.length, game.map.isPause]).toEqual(first ? [200, 0, false] : [0, 1, false]);
  });

  // A pause belongs to whoever set it. The game goes on only when nobody holds one, so lifting one
  // must leave the others in force.
  test("his answer lifts no other dialog's pause, and none lifts his", () => {
    const { map, screens } = hesitant();
    map.setPause('waveSkill', true);
    map.mine?.getBuilding(BUILD.DOOR)?.subHP(100);
    map.setPause('waveSkill', false);
    expect(map.isPause).toBe(true);
    map.setPause('airdrop', true);
    screens.answer(UI.FIX_DOOR, true);
    expect(map.isPause).toBe(true);
  });

  test('an answer that comes in the next game does nothing there', () => {
    const game = hesitant();
    game.building('<').subHP(100);
    // The dialog's first parameter is the callback that takes the answer. It is kept here beyond
    // the reset of its game.
    const lateAnswer = game.screens.opened[0]?.params[0] as (accepted: boolean) => void;
    game.map.reset();
    const next = playNext(game.screens, ROOM).sleep();
    expect(next.map.isPause).toBe(false);
    next.building('<').subHP(100);
    const upgrades = next.heard(Evt.UPGRADE_BUILDING);
    lateAnswer(true);
    // The new game is paused by its own offer. The old answer may neither lift that pause nor
    // raise the new door.
    expect([next.map.isPause, upgrades]).toEqual([true, []]);
  });

  test('two doors in one frame are offered one after the other, and the game waits for both', () => {
    const game = hesitant(TWO_DOORS);
    const doors = [game.building('<'), game.building('<', 1)];
    for (const door of doors) door.subHP(100);
    expect(offersOf(game)).toBe(1);
    game.screens.answer(UI.FIX_DOOR, false);
    // This second no must not be taken for an answer to the next offer, which has not been opened
    // yet.
    game.screens.answer(UI.FIX_DOOR, false);
    game.seconds(1);
    // The second offer appears although game time is still at 0, so it can't depend on the game
    // running.
    expect([offersOf(game), game.map.getGameTime()]).toEqual([2, 0]);
    game.screens.answer(UI.FIX_DOOR, true);
    expect([doors.map(({ hp }) => hp), game.map.isPause]).toEqual([[0, 200], false]);
  });

  test('the second of them is not offered to a player who has died meanwhile', () => {
    const game = hesitant(TWO_DOORS);
    for (const door of [game.building('<'), game.building('<', 1)]) door.subHP(100);
    game.mine.subHP(1);
    // The answer to the first door would bring up the second. The count stays at one because its
    // player is dead by then.
    game.screens.answer(UI.FIX_DOOR, false);
    expect(offersOf(game.seconds(1))).toBe(1);
  });

  test('on the boss map one offer repairs both doors, and is the only one', () => {
    const game = hesitant(TWO_DOORS, { mapRow: BOSS_MAP_ROW });
    const [one, other] = [game.building('<'), game.building('<', 1)];
    other.subHP(50);
    one.subHP(100);
    game.screens.answer(UI.FIX_DOOR, true);
    // The other door never fell, but it is raised and shielded along with the first.
    expect([one.hp, other.hp, other.isInvincible]).toEqual([200, 200, true]);
    game.seconds(3.1);
    // The shield has run out after 3.1 seconds, so this damage counts, and the door falls without
    // a new offer.
    other.subHP(200);
    expect([offersOf(game), other.isKilled]).toEqual([1, true]);
  });

  test('with the dance skill a dance begins instead, once', () => {
    const game = fullHouse({ mode: GameModeType.DANCE });
    const door = game.building('^');
    game.mine.canUseDanceSkill = true;
    door.subHP(100);
    expect([door.isKilled, offersOf(game), game.map.dance.getDanceDownTime()]).toEqual([false, 0, 0]);
    // The skill has been used up by the first fall, so one more point of damage leads to the usual
    // offer.
    door.subHP(1);
    expect(offersOf(game)).toBe(1);
  });
});

test("no repair is offered for another's door, nor for that of a player who is up", () => {
  const game = fullHouse();
  const doors = [game.building('^', 1), game.building('^')];
  doors[0]?.subHP(100);
  // The player leaves his bed before his door is hit. Both doors are then destroyed without a
  // dialog.
  game.map.beds.playerGetUp(game.mine);
  doors[1]?.subHP(100);
  expect([offersOf(game), doors.map(({ isKilled }) => isKilled)]).toEqual([0, [true, true]]);
});
