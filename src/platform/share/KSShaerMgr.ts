/*
 * Shares by sending a message to a chat, with the launch values packed into its extension. It
 * builds on `ShareBase` without the timing of `TimedShare`, so a share is counted as started and
 * no result is fired.
 */
import { attempt } from '../../engine/host/report';
import { Def } from '../../foundation/define/Const';
import { Lg } from '../../foundation/define/Language';
import { PathMgr } from '../../foundation/loading/PathMgr';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { Utils } from '../../foundation/utils/Utils';
import { host } from '../host';
import { type QueryParams, queryPairs } from '../launchQuery';
import { type ReportText, ShareBase } from './ShareBase';
import { reportShare } from './shareReport';
import { shareLine } from './shareTexts';

/** What a message carries that has nothing to tell the friend's game. */
const NO_QUERY = 'test';

/** Sends the game to the player's chats on Kuaishou. */
export class KSShaerMgr extends ShareBase {
  override sysShare(report?: ReportText): void {
    send(report, NO_QUERY);
  }

  override sysShareWithQuery(params: QueryParams): void {
    send(null, queryPairs(params));
  }
}

function send(report: ReportText, query: string): void {
  const ks = host.kuaishou;
  // Comes before the report, so a share that can't open isn't counted.
  if (!ks) return;
  reportShare(report, 'started');
  attempt(() =>
    ks.shareToMsg({
      title: Lg.GAME_NAME,
      desc: shareLine(),
      iconUrl: Utils.fmt(Def.ShareUrl, 1),
      imageUrl: PathMgr.inst.getShareUrl(),
      extension: { name: query },
      // The host's answer is only logged. Nobody in the game waits for it.
      response: (answer) => LogUtils.log('[KSShaerMgr] 分享完成: ', answer),
    }),
  );
}
