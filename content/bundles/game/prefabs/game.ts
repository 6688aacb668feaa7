import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { at, counter, picture, pin, stretched, videoButton, withParts } from '../../../kit';
import { figure } from '../../../kit/skeleton/figure';

const CELL = 100;

/** # wall, D door, B bed, C cannon, + a free cell, . boards; around it lies the corridor. */
const ROOM = ['###D###', '#C+.C+#', '#+.B.+#', '#+...+#', '#+++++#', '#######'];

/** Corridor on each side, enough for every shape of screen. */
const AROUND = { columns: 2, rows: 5 };

interface Cell {
  readonly sign: string;
  readonly column: number;
  readonly row: number;
  /** Its middle, seen from the middle of the map. */
  readonly x: number;
  readonly y: number;
}

const width = (ROOM[0] as string).length + 2 * AROUND.columns;
const height = ROOM.length + 2 * AROUND.rows;
const signAt = (column: number, row: number): string => ROOM[row - AROUND.rows]?.[column - AROUND.columns] ?? '_';

const cells: Cell[] = Array.from({ length: width * height }, (_, i) => {
  const [column, row] = [i % width, Math.floor(i / width)];
  const [x, y] = [column - (width - 1) / 2, (height - 1) / 2 - row];
  return { sign: signAt(column, row), column, row, x: x * CELL, y: y * CELL };
});

const isWall = (column: number, row: number): boolean => '#D'.includes(signAt(column, row));
const isOutside = ({ sign }: Cell): boolean => '_#'.includes(sign);

function floor(cell: Cell): NodeData {
  const { column, row, x, y } = cell;
  const path = isOutside(cell) ? 'floor/corridor' : `floor/honey/${(row % 2) * 2 + (column % 2)}`;
  return at(x, y, picture('floor', 'game', path));
}

function wall({ column, row, x, y }: Cell): NodeData {
  const neighbours = [
    isWall(column, row - 1),
    isWall(column + 1, row),
    isWall(column, row + 1),
    isWall(column - 1, row),
  ];
  const sides = neighbours.reduce((sum, there, i) => sum + (there ? 2 ** i : 0), 0);
  return at(x, y, picture('wall', 'game', `wall/panel/${sides}`));
}

/** Things stand on the lower edge of their cell; their pictures end a little below it. */
const standing = (node: NodeData, height: number, { x, y }: Cell): NodeData => at(x, y + height / 2 - 66, node);

function thing(cell: Cell): NodeData[] {
  const { sign, x, y } = cell;
  if (sign === 'D') return [standing(picture('door', 'game', 'door/2'), 132, cell)];
  if (sign === 'B') {
    const sleeper = at(0, -64, { ...figure('sleeper', '1', 'sleep'), scaleX: 0.8, scaleY: 0.8 });
    return [
      at(x, y - 30, picture('rug', 'game', 'rug')),
      standing(picture('bed', 'game', 'bed/3', { children: [sleeper] }), 172, cell),
    ];
  }
  if (sign === 'C') {
    const parts = ['barrel', 'dome'].map((part) => picture(part, 'game', `cannon/2/${part}`));
    return [standing(picture('cannon', 'game', 'cannon/2/foot', { children: parts }), 136, cell)];
  }
  return sign === '+' ? [at(x, y, picture('free', 'game', 'cell/free', { opacity: 150 }))] : [];
}

const room: NodeData = {
  name: 'room',
  children: [
    ...cells.filter(isOutside).map(floor),
    ...cells.filter((cell) => !isOutside(cell)).map(floor),
    ...cells.filter(({ sign }) => sign === '#').map(wall),
    ...cells.flatMap(thing),
    at(0, 330, { name: 'ghost' }),
  ],
};

/** One quiet night, which stands here until the offline game has its scene. */
export default withParts(
  stretched({
    name: 'game',
    children: [
      room,
      pin({ left: 16, top: 20 }, counter('labCoin', 'coin', '0')),
      pin({ bottom: 120, horizontalCenter: 0 }, videoButton('btnVideo', '领金币')),
    ],
  }),
  { type: 'DemoGame' },
);
