import type { DIR, PetSubState } from '../foundation/define/GameDefine';
import type { Cell, Point } from '../foundation/grid/Cell';
import type { BuildingConfig } from '../tables/BuildingTable';
import type { SeenRoom } from './roomView';

/** What takes part in a game, as the shared scene sees it. The classes of the rules have more. */

/** A bed, a door, or whatever a sleeper has built on a cell. */
export interface PlayedBuilding {
  readonly x: number;
  readonly y: number;
  readonly config: BuildingConfig;
  readonly room: PlayedRoom;
  /** What belongs to nobody does nothing. `PlayedGame.ownerOf` gives its owner as the scene knows him. */
  readonly role: object | null | undefined;
  readonly hp: number;
  readonly maxHP: number;
  readonly isKilled: boolean;
  /** The player can raise it now. */
  readonly isCanUpgrade: boolean;
  /** Doors only. */
  readonly closed: boolean;
  readonly dir: DIR | undefined;
  getNextLevelConfig(): BuildingConfig | null | undefined;
}

export interface PlayedRoom extends SeenRoom {
  readonly beds: readonly Cell[];
  /** Its lists are by the buildings' groups. */
  readonly buildings: readonly (readonly PlayedBuilding[])[];
}

export interface Obstacle {
  readonly kind: 'box' | 'heap' | 'looseHeap';
  readonly cell: Cell;
}

/** Its place is in the field's pixels, as are those of all who move. */
export interface PlayedGhost extends Point {
  readonly skin: number;
  readonly lv: number;
  readonly hp: number;
  readonly maxHp: number;
  /** How large it is, beside a common one, and how far above its place its bar hangs. */
  readonly ratio: number;
  readonly infoPosY: number;
  /** It can't even blink. */
  readonly freeze: boolean;
}

export interface PlayedSleeper extends Point {
  readonly skinRes: string;
  /** The item that he rides; 0 for none. */
  readonly car: number;
  readonly isSleep: boolean;
  readonly isKilled: boolean;
  readonly pet: PlayedPet | undefined;
}

export interface PlayedPet extends Point {
  /** A `PetType`. */
  readonly id: number;
  readonly config: { readonly res: string };
  readonly subState: PetSubState;
  /** Above 0 it looks to the right, below it to the left. */
  readonly vx: number;
}

/** The heads at the top of the screen. */
export interface HeadPlan {
  /** Whose head stands where, from the left. With none of them the row doesn't show. */
  readonly slots: readonly (PlayedSleeper | undefined)[];
  readonly ghosts: 'besideThem' | 'inCorner' | 'nowhere';
  readonly countsGhosts: boolean;
}

declare module '../foundation/events/EventTypes' {
  interface SceneTypes {
    building: PlayedBuilding;
  }
}
