/*
 * Plays short games on small dorms and checks when a skill may be used, what it costs and how long
 * it rests. Each test starts a game with `play`, brings it into a state by sleeping, letting
 * seconds pass or changing actors directly, and then calls the order functions of `skills` and
 * `leftSkills` on its map. Results are read from return values, remaining cooldowns, toasts,
 * opened dialogs and heard events. The chosen special skill and the saved skin level live in
 * singletons beside the map, so a test sets them itself where it depends on them.
 */
import { describe, expect, test } from 'vitest';
import {
  AIRoleSkill,
  AIRoleSkillInfo,
  BOSS_MAP_ROW,
  GameModeType,
  SkillGroup,
  SpecialSkill,
} from '../../../src/foundation/define/GameDefine';
import { Lg } from '../../../src/foundation/define/Language';
import { UI } from '../../../src/foundation/define/UIDefine';
import { Evt } from '../../../src/foundation/events/Evt';
import { Value } from '../../../src/foundation/save/DataDefine';
import { DataMgr } from '../../../src/foundation/save/DataMgr';
import type { MapMgr } from '../../../src/offline/map/MapMgr';
import { RoomUtils } from '../../../src/offline/map/RoomUtils';
import { isAtTop } from '../../../src/offline/orders/building';
import { chooseSpecialSkill } from '../../../src/offline/orders/choices';
import { leftCooldown, leftSkills, useLeftSkill } from '../../../src/offline/orders/leftSkills';
import {
  attack,
  barCooldown,
  barSkills,
  repair,
  useBarSkill,
  useSpecialSkill,
} from '../../../src/offline/orders/skills';
import { type SpecialSkillConfig, SpecialSkillMgr } from '../../../src/tables/SpecialSkillMgr';
import { FOUR_CAMPS, longVideo, ONE_ROOM, peaceful, SIX_ROOMS, watch } from '../../support/dorms';
import { play, type TestGame } from '../../support/play';

const CANNON = 301;
const { DOUBLE, EGG, GHOST_KING, GUIDE, HUNTER, INSIDER, SINGLE } = GameModeType;

/**
 * Makes the group's table row the chosen special skill and returns it, so that a test can compare
 * the used row and read its `cd`.
 */
function choose(group: SpecialSkill): SpecialSkillConfig {
  const row = SpecialSkillMgr.inst.getCfgByGroupId(group) as SpecialSkillConfig;
  chooseSpecialSkill(row);
  return row;
}

test('the wrench works from bed, and then rests', () => {
  const game = peaceful(play(ONE_ROOM));
  // The entries are evaluated from left to right: the first try is made awake and fails, then
  // `sleep()` puts the player to bed and the same order succeeds. Only after that is the door's
  // `servicing` read.
  expect([repair(game.map), repair(game.sleep().map), game.building('<').servicing]).toEqual([false, true, true]);
  // The refused try one second before the end must not start the rest anew. If it did, the next
  // try, 0.1 seconds past the cooldown, would fail too.
  expect(repair(game.seconds(AIRoleSkillInfo[AIRoleSkill.SKILL1].cd - 1).map)).toBe(false);
  expect(repair(game.seconds(1.1).map)).toBe(true);
});

test('the special skill rests after each use, also one right at the end of its cooldown', () => {
  const game = peaceful(play(ONE_ROOM)).sleep();
  const row = choose(SpecialSkill.MAKE_MONEY);
  // Each round ends 0.1 seconds after the cooldown: `cd - 0.1` and then 0.2. The second round
  // therefore uses the skill almost at the moment it is ready again, and proves that this use
  // starts a full rest of its own.
  for (let use = 0; use < 2; use++) {
    expect([useSpecialSkill(game.map), SpecialSkillMgr.inst.isSkillActive(row.groupid)]).toEqual([row, true]);
    expect(useSpecialSkill(game.seconds(row.cd - 0.1).map)).toBeUndefined();
    game.seconds(0.2);
  }
});

