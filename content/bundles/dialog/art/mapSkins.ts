import { bed } from '../../../art/beds/bed';
import { clip } from '../../../art/clip';
import { place, stroke } from '../../../art/draw';
import { CELL, type MapSkin, rect } from '../../../art/map/skins/MapSkin';
import { mapSkins, mapTiles } from '../../../art/map/tiles';
import { later } from '../../../art/Picture';
import { colours } from '../../../art/palette';
import { roundRect } from '../../../art/paths';

/** Every map skin as the shop shows it: a small room built of its own tiles, as large as a portrait. */

const SIDE = 280;
const FRAME = roundRect(10, 10, SIDE - 20, SIDE - 20, 34);

const ROOM = [
  [2, 2, 2, 2, 2],
  [2, 16, 5, 22, 2],
  [2, 10, 4, 12, 2],
  [2, 14, 5, 20, 2],
  [1, 1, 1, 1, 1],
];

/** Cells of 65 begin on whole pixels of the atlas. Between two pixels their edges would show as seams. */
const SCALE = 0.65;

function room(skin: MapSkin): string {
  const tiles = mapTiles(skin);
  const cells = ROOM.flatMap((row, y) =>
    row.map((id, x) => place(x * CELL, y * CELL, clip(rect(0, 0, CELL, CELL), tiles[id] as string))),
  );
  const corner = (SIDE - ROOM.length * CELL * SCALE) / 2;
  const house = place(corner, corner, cells.join('') + place(250, 292, bed(2), { scale: 0.72 }), { scale: SCALE });
  return clip(FRAME, house) + stroke(FRAME, colours.ink, 7);
}

export default later(
  Object.fromEntries(
    Object.entries(mapSkins).map(([res, skin]) => [
      `skinMapIcon/${res}`,
      { svg: room(skin), width: SIDE, height: SIDE },
    ]),
  ),
);
