import { GAME_HARD_INFO } from '../../../src/foundation/define/LogicDefine';
import { ROOM_TYPE } from '../../../src/net/protocol/MsgDefine';
import type { Aims } from '../modes';

/** A kind of online match whose balance is measured. */
export interface OnlineRoom {
  readonly type: ROOM_TYPE;
  /** How many users it has. Several sizes get a line each, and one for all together. */
  readonly sizes: readonly number[];
  /** What all vote for; otherwise nobody votes. */
  readonly vote?: number;
  /** Without aims of its own, only steady players play it. */
  readonly aims?: Aims;
  /** The rogue skills that cost a video are taken too. */
  readonly watchesVideos?: boolean;
}

const { NORAMLE, BOSS, DOUBLE, SOLE } = ROOM_TYPE;
const FRIENDS = [2, 3, 4];
const voted = (id: keyof typeof GAME_HARD_INFO): OnlineRoom => ({
  type: NORAMLE,
  sizes: [4],
  vote: GAME_HARD_INFO[id].param,
});

const ROOMS = {
  'online-coop': {
    type: NORAMLE,
    sizes: FRIENDS,
    aims: { steady: [0.35, 0.6], beginner: [0, 0.15], minutes: [15, 20] },
  },
  'online-vote-75': voted(1),
  'online-vote-150': voted(3),
  'online-vote-200': voted(4),
  'online-hell': { ...voted(5), aims: { steady: [0.05, 0.2], beginner: [0, 0.02], minutes: [15, 20] } },
  'online-boss': { type: BOSS, sizes: FRIENDS, aims: { steady: [0.25, 0.45], beginner: [0, 0.05], minutes: [15, 22] } },
  /** The figures are the ghost's, against one to six steady sleepers. */
  'online-ghost': {
    type: DOUBLE,
    sizes: [2, 3, 4, 5, 6, 7],
    aims: { steady: [0.35, 0.6], beginner: [0.1, 0.25], minutes: [4, 10] },
  },
  /** Blue's, against a steady red. */
  'online-duel': { type: SOLE, sizes: [2], aims: { steady: [0.4, 0.6], beginner: [0, 0.2], minutes: [6, 12] } },
  'online-rogue': { type: SOLE, sizes: [2], watchesVideos: true },
} as const satisfies Record<string, OnlineRoom>;

export type OnlineRoomName = keyof typeof ROOMS;
export const ONLINE_ROOMS: Readonly<Record<OnlineRoomName, OnlineRoom>> = ROOMS;
export const ONLINE_ROOM_NAMES = Object.keys(ROOMS) as OnlineRoomName[];

/** The lines of four steady friends, from the easiest vote to the hardest. Each is to win less often than the one before. */
export const VOTE_LADDER = ['online-vote-75', 'online-coop-4', 'online-vote-150', 'online-vote-200', 'online-hell'];
/** Half of the beginners' co-op matches are to see this wave. */
export const BEGINNERS_WAVE = 20;
/** Steady players, whether they sleep or haunt, have a ghost or a door in sight for so much of the time. */
export const LEAST_IN_SIGHT = 0.75;
/** More ghosts at once can neither be told apart nor drawn quickly. */
export const BIGGEST_CROWD = 30;
/** Of the duels in which only one side takes a rogue skill, that side is to win no more than this share, give or take chance. */
export const MOST_ROGUE_WINS = 0.7;
