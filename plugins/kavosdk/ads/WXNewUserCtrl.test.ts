import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { AD_UNITS, ScriptAds } from '../../../tests/support/scriptAds';

beforeEach(() => {
  vi.useFakeTimers();
  for (const kind of ['log', 'error'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
});

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  vi.unstubAllEnvs();
});

const INSERT = 'load insert, INSERT_VIDEO';
const WATCHED = 'VIDEO, show video, paid';
const SHARED = 'SHARE, share share.png, paid';
const FIRST = `${INSERT}, SHARE, NAVIGATE`;

test.each([
  ['ask ask ask ask ask', `${FIRST}, VIDEO, SHARE`],
  // How the player is sorted, by the time.
  ['+29 who +1 who +30 who +1 who', 'hide, misclick forced weak, misclick forced weak, misclick forced strong'],
  ['+45 who ask ask tap +3 back who', `misclick forced weak, ${INSERT}, ${SHARED}, weak`],
  ['+45 who ask ask tap +3 back +300 who', `misclick forced weak, ${INSERT}, ${SHARED}, forced weak`],
  ['+61 who ask ask tap +3 back who', `misclick forced strong, ${INSERT}, ${SHARED}, misclick forced weak`],
  // A video in the first minute brings another, also when it was left early, but not for long.
  ['ask ask ask ask tap watch ask ask', `${FIRST}, ${WATCHED}, VIDEO, SHARE`],
  // Who taps videos and leaves them gets interstitials, as soon as they may come again.
  ['+61 ask ask ask ask tap leave +20 ask +20 ask', `${FIRST}, VIDEO, show video, unpaid, ${INSERT}, ${INSERT}`],
  // Or shares, once the host has had none.
  ['+61 refuses ask ask ask ask tap +20 ask ask', `${FIRST}, VIDEO, show video, load video, unpaid, SHARE, SHARE`],
  // After a watched video: another one, then three pairs, or four after three minutes.
  [
    '+100 ask ask ask ask tap watch ask +80 ask ask ask ask ask',
    `${FIRST}, ${WATCHED}, VIDEO, ${INSERT}, VIDEO, VIDEO, VIDEO, SHARE`,
  ],
  [
    '+100 ask ask ask ask tap watch ask +81 ask ask ask ask ask',
    `${FIRST}, ${WATCHED}, VIDEO, ${INSERT}, VIDEO, VIDEO, VIDEO, VIDEO`,
  ],
  // Some videos in a row bring an interstitial: after three minutes, only those count that come after the second.
  [
    `+200 ask ask ask ask ${'tap watch ask '.repeat(4)}+20 tap watch ask ask`,
    `${FIRST}, ${`${WATCHED}, `.repeat(5)}${INSERT}, VIDEO`,
  ],
  [
    `+301 ask ask ask ask ${'tap watch ask '.repeat(4)}+20 tap watch ask ask`,
    `${FIRST}, ${`${WATCHED}, `.repeat(5)}${INSERT}, VIDEO`,
  ],
])('a new player who does "%s" gets %s', async (script, said) => {
  const ads = await new ScriptAds({ config: { cutButtonCount: 100 } }).start();
  expect(await ads.play(script)).toBe(said);
});

test('time stands still while a video covers the game, and without videos', async () => {
  const ads = await new ScriptAds().start();
  expect(await ads.play('ask ask ask ask tap +60 who leave +29 who +1 who')).toBe(
    `${FIRST}, VIDEO, show video, hide, unpaid, hide, misclick forced hide`,
  );
  const without = await new ScriptAds({ adconfig: AD_UNITS.slice(1) }).start();
  expect(await without.play('+400 who')).toBe('hide');
});
