import { DOMAdapter } from 'pixi.js';
import { BRIGHTNESS } from '../picture/brightness';

/** Leaves only the brightness of what is on a canvas. */
export function drainColour(paper: CanvasRenderingContext2D, width: number, height: number): void {
  readsTrue ??= canReadPixels();
  if (readsTrue) drainPixels(paper, width, height);
  else layGreyOver(paper, width, height);
}

let readsTrue: boolean | undefined;

/** Some browsers give noise instead of pixels, so that no site knows a visitor by the way his device draws. */
function canReadPixels(): boolean {
  const paper = blankPaper(4, 4);
  paper.fillStyle = '#808080';
  paper.fillRect(0, 0, 4, 4);
  return paper.getImageData(0, 0, 4, 4).data.every((value, i) => Math.abs(value - (i % 4 === 3 ? 255 : 128)) < 8);
}

function drainPixels(paper: CanvasRenderingContext2D, width: number, height: number): void {
  const picture = paper.getImageData(0, 0, width, height);
  const { data } = picture;
  const [red, green, blue] = BRIGHTNESS;
  for (let i = 0; i < data.length; i += 4) {
    const light = (data[i] as number) * red + (data[i + 1] as number) * green + (data[i + 2] as number) * blue;
    data[i] = data[i + 1] = data[i + 2] = light;
  }
  paper.putImageData(picture, 0, 0);
}

/**
 * Nearly the same without a look at the pixels: only what light can be seen through gets a little darker. Not every
 * mini-game host knows this way of mixing colours.
 */
function layGreyOver(paper: CanvasRenderingContext2D, width: number, height: number): void {
  const shape = blankPaper(width, height);
  shape.drawImage(paper.canvas, 0, 0);
  paper.save();
  paper.resetTransform();
  paper.globalCompositeOperation = 'saturation';
  paper.fillStyle = '#000';
  paper.fillRect(0, 0, width, height);
  paper.globalCompositeOperation = 'destination-in';
  paper.drawImage(shape.canvas, 0, 0);
  paper.restore();
}

function blankPaper(width: number, height: number): CanvasRenderingContext2D {
  const canvas = DOMAdapter.get().createCanvas(width, height);
  return canvas.getContext('2d', { willReadFrequently: true }) as CanvasRenderingContext2D;
}
