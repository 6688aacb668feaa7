import { DESIGN } from '../../engine/fit';
import { stage } from '../../engine/Stage';
import { type ScreenSet, screens, UI } from '../define/UIDefine';
import { Channel } from './Channel';
import type { ChannelTraits } from './ChannelTraits';
import type { CustomAdSlots } from './CustomAdSlot';
import { defaultLimits } from './defaultLimits';
import type { LimitConfig } from './LimitConfig';

export interface BannerScreen {
  /** Shows a custom ad as well, when the operator wants it. */
  readonly allowCustomViewWhenMP?: boolean;
}

/**
 * What differs between the channels. Each has a profile of its own, which answers the questions of `ChannelTraits` and
 * replaces what isn't as usual.
 */
export abstract class BaseConfig implements ChannelTraits {
  abstract CHANNEL: Channel;
  abstract readonly host: ChannelTraits['host'];
  abstract readonly players: ChannelTraits['players'];
  abstract readonly consent: ChannelTraits['consent'];
  abstract readonly sharing: ChannelTraits['sharing'];
  abstract readonly ads: ChannelTraits['ads'];
  abstract readonly menus: ChannelTraits['menus'];

  /** The app's name at the operator's. */
  APPNAME = 'nelq';
  APPID = 0;
  /** The game's id at the host's own login. */
  GAME_APP_ID: string | undefined;
  VERSION = '';

  LOG = false;
  DEBUG = true;
  /** The player sees no ads: videos count as watched. */
  NO_AD = false;
  /** For tests: every rewarded video fails. */
  VIDEO_ERROR = false;
  /** Some screens show their close button late. */
  DELAY_SHOW_CLOSE = true;
  /** The new main menu has a button for our other games. */
  SHOW_GAMEBOX = false;
  SHOW_BANNER = true;
  /** Seconds of play before the first banner. */
  SHOW_BANNER_START_TIME = 60;
  /** The game waits until the native shell has a player who is logged in. */
  CHECK_LOGIN = false;
  /** `MAIN_NO_NET_VIEW` is the main menu instead of `MAIN_VIEW`. */
  SHOW_NEW_MAINUI = false;
  /** The settings name the players' group. */
  SHOW_QQ = false;
  /** The settings lead to the policy. */
  SHOW_POLICY = false;
  /** The policy leads to the phone's permissions, until they have been asked for. */
  SHOW_QUANXIAN = false;
  /** Native builds: three quick taps on the settings' title copy the player's id. */
  CHECK_UPDATE = false;

  INIT_WIDTH: number = DESIGN.width;
  INIT_HEIGHT: number = DESIGN.height;
  /** The height of a full background at the design's width. */
  BG_HEIGHT = 1680;

  /** Where the game server's requests go; ends with "/". Empty: there is no game server. Some channels have their own path. */
  SERVER_URL = serverUrl(import.meta.env.VITE_SERVER_HOST, '/gameserver/');

  /** Screens with a banner. */
  BANNER_UI: ScreenSet<BannerScreen> = screens(
    UI.MATCH_VIEW,
    UI.BOX_VIEW,
    UI.MYSETERY_VIEW,
    UI.RESULTS_VIEW,
    UI.SKIN_DEMO_VIEW,
    UI.SKIN_VIEW,
    UI.SPECIALSKILL_VIEW,
    UI.SPECIALSKILL_SELECT_VIEW,
    UI.UNLOCK_MODE_VIEW,
    UI.UPGRADE_VIEW,
    UI.UPGRADE_JUMP_VIEW,
    UI.PAUSE_VIEW,
  );
  /** Screens with a row of small ads at the bottom. */
  BANNER_1x5_UI: ScreenSet = {};
  /** Screens whose closing may bring an interstitial. */
  CLOSE_UI_INSERT: ScreenSet = {};
  /** Screens whose opening may bring an interstitial. */
  OPEN_UI_INSERT: ScreenSet = {};
  /** Screens with ads on both sides. */
  SP_CUSTOM_UI: ScreenSet<CustomAdSlots> = {};

  /** What holds until the operator's values come. */
  LIMIT_CONFIG: LimitConfig = defaultLimits(Channel.WEB);

  /** What a notch or a status bar takes. */
  get NOTCHED_HEIGHT(): number {
    return stage.insets.top + stage.insets.bottom;
  }

  get SHARE_OPEN(): boolean {
    return false;
  }

  get VIEW_WIDTH(): number {
    return stage.width;
  }

  get VIEW_HEIGHT(): number {
    return stage.height;
  }

  /** The screen can be recorded and the recording shared. */
  get RECORD(): boolean {
    return false;
  }

  /** The game runs inside Douyin. */
  get DOUYIN(): boolean {
    return false;
  }

  /** The host can invite friends for real. */
  get REALLY_SHARE(): boolean {
    return false;
  }
}

/** The game server at `path` of a host. A build without the host's name has no game server. */
export function serverUrl(host: string | undefined, path: string): string {
  return host ? host.replace(/\/$/, '') + path : '';
}
