import type { SkinId } from '../../foundation/define/GameDefine';
import { Lg } from '../../foundation/define/Language';
import type { Point } from '../../foundation/grid/Cell';
import { randInt } from '../../foundation/utils/picks';
import type { MapMgr } from '../../offline/map/MapMgr';
import { GhostMgr, type SingleLevelConfig } from '../../tables/GhostMgr';
import { numbersOf } from '../../tables/rows';

/** All that the results need of a game. It is taken at once, because the game is reset as soon as they show. */
export interface Outcome {
  readonly isWin: boolean;
  /** Paid when the player leaves, and added to his grade as experience. */
  readonly coin: number;
  /** The boss map pays skin pieces as well. */
  readonly pieces?: { readonly id: number; readonly count: number };
  /** The picture that tells how it ended. */
  readonly title: string;
  /** Games of waves tell what they have counted as well. There is room for two. */
  readonly figures?: readonly [Figure, Figure?];
  /** The skin of the ghost that has ended the player's night. */
  readonly culprit?: number;
  /** Whom he has met in a duel, with the picture of his head. */
  readonly rival?: { readonly name: string; readonly head: string; readonly skin: number | undefined };
  /** Who shared the house, and whether a ghost has got him. Games of waves tell their figures instead. */
  readonly sleepers?: readonly Housemate[];
  /** Whichever side the player was on. */
  readonly haveSleepersWon: boolean;
  /** The picture of a sleeper or a ghost, accordingly. */
  readonly winner: string;
  /** Of the player himself, when he cheers among others who play. */
  readonly tag?: NameTag;
  /** Those who cheer beside him: who has lived through the night with him, or neighbours of a lone sleeper. */
  readonly friends: readonly Friend[];
  /** The skin of the ghost that dances in its place: the player's own, or the culprit. */
  readonly dancer?: number;
  /** The player's sleeper didn't last the night. */
  readonly isEliminated: boolean;
}

export type Figure = readonly [caption: string, value: string | number];

/** Players who have never chosen a skin look alike, but each keeps the name and the colour that he had on his bed. */
export interface NameTag {
  readonly name: string;
  readonly colour: number;
}

export interface Friend {
  readonly skin: SkinId;
  readonly tag?: NameTag;
}

export interface Housemate {
  readonly head: string;
  readonly skin: number | undefined;
  readonly isLost: boolean;
}

/** Whoever wears a skin. */
export interface Dressed {
  readonly skinConfig?: { readonly id: number } | undefined;
}

interface Sleeping extends Dressed {
  readonly isKilled: boolean;
}

type RowAt = (row: number) => SingleLevelConfig | undefined;

const COINS = { won: [40, 50], lost: [10, 15] } as const;
/** Whoever beats the boss gets so many pieces, of the kind that this row of the waves names. */
const BOSS_BEATEN = { row: 99, pieces: 5 };
const FIRST_SKIN = 1;
/** Their skins. */
const NEIGHBOURS = [2, 3];

export function outcomeOf(map: MapMgr, isWin: boolean): Outcome {
  const playsGhost = map.isHunting || map.isGhostMode;
  return {
    ...endingOf(isWin, playsGhost, map.mine, map.ghostList, map.mineGhost),
    isWin,
    coin: coinsOf(map, isWin),
    pieces: piecesOf(map, isWin),
    title: titleOf(playsGhost, isWin, map.traits),
    figures: figuresOf(map, isWin),
    sleepers: map.traits.hasWaves || map.players.length < 2 ? undefined : map.players.map(housemate),
    friends: friendsOf(map.mine, map.players),
    isEliminated: isWin === playsGhost && !map.isHunting,
  };
}

/** Which side has won, and who shows it: the player's sleeper, or the ghost that has got him or that he has played. */
export function endingOf<Ghost extends Point & { readonly skin: number }>(
  isWin: boolean,
  playsGhost: boolean,
  mine: (Point & Dressed) | undefined,
  ghosts: readonly Ghost[],
  mineGhost: Ghost | undefined,
): Pick<Outcome, 'haveSleepersWon' | 'culprit' | 'winner' | 'dancer'> {
  if (isWin !== playsGhost) return { haveSleepersWon: true, winner: cheeringPicture(skinOf(mine)) };
  const culprit = isWin ? undefined : nearestTo(mine, ghosts)?.skin;
  return { haveSleepersWon: false, culprit, winner: 'images/head', dancer: culprit ?? mineGhost?.skin };
}

