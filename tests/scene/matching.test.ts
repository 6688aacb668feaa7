/*
 * Takes the player from the main menu through the matching screens and the dialogs behind them,
 * until a game runs or has been given up. The helper beforeAGame brings the program onto the
 * screen and hands out the moves: match opens the matching view of a mode, matched steps the game
 * until that view is gone, and tap, wait and endVideo act in between. The tests then read labels,
 * nodes, open views and the state of the map. A test must await match before it taps, because the
 * view's buttons may come later than the view.
 */
import { expect, test, vi } from 'vitest';
import { GameModeType, MYINDEX } from '../../src/foundation/define/GameDefine';
import { UI } from '../../src/foundation/define/UIDefine';
import { Evt } from '../../src/foundation/events/Evt';
import { useMenuTests } from '../menus/menu';
import { launch } from '../support/launch';
import { onScreen } from '../support/onScreen';
import { picturesIn, textsIn } from '../support/reading';

useMenuTests();

/** The whole program, with the player in the main menu. */
async function beforeAGame() {
  const run = await onScreen();
  const { game, map, until, ViewMgr, SelectMapMgr, AdMgr, CompUtils } = run;
  const views = ViewMgr.inst;
  // A request for a video does nothing of itself here, so a test decides through endVideo when the
  // video ends and whether it was watched.
  vi.spyOn(AdMgr.inst, 'showVideo').mockImplementation(() => {});
  // The timers move first, then the game, in one step of the whole length: wait(12) is a single
  // step of 12 seconds, not many frames.
  const wait = (seconds: number): void => {
    vi.advanceTimersByTime(seconds * 1000);
    game.step(seconds);
  };
  const isMatching = () => views.isShow(UI.MATCH_VIEW) || views.isShow(UI.MATCH_KING_VIEW);
  return {
    ...run,
    wait,
    text: (name: string) => CompUtils.getLabel(game.node(name)),
    screens: () => views.getShowRecords().map((key) => UI[key]),
    /** What a menu does once the mode is paid for. */
    async match(mode: GameModeType): Promise<void> {
      // The keys are copied first, so that closing a view can't disturb the walk through the list.
      for (const key of [...views.getShowRecords()]) views.close(key);
      map.reset();
      map.setGameMode(mode);
      SelectMapMgr.inst.setSelectMapId(SelectMapMgr.inst.getCfgByMode(mode, 1)?.id);
      views.show(mode === GameModeType.GHOST_KING ? UI.MATCH_KING_VIEW : UI.MATCH_VIEW);
      await until(() => game.node('btnReady'));
    },
    // The void makes the right side undefined, so each look that still finds a matching view steps
    // the game by a quarter of a second and until looks again.
    matched: () => until(() => !isMatching() || void game.step(0.25)),
    tap(name: string): void {
      // The pause keeps two calls in a row from counting as one hurried tap. A test that must hit
      // an exact moment calls game.tap itself.
      wait(0.5);
      game.tap(name);
    },
    endVideo(watched: boolean): void {
      run.videoShow.end(watched);
      wait(1);
    },
  };
}

test('each mode leads past its own dialogs into the game, which waits for the last of them', async () => {
  const { match, matched, tap, until, screens, map, game, ViewMgr } = await beforeAGame();
  const [TIPS, CHOICE] = ['INSIDER_TIPS', 'SPECIALSKILL_SELECT_VIEW'];
  // Each row holds the mode, the number of role slots in its matching view and the dialogs in the
  // order of their coming. The egg mode, for example, shows one slot, then the tips, then the
  // choice of a skill.
  const roads = [
    [GameModeType.SINGLE, 1, [CHOICE]],
    [GameModeType.DREAM, 1, [CHOICE]],
    [GameModeType.DANCE, 6, [CHOICE]],
    [GameModeType.EGG, 1, [TIPS, CHOICE]],
    [GameModeType.INSIDER, 6, [TIPS]],
    [GameModeType.HUNTER, 6, []],
    [GameModeType.GHOST_KING, 4, []],
  ] as const;
  for (const [mode, windows, dialogs] of roads) {
    await match(mode);
    const shown = [1, 2, 3, 4, 5, 6].filter((slot) => game.node(`role${slot}`));
    expect(shown, GameModeType[mode]).toHaveLength(windows);
    await matched();
    for (const dialog of dialogs) {
      game.step(2);
      // The list must hold this dialog alone, so one that comes too early or out of turn fails
      // here, as does a game that starts behind it.
      expect([screens(), map.hasStarted]).toEqual([[dialog], false]);
      const button = dialog === TIPS ? 'btnGo' : 'btnUpgrade';
      // The tips come with their pictures.
      await until(() => game.node(button));
      if (dialog === TIPS) {
        const [own, other] = mode === GameModeType.EGG ? ['egg', 'insider'] : ['insider', 'egg'];
        expect([own, other].map((tips) => game.node(`${tips}/_headline`) !== undefined)).toEqual([true, false]);
      }
      tap(button);
    }
    // For the modes without dialogs the inner loop does nothing, and this shows that the game
    // starts straight from the matching view.
    expect([map.isRunning, ViewMgr.inst.getShowRecords()], GameModeType[mode]).toEqual([true, []]);
  }
});

