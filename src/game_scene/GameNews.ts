import type { GhostSkill, SkillGroup } from '../foundation/define/GameDefine';
import type { EGG_DIR } from '../foundation/define/LogicDefine';
import type { Cell, Point } from '../foundation/grid/Cell';
import type { Cost } from '../tables/costs';
import type { Mark } from './field/BuildingMarks';
import type { PlayedBuilding, PlayedGhost, PlayedPet, PlayedRoom, PlayedSleeper } from './playedThings';

/** What a game tells while it is played. */
export interface GameNews {
  // Buildings, doors and cells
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
  /** Nine equal buildings stand in a square around this cell, until the first of them changes. */
  squareFormed: [middle: Cell];
  squareBroken: [middle: Cell];

  // Sleepers and their pets
  /** Somebody has lain down, be it the player or another. */
  bedTaken: [];
  /** The player lies in this bed, and its room is his. */
  playerInBed: [bed: PlayedBuilding];
  /** The player stands at a door, or at none any more. */
  doorReached: [door: PlayedBuilding | undefined];
  sleeperDied: [sleeper: PlayedSleeper];
  /** Two who are fond of each other share a double bed. The left one's cell stands for both. */
  coupleMet: [left: Cell, lookingTo: EGG_DIR];
  coupleParted: [left: Cell];
  petCame: [pet: PlayedPet];
  petGone: [pet: PlayedPet];
  /** They sit down together at the foot of a double bed, the left one on this cell. */
  petsMet: [left: PlayedPet, right: PlayedPet, at: Cell];
  petsParted: [left: PlayedPet, right: PlayedPet];
  /** `by` is what stands there. */
  cellEarned: [kind: 'coin' | 'energy', amount: number, cell: Cell, by: PlayedBuilding | undefined];
  petEarned: [pet: PlayedPet, coins: number];

  // Ghosts
  ghostCame: [ghost: PlayedGhost];
  ghostGone: [ghost: PlayedGhost];
  ghostHealth: [ghost: PlayedGhost, isHurt: boolean];
  ghostRose: [ghost: PlayedGhost];
  /** What it strikes at belongs to this room, if to any. */
  ghostStruck: [ghost: PlayedGhost, room: PlayedRoom | undefined];
  ghostRaged: [ghost: PlayedGhost, isHeard: boolean];
  /** It begins to use a skill that the player should hear of. */
  ghostSkillTold: [skill: GhostSkill];
  /** A trap holds it for so many seconds. */
  ghostSnared: [ghost: PlayedGhost, seconds: number];
  /** It sheds its ice when it is no longer frozen. */
  ghostFroze: [ghost: PlayedGhost];
  /** The player's own has the level or the skill that he has ordered. */
  ghostBought: [];
  ghostEarned: [ghost: PlayedGhost, coins: number];
  bossHowled: [boss: PlayedGhost];
  waveBegan: [];

  // Skills
  /** Frost lies over the whole house, or thaws. */
  frostChanged: [isFrozen: boolean];
  /** A skin's skill begins to show over the whole screen, or ends. */
  skinSkill: [skill: SkillGroup, isOn: boolean];
  /** Wolves howl, and after so many seconds one stands in this doorway. */
  wolvesCalled: [door: Cell, seconds: number];
  snowballThrown: [from: Readonly<Point>, to: Readonly<Point>, seconds: number];
  soulSent: [from: Readonly<Point>, to: Readonly<Point>];

  /** A ghost dreams. If there is a room to dream of, it feeds for so many seconds on a sleeper who lies here. */
  dreamBegan: [at: Readonly<Point> | undefined, seconds: number];

  // The player and his game
  warned: [text: string];
  /** Something opens that he should go to, or is lost, and he should run. */
  calledOn: [way: 'go' | 'run'];
  /** An order for this cell is on its way, and its answer comes some frames later. The price is what it will cost. */
  ordered: [cell: Cell, price: readonly Cost[]];
  /** An order that was given in good faith came too late. */
  orderRefused: [];
  /** The player is no sleeper any more: he has died, and may go on as a ghost. */
  sleeperLost: [];
  /** Nor can he build any more, be it because he has died or because everybody is called to dance. */
  roomLost: [];
  /** It is over. Whose death it was, unless the clock has decided. */
  decided: [fallen: Readonly<Point> | undefined];
  /** The game is gone, and the next one has nothing to do with it. */
  left: [];
}
