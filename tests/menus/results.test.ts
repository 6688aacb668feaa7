/*
 * Plays games of several modes to a forced end and checks what the results show, which dialogs
 * follow them and what is paid. start opens the menu and adds helpers to it: finish closes old
 * views, starts a game, ends it through the map's rules and waits until the next dialog has had
 * its time. After that the tests read the screens, the texts and the balances, or go on by
 * tapping. The waits depend on each other, because the results, the time to read them and the
 * dialog above them come one after the other.
 */
import { expect, test, vi } from 'vitest';
import type { BaseConfig } from '../../src/foundation/channels/BaseConfig';
import { Channel } from '../../src/foundation/channels/Channel';
import { ACTION_TYPE } from '../../src/foundation/define/Const';
import { DREAM_GHOST_FIND, ItemId, RED_HAT_FIND } from '../../src/foundation/define/GameDefine';
import { Lg } from '../../src/foundation/define/Language';
import { UI } from '../../src/foundation/define/UIDefine';
import { Evt } from '../../src/foundation/events/Evt';
import { Value } from '../../src/foundation/save/DataDefine';
import type { GradeConfig } from '../../src/progression/grade/GradeMgr';
import { onChannel } from '../support/onChannel';
import { partOf, picturesIn, textsIn } from '../support/reading';
import { openMenu, useMenuTests } from './menu';

useMenuTests();

const BOSS_MAP = 5;
const SPROUT_PIECE = 1001;
const COINS_SHOWN = '#band/labNum';
/** The last blow is seen, then the results can be read, and then comes what lies over them. */
const UNTIL_RESULTS = 1.9;
const UNTIL_READ = 1.6;
/**
 * Goes to openMenu as the save that the program starts from, like the save that is read back from
 * localStorage further down.
 */
const NOTHING_TO_SUGGEST = { [Value.GUIDE_DOUBLE_PLAYER]: 1, [Value.GUIDE_1V1_PLAYER]: 1, [Value.GUIDE_EGG]: 1 };

/**
 * Fields in `app` are spread after DELAY_SHOW_CLOSE, so a test can override that too. The spy on
 * setSprite lets the calls through: pictures are still set, and pictureOf can look them up
 * afterwards.
 */
async function start(app?: Partial<BaseConfig>) {
  const menu = await openMenu(NOTHING_TO_SUGGEST, { app: { DELAY_SHOW_CLOSE: false, ...app } });
  const { quickStart } = await import('../../src/offline_scene/quickStart');
  const map = menu.MapMgr.inst;
  const pictures = vi.spyOn(menu.LoadMgr.inst, 'setSprite');
  const play = async (mode: string, variant?: number): Promise<void> => {
    // The promise is dropped on purpose, since a game counts as begun when map.hasStarted says so,
    // and that is what the next line waits for.
    void quickStart(mode, variant);
    await menu.until(() => map.hasStarted);
    await menu.wait(1);
  };
  return {
    ...menu,
    map,
    play,
    /** Plays a game and ends it at once, in this wave. */
    async finish(mode: string, isWin: boolean, { variant = 1, wave = 1 } = {}): Promise<void> {
      // Runs over a copy, because closing a view can change the list of records. Without this
      // step, views of the last game would still be in screens() after this one.
      for (const key of [...menu.ViewMgr.inst.getShowRecords()]) menu.ViewMgr.inst.close(key);
      await play(mode, variant);
      // Has to come after play, as it changes the waves of the game that is running, and before
      // the end, which pays by the wave.
      map.waves.singleLevel = wave;
      // Emptied in place, because the tests hold this same array. From here on it tells what came
      // after the end of this game, both views and words.
      menu.heard.length = 0;
      map.rules.end(isWin ? 'won' : 'lost');
      // Together the three waits are 3.6 seconds: 1.9 until the results, 1.6 to read them and a
      // tenth for the dialog that follows.
      await menu.wait(UNTIL_RESULTS);
      await menu.wait(UNTIL_READ);
      await menu.wait(0.1);
    },
    async leaveGrade(): Promise<void> {
      await menu.wait(1);
      await menu.tap('GradeView/btnConfirm');
    },
    // A node can be given several pictures in turn, so the last call counts. The result is
    // undefined if the node got none.
    pictureOf: (name: string) => pictures.mock.calls.findLast(([node]) => node?.name === name)?.[2],
    shows: (name: string) => Boolean(menu.game.node(name)?.live),
    coins: () => menu.GameMgr.inst.getCurrentProp().coin,
    pieces: () => menu.DataMgr.inst.getValue(Value.SKIN_PIECE, SPROUT_PIECE) ?? 0,
  };
}

