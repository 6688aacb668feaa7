/*
 * Offers the game's clip for sharing and takes the road that App.sharing.sends names for this
 * host. The two clip roads hand over a callback that adds the coins, while the message road pays
 * nothing here. Both of them also close the dialog, one before it asks the host and the other
 * after.
 */
import { GameMgr } from '../../app/GameMgr';
import { App } from '../../foundation/channels/App';
import { Def } from '../../foundation/define/Const';
import { ShareReport } from '../../foundation/define/Report';
import type { UI } from '../../foundation/define/UIDefine';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { host } from '../../platform/host';
import { KsmRecordMgr } from '../../platform/record/KsmRecordMgr';
import { ShareMgr } from '../../platform/share/ShareMgr';
import { fitIntoParent } from '../../ui/nodes/pictures';
import { AskingView } from '../../ui/views/AskingView';

const COINS_FOR_A_CLIP = 100;
/** Kuaishou's recorder needs a moment to finish its clip. */
const SECONDS_UNTIL = { stopped: 0.1, published: 0.3 };

/** Where the host has recorded the game, offers coins for sharing the clip. */
export class ShareView extends AskingView<'game/ShareView', UI.SHARE_VIEW> {
  static readonly viewName = 'game/ShareView';

  protected override initButton(): void {
    this.addClick(this.ui.btnShare, this.onShare);
    this.addClick(this.ui.imgBg7, this.onShare);
  }

  protected override onInit(closed?: () => void): void {
    const { imgIcon, btnShare } = this.ui;
    this.answered = closed;
    btnShare.active = true;
    // The picture is fitted in the callback, once it has been loaded, since its proportions aren't
    // known earlier.
    LoadMgr.inst.setExternalSprite(imgIcon, Def.ShareUrl, () => fitIntoParent(imgIcon));
  }

  private onShare(): void {
    const { sends } = App.sharing;
    if (sends === 'message' && App.host.app()) ShareMgr.inst.sysShare();
    else if (sends === 'clip') this.shareOnByteDance();
    else if (sends === 'game clip' && host.kuaishou) this.shareOnKuaishou();
  }

  private shareOnByteDance(): void {
    this.onClose();
    // Just the second answer counts: a share without the clip earns no coins. The view is closed
    // by now, so the callback uses nothing of it.
    GameMgr.inst.shareReport(null, (_shared, clipShared) => clipShared && pay());
  }

  private shareOnKuaishou(): void {
    const publish = (): void => {
      // The hidden button can't be tapped for a second publication, and onInit shows it again at
      // the next opening.
      this.ui.btnShare.active = false;
      KsmRecordMgr.inst.shareRecord(ShareReport.BOTH_SHARE, pay);
      this.onClose();
    };
    // The recorder is stopped after 0.1 seconds and the clip published at 0.3, which leaves it 0.2
    // seconds in between. Both timers start at the tap, so the second delay must stay the longer
    // one.
    TimerMgr.inst.once(SECONDS_UNTIL.stopped, () => KsmRecordMgr.inst._stopRecord(), this);
    TimerMgr.inst.once(SECONDS_UNTIL.published, publish, this);
  }
}

/** The host answers when the dialog is long gone. */
function pay(): void {
  GameMgr.inst.addProp(COINS_FOR_A_CLIP);
}
