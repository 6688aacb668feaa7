/*
 * Checks both directions between the game and a native shell: what the game may call in it, and
 * what the shell calls back through the globals `plat` and `ss`. Many callbacks take effect only
 * after some game time, which `pass` moves on, so tests look once before the delay is over and
 * once after.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { NativeShellStandIn } from '../../../hosts/NativeShellStandIn';
import { pass } from '../../../tests/support/frames';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { AudioMgr } from '../../ui/audio/AudioMgr';
import { OSPlatMgr } from './OSPlatMgr';
import { FULL_AD_OVER, INSERT_AD_OVER, plat } from './plat';

beforeEach(() => {
  for (const kind of ['log', 'warn', 'error'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  EventMgr.inst.init();
});

afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

test.each([
  ['iPhone', 'JsbSDKMgr'],
  ['Android', 'JSBridge'],
])('the shell of an %s answers through its class %s', (userAgent, className) => {
  // The module is loaded once for both rows, so the class has to be chosen at the call and not at
  // loading.
  vi.stubGlobal('navigator', { userAgent });
  expect(plat.exec('string', 'echo', 1)).toBeUndefined();
  vi.stubGlobal('nativeShell', { call: (...args: unknown[]) => args.join() });
  // The joined arguments show what the shell receives: class, method and values. The result type
  // 'string' stays on the game's side.
  expect(plat.exec('string', 'echo', 1)).toBe(`${className},echo,1`);
});

test("the shell's login reaches the game a moment later", () => {
  const heard = vi.fn();
  EventMgr.inst.on(Evt.LOGIN_SUCESS, heard);
  // Reached by its global name, as the shell does it.
  Reflect.get(globalThis, 'plat').loginSucc();
  pass(0.25);
  expect(heard).not.toHaveBeenCalled();
  pass(1);
  expect(heard).toHaveBeenCalledOnce();
});

test('only numbers, texts and booleans reach an Android shell', () => {
  const shell = new NativeShellStandIn();
  vi.stubGlobal('nativeShell', shell);
  plat.call('copyText', 'a', 1, true);
  // One value of another kind stops the whole call, so the shell's list below holds nothing but
  // the first one. `as never` gets these values past the type check.
  for (const other of [{}, undefined, null]) {
    plat.call('copyText', other as never);
    expect(plat.exec('string', 'getDeviceId', other as never)).toBeUndefined();
  }
  expect(shell.calls).toEqual([['JSBridge', 'copyText', 'a', 1, true]]);
});

// What the game does at once, and what once it is back in front.
test.each([
  ['onVideoShow', ['pause', 'off'], []],
  ['onVideoComplete', [], ['video true', 'resume', 'on']],
  ['onVideoError', [], ['video false', 'resume', 'on']],
  ['onVideoClose', [], ['video false', 'resume', 'on']],
  ['onFullShow', ['pause', 'off'], []],
  ['onFullOver', [], ['full ad', 'resume', 'on']],
  ['onInsertShow', ['pause'], []],
  ['onInsertComplete', ['resume', 'insert ad'], []],
  ['onAndroidPause', [], ['off']],
  ['onAndroidResume', [], ['on']],
  ['onLoginResp', [], ['on']],
  ['onShareResp', [], ['on']],
])('when the shell calls %s', (callback, atOnce, later) => {
  // The spies and listeners write into one list, so the order between sound and events is checked
  // too. For onVideoComplete it is empty after 0.2; by 0.7 it holds 'video true', 'resume' and
  // 'on', so the result is told before the sound returns.
  const done: string[] = [];
  vi.spyOn(AudioMgr.inst, 'pauseAll').mockImplementation(() => void done.push('pause'));
  vi.spyOn(AudioMgr.inst, 'resumeAll').mockImplementation(() => void done.push('resume'));
  vi.spyOn(AudioMgr.inst, 'systemEnableAudio').mockImplementation((on) => void done.push(on ? 'on' : 'off'));
  EventMgr.inst.on(Evt.VIDEO_RESULT, (watched) => done.push(`video ${watched}`));
  EventMgr.inst.on(FULL_AD_OVER, () => done.push('full ad'));
  EventMgr.inst.on(INSERT_AD_OVER, () => done.push('insert ad'));
  new NativeShellStandIn().tell(callback);
  pass(0.2);
  expect(done).toEqual(atOnce);
  pass(0.5);
  expect(done).toEqual([...atOnce, ...later]);
});

test('the shell may call the platform manager too, which knows the device', () => {
  vi.stubGlobal('localStorage', { getItem: () => 'account', setItem() {} });
  new OSPlatMgr().init();
  const heard = vi.fn();
  EventMgr.inst.on(Evt.VIDEO_RESULT, heard);
  // `init` has put the manager there under this name.
  const { ss } = globalThis as unknown as { ss: OSPlatMgr };
  ss.onVideoShow();
  expect(plat.videoStatus).toBe(true);
  ss.onVideoComplete();
  pass(0.5);
  expect([heard.mock.calls, plat.videoStatus]).toEqual([[[true]], false]);
  // No shell is there yet, so the id comes from the game's own account in localStorage.
  expect(ss.getDeviceId()).toBe('account');
  vi.stubGlobal('nativeShell', new NativeShellStandIn());
  // The first manager keeps the id it has already given, though a shell has appeared since. A new
  // one asks the shell first and gets 'device'.
  expect([ss.getDeviceId(), new OSPlatMgr().getDeviceId()]).toEqual(['account', 'device']);
});
