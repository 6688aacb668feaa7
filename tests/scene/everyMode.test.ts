/*
 * Takes each mode in turn from its matching screen through up to a minute of fighting to the
 * results and back to the menu, all in one running program, so that what one mode leaves behind
 * can disturb the next. The function tick drives it: it moves timers and game on by half a second,
 * lets a scripted player act, and answers the topmost screen. Around it, goOnUntil repeats ticks
 * until a condition holds, and match sets up the mode.
 */
import { expect, test, vi } from 'vitest';
import { GameModeType } from '../../src/foundation/define/GameDefine';
import { UI } from '../../src/foundation/define/UIDefine';
import type { Mode, ModeName } from '../../src/offline/namedModes';
import { useMenuTests } from '../menus/menu';
import { onScreen } from '../support/onScreen';

useMenuTests();

/** Long enough for the countdown to end and the first ghosts to reach a door. */
const SECONDS_OF_PLAY = 60;
const TICK = 0.5;
const FRAME = 1 / 60;

/** How a player who watches no videos gets past the screens that don't just close. */
const FREE_CHOICE: { readonly [Key in UI]?: string } = {
  [UI.MATCH_VIEW]: 'btnReady',
  [UI.INSIDER_TIPS]: 'btnGo',
  [UI.SPECIALSKILL_SELECT_VIEW]: 'btnUpgrade',
  [UI.SINGLE_SKILL]: 'btnNormal',
  [UI.GRADE]: 'GradeView/btnConfirm',
  [UI.GET_PIECE]: 'GetPieceView/btnGet',
  [UI.RESULTS_VIEW]: 'layout/btnGet',
};
const NEEDS_NO_ANSWER = [UI.MATCH_KING_VIEW, UI.GUIDE_GAME_TIPS, UI.MAIN_VIEW];

test('one after the other, every mode leads from its matching screen through a fight to the results and the menu', async () => {
  const { game, map, until, ViewMgr, RandUtil, SelectMapMgr, GameMgr } = await onScreen({
    app: { DELAY_SHOW_CLOSE: false },
  });
  const { MODES, MODE_NAMES } = await import('../../src/offline/namedModes');
  const { switchSide } = await import('../../src/offline/orders/start');
  const { showMatching } = await import('../../src/menus/modes/startRoad');
  const { Player } = await import('../../tools/players/Player');
  const { scriptOf } = await import('../../tools/players/scripts');
  const views = ViewMgr.inst;
  const seen = new Set<UI>();

  /** A moment passes, and the top screen gets its answer. */
  async function tick(player?: { update(dt: number): void }): Promise<void> {
    // Waits until the views on show really exist, since they load asynchronously and couldn't be
    // answered before that.
    await until(() => views.getShowRecords().every((key) => views.existsUI(key)));
    vi.advanceTimersByTime(TICK * 1000);
    for (let frame = 0; frame < TICK / FRAME; frame++) {
      game.step(FRAME);
      if (map.hasStarted) player?.update(FRAME);
    }
    // The last record that needs an answer counts as the top. Screens without an entry in
    // FREE_CHOICE are simply closed.
    const top = views.getShowRecords().findLast((key) => !NEEDS_NO_ANSWER.includes(key));
    if (top === undefined || !views.existsUI(top)) return;
    seen.add(top);
    const button = FREE_CHOICE[top];
    if (!button) views.getView(top)?.onClose();
    else if (game.node(button)?.live) game.tap(button);
  }

  async function goOnUntil(isThere: () => boolean): Promise<void> {
    for (let seconds = 0; seconds < 60 && !isThere(); seconds += TICK) {
      await tick();
      // Gives the event loop a turn, so that work waiting on promises can go on between the ticks.
      await new Promise((resolve) => setTimeout(resolve));
    }
  }

  function match(name: ModeName): void {
    const mode: Mode = MODES[name];
    views.close(UI.MAIN_VIEW);
    map.setGameMode(mode.type);
    map.setSingleModeInfinite(mode.hasEndlessCoins ?? false);
    SelectMapMgr.inst.setSelectMapId(mode.mapRow ?? SelectMapMgr.inst.getCfgByMode(mode.type)?.id);
    showMatching();
    if (mode.asGhost) switchSide(map);
  }

  for (const [index, name] of MODE_NAMES.entries()) {
    // The same seed for each mode keeps its course independent of how many random numbers the
    // modes before it have used.
    RandUtil.seed = 1;
    seen.clear();
    match(name);
    await goOnUntil(() => map.isRunning);
    expect([map.isRunning, GameModeType[map.gameMode ?? 0]], name).toEqual([true, GameModeType[MODES[name].type]]);

    const player = new Player(map, scriptOf('steady', map, { eggTaps: () => [], tapSuperEgg() {} }));
    while (map.hasStarted && map.getGameTime() < SECONDS_OF_PLAY) await tick(player);
    expect(map.hasStarted, name).toBe(true);

    const coins = GameMgr.inst.getCurrentProp().coin;
    // Endings alternate: the modes at index 0, 2 and so on are lost, the others won.
    map.rules.end(index % 2 ? 'won' : 'lost');
    await goOnUntil(
      () => views.getShowRecords().every((key) => key === UI.MAIN_VIEW) && game.node('MainView') !== undefined,
    );
    expect([views.getShowRecords(), seen.has(UI.RESULTS_VIEW)], name).toEqual([[UI.MAIN_VIEW], true]);
    // Even a lost game has to pay something, as half of the modes end that way.
    expect(GameMgr.inst.getCurrentProp().coin, name).toBeGreaterThan(coins);
    expect(vi.mocked(console.error).mock.calls, name).toEqual([]);
  }
});