test('the double mode waits for "ready", and until then a watched video changes the side', async () => {
  const { match, matched, tap, endVideo, wait, text, map, game } = await beforeAGame();
  await match(GameModeType.DOUBLE);
  wait(20.5);
  // The label counts whole seconds upwards, so 20.5 seconds read as 20s. That no players exist yet
  // shows that matching hasn't begun by itself.
  expect([map.players, text('labName2'), text('labWhat'), text('labTime')]).toEqual([[], '自己', '?????', '20s']);
  // A video that isn't watched leaves the side as it is, and a watched one turns it: sleeper,
  // ghost, sleeper, ghost. The player therefore leaves the loop as a ghost.
  for (const [watched, isGhost] of [
    [false, false],
    [true, true],
    [true, false],
    [true, true],
  ] as const) {
    tap('btnSwitch');
    endVideo(watched);
    expect([map.myIndex, text('labWhat'), text('labBtnSwitch')]).toEqual(
      isGhost ? [-1, '自己', '成为入梦者'] : [MYINDEX, '?????', '成为噬眠者'],
    );
  }
  tap('btnSwitch');
  const asks = textsIn(game.node('btnReady'));
  tap('btnReady');
  expect([asks, textsIn(game.node('btnReady'))]).toEqual([['准备'], ['匹配中…']]);
  // The video asked for before "ready" ends only now, and must not turn the ghost back into a
  // sleeper. The list is kept to be compared by identity at the end: neither the second tap nor
  // the start of the game may make new players.
  const { players } = map;
  endVideo(true);
  tap('btnReady');
  expect([map.isGhostState, game.node('btnSwitch')]).toEqual([true, undefined]);
  // No file arrives while frames are only stepped, so the screen stays.
  wait(12);
  expect([1, 2, 3, 4, 5, 6].map((slot) => text(`labName${slot}`))).toEqual(players.map((role) => role.name));
  expect(text('labWhat')).toBe('我');
  expect(picturesIn(game.node('itemBossIcon'))).toEqual([`role/boss_${map.ghostList[0]?.skin}`]);
  await matched();
  expect([map.isRunning, map.players === players, Boolean(map.mineGhost)]).toEqual([true, true, true]);
});

test('the way back is open until the last moment, and no game starts behind the menu', async () => {
  const { match, tap, wait, until, screens, text, map, game, EventMgr } = await beforeAGame();
  await match(GameModeType.SINGLE);
  tap('MatchingView/btnClose');
  expect([screens(), map.players]).toEqual([['MAIN_VIEW'], []]);

  // Of those who had come before, nobody is there yet.
  for (let time = 0; time < 2; time++) {
    await match(GameModeType.DOUBLE);
    // A slot has its imgNo node while nobody has come to it. The second round must begin with slot
    // 3 covered again, although the first one uncovered it.
    const covered = (): boolean[] => [2, 3].map((slot) => game.node(`imgNo${slot}`) !== undefined);
    expect(covered()).toEqual([false, true]);
    tap('btnReady');
    wait(12);
    expect(covered()).toEqual([false, false]);
    expect(picturesIn(game.node('itemBossIcon'))).toEqual([`role/boss_${map.ghostList[0]?.skin}`]);
    tap('MatchingView/btnClose');
  }

  const loaded = vi.fn();
  EventMgr.inst.on(Evt.LOADMAP_OVER, loaded);
  await match(GameModeType.DOUBLE);
  expect(text('labTime')).toBe('0s');
  tap('btnReady');
  await until(() => loaded.mock.calls.length);
  // The counter misses a tick when all are there, and the game starts half a second later.
  for (let tenthsAtRest = 0; tenthsAtRest < 12; ) {
    // While the counter runs, its label changes about every ten steps and sets the count back to
    // 0. Twelve equal readings make 1.2 seconds, which is past the missed tick and still short of
    // the start.
    const before = text('labTime');
    wait(0.1);
    tenthsAtRest = text('labTime') === before ? tenthsAtRest + 1 : 0;
  }
  // The helper tap would let another half second go by, and the game would have started before the
  // button is hit.
  game.tap('MatchingView/btnClose');
  wait(5);
  expect([screens(), map.hasStarted, loaded.mock.calls.length]).toEqual([['MAIN_VIEW'], false, 1]);
});

