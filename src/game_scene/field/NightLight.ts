import { Painting } from '../../engine/picture/Painting';
import { Node } from '../../engine/tree/Node';
import { CELL_WIDTH } from '../../foundation/define/GameDefine';
import { type Cell, cellAt } from '../../foundation/grid/Cell';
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

/** A light takes the night away and adds some warmth. Its radius is in cells, and so is how low it hangs in its own. */
interface Light {
  readonly radius: number;
  readonly clears: number;
  readonly warms: number;
  readonly low?: number;
}

const LAMP: Light = { radius: 1.8, clears: 0.95, warms: 0.26, low: 0.9 };
/** Warm light would turn the lawn yellow. */
const GARDEN_LAMP: Light = { radius: 1.1, clears: 0.9, warms: 0.2, low: 0.9 };
const DOORSTEP: Light = { radius: 2.8, clears: 1, warms: 0.08 };
const WAY: Light = { radius: 1.1, clears: 1, warms: 0.06 };
const OPEN_DOOR: Light = { radius: 1.6, clears: 1, warms: 0.12 };
const GLOW: Light = { radius: 2.6, clears: 0.9, warms: 0.34 };
const OWN_ROOM: Light = { radius: 1.6, clears: 1, warms: 0, low: 0.4 };
const DIM_ROOM: Light = { radius: 1.3, clears: 0.35, warms: 0, low: 0.4 };
const TAKEN_BED: Light = { radius: 1.9, clears: 0.85, warms: 0.1, low: 0.4 };
const FREE_BED: Light = { radius: 2.4, clears: 1, warms: 0.14, low: 0.4 };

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
    const paint = (paper: CanvasRenderingContext2D): void => {
      useCells(paper);
      shine(paper, ownDoors, DOORSTEP);
      shine(paper, openDoors, OPEN_DOOR);
      for (const { cell, colour } of glows) shine(paper, [cell], GLOW, channelsOf(colour));
      shine(paper, way, WAY);
      shine(paper, dimRooms, DIM_ROOM);
      shine(paper, takenBeds, TAKEN_BED);
      shine(paper, freeBeds, FREE_BED);
      // The light of neighbouring cells runs together, and spills over the walls.
      shine(paper, ownRoom, OWN_ROOM);
    };
    this.painting.paint(this.columns * GRAIN, this.rows * GRAIN, paint, this.paintLamps);
  }

  /** The darkness and its lamps, which are the same all night. */
  private readonly paintLamps = (paper: CanvasRenderingContext2D): void => {
    useCells(paper);
    this.darken(paper);
    for (const [x, column] of this.tiles.entries()) {
      for (const [y, tile] of column.entries()) {
        const isOutside = (column[y + 1] ?? LAWN) === LAWN;
        const across = LAMPS[tile];
        if (across) shine(paper, [cellAt(x + across - 0.5, y)], isOutside ? GARDEN_LAMP : LAMP);
      }
    }
  };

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

/** Makes a cell the unit, and the map's first one the origin. */
const useCells = (paper: CanvasRenderingContext2D): void =>
  paper.setTransform(GRAIN, 0, 0, GRAIN, MARGIN * GRAIN, MARGIN * GRAIN);

function shine(
  paper: CanvasRenderingContext2D,
  cells: readonly Cell[],
  { radius, clears, warms, low = 0.5 }: Light,
  hue = WARM,
): void {
  const fade = (strength: number): CanvasGradient => {
    const gradient = paper.createRadialGradient(0, 0, 0, 0, 0, radius);
    gradient.addColorStop(0, `rgba(${hue}, ${strength})`);
    gradient.addColorStop(0.4, `rgba(${hue}, ${strength * 0.65})`);
    gradient.addColorStop(1, `rgba(${hue}, 0)`);
    return gradient;
  };
  const blot = (blend: GlobalCompositeOperation, gradient: CanvasGradient): void => {
    paper.globalCompositeOperation = blend;
    paper.fillStyle = gradient;
    paper.fillRect(-radius, -radius, 2 * radius, 2 * radius);
  };
  const hole = fade(clears);
  const warmth = warms ? fade(warms) : undefined;
  for (const { x, y } of cells) {
    paper.save();
    paper.translate(x + 0.5, y + low);
    blot('destination-out', hole);
    if (warmth) blot('source-over', warmth);
    paper.restore();
  }
}
