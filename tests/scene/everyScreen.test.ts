/*
 * Opens the screens listed in SCREENS and leaves each through its buttons and through "back", then
 * follows "back" from menu, game and tutorial. The first test takes one round per way out and
 * collects its faults in a list, so that one broken screen doesn't hide the others. It shares a
 * game between rounds for as long as that game is fit for use. The second test checks after each
 * "back" which screens are open and whether the game runs.
 */
import { expect, test, vi } from 'vitest';
import type { Node } from '../../src/engine/tree/Node';
import { UI } from '../../src/foundation/define/UIDefine';
import { useMenuTests } from '../menus/menu';
import { onScreen } from '../support/onScreen';
import { type Opened, SCREENS } from '../support/screens';

useMenuTests();

/** The browser's "back" does what these do. On a screen without them it must not answer for the player. */
const CLOSING = ['btnClose', 'imgMask', 'btnContinue'];

test('every screen opens, and each of its ways out closes it, as "back" does', { timeout: 180_000 }, async () => {
  const run = await onScreen({ app: { DELAY_SHOW_CLOSE: false } });
  const { game, map, stage, until, ViewMgr } = run;
  const { goBack } = await import('../../src/start/game/goBack');
  const views = ViewMgr.inst;

  const wait = async (seconds: number): Promise<void> => {
    await until(() => views.getShowRecords().every((key) => views.existsUI(key)));
    vi.advanceTimersByTime(seconds * 1000);
    game.step(seconds);
  };
  /** The backdrop shows only around its dialog. */
  const touch = (node: Node): void => {
    // The middle of the backdrop is covered by the dialog, so its touch goes near the corner, and
    // that of a button to its own origin.
    const { x, y } = node.name === 'imgMask' ? { x: 5, y: 5 } : node.toWorld({ x: 0, y: 0 });
    stage.touches.start(0, x, y);
    stage.touches.end(0, x, y);
  };

  let playing: string | undefined;
  const faults: string[] = [];
  for (const [name, { by, params, mode = 'boss' }] of Object.entries(SCREENS) as [string, Opened<UI>][]) {
    const key: UI = Number(name);
    for (const button of [...by, 'back']) {
      // From then on the game opens dialogs of its own.
      const haveGhostsCome = map.getGameTime() > map.ghostStartTime;
      // A game is kept as long as it runs in the right mode and no ghosts have come. Otherwise a
      // dialog of the game could mix with the screen under test.
      if (!map.hasStarted || playing !== mode || haveGhostsCome) {
        await run.play(mode);
        if (map.mine && !map.isGhostKingMode) run.lieDown();
        playing = mode;
      }
      // Goes through a copy, because closing a view changes the records.
      for (const open of [...views.getShowRecords()]) views.close(open);
      views.show(key, ...((params?.(run) ?? []) as []));
      await wait(1);
      const node = views.getView(key)?.entries[button];
      if (button === 'back') {
        expect(goBack()).toBe(true);
        await wait(1);
        // A fault is reported when both sides are equal: the screen is still open although it has
        // a closing button, or it has gone although it has none.
        if (views.isShow(key) === by.some((way) => CLOSING.includes(way))) faults.push(`back fails on ${UI[key]}`);
        continue;
      }
      if (!views.isShow(key) || !node?.live) faults.push(`${UI[key]} shows no ${button}`);
      else touch(node);
      await wait(1);
      if (views.isShow(key)) faults.push(`${UI[key]} stays open after a tap on ${button}`);
    }
  }
  expect(faults).toEqual([]);
});

test('"back" leads from a game to its pause and on, and from the menu out of the page', async () => {
  const { game, map, play, until, ViewMgr, GuideMgr } = await onScreen({ app: { DELAY_SHOW_CLOSE: false } });
  const { goBack } = await import('../../src/start/game/goBack');
  // The elements are evaluated in order, so the screens and the running state are those after
  // "back" has done its work.
  const after = (): unknown[] => [
    goBack(),
    ViewMgr.inst
      .getShowRecords()
      .map((key) => UI[key])
      .join(),
    map.isRunning,
  ];
  expect(after()).toEqual([false, 'MAIN_VIEW', false]);
  // What leads back to the menu may be there before it.
  for (const dialog of [UI.SETTING, UI.SELECT_NET_MODE] as const) {
    ViewMgr.inst.show(dialog);
    await until(() => ViewMgr.inst.existsUI(dialog));
    // Showing the menu again puts it behind the dialog in the records. The dialog still has to be
    // what "back" closes first; false would mean leaving the page.
    ViewMgr.inst.close(UI.MAIN_VIEW);
    ViewMgr.inst.show(UI.MAIN_VIEW);
    expect(after()).toEqual([true, 'MAIN_VIEW', false]);
  }
  await play('double');
  expect(after()).toEqual([true, 'PAUSE_VIEW', false]);
  game.step(1);
  expect(after()).toEqual([true, '', true]);
  map.rules.end('won');
  // Once the game has ended, "back" still counts as handled but opens no pause.
  expect(after()).toEqual([true, '', false]);

  // A newcomer has no way out of the tutorial, and its tip is no dialog.
  GuideMgr.inst.setState(1);
  await play('guide');
  ViewMgr.inst.show(UI.GUIDE_GAME_TIPS, '');
  game.step(1);
  expect(after()).toEqual([true, 'GUIDE_GAME_TIPS', true]);
  // With state 2 in place of 1 the same tutorial can be paused, and the tip stays open under the
  // pause.
  GuideMgr.inst.setState(2);
  await play('guide');
  ViewMgr.inst.show(UI.GUIDE_GAME_TIPS, '');
  expect(after()).toEqual([true, 'GUIDE_GAME_TIPS,PAUSE_VIEW', false]);
});