test("the tutorial doesn't get the special skill of an earlier game", () => {
  const game = play(ONE_ROOM, { mode: GUIDE }).sleep();
  // The choice is made after the game has started, so a start that clears old choices can't be the
  // reason for the refusal. The mode itself has to rule the skill out.
  choose(SpecialSkill.SLOW);
  expect(useSpecialSkill(game.map)).toBeUndefined();
});

describe('the bar', () => {
  // Gives the remaining seconds in the order of the bar, so entry 3 belongs to the skill that
  // `useBarSkill` gets as index 3.
  const cooldowns = ({ map, mine }: TestGame): number[] =>
    barSkills(map).map((skill) => barCooldown(mine, skill).remain);

  test("an insider's skills are free or cost a video, and none is asked for while they rest", () => {
    const game = play(SIX_ROOMS, { mode: INSIDER }).sleep();
    const video = longVideo();
    useBarSkill(game.map, 0, video.ask);
    useBarSkill(game.map, 3, video.ask);
    // Both skills were tapped, but only the free one at index 0 has worked: it rests for 30
    // seconds and the ghost rages. The video for index 3 ends unwatched here, which must leave
    // that skill unused and without a rest.
    video.end(false);
    expect([cooldowns(game), game.ghost.skills.rage, game.ghost.scrap]).toEqual([[30, 0, 0, 0], true, false]);
    // After a watched video index 3 rests, so the next tap must be refused before it asks for a
    // video. Index 4 lies past the four skills of this bar and must do nothing. That is why
    // `video.asked` is still 1, from the first video.
    useBarSkill(game.map, 3, watch);
    useBarSkill(game.map, 3, video.ask);
    useBarSkill(game.map, 4, video.ask);
    expect([cooldowns(game), game.ghost.scrap, video.asked]).toEqual([[30, 0, 0, 30], true, 1]);
    expect(game.screens.toasts.at(-1)).toBe(Lg.GAME.TIP_SKILL_CD);
  });

  test('the last insider has the five special skills, which rest for half a minute', () => {
    const game = play(SIX_ROOMS, { mode: INSIDER }).sleep();
    // With all the others dead the user is the last insider, and the bar changes from four skills
    // to five.
    for (const role of game.map.players) if (!role.isUser) game.map.playerDead(role);
    for (let index = 0; index < 5; index++) useBarSkill(game.map, index);
    expect(cooldowns(game)).toEqual([0, 30, 0, 30, 30]);
    expect(SpecialSkillMgr.inst.isSkillActive(SpecialSkill.SLOW)).toBe(true);
  });

  test("the last insider is offered no repair when there is no door, and mends one that was a roommate's", () => {
    const game = peaceful(play(SIX_ROOMS, { mode: INSIDER })).sleep();
    const { map, mine } = game;
    for (const role of map.players) if (!role.isUser) map.playerDead(role);
    const [door] = RoomUtils.getRoomDoor(mine.room);
    if (!door) throw new Error('no door');
    // The door is taken from the player's own buildings, while the test keeps hold of it. With 1
    // hp left, any mending shows as `hp > 1`.
    mine.removeBuilding(door);
    door.hp = 1;
    const video = longVideo();
    useBarSkill(map, 0, video.ask);
    // It can't fall while the video is on its way.
    expect(map.isRunning).toBe(false);
    video.end(true);
    expect([map.isRunning, door.hp > 1]).toEqual([true, true]);
    door.fall();
    // 31 seconds are more than the rest of half a minute, so only the fallen door can be the
    // reason for the refusal. The count of videos stays at 1 because the door is looked for before
    // a video is asked for.
    useBarSkill(game.seconds(31).map, 0, video.ask);
    expect([video.asked, game.screens.toasts.at(-1)]).toEqual([1, Lg.BUILD.NO_DOOR_LEFT]);
  });

  test("a king's attack sends one ghost for a double tap, as long as charges and the limit allow", () => {
    const game = play(FOUR_CAMPS, { mode: GHOST_KING });
    const { map, mine } = game;
    expect([attack(map), mine.king.ghostKingTimes]).toEqual([false, 3]);
    game.sleep(game.building('1'));
    // The second attack comes at the same instant as the first and counts as a double tap: it
    // returns false and costs no charge. The next line shows this, as two more attacks still
    // succeed out of the three charges.
    expect([attack(map), attack(map), map.cellOf(game.ghost)]).toEqual([true, false, { x: 4, y: 1 }]);
    expect([1, 2, 3].map(() => attack(game.seconds(0.2).map))).toEqual([true, true, false]);
    expect(game.screens.toasts).toEqual([]);
    // Three ghosts have been sent, so a limit of 3 turns the next one away although there is a
    // charge again. The charge must be kept, and the player is told, whereas running out of
    // charges above gave no toast.
    mine.king.ghostKingTimes = 1;
    mine.king.ghostKingMax = 3;
    expect([attack(game.seconds(0.2).map), mine.king.ghostKingTimes]).toEqual([false, 1]);
    expect(game.screens.toasts).toEqual([Lg.GAME.CAMP_IS_FULL]);
  });
});

