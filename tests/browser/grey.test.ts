import { expect, test } from 'vitest';
import { useBrowser } from './open';

const browser = useBrowser();

test.each([
  ['reads its pixels', ''],
  ['gets noise for them', 'read = () => new ImageData(new Uint8ClampedArray(64).map(() => Math.random() * 256), 4);'],
])('grey pictures are as bright as coloured ones in a browser that %s', async (_, spoil) => {
  const { page } = await browser.open('tests/browser/empty.html');
  const pixels = await page.evaluate<number[][]>(`(async () => {
    const { prototype } = CanvasRenderingContext2D;
    const trueRead = prototype.getImageData;
    let read = trueRead;
    ${spoil}
    const { drainColour } = await import('/src/engine/draw/drainColour.ts');
    const paper = document.createElement('canvas').getContext('2d');
    for (const [x, colour] of ['#f00', '#0f0', '#0008', '#0000'].entries()) {
      paper.fillStyle = colour;
      paper.fillRect(x, 0, 1, 1);
    }
    prototype.getImageData = read;
    drainColour(paper, 4, 1);
    prototype.getImageData = trueRead;
    return [0, 1, 2, 3].map((x) => [...paper.getImageData(x, 0, 1, 1).data]);
  })()`);
  const expected = [
    [77, 77, 77, 255],
    [150, 150, 150, 255],
    [0, 0, 0, 136],
    [0, 0, 0, 0],
  ];
  for (const [x, pixel] of pixels.entries()) {
    for (const [i, value] of pixel.entries()) expect(Math.abs(value - Number(expected[x]?.[i]))).toBeLessThan(3);
  }
});
