import { firstPicture } from './firstPicture';
import { quickGame } from './quickGame';
import { refuse } from './refuse';
import type { Runtime, Start } from './runtime';

/**
 * The package's first file. It shows a picture, and only then asks for the game's code, which a phone takes a while to
 * read. The build writes the host's object in the place of HOST, and gives the files their names.
 */
declare const HOST: Runtime;
declare const require: (file: string) => void;

/** Screen pixels for each of the host's. The picture isn't finer. */
const DENSITY = 2;

const screen = HOST.createCanvas();
const { windowWidth, windowHeight } = HOST.getSystemInfoSync();
screen.width = windowWidth * DENSITY;
screen.height = windowHeight * DENSITY;

const image = HOST.createImage();
image.onload = () => {
  const drawSplash = firstPicture(screen, image);
  drawSplash();
  // The host shows it when this frame is over.
  requestAnimationFrame(() => requestAnimationFrame(() => startGame(drawSplash)));
};
image.onerror = () => startGame(() => {});
image.src = 'splash.png';

function startGame(drawSplash: () => void): void {
  const runtime = import.meta.env.RUNTIME === 'qg' ? quickGame(HOST) : HOST;
  const start: Start = { runtime, screen, drawSplash };
  Object.assign(globalThis, { start });
  try {
    Object.assign(globalThis, { [import.meta.env.RUNTIME]: runtime });
  } catch {
    // It is there already, and the host lets nobody exchange it.
  }
  try {
    require('./operator.js');
  } catch (error) {
    // The game can do without it.
    console.error(error);
  }
  try {
    require('./program.js');
  } catch (error) {
    // All of it is in the package: it isn't the network that fails here, but an engine that can't read or do something.
    console.error(error);
    refuse(runtime);
  }
}
