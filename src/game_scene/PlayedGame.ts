import type { BUILD, DIR } from '../foundation/define/GameDefine';
import type { Cell, Point } from '../foundation/grid/Cell';
import type { Owner } from '../foundation/Handler';
import type { BuildingConfig } from '../tables/BuildingTable';
import type { Cost } from '../tables/costs';
import type { BuildingAction } from './field/BuildingFigure';
import type { Mark } from './field/BuildingMarks';
import type { GhostMark } from './field/GhostMarks';
import type { Lights } from './field/NightLight';
import type { TileGrid } from './field/Tiles';
import type { House } from './roomView';

/** Shows a rewarded video and tells, sooner or later, whether it was watched to its end. */
export type AskVideo = (answered: (watched: boolean) => void) => void;

/** A bed, a door, or whatever a sleeper has built on a cell. */
export interface PlayedBuilding {
  readonly x: number;
  readonly y: number;
  readonly config: BuildingConfig;
  /** Its lists are by the buildings' groups. */
  readonly room: { readonly buildings: readonly (readonly PlayedBuilding[])[] };
  /** Its owner. What belongs to nobody does nothing. */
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

export interface Obstacle {
  readonly kind: 'box' | 'heap' | 'looseHeap';
  readonly cell: Cell;
}

/** Its place is in the field's pixels. */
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

/** Its place is in the field's pixels too. */
export interface PlayedSleeper extends Point {
  readonly skinRes: string;
}

/** The heads at the top of the screen. */
export interface HeadPlan {
  /** Whose head stands where, from the left. With none of them the row doesn't show. */
  readonly slots: readonly (PlayedSleeper | undefined)[];
  readonly ghosts: 'besideThem' | 'inCorner' | 'nowhere';
  readonly countsGhosts: boolean;
}

/** What a ghost suffers from, or rages with. */
export type Ailment = Exclude<GhostMark, 'ice'>;

/** What the player can do with a cell of his room: build on it, dig its fog away now or later, or unlock it for a video. */
export type CellUse = 'build' | 'expand' | 'expandLater' | 'unlock';

/** What a game tells while it is played. */
export interface GameNews {
  buildingAdded: [building: PlayedBuilding];
  buildingRaised: [building: PlayedBuilding];
  /** It has been sold or smashed. */
  buildingGone: [building: PlayedBuilding];
  /** Its owner has died. */
  buildingDisabled: [building: PlayedBuilding];
  /** Some ghosts strike gently at some sleepers' doors. */
  buildingHit: [building: PlayedBuilding, isLove: boolean];
  buildingCured: [building: PlayedBuilding];
  /** A mark comes for so many seconds, or until the next word of it. */
  buildingMarked: [building: PlayedBuilding, mark: Mark, shown: number | boolean];
  shot: [from: PlayedBuilding, to: Readonly<Point>];
  doorMoved: [door: PlayedBuilding];
  /** What has stood on it is gone. */
  cellCleared: [cell: Cell];
  /** A heap beside a cleared cell can be dug out now. */
  heapLoosened: [cell: Cell];
  fogLifted: [cells: readonly Cell[]];
  sleeperDied: [sleeper: PlayedSleeper];
  ghostCame: [ghost: PlayedGhost];
  ghostGone: [ghost: PlayedGhost];
  ghostHealth: [ghost: PlayedGhost, isHurt: boolean];
  ghostRose: [ghost: PlayedGhost];
  ghostStruck: [ghost: PlayedGhost];
  ghostRaged: [ghost: PlayedGhost];
  waveBegan: [];
  /** An order that was given in good faith came too late. */
  orderRefused: [];
  /** The player is no sleeper any more: he has died, and may go on as a ghost. */
  sleeperLost: [];
  /** Nor can he build any more, be it because he has died or because everybody is called to dance. */
  roomLost: [];
  /** The game is gone, and the next one has nothing to do with it. */
  left: [];
}

/**
 * The running game, as the shared screens know it. They know nothing of its rules: each game brings its own. An order
 * gives false when it is refused, and the player has been told why. Otherwise news answer it: at once in a game on this
 * device, some frames later in an online match.
 */
export interface PlayedGame {
  on<News extends keyof GameNews>(news: News, heard: (...args: GameNews[News]) => void, owner: Owner): void;
  /** By real time, and only while this game lasts. */
  after(seconds: number, then: () => void): void;

