import { expect, test } from 'vitest';
import { TaskKind } from '../../src/foundation/define/Const';
import { BUILD } from '../../src/foundation/define/GameDefine';
import type { Cell } from '../../src/foundation/grid/Cell';
import type { TaskConfig } from '../../src/offline_scene/hud/TaskMgr';
import { setUpWholeGames, start } from '../support/inBed';
import { textOn } from '../support/reading';

setUpWholeGames();

async function withTasks(mode: string) {
  const run = await start(mode);
  const { game, map, own, CompUtils, tap } = run;
  const orders = await import('../../src/offline/orders/building');
  const { freeCells } = await import('../../src/offline/orders/cells');
  const { getCurrentProp } = await import('../../src/app/purse');
  const { ConfigMgr } = await import('../../src/foundation/tables/ConfigMgr');
  const { Cfg } = await import('../../src/foundation/tables/Cfg');
  const tasks: readonly TaskConfig[] = ConfigMgr.inst.getCfg(Cfg.Task) ?? [];
  const before = getCurrentProp().coin;
  const panel = () => ['labContent', 'labGet'].map((name) => CompUtils.getLabel(game.node(name)));

  /** As much as the task asks for, and no more. The player lies down by himself. */
  function fulfil({ task_type }: TaskConfig): void {
    const [kind, id = 0, count = 0] = task_type.split('_').map(Number);
    const { buildings } = map;
    if (kind === TaskKind.REACH_LEVEL && !buildings.getIDBuildIsUpgrade(id)) {
      if (!orders.upgrade(map, own(Math.floor(id / 100)))) throw new Error(`${id} can't be reached`);
    }
    while (kind === TaskKind.OWN_SEVERAL && buildings.getIDTypeBuildNum(id) < count) {
      if (!orders.build(map, id, freeCells(map)[0] as Cell)) throw new Error(`${id} can't be built`);
    }
  }
  return {
    ...run,
    tasks,
    panel,
    earned: () => getCurrentProp().coin - before,
    collect(task: TaskConfig): void {
      Object.assign(map.mine ?? {}, { coin: 5000, energy: 5000 });
      fulfil(task);
      game.step(1 / 60);
      expect(panel()).toEqual([task.des, '领取']);
      tap('bg/btnGet');
      game.step(1 / 60);
    },
  };
}

const payOf = (tasks: readonly TaskConfig[]): number => tasks.reduce((sum, { reward }) => sum + reward, 0);

test.each(['double', 'single', 'dream', 'dream2'])(
  'in %s the chain can be played to its end, and is then gone for good',
  async (mode) => {
    const { game, tasks, collect, earned, lastToast, play } = await withTasks(mode);
    for (const task of tasks) collect(task);
    expect(tasks.length).toBeGreaterThan(5);
    expect([earned(), lastToast(), game.node('labGet')]).toEqual([
      payOf(tasks),
      '您已完成所有任务，请尽情开始体验游戏',
      undefined,
    ]);
    await play(mode);
    game.step(0.1);
    expect(game.node('labGet')).toBeUndefined();
  },
);

test('the chain begins anew in the next game, and pays only from where it was left', async () => {
  const { game, tasks, collect, earned, panel, tap, play, lieDown } = await withTasks('single');
  for (const task of tasks.slice(0, 3)) collect(task);
  await play('single');
  game.step(0.1);
  tap('bg/btnGet');
  game.step(0.1);
  expect(panel()).toEqual([tasks[0]?.des, '未完成']);

  lieDown();
  for (const task of tasks.slice(0, 3)) collect(task);
  expect([earned(), game.node('labRewards')]).toEqual([payOf(tasks.slice(0, 3)), undefined]);
  for (const task of tasks.slice(3, 4)) collect(task);
  expect([earned(), textOn(game.node('labRewards'))]).toEqual([
    payOf(tasks.slice(0, 4)),
    `神秘币 + ${tasks[3]?.reward}`,
  ]);
  game.step(1.1);
  expect(game.node('labRewards')).toBeUndefined();
});

test('the panel follows what happens without a dialog, and stays out of the games that it does not fit', async () => {
  const { game, map, own, tasks, panel, tap, play } = await withTasks('single');
  tap('bg/btnGet');
  game.step(0.1);
  expect(panel()).toEqual([tasks[1]?.des, '未完成']);
  const { color } = game.node('labGet') ?? {};
  map.upgradeBuilding(own(BUILD.BED));
  game.step(0.1);
  expect(panel()).toEqual([tasks[1]?.des, '领取']);
  expect(game.node('labGet')?.color).not.toBe(color);

  for (const mode of ['egg', 'king', 'hunter', 'double-ghost', 'guide']) {
    await play(mode);
    game.step(0.1);
    expect(game.node('labGet'), mode).toBeUndefined();
  }
});

test('a reward that nobody collects folds to its button, and the next task unfolds', async () => {
  const { game, tasks, panel, tap } = await withTasks('single');
  expect(panel()).toEqual([tasks[0]?.des, '领取']);
  for (let seconds = 0; seconds < 7; seconds++) game.step(1);
  expect(game.node('labContent')?.live).toBeFalsy();
  tap('bg/btnGet');
  game.step(0.1);
  expect(panel()).toEqual([tasks[1]?.des, '未完成']);
  expect(game.node('labContent')?.live).toBe(true);
});
