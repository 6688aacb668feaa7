/*
 * Describes ByteDance's channel through fixed fields and through getters that ask the host anew at
 * each read. RECORD, DOUYIN and REALLY_SHARE go through systemInfo() to the app's name, and the
 * last one to its version too, so the answers follow the app that is running. SHARE_OPEN passes
 * RECORD on, which means that reading it can log as well.
 */
import { attempt } from '../../../engine/host/report';
import { host, type SystemInfo } from '../../../platform/host';
import { type ScreenSet, screens, UI } from '../../define/UIDefine';
import { type BannerScreen, BaseConfig, serverUrl } from '../BaseConfig';
import { Channel } from '../Channel';
import { PLAIN } from '../ChannelTraits';
import { defaultLimits } from '../defaultLimits';
import { OffRelyUtils } from '../OffRelyUtils';

/** The version of the host since which players can invite their friends. */
const INVITES_SINCE = '2.51.0';

/** Apps of ByteDance's that run games and can't record them, with what the log says there. */
export const WITHOUT_RECORDER = new Map([
  ['novelapp', '当前是安卓番茄平台'],
  ['Reading', '当前是ios番茄平台'],
]);

/** ByteDance: what can be shared depends on which of its apps runs the game. */
export class TTConfig extends BaseConfig {
  override CHANNEL = Channel.BYTE;
  override APPNAME = 'nelqzj';
  override DEBUG = false;
  override SHOW_BANNER_START_TIME = 0;
  override SERVER_URL = serverUrl(import.meta.env.VITE_SERVER_HOST, '/roomserverv23/');
  /**
   * The zeros of this column, such as turnoffcount and fakevote, stay in the result as keys, since
   * defaultLimits drops undefined alone.
   */
  override LIMIT_CONFIG = defaultLimits(Channel.BYTE);

  override BANNER_UI: ScreenSet<BannerScreen> = {
    ...screens(
      UI.SPECIALSKILL_VIEW,
      UI.LIMIT,
      UI.SKIN_NAME,
      UI.SKIN_VIEW,
      UI.GHOST_STORY,
      UI.BUILD_ACTION,
      UI.MYSETERY_VIEW,
      UI.FREE_AD,
      UI.SELECT_MAP,
      UI.KEY_VIEW,
      UI.SELECT_NET_MODE,
      UI.GRADE,
      UI.GRADE_HELP,
      UI.BATTLE_PASS,
      UI.BATTLE_PASS_TASK,
      UI.PROP_BOX_GET,
      UI.PROP_BOX,
      UI.HWGUIDE,
      UI.DREAM_VIEW,
      UI.RESULT_ANI_VIEW,
      UI.ROGUE_SKILL,
    ),
    [UI.SETTING]: { allowCustomViewWhenMP: false },
    [UI.SKIN_DEMO_VIEW]: { allowCustomViewWhenMP: false },
    [UI.UNLOCK_MODE_VIEW]: { allowCustomViewWhenMP: false },
  };

  override OPEN_UI_INSERT = screens(UI.RESULTS_VIEW);

  /**
   * Inside these arrows `host` is the imported module, not the field being set. They ask it when
   * they are called, so the config can be built before the host is there.
   */
  override host = { app: () => host.byteDance, system: () => host.byteDance?.getSystemInfoSync(), hasDebugMode: false };
  override players = { ...PLAIN.players, profile: 'dialog', hasWhiteList: true } as const;
  override consent = PLAIN.consent;
  override sharing = { sends: 'clip', copiesRoomNumber: true } as const;
  override ads = { ...PLAIN.ads, interstitialAfter: 'time', insteadOfVideo: 'invitation' } as const;
  override menus = { ...PLAIN.menus, hasStreamersVote: true, isGhostSwitched: true, fitsButtons: true };

  override get SHARE_OPEN(): boolean {
    return this.RECORD;
  }

  /**
   * An unnamed app, or no host at all, looks up '' and finds nothing, so recording counts as
   * possible. 'novelapp' finds its text, logs it and gives false.
   */
  override get RECORD(): boolean {
    const lack = WITHOUT_RECORDER.get(systemInfo()?.appName ?? '');
    if (lack) this.log(lack);
    return lack === undefined;
  }

  override get DOUYIN(): boolean {
    if (systemInfo()?.appName !== 'Douyin') return false;
    this.log('当前是抖音平台');
    return true;
  }

  /**
   * The constant goes in first and the host's system second: the answer is true from 2.51.0 on,
   * and false for 2.9.0 or a missing version.
   */
  override get REALLY_SHARE(): boolean {
    const system = systemInfo();
    if (system?.appName !== 'Douyin' || !OffRelyUtils.isVersionBigger(INVITES_SINCE, system)) return false;
    this.log('当前是抖音平台 支持真实分享');
    return true;
  }

  /** `LogUtils` can't serve here: it asks the finished profile whether to log. */
  private log(text: string): void {
    if (this.LOG) console.error(text);
  }
}

function systemInfo(): SystemInfo | undefined {
  return attempt(() => host.byteDance?.getSystemInfoSync());
}
