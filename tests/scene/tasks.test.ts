import { expect, test } from 'vitest';
import { BUILD } from '../../src/foundation/define/GameDefine';
import type { Cell } from '../../src/foundation/grid/Cell';
import { CANNON, setUpWholeGames, start } from '../support/inBed';

setUpWholeGames();

const VENDING_MACHINE = BUILD.GAME_MACHINE * 100 + 1;

async function withTasks(mode: string) {
  const run = await start(mode);
  const { game, map, own, CompUtils, tap } = run;
  const orders = await import('../../src/offline/orders/building');
  const { freeCells } = await import('../../src/offline/orders/cells');
  const { getCurrentProp } = await import('../../src/shell/app/purse');
  const raise = (group: BUILD) => () => orders.upgrade(map, own(group));
  const build = (id: number) => () => orders.build(map, id, freeCells(map)[0] as Cell);
  const [bed, door, cannon] = [raise(BUILD.BED), raise(BUILD.DOOR), build(CANNON)];
  const before = getCurrentProp().coin;
  const panel = () => ['labContent', 'labGet'].map((name) => CompUtils.getLabel(game.node(name)));
  return {
    ...run,
    panel,
    /** What the tasks ask for, in their order. The first is done by lying down. */
    deeds: [
      () => {},
      bed,
      cannon,
      door,
      bed,
      build(VENDING_MACHINE),
      raise(BUILD.CANNON),
      door,
      bed,
      () => [cannon(), cannon()],
    ],
    earned: () => getCurrentProp().coin - before,
    collect(deed: () => unknown): void {
      Object.assign(map.mine ?? {}, { coin: 5000, energy: 5000 });
      deed();
      game.step(1 / 60);
      expect(panel()).toEqual([expect.any(String), '领取']);
      tap('bg/btnGet');
      game.step(1 / 60);
    },
  };
}

test.each(['double', 'single', 'dream', 'dream2'])(
  'in %s the chain can be played to its end, and is then gone for good',
  async (mode) => {
    const { game, deeds, collect, earned, lastToast, play } = await withTasks(mode);
    for (const deed of deeds) collect(deed);
    expect([earned(), lastToast(), game.node('labGet')]).toEqual([
      50,
      '您已完成所有任务，请尽情开始体验游戏',
      undefined,
    ]);
    await play(mode);
    game.step(0.1);
    expect(game.node('labGet')).toBeUndefined();
  },
);

test('the chain begins anew in the next game, and pays only from where it was left', async () => {
  const { game, deeds, collect, earned, panel, tap, play, lieDown } = await withTasks('single');
  for (const deed of deeds.slice(0, 3)) collect(deed);
  await play('single');
  game.step(0.1);
  tap('bg/btnGet');
  game.step(0.1);
  expect(panel()).toEqual(['找张床躺下', '未完成']);

  lieDown();
  for (const deed of deeds.slice(0, 3)) collect(deed);
  expect([earned(), game.node('labRewards')]).toEqual([15, undefined]);
  for (const deed of deeds.slice(3, 4)) collect(deed);
  expect([earned(), Boolean(game.node('labRewards'))]).toEqual([20, true]);
});

test('the panel follows what happens without a dialog, and stays out of the games that it does not fit', async () => {
  const { game, map, own, panel, tap, play } = await withTasks('single');
  tap('bg/btnGet');
  game.step(0.1);
  expect(panel()).toEqual(['把床升到2级', '未完成']);
  map.upgradeBuilding(own(BUILD.BED));
  game.step(0.1);
  expect(panel()).toEqual(['把床升到2级', '领取']);

  for (const mode of ['egg', 'king', 'hunter', 'double-ghost', 'guide']) {
    await play(mode);
    game.step(0.1);
    expect(game.node('labGet'), mode).toBeUndefined();
  }
});
