import { CELL_WIDTH, DIR } from '../../../src/foundation/define/GameDefine';
import type { ROOM_TYPE } from '../../../src/net/protocol/MsgDefine';
import { type LayerName, ROOMS, type TiledMap, type TiledObject } from './TiledMap';

export interface Cell {
  readonly x: number;
  readonly y: number;
  /** The tile layers that have something here. */
  readonly layers: ReadonlySet<LayerName>;
  readonly ground: 'outside' | 'corridor' | 'room' | 'bed' | 'wall' | 'door';
}

/** An object of the map: a door, the start cell, a ghost home and so on. */
export interface Mark {
  readonly x: number;
  readonly y: number;
  readonly properties: Readonly<Record<string, string>>;
}

const STEPS = { [DIR.RIGHT]: [1, 0], [DIR.UP]: [0, -1], [DIR.LEFT]: [-1, 0], [DIR.DOWN]: [0, 1] } as const;

/** A map as a grid of cells. Every cell is one object, so cells can be compared and collected in sets. */
export class Plan {
  readonly width: number;
  readonly height: number;
  readonly cells: readonly Cell[];
  readonly marks: readonly Mark[];
  /** Only online maps have one. */
  readonly roomType?: ROOM_TYPE;

  constructor({ width, height, layers, properties }: TiledMap) {
    this.roomType = ROOMS.get(properties?.find(({ name }) => name === 'room')?.value);
    this.width = width;
    this.height = height;
    this.marks = layers.flatMap(({ objects = [] }) => objects.map(markOf));
    const doors = new Set(this.marks.filter(isDoor).map(({ x, y }) => `${x},${y}`));
    this.cells = Array.from({ length: width * height }, (_, i) => {
      const [x, y] = [i % width, Math.floor(i / width)];
      const filled = new Set(layers.filter(({ data }) => data?.[i]).map(({ name }) => name as LayerName));
      return { x, y, layers: filled, ground: doors.has(`${x},${y}`) ? 'door' : groundOf(filled) };
    });
  }

  at(x: number, y: number): Cell | undefined {
    return x >= 0 && x < this.width ? this.cells[y * this.width + x] : undefined;
  }

  /** The next cell in a direction. */
  beside({ x, y }: { x: number; y: number }, direction: DIR): Cell | undefined {
    const [dx, dy] = STEPS[direction] ?? [0, 0];
    return this.at(x + dx, y + dy);
  }

  around(cell: Cell): Cell[] {
    const directions = [DIR.RIGHT, DIR.UP, DIR.LEFT, DIR.DOWN];
    return directions.map((direction) => this.beside(cell, direction)).filter((found) => found !== undefined);
  }

  /** The cells of all objects with a property, or with this value of it. */
  marked(property: string, value?: number): Cell[] {
    const marks = this.marks.filter(({ properties }) =>
      value === undefined ? property in properties : properties[property] === String(value),
    );
    return marks.map(({ x, y }) => this.at(x, y)).filter((cell) => cell !== undefined);
  }

  /** How many steps the shortest way takes to each cell that has one. Only walls and lawn are in the way. */
  stepsFrom(start: Cell): Map<Cell, number> {
    const steps = new Map([[start, 0]]);
    for (const [cell, count] of steps) {
      for (const next of this.around(cell)) {
        if (next.ground !== 'wall' && next.ground !== 'outside' && !steps.has(next)) steps.set(next, count + 1);
      }
    }
    return steps;
  }

  /** All cells that can be reached from one of them over others that let pass. */
  reach(start: Cell, letsPass: (cell: Cell) => boolean): Set<Cell> {
    const reached = new Set([start]);
    // A set also visits what is added to it on the way.
    for (const cell of reached) for (const next of this.around(cell)) if (letsPass(next)) reached.add(next);
    return reached;
  }
}

/** Beds stand in rooms. */
export const isInside = (cell: Cell | undefined): boolean => cell?.ground === 'room' || cell?.ground === 'bed';

export const isSmallRoom = (cell: Cell | undefined): boolean => cell?.layers.has('smallroom') ?? false;

export const isDoor = ({ properties }: Mark): boolean => 'direction' in properties;

function groundOf(layers: ReadonlySet<LayerName>): Cell['ground'] {
  if (layers.has('wall')) return 'wall';
  if (layers.has('bed')) return 'bed';
  if (layers.has('roomfloor') || layers.has('smallroom')) return 'room';
  return layers.has('floor') ? 'corridor' : 'outside';
}

/** An object lies on the cell under its middle. */
function markOf({ x, y, width, height, gid, properties = [] }: TiledObject): Mark {
  const cell = (from: number, size: number) => Math.floor((from + size / 2) / CELL_WIDTH);
  return {
    x: cell(x, width),
    y: cell(gid ? y - height : y, height),
    properties: Object.fromEntries(properties.map(({ name, value }) => [name, String(value)])),
  };
}
