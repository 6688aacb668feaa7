/*
 * Checks how a game on the map runs frame by frame, how it is held and let go, how it is set up,
 * and that nothing leaks from one game into the next. The tests start a game from a drawn house
 * with play, move time on with step or seconds, and compare the state with what events and screens
 * have recorded. One map object serves successive games: reset ends the running one, and playNext
 * then begins another on the same screens. Several tests keep objects or callbacks from before the
 * reset and use them afterwards to see that they have lost their effect.
 */
import { describe, expect, test, vi } from 'vitest';
import { Def, SKIN_TYPE } from '../../../src/foundation/define/Const';
import { BUILD, GameModeType, SkillGroup, SpecialSkill } from '../../../src/foundation/define/GameDefine';
import { UI } from '../../../src/foundation/define/UIDefine';
import { EventMgr } from '../../../src/foundation/events/EventMgr';
import { Evt } from '../../../src/foundation/events/Evt';
import { EggKey, Value } from '../../../src/foundation/save/DataDefine';
import { DataMgr } from '../../../src/foundation/save/DataMgr';
import { RandUtil } from '../../../src/foundation/utils/RandUtil';
import { SkinMgr } from '../../../src/progression/skins/SkinMgr';
import { PetMgr } from '../../../src/tables/PetMgr';
import { SpecialSkillMgr } from '../../../src/tables/SpecialSkillMgr';
import { offlineMapFile } from '../../../tools/content/maps/convertMap';
import { drawnMap } from '../../../tools/content/maps/drawnMap';
import { Plan } from '../../../tools/content/maps/Plan';
import { step } from '../../../tools/headless/headless';
import { SIX_ROOMS as OPEN_HOUSE } from '../../support/dorms';
import { play, playNext, type TestGame } from '../../support/play';
import { allInBed, firstOf, ONE_ROOM, results, SIX_ROOMS } from './houses';

const { NORMAL, HUNTER, DOUBLE, DREAM, INSIDER } = GameModeType;

describe('a frame', () => {
  test('of more than a second counts as an ordinary one', () => {
    const { map } = play(ONE_ROOM);
    // A frame of exactly one second still counts in full. The next one, of two seconds, is over
    // the limit and adds only 0.016, which gives 1 + 0.016 = 1.016.
    step(1);
    step(2);
    expect(map.getGameTime()).toBe(1.016);
  });

  test('gives sleepers, pets, buildings and ghosts their turns in this order', () => {
    const game = play(ONE_ROOM, {
      arrange: () => {
        PetMgr.inst.addUnlockById(1);
        PetMgr.inst.useSkin(1);
      },
    });
    const turns: string[] = [];
    // The actors are listed in the reverse of the expected order, so the result can only come from
    // the order in which the map calls them, not from the order in which they were replaced here.
    const actors = { ghost: game.ghost, door: game.building('<'), bed: game.building('b'), pet: game.mine.pet };
    // A game without a pet would leave its entry undefined. The guard skips it, and the missing
    // name then fails the comparison below.
    for (const [name, actor] of Object.entries({ ...actors, sleeper: game.mine }))
      if (actor) actor.update = () => void turns.push(name);
    step(0.1);
    expect(turns).toEqual(['sleeper', 'pet', 'bed', 'door', 'ghost']);
  });

  test('counts down the effects over the map: one that is renewed keeps the longer time', () => {
    const game = play(ONE_ROOM);
    const shown = game.heard(Evt.SKIN_SKILL);
    // The effect is given 1, 3 and then 2 seconds. The last call must neither shorten the time to
    // 2 nor add up to 6, so the effect is still on at 2.9 and gone at 3.1. Three calls also give a
    // single "on" event, since the effect was already showing.
    for (const seconds of [1, 3, 2]) game.map.buffs.addBuff(SkillGroup.VINE_VORTEX, seconds, 'vineVortex');
    game.seconds(2.9);
    expect(shown.map(([isOn]) => isOn)).toEqual([true]);
    game.seconds(0.2);
    expect(shown.map(([isOn]) => isOn)).toEqual([true, false]);
  });
});

