import { attempt } from '../../engine/host/report';
import { Lg } from '../../foundation/define/Language';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { Utils } from '../../foundation/utils/Utils';
import { host } from '../host';
import { type QueryParams, queryPairs, shareReportIdOf } from '../launchQuery';
import type { ShareMessage, SystemInfo } from '../MiniGameHost';
import type { ShareParams } from '../sdk/Kavo';
import { SdkMgr } from '../sdk/SdkMgr';
import type { ReportText } from './ShareBase';
import { reportId } from './shareReport';
import { roomTitle, shareLine } from './shareTexts';
import { TimedShare } from './TimedShare';

/** The version of the host since which a game can be shared with all friends at once. */
const TIMELINE_SINCE = '2.11.3';

/** Without one, WeChat shows what is on the screen. */
const ROOM_INVITE_IMAGE = import.meta.env.VITE_WX_ROOM_INVITE_IMAGE ?? '';

/** Sends the game to the player's chats on WeChat. */
export class WXShareMgr extends TimedShare {
  private _sys: SystemInfo | undefined;

  override init(): void {
    const wx = host.weChat;
    if (!wx) return;
    EventMgr.inst.on(Evt.GAME_SHOW, this.onEnterGame, this);
    this._sys = attempt(() => wx.getSystemInfoSync());
    this.initShare();
    this.initFriendHubShare();

    const launch = attempt(() => wx.getLaunchOptionsSync());
    LogUtils.log('[WXShareMgr] launch:', launch);
    const opened = shareReportIdOf(launch);
    if (opened) SdkMgr.inst.reportOnceEvent(opened);
  }

  override initShare(): void {
    showMenu(['shareAppMessage']);
    attempt(() =>
      host.weChat?.onShareAppMessage(() => {
        LogUtils.log('[WXShareMgr] 系统分享');
        return compose();
      }),
    );
    this.clearShare();
  }

  initFriendHubShare(): void {
    const hasTimeline = Utils.isVersionBigger(TIMELINE_SINCE, this._sys);
    showMenu(hasTimeline ? ['shareAppMessage', 'shareTimeline'] : ['shareAppMessage']);
  }

  override sysShare(report?: ReportText): void {
    const shareReportID = reportId(report, 'opened');
    this.send(report, shareReportID ? { shareReportID } : {});
  }

  override sysShareWithQuery(params: QueryParams): void {
    if (!host.weChat) return super.sysShareWithQuery(params);
    this.send(null, params, { title: roomTitle(params) ?? Lg.ROOM.NET_INVITE, imageUrl: ROOM_INVITE_IMAGE });
  }

  private send(report: ReportText, params: QueryParams, looks?: ShareMessage): void {
    const wx = host.weChat;
    if (!wx) return;
    this.initStartShare(report);
    const message = compose();
    const query = message.query + queryPairs(params);
    // If the chats don't open, the player never comes back from them, and whoever waits must be told now.
    attempt(
      () => wx.shareAppMessage({ ...message, ...looks, query }),
      () => this.endShare(false),
    );
  }
}

function showMenu(menus: readonly string[]): void {
  attempt(() => host.weChat?.showShareMenu({ withShareTicket: true, menus }));
}

/** The operator may have a title and a picture of its own, and marks the link as one of this game's. */
function compose(): ShareParams {
  const title = shareLine();
  return attempt(() => host.kavo?.Sdk.getShareConfig('', title)) ?? { title, imageUrl: '', query: '' };
}
