/*
 * Checks what a death means for the client of user 0: true for a win, false for a loss and
 * undefined while the match goes on. room sets up a match at a chosen wave and returns helpers
 * that close over its core. shoot and take first carry out a death and then ask for the verdict,
 * so the rules see the state that the death has left. Calling them several times on one room plays
 * several deaths of the same match.
 */
import { expect, test } from 'vitest';
import { GroupType, MONSTER_TYPE } from '../../src/foundation/define/LogicDefine';
import type { Monster } from '../../src/lockstep/actors/monster/Monster';
import { type Verdict, verdictOnGhostDead, verdictOnPlayerDead } from '../../src/lockstep/endRules';
import { ROOM_TYPE } from '../../src/net/protocol/MsgDefine';
import type { User } from '../../src/net/protocol/messages';
import { match } from '../support/match';
import { monsterRow, waveRow } from '../support/matchTables';

const DORM = `
  #####......
  #b__<.s...g
  #####......`;
const GOES_ON = undefined;
/**
 * Has to equal the number of wave rows in tables below, since the tests set the core's wave to it
 * directly.
 */
const LAST_WAVE = 2;
/** Ghosts have more levels than there are waves. */
const levels = Array.from({ length: LAST_WAVE + 3 }, () => monsterRow());
const tables = { monsterConfigsList: [[waveRow(), waveRow()]], ghostConfigList: [levels] };

/** As user 0 sees it. Each death gives that client's verdict. */
function room(type: ROOM_TYPE, users: readonly Partial<User>[], wave = 0) {
  const game = match(DORM, { type, users, tables });
  const { core } = game;
  // Set by hand, so that a test starts at its wave without playing the earlier ones.
  core._wave = wave;
  return {
    game,
    ghost: (monsterType = MONSTER_TYPE.common, camp?: GroupType) =>
      core.spawning.createMonster({ level: 1, monsterType, camp }),
    shoot(ghost: Monster): Verdict {
      core.deaths.ghostDead(ghost);
      return verdictOnGhostDead(core, ghost);
    },
    take(index: number): Verdict {
      core.deaths.playerDead(game.role(index));
      return verdictOnPlayerDead(core, game.role(index));
    },
  };
}

test('friends win with the last ghost of the last wave', () => {
  const early = room(ROOM_TYPE.NORAMLE, [{}, {}], LAST_WAVE - 1);
  expect(early.shoot(early.ghost())).toBe(GOES_ON);
  const { ghost, shoot } = room(ROOM_TYPE.NORAMLE, [{}, {}], LAST_WAVE);
  // Both ghosts exist before the first one dies, because the array is built before map runs. The
  // first death therefore leaves one ghost alive.
  expect([ghost(), ghost()].map(shoot)).toEqual([GOES_ON, true]);
});

test('friends have not won while ghosts of the last wave still wait for their turn', () => {
  const { game, ghost, shoot } = room(ROOM_TYPE.NORAMLE, [{}, {}], LAST_WAVE);
  // This ghost is only queued. It counts as remaining although it isn't on the map until
  // checkNewMonster brings it in.
  game.core.spawning.addWave(1, 1, MONSTER_TYPE.common);
  expect(shoot(ghost())).toBe(GOES_ON);
  game.core.spawning.checkNewMonster();
  expect(shoot(game.ghost())).toBe(true);
});

test("the small room's ghost, which may never get out and never fall, doesn't hold up that win", () => {
  const { ghost, shoot } = room(ROOM_TYPE.NORAMLE, [{}, {}], LAST_WAVE);
  ghost(MONSTER_TYPE.room);
  expect([ghost(), ghost()].map(shoot)).toEqual([GOES_ON, true]);
});

test("in the boss room only the boss's death wins, whoever is left", () => {
  const { ghost, shoot } = room(ROOM_TYPE.BOSS, [{}, {}], LAST_WAVE);
  expect(shoot(ghost())).toBe(GOES_ON);
  ghost();
  expect(shoot(ghost(MONSTER_TYPE.boss))).toBe(true);
});

test.each([ROOM_TYPE.NORAMLE, ROOM_TYPE.BOSS, ROOM_TYPE.DOUBLE])(
  'a sleeper loses by their own death only: %i',
  (type) => {
    // room is called once, so both deaths fall in one match: first a friend's, then the own. The
    // third sleeper is alive throughout.
    expect([1, 0].map(room(type, [{}, {}, {}]).take)).toEqual([GOES_ON, false]);
  },
);

test('who has left his ghost to the computer by hiding wins nothing with the last sleeper', () => {
  const { game, take } = room(ROOM_TYPE.DOUBLE, [{ isMonster: 1 }, {}]);
  // From here on the computer plays the ghost, and user 0 no longer gains from its success.
  game.ghost().switchAI(true);
  expect(take(0)).toBe(false);
});

test("a player's ghost wins with the last sleeper, and its death is its loss and the sleepers' win", () => {
  const haunting = [{ isMonster: 1 }, {}, {}];
  // The ghost's player is not among the roles, so 0 and 1 are the two sleepers.
  expect([0, 1].map(room(ROOM_TYPE.DOUBLE, haunting).take)).toEqual([GOES_ON, true]);
  // Turning the list round makes user 0 a sleeper, so the same death is seen from both sides.
  const views = [haunting, haunting.toReversed()].map((users) => room(ROOM_TYPE.DOUBLE, users));
  expect(views.map(({ game, shoot }) => shoot(game.ghost()))).toEqual([false, true]);
});

test("a duel ends with either sleeper's death; if both are dead, the first in the list has lost", () => {
  const duel = () => room(ROOM_TYPE.SOLE, [{ camp: 1 }, { camp: 0 }]);
  expect([duel().take(0), duel().take(1)]).toEqual([false, true]);
  // One duel for both deaths: user 0 has already lost, and the other's death doesn't turn that
  // into a win.
  expect([0, 1].map(duel().take)).toEqual([false, false]);
});

const { BLUE, RED } = GroupType;

// The camps are those of the ghosts on the map, and the first one dies. In the last row nobody is
// left on either side, and that still wins, so a red side without ghosts decides before a blue
// one.
test.each<[string, number, GroupType[], Verdict]>([
  ['before the last wave', LAST_WAVE - 1, [RED], GOES_ON],
  ['both camps have ghosts left', LAST_WAVE, [RED, RED, BLUE], GOES_ON],
  ["the enemy's last", LAST_WAVE, [RED, BLUE], true],
  ['the own last', LAST_WAVE, [BLUE, RED], false],
  ['the very last', LAST_WAVE, [BLUE], true],
])("a ghost's death in a duel, for blue: %s", (_, wave, camps, verdict) => {
  const { ghost, shoot } = room(ROOM_TYPE.SOLE, [{ camp: 1 }, { camp: 0 }], wave);
  const [first] = camps.map((camp) => ghost(MONSTER_TYPE.common, camp));
  expect(shoot(first as Monster)).toBe(verdict);
});