describe('pauses', () => {
  test('each dialog lifts only its own, and delays go on meanwhile', () => {
    const game = play(ONE_ROOM);
    const { map } = game;
    const halts = game.heard(Evt.AIRDROP_ACTION);
    const delayed = vi.fn();
    map.delay(1, delayed);
    // Pauses are kept by name. Lifting waveSkill twice must not use up the pause of doorRepair, so
    // the game time stays at 0, while the one-second delay still fires within the two seconds. The
    // event is heard just twice: when the first pause begins and when the last one ends.
    map.setPause('doorRepair', true);
    map.setPause('waveSkill', true);
    map.setPause('waveSkill', false);
    map.setPause('waveSkill', false);
    game.seconds(2);
    expect([map.isPause, map.getGameTime(), delayed.mock.calls.length]).toEqual([true, 0, 1]);
    map.setPause('doorRepair', false);
    expect([map.isRunning, halts]).toEqual([true, [[true], [false]]]);
  });

  // These two are plain flags on the map, not named pauses. The reset has to clear them, or the
  // next game would begin halted.
  test.each(['isGamePause', 'isUpgradePause'] as const)('%s holds the game, and ends with it', (pause) => {
    const game = play(ONE_ROOM);
    game.map[pause] = true;
    expect(game.seconds(1).map.getGameTime()).toBe(0);
    game.map.reset();
    expect(playNext(game.screens, ONE_ROOM).map.isRunning).toBe(true);
  });

  // Unlike the other pauses, waiting for a video outlives the reset: the video is still on the
  // screen when the next game begins. Neither the game time nor the delay moves in thirty seconds,
  // and both start from zero once the wait is over.
  test('a video holds the delays too, and the next game if that begins meanwhile', () => {
    const game = play(ONE_ROOM);
    game.map.waitForVideo(true);
    game.map.reset();
    const { map } = playNext(game.screens, ONE_ROOM);
    const delayed = vi.fn();
    map.delay(1, delayed);
    game.seconds(30);
    expect([map.getGameTime(), delayed.mock.calls.length]).toEqual([0, 0]);
    map.waitForVideo(false);
    game.seconds(2);
    expect([map.getGameTime() > 1, delayed.mock.calls.length]).toEqual([true, 1]);
  });

  test('a game that two have stopped goes on when both have let go, however often one does', () => {
    const { map } = play(ONE_ROOM);
    // Each call of stopPlay returns its own release. Calling the first release twice must count
    // once, otherwise it would also undo the second stop and the game would run behind the open
    // pause screen.
    const [find, pauseScreen] = [map.stopPlay(), map.stopPlay()];
    find();
    find();
    expect(map.isPlay).toBe(false);
    pauseScreen();
    expect(map.isPlay).toBe(true);
  });

  test('a find that comes with the winning blow does not bring the game back', () => {
    const game = play(SIX_ROOMS, { mode: NORMAL });
    let closeFind = (): void => {};
    // The stop is taken inside the death event, while the blow is still being dealt. Its release
    // comes when the game has already been won, and must not set isPlay to true again.
    EventMgr.inst.on(Evt.GHOST_DEAD, () => {
      closeFind = game.map.stopPlay();
    });
    game.ghost.subHP(Infinity);
    closeFind();
    expect([game.map.isPlay, results(game)]).toEqual([false, [true]]);
  });

  test('a dialog of the last game does not start one that somebody else has stopped', () => {
    const { map, screens } = play(ONE_ROOM);
    // This release belongs to the game before the reset. The new game has one stop of its own, so
    // a release that merely lowered a shared count would set it going.
    const late = map.stopPlay();
    map.reset();
    playNext(screens, ONE_ROOM).map.stopPlay();
    late();
    expect(map.isPlay).toBe(false);
  });
});

