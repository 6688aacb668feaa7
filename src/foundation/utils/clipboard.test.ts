/*
 * Tests both ways of copying, an app's own call and the browser's clipboard, by faking globals
 * that are taken down after each test.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { setClipboard } from './clipboard';

afterEach(() => vi.unstubAllGlobals());

const copy = (text: string): Promise<boolean> => new Promise((done) => setClipboard(text, done));

test.each(['wx', 'tt'])('the app %s copies, and tells when it could not', async (name) => {
  // The fake fails for a falsy text, so one stub gives both answers.
  const setClipboardData = vi.fn(({ data, success, fail }) => (data ? success() : fail()));
  vi.stubGlobal(name, { setClipboardData });
  expect([await copy('id'), await copy('')]).toEqual([true, false]);
  expect(setClipboardData.mock.calls[0]?.[0].data).toBe('id');
});

test('a page copies where it may', async () => {
  // With no clipboard faked yet, the answer has to be false and not an exception.
  expect(await copy('id')).toBe(false);
  const writeText = vi.fn(async () => {});
  vi.stubGlobal('navigator', { clipboard: { writeText } });
  expect(await copy('id')).toBe(true);
  expect(writeText).toHaveBeenCalledWith('id');
});
