import { expect, test, vi } from 'vitest';
import type { Node } from '../../src/engine/tree/Node';
import { Res } from '../../src/foundation/define/Const';
import type { CellUse } from '../../src/foundation/define/GameDefine';
import { UI } from '../../src/foundation/define/UIDefine';
import type { Cell } from '../../src/foundation/grid/Cell';
import { type Run, setUpWholeGames, start } from '../support/inBed';
import { picturesIn } from '../support/reading';

setUpWholeGames();

/** Taps a cell of the player's room that has this use and is in sight. Gives what tells its use afterwards. */
async function tapCellTo(use: CellUse, { game, map, stage, tap }: Run): Promise<() => CellUse | undefined> {
  const { ownCells, useOf } = await import('../../src/offline/orders/cells');
  const markOf = (cell: Cell) =>
    game.node('roomSelect')?.parent?.children.find(({ x, y }) => x === map.cellX(cell.x) && y === map.cellY(cell.y));
  const isFree = (mark?: Node) => mark && stage.touches.at(mark.toWorld({ x: 0, y: 0 })) === mark;
  const cell = ownCells(map).find((each) => useOf(map, each) === use && isFree(markOf(each)));
  if (!cell) throw new Error(`no cell to ${use}`);
  // What stands on the others tells what they are.
  expect(markOf(cell)?.opacity).toBe(use === 'build' ? 255 : 0);
  tap(markOf(cell));
  game.step(0.5);
  return () => useOf(map, cell);
}

test('fog is dug for its price, which the button follows; closing costs nothing, and the next cell is dearer', async () => {
  const run = await start('boss');
  const { game, mine, views, CompUtils, tap, colourOf, lastToast } = run;
  const price = (): number => Number(CompUtils.getLabel(game.node('labCoinNum')));
  mine.coin = 0;
  const useNow = await tapCellTo('expand', run);
  const first = price();
  tap('btnExpand');
  expect([colourOf(game.node('btnExpand')), lastToast()]).toEqual(['button/grey', '金币不足，请提升床铺']);
  expect(game.node('imgLightning')).toBeUndefined();

  mine.coin = first;
  game.step(1 / 60);
  expect(colourOf(game.node('btnExpand'))).toBe('button/orange');
  tap('#panel/btnClose');
  game.step(0.5);
  expect([useNow(), mine.coin >= first]).toEqual(['expand', true]);

  await tapCellTo('expand', run);
  mine.coin = first;
  tap('btnExpand');
  expect([useNow(), mine.coin, views.isShow(UI.EXPAND)]).toEqual(['build', 0, false]);
  await tapCellTo('expand', run);
  expect(price()).toBeGreaterThan(first);
});

test('a locked cell opens for a whole video only, and online for a ticket only', async () => {
  const run = await start('single');
  const { map, views, videos, tap, lastToast } = run;
  await run.play('single');
  for (const room of map.getRooms()) room.isLock = !room.cells.some(({ x, y }) => map.isUnlock(x, y));
  run.lieDown();
  const { LogicMgr } = await import('../../src/lockstep/LogicMgr');
  const useNow = await tapCellTo('unlock', run);
  const online = vi.spyOn(LogicMgr.inst, 'isNet', 'get').mockReturnValue(true);
  tap('UnlockCellView/btnVideo');
  expect([videos, lastToast()]).toEqual([[], '该模式仅可使用免广告券']);
  online.mockRestore();

  tap('UnlockCellView/btnVideo');
  videos.shift()?.(false);
  expect([useNow(), views.isShow(UI.UNLOCK_CELL)]).toEqual(['unlock', true]);
  const boxes = (): number => picturesIn(run.game.node('field/map')).filter((path) => path === Res.UNLOCK).length;
  const before = boxes();
  expect(before).toBe(map.board.layout.lockCells.length);
  tap('UnlockCellView/btnVideo');
  videos.shift()?.(true);
  expect([useNow() === 'unlock', views.isShow(UI.UNLOCK_CELL), boxes()]).toEqual([false, false, before - 1]);
});

test('fog rolls back from the dug cell, the nearest cloud first, and leaves nothing behind', async () => {
  const { game, map, mine } = await start('boss');
  const { expand, ownCells, useOf } = await import('../../src/offline/orders/cells');
  const dug = ownCells(map).find((cell) => useOf(map, cell) === 'expand') as Cell;
  const from = map.cellPos(dug);
  const distanceOf = ({ x, y }: Node): number => Math.hypot(x - from.x, y - from.y);
  const clouds = (game.node('field/fog')?.children ?? []).toSorted((a, b) => distanceOf(a) - distanceOf(b));
  mine.coin = 1000;
  expand(map, dug);
  game.step(0.45);
  const opacities = clouds.map(({ opacity }) => opacity);
  game.step(5);
  const lifted = opacities.filter((_, i) => !clouds[i]?.isValid);
  expect(lifted).toEqual(lifted.toSorted((a, b) => a - b));
  expect(lifted[0]).toBeLessThan((lifted.at(-1) ?? 0) - 100);
  expect(game.node('spineEffect')?.children.length).toBe(0);
});
