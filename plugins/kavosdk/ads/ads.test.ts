/*
 * Puts each kind of ad through grants, refusals, silence and new logins, and checks what the asker
 * is told. ScriptAds starts the script with a host and an operator that the test controls. Some
 * tests hand callbacks to `Sdk` themselves; others give `play` a line of words and compare the
 * text of what followed. Fake timers let the long waits of `askHost` pass at once, so time moves
 * only where a test passes it.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { VivoStandIn } from '../../../hosts/quickGames';
import { AD_UNITS, ScriptAds } from '../../../tests/support/scriptAds';

beforeEach(() => {
  vi.useFakeTimers();
  for (const kind of ['log', 'error'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
});

// The stubbed `wx` and `qg` must go after each test, because `findHost` takes the first global
// that it finds.
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  vi.unstubAllEnvs();
});

const LEVEL_C = { userTag: { newUser: false, level: 'C' } };

/** Asks for each kind of ad, and gives what each is told until nothing more can come. */
async function askForAll(ads: ScriptAds): Promise<Record<string, string[]>> {
  const { Sdk, operator } = ads;
  const told: Record<string, string[]> = { video: [], interstitial: [], banner: [], custom: [] };
  // Turns callbacks into words. `void` drops the number that `push` returns.
  const hear = (name: string) => ({
    onShow: (shown?: boolean) => void told[name]?.push(shown ? 'shown' : 'not shown'),
    onClose: (earned: boolean) => void told[name]?.push(earned ? 'paid' : 'unpaid'),
  });
  Sdk.createBanner();
  Sdk.createCustom(7);
  Sdk.buttonType(() => {});
  // Longer than the 15 seconds of LOAD_PATIENCE, so an ad that never loads has been given up
  // before it is asked to show.
  await operator.pass(20);
  Sdk.buttonClick(hear('interstitial'));
  Sdk.showVideo(hear('video'));
  Sdk.showBanner(hear('banner'));
  Sdk.showCustom(7, hear('custom'));
  // Outlasts the slowest way through `showPatiently`: up to 60 seconds for a late refusal, 15 for
  // the load and 60 for the second try, 135 in all.
  await operator.pass(400);
  return told;
}

/**
 * UNPAID is a paying ad that was not there to be shown, so `onShow` stays quiet. REFUSED is one
 * that was there but failed to show, which tells both callbacks. Banners and custom ads have no
 * `onClose`, hence NOTHING.
 */
const [NOTHING, UNPAID, REFUSED] = [['not shown'], ['unpaid'], ['not shown', 'unpaid']];
const NONE = { video: UNPAID, interstitial: UNPAID, banner: NOTHING, custom: NOTHING };

describe('whoever wants an ad has one answer', () => {
  test.each([
    // None of them closes: the player is not held up for ever.
    ['grants', { video: ['shown', 'unpaid'], interstitial: ['shown', 'paid'], banner: ['shown'], custom: ['shown'] }],
    ['refuses', { video: REFUSED, interstitial: REFUSED, banner: NOTHING, custom: NOTHING }],
    ['is silent', { video: REFUSED, interstitial: REFUSED, banner: NOTHING, custom: NOTHING }],
  ] as const)('from a host that %s', async (mood, told) => {
    const ads = await new ScriptAds(LEVEL_C).start();
    // Set after the start, so the mood bears on the ads and not on the login.
    ads.mood = mood;
    expect(await askForAll(ads)).toEqual(told);
  });

  test('from an old host, and from one that throws', async () => {
    const old = new ScriptAds(LEVEL_C);
    // The version has to be in place before the start. At 2.0.3 the interstitial is the one kind
    // that still shows.
    old.app.system = { SDKVersion: '2.0.3' };
    expect(await askForAll(await old.start())).toEqual({ ...NONE, interstitial: ['shown', 'paid'] });
    const broken = new ScriptAds(LEVEL_C);
    const fail = (): never => {
      throw new Error('broken host');
    };
    // Creating an ad throws here, which must end like having no ad: one answer for each asker, and
    // no error that reaches the game.
    Object.assign(broken.app, {
      createRewardedVideoAd: fail,
      createInterstitialAd: fail,
      createBannerAd: fail,
      createCustomAd: fail,
    });
    expect(await askForAll(await broken.start())).toEqual(NONE);
  });

  test('without any host, and on one whose ads the script does not know', async () => {
    const page = new ScriptAds(LEVEL_C);
    vi.stubGlobal('wx', undefined);
    expect(await askForAll(await page.start())).toEqual(NONE);
    const other = new ScriptAds(LEVEL_C);
    // `qg` stands before `wx` in the list of `findHost`, so this host is found even when there is
    // a `wx` too.
    vi.stubGlobal('qg', new VivoStandIn());
    expect(await askForAll(await other.start())).toEqual(NONE);
  });

  test('without ad units, when nothing is asked of the host', async () => {
    const ads = new ScriptAds({ ...LEVEL_C, adconfig: [] });
    await ads.start();
    // The elements are evaluated from left to right, so both lists are read after all ads have
    // been asked for. Empty, they prove that no ad was even created.
    expect([await askForAll(ads), ads.ads, ads.said]).toEqual([NONE, [], []]);
  });
});

