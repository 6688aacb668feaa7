/*
 * Covers the skills that a player casts: his own through `useSkill`, and the public ones through
 * `useSkillPublic`, which `cast` wraps with default parameters. The tests look just before and
 * just after the moment when an effect should begin or end, so the decimals in `seconds` matter.
 * Several effects are delayed, and some tests therefore cast again, pause, or reset the map while
 * one is still under way. After a reset, `playNext` starts another game on the same screens, to
 * show that nothing carries over.
 */
import { describe, expect, test, vi } from 'vitest';
import { App } from '../../../src/foundation/channels/App';
import {
  AIRoleSkill,
  BUILD,
  GameModeType,
  GhostBuff,
  GhostSkill,
  SkillGroup,
} from '../../../src/foundation/define/GameDefine';
import { Evt } from '../../../src/foundation/events/Evt';
import { cellAt } from '../../../src/foundation/grid/Cell';
import type { Ghost } from '../../../src/offline/actors/ghosts/Ghost';
import type { SkillPublicConfig } from '../../../src/tables/SkillMgr';
import { playNext, type TestGame } from '../../support/play';
import { arena, fullHouse, idOf, ROOM } from './arena';

function cast(game: TestGame, id: SkillGroup, params: Partial<SkillPublicConfig> = {}): void {
  // `params` is spread last, so a test can replace any default, even the `id`. The cast to the
  // full type hides that fields not named here are undefined.
  game.mine.skills.useSkillPublic({ id, cd: 60, param1: 5, param2: 0, param3: 0, ...params } as SkillPublicConfig);
}

test('the repair mends a twentieth of the door each second for ten, and rests for 25', () => {
  const game = arena().sleep();
  const { skills } = game.mine;
  const [door, told] = [game.building('<'), game.heard(Evt.SERVICING_CD)];
  door.subHP(90);
  skills.useSkill(AIRoleSkill.SKILL1);
  // The door has 10 of 100 hit points left, and five repairs of 5 make 35.
  expect(game.seconds(5.1) && door.hp).toBe(35);
  game.seconds(19.8);
  // The tenth second ends with the skill itself.
  expect([55, 60]).toContain(door.hp);
  // At 24.9 seconds the skill is not ready yet, so `hasSkillCd` is false; 0.2 seconds later
  // nothing remains of the wait.
  expect([told, skills.hasSkillCd(AIRoleSkill.SKILL1)]).toEqual([[[25]], false]);
  expect(game.seconds(0.2) && skills.getSkillCdStatus(AIRoleSkill.SKILL1)).toEqual({ total: 25, remain: 0 });
});

test.each<[string, AIRoleSkill, (ghost: Ghost) => boolean]>([
  ['enrages', AIRoleSkill.SKILL2, (ghost) => ghost.skills.rage],
  ['shakes', AIRoleSkill.SKILL3, (ghost) => ghost.skills.getSkillCdStatus(GhostSkill.SKILL2).remain > 0],
  ['sends away', AIRoleSkill.SKILL4, (ghost) => ghost.target?.room !== ghost.map.mine?.room],
  ['soothes', AIRoleSkill.SKILL5, (ghost) => ghost.attack === 1],
])('the insider %s every ghost', (_, skill, hasWorked) => {
  const game = fullHouse({ mode: GameModeType.INSIDER });
  const told = game.heard(Evt.AIROLE_SKILL_CD);
  game.spawn();
  // Both ghosts are first sent to the player's own room. Otherwise the check for "sends away"
  // could already be true before the skill is used.
  for (const ghost of game.map.ghostList) ghost.searchEnemy(game.building('b', 1));
  expect(game.map.ghostList.map(hasWorked)).toEqual([false, false]);
  game.mine.skills.useSkill(skill);
  expect([game.map.ghostList.map(hasWorked), told]).toEqual([[true, true], [[skill, 30]]]);
});

test('the best cannons stand on ten walls for a while, which are walls all the time', () => {
  const game = arena().sleep();
  const { map, mine } = game;
  const walls = mine.room?.walls ?? [];
  const areWalls = (): boolean => walls.every(({ x, y }) => map.isWall(x, y));
  cast(game, SkillGroup.INVINCIBLE_CANNON);
  game.seconds(3);
  // The second cast, at 3 seconds, starts the 5 seconds anew: the cannons still stand at 7.9 and
  // are gone at 8.1, while the first cast alone would have ended at 5.
  cast(game, SkillGroup.INVINCIBLE_CANNON);
  game.seconds(4.9);
  expect(mine.getBuildings(BUILD.CANNON).map(({ x, y, level }) => [x, y, level])).toEqual(
    walls.slice(0, 10).map(({ x, y }) => [x, y, 2]),
  );
  expect(areWalls()).toBe(true);
  game.seconds(0.2);
  // What is left are the two buildings that the room had from the start, and the cells under the
  // cannons are still walls.
  expect([mine.getBuildings(BUILD.CANNON), map.getBuildingAll().length, areWalls()]).toEqual([[], 2, true]);
});

test.each([SkillGroup.INVINCIBLE_CANNON, SkillGroup.SNOW, SkillGroup.RED_HAT, SkillGroup.BEAR_SPIRIT])(
  'skill %s without a room harms nothing, and its cooldown runs',
  (id) => {
    // Without `sleep` the player owns no room, and that is the case under test. Of the 60 seconds
    // of cooldown, 40 remain after 20.
    const game = arena();
    cast(game, id);
    game.seconds(20);
    expect(game.map.getBuildingAll()).toHaveLength(2);
    expect(game.mine.skills.publicCooldowns.status(id)).toEqual({ total: 60, remain: expect.closeTo(40) });
  },
);

