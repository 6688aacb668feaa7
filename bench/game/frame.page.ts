import { WebGLRenderer } from 'pixi.js';
import type { Drawing } from '../../src/engine/draw/Drawing';
import { stage } from '../../src/engine/Stage';
import { CIRCLE, FullScene } from './FullScene';
import { Replay } from './Replay';

/** Runs in the game's page: sets the full scene up, records it for the other side, and counts its draw calls. */

export { CIRCLE };

const FRAMES_TO_SETTLE = 60;

let drawCalls = 0;
const contexts = new Set<WebGL2RenderingContext>();
for (const name of ['drawElements', 'drawArrays'] as const) {
  const draw = WebGL2RenderingContext.prototype[name];
  WebGL2RenderingContext.prototype[name] = function (this: WebGL2RenderingContext, ...args: number[]) {
    drawCalls++;
    contexts.add(this);
    Reflect.apply(draw, this, args);
  };
}

const drawing = stage.root.painter as Drawing;
const renderer = new WebGLRenderer();
await renderer.init({ width: innerWidth, height: innerHeight, antialias: true, skipExtensionImports: true });
export const replay = new Replay(renderer);
export const scene = new FullScene();
await scene.setUp();

export const game = {
  step(): void {
    scene.step();
    drawing.render();
  },
};

/** Else one side would have to wait for the pictures of the other. */
export function awaitPainter(): void {
  for (const gl of contexts) gl.readPixels(0, 0, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, new Uint8Array(4));
}

/** The pages that come later are decoded between the frames. */
async function play(frames: number, drawn: () => void = () => {}): Promise<void> {
  for (let frame = 0; frame < frames; frame++) {
    drawCalls = 0;
    game.step();
    drawn();
    await new Promise((go) => setTimeout(go));
  }
}

/** From now on the game moves the pictures of all six rooms, as the other side always does. */
export function seeAll(): Promise<void> {
  scene.seeAll(true);
  return play(FRAMES_TO_SETTLE);
}

await seeAll();
await play(CIRCLE.frames, () => replay.record(drawing.stage));
replay.finish();
scene.seeAll(false);
await play(FRAMES_TO_SETTLE);

/** In the worst frame of a circle of the camera. */
export let mostDrawCalls = 0;
await play(CIRCLE.frames, () => {
  mostDrawCalls = Math.max(mostDrawCalls, drawCalls);
});
scene.check();
