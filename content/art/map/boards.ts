import { fill, place, stroke } from '../draw';
import { colours } from '../palette';

const WOOD = { board: colours.floorHoney, darkBoard: '#c48a4d', gap: '#a86f38' };

const ROWS = 6;
/** The boards repeat after two cells, across as well as down. */
const PERIOD = 200;
const ROW_HEIGHT = PERIOD / ROWS;
const LENGTHS = [120, 80];

/** Wooden boards for two by two cells from the upper left corner, and some more to both sides. */
export function boards(): string {
  let drawing = '';
  for (let row = 0; row < ROWS; row++) {
    let x = ((row * 97) % PERIOD) - 2 * PERIOD;
    for (let i = 0; x < 2 * PERIOD; i++) {
      const length = LENGTHS[i % 2] as number;
      drawing += place(x, row * ROW_HEIGHT, board(length, (row * 3 + (i % 2) * 2) % 4));
      x += length;
    }
  }
  return drawing;
}

/** Of the rows in one cell. */
const TINTS = ['', 'dark', 'light'] as const;

/** One cell of long boards. It lies in every cell of a floor: a joint in it would come back in each, and turn them to bricks. */
export function cellBoards(): string {
  const { board, darkBoard, gap } = WOOD;
  const rows = TINTS.map((tint, row) => {
    const area = `M0,0H100V${ROW_HEIGHT}H0Z`;
    // It leaves the cell as it comes in.
    const grain = `M0,${13 + 4 * row}q25,-5 50,0t50,0`;
    return place(
      0,
      row * ROW_HEIGHT,
      (tint === 'dark' ? fill(area, darkBoard, 0.5) : '') +
        (tint === 'light' ? fill(area, '#fff', 0.05) : '') +
        stroke(grain, gap, 1.8, 0.16) +
        `<path d="M0,1.2H100" stroke="${gap}" stroke-width="2.4" opacity=".5"/>` +
        `<path d="M0,3.1H100" stroke="#fff" stroke-width="1.4" opacity=".1"/>`,
    );
  });
  return fill('M0,0H100V100H0Z', board) + rows.join('');
}

/** Shades 1 and 3 stand out a little from the others. */
function board(length: number, shade: number): string {
  const { board, darkBoard, gap } = WOOD;
  const area = `M0,0H${length}V${ROW_HEIGHT}H0Z`;
  const grain = `M${length * 0.2},12q${length * 0.17},-5 ${length * 0.35},0M${length * 0.4},22q${length * 0.12},4 ${length * 0.25},0`;
  return (
    fill(area, shade === 1 ? darkBoard : board) +
    (shade === 3 ? fill(area, '#fff', 0.07) : '') +
    stroke(grain, gap, 1.8, 0.32) +
    stroke(`M0,3V${ROW_HEIGHT - 2}`, gap, 2, 0.5) +
    `<path d="M0,1.2H${length}" stroke="${gap}" stroke-width="2.4" opacity=".62"/>` +
    `<path d="M0,3.1H${length}" stroke="#fff" stroke-width="1.4" opacity=".1"/>`
  );
}
