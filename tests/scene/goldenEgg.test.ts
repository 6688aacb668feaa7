/*
 * Taps the button of the CONTINUE_CLICK view until it is gone, under a stubbed host that counts
 * banner shows. Each round notes the button's lower edge, and afterwards the banner, the coins,
 * the callback and a second showing of the view are checked.
 */
import { expect, test, vi } from 'vitest';
import { WeChatStandIn } from '../../hosts/WeChatStandIn';
import { UI } from '../../src/foundation/define/UIDefine';
import { useMenuTests } from '../menus/menu';
import { onScreen } from '../support/onScreen';

useMenuTests();

test('the golden egg opens after some twenty taps, pays once, and goes on; the next one is whole', async () => {
  const host = new WeChatStandIn();
  vi.stubGlobal('wx', host);
  vi.stubEnv('VITE_WX_AD_EGG_BANNER', 'egg');
  const { game, ViewMgr, GameMgr, until, setLimitConfig } = await onScreen();
  const next = vi.fn();
  setLimitConfig({ bxjlbashow: 1 });
  const before = GameMgr.inst.getCurrentProp().coin;
  ViewMgr.inst.show(UI.CONTINUE_CLICK, next);
  await until(() => game.node('btnClick'));
  /** The height of the button's lower edge: no tap that is meant for it may land on the banner. */
  const edges = new Set<number>();
  let taps = 0;
  // The limit of 40 ends the loop even if the button stays; the check on taps below then sets the
  // lower bound.
  for (; taps < 40 && game.node('btnClick'); taps++) {
    const button = game.node('btnClick');
    if (button) edges.add(button.toWorld({ x: 0, y: 0 }).y - button.height / 2);
    game.tap('btnClick');
    vi.advanceTimersByTime(300);
    game.step(0.3);
    await new Promise((settled) => setTimeout(settled));
  }
  expect(host.ads.map(({ unit, shows }) => `${unit} ${shows}`)).toContain('egg 1');
  // A single entry means that the button stood at the same height at every tap.
  expect(edges.size).toBe(1);
  expect(Math.min(...edges)).toBeGreaterThan(260);
  game.step(3);
  expect([next.mock.calls.length, GameMgr.inst.getCurrentProp().coin - before]).toEqual([1, 30]);
  expect(ViewMgr.inst.isShow(UI.CONTINUE_CLICK)).toBe(false);
  expect(taps).toBeGreaterThan(12);

  ViewMgr.inst.show(UI.CONTINUE_CLICK);
  await until(() => game.node('btnClick'));
  // The filter keeps the parts that exist, so a leftover from the first egg would show up here.
  expect(['egg0', 'egg1', 'egg2', 'rewardNode'].filter((part) => game.node(part))).toEqual(['egg0']);
});
