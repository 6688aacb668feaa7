import sharp from 'sharp';
import { bed } from '../../../content/art/beds/bed';
import { door } from '../../../content/art/buildings/door';
import { clip } from '../../../content/art/clip';
import { place } from '../../../content/art/draw';
import { mapTiles } from '../../../content/art/map/tiles';
import { floorTiles } from '../../../content/art/map/wallPieces';
import { colours } from '../../../content/art/palette';
import { roundRect } from '../../../content/art/paths';
import { wrapSvg } from '../../../content/art/svg';
import { toon } from '../../../content/art/toon';
import { CELL_WIDTH } from '../../../src/foundation/define/GameDefine';

const CELL = roundRect(0, 0, CELL_WIDTH, CELL_WIDTH, 0);
const pictures = mapTiles();
/** The game finds the piece that fits by itself, so one block stands for every wall. */
const block = toon(
  roundRect(2, 2, 96, 96, 10),
  { base: colours.wallTop, shade: colours.wallFront, light: colours.wallRim },
  { shadeEdge: 32, lightEdge: 8, line: 5 },
);

/** What the map editor shows for the tiles that can be painted, in the order of their numbers. */
const DRAWINGS = [
  pictures[floorTiles.corridor] as string,
  block,
  place(50, 96, door(2), { scale: 0.94 }),
  pictures[floorTiles.room] as string,
  place(50, 92, bed(2), { scale: 0.66 }),
];

/** The picture of the tileset "content/maps/tiles.tsj". */
export async function drawTileset(): Promise<Buffer> {
  const svg = DRAWINGS.map((drawing, i) => place(i * CELL_WIDTH, 0, clip(CELL, drawing))).join('');
  const [width, height] = [DRAWINGS.length * CELL_WIDTH, CELL_WIDTH];
  return sharp(Buffer.from(wrapSvg({ svg, width, height })))
    .png({ palette: true })
    .toBuffer();
}
