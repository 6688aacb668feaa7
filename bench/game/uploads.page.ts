/*
 * Ties the game's time to the browser's: both exported functions wait for the next animation frame
 * after each step in the menu or each moment of the filmed game. A counter that goes by animation
 * frames, as the one for uploads does, thus finds the work of each in a frame of its own.
 */
import type { GameConsole } from '../../src/engine/GameConsole';
import { UI } from '../../src/foundation/define/UIDefine';
import { ViewMgr } from '../../src/ui/views/ViewMgr';
import { Filming } from '../../tools/film/Filming';

/** Runs in the game's page: opens the menu's screens and plays a game, and draws as it goes. */

const FRAME = 1 / 60;
/**
 * At a sixtieth of a second each, they give a screen 1.5 seconds.
 */
const FRAMES_IN_SCREEN = 90;
const SECONDS_OF_GAME = 180;
const SECONDS_BETWEEN_DRAWINGS = 1 / 15;

/** What the menu's buttons open, and those screens' own. */
const SCREENS = [
  UI.SETTING,
  UI.MYSETERY_VIEW,
  UI.SPECIALSKILL_VIEW,
  UI.FREE_AD,
  UI.KEY_VIEW,
  UI.LIMIT,
  UI.SKIN_VIEW,
  UI.SKIN_NAME,
  UI.BUILD_ACTION,
  UI.GHOST_STORY,
  UI.BATTLE_PASS,
  UI.BATTLE_PASS_TASK,
  UI.GRADE,
  UI.GRADE_HELP,
  UI.DREAM_VIEW,
  UI.SELECT_MAP,
];

const nextFrame = (): Promise<unknown> => new Promise(requestAnimationFrame);

async function pass(game: GameConsole, frames: number): Promise<void> {
  for (let frame = 0; frame < frames; frame++) {
    game.step(FRAME);
    await nextFrame();
  }
}

export async function seeMenu(game: GameConsole): Promise<void> {
  const views = ViewMgr.inst;
  const show = views.show.bind(views) as (key: UI) => void;
  await pass(game, FRAMES_IN_SCREEN);
  for (const key of SCREENS) {
    show(key);
    // A screen may come later than the call for it, and its 90 frames begin only once it exists.
    // If it never came, this loop wouldn't end.
    while (!views.existsUI(key)) await pass(game, 1);
    await pass(game, FRAMES_IN_SCREEN);
    views.close(key);
  }
}

export async function playDouble(game: GameConsole): Promise<void> {
  const every = SECONDS_BETWEEN_DRAWINGS;
  const take = { mode: 'double', player: 'steady', seed: '1', every, until: SECONDS_OF_GAME } as const;
  for await (const _ of new Filming(game, take).moments()) await nextFrame();
}
