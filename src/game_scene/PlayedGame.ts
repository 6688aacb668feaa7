import type { AskVideo } from '../foundation/define/AskVideo';
import type { BUILD, CellUse, GhostSkill } from '../foundation/define/GameDefine';
import type { Cell, Point } from '../foundation/grid/Cell';
import type { Owner } from '../foundation/Handler';
import type { Cost } from '../tables/costs';
import type { BossRewardPreview, GhostLevelConfig } from '../tables/GhostMgr';
import type { SingleSkillConfig } from '../tables/SingleSkillMgr';
import type { BuildingAction } from './field/BuildingFigure';
import type { GhostMark } from './field/GhostMarks';
import type { Lights } from './field/NightLight';
import type { Pose } from './field/SleeperFigure';
import type { TileGrid } from './field/Tiles';
import type { GameNews } from './GameNews';
import type { HeadPlan, Obstacle, PlayedBuilding, PlayedGhost, PlayedRoom, PlayedSleeper } from './playedThings';
import type { House } from './roomView';

/** What a ghost suffers from, or rages with. */
export type Ailment = Exclude<GhostMark, 'ice'>;

/** A wave on the boss's map. */
export interface BossWave {
  /** The skin pieces that the waves so far have earned. */
  readonly reward: BossRewardPreview;
  /** How often the boss rouses its ghosts now, and by how many per cent: "2_40". */
  readonly rousing: string | undefined;
}

/** The two cards of a big wave, of which the player takes one. */
export interface WaveCards {
  readonly cards: readonly [SingleSkillConfig, SingleSkillConfig];
  /** It costs a video then. */
  readonly isSecondSuper: boolean;
  /** Until the first is taken for him, in a game that doesn't wait. */
  readonly secondsLeft?: number;
  /** They don't go by, since the match waits for its server. */
  readonly isWaiting?: boolean;
  take(card: SingleSkillConfig): void;
  /** The player doesn't see them any more, whether he has taken one or not. */
  putAway(): void;
}

/** What a level of the player's ghost costs and brings. */
export type GhostLevel = Readonly<Pick<GhostLevelConfig, 'level_exp' | 'max_hp' | 'attack_exp' | 'time_exp'>>;

/**
 * The running game, as the shared scene and its dialogs know it. They know nothing of its rules: each game brings its own.
 * An order gives false when it is refused, and the player has been told why. Otherwise news answer it: at once in a game on
 * this device, some frames later in an online match.
 *
 * Another game fits in with a class that implements this, a `Scene` that lists the parts to be drawn, and `bringGame` for
 * the dialogs. `OfflineGame`, `OfflineScene` and `Map` show how. `tiles` and `lights` count their rows from the top.
 * All other cells may count as the game's own maps do, for `house.placeOf` says where one lies.
 */
export interface PlayedGame {
  on<News extends keyof GameNews>(news: News, heard: (...args: GameNews[News]) => void, owner: Owner): void;
  /** By real time, and only while this game lasts. */
  after(seconds: number, then: () => void): void;

  // How it stands
  /** Time passes in it. */
  readonly isRunning: boolean;
  /** Taps do something. */
  readonly isPlaying: boolean;
  /** It is decided, and nothing can be ordered any more. */
  readonly isOver: boolean;
  /** Everybody dances. */
  readonly isDancing: boolean;
  /** It makes up what the player has missed. All that it would announce is old. */
  readonly isMakingUp: boolean;

  /** Whole seconds until the ghosts come; 0 from then on. */
  readonly secondsToGhosts: number;
  /** The number of the present wave, where waves are counted. */
  readonly wave: number | undefined;
  /** Where they come by the clock: whole seconds to the next one, if there is another. */
  readonly secondsToWave: number | undefined;
  /** On the boss's map only. */
  readonly bossWave: BossWave | undefined;

  // The house and what stands in it
  readonly house: House;
  readonly tiles: TileGrid;
  readonly ghostHomes: readonly Cell[];
  /** They change when somebody lies down, gets up or dies. */
  readonly lights: Omit<Lights, 'glows'>;
  readonly buildings: readonly PlayedBuilding[];
  /** What the player has to clear away before he can build. */
  readonly obstacles: readonly Obstacle[];
  readonly fog: readonly Cell[];
  /** How it moves, if it does. The player has chosen that for his own. */
  actionOf(building: PlayedBuilding): BuildingAction | undefined;

  // Sleepers and ghosts
  /** The dead keep their places. */
  readonly sleepers: readonly PlayedSleeper[];
  readonly ghosts: readonly PlayedGhost[];
  readonly boss: PlayedGhost | undefined;
  /** The night ends well when this one falls. */
  readonly foe: PlayedGhost | undefined;
  readonly heads: HeadPlan;
  /** What he does when he doesn't lie in a bed. */
  poseOf(sleeper: PlayedSleeper): Pose;
  bedOf(sleeper: PlayedSleeper): PlayedBuilding | undefined;
  ownerOf(building: PlayedBuilding): PlayedSleeper | undefined;
  /** To the left below 0, to the right above it, and as before at 0. Nothing for a ghost that looks where it goes. */
  facingOf(actor: PlayedSleeper | PlayedGhost): number | undefined;
  ails(ghost: PlayedGhost, ailment: Ailment): boolean;
  /** It has had enough, and goes home to heal. */
  flees(ghost: PlayedGhost): boolean;

