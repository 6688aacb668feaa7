/**
 * The sides of the squares, in pixels, whose mean colours are compared: the eye takes the dots of a palette together.
 */
const SQUARES = [4, 8, 16];
/**
 * A square's error, from 0 to 255, times its side: the larger a spot, the smaller the error that one sees in it. Pages
 * of the game that go beyond this show dots in the night sky and rings around their lamps.
 */
const MOST_ERROR = 24;
/** What is smooth hides nothing. A square is smooth if its lightness changes by less than this, of 255. */
const SMOOTH_RANGE = 24;
const SMOOTH_WEIGHT = 2;
/** How much red, green and blue add to the lightness. */
const WEIGHTS = [0.3, 0.59, 0.11] as const;

export interface Pixels {
  readonly width: number;
  readonly height: number;
  /** Red, green, blue and opacity of each, row by row. */
  readonly data: Uint8Array;
}

/** Whether players take one picture for the other, on dark ground and on light. Both have the same size. */
export const looksAlike = (one: Pixels, other: Pixels): boolean =>
  SQUARES.every((side) => worstError(one, other, side) * side <= MOST_ERROR);

function worstError(one: Pixels, other: Pixels, side: number): number {
  const columns = Math.ceil(one.width / side);
  const count = columns * Math.ceil(one.height / side);
  // What has changed in each square: red, green and blue as they are on black, and the opacity.
  const changes = new Float32Array(count * 4);
  const darkest = new Float32Array(count).fill(255);
  const lightest = new Float32Array(count).fill(-255);
  for (let y = 0, i = 0; y < one.height; y++) {
    const row = Math.floor(y / side) * columns;
    for (let x = 0; x < one.width; x++, i += 4) {
      const square = row + Math.floor(x / side);
      const [before, after] = [one.data[i + 3] as number, other.data[i + 3] as number];
      // As on grey, where both dark and light edges show.
      let light = -before / 2;
      for (let c = 0; c < 3; c++) {
        const was = ((one.data[i + c] as number) * before) / 255;
        const at = square * 4 + c;
        changes[at] = (changes[at] as number) + ((other.data[i + c] as number) * after) / 255 - was;
        light += (WEIGHTS[c] as number) * was;
      }
      changes[square * 4 + 3] = (changes[square * 4 + 3] as number) + after - before;
      if (light < (darkest[square] as number)) darkest[square] = light;
      if (light > (lightest[square] as number)) lightest[square] = light;
    }
  }
  let worst = 0;
  for (let square = 0; square < count; square++) {
    const [red, green, blue, opacity] = changes.subarray(square * 4) as unknown as [number, number, number, number];
    const isSmooth = (lightest[square] as number) - (darkest[square] as number) < SMOOTH_RANGE;
    // On white, what is less opaque is lighter.
    const error = Math.max(distance(red, green, blue), distance(red - opacity, green - opacity, blue - opacity));
    worst = Math.max(worst, error * (isSmooth ? SMOOTH_WEIGHT : 1));
  }
  return worst / side ** 2;
}

const distance = (red: number, green: number, blue: number): number =>
  Math.sqrt(WEIGHTS[0] * red ** 2 + WEIGHTS[1] * green ** 2 + WEIGHTS[2] * blue ** 2);
