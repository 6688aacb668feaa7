/*
 * Plays scripts of what a player does, such as `ask`, `tap` and `+15`, against a new `ScriptAds`,
 * and compares the whole text of what followed. One `ScriptAds` keeps its state from one `play` to
 * the next, which the longer test needs to count videos.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ScriptAds } from '../../../tests/support/scriptAds';

beforeEach(() => {
  // The pause between interstitials is measured with `Date.now()`, which the fake timers replace
  // too.
  vi.useFakeTimers();
  for (const kind of ['log', 'error'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
});

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  vi.unstubAllEnvs();
});

/**
 * The interstitial is loaded before its button is handed out, hence this order.
 */
const INSERT = 'load insert, INSERT_VIDEO';

// Pay depends on the seconds away: an interstitial pays after 15 but not 14, a share after 3 but
// not 2, a jump after 16 but not 15. In the second row the list starts over at the fifth `ask`,
// but less than 20 seconds after the first interstitial, so that one is dropped and SHARE comes.
test.each([
  ['C', 0, 'who ask +20 ask ask ask ask', `misclick forced strong, ${INSERT}, SHARE, NAVIGATE, VIDEO, ${INSERT}`],
  // Too soon for another interstitial.
  ['C', 0, 'ask ask ask ask ask', `${INSERT}, SHARE, NAVIGATE, VIDEO, SHARE`],
  ['C', 0, 'ask tap +15 close ask tap +3 back', `${INSERT}, show insert, paid, SHARE, share share.png, paid`],
  ['C', 0, 'ask tap +14 close ask tap +2 back', `${INSERT}, show insert, unpaid, SHARE, share share.png, unpaid`],
  ['C', 0, 'ask ask ask tap +16 back', `${INSERT}, SHARE, NAVIGATE, paid`],
  ['C', 0, 'ask ask ask tap +15 back back', `${INSERT}, SHARE, NAVIGATE, unpaid`],
  // Each tap has its own answer. Who both shares and jumps comes back twice.
  ['C', 0, 'ask ask tap tap +3 back', `${INSERT}, SHARE, share share.png, unpaid, share share.png, paid`],
  ['C', 0, 'ask ask tap ask tap +16 back back back', `${INSERT}, SHARE, share share.png, NAVIGATE, paid, paid`],
  ['C', 0, 'refuses-once ask tap +15 close', `${INSERT}, show insert, paid`],
  ['B', 0, 'who ask who ask ask', 'forced strong, VIDEO, forced strong, SHARE, SHARE'],
  ['B', 0, 'ask tap watch who ask ask ask', `VIDEO, show video, paid, forced weak, ${INSERT}, VIDEO, SHARE`],
  ['B', 0, 'ask tap leave ask tap +15 close', `VIDEO, show video, unpaid, ${INSERT}, show insert, paid`],
  // Once the host has had no interstitial, shares take their place.
  [
    'B',
    0,
    'ask tap watch refuses-once ask ask tap watch +20 ask',
    `VIDEO, show video, paid, ${INSERT}, VIDEO, show video, paid, SHARE`,
  ],
  ['A', 3, 'ask ask ask ask ask ask who', `VIDEO, ${INSERT}, VIDEO, VIDEO, VIDEO, SHARE, forced weak`],
  ['A', 4, 'ask ask ask ask ask ask ask', `VIDEO, ${INSERT}, VIDEO, VIDEO, VIDEO, VIDEO, SHARE`],
  ['S', 5, 'ask ask ask ask ask ask', `VIDEO, ${INSERT}, VIDEO, VIDEO, VIDEO, SHARE`],
  ['', 0, 'who ask ask ask', 'hide, VIDEO, VIDEO, VIDEO'],
])('a player of level "%s" with %i videos yesterday who does "%s" gets %s', async (level, watched, script, said) => {
  const userTag = { newUser: false, level, totalVideoFinishCount: watched };
  const ads = await new ScriptAds({ userTag }).start();
  expect(await ads.play(script)).toBe(said);
});

test.each([
  ['A', 3, 3],
  ['S', 5, 3],
  ['S', 6, 5],
])(
  'level "%s" with %i videos yesterday gets an interstitial after every %i videos, and more of them after twice as many',
  async (level, watched, run) => {
    const userTag = { newUser: false, level, totalVideoFinishCount: watched };
    // The last row hands out 17 buttons. With the default of 10, the tenth would be marked and
    // break the comparison.
    const ads = await new ScriptAds({ userTag, config: { cutButtonCount: 100 } }).start();
    const watch = async (count: number): Promise<void> => {
      for (let n = 0; n < count; n++) expect(await ads.play('ask tap watch')).toBe('VIDEO, show video, paid');
    };
    for (let n = 0; n < 2; n++) {
      await watch(run);
      expect(await ads.play('+20 ask')).toBe(INSERT);
    }
    await watch(1);
    // One video is now enough for an interstitial. The second `+20` rules out the pause as the
    // reason for the final VIDEO.
    expect(await ads.play('+20 ask ask ask +20 ask')).toBe(`${INSERT}, VIDEO, VIDEO, VIDEO`);
  },
);

test('every tenth button is marked, or as often as the operator says', async () => {
  // Without a level only videos come here, so just the mark changes. The count starts again after
  // each mark.
  const userTag = { newUser: false, level: '' };
  const ads = await new ScriptAds({ userTag, config: { cutButtonCount: 2 } }).start();
  expect(await ads.play('ask ask ask ask')).toBe('VIDEO, VIDEO!, VIDEO, VIDEO!');
});
