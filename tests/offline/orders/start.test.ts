/*
 * Checks what is settled around the start of a game and between its waves: side, skin, map,
 * actors, the forced bedtime of the kings' mode and the cards on offer. Some tests run a whole
 * game through `play`, others call the start functions straight on `MapMgr.inst` after
 * `startAfresh`. Map, skins and saved values are singletons, so what one step leaves there is seen
 * by the next. The order matters above all for the side, which has to be chosen before the skin
 * and before the actors are made.
 */
import { expect, test } from 'vitest';
import { SKIN_TYPE } from '../../../src/foundation/define/Const';
import { BOSS_MAP_ROW, GameModeType, GHOST_START_TIME, SingleSkill } from '../../../src/foundation/define/GameDefine';
import { Evt } from '../../../src/foundation/events/Evt';
import { Value } from '../../../src/foundation/save/DataDefine';
import { DataMgr } from '../../../src/foundation/save/DataMgr';
import { MapMgr } from '../../../src/offline/map/MapMgr';
import { RoomUtils } from '../../../src/offline/map/RoomUtils';
import { isAtTop } from '../../../src/offline/orders/building';
import { drawSpecialSkills, offerWaveSkills } from '../../../src/offline/orders/choices';
import { drawMapPath, makeActors, skinToPlay, switchSide } from '../../../src/offline/orders/start';
import { SkinMgr } from '../../../src/progression/skins/SkinMgr';
import { SelectMapMgr } from '../../../src/tables/SelectMapMgr';
import { SingleSkillMgr } from '../../../src/tables/SingleSkillMgr';
import { startAfresh } from '../../../tools/headless/headless';
import { FOUR_CAMPS, ONE_ROOM, SIX_ROOMS } from '../../support/dorms';
import { play, playNext } from '../../support/play';

const { DOUBLE, DREAM, GHOST_KING, HUNTER, SINGLE } = GameModeType;
/**
 * Ids as `addNextDomeSkin` takes them. Worn, they show as skins 5 and 3; `getUseSkinGame` counts
 * from 0 and gives 4 and 2.
 */
const [FIFTH_SLEEPER, THIRD_GHOST] = [5, 203];

function lendSkins(): void {
  SkinMgr.inst.addNextDomeSkin(FIFTH_SLEEPER);
  SkinMgr.inst.addNextDomeSkin(THIRD_GHOST);
}

test.each([
  { name: 'a sleeper', mode: DOUBLE, switches: false, worn: [5, 1], lentAfter: [0, 2] },
  { name: 'a hunter', mode: HUNTER, switches: false, worn: [3, 1], lentAfter: [4, 0] },
  { name: 'one who has changed sides', mode: DOUBLE, switches: true, worn: [3, 1], lentAfter: [4, 0] },
])('$name wears a lent skin for one game, and keeps that of the other kind', ({ mode, switches, worn, lentAfter }) => {
  const screens = startAfresh(1);
  lendSkins();
  // Two games are played on the same save. The first wears the lent skin, and the second must fall
  // back to skin 1 because the loan is used up.
  const seen = [1, 2].map(() => {
    const arrange = (map: MapMgr): void => {
      // The side has to be changed first, since `skinToPlay` picks a sleeper's or a ghost's skin
      // by the side the map is on.
      if (switches) switchSide(map);
      map.setMySkin(skinToPlay(map));
    };
    const { map } = playNext(screens, SIX_ROOMS, { mode, arrange }).seconds(1.5);
    // On the ghost's side there is a `mineGhost` and its skin counts; otherwise the sleeper's
    // `skinRes` is read as a number.
    const skin = map.mineGhost?.skin ?? Number(map.mine?.skinRes);
    map.reset();
    return skin;
  });
  expect(seen).toEqual(worn);
  // The kind that was played is back at 0, while the loan of the other kind still waits. A sleeper
  // leaves [0, 2], a ghost [4, 0].
  expect([SKIN_TYPE.ROLE, SKIN_TYPE.GHOST].map((kind) => SkinMgr.inst.getUseSkinGame(kind))).toEqual(lentAfter);
});

test('a dream is played in the first skin', () => {
  startAfresh(1);
  lendSkins();
  // Both loans are waiting, so index 0 shows that this mode passes over them.
  MapMgr.inst.setGameMode(DREAM);
  makeActors(MapMgr.inst);
  expect(MapMgr.inst.mine?.skinIndex).toBe(0);
});

test('sides are changed only in the double mode, and only until the actors are made', () => {
  startAfresh(1);
  const map = MapMgr.inst;
  const afterSwitch = (): unknown => {
    switchSide(map);
    return [map.isGhostState, map.myIndex, map.ghostStartTime];
  };
  map.setGameMode(SINGLE);
  expect(afterSwitch()).toEqual([false, 0, GHOST_START_TIME]);
  map.setGameMode(DOUBLE);
  // The ghost's side has the index -1 and starts after 3; switching back restores the usual start
  // time but gives the index 1. The third switch leaves the player a ghost, and this is the state
  // that has to last below.
  expect([afterSwitch(), afterSwitch(), afterSwitch()]).toEqual([
    [true, -1, 3],
    [false, 1, GHOST_START_TIME],
    [true, -1, 3],
  ]);
  // From here on a switch changes nothing, as the actors already fit the side: a ghost of the
  // user's own, no sleeper of his, and six players.
  makeActors(map);
  expect(afterSwitch()).toEqual([true, -1, 3]);
  expect([map.mine, map.mineGhost?.isUser, map.players.length]).toEqual([undefined, true, 6]);
});