test('the results tell how each mode ended, and the coins that they show are paid on the way to the menu', async () => {
  const { leaveGrade, finish, pictureOf, shows, text, heard, tap, coins, screens, map } = await start();
  const [sleeper, ghost] = ['role/1/cheering', 'images/head'];
  // A row holds the mode, whether it is won, the title, the picture of the winning side and
  // whether the player is told that he is out.
  for (const [mode, isWin, title, winner, isOut] of [
    ['double', true, 'win', sleeper, false],
    ['double', false, 'lose', ghost, true],
    ['hunter', true, 'hunterWin', ghost, false],
    ['hunter', false, 'hunterLose', sleeper, false],
    ['insider', false, 'insiderLose', ghost, true],
    ['king', true, 'kingWin', sleeper, false],
  ] as const) {
    await finish(mode, isWin);
    // Read while the results are still open, since the band goes away with them.
    const shown = Number(text(COINS_SHOWN));
    expect([pictureOf('imgTitle'), pictureOf('imgHand'), shows('figure0')], mode).toEqual([title, winner, false]);
    expect(heard.includes('玩家：我已被淘汰！'), mode).toBe(isOut);
    expect(isWin ? shown >= 40 && shown <= 50 : shown >= 10 && shown <= 15, `${shown} coins`).toBe(true);
    expect([screens(), map.hasStarted]).toEqual([['RESULTS_VIEW', 'GRADE'], false]);

    // The loop stays in one program, so coins pile up from mode to mode and the difference is what
    // matters. It equals the number on the band just if nothing was paid before btnGet was tapped.
    const before = coins();
    await leaveGrade();
    await tap('layout/btnGet');
    expect([coins() - before, screens()]).toEqual([shown, ['MAIN_VIEW']]);
  }
});

// A row holds the mode, its variant, the way it ends, the pieces of the boss and the skins found.
test.each([
  ['single', BOSS_MAP, 'won', 5, []],
  ['dream', 1, 'won', 0, [RED_HAT_FIND]],
  ['dream2', 1, 'dreamEnding', 0, [DREAM_GHOST_FIND]],
] as const)(
  'who closes %s at its last blow finds all that it has earned at the next start, once',
  async (mode, variant, ending, pieces, finds) => {
    const { play, map, wait, DataMgr } = await start();
    await play(mode, variant);
    map.rules.end(ending);
    // A tenth of a second after the end the results are still far off, so the earnings must be in
    // the save without any screen having shown them.
    await wait(0.1);
    DataMgr.inst.onHide();
    const found = [];
    // The first start has to find the earnings, and the second has to find the same amount. A debt
    // that is paid but not struck off would make the second number larger.
    for (let starts = 0; starts < 2; starts++) {
      const { DataMgr: next } = await openMenu(JSON.parse(localStorage.getItem('tekrpulo') ?? ''));
      found.push(next.inst.getValue(Value.CURRENCY)?.coin);
      expect(next.inst.getValue(Value.GRADE).exp).toBe(found[0]);
      expect(next.inst.getValue(Value.SKIN_PIECE, SPROUT_PIECE) ?? 0).toBe(pieces);
      expect(next.inst.getValue(Value.SKIN).unlockFind).toEqual(finds);
      next.inst.onHide();
    }
    // Says two things at once: the coins are a number, and both starts found the same. Comparing
    // the two alone would also accept undefined twice.
    expect([found[0], found[0]]).toEqual([expect.any(Number), found[1]]);
  },
);

