import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { looping, swing } from '../../../kit/clips';
import { drawn, filling } from './pieces';

/** Wall and floor reach as far as the widest and the longest screen. */
const REACH = { width: 1280, up: 1200, down: 600 };
const BOARDS = { width: 320, height: 200 };
const PRINT = { across: 132, up: 92 };

const count = (length: number): number[] => Array.from({ length }, (_, i) => i);

/** The room has its origin in the middle of the line where wall and floor meet. */
export function wallpaper(): NodeData[] {
  return count(Math.floor(REACH.up / PRINT.up)).flatMap((row) =>
    count(10 - (row % 2)).map((column) => {
      const [x, y] = [(column - 4.5 + (row % 2) / 2) * PRINT.across, (row + 1) * PRINT.up];
      const print = (row + column) % 3 ? 'wallpaper/star' : 'wallpaper/moon';
      return drawn(print, x, y, { opacity: 50, angle: ((row * 5 + column * 3) % 7) * 9 - 27 });
    }),
  );
}

export function floor(): NodeData[] {
  const { width, height } = BOARDS;
  // They overlap by a pixel, or the wall would show between them.
  const boards = count(12).map((i) => ({
    name: '_boards',
    x: ((i % 4) - 1.5) * width,
    y: -Math.floor(i / 4) * height,
    anchorY: 1,
    width: width + 1,
    height: height + 1,
    parts: [filling('backdrop/boards')],
  }));
  return [
    ...boards,
    { name: '_shade', anchorY: 1, width: REACH.width, height: REACH.down, parts: [filling('backdrop/shade')] },
    { name: '_skirting', y: 16, width: REACH.width, height: 40, parts: [filling('backdrop/skirting')] },
  ];
}

export function nightWindow(x: number, y: number): NodeData {
  const star = (left: number, up: number, seconds: number) =>
    looping(drawn('window/star', left, up), swing('scale', 1, 0.35, seconds));
  return drawn('window', x, y, {
    children: [
      star(-72, 104, 0.9),
      star(-98, 40, 1.3),
      star(104, -58, 1.1),
      drawn('curtain', 126, 184),
      drawn('curtain', -126, 184, { scaleX: -1 }),
      drawn('curtain/rod', 0, 186),
    ],
  });
}

/** Hangs on a string from above the screen, and sways. */
export function charm(shape: 'star' | 'moon', x: number, y: number, seconds: number): NodeData {
  const length = 420;
  const string = { name: '_string', y: -length / 2, width: 8, height: length * 1.1, parts: [filling('string')] };
  const hanging = { name: '_charm', x, y: y + length, children: [string, drawn(`charm/${shape}`, 0, -length)] };
  return looping(hanging, swing('angle', -0.8, 0.8, seconds));
}
