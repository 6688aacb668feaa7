import { CELL_WIDTH, CORRIDOR_TILE, type DIR, type FOG, ROOM_TILE } from '../../foundation/define/GameDefine';
import { type Cell, cellAt } from '../../foundation/grid/Cell';
import type { OfflineMapFile } from './OfflineMapFile';

/** Something for each cell, as [x][y]. */
export type Grid<T> = T[][];

export interface DoorMark extends Cell {
  /** Where it slides to when it opens. */
  readonly dir: DIR;
  /** Where its room lies. */
  readonly arrow: DIR;
  /** 0 in a room that isn't divided. */
  readonly size: number;
}

export interface InitialBuilding extends Cell {
  readonly id: number;
}

/** Something that only stands about, by the name of its picture. */
export interface Thing extends Cell {
  readonly name: string;
}

export interface FogCellRecord {
  lock: FOG;
  /** The cloud that goes when this cell is dug out. */
  readonly cloudid: number;
}

/** The places of the layers in a map's file. */
enum Layer {
  FLOOR,
  ROOM_FLOOR,
  BED,
  WALL,
  DOOR,
  OBJECTS,
  SMALL_ROOM,
}

/** What a map's file says, sorted for asking. Nothing of it changes during a game but the fog. */
export class MapLayout {
  readonly width: number;
  readonly height: number;
  /** The pictures of floors and walls. */
  readonly tiles: Grid<number>;
  readonly walls: Grid<boolean>;
  readonly beds: readonly Cell[];
  readonly smallRoomCells: readonly Cell[];
  /** In the order of the file, which lists the small room's door last. */
  readonly doors: DoorMark[] = [];
  readonly ghostHomes: Cell[] = [];
  readonly initialBuildings: InitialBuilding[] = [];
  readonly lockCells: Cell[] = [];
  readonly things: Thing[] = [];
  readonly camps: Grid<number | undefined>;
  readonly sizes: Grid<number | undefined>;
  readonly crossWalls: Grid<boolean>;
  readonly fogCells: Grid<FogCellRecord | null>;
  readonly clouds = new Map<number, Cell[]>();
  start = cellAt(0, 0);
  center: Cell | undefined;

  constructor({ width, height, layers }: OfflineMapFile, hasFog: boolean) {
    this.width = width;
    this.height = height;
    const tile = (place: Layer, x: number, y: number): number => {
      const layer = layers[place];
      return (layer && 'data' in layer && layer.data[y * width + x]) || 0;
    };
    const smallRoomTile = (x: number, y: number): number =>
      tile(Layer.SMALL_ROOM, x, y) === ROOM_TILE ? ROOM_TILE : 0;
    const cells = Array.from({ length: width * height }, (_, i) => cellAt(i % width, Math.floor(i / width)));
    this.tiles = this.grid(
      (x, y) =>
        tile(Layer.WALL, x, y) ||
        smallRoomTile(x, y) ||
        tile(Layer.ROOM_FLOOR, x, y) ||
        tile(Layer.FLOOR, x, y) ||
        CORRIDOR_TILE,
    );
    this.walls = this.grid((x, y) => tile(Layer.WALL, x, y) !== 0);
    this.beds = cells.filter(({ x, y }) => tile(Layer.BED, x, y));
    this.smallRoomCells = cells.filter(({ x, y }) => smallRoomTile(x, y));
    this.camps = this.grid(() => undefined);
    this.sizes = this.grid(() => undefined);
    this.crossWalls = this.grid(() => false);
    this.fogCells = this.grid(() => null);

    const objectLayer = layers[Layer.OBJECTS];
    for (const { x, y, properties } of objectLayer && 'objects' in objectLayer ? objectLayer.objects : []) {
      const cell = cellAt(Math.round(x / CELL_WIDTH), Math.round(y / CELL_WIDTH));
      this.readObject(cell, properties);
      if (hasFog) this.readFog(cell, properties);
    }
  }

  grid<T>(valueAt: (x: number, y: number) => T): Grid<T> {
    return Array.from({ length: this.width }, (_, x) => Array.from({ length: this.height }, (_, y) => valueAt(x, y)));
  }

  private readObject(cell: Cell, properties: Readonly<Record<string, string>>): void {
    const { direction, arrowhead, size, peoplepoint, bosspoint, buildid, camp, center, crosswall, unlock, thing } =
      properties;
    if (direction)
      this.doors.push({ ...cell, dir: Number(direction), arrow: Number(arrowhead), size: Number(size ?? 0) });
    else if (peoplepoint) this.start = cell;
    else if (bosspoint) this.ghostHomes.push(cell);
    else if (buildid) this.initialBuildings.push({ ...cell, id: Number(buildid) });
    else if (camp) setAt(this.camps, cell, Number(camp));
    else if (center) this.center = cell;
    else if (crosswall) setAt(this.crossWalls, cell, true);
    else if (thing) this.things.push({ ...cell, name: thing });
    if (size) setAt(this.sizes, cell, Number(size));
    if (unlock) this.lockCells.push(cell);
  }

  private readFog(cell: Cell, { lock, cloudid, cloud }: Readonly<Record<string, string>>): void {
    if (lock) setAt(this.fogCells, cell, { lock: Number(lock), cloudid: Number(cloudid ?? 0) });
    if (cloud) this.clouds.set(Number(cloud), [...(this.clouds.get(Number(cloud)) ?? []), cell]);
  }
}

/** A cell outside the map is left alone. */
export function setAt<T>(grid: Grid<T>, { x, y }: Cell, value: NoInfer<T>): void {
  const column = grid[x];
  if (column && y >= 0 && y < column.length) column[y] = value;
}