test('on a slow phone, too, the word that the player is out is read before the next dialog lies over it', async () => {
  const { play, map, wait, heard, screens, Node } = await start();
  let results: InstanceType<typeof Node> | undefined;
  // Plays the slow phone. With wholeUntil at Infinity the results count as not yet shown in full,
  // until the test sets it to null. It is a plain function, not an arrow, because it needs the
  // node as `this`.
  vi.spyOn(Node.prototype, 'showWhole').mockImplementation(function (this: InstanceType<typeof Node>) {
    if (this.name !== 'ResultsView') return;
    results = this;
    this.wholeUntil = Infinity;
  });
  await play('double');
  map.rules.end('lost');
  await wait(UNTIL_RESULTS);
  // Four more seconds are well beyond the 1.6 that reading takes, so a clock that started with the
  // screen itself would have let the word and the dialog through.
  for (let second = 0; second < 4; second++) await wait(1);
  expect([screens(), heard.includes(Lg.RESULT.ELIMINATED)]).toEqual([['RESULTS_VIEW'], false]);
  if (results) results.wholeUntil = null;
  await wait(0.1);
  await wait(1);
  expect([screens(), heard.includes(Lg.RESULT.ELIMINATED)]).toEqual([['RESULTS_VIEW'], true]);
  // Now the time to read has begun with the release: after 1.1 seconds the word is out but no
  // dialog has come, after 2.1 the 1.6 are over and the grade lies on top.
  await wait(1);
  expect(screens()).toEqual(['RESULTS_VIEW', 'GRADE']);
});

test('coins that another tab has paid meanwhile are not paid again', async () => {
  const { finish, text, coins, tap, leaveGrade } = await start();
  await finish('double', true);
  const { payOwedCoins } = await import('../../src/app/purse');
  // Added up before the payment below, which takes the part of the other tab. The tap on btnGet
  // then has to close the results without adding anything.
  const total = coins() + Number(text(COINS_SHOWN));
  payOwedCoins();
  await leaveGrade();
  await tap('layout/btnGet');
  expect(coins()).toBe(total);
});

test('a lost night names the ghost that stood at the bed, and a won one crosses out who was eaten', async () => {
  const { play, map, game, wait, text, shows, SkinMgr } = await start();
  const { SKIN_TYPE } = await import('../../src/foundation/define/Const');
  // Stops after 2.4 seconds, when the results are there but the 1.6 seconds for reading them
  // aren't over, so no dialog lies above them yet.
  const end = async (ending: 'won' | 'lost'): Promise<void> => {
    map.rules.end(ending);
    await wait(UNTIL_RESULTS);
    await wait(0.5);
  };
  await play('double');
  const [culprit] = map.ghostList;
  // Skins count from 1 and this index from 0, so skin 3 is looked up at 2.
  const name = SkinMgr.inst.getCfgByIndex(SKIN_TYPE.GHOST, Number(culprit?.skin) - 1)?.name;
  const head = `head/boss_${culprit?.skin}`;
  await end('lost');
  expect(textsIn(game.node('ResultsView/face') ?? game.node('face'))).toEqual(['元凶', name]);
  expect([picturesIn(game.node('imgFace')), text('#band/labContent')]).toEqual([[head], '安慰奖励']);
  const signs = ['won', 'dawnSky', 'lost', 'nightSky'];
  // Filtering the four names tells at once which signs show and which don't, so a sign of the
  // wrong ending is noticed as well.
  expect(signs.filter(shows)).toEqual(['lost', 'nightSky']);

  await play('double');
  // Marks the players at places 2 and 4 as eaten and the others as not. The same list is compared
  // with the crosses further down, so a cross at the wrong place fails.
  const eaten = map.players.map((_, place) => place === 2 || place === 4);
  for (const [place, isKilled] of eaten.entries()) Object.assign(map.players[place] ?? {}, { isKilled });
  // Taken while this game still runs, so the expected heads don't depend on what its end does to
  // the players.
  const heads = map.players.map(({ skinRes }) => `head/${skinRes}`);
  await end('won');
  const shown = partOf(game.node('ResultsView'), 'sleepers')?.children.filter(({ active }) => active) ?? [];
  expect(shown.map((sleeper) => picturesIn(sleeper.child('icon')))).toEqual(heads.map((each) => [each]));
  expect(shown.map((sleeper) => partOf(sleeper, 'dead') !== undefined)).toEqual(eaten);
  expect(partOf(game.node('ResultsView'), 'face')).toBeUndefined();
  expect(signs.filter(shows)).toEqual(['won', 'dawnSky']);
});