test('a refused video is loaded and tried once more', async () => {
  const ads = await new ScriptAds({ userTag: { newUser: false, level: '' } }).start();
  // The refusal leads to a load and a second show, which pays. On the next line the load is
  // refused as well, so `showPatiently` gives up before a second show.
  expect(await ads.play('ask refuses-once tap watch')).toBe('VIDEO, show video, load video, show video, paid');
  expect(await ads.play('ask refuses tap')).toBe('VIDEO, show video, load video, unpaid');
});

test('a second request is refused, and neither a doubled close nor a video of the game pays it', async () => {
  const ads = await new ScriptAds({ userTag: { newUser: false, level: '' } }).start();
  // The first `watch` comes before any tap and pays nobody. The second tap is told "unpaid" at
  // once while the first still waits, the next `watch` pays the first, and the last one is the
  // doubled close.
  expect(await ads.play('ask watch tap tap watch watch')).toBe('VIDEO, show video, unpaid, paid');
  // Leaving settles the request as unpaid, so the end that comes later has nobody left to pay.
  expect(await ads.play('ask tap leave watch')).toBe('VIDEO, show video, unpaid');
});

test('a line counts the seconds until an interstitial has paid', async () => {
  const ads = await new ScriptAds(LEVEL_C).start();
  // The count starts at 15: one second leaves 14, thirteen more leave 1, and the last one empties
  // the line. The pay itself comes only with the close.
  await ads.play('ask tap +1');
  expect(ads.label.textContent).toBe('继续观看14秒广告可领取奖励');
  await ads.play('+13');
  expect(ads.label.textContent).toBe('继续观看1秒广告可领取奖励');
  await ads.play('+1');
  expect(ads.label.textContent).toBe('');
  expect(await ads.play('close')).toBe('paid');
});

test('a banner lies at the bottom, in the middle, and above the line of phones without a button', async () => {
  const ads = new ScriptAds();
  ads.app.system = {
    SDKVersion: '3.0.0',
    windowWidth: 400,
    windowHeight: 800,
    model: 'iPhone X<iPhone10,3>',
  } as object;
  const { Sdk } = await ads.start();
  const loaded = vi.fn();
  Sdk.createBanner({ width: 300 }, loaded);
  const banner = ads.newest('banner');
  // Only the first event may reach `loaded`. The second load and the error after it must not call
  // it again.
  for (const event of ['Load', 'Load', 'Error'] as const) banner.tell(event);
  // The size must be there before Resize is told, as the place follows from it: left is (400 -
  // 300) / 2 = 50, and top is 800 - 100 = 700, less 8 for the line of the phone.
  Object.assign(banner.style, { realWidth: 300, realHeight: 100 });
  banner.tell('Resize');
  expect(banner.style).toMatchObject({ left: 50, top: 692, width: 300 });
  expect(loaded.mock.calls).toEqual([[true]]);
});

