import { expect, test, vi } from 'vitest';
import { UI } from '../../src/foundation/define/UIDefine';
import type { BuildingBase } from '../../src/offline/actors/buildings/BuildingBase';
import { owesVideo, type Run, setUpWholeGames, start } from '../support/inBed';

setUpWholeGames();

/** A cannon has just been raised, and the gate lets every offer through. */
async function afterUpgrade(levelsToTop = 10) {
  const run = await start();
  const { game, map, mine, addCannon, openBuilding, tap } = run;
  vi.spyOn(map.roulette, 'canShowJump').mockReturnValue(true);
  const cannon = addCannon();
  while (cannon.level < cannon.config.max_level - levelsToTop - 1) map.upgradeBuilding(cannon);
  vi.spyOn(cannon, 'canUpgradeShow').mockReturnValue(true);
  mine.coin = mine.energy = 1e9;
  openBuilding(cannon);
  tap('btnUpgrade');
  game.step(0.5);
  return { ...run, cannon };
}

const BUTTON = 'UpgradeJumpView/btnVideo';

test('the pointer stops under the finger, swings on after a broken video, and gives what it showed', async () => {
  const { game, views, videos, CompUtils, cannon, tap } = await afterUpgrade();
  const { level } = cannon;
  const angle = () => game.node('pointer')?.angle;
  tap(BUTTON);
  const stopped = angle();
  game.step(0.1);
  expect(angle()).toBe(stopped);
  videos.shift()?.(false);
  game.step(0.1);
  expect(angle()).not.toBe(stopped);

  tap(BUTTON);
  const shown = Number(CompUtils.getLabel(game.node('labVideo')));
  videos.shift()?.(true);
  game.step(1.5);
  expect([cannon.level, views.isShow(UI.UPGRADE_JUMP_VIEW)]).toEqual([level + shown, false]);
});

test('a building stays at its top, also when the dialog was put away during the video', async () => {
  const { game, views, videos, cannon, tap } = await afterUpgrade(1);
  tap(BUTTON);
  views.close(UI.UPGRADE_JUMP_VIEW);
  videos.shift()?.(true);
  game.step(1.5);
  expect(cannon.level).toBe(cannon.config.max_level);
});

test('a video that comes when the game is over pays the next request', async () => {
  const run = await afterUpgrade();
  run.tap(BUTTON);
  run.map.rules.end('lost');
  run.videos.shift()?.(true);
  expect(owesVideo(run)).toBe(true);
});

test('there is no roulette for a building without a next level', async () => {
  const { views, cannon } = await afterUpgrade(0);
  expect([cannon.level, views.isShow(UI.UPGRADE_JUMP_VIEW)]).toEqual([cannon.config.max_level, false]);
});

test.each<[string, (run: Run, cannon: BuildingBase) => void]>([
  ['该建筑已升至满级', ({ map }, cannon) => map.upgradeBuilding(cannon)],
  ['该建筑已被摧毁', ({ map }, cannon) => map.destroyBuilding(map.myIndex, cannon)],
])('no video is asked for that could give nothing: %s', async (toast, meanwhile) => {
  const run = await afterUpgrade(1);
  meanwhile(run, run.cannon);
  run.tap(BUTTON);
  expect([run.videos, run.lastToast()]).toEqual([[], toast]);
});

test('it closes with its game, and a late video gives nothing', async () => {
  const { game, map, views, videos, cannon, tap } = await afterUpgrade();
  const { level } = cannon;
  tap(BUTTON);
  map.rules.end('hiddenEnding');
  game.step(0.1);
  videos.shift()?.(true);
  expect([cannon.level, views.isShow(UI.UPGRADE_JUMP_VIEW)]).toEqual([level, false]);
});
