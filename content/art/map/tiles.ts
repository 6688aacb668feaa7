import { clip } from '../clip';
import { fill, place } from '../draw';
import { roundRect } from '../paths';
import { cellBoards } from './boards';
import { corridor } from './corridor';
import { doorway } from './doorway';
import { lamp } from './furniture';
import { lawn } from './lawn';
import { wall } from './wall';
import { type Floor, floorTiles, type WallPiece, wallPieces } from './wallPieces';

const room = (): string => cellBoards('honey');

const floors: Record<Floor, () => string> = { corridor, room };

/** Where a wall turns up, a lamp hangs at its front, so far from the cell's left edge. */
const LAMPS: Readonly<Record<string, number>> = { NE: 64, NEW: 50, NW: 36 };

/** The pictures that a map is made of, by number. Each fills one cell from its upper left corner. */
export function mapTiles(): Record<number, string> {
  const walls = Object.entries(wallPieces).map(([id, piece]) => [id, wallTile(piece)]);
  return {
    [floorTiles.corridor]: corridor(),
    [floorTiles.lawn]: lawn(),
    [floorTiles.doorway]: doorway(),
    [floorTiles.room]: room(),
    [floorTiles.underBed]: room() + mat(),
    ...Object.fromEntries(walls),
  };
}

function wallTile({ goesOn, west = 'corridor', east = 'corridor' }: WallPiece): string {
  const neighbours = {
    north: goesOn.includes('N'),
    east: goesOn.includes('E'),
    south: goesOn.includes('S'),
    west: goesOn.includes('W'),
  };
  const lampX = LAMPS[goesOn];
  return (
    clip('M0,0H50V100H0Z', floors[west]()) +
    clip('M50,0H100V100H50Z', floors[east]()) +
    wall(neighbours, 'panel') +
    (lampX ? place(lampX, 66, lamp()) : '')
  );
}

/** Comes to light when a bed is gone. */
function mat(): string {
  return fill(roundRect(3, 8, 94, 90, 22), '#9c3a58') + fill(roundRect(6, 8, 88, 86, 20), '#e25f78');
}
