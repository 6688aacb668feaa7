/*
 * Tests the menu that SHOW_NEW_MAINUI switches on: what a start uses up, which buttons a channel
 * shows, when the online button asks for a server, and when another game fills the place of a
 * WeChat ad. One test opens the other menu too, to measure the columns of both. The usual path is
 * to open the menu, change App, Ad or the limit config in place, redraw with again(), and read the
 * nodes or the list of what was heard. The redraw has to come after the change, because the
 * expectations describe a menu drawn under the new settings.
 */
import { expect, test, vi } from 'vitest';
import { WeChatStandIn } from '../../hosts/WeChatStandIn';
import { Channel } from '../../src/foundation/channels/Channel';
import { Lg } from '../../src/foundation/define/Language';
import { UI } from '../../src/foundation/define/UIDefine';
import { Evt } from '../../src/foundation/events/Evt';
import { EggKey, Value } from '../../src/foundation/save/DataDefine';
import { onChannel } from '../support/onChannel';
import { openMenu, useMenuTests } from './menu';

useMenuTests();

const openSmallMenu = () => openMenu({ power: 5 }, { app: { SHOW_NEW_MAINUI: true } });

test('the players that the menu makes cost neither the crazy egg nor the choice of a side', async () => {
  const menu = await openSmallMenu();
  const { game, MapMgr, DataMgr, ViewMgr } = menu;
  // Leaves the match view open, so the caller must close it before another start. Calling show
  // from the prototype goes past any replacement that the instance itself carries under that name.
  const startMatching = async (button: string): Promise<void> => {
    await menu.tap(button);
    await menu.answer('close');
    expect(MapMgr.inst.players).not.toEqual([]);
    ViewMgr.prototype.show.call(ViewMgr.inst, UI.MATCH_VIEW);
    await menu.wait(0.5);
  };
  DataMgr.inst.setValue(Value.Egg, EggKey.crazy, 1);
  await startMatching('btnHunter');
  // The one saved egg is spent here, by the match view, and turns into the speed-up. Had the
  // players made earlier by the menu used it up, the speed-up would be lost before the match.
  expect([MapMgr.inst.hunterEggSpeedUp, DataMgr.inst.getValue(Value.Egg, EggKey.crazy)]).toEqual([true, 0]);
  await menu.answer('close');
  // Closing the match view also takes the speed-up back, so it cannot leak into the next start.
  expect([menu.screens(), MapMgr.inst.hunterEggSpeedUp]).toEqual([['MAIN_NO_NET_VIEW'], false]);

  await startMatching('btnDouble');
  // The switch is still on offer although players were made before this view opened.
  expect(game.node('btnSwitch')?.live).toBe(true);
  await menu.tap('btnSwitch');
  await menu.endVideo(true);
  expect(MapMgr.inst.isGhostState).toBe(true);
});

test('each channel has its own buttons', async () => {
  const { App, Ad, ViewMgr, again } = await openSmallMenu();
  Ad.SLICED = 'box';
  // RECORD reads true throughout the loop, so it cannot be what limits btnShare to the BYTE row.
  vi.spyOn(App, 'RECORD', 'get').mockReturnValue(true);
  const names = ['btnNet', 'btnPrivacy', 'boxPrivacyVivo', 'btnGameBox', 'btnShare'];
  for (const [CHANNEL, SHOW_GAMEBOX, shown] of [
    [Channel.OPPO, false, ['btnNet', 'btnPrivacy', 'btnGameBox']],
    [Channel.VIVO, false, ['btnNet', 'boxPrivacyVivo']],
    [Channel.BYTE, false, ['btnShare']],
    [Channel.HW, true, ['btnNet', 'btnGameBox']],
  ] as const) {
    Object.assign(App, onChannel(CHANNEL), { SHOW_GAMEBOX });
    await again();
    // A button that has no entry counts as hidden, just like one that is not live. The filter
    // keeps the order of names, so the expected lists must follow that order too.
    const nodes = ViewMgr.inst.getView(UI.MAIN_NO_NET_VIEW)?.entries ?? {};
    expect(
      names.filter((name) => nodes[name]?.live),
      String(CHANNEL),
    ).toEqual(shown);
  }
});

