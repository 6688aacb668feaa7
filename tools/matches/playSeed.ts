import { GroupType } from '../../src/foundation/define/LogicDefine';
import { chooseMap } from '../../src/net/matchStart';
import { loadOnlineMap, startAfresh } from '../headless/headless';
import { type DrawnPlan, drawPlan, type RoomName, roomNameOf } from './drawPlan';
import { type Match, type MatchPlan, playMatch } from './Match';
import { gainByActions } from './purses';
import { happenedIn } from './variety';

/** Who won; "won" and "lost" are a team's. A match that all have left before its end is "undecided". */
export type Outcome = 'won' | 'lost' | 'ghost' | 'sleepers' | 'blue' | 'red' | 'undecided';

/** A line of `npm run matches -- --json`. */
export interface MatchLine {
  readonly seed: number;
  readonly room: RoomName;
  readonly map: string;
  readonly players: readonly string[];
  readonly frames: number;
  readonly outcome: Outcome;
  readonly resyncs: number;
  readonly digest: string;
  readonly fault?: string;
}

export interface MatchReport {
  readonly line: MatchLine;
  /** Its actions and skills, by name. */
  readonly happened: readonly string[];
  /** Where the fault was thrown. */
  readonly stack?: string;
}

/** The seed's match, with the map that its room would load. The tables must be loaded. */
export async function planOf(
  seed: number,
  isHostile = false,
): Promise<MatchPlan & DrawnPlan & { readonly path: string }> {
  startAfresh(seed);
  return planWithMap(seed, isHostile);
}

/** Where the whole game runs, which has started by itself. */
export async function planWithMap(seed: number, isHostile = false): ReturnType<typeof planOf> {
  const plan = drawPlan(seed, isHostile);
  const { path } = chooseMap(plan.room);
  return { ...plan, path, map: await loadOnlineMap(path) };
}

export interface PlayOptions {
  /** To its end, unless said. */
  readonly seconds?: number;
  /** One member wants to spoil it. Then it is also a fault when anybody's purse gains by an action. */
  readonly isHostile?: boolean;
}

export async function playSeed(seed: number, { seconds, isHostile }: PlayOptions = {}): Promise<MatchReport> {
  const plan = await planOf(seed, isHostile);
  const { match, fault = isHostile ? unduePay(match) : undefined } = playMatch(plan, seconds);
  return reportOn(seed, plan, match, fault);
}

export function reportOn(
  seed: number,
  plan: Awaited<ReturnType<typeof planOf>>,
  match: Match,
  fault: Error | undefined,
): MatchReport {
  const line: MatchLine = {
    seed,
    room: roomNameOf(seed),
    map: plan.path.replace('map/', ''),
    players: plan.players,
    frames: match.foremost.frame,
    outcome: outcomeOf(match),
    resyncs: match.seats.reduce((sum, seat) => sum + seat.resyncs, 0),
    digest: match.referee.lastDigest,
    fault: fault?.message,
  };
  return { line, happened: happenedIn(match), stack: fault?.stack };
}

function unduePay({ record }: Match): Error | undefined {
  const gain = gainByActions(record);
  return gain === undefined ? undefined : new Error(gain);
}

/** Each client has a verdict of its own. A sleeper may lose early and the team still win, so a win says more. */
function outcomeOf({ seats }: Match): Outcome {
  const seat = seats.find(({ hasWon }) => hasWon) ?? seats.find(({ hasWon }) => hasWon === false);
  if (!seat) return 'undecided';
  const { core, hasWon } = seat;
  if (core.isSoleMode) return hasWon === (core.mine?.ghostKingGroup === GroupType.BLUE) ? 'blue' : 'red';
  if (core.isCommonMode) return hasWon === core.isMonsterState ? 'ghost' : 'sleepers';
  return hasWon ? 'won' : 'lost';
}
