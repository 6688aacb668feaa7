/*
 * Checks what TTConfig's getters answer inside different apps and versions, by putting a fake `tt`
 * on the global object. One instance serves all the cases, so they pass because the getters ask
 * the host at every read and keep nothing.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { TTConfig } from './TTConfig';

const globals = globalThis as { tt?: unknown };
const app = new TTConfig();

afterEach(() => {
  delete globals.tt;
  app.LOG = false;
});

// The Douyin rows pin a comparison by number: 2.9.0 is below 2.51.0 although it sorts above it as
// text, 2.51.0 itself already counts, and a missing version doesn't.
test.each([
  // the app that runs the game, its version, then: recording, inside Douyin, real invitations
  [undefined, undefined, true, false, false],
  ['novelapp', '3.0.0', false, false, false],
  ['Reading', '3.0.0', false, false, false],
  ['Toutiao', '3.0.0', true, false, false],
  ['Douyin', '2.9.0', true, true, false],
  ['Douyin', undefined, true, true, false],
  ['Douyin', '2.51.0', true, true, true],
])('inside %s %s', (appName, SDKVersion, record, douyin, invitations) => {
  if (appName) globals.tt = { getSystemInfoSync: () => ({ appName, SDKVersion }) };
  expect([app.RECORD, app.SHARE_OPEN, app.DOUYIN, app.REALLY_SHARE]).toEqual([record, record, douyin, invitations]);
});

test('it says where it runs only when the log is on', () => {
  const error = vi.spyOn(console, 'error').mockReturnValue();
  globals.tt = { getSystemInfoSync: () => ({ appName: 'Douyin' }) };
  expect(app.DOUYIN).toBe(true);
  expect(error).not.toHaveBeenCalled();
  app.LOG = true;
  expect(app.DOUYIN).toBe(true);
  expect(error).toHaveBeenCalledExactlyOnceWith('当前是抖音平台');
});
