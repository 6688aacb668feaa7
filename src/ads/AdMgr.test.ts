import { afterEach, expect, test, vi } from 'vitest';
import { STAND_INS } from '../../hosts/standIns';
import { App } from '../foundation/channels/App';
import { Channel } from '../foundation/channels/Channel';
import { UI } from '../foundation/define/UIDefine';
import { EventMgr } from '../foundation/events/EventMgr';
import { Evt } from '../foundation/events/Evt';
import { BlockMgr } from '../foundation/time/BlockMgr';
import { Ad } from './AdDefine';
import { AdMgr } from './AdMgr';
import { adUnits, sideUnits } from './adUnits';

/** Every setting is there, and holds its own name. */
const SETTINGS = new Proxy<Record<string, string>>({}, { get: (_, name) => name });

// Ad is filled once, when its module loads, so tests write into the object itself and have to undo
// that here.
afterEach(() => {
  App.CHANNEL = Channel.WX;
  Object.assign(Ad, { VIDEO: '', INSERT: '' });
  EventMgr.inst.clear();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

test.each([
  [Channel.WX, 'WXAdMgr'],
  [Channel.BYTE, 'ByteAdMgr'],
  [Channel.GF, 'OSAdMgr'],
  [Channel.QQ, 'AdMgr'],
])('channel %i has one %s, which rewards at once where there is no host', (channel, name) => {
  App.CHANNEL = channel;
  const heard = vi.fn();
  EventMgr.inst.on(Evt.VIDEO_RESULT, heard);
  AdMgr.inst.init();
  AdMgr.inst.showVideo('');
  expect(AdMgr.inst.constructor.name).toBe(name);
  // The same object on both reads. A new manager per read would lose the videos that init has
  // made.
  expect(AdMgr.inst).toBe(AdMgr.inst);
  expect(heard.mock.calls).toEqual([[true]]);
});

test.each([
  [Channel.WX, 'weChat'],
  [Channel.BYTE, 'byteDance'],
  [Channel.KS_M, 'kuaishou'],
  [Channel.HW, 'huawei'],
  [Channel.VIVO, 'vivo'],
  [Channel.XM, 'xiaomi'],
] as const)('channel %i brings no interstitial to a player who waits for a video', async (channel, name) => {
  const { globals, StandIn } = STAND_INS[name];
  const host = new StandIn();
  // Set before init, since managers may refuse videos on an old host: WeChat at SDKVersion 2.0.3
  // counts as too old.
  host.system = { ...host.system, platformVersionCode: 1200, SDKVersion: '3.0.0' };
  for (const each of globals) vi.stubGlobal(each, host);
  // Keeps BlockMgr out of the result, so a count of 0 can't come from there.
  vi.spyOn(BlockMgr.inst, 'isBlock').mockReturnValue(false);
  App.CHANNEL = channel;
  Object.assign(Ad, { VIDEO: 'video', INSERT: 'insert' });
  AdMgr.inst.init();
  const offer = async (): Promise<number> => {
    if (channel === Channel.VIVO) AdMgr.inst.showVivoInsertAd(Ad.INSERT, UI.SETTING);
    else AdMgr.inst.showInsertAd(Ad.INSERT);
    // A full timer turn lets the host's pending promises settle before the ads are counted.
    await new Promise((done) => setTimeout(done));
    return host.ads.filter(({ isShown }) => isShown).length;
  };
  AdMgr.inst.showVideo(Ad.VIDEO);
  const meanwhile = await offer();
  // The close ends videoShow, so its isOn turns false and the second offer may show. `meanwhile`
  // was counted before that.
  host.videos.at(-1)?.finish();
  expect([meanwhile, await offer()]).toEqual([0, 1]);
});

test('a sample stands in for a native ad at once', () => {
  const heard = vi.fn();
  EventMgr.inst.on(Evt.NATIVE_AD_FILL, heard);
  AdMgr.inst.showNativeAdVivo(7, 'unit');
  // The key 7 comes back as the first argument, so a listener can tell its own request from
  // others.
  expect(heard.mock.calls).toEqual([[7, [expect.objectContaining({ adId: 'unit', title: expect.any(String) })]]]);
});

test('a channel has only its own units, and none without settings', () => {
  // With SETTINGS each id is the name of the setting it was read from; units without one are
  // filtered out.
  const filled = (channel: Channel, settings = SETTINGS) =>
    Object.values(adUnits(channel, false, settings)).filter(Boolean);
  expect(filled(Channel.KS_M)).toEqual(['VITE_KS_M_AD_VIDEO', 'VITE_KS_M_AD_INSERT']);
  expect(filled(Channel.WX)).toHaveLength(14);
  // Two ways to have nothing: iOS takes no unit although all settings exist, and WeChat finds none
  // in empty settings.
  expect([filled(Channel.IOS), filled(Channel.WX, {})]).toEqual([[], []]);
});

test('some units take the id of another', () => {
  expect(adUnits(Channel.WX, false, SETTINGS).VIDEO).toBe('VITE_WX_AD_VIDEO');
  expect(adUnits(Channel.WX, true, SETTINGS)).toMatchObject({
    VIDEO: 'VITE_WX_AD_VIDEO_DEBUG',
    BANNER: 'VITE_WX_AD_BANNER_DEBUG',
    CUSTOM_1X5_BANNER: 'VITE_WX_AD_CUSTOM_1X5_BANNER_DEBUG',
  });
  // The debug flag is on here too, yet ByteDance keeps the plain id, unlike WeChat above.
  expect(adUnits(Channel.BYTE, true, SETTINGS).VIDEO).toBe('VITE_BYTE_AD_VIDEO');
  expect(adUnits(Channel.VIVO, false, SETTINGS).CUSTOM_INSERT).toBe('VITE_VIVO_AD_BIG_NATIVE_AD');
  expect(adUnits(Channel.HW, false, SETTINGS).BIG_NATIVE_AD).toBe('VITE_HW_AD_NATIVE_AD');
  // A Set drops repeats, so 5 means five different LEFT ids.
  expect(new Set(Object.values(sideUnits(SETTINGS)).map(({ LEFT }) => LEFT)).size).toBe(5);
});
