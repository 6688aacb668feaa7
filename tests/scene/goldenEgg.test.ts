import { expect, test, vi } from 'vitest';
import { WeChatStandIn } from '../../hosts/WeChatStandIn';
import { UI } from '../../src/foundation/define/UIDefine';
import { useMenuTests } from '../menus/menu';
import { onScreen } from '../support/onScreen';

useMenuTests();

test('the golden egg opens after some twenty taps, pays once, and goes on', async () => {
  vi.stubGlobal('wx', new WeChatStandIn());
  const { game, ViewMgr, GameMgr, until } = await onScreen();
  const next = vi.fn();
  const before = GameMgr.inst.getCurrentProp().coin;
  ViewMgr.inst.show(UI.CONTINUE_CLICK, next);
  await until(() => game.node('btnClick'));
  let taps = 0;
  for (; taps < 40 && game.node('btnClick'); taps++) {
    game.tap('btnClick');
    vi.advanceTimersByTime(300);
    game.step(0.3);
  }
  game.step(3);
  expect([next.mock.calls.length, GameMgr.inst.getCurrentProp().coin - before]).toEqual([1, 30]);
  expect(ViewMgr.inst.isShow(UI.CONTINUE_CLICK)).toBe(false);
  expect(taps).toBeGreaterThan(12);
});
