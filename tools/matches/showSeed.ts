import { setImmediate as promisesSettled } from 'node:timers/promises';
import { Match } from './Match';
import { MatchScreen } from './MatchScreen';
import { type MatchReport, type PlayOptions, planWithMap, reportOn } from './playSeed';

/** In the match's time, in which that makes whole ticks. Pictures and screens are loaded in between. */
const SECONDS_BETWEEN_BREATHS = 0.04;

/** The seed's match once more, with the game's own scene for one of its members. It must go as it does without. */
export async function showSeed(
  seed: number,
  { seconds = Number.POSITIVE_INFINITY, isHostile }: PlayOptions = {},
): Promise<MatchReport> {
  const plan = await planWithMap(seed, isHostile);
  const mayLeave = plan.seats.filter(({ staysOn }) => !staysOn);
  const shown = mayLeave[seed % mayLeave.length];
  const onlooker = new MatchScreen(seed % 2 ? 'by the results' : 'in a step');
  const match = new Match({
    ...plan,
    seats: plan.seats.map((seat) => (seat === shown ? { ...seat, onlooker } : seat)),
  });
  let fault: Error | undefined;
  try {
    await onlooker.arrive();
    while (!match.isOver && match.now < seconds * 1000) {
      match.play(SECONDS_BETWEEN_BREATHS);
      await promisesSettled();
    }
    if (match.isOver) await onlooker.clear();
  } catch (error) {
    fault = new Error(`on the screen of user ${shown?.index}: ${(error as Error).message}`);
  }
  return reportOn(seed, plan, match, fault);
}
