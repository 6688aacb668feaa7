import type { GameConsole } from '../../src/engine/GameConsole';
import { CIRCLE } from './circle';
import { drawn } from './drawCalls';
import { FullMatch } from './FullMatch';
import { FullScene } from './FullScene';

/** Runs in two of the game's pages: one shows the fullest co-op match, the other the fullest offline game. */

export { CIRCLE };

const shown = (window as unknown as { game: GameConsole }).game;
let scene: FullMatch | FullScene;

/** Gives the draw calls of the worst frame in a circle of the camera. */
export async function show(game: 'online' | 'offline'): Promise<number> {
  scene = game === 'online' ? new FullMatch() : new FullScene();
  await scene.setUp();
  let most = 0;
  // The first circle brings the pictures that come later. They are decoded between the frames.
  for (let frame = 0; frame < 2 * CIRCLE.frames; frame++) {
    drawn.calls = 0;
    step();
    if (frame >= CIRCLE.frames) most = Math.max(most, drawn.calls);
    await new Promise((go) => setTimeout(go));
  }
  scene.check();
  return most;
}

export function step(): void {
  scene.step();
  shown.draw();
}

/** A frame that makes up as many steps as one ever does. */
export function catchUp(): void {
  if (scene instanceof FullMatch) scene.fallBehind();
  step();
}

export function check(): void {
  scene.check();
}
