/*
 * Turns a screen and a moment into an ordered list of calls to the Android shell. The small
 * builders put such lists together once, when the module loads, and the table keeps them by
 * screen. An entry that depends on which screens are active is a function instead, run when its
 * moment comes. Whichever it is, the calls end up in one sender, which logs each and passes it on
 * in the order of the list.
 */
import { HUD, isHudActive, isMenuActive, logAd, MAIN_MENU, type Moment } from '../reward/placement';
import { type ActivityCall, callActivity } from './GameMainActivity';

type Calls = readonly ActivityCall[];
type Placement = { readonly [moment in Moment]: Calls | (() => Calls) };

const MENU_BANNER = 0;
const GAME_BANNER = 1;
/** The one ad event that has the interstitial 0 to itself. */
const PLAIN = 'AD_INTERSTITIAL';

const menuAds = (on: boolean): Calls => [
  ['setBannerShow', MENU_BANNER, on],
  ['setFeedShow', 1, 'AD_FEEDICON', on],
];
const gameBanner = (on: boolean): Calls => [['setBannerShow', GAME_BANNER, on]];
/**
 * Without an event the list is empty, so the builders can spread it without asking whether the
 * screen has a feed ad.
 */
const feed = (event: string | undefined, on: boolean): Calls => (event ? [['setFeedShow', 0, event, on]] : []);
/**
 * The index follows from the event unless the caller gives one: 'AD_5' goes to 1 and
 * 'AD_INTERSTITIAL' to 0, while 'AD_9' and 'AD_7' are sent to 2.
 */
const interstitial = (event: string, index = event === PLAIN ? 0 : 1): Calls => [['showInterstitialAd', index, event]];
const BACK_TO_MENU: Calls = [...menuAds(true), ...interstitial('AD_9', 2)];

/** A screen that brings an interstitial and perhaps a feed ad, and leaves all other ads as they are. */
function alone(event: string, feedEvent?: string): Record<Moment, Calls> {
  // Only the feed ad is taken back on closing; an interstitial has no call that hides it.
  return { enable: [...feed(feedEvent, true), ...interstitial(event)], disable: feed(feedEvent, false) };
}

/** A screen that brings ads of its own, while the main menu's make way. */
function overMenu(event: string, feedEvent?: string): Placement {
  const { enable, disable } = alone(event, feedEvent);
  // KeyView, for example, opens with banner 0 and feed 1 off, feed 0 on with 'AD_11', then
  // interstitial 1 with 'AD_4'. It closes with feed 0 off, banner 0 and feed 1 on, then
  // interstitial 2 with 'AD_9'.
  return { enable: [...menuAds(false), ...enable], disable: [...disable, ...BACK_TO_MENU] };
}

/** A screen that brings ads of its own, while the game's banner makes way. */
function overGame(event: string, feedEvent?: string): Placement {
  const { enable, disable } = alone(event, feedEvent);
  return { enable: [...gameBanner(false), ...enable], disable: [...disable, ...gameBanner(true)] };
}

/**
 * What is written after a spread replaces what the spread brings, so the order within an entry
 * matters. Closing GradeView thus hides its feed ad and doesn't bring back the menu's.
 */
const SCREENS = new Map<string, Placement>(
  Object.entries({
    [MAIN_MENU]: { enable: menuAds(true), disable: menuAds(false) },
    SettingView: overMenu(PLAIN),
    KeyView: overMenu('AD_4', 'AD_11'),
    FreeADView: overMenu('AD_1', 'AD_11'),
    LimitView: overMenu('AD_1'),
    SkinNameView: overMenu('AD_5'),
    DreamView: overMenu('AD_5', 'AD_12'),
    MysteryView: overMenu('AD_6'),
    SkinView: overMenu('AD_5'),
    BattlePassView: overMenu('AD_4'),
    BuildActionView: overMenu('AD_5'),
    SelectMapView: { ...alone('AD_6'), disable: () => (isMenuActive() ? BACK_TO_MENU : []) },
    HWGuideView: overMenu('AD_4', 'AD_11'),
    UnlockModeView: overMenu('AD_4', 'AD_11'),
    UnlockSkinView: overMenu('AD_4', 'AD_11'),
    EggCrazyView: overMenu('AD_5', 'AD_11'),
    EggEighteenView: overMenu('AD_4', 'AD_11'),
    GradeView: { ...overMenu('AD_1', 'AD_11'), disable: feed('AD_11', false) },

    GradeHelpView: alone('AD_1'),
    PropBoxGetView: alone('AD_3', 'AD_11'),
    PropBoxView: alone('AD_3', 'AD_11'),
    SkinDemoView: alone('AD_3', 'AD_12'),
    MatchingView: alone('AD_5', 'AD_11'),
    MatchingKingView: alone('AD_5', 'AD_11'),

    [HUD]: { enable: interstitial('AD_7', 2), disable: [] },
    SpecialSkillSelectView: overGame('AD_6'),
    DreamStartView: overGame('AD_3', 'AD_12'),
    UseSkillView: overGame('AD_2', 'AD_12'),
    AirdropView: overGame('AD_2', 'AD_12'),
    SingleSkillView: overGame('AD_2', 'AD_12'),
    RogueSkillView: overGame('AD_2', 'AD_12'),
    UpgradeJumpView: overGame('AD_3', 'AD_11'),
    InsiderTipsView: overGame('AD_1', 'AD_11'),
    DanceVipView: overGame('AD_6', 'AD_12'),
    PauseView: {
      ...overGame(PLAIN, 'AD_11'),
      // Asked at closing: without an active HUD the banner of the game must stay away.
      disable: () => [...feed('AD_11', false), ...(isHudActive() ? gameBanner(true) : [])],
    },
    SkillInfoView: overGame('AD_6', 'AD_12'),
    FixDoorView: { ...overGame(PLAIN, 'AD_11'), disable: feed('AD_11', false) },
    UnlockCellView: overGame('AD_4', 'AD_12'),
    UpgradeGhostView: overGame('AD_6'),
    ResultsView: {
      enable: [...gameBanner(false), ...feed('AD_12', true), ['showFullVideoAd', 0, 'AD_0'], ...interstitial(PLAIN)],
      disable: feed('AD_12', false),
    },
  } satisfies Record<string, Placement>),
);

/** Tells the Android shell which of its ads come and go with a screen. */
export function placeOnAndroid(screen: string, moment: Moment): void {
  // A screen that isn't in the table sends nothing.
  const calls = SCREENS.get(screen)?.[moment] ?? [];
  send(screen, typeof calls === 'function' ? calls() : calls);
}

/** The interstitial that comes again and again during a game. */
export function repeatInterstitial(event: string): void {
  send(HUD, interstitial(event, 2));
}

function send(screen: string, calls: Calls): void {
  for (const call of calls) {
    logAd(screen, ...call);
    // The answer isn't used, so a call that gives nothing doesn't keep the next ones from being
    // sent.
    callActivity(call);
  }
}
