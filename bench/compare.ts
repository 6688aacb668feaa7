/** Lets a frame pass; `time` counts frames. */
export type Side = (time: number) => void;

const BLOCKS = 40;
const FRAMES = 30;
/** The first blocks run before the browser has made fast code of it. */
const WARM_UP = 8;

export const median = (list: number[]): number => [...list].sort((a, b) => a - b)[list.length >> 1] as number;

/** Runs both sides in turns, in blocks of frames: single frames mislead. Gives the milliseconds of each for a frame. */
export async function compare(...sides: [Side, Side]): Promise<[number, number]> {
  const blocks: [number[], number[]] = [[], []];
  for (let block = 0; block < BLOCKS; block++) {
    for (const i of [0, 1] as const) {
      const begun = performance.now();
      for (let frame = 0; frame < FRAMES; frame++) sides[i](block * FRAMES + frame);
      blocks[i].push((performance.now() - begun) / FRAMES);
      await new Promise((go) => setTimeout(go));
    }
  }
  return blocks.map((times) => median(times.slice(WARM_UP))) as [number, number];
}
