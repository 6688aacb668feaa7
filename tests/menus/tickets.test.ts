/*
 * Checks the screen where free-ad tickets are earned, either by finishing tasks or by watching
 * videos. openTickets counts seven games before it opens the screen, then returns the menu's tools
 * along with readers for the visible rows. The tests claim or watch and compare row texts, ticket
 * count and video button, where the difference between a changed label and a redrawn list matters.
 */
import { expect, test } from 'vitest';
import type { Node } from '../../src/engine/tree/Node';
import { FreeAdTaskType } from '../../src/foundation/define/Const';
import { UI } from '../../src/foundation/define/UIDefine';
import { openMenu, useMenuTests } from './menu';

useMenuTests();

/**
 * After seven games the first task stands at 7/9 and the second is complete at 7/5. The third
 * would be complete too, but with appear at 0 it is not listed.
 */
const TASKS = [
  { id: 1, type: FreeAdTaskType.PLAY_COUNT, pram: 9, gift: 1, content: '玩{0}局', appear: 1 },
  { id: 2, type: FreeAdTaskType.PLAY_COUNT, pram: 5, gift: 2, content: '玩{0}局', appear: 1 },
  { id: 3, type: FreeAdTaskType.PLAY_COUNT, pram: 1, gift: 1, content: '玩{0}局', appear: 0 },
];

/** After seven games. Without tasks of its own, it shows those of the table. */
async function openTickets(tasks?: typeof TASKS) {
  const menu = await openMenu();
  const tickets = (await import('../../src/progression/tickets/FreeADMgr')).FreeADMgr.inst;
  const { bind } = await import('../../src/ui/views/binding');
  // The tasks are replaced before the games are counted and the screen is opened, so both work
  // with the same list.
  if (tasks) Object.assign(tickets, { tasks });
  tickets.addTaskValue(FreeAdTaskType.PLAY_COUNT, 7);
  await menu.tap('btnAddFreeAd');
  const ui = bind<'FreeADView'>(menu.ViewMgr.inst.getUI(UI.FREE_AD) as Node);
  const shown = () => ui.content.children.filter((row) => row.active).map((row) => bind<'FreeADView'>(row));
  // Labels that are not live are dropped, so a row's text holds only what a player would see.
  const words = (...labels: Node[]) => labels.filter((label) => label.live).map(menu.CompUtils.getLabel);
  return {
    ...menu,
    tickets,
    ui,
    rows: () =>
      shown().map((row) => words(row.labTask, row.labGift, row.labOpen, row.labComplete, row.labGet).join(' ')),
    async claim(index: number): Promise<void> {
      // Sends a real touch to the button's place on the stage instead of an event to the node, so
      // the button must be reachable there. The row is looked up at each call, by its present
      // position.
      const { x, y } = shown()[index]?.btnGet.toWorld({ x: 0, y: 0 }) ?? { x: 0, y: 0 };
      menu.stage.touches.start(0, x, y);
      menu.stage.touches.end(0, x, y);
      await menu.wait(1);
    },
  };
}

test('a complete task pays once, and moves to the end only when the list is drawn again', async () => {
  const { rows, claim, text, game, answer } = await openTickets(TASKS);
  expect(rows()).toEqual(['玩5局 x2 目标：7/5 领取', '玩9局 x1 目标：7/9 未完成']);
  expect(Boolean(game.node('reddotFreeAd'))).toBe(true);
  // Index 1 is the unfinished task and pays nothing. Index 0 is claimed twice but pays its two
  // tickets once.
  for (const index of [1, 0, 0]) await claim(index);
  expect(rows()).toEqual(['玩5局 x2 目标：7/5 已领取', '玩9局 x1 目标：7/9 未完成']);
  expect([text('labCount'), text('labFreeAd'), Boolean(game.node('reddotFreeAd'))]).toEqual(['2', '2', false]);
  await answer('watch');
  // The watched video adds the third ticket and has the list drawn again, which is when the
  // claimed row sinks below the open one.
  expect([rows(), text('labCount')]).toEqual([['玩9局 x1 目标：7/9 未完成', '玩5局 x2 目标：7/5 已领取'], '3']);
});

test("only watched videos bring a ticket, and no more than the day's limit", async () => {
  const { GameMgr, answer, tickets, text, ui, rows } = await openTickets();
  expect(rows().length).toBe(tickets.getShowId().length);
  GameMgr.inst.setLimitConfig({ adastrict: 2 });
  for (const how of ['abort', 'watch'] as const) await answer(how);
  expect([text('labCount'), text('labVideo'), ui.imgVideo.active]).toEqual(['1', '直接领取', true]);
  // The first of these brings the second ticket and reaches the limit of 2. The other brings none,
  // so the count stays.
  for (const how of ['watch', 'watch'] as const) await answer(how);
  expect([text('labCount'), text('labVideo'), ui.imgVideo.active]).toEqual(['2', '今日已达上限', false]);
});