describe('the snowball', () => {
  function twoAtTheDoor(seed = 1): TestGame {
    // With an attack of 1 the blows of the two ghosts barely hurt the door during these few
    // seconds.
    const game = arena(ROOM, { seed, ghost: { attack: 1 } }).sleep();
    for (let i = 0; i < 2; i++) game.spawn({ pos: cellAt(7, 2) });
    cast(game, SkillGroup.SNOW);
    return game;
  }
  function makeDeadly(): void {
    vi.spyOn(App, 'NO_AD', 'get').mockReturnValue(true);
  }

  test('freezes the first ghost before the door for three seconds, paused or not, and kills one in five', () => {
    let kills = 0;
    for (let seed = 1; seed <= 50; seed++) {
      const game = twoAtTheDoor(seed);
      const frozen = (): boolean[] => game.map.ghostList.map((ghost) => ghost.freeze);
      game.map.setPause('airdrop', true);
      expect(game.seconds(0.9) && frozen()).toEqual([false, false]);
      expect(game.seconds(3) && frozen()).toEqual([true, false]);
      // The snowball lands between 0.9 and 3.9 seconds and lets go by 4.2, though the map is
      // paused all along. A killed ghost leaves the list, so its length varies by seed and only
      // the absence of `true` can be checked.
      expect(game.seconds(0.3) && frozen()).not.toContain(true);
      kills += game.map.ghosts.ghostDeadCount;
    }
    // One in five would be 10 kills in 50 throws; 4 to 19 are accepted.
    expect(kills).toBeGreaterThan(3);
    expect(kills).toBeLessThan(20);
  });

  test("thaws no ghost that the wave's skill holds", () => {
    const game = twoAtTheDoor();
    const { ghost } = game;
    ghost.setFrozen('waveSkill', true);
    // By now the snowball has let go of the ghost, so the hold named `waveSkill` alone keeps it
    // frozen.
    expect(game.seconds(5) && ghost.freeze).toBe(true);
  });

  test('always kills where there are no ads, but nobody twice', () => {
    makeDeadly();
    const game = twoAtTheDoor();
    // The ghost dies by other means while the snowball still holds it. When the hold ends in a
    // kill, that death must not be counted a second time.
    game.seconds(2).ghost.subHP(1000);
    expect(game.seconds(3).map.ghosts.ghostDeadCount).toBe(1);
    cast(game, SkillGroup.SNOW);
    expect(game.seconds(5).map.ghostList).toEqual([]);
  });

  // At 0.5 seconds the snowball has not landed yet, and at 2 the ghost is frozen and its death
  // still to come, so the reset has to cancel both stages.
  test.each([0.5, 2])('that was thrown %s seconds before a reset is not felt in the next game', (seconds) => {
    makeDeadly();
    const { map, screens } = twoAtTheDoor().seconds(seconds);
    map.reset();
    const next = playNext(screens, ROOM).sleep();
    const told = next.heard(Evt.FREEZE_ONE_GHOST);
    next.spawn({ pos: cellAt(7, 2) });
    next.seconds(5);
    expect([told, map.ghosts.ghostDeadCount]).toEqual([[], 0]);
  });
});

describe('the red hat', () => {
  test('sends all ghosts home after three seconds, a late one too, and keeps them there for ten', () => {
    const game = arena(ROOM, { ghost: { attack: 1 } }).sleep();
    const atHome = (): boolean[] => game.map.ghostList.map((ghost) => ghost.isAtHome);
    game.spawn({ pos: cellAt(7, 2) });
    cast(game, SkillGroup.RED_HAT);
    // This ghost appears after the cast but before the three seconds are over, so those to be sent
    // home must be picked when the effect begins, not at the cast.
    game.seconds(2).spawn({ pos: cellAt(7, 2) });
    expect(game.seconds(1) && atHome()).toEqual([false, false]);
    expect(game.seconds(9.9) && atHome()).toEqual([true, true]);
    expect(game.seconds(1) && atHome()).toEqual([false, false]);
  });

  test('frightens no ghost of the next game', () => {
    const game = arena().sleep();
    cast(game, SkillGroup.RED_HAT);
    // The reset comes right after the cast, with the three seconds of delay still ahead; the five
    // seconds below run well past the moment when the flight would have begun.
    game.map.reset();
    const next = playNext(game.screens, ROOM).sleep();
    const flights = next.heard(Evt.GHOST_RUN_AWAY);
    next.spawn();
    expect(next.seconds(5) && flights).toEqual([]);
  });
});

test('vines hold a ghost, and the bear makes cannons stronger, each for its time', () => {
  const game = arena().sleep();
  const ghost = game.spawn({ pos: cellAt(8, 2) });
  const effects = game.heard(Evt.SKIN_SKILL);
  game.build(idOf(BUILD.CANNON), cellAt(5, 2));
  cast(game, SkillGroup.VINE_VORTEX, { param1: 2.5 });
  cast(game, SkillGroup.BEAR_SPIRIT, { param1: 2.5, param2: 15_000, param3: 3000 });
  game.seconds(2.4);
  // The 45 hit points lost fit three shots of 15, which is 10 raised by 15,000 in ten thousand.
  // After the buff has ended, one plain shot takes 10 more. An `x` of 800 is the cell where the
  // ghost began, and 700 the next one.
  expect([ghost.x, ghost.hp, ghost.getBuffParams(GhostBuff.bearSpirit)]).toEqual([800, 955, [3000]]);
  game.seconds(1);
  expect([ghost.x, ghost.hp, effects.map(([isOn]) => isOn)]).toEqual([700, 945, [true, true, false, false]]);
});