describe('the left column', () => {
  // The saved level is filed under `id`, while `setMySkin` takes `index`; the two numbers differ.
  const VINE_SKIN = { id: 12, index: 11 };

  // `awake` and `inBed` list skill ids in the order of the column, and `toEqual` checks that order
  // too. Rows without a level save 0 for the vine skin, which keeps a level from an earlier row
  // out of the next.
  test.each([
    { who: 'a single sleeper', mode: SINGLE, awake: [1, 2], inBed: [1, 2] },
    { who: 'one among eggs', mode: EGG, awake: [1, 2], inBed: [1, 2] },
    { who: 'one who faces the boss', mode: SINGLE, mapRow: BOSS_MAP_ROW, awake: [1], inBed: [1] },
    { who: 'the snow skin', mode: SINGLE, skin: 15, awake: [1, 2], inBed: [1, 2, 3] },
    { who: "the skin with the dream ghost's number", mode: DOUBLE, skin: 16, awake: [], inBed: [] },
    { who: 'the red hat', mode: DOUBLE, skin: 17, awake: [], inBed: [6] },
    { who: 'a skin of level 2', mode: DOUBLE, skin: VINE_SKIN.index, level: 2, awake: [], inBed: [] },
    { who: 'a skin of level 3', mode: DOUBLE, skin: VINE_SKIN.index, level: 3, awake: [], inBed: [8] },
  ])('$who has $inBed in bed', ({ mode, mapRow, skin = 0, level = 0, awake, inBed }) => {
    const game = play(SIX_ROOMS, { mode, mapRow, arrange: (map) => map.setMySkin(skin) });
    DataMgr.inst.setValue(Value.SKIN_LEVEL, VINE_SKIN.id, level);
    const ids = (): number[] => leftSkills(game.map).map(({ id }) => id);
    expect(ids()).toEqual(awake);
    game.sleep();
    expect(ids()).toEqual(inBed);
  });

  test.each([
    { skin: 1, ids: [] },
    { skin: 15, ids: [SkillGroup.TWINS] },
    { skin: 15, ids: [SkillGroup.TWINS], mode: HUNTER },
    { skin: 16, ids: [SkillGroup.GHOST_DREAM] },
    { skin: 16, ids: [SkillGroup.GHOST_DREAM], mode: HUNTER },
  ])('the ghost of skin $skin has $ids, for nothing', ({ skin, ids, mode = DOUBLE }) => {
    const arrange = (map: MapMgr): void => {
      // In the double mode the player is a sleeper unless he is put on the ghost's side; a hunter
      // needs no such step.
      if (mode === DOUBLE) map.setGhostState(true);
      // The table counts skins from 1 and `setMySkin` from 0, so skin 15 is set as 14.
      map.setMySkin(skin - 1);
    };
    const game = play(SIX_ROOMS, { mode, arrange });
    const used = game.heard(Evt.USE_PUBLIC_SKILL);
    // The values of a numeric enum hold its names as well, so the filter keeps the ids. Each is
    // tried twice in a row: the one skill that belongs to the skin may be heard once, and the
    // others not at all.
    for (const id of Object.values(SkillGroup).filter(Number.isInteger) as number[]) {
      useLeftSkill(game.map, id);
      useLeftSkill(game.map, id);
    }
    expect(used.flat()).toEqual(ids);
  });

  test('a skill for a video asks first; while it rests, another video only ends the rest', () => {
    const game = play(ONE_ROOM).sleep();
    const id = SkillGroup.ONE_CLICK_UPGRADE;
    const used = game.heard(Evt.USE_PUBLIC_SKILL);
    const look = (): unknown => [used.length, leftCooldown(game.map, id).remain > 0];
    // The dialog must stay open, so that the test can look at the state before it gives the answer
    // itself.
    game.screens.declinesAtOnce = false;
    // The first round declines and the second one watches. Both find no use and no rest before the
    // answer, so the declined offer has left nothing behind.
    for (const watched of [false, true]) {
      useLeftSkill(game.map, id);
      expect(look()).toEqual([0, false]);
      game.screens.answer(UI.USE_SKILL, watched);
    }
    // The skill was used by the watched answer and rests now. This tap only offers another video
    // and changes neither the count nor the rest; the watched one below ends the rest without a
    // second use.
    useLeftSkill(game.map, id);
    expect(look()).toEqual([1, true]);
    useLeftSkill(game.map, id, watch);
    expect(look()).toEqual([1, false]);
  });

  test('raising buildings with one tap is not offered when all are at their top', () => {
    const game = play(ONE_ROOM).sleep();
    const { map, mine, screens } = game;
    for (const building of mine.getAllBuildings()) while (!isAtTop(building)) building.levelUp();
    useLeftSkill(map, SkillGroup.ONE_CLICK_UPGRADE);
    expect([screens.opened, screens.toasts]).toEqual([[], [Lg.BUILD.ALL_AT_TOP]]);
    // A new cannon isn't at its top yet, so there is something to raise and the dialog is offered
    // again.
    game.build(CANNON);
    useLeftSkill(map, SkillGroup.ONE_CLICK_UPGRADE);
    expect(screens.opened.map(({ key }) => key)).toEqual([UI.USE_SKILL]);
  });

  test('a snowball is not offered without a door to throw it out of', () => {
    const game = play(ONE_ROOM, { arrange: (map) => map.setMySkin(15) }).sleep();
    const { map, screens } = game;
    screens.declinesAtOnce = false;
    const offers = (): number => screens.opened.filter(({ key }) => key === UI.USE_SKILL).length;
    useLeftSkill(map, SkillGroup.SNOW);
    expect(offers()).toBe(1);
    // The door falls while the first dialog is still open. A new tap gets a toast and no dialog,
    // and the old dialog is answered only afterwards, when there is nothing left to throw out of.
    game.building('<').fall();
    useLeftSkill(map, SkillGroup.SNOW);
    expect([offers(), screens.toasts]).toEqual([1, [Lg.BUILD.NO_DOOR_LEFT]]);
    // Whoever watched the video while it fell hears why nothing flies, and need not wait for the next one.
    const thrown = game.heard(Evt.USE_PUBLIC_SKILL);
    screens.answer(UI.USE_SKILL, true);
    expect([thrown, leftCooldown(map, SkillGroup.SNOW).remain]).toEqual([[], 0]);
    expect(screens.toasts).toEqual([Lg.BUILD.NO_DOOR_LEFT, Lg.BUILD.NO_DOOR_LEFT]);
  });
});
