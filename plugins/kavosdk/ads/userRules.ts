import type { CustomAdType } from './enums';

/** What the rules know of a player. */
export interface Player {
  readonly hasTappedVideo: boolean;
  readonly videosWatched: number;
  /** Has earned something by a video, a share or a jump. */
  readonly hasEarned: boolean;
  readonly arePairsDue: boolean;
  /** What the last buttons were. */
  readonly getsInserts: boolean;
  readonly getsShares: boolean;
  readonly getsVideos: boolean;
}

/** Sorts a player. All rules that fit hold, in their order, and what none of them names stays as it was. */
export interface UserRule {
  readonly when?: (player: Player) => boolean;
  readonly misClick?: boolean;
  readonly forceInsert?: boolean;
  readonly custom?: CustomAdType;
}
