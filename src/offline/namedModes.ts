import { BOSS_MAP_ROW, GameModeType } from '../foundation/define/GameDefine';
import { SelectMapMgr } from '../tables/SelectMapMgr';
import type { MapMgr } from './map/MapMgr';
import { MODE_ROWS } from './map/modeTraits';
import { makeActors, switchSide } from './orders/start';

/** A way to play, as the menus offer it. */
export interface Mode {
  readonly type: GameModeType;
  /** The row of "map_manager", where it isn't the mode's first. */
  readonly mapRow?: number;
  readonly hasEndlessCoins?: boolean;
  readonly asGhost?: boolean;
}

type NameOfRow = (typeof MODE_ROWS)[keyof typeof MODE_ROWS]['name'];

/** Those that are no mode of their own. */
const VARIANTS = {
  boss: { type: GameModeType.SINGLE, mapRow: BOSS_MAP_ROW },
  lodge: { type: GameModeType.SINGLE, mapRow: 402 },
  cellar: { type: GameModeType.SINGLE, mapRow: 403 },
  keep: { type: GameModeType.SINGLE, mapRow: 404 },
  endless: { type: GameModeType.SINGLE, hasEndlessCoins: true },
  'double-ghost': { type: GameModeType.DOUBLE, asGhost: true },
} as const satisfies Record<string, Mode>;

export type ModeName = NameOfRow | keyof typeof VARIANTS;

/** By the names that the console, the balance runs and the films know them by. */
export const MODES = {
  ...Object.fromEntries(Object.entries(MODE_ROWS).map(([type, { name }]) => [name, { type: Number(type) }])),
  ...VARIANTS,
} as { readonly [Name in ModeName]: Mode };

export const MODE_NAMES = Object.keys(MODES) as ModeName[];

export const isModeName = (name: string): name is ModeName => Object.hasOwn(MODES, name);

/** All that the menus do before the map is loaded. */
export function chooseMode(map: MapMgr, { type, mapRow, hasEndlessCoins = false, asGhost }: Mode): void {
  const maps = SelectMapMgr.inst;
  maps.setSelectMapId(mapRow ?? maps.getCfgByMode(type)?.id);
  map.setGameMode(type);
  map.setSingleModeInfinite(hasEndlessCoins);
  if (asGhost) switchSide(map);
  makeActors(map);
}
