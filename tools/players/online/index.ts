import type { LogicMgr } from '../../../src/lockstep/LogicMgr';
import { RandEx } from '../../../src/lockstep/tools/RandEx';
import type { OnlinePlayer } from '../../matches/Seat';
import { Beginner } from './Beginner';
import { Hostile } from './Hostile';
import { Player, type Script } from './Player';
import { Random } from './Random';
import { Steady } from './Steady';

export type OnlinePlayerName = 'steady' | 'beginner' | 'random' | 'hostile';

export interface PlayerOptions {
  /** Whom he plays, where several players share one core. Otherwise it is the core's own user. */
  readonly userIndex?: number;
  /** A steady player also takes the rogue skills that cost a video. */
  readonly watchesVideos?: boolean;
}

/** For a front whose match has been set up. */
export function createPlayer(
  name: OnlinePlayerName,
  front: LogicMgr,
  seed: number,
  { userIndex, watchesVideos = false }: PlayerOptions = {},
): OnlinePlayer {
  const core = front.realityCore;
  const actor = core?.getUser(userIndex ?? core.roleIndex);
  if (!actor) throw new Error('a player needs a match in which he takes part');
  const rand = new RandEx(seed);
  const scripts: Record<OnlinePlayerName, () => Script> = {
    steady: () => new Steady(front, rand, watchesVideos),
    beginner: () => new Beginner(front, rand),
    random: () => new Random(front, rand),
    hostile: () => new Hostile(front, rand),
  };
  return new Player(front, actor, scripts[name](), rand);
}