  readonly house: House;
  readonly tiles: TileGrid;
  readonly ghostHomes: readonly Cell[];
  /** A bit for each sleeper in bed. When it changes, so do the lights. */
  readonly whoSleeps: number;
  readonly lights: Omit<Lights, 'glows'>;
  readonly buildings: readonly PlayedBuilding[];
  readonly ghosts: readonly PlayedGhost[];
  readonly heads: HeadPlan;
  /** What the player has to clear away before he can build. */
  readonly obstacles: readonly Obstacle[];
  readonly fog: readonly Cell[];
  /** Everybody dances. */
  readonly isDancing: boolean;
  /** Taps do something. */
  readonly isPlaying: boolean;
  /** It is decided, and nothing can be ordered any more. */
  readonly isOver: boolean;
  /** The player is a ghost, or was one until it died. */
  readonly isHaunting: boolean;
  readonly ownGhost: PlayedGhost | undefined;
  /** What the player can spend. A ghost has only coins. */
  readonly coin: number;
  readonly energy: number;
  /** Where the player lies. It is the same object for as long as it is the same room. */
  readonly ownRoom: object | undefined;
  /** The floor that belongs to his bed. */
  readonly ownCells: readonly Cell[];
  /** The free cell that he has tapped, for as long as he can build on it. */
  readonly chosenCell: Cell | undefined;
  /** Of the next cell of fog; nothing when there are no more prices. */
  readonly fogPrice: readonly Cost[] | undefined;

  useOf(cell: Cell): CellUse | undefined;
  ails(ghost: PlayedGhost, ailment: Ailment): boolean;
  /** To the left below 0, to the right above it. Nothing for a ghost that looks where it goes. */
  facingOf(ghost: PlayedGhost): number | undefined;
  isFriend(ghost: PlayedGhost): boolean;
  countOwn(buildingId: number): number;
  /** How it moves, if it does. The player has chosen that for his own. */
  actionOf(building: PlayedBuilding): BuildingAction | undefined;
  isInOwnRoom(building: PlayedBuilding): boolean;
  canRaise(building: PlayedBuilding): boolean;
  /** The name of the building that its next level asks for and the player lacks, or nothing. */
  lackingFor(building: PlayedBuilding): string | undefined;
  refundOf(building: PlayedBuilding): readonly Cost[];
  /** Once in a game a video raises a door. */
  hasFreeLevel(building: PlayedBuilding): boolean;
  /** Whether the tutorial's finger points at this button now. */
  isNextLesson(order: 'build' | 'upgrade', group: BUILD): boolean;

  /** Gives the use whose dialog is to open, if any. The build dialog finds the cell chosen. */
  tapCell(cell: Cell): CellUse | undefined;
  /** Takes the price of the next cell of fog. */
  expand(cell: Cell): void;
  unlock(cell: Cell): void;
  build(id: number, cell: Cell): boolean;
  upgrade(building: PlayedBuilding): boolean;
  /** `raised` runs after a watched video, and is told whether the door was still there to rise. */
  upgradeForVideo(door: PlayedBuilding, video: AskVideo, raised: (hasRisen: boolean) => void): void;
  sell(building: PlayedBuilding): boolean;
  /** The same for the price of the next cell of fog, which its opener orders. */
  canPayForFog(): boolean;
  /** After a purchase. Some games have something else to offer then. */
  offerMore(building: PlayedBuilding): void;
  /** The shop is closed. A game that has stopped for its video goes on. */
  goOn(): void;
}

/** Read it inside functions only: the scene of each game brings its own. */
export let playedGame: PlayedGame;

export function bringGame(game: PlayedGame): void {
  playedGame = game;
}