describe('setting up', () => {
  test('everybody gets a start cell of his own, and the ghost a home', () => {
    const game = play(SIX_ROOMS, { mode: NORMAL });
    const { map } = game;
    expect(map.players.map((role) => map.cellOf(role))).toEqual(map.roleStartPoses.slice(0, 6));
    // The cells are turned into strings because a Set compares objects by identity, and two equal
    // cells would pass as different. There are nine start cells for six sleepers, and the sleepers
    // take the first six in order.
    expect(new Set(map.roleStartPoses.map(({ x, y }) => `${x},${y}`)).size).toBe(9);
    expect([map.cellOf(game.ghost), map.players.indexOf(game.mine)]).toEqual([game.cell('g'), 1]);
  });

  test('a lent skin is seen in the game, but a dream shows the worn one', () => {
    const skins = SkinMgr.inst;
    const inLentSkin = (mode: GameModeType): string =>
      play(ONE_ROOM, {
        mode,
        // The skin has to be set before the game builds the sleeper. The lent one has index 3; a
        // dream is given index 0 instead, so the two pictures must be those of 3 and 0.
        arrange: (map) => {
          skins.addNextDomeSkin(skins.getCfgByIndex(SKIN_TYPE.ROLE, 3)?.id ?? 0);
          map.setMySkin(map.traits.isDream ? 0 : skins.getUseSkinGame(SKIN_TYPE.ROLE));
        },
      }).mine.skinRes;
    const pictures = [inLentSkin(NORMAL), inLentSkin(DREAM)];
    expect(pictures).toEqual([3, 0].map((index) => skins.getSkinResIndex(SKIN_TYPE.ROLE, index)));
  });

  // Skins are counted from zero, so 6 is the seventh. Only the draws are repeated, not the whole
  // game, and a draw counts when the list holds a single ghost with skin 9. With one digit of
  // precision the share may lie less than 0.05 away from 0.53, wide enough for the scatter of 1000
  // draws.
  test('in the double mode the seventh sleeper meets the ninth ghost about half of the time', () => {
    const { map } = play(SIX_ROOMS, { mode: DOUBLE, arrange: (map) => map.setMySkin(6) });
    const met = Array.from({ length: 1000 }, () => {
      map.randGhost();
      return map.ghostList.map(({ skin }) => skin).join();
    }).filter((skins) => skins === '9');
    expect(met.length / 1000).toBeCloseTo(0.53, 1);
  });

  test("the hunter's speed is used up by one game", () => {
    // The saved value is taken back to 0 as the game starts, and the map remembers the speed for
    // this game. Drawing the ghost again must not lose it, while the reset must.
    const { map } = play(SIX_ROOMS, { mode: HUNTER, arrange: () => DataMgr.inst.setValue(Value.Egg, EggKey.crazy, 1) });
    expect([map.hunterEggSpeedUp, DataMgr.inst.getValue(Value.Egg, EggKey.crazy)]).toEqual([true, 0]);
    map.randGhost();
    expect(map.hunterEggSpeedUp).toBe(true);
    map.reset();
    expect(map.hunterEggSpeedUp).toBe(false);
  });
});