test('on a lost night its ghost dances, without its double and without the ghost of the night before', async () => {
  const { game, play, map, shows, wait } = await start();
  // Beside the skin stands what ghost0 and ghost1 should show: for skin 2 the first is hidden, for
  // skin 3 the second. Both rounds run in one program, so the second also meets what the first has
  // left.
  for (const [skin, others] of [
    [2, [false, true]],
    [3, [true, false]],
  ] as const) {
    await play('double');
    // All ghosts get the same skin, so it doesn't matter which of them is named as the one at the
    // bed. Both fields have to agree: skin 3 goes with skinIndex 2.
    for (const ghost of map.ghostList) Object.assign(ghost, { skinIndex: skin - 1, skin });
    map.rules.end('lost');
    await wait(UNTIL_RESULTS);
    await wait(0.5);
    expect([shows('ghost0'), shows('ghost1')]).toEqual(others);
    // The whole list of children is compared, so a boss2 left over from the first night would fail
    // the second.
    expect(game.node('dancer')?.children.map(({ name }) => name)).toEqual([`boss${skin}`]);
  }
});

test('nobody who was eaten cheers beside the winner', async () => {
  const { play, map, shows, wait } = await start();
  await play('hunter');
  // In this mode a lost game is the sleepers' win. With everybody but the first player eaten, a
  // single friend is left to cheer.
  for (const eaten of map.players.slice(1)) Object.assign(eaten, { isKilled: true });
  map.rules.end('lost');
  await wait(UNTIL_RESULTS);
  await wait(0.5);
  expect([shows('friend0'), shows('friend1')]).toEqual([true, false]);
});

test('a game of waves pays by the wave reached, and the tutorial leads to no grade but on to the next guide', async () => {
  const { game, play, finish, text, screens, pictureOf, GhostMgr, GuideMgr } = await start();
  await play('single');
  // The configs count from 0, so wave 30 is paid by number 29.
  const pay = GhostMgr.inst.getSingleLevelConfig(29)?.end_num;
  await finish('single', false, { wave: 30 });
  expect([text(COINS_SHOWN), pictureOf('imgTitle')]).toEqual([String(pay), 'lose']);
  // Four texts are two pairs of caption and value: the wave reached, then the ghosts beaten.
  expect(textsIn(game.node('figures')).slice(0, 4)).toEqual(['通过关数', '30', '击败噬眠者数量', '0']);

  GuideMgr.inst.setState(1);
  await finish('guide', true);
  expect([screens(), GuideMgr.inst.getState()]).toEqual([['RESULTS_VIEW'], 2]);
});

test('a share that succeeds pays three times, but not after the plain coins were taken', async () => {
  const { leaveGrade, finish, play, tap, text, coins, screens, App } = await start();
  const { ShareMgr } = await import('../../src/platform/share/ShareMgr');
  vi.spyOn(App, 'REALLY_SHARE', 'get').mockReturnValue(true);
  // The share does nothing by itself. Its second argument is the callback, which `answer` calls
  // later, so the test decides when and how the share ends.
  const share = vi.spyOn(ShareMgr.inst, 'sysReallyShare').mockImplementation(() => {});
  const answer = (shared: boolean) => share.mock.lastCall?.[1](shared);
  const beginShare = async (): Promise<number> => {
    await finish('double', true);
    await leaveGrade();
    await tap('choices/btnShareGet');
    return Number(text(COINS_SHOWN));
  };

  const first = await beginShare();
  answer(false);
  // A share that fails pays nothing and leaves the results open, so the player can try again, as
  // the next tap does.
  expect([coins(), screens()]).toEqual([0, ['RESULTS_VIEW']]);
  await tap('choices/btnShareGet');
  answer(true);
  expect([coins(), screens()]).toEqual([3 * first, ['MAIN_VIEW']]);

  // Here the plain coins are taken while the share is still open, and a new game begins. The late
  // answer must neither pay again nor open a screen over that game.
  const second = await beginShare();
  await tap('layout/btnGet');
  await play('double');
  answer(true);
  expect([coins(), screens()]).toEqual([3 * first + second, []]);
});