test('a custom ad shows once for each time that it has loaded, hides once, and is gone when the player closes it', async () => {
  const ads = await new ScriptAds().start();
  const { Sdk, operator, said } = ads;
  const shown: unknown[] = [];
  const show = async (): Promise<void> => {
    Sdk.showCustom(7, { onShow: (isShown) => void shown.push(isShown) });
    // Passes no time, but lets pending promises settle, so that `shown` has its entry before the
    // next step.
    await operator.pass(0);
  };
  Sdk.createCustom(7);
  // The first show uses up the load, so the second is told false and the host hears nothing of it.
  // After the hide a new Load makes one more show possible, and the close destroys the ad, so the
  // last is false again.
  await show();
  await show();
  Sdk.hideCustom(7);
  ads.newest('custom').tell('Load');
  await show();
  ads.newest('custom').tell('Close');
  await show();
  expect(shown).toEqual([true, false, true, false]);
  expect(said).toEqual(['show custom', 'hide custom', 'show custom', 'destroy custom']);
});

describe('a new login', () => {
  test('leaves nothing of the ads before it', async () => {
    const ads = await new ScriptAds({ userTag: { newUser: true } }).start();
    // Counted before the banner and the custom ad exist, to be compared at the end: a timer left
    // over from them would raise the number.
    const timers = vi.getTimerCount();
    const listening = (): number[] => ads.ads.map((ad) => ad.listening);
    ads.Sdk.createBanner();
    ads.Sdk.createCustom(7);
    await ads.play('+16');
    // In order of creation: the video, two interstitials, the banner and the custom ad. After the
    // login the middle zeros show that the destroyed ones have lost every listener.
    expect(listening()).toEqual([3, 3, 3, 3, 4]);
    expect(await ads.play('relogin')).toBe('destroy insert, destroy insert, destroy banner, destroy custom');
    // The video is the same, and the last two are new.
    expect(listening()).toEqual([3, 0, 0, 0, 0, 3, 3]);
    expect(vi.getTimerCount()).toBe(timers);
  });

  test.each([
    ['a video', 'ask tap +3 relogin watch', 'VIDEO, show video, paid'],
    ['a button', 'ask relogin tap watch', 'VIDEO, show video, paid'],
    ['a share', 'ask ask tap relogin +3 back', 'VIDEO, SHARE, share share.png, paid'],
  ])('takes %s from nobody who is at it', async (_, script, said) => {
    const ads = await new ScriptAds({ userTag: { newUser: false, level: 'B' } }).start();
    await ads.play('+16');
    const heard = await ads.play(script);
    // The login also destroys interstitials, which is beside the point here, so those words are
    // cut out before comparing.
    expect(heard.replaceAll(/destroy insert, /g, '')).toBe(said);
  });

  test('of the game itself tells whoever is away that it counts for nothing', async () => {
    const ads = await new ScriptAds({ userTag: { newUser: false, level: 'B' } }).start();
    await ads.play('ask ask tap');
    // Unlike a login that comes again, an `init` by the game drops the share that is under way:
    // coming back after the same three seconds is unpaid.
    ads.Sdk.init('nelq', 0, '1.0', undefined, () => {});
    expect(await ads.play('+3 back')).toContain('unpaid');
  });
});

test('versions are compared part by part', async () => {
  const { BaseAd } = await import('./BaseAd');
  const compare = (a: string, b: string): number => new BaseAd().compareVersion(a, b);
  expect([compare('2.0.4', '2.0.4.1'), compare('2.11.1', '2.9'), compare('2.0', '2.0.0')]).toEqual([-1, 1, 0]);
});

test('a game that asks by the units of its own finds them', async () => {
  const ads = await new ScriptAds({ adconfig: AD_UNITS }).start();
  const loaded = vi.fn();
  ads.Sdk.createCustom(8, {}, loaded);
  // The id is a text here and a number elsewhere, and both must find the unit. There is no unit 8,
  // so that asker has its false without any event from the host.
  ads.Sdk.createCustom('7', {}, loaded);
  ads.newest('custom').tell('Load');
  expect(loaded.mock.calls).toEqual([[false], [true]]);
});
