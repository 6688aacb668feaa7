/*
 * Settles WeChat's channel: the sets of screens that banners and interstitials go by, the rules
 * for ads and sharing, and the way the host is asked. The sets are built with each instance, while
 * the two host functions reach WeChat when they are called. APPNAME and SERVER_URL aren't
 * overridden, so BaseConfig's values hold for them.
 */
import { host } from '../../../platform/host';
import { type ScreenSet, screens, UI } from '../../define/UIDefine';
import { type BannerScreen, BaseConfig } from '../BaseConfig';
import { Channel } from '../Channel';
import { PLAIN } from '../ChannelTraits';
import { defaultLimits } from '../defaultLimits';

/** WeChat: banners on most screens. */
export class WXConfig extends BaseConfig {
  override CHANNEL = Channel.WX;
  override DEBUG = false;
  override SHOW_BANNER_START_TIME = 0;
  override SHOW_GAMEBOX = true;
  /**
   * setLimitConfig walks these keys alone. shareRewardCount has a 0 here, so a sent '3' becomes
   * the number 3; CustomAdRefresh has no row and stays as the operator sent it.
   */
  override LIMIT_CONFIG = defaultLimits(Channel.WX);

  /**
   * The screens that carry an option follow the spread, so their entry would win if an id stood in
   * both parts.
   */
  override BANNER_UI: ScreenSet<BannerScreen> = {
    ...screens(
      UI.BOX_VIEW,
      UI.PAUSE_VIEW,
      UI.RESULTS_VIEW,
      UI.FIX_DOOR,
      UI.SPECIALSKILL_SELECT_VIEW,
      UI.INSIDER_TIPS,
      UI.SKILL_INFO,
      UI.AIRDROP,
      UI.LIMIT,
      UI.SKIN_VIEW,
      UI.SPECIALSKILL_VIEW,
      UI.MYSETERY_VIEW,
      UI.EGG_18_AGES_VIEW,
      UI.EGG_CRAZY_VIEW,
      UI.USER_AUTH_VIEW,
      UI.DANCEVIPVIEW,
      UI.KEY_VIEW,
      UI.FREE_AD,
      UI.SKIN_NAME,
      UI.BUILD_ACTION,
      UI.GRADE,
      UI.GRADE_HELP,
      UI.BATTLE_PASS,
      UI.BATTLE_PASS_TASK,
      UI.PROP_BOX_GET,
      UI.PROP_BOX,
      UI.HWGUIDE,
      UI.WRITEL_YRICS_VIEW,
      UI.UNLOCK_SKIN,
      UI.DREAM_VIEW,
      UI.RESULT_ANI_VIEW,
      UI.UPGRADE_JUMP_VIEW,
      UI.ROGUE_SKILL,
    ),
    [UI.SKIN_DEMO_VIEW]: { allowCustomViewWhenMP: false },
    [UI.UNLOCK_MODE_VIEW]: { allowCustomViewWhenMP: false },
    [UI.MORE_MODE]: { allowCustomViewWhenMP: false },
    [UI.SINGLE_SKILL]: { allowCustomViewWhenMP: false },
    [UI.SETTING]: { allowCustomViewWhenMP: false },
  };

  override BANNER_1x5_UI = screens(
    UI.GHOST_STORY,
    UI.MATCH_VIEW,
    UI.MATCH_KING_VIEW,
    UI.UPGRADE_VIEW,
    UI.UPGRADE_JUMP_VIEW,
    UI.BUILDING_VIEW,
  );

  override CLOSE_UI_INSERT = screens(
    UI.MYSETERY_VIEW,
    UI.SKIN_VIEW,
    UI.GHOST_STORY,
    UI.MORE_MODE,
    UI.SETTING,
    UI.GAMEBOX_VIEW,
    UI.SKIN_NAME,
    UI.BUILD_ACTION,
    UI.BATTLE_PASS,
    UI.BATTLE_PASS_TASK,
    UI.GRADE,
    UI.GRADE_HELP,
  );

  /**
   * `app` and `system` follow the spread and so replace PLAIN's. Where `host.weChat` is undefined,
   * both give undefined instead of throwing.
   */
  override host = { ...PLAIN.host, app: () => host.weChat, system: () => host.weChat?.getSystemInfoSync() };
  override players = { ...PLAIN.players, profile: 'button', hasWhiteList: true } as const;
  override consent = PLAIN.consent;
  override sharing = { sends: 'message', copiesRoomNumber: false } as const;
  override ads = {
    ...PLAIN.ads,
    areCustom: true,
    interstitialAfter: 'screens',
    insteadOfVideo: 'interstitial',
  } as const;
  override menus = PLAIN.menus;

  override get SHARE_OPEN(): boolean {
    return true;
  }
}
