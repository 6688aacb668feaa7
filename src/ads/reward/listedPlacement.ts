import { ALIPAY_UNITS, AlipayAdManagers } from '../alipay/AlipayAdManagers';
import { VIVO_UNITS, VivoAdManagers } from '../vivo/VivoAdManagers';
import { HUD, isHudActive, isMenuActive, logAd, MAIN_MENU, type Moment } from './placement';
import { OVER_GAME, OVER_MENU, WITH_BOTTOM_AD, WITH_CENTER_AD } from './screenLists';

/** Shows or hides one ad, for the screen of that name. */
type Switch = (screen: string, on: boolean) => void;

/** What a list of screens does as they come (true) and go (false). */
type Rule = readonly [screens: readonly string[], act: Switch];

function adSwitch(kind: string, show: () => void, hide: () => void): Switch {
  return (screen, on) => {
    logAd(screen, kind, on);
    (on ? show : hide)();
  };
}

/** The main menu and the game each have an ad, which makes way for the screens above them. */
function menuAndGame(menuAd: Switch, gameAd: Switch): Rule[] {
  return [
    [[MAIN_MENU], menuAd],
    [OVER_MENU, (screen, comes) => (comes || isMenuActive()) && menuAd(screen, !comes)],
    [[HUD], gameAd],
    [OVER_GAME, (screen, comes) => (comes || isHudActive()) && gameAd(screen, !comes)],
  ];
}

const vivoBanner = adSwitch(
  'banner',
  () => VivoAdManagers.VivoShowBanenr(),
  () => VivoAdManagers.VivoHideBanner(),
);

const vivoBox = adSwitch(
  'box',
  () => VivoAdManagers.VivoShowBoxPortaAd(),
  () => VivoAdManagers.VivoHideBoxPortaAd(),
);

/** It never shows together with the ad of what lies below. */
function vivoCustomAd(place: 'center' | 'bottom'): Switch {
  const ad = adSwitch(
    `${place} ad`,
    () => VivoAdManagers.VivoShowCustomAd(VIVO_UNITS[place]),
    () => VivoAdManagers.VivoHideCustomAd(VIVO_UNITS[place]),
  );
  const below: Switch = (screen, on) => {
    if (isMenuActive()) vivoBanner(screen, on);
    else if (isHudActive()) vivoBox(screen, on);
  };
  return (screen, comes) => {
    const [leaving, coming] = comes ? [below, ad] : [ad, below];
    leaving(screen, false);
    coming(screen, true);
  };
}

const VIVO: readonly Rule[] = [
  ...menuAndGame(vivoBanner, vivoBox),
  [WITH_CENTER_AD, vivoCustomAd('center')],
  [WITH_BOTTOM_AD, vivoCustomAd('bottom')],
];

function alipayBanner(index: number): Switch {
  return adSwitch(
    'banner',
    () => AlipayAdManagers.AlipayShowBanenr(index),
    () => AlipayAdManagers.AlipayHideBanner(),
  );
}

function alipayInterstitial(screen: string, comes: boolean): void {
  if (!comes) return;
  logAd(screen, 'interstitial');
  AlipayAdManagers.AlipayShowInterstitialAd(ALIPAY_UNITS.interstitial);
}

const ALIPAY: readonly Rule[] = [
  ...menuAndGame(alipayBanner(0), alipayBanner(1)),
  [WITH_CENTER_AD, alipayInterstitial],
];

export function placeOnVivo(screen: string, moment: Moment): void {
  follow(VIVO, screen, moment);
}

export function placeOnAlipay(screen: string, moment: Moment): void {
  follow(ALIPAY, screen, moment);
}

/** A screen that stands in several lists follows them all, in their order. */
function follow(rules: readonly Rule[], screen: string, moment: Moment): void {
  for (const [screens, act] of rules) if (screens.includes(screen)) act(screen, moment === 'enable');
}
