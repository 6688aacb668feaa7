import { floorTiles } from '../../../content/art/map/wallPieces';
import { CELL_WIDTH, DIR } from '../../../src/foundation/define/GameDefine';
import type { OfflineMapFile } from '../../../src/offline/map/OfflineMapFile';
import type { Cell, Plan } from './Plan';
import { pieceOf } from './walls';

export function offlineMapFile(plan: Plan): OfflineMapFile {
  const { width, height, cells, marks } = plan;
  const { lawn, doorway, room, underBed } = floorTiles;
  const tiles = (tileOf: (cell: Cell) => number | undefined) => ({ data: cells.map((cell) => tileOf(cell) ?? 0) });
  const on = (pictures: Partial<Record<Cell['ground'], number>>) => tiles(({ ground }) => pictures[ground]);
  const smallRoom = tiles(({ layers }) => (layers.has('smallroom') ? room : 0));
  return {
    width,
    height,
    layers: [
      tiles((cell) => corridorOf(plan, cell)),
      on({ room, bed: underBed }),
      on({ bed: underBed }),
      // Nobody walks on the lawn, so it counts as a wall. A wall that no picture fits must not become a gap.
      tiles((cell) => (cell.ground === 'outside' || cell.ground === 'wall' ? (pieceOf(plan, cell) ?? lawn) : 0)),
      on({ door: doorway }),
      { objects: marks.map(({ x, y, properties }) => ({ x: x * CELL_WIDTH, y: y * CELL_WIDTH, properties })) },
      ...(smallRoom.data.some(Boolean) ? [smallRoom] : []),
    ],
  };
}

/** The picture of a doorway is made for walls that run across. */
function corridorOf(plan: Plan, cell: Cell): number | undefined {
  const left = plan.beside(cell, DIR.LEFT)?.ground;
  if (cell.ground === 'door' && (left === 'wall' || left === 'door')) return floorTiles.doorway;
  return cell.ground === 'door' || cell.ground === 'corridor' ? floorTiles.corridor : undefined;
}
