import { BOSS_MAP_ROW, GameModeType } from '../foundation/define/GameDefine';
import { SelectMapMgr } from '../tables/SelectMapMgr';
import type { MapMgr } from './map/MapMgr';
import { makeActors, switchSide } from './orders/start';

/** A way to play, as the menus offer it. */
export interface Mode {
  readonly type: GameModeType;
  /** The row of "map_manager", where it isn't the mode's first. */
  readonly mapRow?: number;
  readonly hasEndlessCoins?: boolean;
  readonly asGhost?: boolean;
}

/** Those that are called otherwise than in `GameModeType`, and those that are no mode of their own. */
const OTHERS = {
  king: { type: GameModeType.GHOST_KING },
  dream2: { type: GameModeType.DREAM_TWO },
  boss: { type: GameModeType.SINGLE, mapRow: BOSS_MAP_ROW },
  lodge: { type: GameModeType.SINGLE, mapRow: 402 },
  cellar: { type: GameModeType.SINGLE, mapRow: 403 },
  keep: { type: GameModeType.SINGLE, mapRow: 404 },
  endless: { type: GameModeType.SINGLE, hasEndlessCoins: true },
  'double-ghost': { type: GameModeType.DOUBLE, asGhost: true },
} as const satisfies Record<string, Mode>;

const { NET, GHOST_KING, DREAM_TWO, ...PLAINLY_NAMED } = GameModeType;

export type ModeName = Lowercase<keyof typeof PLAINLY_NAMED> | keyof typeof OTHERS;

/** By the names that the console, the balance runs and the films know them by. */
export const MODES = {
  ...Object.fromEntries(
    Object.entries(PLAINLY_NAMED).flatMap(([name, type]) =>
      typeof type === 'number' ? [[name.toLowerCase(), { type }]] : [],
    ),
  ),
  ...OTHERS,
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
