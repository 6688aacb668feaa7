import { type Cell, cellAt } from '../../grid/Cell';
import { GhostKingGroupType } from '../game/camps';
import { SECOUND } from './units';

/** What a user plays. */
export enum UserType {
  role,
  monster,
}

/** The two camps of a duel. */
export const GroupType = {
  BLUE: GhostKingGroupType.group1,
  RED: GhostKingGroupType.group2,
} as const;
export type GroupType = (typeof GroupType)[keyof typeof GroupType];

/** Only sleepers in a duel are masters. */
export enum RolePowerType {
  common = 1,
  master,
}

/** Sleepers in a game against waves or the boss, in one against a user's ghost, and in a duel. */
export const MAX_ROLE_COUNT = 4;
export const MAX_ROLE_COUNT_COMMON = 6;
export const MAX_SOLE_ROLE_COUNT = 2;

/** Users who play the ghost. */
export const MAX_MONSTER_COUNT_COMMON = 1;

/** Time between two turns in which a sleeping computer player builds. */
export const AI_INTERVAL = 2 * SECOUND;

/** Seconds that the witch waits for an answer. */
export const GAME_WITCH_TIME = 10;

/** The pets with an effect of their own; a cat helps its owner's cannons. */
export enum PetType {
  dog = 1,
  cat,
}

/** Where an egg's cell with a sleeper looks. */
export enum EGG_DIR {
  LEFT,
  RIGHT,
}

/** At the middle one of nine buildings. */
export interface EggCell extends Cell {
  readonly index: number;
  readonly buildIds: readonly number[];
}

/** At the left one of two pets, which is listed first. */
export interface EggPetCell extends Cell {
  readonly index: number;
  readonly petIds: readonly number[];
}

/** At the left one of two sleepers, who is listed first. */
export interface EggRoleCell extends Cell {
  readonly index: number;
  readonly ids: readonly number[];
  readonly dir: EGG_DIR;
}

export const SEARCH_OFFSET: readonly Cell[] = [cellAt(-1, 0), cellAt(1, 0), cellAt(0, -1), cellAt(0, 1)];
