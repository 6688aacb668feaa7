import { afterEach, expect, test, vi } from 'vitest';
import { pass } from '../../../tests/support/frames';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { plat } from './plat';

afterEach(() => vi.unstubAllGlobals());

test.each([
  ['iPhone', 'JsbSDKMgr'],
  ['Android', 'JSBridge'],
])('the shell of an %s answers through its class %s', (userAgent, className) => {
  vi.stubGlobal('navigator', { userAgent });
  expect(plat.exec('string', 'echo', 1)).toBeUndefined();
  vi.stubGlobal('nativeShell', { call: (...args: unknown[]) => args.join() });
  expect(plat.exec('string', 'echo', 1)).toBe(`${className},echo,1`);
});

test("the shell's login reaches the game a moment later", () => {
  const heard = vi.fn();
  EventMgr.inst.on(Evt.LOGIN_SUCESS, heard);
  Reflect.get(globalThis, 'plat').loginSucc();
  pass(0.25);
  expect(heard).not.toHaveBeenCalled();
  pass(1);
  expect(heard).toHaveBeenCalledOnce();
});
