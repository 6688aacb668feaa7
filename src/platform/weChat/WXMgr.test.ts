import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { WeChatStandIn } from '../../../hosts/WeChatStandIn';
import { App } from '../../foundation/channels/App';
import { HttpMgr } from '../../foundation/http/HttpMgr';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { LogicMgr } from '../../lockstep/LogicMgr';
import { accountId } from '../accountId';
import { WXMgr } from './WXMgr';

let wx: WeChatStandIn;

beforeEach(() => {
  wx = new WeChatStandIn();
  vi.stubGlobal('wx', wx);
  // A value no link gives, so a test can tell a refused room from one that was set.
  LogicMgr.inst.friendRoomId = 'before';
});

afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  LogUtils.init(false);
});

/**
 * The version has to be in place before `init`, so it is an argument here and not set afterwards.
 */
function start(SDKVersion = '3.0.0'): WXMgr {
  wx.system = { ...wx.system, SDKVersion };
  const plat = new WXMgr();
  plat.init();
  return plat;
}

// A room keeps its leading zero as text, and the number 77 becomes "77". An account needs eleven
// digits: ten are too few, and a list of eleven entries is refused although its length fits. A
// refused room leaves the old one standing.
test.each([
  [{}, 'before', undefined],
  [{ roomId: '012345', account: '12345678901' }, '012345', '12345678901'],
  [{ roomId: 77, account: '1234567890' }, '77', undefined],
  [{ roomId: '12/../3', account: Array(11).fill('a') }, 'before', undefined],
  [{ roomId: ['1'] }, 'before', undefined],
])('started by a link with %j, the room is %j and the inviter %j', (query, room, inviter) => {
  wx.query = query;
  const plat = start();
  expect([LogicMgr.inst.friendRoomId, plat.getInviteAccount(), wx.keepsScreenOn]).toEqual([room, inviter, true]);
});

test('a login counts when the host says so, and its code stays out of the log', () => {
  const logs = [vi.spyOn(console, 'log'), vi.spyOn(console, 'warn')].map((log) => log.mockImplementation(() => {}));
  LogUtils.init(true);
  const plat = start();
  const done = vi.fn();
  plat.login(done);
  wx.answerLogin(false);
  // A refused login leaves the id at -1 and doesn't call back, so the player can try again.
  expect([plat.isLogin, plat.userId, done.mock.calls]).toEqual([false, -1, []]);
  plat.login(done);
  wx.answerLogin();
  expect([plat.isLogin, plat.userId, done.mock.calls]).toEqual([true, 1, [[]]]);
  // Gathers all arguments of both kinds of log, so the code would be found even inside a logged
  // object.
  const logged = JSON.stringify(logs.map((log) => log.mock.calls));
  expect(logged).toContain('wx.login success');
  expect(logged).not.toContain('login-code');
});

// Only the login calls back, so that whoever waits for it can go on, yet the player doesn't count
// as logged in. The clipboard and the update check stay silent.
test('outside WeChat the login answers at once, and nothing else happens', () => {
  vi.unstubAllGlobals();
  const plat = start();
  const [done, asked] = [vi.fn(), vi.fn()];
  plat.login(done);
  plat.setClipboardData(1);
  plat.getClipboardData(asked);
  plat.registerUpdate(asked);
  expect(plat.showClubButton(true, 0, 0, 1, 1)).toBeUndefined();
  expect([done.mock.calls.length, asked.mock.calls.length, plat.isLogin]).toEqual([1, 0, false]);
});

test('in a plain browser whose page has a game server, the device names the player', () => {
  vi.unstubAllGlobals();
  vi.spyOn(App, 'SERVER_URL', 'get').mockReturnValue('gameserver/');
  // Replaced so that no request leaves the test.
  const sendLogin = vi.spyOn(HttpMgr.inst, 'sendLogin').mockImplementation(() => {});
  start().login();
  expect(sendLogin).toHaveBeenCalledExactlyOnceWith(accountId(), expect.anything());
});