test('the boss map pays its pieces once, doubled by a video, before the grade', async () => {
  const { game, leaveGrade, play, finish, tap, endVideo, pieces, screens, heard, text, map } = await start();
  await finish('single', false, { variant: BOSS_MAP, wave: 1 });
  expect(screens()).toEqual(['RESULTS_VIEW', 'GRADE']);
  await finish('single', false, { variant: BOSS_MAP, wave: 24 });
  expect(text('GetPieceView/labNum')).toBe('x1');
  expect(picturesIn(partOf(game.node('GetPieceView'), 'imgPiece'))).toEqual([`${SPROUT_PIECE}`]);
  // As many as the game has shown when it ended, just before the next one.
  await play('single', BOSS_MAP);
  const { playedGame } = await import('../../src/game_scene/PlayedGame');
  // Sets the wave in the running game and reads how many pieces the game itself shows as earned
  // there.
  const earnedIn = (wave: number): number => {
    map.waves.singleLevel = wave;
    return playedGame.bossWave?.reward.curNum ?? 0;
  };
  let last = 1;
  // Stops at the last wave that earns nothing. If wave 10 were the first to bring a piece, this
  // would end at 9.
  while (!earnedIn(last + 1)) last++;
  await finish('single', false, { variant: BOSS_MAP, wave: last });
  expect(screens()).toEqual(['RESULTS_VIEW', 'GRADE']);

  const before = pieces();
  await finish('single', true, { variant: BOSS_MAP });
  await tap('GetPieceView/btnDouble');
  // The video was broken off, so the dialog stays and the offer can be taken up once more.
  await endVideo(false);
  // He has them already, and now as many once more.
  expect([pieces() - before, screens()]).toEqual([5, ['RESULTS_VIEW', 'GET_PIECE']]);
  await tap('GetPieceView/btnDouble');
  await endVideo(true);
  expect([pieces() - before, screens()]).toEqual([10, ['RESULTS_VIEW', 'GRADE']]);

  // The second win brings 15 in all. Here the pieces are taken before the video ends, and its five
  // still have to arrive, which makes 20, announced by a word since the dialog is gone.
  await finish('single', true, { variant: BOSS_MAP });
  await tap('GetPieceView/btnDouble');
  await tap('GetPieceView/btnGet');
  await leaveGrade();
  await endVideo(true);
  expect([pieces() - before, heard]).toEqual([20, ['RESULTS_VIEW', 'GET_PIECE', 'GRADE', Lg.AD.REWARD_CAME]]);
});

test('more pieces are offered for a video only as long as they can raise the skin', async () => {
  const { finish, tap, game, screens, shows, pieces, SkinMgr } = await start();
  const seen = [];
  // What his skin takes on its way to the top, but for one piece, and then all of it. The boss brings five.
  for (const held of [59, 60]) {
    // The boss's five are left out, so that he brings the count to exactly `held`: from nothing,
    // 59 - 5 - 0 = 54 are added. With 59 held, the second round gives 60 - 5 - 59 = -4, so the
    // number can be negative.
    SkinMgr.inst.addPieces(SPROUT_PIECE, held - 5 - pieces());
    await finish('single', true, { variant: BOSS_MAP });
    // Noted while the dialog is open, because the tap on the next line closes it.
    seen.push({ isOffered: shows('btnDouble'), y: game.node('GetPieceView/btnGet')?.y ?? 0 });
    await tap('GetPieceView/btnGet');
    expect(screens().at(-1)).toBe('GRADE');
  }
  const [lacking, complete] = seen;
  expect([lacking?.isOffered, complete?.isOffered]).toEqual([true, false]);
  // The other button takes its place.
  expect(complete?.y).toBeGreaterThan(Number(lacking?.y));
});

test('the first win in the first dream finds a skin', async () => {
  const { finish, tap, screens, SkinMgr } = await start();
  await finish('dream', false);
  expect(screens()).toEqual(['RESULTS_VIEW', 'GRADE']);
  await finish('dream', true);
  // The skin's dialog comes between the results and the grade, and the skin already counts as
  // found while it is open.
  expect([screens(), SkinMgr.inst.hasUnlockFindById(RED_HAT_FIND)]).toEqual([['RESULTS_VIEW', 'SKIN_EGG'], true]);
  await tap('SkinEggView/btnOnce');
  expect(screens()).toEqual(['RESULTS_VIEW', 'GRADE']);
  // A second win has nothing new to find, so the grade follows the results directly again.
  await finish('dream', true);
  expect(screens()).toEqual(['RESULTS_VIEW', 'GRADE']);
});

test('where games are recorded, the rewards of the game that was reset wait for the share dialog', async () => {
  const { finish, wait, tap, text, screens, coins, App, GameMgr } = await start();
  vi.spyOn(App, 'RECORD', 'get').mockReturnValue(true);
  await finish('single', true, { variant: BOSS_MAP });
  expect(screens()).toEqual(['RESULTS_VIEW', 'SHARE_VIEW']);

  // The report's callback is held back, so the coins for sharing can be checked apart from the
  // pieces.
  const share = vi.spyOn(GameMgr.inst, 'shareReport').mockImplementation(() => {});
  Object.assign(App, onChannel(Channel.BYTE));
  await tap('#panel/btnShare');
  // The pieces come only after the share dialog is gone and the time for reading has passed once
  // more.
  await wait(UNTIL_READ);
  await wait(0.1);
  expect([screens(), text('GetPieceView/labNum'), coins()]).toEqual([['RESULTS_VIEW', 'GET_PIECE'], 'x5', 0]);
  // Plays the answer of the report. The coins were 0 a line earlier, so the 100 come from this
  // answer alone.
  share.mock.lastCall?.[1]?.(undefined, true);
  expect(coins()).toBe(100);
});