test('a new player has no way back, and his game starts by itself', async () => {
  const { game, until, MapMgr } = await launch();
  // Nothing is tapped in this test: the matching view has to come by itself after the launch.
  await until(() => game.node('MatchingView'));
  expect(game.node('MatchingView/btnClose')).toBeUndefined();
  await until(() => MapMgr.inst.hasStarted);
  expect([MapMgr.inst.isGuideMode, MapMgr.inst.isRunning]).toEqual([true, true]);
});

test('the card that is tapped is the special skill of the game', async () => {
  const { match, matched, wait, game, ViewMgr, CompUtils } = await beforeAGame();
  const { SpecialSkillMgr } = await import('../../src/tables/SpecialSkillMgr');
  await match(GameModeType.SINGLE);
  await matched();
  wait(1);
  const cards = ViewMgr.inst.getView(UI.SPECIALSKILL_SELECT_VIEW)?.entries.content?.children ?? [];
  // With the other cards inactive, the label and the button found below are those of the last
  // card. A game that took the first card regardless of the tap would be caught.
  for (const card of cards.slice(0, -1)) card.active = false;
  const name = CompUtils.getLabel(game.node('all/labName'));
  game.tap('btnUpgrade');
  const { specialSkillId = 0, specialSkill } = SpecialSkillMgr.inst;
  expect(SpecialSkillMgr.inst.getCfgById(specialSkillId)).toMatchObject({ name, groupid: specialSkill });
});

test("dialogs that can't be loaded keep the game neither from starting nor from running", async () => {
  const { match, matched, wait, screens, map, LoadMgr, EventMgr } = await beforeAGame();
  await match(GameModeType.EGG);
  // Put in place after match, since the matching view itself has to load. From here on each
  // request for a view fails at once, which hits both dialogs of the egg mode.
  vi.spyOn(LoadMgr.inst, 'loadView').mockImplementation((_bundle, _name, _open, failed) => failed?.(new Error('gone')));
  await matched();
  wait(2);
  expect(map.isRunning).toBe(true);
  EventMgr.inst.fire(Evt.NEXT_SKILL);
  expect([map.isRunning, screens()]).toEqual([true, []]);
});

test('a big wave waits for one card: the free one, or the other after a whole video', async () => {
  const { play, tap, endVideo, text, screens, map, EventMgr, ViewMgr } = await beforeAGame();
  // Taking the calls out of the record empties it, so each use tells what was spent since the last
  // one. The first comma becomes a line break to match the text on the card.
  const taken = () => used.mock.calls.splice(0).map(([card]) => card.des.replace('，', '\n'));
  const offer = () => {
    EventMgr.inst.fire(Evt.NEXT_SKILL);
    return [text('labDes1'), text('labDes2')];
  };
  await play('single');
  const used = vi.spyOn(map.waveSkills, 'useSkill');

  const [, strong] = offer();
  tap('skillbg2/btnVideo');
  endVideo(false);
  // A video that was broken off spends nothing and leaves the dialog open over the paused game, so
  // the player can choose again.
  expect([taken(), map.isPause, screens()]).toEqual([[], true, ['SINGLE_SKILL']]);
  tap('skillbg2/btnVideo');
  endVideo(true);
  expect([taken(), map.isRunning, screens()]).toEqual([[strong], true, []]);

  const [free] = offer();
  tap('skillbg2/btnVideo');
  // The free card is taken while the video of the other one is still on. Its late end must not add
  // a second card.
  tap('#free/btnNormal');
  endVideo(true);
  expect([taken(), map.isRunning]).toEqual([[free], true]);

  offer();
  ViewMgr.inst.close(UI.SINGLE_SKILL);
  expect([taken(), map.isRunning]).toEqual([[], true]);
});

test('the list of skills is that of the mode', async () => {
  const { play, ViewMgr } = await beforeAGame();
  for (const [mode, count] of Object.entries({ king: 3, insider: 4, double: 0 })) {
    await play(mode);
    ViewMgr.inst.show(UI.SKILL_INFO);
    const cards = ViewMgr.inst.getView(UI.SKILL_INFO)?.entries.content?.children;
    // Hidden cards stay among the children and are filtered out. If the view were missing, cards
    // would be undefined and the check would fail, so 0 really means an empty list.
    expect(
      cards?.filter((card) => card.active),
      mode,
    ).toHaveLength(count);
  }
});
