/*
 * Shares through the host's menu or through `send`, which starts the clock of `TimedShare` and
 * then opens the host's dialog. Where a caller wants to know the outcome, the host's own callbacks
 * give it, not the time away.
 */
import { attempt } from '../../engine/host/report';
import { App } from '../../foundation/channels/App';
import { Def } from '../../foundation/define/Const';
import { PathMgr } from '../../foundation/loading/PathMgr';
import { host } from '../host';
import { type QueryParams, queryPairs } from '../launchQuery';
import type { ShareMessage } from '../MiniGameHost';
import { onlyOnce } from '../onlyOnce';
import type { ReportText } from './ShareBase';
import { roomTitle } from './shareTexts';
import { TimedShare } from './TimedShare';

/** The way of sharing in which the player picks friends. */
const INVITE = 'invite';

/** Sends the game to the player's friends in ByteDance's apps. */
export class ByteShareMgr extends TimedShare {
  readonly isStrong = false;
  readonly isShareOk = false;

  get isOpen(): boolean {
    return this._shareOpen;
  }

  set isOpen(open: boolean) {
    this._shareOpen = open;
  }

  override init(): void {
    this.initShare();
  }

  override initShare(): void {
    // Composed once, so the menu offers this same message until `initShare` runs again, while a
    // button composes a new one for each share.
    const message = compose();
    attempt(() => host.byteDance?.showShareMenu({ withShareTicket: true }));
    attempt(() => host.byteDance?.onShareAppMessage(() => message));
    this.clearShare();
  }

  override sysShare(report?: ReportText): void {
    this.send(report, compose());
  }

  override sysReallyShare(report: ReportText, cb: (shared: boolean) => void): void {
    // The host may call back more than once, and a throw ends in `fail` too. The caller hears only
    // the first.
    const answer = onlyOnce(cb);
    this.send(report, { ...compose(), channel: INVITE, success: () => answer(true), fail: () => answer(false) });
  }

  override sysShareWithQuery(params: QueryParams): void {
    // Without a `roomId` the title is undefined.
    this.send(null, {
      channel: App.REALLY_SHARE ? INVITE : '',
      templateId: Def.BYTE_SHARE_TEMPLATE_ID,
      title: roomTitle(params),
      query: queryPairs(params),
    });
  }

  inviteFriend(): void {}

  private send(report: ReportText, message: ShareMessage): void {
    const tt = host.byteDance;
    // Leaves before the report, so without a host nothing counts as started and no callback runs.
    if (!tt) return;
    this.initStartShare(report);
    // If the host throws, `fail` runs in its place, so `sysReallyShare` still answers false.
    attempt(() => tt.shareAppMessage(message), message.fail);
  }
}

function compose(): ShareMessage {
  return { title: Def.DefaultShareText, imageUrl: PathMgr.inst.getShareUrl() };
}
