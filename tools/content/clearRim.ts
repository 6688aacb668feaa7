import type { Drawn } from './draw';

/** Pixels of an atlas. */
const WIDTH = 1;
const BYTES_PER_PIXEL = 4;

/** With a clear pixel all around, a picture that is tilted fades out at a straight edge, where it would end in steps. */
export function withClearRim({ key, left, top, width, height, unpack }: Drawn): Drawn {
  const [wider, higher] = [width + 2 * WIDTH, height + 2 * WIDTH];
  return {
    key: `${key} with a rim of ${WIDTH}`,
    left: left - WIDTH,
    top: top - WIDTH,
    width: wider,
    height: higher,
    async unpack() {
      const pixels = await unpack();
      const framed = Buffer.alloc(wider * higher * BYTES_PER_PIXEL);
      for (let row = 0; row < height; row++) {
        const start = row * width * BYTES_PER_PIXEL;
        const place = ((row + WIDTH) * wider + WIDTH) * BYTES_PER_PIXEL;
        pixels.copy(framed, place, start, start + width * BYTES_PER_PIXEL);
      }
      return framed;
    },
  };
}