// One report on the console means that the failure was caught where it happened and the later
// steps ran. Only a broken launch query costs the room, and only a broken `setKeepScreenOn` the
// lit screen.
test.each(['getSystemInfoSync', 'getLaunchOptionsSync', 'setKeepScreenOn', 'login'] as const)(
  'a host whose %s throws costs nothing but that',
  (broken) => {
    const reported = vi.spyOn(console, 'error').mockImplementation(() => {});
    vi.spyOn(wx, broken).mockImplementation(() => {
      throw new Error(broken);
    });
    wx.query = { roomId: '5' };
    start().login(null);
    expect(reported).toHaveBeenCalledOnce();
    expect(LogicMgr.inst.friendRoomId).toBe(broken === 'getLaunchOptionsSync' ? 'before' : '5');
    expect(wx.keepsScreenOn).toBe(broken !== 'setKeepScreenOn');
  },
);

// The number is turned into text on its way to the host.
test('the clipboard takes texts, and gives null when it may not be read', () => {
  const plat = start();
  const paste = vi.fn();
  plat.setClipboardData(123456);
  plat.getClipboardData(paste);
  wx.clipboard = null;
  plat.getClipboardData(paste);
  expect(paste.mock.calls).toEqual([['123456'], [null]]);
});

test('a clipboard that throws gives null, and the caller goes on', () => {
  const reported = vi.spyOn(console, 'error').mockImplementation(() => {});
  for (const broken of ['setClipboardData', 'getClipboardData'] as const) {
    vi.spyOn(wx, broken).mockImplementation(() => {
      throw new Error(broken);
    });
  }
  const [plat, paste] = [start(), vi.fn()];
  plat.setClipboardData(123456);
  plat.getClipboardData(paste);
  // Both failures are reported, but only reading has a caller waiting, who gets null once.
  expect([paste.mock.calls, reported.mock.calls.length]).toEqual([[[null]], 2]);
});

test('a new version starts only when the player agrees', () => {
  // Version 1.9.9 is answered with false at once, while 1.9.90 waits for the host's word. Hence
  // false comes first.
  const checked = vi.fn();
  start('1.9.9').registerUpdate(checked);
  start('1.9.90').registerUpdate(checked);
  wx.update.checked({ hasUpdate: true });
  expect(checked.mock.calls).toEqual([[false], [true]]);

  wx.update.ready();
  wx.update.failed();
  expect(wx.modals.map(({ title }) => title)).toEqual(['更新提示', '已经有新版本了哟~']);
  // Refusing must leave the running version alone. The same dialog is then answered again with
  // consent.
  wx.modals[0]?.success?.({ confirm: false });
  expect(wx.update.applied).toBe(false);
  wx.modals[0]?.success?.({ confirm: true });
  expect(wx.update.applied).toBe(true);
});

test("the club's button is made once, in the host's pixels", () => {
  vi.spyOn(App, 'VIEW_WIDTH', 'get').mockReturnValue(720);
  // This version is too old for the button, so nothing is made and the caller is told so.
  expect(start('2.0.2').showClubButton(true, 20, 40, 100, 60)).toBe(false);
  const plat = start('2.0.3');
  expect(plat.showClubButton(true, 20, 40, 100, 60)).toBe(true);
  // The second call only hides the button. Its new place and size are ignored.
  plat.showClubButton(false, 0, 0, 1, 1);
  // The view's 20, 40, 100 and 60 arrive halved, as 10, 20, 50 and 30.
  expect(wx.clubButtons).toEqual([{ icon: '', style: { left: 10, top: 20, width: 50, height: 30 }, shown: false }]);
});

test('the player hears whether a picture has reached the album', () => {
  const plat = start();
  // Names the file after the size asked for, so "30x20" in the album proves that the picture kept
  // the canvas's size.
  const toTempFilePathSync = (size: { destWidth: number; destHeight: number }) =>
    `${size.destWidth}x${size.destHeight}`;
  plat.saveToPhoto(plat.saveFile({ width: 30, height: 20, toTempFilePathSync }));
  // An empty path is passed over: it reaches no album and shows no toast.
  plat.saveToPhoto('');
  expect(wx.album).toEqual(['30x20']);
  // Makes the album refuse, which the player must be told as well.
  wx.album = null;
  plat.saveToPhoto('other');
  expect(wx.toasts).toEqual(['保存图片成功！', '保存图片失败！']);
});

test('the phone vibrates only while that is switched on', () => {
  const plat = start();
  // The loop assigns the switch itself, first on and then off. The second round must add no
  // vibration.
  for (plat.isVibrate of [true, false]) {
    plat.vibrateShort();
    plat.vibrateLong();
  }
  expect(wx.vibrations).toEqual(['heavy', 'long']);
});
