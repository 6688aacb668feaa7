import { ROOM_TYPE } from '../../../src/net/protocol/MsgDefine';

/** The layers of a map in the order that the game counts on. Only maps with a small room have the last one. */
export const LAYERS = ['floor', 'roomfloor', 'bed', 'wall', 'door', 'objects', 'smallroom'] as const;

export type LayerName = (typeof LAYERS)[number];

/** Each tile layer takes only one tile of the tileset. */
export const TILES: Partial<Record<LayerName, number>> = {
  floor: 1,
  wall: 2,
  door: 3,
  roomfloor: 4,
  smallroom: 4,
  bed: 5,
};

/** What the map's property "room" can be. A map without it is played offline. */
export const ROOMS: ReadonlyMap<unknown, ROOM_TYPE> = new Map([
  ['coop', ROOM_TYPE.NORAMLE],
  ['ghost', ROOM_TYPE.DOUBLE],
  ['duel', ROOM_TYPE.SOLE],
  ['boss', ROOM_TYPE.BOSS],
]);

/** A map as the Tiled editor writes it, as far as it matters here. */
export interface TiledMap {
  readonly orientation: string;
  readonly infinite: boolean;
  readonly width: number;
  readonly height: number;
  readonly tilewidth: number;
  readonly tileheight: number;
  readonly tilesets: readonly { readonly firstgid: number; readonly source?: string }[];
  readonly layers: readonly TiledLayer[];
  readonly properties?: Properties;
}

type Properties = readonly { readonly name: string; readonly value: unknown }[];

export interface TiledLayer {
  readonly name: string;
  /** Tile numbers line by line, or a text when the map is set to pack them. */
  readonly data?: readonly number[] | string;
  readonly objects?: readonly TiledObject[];
}

export interface TiledObject {
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
  /** Objects that show a tile are measured from their lower left corner, all others from the upper left one. */
  readonly gid?: number;
  readonly properties?: Properties;
}
