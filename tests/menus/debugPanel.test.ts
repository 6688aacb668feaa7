/*
 * Taps the buttons of the debug panel in the menu, over a running game and between the choice of a
 * mode and its start, and checks what they change. The menu tests go through openMenu, those over
 * a game through overGame, and those in between through onScreen, where they open the views
 * themselves. The panel must be on screen before a tap, so a wait or half a second of game time
 * precedes it. The replay tests share one question: whether isNet still fits the game that is
 * going on or about to begin.
 */
import { expect, test, vi } from 'vitest';
import { Lg } from '../../src/foundation/define/Language';
import { UI } from '../../src/foundation/define/UIDefine';
import { Value } from '../../src/foundation/save/DataDefine';
import { start } from '../support/inBed';
import { onScreen } from '../support/onScreen';
import { openMenu, useMenuTests } from './menu';

useMenuTests();

test('in the menu, without a game or a stored record, no button fails and the gifts reach the save record', async () => {
  const { ViewMgr, DataMgr, tap, heard, screens, text } = await openMenu(
    { currency: { coin: 40 } },
    { app: { DEBUG: true } },
  );
  await tap('Node_GM');
  // Takes the buttons from the panel itself, so a new one is tried without a change here. The
  // parent's name is part of the path. The close buttons and those for the grade are left out,
  // because they lead away from the panel.
  const buttons = Object.entries(ViewMgr.inst.getView(UI.GM)?.entries ?? {})
    .filter(([name, node]) => node?.live && /^btn(?!Close|AddGrade)/.test(name))
    .map(([name, node]) => `${node?.parent?.name}/${name}`);
  for (const name of [...buttons, 'btnPiece']) {
    await tap(name, 0.5);
    // Some buttons close the panel, and the next tap would then find nothing, so it is opened
    // again first.
    if (!screens().includes('GM')) await tap('Node_GM', 0.5);
  }

  expect(console.error).not.toHaveBeenCalled();
  expect(heard.filter((each) => each !== 'GM')).toEqual([Lg.MAIN.NET_NOT_OPEN]);
  expect(text('labCoin')).not.toBe('40');
  expect(text('btnVideoError/_label')).toBe(Lg.GM.VIDEO_ERROR_ON);
  expect(new Set(Object.values(DataMgr.inst.getValue(Value.SKIN_PIECE)))).toEqual(new Set([26]));
  // This one replaces the panel with the grade screen, so it is tapped last and by itself.
  await tap('btnAddGradeExp10000');
  expect(screens()).toEqual(['MAIN_VIEW', 'GRADE']);
});

/**
 * Starts a game and opens the panel over it. Errors are watched only from here on, so what the
 * start itself logs doesn't count, and the half second lets the panel appear before the first tap.
 */
async function overGame(mode: string) {
  const run = await start(mode);
  vi.spyOn(console, 'error');
  run.views.show(UI.GM);
  run.game.step(0.5);
  return run;
}

test('over a game it pays the sleeper, raises the ghosts and shortens the waves until the second tap', async () => {
  const { map, mine, tap } = await overGame('single');
  const { coin, energy } = mine;
  tap('btnAddCoin');
  expect([mine.coin - coin, mine.energy - energy]).toEqual([1_000_000, 1_000_000]);
  const level = map.ghostList[0]?.lv ?? 0;
  tap('btnAddGhostLv');
  expect(map.ghostList[0]?.lv).toBe(level + 1);
  tap('btnNextWave');
  expect([map.gmTime, map.waves.singleTime]).toEqual([5, 1]);
  // A value that neither tap would set. The second tap puts gmTime back to 0 but must leave the
  // time of the current wave alone, so the 4 has to survive.
  map.waves.singleTime = 4;
  tap('btnNextWave');
  expect([map.gmTime, map.waves.singleTime]).toEqual([0, 4]);
});

