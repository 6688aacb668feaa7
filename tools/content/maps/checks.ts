import { doorProblems } from './doors';
import { formProblems } from './form';
import { markProblems } from './marks';
import { Plan } from './Plan';
import { describe } from './Problem';
import { overlapProblems, roomProblems, wallProblems } from './rooms';
import type { TiledMap } from './TiledMap';
import { wayProblems } from './ways';

const CHECKS = [markProblems, overlapProblems, wallProblems, roomProblems, doorProblems, wayProblems];

/** All that the game can't play on, ready to be shown. */
export function mapProblems(map: TiledMap): string[] {
  const problems = [...formProblems(map)];
  if (!problems.length) {
    const plan = new Plan(map);
    problems.push(...CHECKS.flatMap((check) => [...check(plan)]));
  }
  return problems.map(describe);
}