export function housemate({ skinRes, skinConfig, isKilled }: Sleeping & { readonly skinRes?: string }): Housemate {
  return { head: skinRes ?? '', skin: skinConfig?.id, isLost: isKilled };
}

/** The player's, or that of the first sleeper of all where he has none. */
export function skinOf(mine: Dressed | undefined): SkinId {
  return mine?.skinConfig?.id ?? FIRST_SKIN;
}

export function cheeringPicture(skin: SkinId): string {
  return `role/${skin}/cheering`;
}

/** Nobody who was beaten cheers, and no neighbour who would be the player's double. */
export function friendsOf<Sleeper extends Sleeping>(
  mine: Sleeper | undefined,
  sleepers: readonly Sleeper[],
  tagOf?: (sleeper: Sleeper) => NameTag,
): Friend[] {
  if (sleepers.length < 2) return NEIGHBOURS.filter((skin) => skin !== skinOf(mine)).map((skin) => ({ skin }));
  return sleepers
    .filter((sleeper) => sleeper !== mine && !sleeper.isKilled)
    .map((sleeper) => ({ skin: skinOf(sleeper), tag: tagOf?.(sleeper) }));
}

/** Whoever stands at the bed in the end has eaten the dream. */
function nearestTo<Ghost extends Point>(place: Point | undefined, ghosts: readonly Ghost[]): Ghost | undefined {
  if (!place) return undefined;
  const distance = ({ x, y }: Point): number => Math.hypot(x - place.x, y - place.y);
  return ghosts.reduce<Ghost | undefined>(
    (nearest, ghost) => (nearest && distance(nearest) <= distance(ghost) ? nearest : ghost),
    undefined,
  );
}

/** What became of the boss, and of his ghosts. */
export function bossFigures(isWin: boolean, ghostsBeaten: number): Outcome['figures'] {
  const [ending, beaten] = isWin ? Lg.GHOST.SINGLE_BOSS_SUCCESS : Lg.GHOST.SINGLE_BOSS_FILED;
  return [
    [ending, Lg.RESULT.BOSS],
    [beaten, ghostsBeaten],
  ];
}

/** Games of waves pay for the wave that they have reached, however they end. */
export function coinsFor(isWin: boolean, wave: SingleLevelConfig | undefined): number {
  const [least, most] = isWin ? COINS.won : COINS.lost;
  return wave?.end_num ?? randInt(least, most);
}

/** `reached` is the row of the last wave on the boss's map. */
export function piecesFor(isWin: boolean, reached: number, rowAt: RowAt): Outcome['pieces'] {
  const [id = 0, earned = 0] = numbersOf(rowAt(isWin ? BOSS_BEATEN.row : reached)?.skin_num ?? '');
  const count = isWin ? BOSS_BEATEN.pieces : earned;
  return count ? { id, count } : undefined;
}

function coinsOf(map: MapMgr, isWin: boolean): number {
  return coinsFor(isWin, map.traits.hasWaves ? GhostMgr.inst.getSingleLevelConfig(map.singleLevel - 1) : undefined);
}

function piecesOf(map: MapMgr, isWin: boolean): Outcome['pieces'] {
  if (!map.isSingleMode || !map.isSingleBossMode()) return undefined;
  return piecesFor(isWin, map.singleLevel - 1, (row) => GhostMgr.inst.getSingleLevelConfig(row));
}

export function titleOf(playsGhost: boolean, isWin: boolean, traits?: MapMgr['traits']): string {
  if (playsGhost) return isWin ? 'hunterWin' : 'hunterLose';
  if (traits?.isInsider) return isWin ? 'insiderWin' : 'insiderLose';
  if (traits?.hasKings) return isWin ? 'kingWin' : 'kingLose';
  return isWin ? 'win' : 'lose';
}

function figuresOf(map: MapMgr, isWin: boolean): Outcome['figures'] {
  if (!map.traits.isSiege) return undefined;
  const { ghostDeadCount } = map.ghosts;
  if (map.isSingleBossMode()) return bossFigures(isWin, ghostDeadCount);
  const [waves, beaten] = Lg.GHOST.SINGLE_RESULT;
  return [
    [waves, map.singleLevel],
    [beaten, ghostDeadCount],
  ];
}
