import type { BUILD } from '../foundation/define/GameDefine';
import type { Cell } from '../foundation/grid/Cell';
import type { Owner } from '../foundation/Handler';
import type { BuildingConfig } from '../tables/BuildingTable';
import type { Cost } from '../tables/costs';

/** A bed, a door, or whatever a sleeper has built on a cell. */
export interface PlayedBuilding {
  readonly x: number;
  readonly y: number;
  readonly config: BuildingConfig;
  readonly isKilled: boolean;
  getNextLevelConfig(): BuildingConfig | null | undefined;
}

/** What a game tells while it is played. */
export interface GameNews {
  buildingAdded: [building: PlayedBuilding];
  buildingRaised: [building: PlayedBuilding];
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

  /** It is decided, and nothing can be ordered any more. */
  readonly isOver: boolean;
  /** Otherwise a ticket has to take a video's place. */
  readonly waitsForVideos: boolean;
  /** What the player can spend. A ghost has only coins. */
  readonly coin: number;
  readonly energy: number;
  /** The free cell that he has tapped, for as long as he can build on it. */
  readonly chosenCell: Cell | undefined;
  /** Of the next cell of fog; nothing when there are no more prices. */
  readonly fogPrice: readonly Cost[] | undefined;

  countOwn(buildingId: number): number;
  isInOwnRoom(building: PlayedBuilding): boolean;
  canRaise(building: PlayedBuilding): boolean;
  /** The name of the building that its next level asks for and the player lacks, or nothing. */
  lackingFor(building: PlayedBuilding): string | undefined;
  refundOf(building: PlayedBuilding): readonly Cost[];
  /** Once in a game a video raises a door. */
  hasFreeLevel(building: PlayedBuilding): boolean;
  /** Whether the tutorial's finger points at this button now. */
  isNextLesson(order: 'build' | 'upgrade', group: BUILD): boolean;

  build(id: number, cell: Cell): boolean;
  upgrade(building: PlayedBuilding): boolean;
  /** `raised` runs after a watched video, and is told whether the door was still there to rise. */
  upgradeForVideo(
    door: PlayedBuilding,
    video: (answered: (watched: boolean) => void) => void,
    raised: (hasRisen: boolean) => void,
  ): void;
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
