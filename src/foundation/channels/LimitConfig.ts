/** A number, or a text that holds one. 0 and an absent switch are off, where nothing else is said. */
type Switch = number | string;

/** The switches that the game reads. */
export interface KnownLimits {
  /** WeChat: seconds between interstitials, 30 when off. iOS and GF: seconds before the first one. */
  intonoff?: Switch;
  /** iOS, GF: seconds between later interstitials. */
  intcount?: Switch;
  /** iOS, GF, Kuaishou: seconds before the first full-screen ad. */
  intrvonoff?: Switch;
  /** iOS, GF, Kuaishou: seconds between later full-screen ads. */
  intrvcount?: Switch;
  /** How many screens the player closes before a closing may bring an ad. */
  turnoffcount?: Switch;
  /** vivo, Huawei: every how many occasions outside a game an interstitial comes. */
  turnoncount?: Switch;
  /** vivo, Huawei: the same inside a game. */
  jnturnoncount?: Switch;
  /** Seconds that some screens hide their close button. */
  wzyc?: Switch;
  /** WeChat: 1 lets the results offer the continue-click screen; 0 marks players whom ads don't bother. */
  checkopen?: Switch;
  /** WeChat: seconds since the start before the continue-click screen may open. */
  rvclicktime?: Switch;
  /** WeChat, QQ: the continue-click screen may show its banner under the finger. */
  bxjlbashow?: Switch;
  /** WeChat: games of our own are advertised instead of WeChat's custom ads. */
  dcgm?: Switch;
  /** WeChat: seconds until a custom ad is replaced by a new one, 60 when off. */
  CustomAdRefresh?: Switch;
  /** WeChat: how often a banner is shown before a new one replaces it. */
  bannerrefreshcount?: Switch;
  /** WeChat: a custom ad shows beside the banner on the screens that allow it. */
  qtysqm?: Switch;
  /** WeChat: after how many rewarded videos an interstitial stands in for the next. */
  rvshowcount?: Switch;
  /** WeChat: how many rewards a day a share may earn when that interstitial fails. */
  shareRewardCount?: Switch;
  /** The new main menu leads to the online rooms. */
  netgameopen?: Switch;
  /** A game mode asks to be unlocked when it is met for the first time. */
  checkunlockopen?: Switch;
  /** How many upgrade jumps one offline game offers, 5 when off. */
  upgradejumplimit?: Switch;
  /** How many free-ad tickets a day can be earned by videos, 999 when off. */
  adastrict?: Switch;
  /** OPPO: buttons of a screen become buttons of its native ad. ByteDance: the main menus show their extra node. */
  iscommit?: Switch;
  /** OPPO: which words those buttons carry. Nothing reads it, since a button that leads to an ad always says so. */
  iscommitui?: Switch;
  /** OPPO: 1 puts a native ad into the lists of buildings and of the mystery shop. */
  iscommitlist?: Switch;
  /** ByteDance: the moment, in milliseconds, when the streamers' vote began. */
  fakevote?: Switch;
  /** OVX: seconds between full-screen ads. 0 brings an interstitial instead, absent neither. */
  videocd?: Switch;
  /** OVX: 0 forbids that interstitial, absent allows it. */
  isintshow?: Switch;
}

/** What the operator can change without a new build. The server may add switches that this build doesn't know. */
export interface LimitConfig extends KnownLimits {
  [key: string]: Switch | undefined;
}