test('where games are recorded, nothing follows a player who has left the results at once into his next game', async () => {
  const { play, map, wait, tap, screens, App, ViewMgr } = await start();
  vi.spyOn(App, 'RECORD', 'get').mockReturnValue(true);
  await play('double');
  map.rules.end('won');
  await wait(UNTIL_RESULTS);
  // That is 2.2 seconds after the end: the results are there, but the time for reading them isn't
  // over, so what follows them is still to come when the player leaves.
  await wait(0.3);
  await tap('layout/btnGet');
  expect(screens()).toEqual(['MAIN_VIEW', 'SHARE_VIEW']);
  ViewMgr.inst.getView(UI.SHARE_VIEW)?.onClose();
  await play('double');
  // Longer than the 1.6 seconds for reading, so a dialog still waiting from the last game would
  // have come up by now.
  await wait(2);
  expect([screens(), map.hasStarted]).toEqual([[], true]);
});

test('a pause holds the game until it goes on, is given up, or turns out to be over', async () => {
  const { play, tap, wait, map, screens, coins, AudioMgr } = await start();
  const heard: string[] = [];
  // The real method gives back a function that lets the sounds go on, and so does this one. The
  // list then tells that both happened, and in which order.
  vi.spyOn(AudioMgr.inst, 'pauseAllEffects').mockImplementation(() => {
    heard.push('silence');
    return () => heard.push('the game');
  });
  await play('double');
  await tap('HudButtons/btnClose');
  const stoppedAt = map.getGameTime();
  await wait(2);
  expect(map.getGameTime()).toBe(stoppedAt);
  await tap('btnContinue');
  expect(map.getGameTime()).toBeGreaterThan(stoppedAt);
  expect(heard).toEqual(['silence', 'the game']);

  await tap('HudButtons/btnClose');
  // A second hold on the game beside the pause dialog. Continuing lifts just the dialog's own
  // hold, so the game must stand still until closeFind is called.
  const closeFind = map.stopPlay();
  await tap('btnContinue');
  expect(map.isPlay).toBe(false);
  closeFind();

  await tap('HudButtons/btnClose');
  await tap('btnMain');
  expect([screens(), map.hasStarted, coins()]).toEqual([['MAIN_VIEW'], false, 0]);

  await play('double');
  await tap('HudButtons/btnClose');
  // The game ends behind the open pause dialog. That dialog has to go by itself, and the results
  // come after their usual time.
  map.rules.end('lost');
  await wait(0.1);
  expect(screens()).toEqual([]);
  await wait(UNTIL_RESULTS);
  await wait(0.5);
  expect(screens()).toEqual(['RESULTS_VIEW']);
});