test.each([UI.MAIN_VIEW, UI.MAIN_NO_NET_VIEW])(
  'where menu %i makes way for an ad, its columns stay whole',
  async (key) => {
    // The key under test also picks the menu, so the view read below is the one that was opened.
    const app = { ...onChannel(Channel.OPPO), SHOW_NEW_MAINUI: key === UI.MAIN_NO_NET_VIEW };
    const { ViewMgr } = await openMenu({}, { app });
    const { btnSkin, btnShop, ...others } = ViewMgr.inst.getView(key)?.entries ?? {};
    for (const first of [btnSkin, btnShop]) {
      // Without an argument this measures the button that leads the column; the others belong to
      // it if their world x is exactly the same.
      const place = (node = first) => node?.toWorld({ x: 0, y: 0 }) ?? { x: 0, y: 0 };
      const column = [btnSkin, btnShop, ...Object.values(others)].filter(
        (node) => node?.name.startsWith('btn') && node.live && place(node).x === place().x,
      );
      const heights = column.map((node) => place(node).y).sort((a, b) => a - b);
      // Heights 100, 200 and 300 give the gaps 100 and 100, a set of one. A hole, as in 100, 200
      // and 400, gives two sizes and fails. Rounding keeps fractions of a pixel from counting as a
      // second size.
      const gaps = heights.slice(1).map((y, i) => Math.round(y - (heights[i] ?? 0)));
      expect(new Set(gaps).size, String(column.map((node) => node?.name))).toBeLessThan(2);
    }
  },
);

test('once there are rooms, the online button asks for a server only where the operator allows it', async () => {
  const { ViewMgr, GameMgr, HttpMgr, tap, heard, again } = await openSmallMenu();
  const { UIConfig } = ViewMgr.inst;
  // Any screen will do for these.
  Object.assign(UIConfig, { [UI.ROOM_VIEW]: UIConfig[UI.LOGIN], [UI.NET_GAME_DEV]: UIConfig[UI.LOGIN] });
  vi.spyOn(HttpMgr.inst, 'hasServer', 'get').mockReturnValue(true);
  HttpMgr.inst.loggedInAs = 'me';
  // The mocked request never gets a reply, so the menu stays in its connecting state for the taps
  // below.
  const ask = vi.spyOn(HttpMgr.inst, 'getServerInfo').mockImplementation(() => {});
  GameMgr.inst.setLimitConfig({ netgameopen: '0' });
  await tap('btnNet');
  expect([heard, ask.mock.calls.length]).toEqual([['NET_GAME_DEV'], 0]);
  GameMgr.inst.setLimitConfig({ netgameopen: '1' });
  await again();
  await tap('btnNet');
  await tap('btnNet');
  // Two taps make one message and one request: the second is swallowed while the first still
  // waits. NET_GAME_DEV is gone from the list because again() empties it.
  expect([heard, ask.mock.calls.length]).toEqual([[Lg.CONNECTING], 1]);
});

test('its room has the same secrets', async () => {
  const { tap, heard } = await openSmallMenu();
  for (let i = 0; i < 3; i++) await tap('windowTwinkle', 0.1);
  expect(heard).toEqual(['EGG_CRAZY_VIEW']);
});

test('in WeChat one of our other games has the place of the left ad while that is missing', async () => {
  vi.stubGlobal('wx', new WeChatStandIn());
  // The wx global is set before this call, so code that looks for it while the menu loads finds
  // it.
  const { game, wait, again, Ad, EventMgr, App, setLimitConfig } = await openSmallMenu();
  const { ourGames } = await import('../../src/ads/adClocks');
  const { KavoAdData } = await import('../../src/ads/promotion/KavoAdData');
  Object.assign(App, onChannel(Channel.WX));
  Ad.CUSTOM_MAIN_LEFT = 'left';
  // Reports an ad unit as shown or not, as the event would, and returns whether the other game is
  // visible a second later.
  const tell = async (adUnitId: string, shown: boolean) => {
    EventMgr.inst.fire(
      Evt.WX_CUSTOM_AD_STATUS,
      { data: { adUnitId, style: { left: 0, top: 0, fixed: 1 } }, showCount: 1 },
      shown,
    );
    await wait(1);
    return game.node('KavoAdItem')?.live ?? false;
  };
  await again();
  expect(await tell('left', false)).toBe(false);
  ourGames.list = [{ id: 1, name: '数羊', icon: 'sheep.png' }] as typeof ourGames.list;
  KavoAdData.init();
  // A report about another unit changes nothing, a failed left ad brings the game in, and a left
  // ad that does show removes it again.
  expect([await tell('right', false), await tell('left', false), await tell('left', true)]).toEqual([
    false,
    true,
    false,
  ]);
  setLimitConfig({ dcgm: 1 });
  await again();
  // No report is fired after the redraw. The last one said that the ad was shown, so it is the new
  // limit config that brings the game in.
  expect(game.node('KavoAdItem')?.live).toBe(true);
});
