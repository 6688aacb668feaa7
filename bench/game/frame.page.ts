import { WebGLRenderer } from 'pixi.js';
import type { GameConsole } from '../../src/engine/GameConsole';
import { stage } from '../../src/engine/Stage';
import { CIRCLE } from './circle';
import { drawn } from './drawCalls';
import { FullScene } from './FullScene';
import { Replay } from './Replay';

/** Runs in the game's page: sets the full scene up, records it for the other side, and counts its draw calls. */

export { CIRCLE };

const FRAMES_TO_SETTLE = 60;

const shown = (window as unknown as { game: GameConsole }).game;
const renderer = new WebGLRenderer();
await renderer.init({ width: innerWidth, height: innerHeight, antialias: true, skipExtensionImports: true });
export const replay = new Replay(renderer);
export const scene = new FullScene();
await scene.setUp();

export const game = {
  step(): void {
    scene.step();
    shown.draw();
  },
};

/** The pages that come later are decoded between the frames. */
async function play(frames: number, seen: () => void = () => {}): Promise<void> {
  for (let frame = 0; frame < frames; frame++) {
    drawn.calls = 0;
    game.step();
    seen();
    await new Promise((go) => setTimeout(go));
  }
}

/** From now on the game moves the pictures of all six rooms, as the other side always does. */
export function seeAll(): Promise<void> {
  scene.seeAll(true);
  return play(FRAMES_TO_SETTLE);
}

await seeAll();
await play(CIRCLE.frames, () => replay.record(stage));
replay.finish();
scene.seeAll(false);
await play(FRAMES_TO_SETTLE);

/** In the worst frame of a circle of the camera. */
export let mostDrawCalls = 0;
await play(CIRCLE.frames, () => {
  mostDrawCalls = Math.max(mostDrawCalls, drawn.calls);
});
scene.check();
