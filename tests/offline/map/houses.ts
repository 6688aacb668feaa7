import { BUILD, SECONDS_FOR_GREAT_FALL } from '../../../src/foundation/define/GameDefine';
import { UI } from '../../../src/foundation/define/UIDefine';
import { BuildingMgr } from '../../../src/tables/BuildingMgr';
import type { TestGame } from '../../support/play';

const ROWS_OF_LAWN = 30;

/**
 * For testing the rules in peace, whatever the tables say: the ghosts' home lies behind a lawn that they can't cross and
 * no cannon can shoot over, so nobody dies whom the test doesn't kill.
 */
function farFromGhosts(drawing: string): string {
  const lines = drawing.trim().split(/\s+/);
  const far = [...Array(ROWS_OF_LAWN).fill(''), '...', '.g.', '...'];
  return [...lines, ...far.map((line) => line.padEnd(lines[0]?.length ?? 0, '~'))].join('\n');
}

export const ONE_ROOM = farFromGhosts(`
  #######....
  #_____#....
  #_____<.s..
  #_____#....
  #b____#....
  #######....`);

export const SIX_ROOMS = farFromGhosts(`
  ###################
  #b_#b_#b_#b_#b_#b_#
  #__#__#__#__#__#__#
  #^##^##^##^##^##^##
  ...................
  .........s.........`);

export const FOUR_CAMPS = farFromGhosts(`
  #############
  #1_#2_#3_#4_#
  #^##^##^##^##
  .............
  ......s......`);

/** The computer's sleepers walk to their beds, and the player takes the last free one. */
export function allInBed(game: TestGame): TestGame {
  game.seconds(9);
  const free = game.map.getBuildingAll().findLast((bed) => bed.group_id === BUILD.BED && !bed.role);
  return game.map.mine ? game.sleep(free) : game;
}

/** What each results screen so far was opened with. They come after a look at the last blow, which a boss draws out. */
export function results(game: TestGame): unknown[] {
  if (game.map.hasEnded) game.seconds(SECONDS_FOR_GREAT_FALL + 0.1);
  return game.screens.opened.filter(({ key }) => key === UI.RESULTS_VIEW).map(({ params }) => params[0]);
}

/** The id of a group's first level, in the tables of the game that runs. */
export function firstOf(group: BUILD): number {
  const row = BuildingMgr.inst.getBuilding(group, 1);
  if (!row) throw new Error(`the table has no ${BUILD[group]}`);
  return row.id;
}