test("over a game, the last match's replay doesn't make it an online one", async () => {
  const { LogicMgr, map, tap } = await overGame('single');
  const { StorageMgr } = await import('../../src/foundation/save/StorageMgr');
  // A record with a seed and no actions is enough for the replay button to have something to
  // prepare.
  StorageMgr.inst.setJson(Value.RECORD, { seed: 1, actionCount: 0 });
  tap('btnReplay');
  expect(LogicMgr.inst.isNet).toBe(false);
  // The same tap now has the opposite result: with the map reset no game is in the way, and the
  // replay may switch to online.
  map.reset();
  tap('btnReplay');
  expect(LogicMgr.inst.isNet).toBe(true);
});

test("before a game begins, the last match's replay leaves it the offline one that it is", async () => {
  const { game, until, map, ViewMgr, LogicMgr } = await onScreen();
  const { StorageMgr } = await import('../../src/foundation/save/StorageMgr');
  StorageMgr.inst.setJson(Value.RECORD, { seed: 1, actionCount: 0 });
  const { chooseMode, MODES } = await import('../../src/offline/namedModes');
  chooseMode(map, MODES.single);
  ViewMgr.inst.close(UI.MAIN_VIEW);
  ViewMgr.inst.show(UI.MATCH_VIEW);
  // The choice of a skill follows by itself.
  for (const key of [UI.MATCH_VIEW, UI.SPECIALSKILL_SELECT_VIEW]) {
    await until(() => ViewMgr.inst.isShow(key));
    ViewMgr.inst.show(UI.GM);
    await until(() => game.node('btnReplay'));
    game.step(0.5);
    game.tap('btnReplay');
    ViewMgr.inst.close(UI.GM);
    expect(LogicMgr.inst.isNet).toBe(false);
  }
});

test("a game whose mode was chosen before the last match's replay was prepared is an offline one", async () => {
  const { game, until, map, ViewMgr, LogicMgr } = await onScreen({ app: { DELAY_SHOW_CLOSE: false } });
  const { StorageMgr } = await import('../../src/foundation/save/StorageMgr');
  StorageMgr.inst.setJson(Value.RECORD, { seed: 1, actionCount: 0 });
  const { chooseMode, MODES } = await import('../../src/offline/namedModes');
  // The player may still be choosing a skin for it.
  chooseMode(map, MODES.egg);
  ViewMgr.inst.show(UI.GM);
  await until(() => game.node('btnReplay'));
  game.step(0.5);
  game.tap('btnReplay');
  for (const key of [UI.GM, UI.MAIN_VIEW]) ViewMgr.inst.close(key);
  // No view of the chosen game is open yet, so the replay is allowed to switch to online although
  // a mode has been picked.
  expect(LogicMgr.inst.isNet).toBe(true);
  ViewMgr.inst.show(UI.MATCH_VIEW);
  // Entering the match is what puts this right: by the time the tips are shown, the game counts as
  // offline again.
  await until(() => ViewMgr.inst.isShow(UI.INSIDER_TIPS));
  expect(LogicMgr.inst.isNet).toBe(false);
});

test('a player without a sleeper gets experience for his ghost, and no free level', async () => {
  const { map, tap } = await overGame('hunter');
  tap('btnAddGhostLv');
  // The level button, which raises a ghost of the computer in the test above, leaves the player's
  // own ghost at level 1. The coin button gives it experience instead.
  expect(map.mineGhost?.lv).toBe(1);
  tap('btnAddCoin');
  expect(map.mineGhost?.exp).toBeGreaterThanOrEqual(100_000);
  expect(console.error).not.toHaveBeenCalled();
});

test('a display switch that is flipped in the menu holds for the next game', async () => {
  const { game, until, ViewMgr, play } = await onScreen();
  ViewMgr.inst.show(UI.GM);
  await until(() => game.node('btnEffect'));
  game.step(0.5);
  // The tap comes before play, when there is no game yet. The choice must therefore be kept
  // somewhere that the scene reads when it is built.
  game.tap('btnEffect');
  await play('single');
  const { shownScene } = await import('../../tools/film/Filming');
  expect(shownScene().field.effect.active).toBe(false);
});