describe('one game after another', () => {
  // Takes a snapshot in plain values rather than in live objects, so that the first game's result
  // stays as it was while later games change the map.
  function twoMinutes(game: TestGame): unknown {
    const { map } = allInBed(game).seconds(120);
    return [
      map.players.map(({ name, coin, energy, isKilled }) => [name, coin, energy, isKilled]),
      map.ghostList.map(({ x, y, hp, lv }) => [x, y, hp, lv]),
      map.getBuildingAll().map(({ x, y, hp, config }) => [x, y, hp, config.id]),
      map.getGameTime(),
    ];
  }

  test('a seed gives the same game, whatever was played and left unfinished before', () => {
    const fresh = twoMinutes(play(OPEN_HOUSE, { mode: DOUBLE, seed: 5 }));
    const before = allInBed(play(OPEN_HOUSE, { mode: INSIDER }));
    const { map, screens } = before;
    // From here on the game is made as untidy as possible: buildings, deaths, skills, waiting
    // ghosts and a pause. No time passes between the last calls and the reset, so their unfinished
    // work is still pending when the game is dropped.
    before.build(firstOf(BUILD.GUILLOTINE), before.mine.room?.cells[0]);
    before.build(firstOf(BUILD.CATAPULT), before.mine.room?.cells[1]);
    for (const role of map.players) if (!role.isUser) map.playerDead(role);
    for (const skill of [SkillGroup.RED_HAT, SkillGroup.SNOW, SkillGroup.BEAR_SPIRIT])
      map.actions.useSkillPublic(skill);
    SpecialSkillMgr.inst.useSpecialSkill(SpecialSkill.MAKE_MONEY);
    for (let i = 0; i < 3; i++) map.addGhost();
    map.setPause('airdrop', true);
    map.reset();
    // The untidy game has drawn from the generator, and playNext is given no seed here. The seed
    // must therefore be set after the reset and before the next game draws its first number.
    RandUtil.seed = 5;
    expect(twoMinutes(playNext(screens, OPEN_HOUSE, { mode: DOUBLE }))).toEqual(fresh);
  });

  test('delays, sleepers, ghosts and buildings of the old game do nothing to the new one', () => {
    const old = play(ONE_ROOM, { mode: NORMAL }).sleep();
    const { map, mine, ghost } = old;
    const [door, bed] = [old.building('<'), old.building('b')];
    const delayed = vi.fn();
    map.delay(1, delayed);
    map.reset();
    const game = playNext(old.screens, ONE_ROOM, { mode: NORMAL }).sleep();
    // The listeners are added when the new game is already running, so anything they hear comes
    // from the old objects being used below.
    const events = [Evt.UPGRADE_BUILDING, Evt.DESTROY_BUIDING, Evt.GHOST_DEAD, Evt.PLAYER_DEAD] as const;
    const heard = events.map((event) => game.heard(event));
    map.upgradeBuilding(door);
    map.doors.dealDoorBuilding(door, false);
    door.subHP(Infinity);
    bed.destroy();
    ghost.subHP(Infinity);
    mine.subHP(Infinity);
    game.seconds(2);
    expect([heard.flat(), game.screens.opened, delayed.mock.calls]).toEqual([[], [], []]);
    // Both games use the same drawing, so the old door has the coordinates of the new one. If an
    // old object still reached the map, the new door would stand open or the new bed would have
    // lost its sleeper.
    expect([game.building('b').role, map.isWall(door.x, door.y)]).toEqual([game.mine, true]);
  });

  test('a game that is left in the middle of a death has no results, and the next one has not ended', () => {
    const old = play(ONE_ROOM, { mode: NORMAL }).sleep();
    // The reset happens inside the death event, so the rest of the death is carried out on a map
    // that has no game any more. It must neither mark the next game as ended nor open a screen.
    EventMgr.inst.once(Evt.PLAYER_DEAD, () => old.map.reset());
    old.building('b').destroy();
    const { map } = playNext(old.screens, ONE_ROOM);
    expect([map.hasEnded, old.screens.opened.map(({ key }) => UI[key])]).toEqual([false, []]);
  });

  test('a map and a start that come after the game was called off leave no trace', () => {
    const { map, screens } = play(ONE_ROOM);
    map.reset();
    // The late map has six rooms, the next game only one. Anything kept from it would show as more
    // buildings than the one bed and the one door.
    map.init(offlineMapFile(new Plan(drawnMap(SIX_ROOMS))));
    map.startGame();
    expect([map.gameMode, map.isPlay]).toEqual([Def.INVALID, false]);
    const game = playNext(screens, ONE_ROOM);
    expect([map.isPlay, map.getBuildingAll()]).toEqual([true, [game.building('b'), game.building('<')]]);
  });
});
