import type { Point } from '../../../src/foundation/grid/Cell';
import { type Box, hiddenShare, type Screen } from '../../../src/game_scene/roomView';

/** What one player sees of the ghosts if he never moves his view, from their setting out to his end. */
export interface Seen {
  /** He plays the ghost, and looks for the sleepers' doors. */
  readonly isGhost: boolean;
  /** The share of the time with one in sight. */
  readonly inSight: number;
  /** The longest time without one, in seconds. */
  readonly longestGap: number;
  /** The shares of the time in which he saw none, by what the ghosts did. See `DEEDS`. */
  readonly unseen: readonly number[];
}

/** What ghosts do, or that there is none. Of several ghosts, the first of these counts. */
export enum Deed {
  strikesHere,
  strikesElsewhere,
  walks,
  flees,
  heals,
  isAway,
}
export const DEEDS = ['own door', 'other door', 'on the way', 'fleeing', 'healing', 'none there'];

export const LOOKS_PER_SECOND = 4;

/** Counts the looks of one player. */
export class Watcher {
  private looks = 0;
  private gap = 0;
  private longestGap = 0;
  private readonly unseen = DEEDS.map(() => 0);

  constructor(private readonly isGhost = false) {}

  look(isSeen: boolean, deeds: readonly Deed[]): void {
    this.looks++;
    this.gap = isSeen ? 0 : this.gap + 1;
    this.longestGap = Math.max(this.longestGap, this.gap);
    const deed = Math.min(Deed.isAway, ...deeds);
    if (!isSeen) this.unseen[deed] = (this.unseen[deed] ?? 0) + 1;
  }

  /** Nothing for a player whose end came before the ghosts. */
  finish(): Seen[] {
    const { isGhost, looks, longestGap } = this;
    if (!looks) return [];
    const unseen = this.unseen.map((count) => count / looks);
    const inSight = 1 - unseen.reduce((sum, share) => sum + share, 0);
    return [{ isGhost, inSight, longestGap: longestGap / LOOKS_PER_SECOND, unseen }];
  }
}

/** Whether the player sees at least half of it. */
export function isInSight(thing: Box, view: Point, screen: Screen): boolean {
  return hiddenShare(thing, view, screen) <= 0.5;
}
