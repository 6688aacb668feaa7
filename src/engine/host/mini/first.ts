import { firstPicture } from './firstPicture';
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
  const start: Start = { runtime: HOST, screen, drawSplash };
  Object.assign(globalThis, { start, [import.meta.env.RUNTIME]: HOST });
  try {
    require('./operator.js');
  } catch (error) {
    // The game can do without it.
    console.error(error);
  }
  require('./main.js');
}
