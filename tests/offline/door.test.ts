/*
 * Plays one game to its loss: the sleeper stays idle for 300 seconds, and the opened screens and
 * the emptied map tell what happened.
 */
import { expect, test } from 'vitest';
import { UI } from '../../src/foundation/define/UIDefine';
import { play } from '../support/play';

test('a ghost breaks the door, and then the bed, of a sleeper who does nothing', () => {
  const game = play(`
    #####.......
    #b__<..s...g
    #####.......`);
  game.sleep().seconds(300);
  expect(game.screens.opened.map(({ key }) => key)).toEqual([UI.FIX_DOOR, UI.RESULTS_VIEW]);
  expect([game.map.rules.ending, game.mine.isKilled, game.map.getBuildingAll()]).toEqual(['lost', true, []]);
});
