import { afterEach, expect, test, vi } from 'vitest';
import { App } from '../foundation/channels/App';
import { Channel } from '../foundation/channels/Channel';
import { EventMgr } from '../foundation/events/EventMgr';
import { Evt } from '../foundation/events/Evt';
import { AdMgr } from './AdMgr';
import { adUnits, sideUnits } from './adUnits';

/** Every setting is there, and holds its own name. */
const SETTINGS = new Proxy<Record<string, string>>({}, { get: (_, name) => name });

afterEach(() => {
  App.CHANNEL = Channel.WX;
  EventMgr.inst.clear();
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
  expect(AdMgr.inst).toBe(AdMgr.inst);
  expect(heard.mock.calls).toEqual([[true]]);
});

test('a sample stands in for a native ad at once', () => {
  const heard = vi.fn();
  EventMgr.inst.on(Evt.NATIVE_AD_FILL, heard);
  AdMgr.inst.showNativeAdVivo(7, 'unit');
  expect(heard.mock.calls).toEqual([[7, [expect.objectContaining({ adId: 'unit', title: expect.any(String) })]]]);
});

test('a channel has only its own units, and none without settings', () => {
  const filled = (channel: Channel, settings = SETTINGS) =>
    Object.values(adUnits(channel, false, settings)).filter(Boolean);
  expect(filled(Channel.KS_M)).toEqual(['VITE_KS_M_AD_VIDEO', 'VITE_KS_M_AD_INSERT']);
  expect(filled(Channel.WX)).toHaveLength(14);
  expect([filled(Channel.IOS), filled(Channel.WX, {})]).toEqual([[], []]);
});

test('some units take the id of another', () => {
  expect(adUnits(Channel.WX, false, SETTINGS).VIDEO).toBe('VITE_WX_AD_VIDEO');
  expect(adUnits(Channel.WX, true, SETTINGS)).toMatchObject({
    VIDEO: 'VITE_WX_AD_VIDEO_DEBUG',
    BANNER: 'VITE_WX_AD_BANNER_DEBUG',
    CUSTOM_1X5_BANNER: 'VITE_WX_AD_CUSTOM_1X5_BANNER_DEBUG',
  });
  expect(adUnits(Channel.BYTE, true, SETTINGS).VIDEO).toBe('VITE_BYTE_AD_VIDEO');
  expect(adUnits(Channel.VIVO, false, SETTINGS).CUSTOM_INSERT).toBe('VITE_VIVO_AD_BIG_NATIVE_AD');
  expect(adUnits(Channel.HW, false, SETTINGS).BIG_NATIVE_AD).toBe('VITE_HW_AD_NATIVE_AD');
  expect(new Set(Object.values(sideUnits(SETTINGS)).map(({ LEFT }) => LEFT)).size).toBe(5);
});
