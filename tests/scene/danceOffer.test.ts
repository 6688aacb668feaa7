/*
 * Plays a dance as far as its paid offer and checks what a video buys there, and what remains when
 * the dance ends before the video does. Both tests begin in atTheOffer, which returns the run with
 * a function that opens the offer again. Videos wait in a queue, and a test finishes one by taking
 * out its callback and passing true or false.
 */
import { expect, test } from 'vitest';
import { DANCE_FREEZING_TIME } from '../../src/foundation/define/GameDefine';
import { UI } from '../../src/foundation/define/UIDefine';
import { setUpWholeGames, start } from '../support/inBed';

setUpWholeGames();

async function atTheOffer(seconds: number) {
  const run = await start('dance');
  run.map.dance.startDanceNow();
  run.game.step(seconds);
  const open = (): void => {
    run.tap('btnDanceVip');
    run.game.step(0.5);
  };
  open();
  return { ...run, open };
}

test('the longer freeze is sold once in a dance, for a whole video', async () => {
  const { game, map, views, videos, open, tap, colourOf } = await atTheOffer(2);
  tap('btnSkill1');
  videos.shift()?.(false);
  expect([map.dance.getDanceFreezingTime(), views.isShow(UI.DANCEVIPVIEW)]).toEqual([0, true]);
  tap('btnSkill1');
  videos.shift()?.(true);
  expect([map.dance.getDanceFreezingTime(), views.isShow(UI.DANCEVIPVIEW)]).toEqual([DANCE_FREEZING_TIME, false]);

  open();
  tap('btnSkill1');
  // An empty queue proves that the grey button requested no second video.
  expect(videos).toEqual([]);
  expect(['btnSkill1', 'btnSkill2'].map((name) => colourOf(game.node(name)))).toEqual(['button/grey', 'button/green']);
});

test('a video that outlasts the dance still brings its skill, and leaves neither offer nor curtain behind', async () => {
  const { game, map, views, videos, tap } = await atTheOffer(10);
  tap('btnSkill2');
  game.step(10);
  expect(views.isShow(UI.DANCEVIPVIEW)).toBe(false);
  videos.shift()?.(true);
  game.step(1);
  expect([map.mine?.canUseDanceSkill, game.node('danceLayer')]).toEqual([true, undefined]);
});
