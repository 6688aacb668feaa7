import { Painting } from '../../engine/picture/Painting';
import { Node } from '../../engine/tree/Node';
import { CELL_WIDTH } from '../../foundation/define/GameDefine';
import type { Cell } from '../../foundation/grid/Cell';
import { hedgesOn } from './hedges';
import { CORRIDOR_TILES, LAWN, type TileGrid } from './Tiles';

/** A coloured light on a cell. */
export interface Glow {
  readonly cell: Cell;
  readonly colour: number;
}

/** Who sleeps where. */
export interface Lights {
  /** The cells of the player's room and its doors: no night lies on them. */
  readonly ownRoom: readonly Cell[];
  /** Light falls on who stands before them. */
  readonly ownDoors: readonly Cell[];
  /** The cells along which a new player is led to his bed. */
  readonly way: readonly Cell[];
  /** The cells of other rooms, where the player should see what is built. */
  readonly dimRooms: readonly Cell[];
  /** The beds in which somebody sleeps, and those that are still free. */
  readonly takenBeds: readonly Cell[];
  readonly freeBeds: readonly Cell[];
  /** The doorways that lead to the free ones. */
  readonly openDoors: readonly Cell[];
  readonly glows: readonly Glow[];
}

/** Pixels of the canvas for each cell. Stretching so few makes every edge soft. */
const GRAIN = 5;
/** Cells of night around the map. */
const MARGIN = 12;

const NIGHT = '21, 13, 66';
const WARM = '255, 160, 70';
const DARKNESS = { rooms: 0.62, corridor: 0.36 };
/** The tiles on which a lamp hangs, and how far across the cell. */
const LAMPS: Readonly<Partial<Record<number, number>>> = { 6: 0.5, 14: 0.64, 15: 0.64, 20: 0.36, 21: 0.36 };

/** A light takes the night away and adds some warmth. Its radius is in cells. */
interface Light {
  readonly radius: number;
  readonly clears: number;
  readonly warms: number;
}

const LAMP: Light = { radius: 1.8, clears: 0.95, warms: 0.26 };
/** Warm light would turn the lawn yellow. */
const GARDEN_LAMP: Light = { radius: 1.1, clears: 0.9, warms: 0.2 };
const DOORSTEP: Light = { radius: 2.8, clears: 1, warms: 0.08 };
const WAY: Light = { radius: 1.1, clears: 1, warms: 0.06 };
const OPEN_DOOR: Light = { radius: 1.6, clears: 1, warms: 0.12 };
const GLOW: Light = { radius: 2.6, clears: 0.9, warms: 0.34 };
const DIM_ROOM: Light = { radius: 1.3, clears: 0.35, warms: 0 };
const TAKEN_BED: Light = { radius: 1.9, clears: 0.85, warms: 0.1 };
const FREE_BED: Light = { radius: 2.4, clears: 1, warms: 0.14 };

/** The night over a map, with the warm holes that lamps and beds cut into it. */
export class NightLight {
  private readonly painting: Painting;
  private readonly columns: number;
  private readonly rows: number;
  private readonly hedges: readonly Cell[];

  constructor(
    layer: Node,
    private readonly tiles: TileGrid,
  ) {
    const rows = tiles[0]?.length ?? 0;
    this.hedges = hedgesOn(tiles);
    this.columns = tiles.length + 2 * MARGIN;
    this.rows = rows + 2 * MARGIN;
    const node = layer.add(new Node('darkness'));
    node.setSize(this.columns * CELL_WIDTH, this.rows * CELL_WIDTH);
    node.setPosition(((tiles.length - 1) * CELL_WIDTH) / 2, ((rows - 1) * CELL_WIDTH) / 2);
    this.painting = node.addComponent(Painting);
  }

  show({ ownRoom, ownDoors, way, dimRooms, takenBeds, freeBeds, openDoors, glows }: Lights): void {
    this.painting.paint(this.columns * GRAIN, this.rows * GRAIN, (paper) => {
      paper.save();
      paper.setTransform(GRAIN, 0, 0, GRAIN, MARGIN * GRAIN, MARGIN * GRAIN);
      this.darken(paper);
      for (const [x, column] of this.tiles.entries()) {
        for (const [y, tile] of column.entries()) {
          const isOutside = (column[y + 1] ?? LAWN) === LAWN;
          if (LAMPS[tile]) shine(paper, x + LAMPS[tile], y + 0.9, isOutside ? GARDEN_LAMP : LAMP);
        }
      }
      for (const { x, y } of ownDoors) shine(paper, x + 0.5, y + 0.5, DOORSTEP);
      for (const { x, y } of openDoors) shine(paper, x + 0.5, y + 0.5, OPEN_DOOR);
      for (const { cell, colour } of glows) shine(paper, cell.x + 0.5, cell.y + 0.5, GLOW, channelsOf(colour));
      for (const { x, y } of way) shine(paper, x + 0.5, y + 0.5, WAY);
      for (const { x, y } of dimRooms) shine(paper, x + 0.5, y + 0.4, DIM_ROOM);
      for (const { x, y } of takenBeds) shine(paper, x + 0.5, y + 0.4, TAKEN_BED);
      for (const { x, y } of freeBeds) shine(paper, x + 0.5, y + 0.4, FREE_BED);
      // The light of neighbouring cells runs together, and spills over the walls.
      for (const { x, y } of ownRoom) shine(paper, x + 0.5, y + 0.4, { radius: 1.6, clears: 1, warms: 0 });
      paper.restore();
    });
  }

  private darken(paper: CanvasRenderingContext2D): void {
    paper.fillStyle = `rgba(${NIGHT}, ${DARKNESS.rooms})`;
    paper.fillRect(-MARGIN, -MARGIN, this.columns, this.rows);
    paper.fillStyle = `rgba(${NIGHT}, ${DARKNESS.corridor})`;
    const lighten = (x: number, y: number): void => {
      paper.clearRect(x, y, 1, 1);
      paper.fillRect(x, y, 1, 1);
    };
    for (const [x, column] of this.tiles.entries()) {
      for (const [y, tile] of column.entries()) if (CORRIDOR_TILES.includes(tile)) lighten(x, y);
    }
    for (const { x, y } of this.hedges) lighten(x, y);
  }
}

const channelsOf = (colour: number): string => `${colour >> 16}, ${(colour >> 8) & 0xff}, ${colour & 0xff}`;

function shine(
  paper: CanvasRenderingContext2D,
  x: number,
  y: number,
  { radius, clears, warms }: Light,
  hue = WARM,
): void {
  const blot = (blend: GlobalCompositeOperation, strength: number): void => {
    const fade = paper.createRadialGradient(x, y, 0, x, y, radius);
    fade.addColorStop(0, `rgba(${hue}, ${strength})`);
    fade.addColorStop(0.4, `rgba(${hue}, ${strength * 0.65})`);
    fade.addColorStop(1, `rgba(${hue}, 0)`);
    paper.globalCompositeOperation = blend;
    paper.fillStyle = fade;
    paper.fillRect(x - radius, y - radius, 2 * radius, 2 * radius);
  };
  blot('destination-out', clears);
  if (warms) blot('source-over', warms);
}
