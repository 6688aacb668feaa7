import type { Frame } from '../../engine/assets/Frame';
import { Sprite } from '../../engine/picture/Sprite';
import { stage } from '../../engine/Stage';
import type { Point } from '../../engine/tree/geometry';
import { Node } from '../../engine/tree/Node';
import { BundleName, Res } from '../../foundation/define/Const';
import { CELL_WIDTH, TILE_COUNT } from '../../foundation/define/GameDefine';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { fmt } from '../../foundation/utils/texts';

/** The number of a tile's picture for each cell, as [x][y]. */
export type TileGrid = readonly (readonly number[])[];

/** What lies around every map. */
export const LAWN = 2;

export const CORRIDOR_TILES: readonly number[] = [1, 3];

export const tilePath = (skin: number, tile: number): string => fmt(Res.MAP, skin, tile);

/** The floors and walls that the camera sees. The same few sprites serve the whole map: what leaves on one side comes in on the other. */
export class Tiles {
  private readonly frames: Frame[] = [];
  private sprites: Sprite[] = [];
  private columns = 0;
  private rows = 0;
  /** The cell in the lower left corner, counted from below. */
  private left = Number.NaN;
  private bottom = Number.NaN;

  constructor(
    private readonly layer: Node,
    private readonly cells: TileGrid,
    skin: number,
  ) {
    for (let tile = 1; tile <= TILE_COUNT; tile++) {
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
  }

  private show(x: number, up: number): void {
    const sprite = this.sprites[wrap(x, this.columns) * this.rows + wrap(up, this.rows)] as Sprite;
    const column = this.cells[x];
    const frame = this.frames[column?.[column.length - 1 - up] ?? LAWN] ?? null;
    if (sprite.frame !== frame) sprite.frame = frame;
    sprite.node.setPosition(x * CELL_WIDTH, up * CELL_WIDTH);
  }

  private fitScreen(): void {
    const columns = Math.ceil(stage.width / CELL_WIDTH) + 1;
    const rows = Math.ceil(stage.height / CELL_WIDTH) + 1;
    if (columns === this.columns && rows === this.rows) return;
    this.columns = columns;
    this.rows = rows;
    this.left = Number.NaN;
    for (const { node } of this.sprites) node.destroy();
    this.sprites = Array.from({ length: columns * rows }, () => this.layer.add(new Node('tile')).addComponent(Sprite));
  }
}

const wrap = (index: number, count: number): number => ((index % count) + count) % count;
