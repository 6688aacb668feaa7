import { clip } from '../clip';
import { place, stroke } from '../draw';
import { colours } from '../palette';
import { chalkDrawings } from './chalk';
import { eatenPillow } from './obstacles';
import { bunShop } from './skins/bunShop';
import { cabin } from './skins/cabin';
import { castle } from './skins/castle';
import { cellar } from './skins/cellar';
import { cloudPasture } from './skins/cloudPasture';
import { dormitory } from './skins/dormitory';
import { igloo } from './skins/igloo';
import { lair } from './skins/lair';
import { CELL, type MapSkin } from './skins/MapSkin';
import { moonHotel } from './skins/moonHotel';
import { submarine } from './skins/submarine';
import { train } from './skins/train';
import { treeHouse } from './skins/treeHouse';
import { floorTiles, type WallPiece, wallPieces } from './wallPieces';
import { wallShadow } from './wallShadow';
import { WALL_LINE } from './wallShape';

/** By their `order` in the table "skin", which is also their `res`. */
export const mapSkins: Readonly<Record<string, MapSkin>> = {
  1: dormitory,
  2: train,
  3: igloo,
  4: treeHouse,
  5: submarine,
  6: bunShop,
  7: moonHotel,
  8: cloudPasture,
};

/** All looks that a map can have, by the number that `map_skin` in "map_manager" asks for. Some places have their own. */
export const tileSets: Readonly<Record<string, MapSkin>> = { ...mapSkins, 9: cellar, 10: castle, 11: lair, 12: cabin };

/** Where a wall turns up, a lamp hangs at its front, so far from the cell's left edge. `NightLight` shines from there. */
const LAMPS: Readonly<Record<string, number>> = { NE: 64, NEW: 50, NW: 36 };

/** The pictures that a map is made of, by number. Each fills one cell from its upper left corner. */
export function mapTiles(skin: MapSkin = dormitory): Record<number, string> {
  const walls = Object.entries(wallPieces).map(([id, piece]) => [id, wallTile(skin, piece)]);
  return {
    [floorTiles.corridor]: skin.corridor,
    [floorTiles.lawn]: skin.outside,
    [floorTiles.doorway]: doorway(skin),
    [floorTiles.room]: skin.room,
    [floorTiles.underBed]: skin.room + skin.bedMat + eatenPillow(),
    ...Object.fromEntries(walls),
  };
}

/** What stands outside, on its ground: the upper and the lower half of the tall one, then the two small ones. */
export function sceneryTiles({ outside, scenery: { tall, small } }: MapSkin): readonly string[] {
  return [tall, place(0, -CELL, tall), ...small].map((thing) => outside + thing);
}

/** Pieces of corridor on which children have drawn. */
export function drawnOnTiles({ corridor }: MapSkin): readonly string[] {
  return chalkDrawings.map((drawing) => corridor + place(CELL / 2, CELL / 2, drawing));
}

function wallTile(skin: MapSkin, { goesOn, west = 'corridor', east = 'corridor' }: WallPiece): string {
  const neighbours = {
    north: goesOn.includes('N'),
    east: goesOn.includes('E'),
    south: goesOn.includes('S'),
    west: goesOn.includes('W'),
  };
  const lampX = LAMPS[goesOn];
  return (
    clip('M0,0H50V100H0Z', skin[west]) +
    clip('M50,0H100V100H50Z', skin[east]) +
    skin.wall(neighbours) +
    (lampX ? place(lampX, 66, skin.lamp) : '')
  );
}

/** The gap that an open door leaves in a wall running across. */
function doorway({ corridor, doormat }: MapSkin): string {
  const shadowOfTheWall = place(-78, 0, wallShadow({ north: true, east: false, south: true, west: false }));
  return corridor + shadowOfTheWall + place(50, 54, doormat) + stroke('M0,0V100M100,0V100', colours.ink, WALL_LINE);
}
