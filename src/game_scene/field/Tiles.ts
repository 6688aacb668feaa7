import type { Frame } from '../../engine/assets/Frame';
import { type Carrier, Collage, IN_PLACE, Piece } from '../../engine/picture/Collage';
import { stage } from '../../engine/Stage';
import type { Point } from '../../engine/tree/geometry';
import { Node } from '../../engine/tree/Node';
import { BundleName, Res } from '../../foundation/define/Const';
import { CELL_WIDTH, CORRIDOR_TILE, ROOM_TILE, TILE_COUNT } from '../../foundation/define/GameDefine';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { fmt } from '../../foundation/utils/texts';
import { strewnOn } from './strewn';

/** The number of a tile's picture for each cell, as [x][y]. */
export type TileGrid = readonly (readonly number[])[];

/** What lies around every map. */
export const LAWN = 2;

/** What stands outside, as the map's skin has it: a tall thing takes two cells, one above the other. */
const SCENERY = { tallTop: 'outside_1', tallFoot: 'outside_2', small: ['outside_3', 'outside_4'] };
/** Children have drawn on these pieces of the corridor. */
const DRAWN_ON = ['corridor_1', 'corridor_2', 'corridor_3', 'corridor_4'];
/** Each is strewn over squares of so many cells a side. */
const STREWN = { tall: 4, small: 3, drawing: 4 };

const DOORWAY = 3;
const UNDER_BED = 11;
export const CORRIDOR_TILES: readonly number[] = [CORRIDOR_TILE, DOORWAY];
/** On which several can stand beside each other. */
export const FLOOR_TILES: readonly number[] = [CORRIDOR_TILE, ROOM_TILE, UNDER_BED];
/** A doorway's picture is made for walls that run across. In the others it lies on its side. */
export const SIDE_DOORWAY = -DOORWAY;
const ON_ITS_SIDE: Carrier = { ...IN_PLACE, cos: 0, sin: -1 };

export const tilePath = (skin: number, tile: number | string): string => fmt(Res.MAP, skin, tile);

/** The floors and walls that the camera sees. The same few pieces serve the whole map: what leaves on one side comes in on the other. */
export class Tiles {
  private readonly frames: Record<number | string, Frame> = {};
  private readonly collage: Collage;
  private columns = 0;
  private rows = 0;
  /** The cell in the lower left corner, counted from below. */
  private left = Number.NaN;
  private bottom = Number.NaN;

  constructor(
    layer: Node,
    private readonly cells: TileGrid,
    skin: number,
  ) {
    this.collage = layer.add(new Node('tiles')).addComponent(Collage);
    const floorsAndWalls = Array.from({ length: TILE_COUNT }, (_, i) => i + 1);
    for (const tile of [...floorsAndWalls, SCENERY.tallTop, SCENERY.tallFoot, ...SCENERY.small, ...DRAWN_ON]) {
      LoadMgr.inst.loadSprite(BundleName.GAME, tilePath(skin, tile), (frame) => {
        this.frames[tile] = frame;
        this.left = Number.NaN;
      });
    }
  }

  /** Does nothing until the camera sees another cell. */
  dealMap(camera: Readonly<Point>): void {
    this.fitScreen();
    const left = Math.round((camera.x - stage.width / 2) / CELL_WIDTH);
    const bottom = Math.round((camera.y - stage.height / 2) / CELL_WIDTH);
    if (left === this.left && bottom === this.bottom) return;
    this.left = left;
    this.bottom = bottom;
    for (let x = left; x < left + this.columns; x++) {
      for (let up = bottom; up < bottom + this.rows; up++) this.show(x, up);
    }
    this.collage.changed();
  }

  private show(x: number, up: number): void {
    const piece = this.collage.pieces[wrap(x, this.columns) * this.rows + wrap(up, this.rows)] as Piece;
    const tile = this.tileAt(x, up);
    let special: string | undefined;
    if (tile === LAWN) special = this.sceneryAt(x, up);
    else if (tile === CORRIDOR_TILE) special = oneOf(DRAWN_ON, strewnOn(x, up, STREWN.drawing));
    piece.frame = this.frames[special ?? Math.abs(tile)] ?? null;
    const isOnItsSide = tile === SIDE_DOORWAY;
    piece.carrier = isOnItsSide ? ON_ITS_SIDE : IN_PLACE;
    piece.x = (isOnItsSide ? -up : x) * CELL_WIDTH;
    piece.y = (isOnItsSide ? x : up) * CELL_WIDTH;
  }

  private tileAt(x: number, up: number): number {
    const column = this.cells[x];
    return column?.[column.length - 1 - up] ?? LAWN;
  }

  private sceneryAt(x: number, up: number): string | undefined {
    if (this.hasTallFoot(x, up)) return SCENERY.tallFoot;
    if (this.hasTallFoot(x, up - 1)) return SCENERY.tallTop;
    return oneOf(SCENERY.small, strewnOn(x, up, STREWN.small));
  }

  private hasTallFoot(x: number, up: number): boolean {
    const isChosen = strewnOn(x, up, STREWN.tall) !== undefined;
    return isChosen && this.tileAt(x, up) === LAWN && this.tileAt(x, up + 1) === LAWN;
  }

  private fitScreen(): void {
    const columns = Math.ceil(stage.width / CELL_WIDTH) + 1;
    const rows = Math.ceil(stage.height / CELL_WIDTH) + 1;
    if (columns === this.columns && rows === this.rows) return;
    this.columns = columns;
    this.rows = rows;
    this.left = Number.NaN;
    this.collage.pieces = Array.from({ length: columns * rows }, () => new Piece('tile'));
  }
}

const wrap = (index: number, count: number): number => ((index % count) + count) % count;

const oneOf = (names: readonly string[], thing: number | undefined): string | undefined =>
  thing === undefined ? undefined : names[thing % names.length];