test('without a chosen row the plain map is played', () => {
  startAfresh(1);
  expect(drawMapPath()).toBe('map/map');
  SelectMapMgr.inst.setSelectMapId(BOSS_MAP_ROW);
  // The lookahead refuses exactly `map/map`, the plain path expected above. A longer name such as
  // `map/map2` would pass.
  expect(drawMapPath()).toMatch(/^map\/(?!map$)/);
});

test("at the end of the kings' countdown a player who still stands in the corridor is put to bed", () => {
  // The countdown ends between 9.5 and 11 seconds. The player is checked on both sides of it and
  // is given no order in between.
  const game = play(FOUR_CAMPS, { mode: GHOST_KING }).seconds(9.5);
  expect(game.mine.isSleep).toBe(false);
  game.seconds(1.5);
  expect(game.map.players.map((role) => role.isSleep)).toEqual([true, true, true, true]);
  // Lying in bed isn't enough: something in his room must be closed, and he must have his first
  // coins.
  expect(game.mine.room?.buildings.flat().some((building) => building.closed)).toBe(true);
  expect(game.mine.coin).toBeGreaterThanOrEqual(10);
});

test('three different special skills are offered in the order of their groups, at the levels bought', () => {
  const offered = new Set<number>();
  for (let seed = 1; seed <= 10; seed++) {
    startAfresh(seed);
    // Each group gets its own number as its level, so the list of levels has to equal the list of
    // groups.
    DataMgr.inst.setValue(Value.SPECIAL_SKILL, { 1: 1, 2: 2, 3: 3, 4: 4, 5: 5 });
    const cards = drawSpecialSkills();
    const groups = cards.map((card) => card.groupid);
    // Compares with a sorted copy without duplicates, which checks both rules at once: [2, 2, 5]
    // would become [2, 5] and fail, and so would [3, 1, 4]. Sorting as text is enough for groups
    // of one digit.
    expect(groups).toEqual([...new Set(groups)].sort());
    expect(cards.map((card) => card.level)).toEqual(groups);
    expect(cards).toHaveLength(3);
    for (const group of groups) offered.add(group);
  }
  // Over ten seeds each of the five groups has to turn up, so none is left out for good.
  expect(offered.size).toBe(5);
});

test('no video is asked for levels, nor for what pays for them, when all buildings are at their top', () => {
  const game = play(ONE_ROOM).sleep();
  const offered = (): unknown[] => {
    // A single offer is drawn by chance, so 200 of them are gathered to see which groups can come
    // up at all.
    const groups = new Set(Array.from({ length: 200 }, () => offerWaveSkills(game.map)?.forVideo.groupid));
    const { TIME_UP, UPGRADE, COIN_UP, ENERGY_UP } = SingleSkill;
    return [TIME_UP, UPGRADE, COIN_UP, ENERGY_UP].map((group) => groups.has(group));
  };
  expect(offered()).toEqual([true, true, true, true]);
  for (const building of game.mine.getAllBuildings()) while (!isAtTop(building)) building.levelUp();
  expect(offered()).toEqual([true, false, false, false]);
});

test("the game waits for a wave's card, and one card is all that it gives, in this game or the next", () => {
  const game = play(ONE_ROOM).sleep();
  const upgrades = game.heard(Evt.UPGRADE_BUILDING);
  const offer = offerWaveSkills(game.map);
  if (!offer) throw new Error('no cards');
  // A second passes and the game's time is still 0, because an open offer pauses the game.
  expect([offer.free.type, offer.forVideo.type, game.seconds(1).map.getGameTime()]).toEqual([1, 2, 0]);
  // The groups are put in by hand, so that the test doesn't hang on the draw. The second card
  // would raise buildings and thus be heard in `upgrades` if it were still accepted.
  const coins = { ...offer.free, groupid: SingleSkill.COIN_UP };
  const levels = { ...offer.forVideo, groupid: SingleSkill.UPGRADE };
  offer.take(coins);
  offer.take(levels);
  expect([game.map.isPause, SingleSkillMgr.inst.isActive(SingleSkill.COIN_UP), upgrades]).toEqual([false, true, []]);

  for (const door of RoomUtils.getRoomDoor(game.mine.room)) door.fall();
  // `TIME_UP` has to be among the 60 draws. Without it, the absence of `FIX_DOOR` could just mean
  // that nothing was offered.
  const offered = Array.from({ length: 60 }, () => offerWaveSkills(game.map)?.forVideo.groupid);
  expect([offered.includes(SingleSkill.TIME_UP), offered.includes(SingleSkill.FIX_DOOR)]).toEqual([true, false]);

  // This offer outlives its game. Taken in the next one, it must neither raise a building there
  // nor change the pause.
  const late = offerWaveSkills(game.map);
  game.map.reset();
  const next = playNext(game.screens, ONE_ROOM).sleep();
  late?.take(levels);
  expect([next.map.isPause, upgrades]).toEqual([false, []]);
});
