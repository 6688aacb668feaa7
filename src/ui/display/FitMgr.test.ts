/*
 * Checks what the manager says of a screen's shape and insets for several phones. `hold` sets the
 * user agent and the stage size before the questions, since the answers are worked out from both
 * at the moment of asking.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { stage } from '../../engine/Stage';
import { FitMgr } from './FitMgr';

afterEach(() => vi.unstubAllGlobals());

function hold(userAgent: string, width: number, height: number): FitMgr {
  vi.stubGlobal('navigator', { userAgent });
  stage.resize(width, height);
  return FitMgr.inst;
}

test.each([
  ['Android', 720, 1152, [true, false, false]],
  ['Android', 720, 1280, [false, false, false]],
  ['Android', 360, 720, [false, true, false]],
  ['Android', 375, 812, [false, true, false]],
  ['iPhone', 375, 812, [false, true, true]],
  ['iPhone', 414, 896, [false, true, true]],
  ['iPhone', 375, 667, [false, false, false]],
])('%s of %i × %i: tablet, long, notched', (phone, width, height, shape) => {
  const fit = hold(phone, width, height);
  expect([fit.isIpad(), fit.isLong(), fit.isIPhoneX()]).toEqual(shape);
});

// With a design width of 720 the ratio is 720 / 375 = 1.92, so 20 becomes 38, 44 becomes 84 and 24
// becomes 46, all rounded down. When the host throws, the ratio is 1.
test.each([
  ['Android', () => ({ windowWidth: 375, statusBarHeight: 20 }), [38, 0]],
  ['iPhone', () => ({ windowWidth: 375 }), [84, 46]],
  ['iPhone', () => JSON.parse('a host that throws'), [44, 24]],
])('the insets of an %s are in design pixels', (phone, getSystemInfoSync, insets) => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.stubGlobal('wx', { getSystemInfoSync });
  const fit = hold(phone, 375, 812);
  fit.init();
  expect([fit.topInset, fit.bottomInset]).toEqual(insets);
});