  // The player
  readonly ownSleeper: PlayedSleeper | undefined;
  readonly ownGhost: PlayedGhost | undefined;
  /** The player is a ghost, or was one until it died. */
  readonly isHaunting: boolean;
  /** Other ghosts hunt beside his, and he has to tell them apart. */
  readonly isAmongGhosts: boolean;
  /** Whom a drag moves; nobody in bed or on the dance floor, where it moves the view. */
  readonly steered: Readonly<Point> | undefined;
  /** So far the player may drag the view, in the field's pixels. What lies beyond opens later. */
  readonly viewLimits: { readonly right: number; readonly bottom: number };
  /** What the player can spend. A ghost has only coins. */
  readonly coin: number;
  readonly energy: number;
  /** A ghost can walk in on him. */
  readonly isDoorwayOpen: boolean;

  // Looking for a bed
  /** Those that the player can still take. None while he isn't looking for one. */
  readonly freeBeds: readonly PlayedBuilding[];
  /** The one that he can lie down in from where he stands. */
  readonly bedInReach: PlayedBuilding | undefined;
  /** From that place in the field's pixels to each room with a free bed, if the player is to be shown the way. */
  waysToBeds(from: Readonly<Point>): readonly (readonly Cell[])[];
  /** The player is about, and the door isn't shut for good. */
  canMoveDoor(door: PlayedBuilding): boolean;

  // The player's room
  /** Where the player lies. It is the same object for as long as it is the same room. */
  readonly ownRoom: PlayedRoom | undefined;
  /** The floor that belongs to his bed. */
  readonly ownCells: readonly Cell[];
  /** The free cell that he has tapped, for as long as he can build on it. */
  readonly chosenCell: Cell | undefined;
  /** Of the next cell of fog; nothing when there are no more prices. */
  readonly fogPrice: readonly Cost[] | undefined;
  useOf(cell: Cell): CellUse | undefined;
  countOwn(buildingId: number): number;
  isInOwnRoom(building: PlayedBuilding): boolean;
  /** The player may raise and sell it from his bed. */
  isOwn(building: PlayedBuilding): boolean;
  canRaise(building: PlayedBuilding): boolean;
  /** The name of the building that its next level asks for and the player lacks, or nothing. */
  lackingFor(building: PlayedBuilding): string | undefined;
  refundOf(building: PlayedBuilding): readonly Cost[];
  /** Once in a game a video raises a door. */
  hasFreeLevel(building: PlayedBuilding): boolean;
  /** Whether the tutorial's finger points at this button now. */
  isNextLesson(order: 'build' | 'upgrade', group: BUILD): boolean;

  // Orders of who is up
  /** y is up, and the length doesn't count. He goes on until he is told otherwise. */
  walk(way: Readonly<Point>): void;
  standStill(): void;
  lieDown(bed: PlayedBuilding): void;
  toggleDoor(door: PlayedBuilding): void;

  // Orders from the bed
  /** Gives the use whose dialog is to open, if any. The build dialog finds the cell chosen. */
  tapCell(cell: Cell): CellUse | undefined;
  /** True when its dialog is to open. */
  tapBuilding(building: PlayedBuilding): boolean;
  /** Takes the price of the next cell of fog. */
  expand(cell: Cell): void;
  unlock(cell: Cell): void;
  build(id: number, cell: Cell): boolean;
  upgrade(building: PlayedBuilding): boolean;
  /** `raised` runs after a watched video, and is told whether the door was still there to rise. */
  upgradeForVideo(door: PlayedBuilding, video: AskVideo, raised: (hasRisen: boolean) => void): void;
  sell(building: PlayedBuilding): boolean;
  /** Whether the player has the price of the next cell of fog; a toast tells what is missing. */
  canPayForFog(): boolean;
  /** After a purchase. Some games have something else to offer then. */
  offerMore(building: PlayedBuilding): void;
  /** The shop is closed. A game that has stopped for its video goes on. */
  goOn(): void;

  /** Nothing where there are none to choose from. */
  dealWaveCards(): WaveCards | undefined;

  // The player's ghost and its shop
  /** Nothing above the last one. */
  ghostLevel(level: number): GhostLevel | undefined;
  raiseGhost(): boolean;
  learnGhostSkill(skill: GhostSkill): boolean;
}

/** For dialogs, which are opened by their keys. Read it inside functions only: each game brings its own. */
export let playedGame: PlayedGame;

export function bringGame(game: PlayedGame): void {
  playedGame = game;
}