test('the grade takes its gain at once, and then shows the way to the new level', async () => {
  const { ViewMgr, GradeMgr, game, wait, text, shows, pictureOf } = await start();
  const grades = GradeMgr.inst;
  // Closes the view first, since it may still be running from the last opening. With exp at 0 the
  // whole way up comes from `gain`.
  const open = async (level: number, gain: number, seconds: number): Promise<void> => {
    ViewMgr.inst.close(UI.GRADE);
    grades.setLevel(level);
    grades.setExp(0);
    ViewMgr.inst.show(UI.GRADE, gain);
    await wait(seconds);
  };
  // Gives emblem, name, lit stars or number, and progress, in the order of lookOf followed by
  // progress. A label that isn't shown gives false.
  const seen = () => [
    pictureOf('imgEmblem'),
    text('#grade/labName'),
    shows('#grade/stars')
      ? game.node('#grade/stars')?.children.filter((star) => star.child('_lit')?.opacity === 255).length
      : text('labNumber'),
    shows('labProgress') && text('labProgress'),
  ];
  // Sums what the levels from `from` up to but without `to` ask for: needed(4, 6) is level 4 plus
  // level 5, and equal levels give 0.
  const needed = (from: number, to: number): number =>
    from < to ? (grades.getCfgById(from)?.num ?? 0) + needed(from + 1, to) : 0;
  const progress = (exp: number, level: number): string => `进度${exp}/${needed(level, level + 1)}`;
  /** Its emblem, its name, and its stars or its number. */
  const lookOf = (level: number): unknown[] => {
    const { gradegroup, name, type, show } = grades.getCfgById(level) as GradeConfig;
    return [`gradeIcon/icon_${gradegroup}`, name, type === 1 ? Number(show) : String(show)];
  };
  let top = 1;
  while (!grades.isMax(top)) top++;

  // The gain pays for levels 4 to 11 and leaves 7. GradeMgr must stand at level 12 at once, while
  // the screen, a tenth of a second old, still shows level 4.
  await open(4, needed(4, 12) + 7, 0.1);
  expect(grades.getInfo()).toEqual({ level: 12, exp: 7 });
  expect([...seen().slice(0, 3), shows('btnHelp')]).toEqual([...lookOf(4), false]);
  await wait(13);
  expect(seen()).toEqual([...lookOf(12), progress(7, 12)]);

  // Five stars need no second landing, so the number is there two seconds after the grade has come.
  await open(30, needed(30, 31), 4);
  expect(seen()).toEqual([...lookOf(31), progress(0, 31)]);
  // Far more than the last step needs: the level has to stop at the top, where no progress is
  // shown.
  await open(top - 1, 100_000, 5);
  expect(seen()).toEqual([...lookOf(top), false]);

  // What was cut short doesn't go on in the next opening.
  await open(4, needed(4, 12), 4);
  // The opening before was cut off after four seconds on its way to level 12. Eleven more seconds
  // give its leftover steps time to show, and level 1 must still stand there untouched.
  await open(1, 0, 11);
  expect([...seen(), shows('btnHelp'), shows('labNumber')]).toEqual([...lookOf(1), progress(0, 1), true, false]);
});

test('the second dream ends in two pictures, each with its button when it has faded in', async () => {
  const { ViewMgr, EventMgr, wait, tap, shows, screens } = await start();
  const found = vi.fn();
  EventMgr.inst.on(Evt.TWIN_FLOWER, found, found);
  const seen = () => ['sprImg1', 'sprImg2', 'btnGo', 'btnEnd'].filter((name) => shows(`ResultAniView/${name}`));
  ViewMgr.inst.show(UI.RESULT_ANI_VIEW);
  // After 2.5 seconds the picture stands without its button, and a second later the button can be
  // tapped. The second picture repeats this order.
  await wait(2.5);
  expect(seen()).toEqual(['sprImg1']);
  await wait(1);
  await tap('ResultAniView/btnGo', 2.5);
  expect(seen()).toEqual(['sprImg2']);
  await wait(1);
  await tap('ResultAniView/btnEnd');
  expect([found.mock.calls, screens()]).toEqual([[[DREAM_GHOST_FIND]], ['MAIN_VIEW']]);
});

test("a gift's popup leads to where the gift is used", async () => {
  const { ViewMgr, game, wait, tap, again } = await start();
  for (const [item, value, opened] of [
    [[ItemId.PET_COIN, 1], 2, ACTION_TYPE.PET],
    [[202, 2], 1, ACTION_TYPE.CAR],
    [[ItemId.COIN, 1], 30, undefined],
  ] as const) {
    const closed = vi.fn();
    ViewMgr.inst.show(UI.PROP_BOX_GET, [{ item, value }], closed);
    await wait(1);
    // The count label stays empty for a single gift, and the picture of the tip appears just where
    // the gift has a place to be used.
    expect(textsIn(partOf(game.node('PropBoxGetView'), 'labCount'))).toEqual(value > 1 ? [`x${value}`] : []);
    expect(picturesIn(game.node('PropBoxGetView/imgTip')).length).toBe(opened ? 1 : 0);
    // Forgets the call that opened the popup, so the calls checked below are those that the button
    // makes.
    vi.mocked(ViewMgr.inst.show).mockClear();
    await tap('PropBoxGetView/btnGo');
    expect(vi.mocked(ViewMgr.inst.show).mock.calls).toEqual(opened ? [[UI.BUILD_ACTION, opened]] : []);
    expect(closed).toHaveBeenCalledOnce();
    await again();
  }
});
