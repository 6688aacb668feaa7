import type { AskVideo, VideoHeard } from '../../src/foundation/define/AskVideo';
import { cellAt } from '../../src/foundation/grid/Cell';
import type { TestGame } from './play';

/** For the modes in which the player is alone. */
export const ONE_ROOM = `
  ######.......
  #____#.......
  #b___<..s...g
  #____#.......
  ######.......`;

/** A room for each of six sleepers. */
export const SIX_ROOMS = `
  ####...g...####
  #b_<.......>_b#
  #__#.......#__#
  ####.......####
  #b_<...s...>_b#
  #__#.......#__#
  ####.......####
  #b_<.......>_b#
  #__#.......#__#
  ####.......####`;

export const FOUR_CAMPS = `
  ####.......####
  #1_<.......>_2#
  ####.......####
  .......s......g
  ####.......####
  #3_<.......>_4#
  ####.......####`;

/** One room with much space for a ghost before its door. */
export const LONE_ROOM = `
  ########.............
  #______#.............
  #b_____<.s..........g
  #______#.............
  ########.............`;
export const BEFORE_DOOR = cellAt(8, 2);
export const [BY_DOOR, BESIDE_IT] = [cellAt(6, 3), cellAt(6, 1)];

export const watch: AskVideo = (answered) => answered(true);

/** A video that ends when the test says so. */
export function longVideo(): { ask: AskVideo; asked: number; end(watched: boolean): unknown } {
  const video = {
    asked: 0,
    end: (_: boolean): unknown => undefined,
    ask(answered: VideoHeard): void {
      video.asked++;
      video.end = answered;
    },
  };
  return video;
}

/** No ghost leaves its home in this game. */
export function peaceful(game: TestGame): TestGame {
  game.map.ghostStartTime = Number.POSITIVE_INFINITY;
  return game;
}
