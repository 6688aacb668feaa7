import { BOSS_MAP_ROW, GameModeType } from '../../src/foundation/define/GameDefine';

/** From the least to the most that is good. */
export type Range = readonly [least: number, most: number];

/** A way to play, as the menus offer it, and what its tables are made for. */
export interface Mode {
  readonly type: GameModeType;
  /** The row of "map_manager", where it isn't the mode's first. */
  readonly mapRow?: number;
  readonly hasEndlessCoins?: boolean;
  readonly asGhost?: boolean;
  /** The shares of their games that the two players win, and the minutes of a won game. */
  readonly aims?: { readonly steady: Range; readonly beginner: Range; readonly minutes: Range };
}

const aims = (steady: Range, beginner: Range, minutes: Range): Mode['aims'] => ({ steady, beginner, minutes });

export const MODES = {
  guide: { type: GameModeType.GUIDE, aims: aims([1, 1], [0.85, 1], [1.5, 3]) },
  double: { type: GameModeType.DOUBLE, aims: aims([0.55, 0.75], [0.15, 0.35], [5, 9]) },
  dance: { type: GameModeType.DANCE, aims: aims([0.55, 0.75], [0.15, 0.35], [5, 9]) },
  single: { type: GameModeType.SINGLE, aims: aims([0.6, 0.8], [0.25, 0.45], [9, 14]) },
  join: { type: GameModeType.JOIN, aims: aims([0.4, 0.65], [0.15, 0.35], [5, 10]) },
  egg: { type: GameModeType.EGG, aims: aims([0.4, 0.65], [0.15, 0.35], [5, 10]) },
  insider: { type: GameModeType.INSIDER, aims: aims([0.25, 0.5], [0, 0.2], [5, 10]) },
  king: { type: GameModeType.GHOST_KING, aims: aims([0.35, 0.6], [0, 0.2], [5, 10]) },
  hunter: { type: GameModeType.HUNTER, aims: aims([0.7, 0.9], [0.2, 0.5], [4, 8]) },
  dream: { type: GameModeType.DREAM, aims: aims([0.25, 0.5], [0, 0.1], [8, 15]) },
  dream2: { type: GameModeType.DREAM_TWO, aims: aims([0.25, 0.5], [0, 0.1], [8, 15]) },
  boss: { type: GameModeType.SINGLE, mapRow: BOSS_MAP_ROW, aims: aims([0.2, 0.45], [0, 0.1], [15, 25]) },
  normal: { type: GameModeType.NORMAL },
  hard: { type: GameModeType.HARD },
  endless: { type: GameModeType.SINGLE, hasEndlessCoins: true },
  'double-ghost': { type: GameModeType.DOUBLE, asGhost: true },
} as const satisfies Record<string, Mode>;

export type ModeName = keyof typeof MODES;

export const MODE_NAMES = Object.keys(MODES) as ModeName[];
