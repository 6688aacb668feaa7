import { writeClipboard } from '../../engine/host/clipboard';
import { linkToPage } from '../../engine/host/page';
import { Lg } from '../../foundation/define/Language';
import { FlashTextMgr } from '../../ui/toasts/FlashTextMgr';
import { isPlainPage } from '../host';
import { type QueryParams, queryPairs } from '../launchQuery';

/** The ids under which the operator counts a share, joined by ";". shareReport.ts knows their order. */
export type ReportText = string | null | undefined;

/** The ways of sending the game to friends. Where the host has none, they do nothing and answer nobody. */
export class ShareBase {
  protected _shareOpen = false;

  init(): void {}
  /** Lets the host's own menu share the game. */
  initShare(): void {}
  /** Notes that a share begins. */
  initStartShare(_report?: ReportText): void {}
  sysShare(_report?: ReportText): void {}
  /** A share of which the host tells whether it was really sent. */
  sysReallyShare(_report: ReportText, _cb: (shared: boolean) => void): void {}
  /** An invitation: the friend's game starts with these values in its launch query. */
  sysShareWithQuery(params: QueryParams): void {
    // Without a host it is a link, which the player sends himself.
    const link = isPlainPage() && linkToPage(queryPairs(params).slice(1));
    if (!link) return;
    void writeClipboard(link).then((copied) => FlashTextMgr.toast(copied ? Lg.ROOM.LINK_COPIED : link));
  }
  /** The player is back in the game, perhaps from sharing it. */
  onEnterGame(): void {}
}
