/*
 * Draws the day's ticket tasks, the count of tickets and the video button, each read from
 * FreeADMgr whenever it is drawn. `drawAll` sorts and shows the whole list, at opening and after a
 * video; a claim redraws only its own row and the count.
 */
import { tellOfNewDay } from '../../app/daily';
import type { Node } from '../../engine/tree/Node';
import { Lg } from '../../foundation/define/Language';
import type { UI } from '../../foundation/define/UIDefine';
import { numfmt } from '../../foundation/utils/numbers';
import { fmt } from '../../foundation/utils/texts';
import { DropIn } from '../../ui/motions/DropIn';
import { setSprGrey } from '../../ui/nodes/greying';
import { setLabel } from '../../ui/nodes/labels';
import { showEach } from '../../ui/nodes/showEach';
import { bind } from '../../ui/views/binding';
import { ClosableView } from '../../ui/views/ClosableView';
import { cheer, jump } from '../cheer';
import { FreeADMgr, type FreeAdConfig } from './FreeADMgr';

/** The player's tickets, and how to get more: from today's tasks, or one for each video. */
export class FreeADView extends ClosableView<'FreeADView', UI.FREE_AD> {
  static readonly viewName = 'FreeADView';
  static readonly picturesToAwait = () => [];

  protected override initButton(): void {
    this.addClick(this.ui.btnVideo, this.onVideo);
  }

  protected override onInit(): void {
    this.drawAll();
    tellOfNewDay();
  }

  private drawAll(): void {
    const tickets = FreeADMgr.inst;
    const { content } = this.ui;
    // `addTaskValue` raises counters without sorting, so the order must be renewed before
    // `getShowId` is read.
    tickets.enter();
    const tasks = tickets.getShowId().map((id) => tickets.getCfgById(id));
    showEach(content.children, tasks, (row, task) => this.drawTask(row, task));
    content.get(DropIn)?.play();
    this.drawCount();
    this.drawVideoButton();
  }

  private drawTask(row: Node, task: FreeAdConfig): void {
    const tickets = FreeADMgr.inst;
    const { labTask, labOpen, labComplete, labGift, btnGet, labGet } = bind<'FreeADView'>(row);
    const [counter, target] = tickets.getPro(task.id);
    setLabel(labTask, fmt(task.content, task.pram));
    setLabel(labGift, fmt(Lg.FREE_AD.COUNT, task.gift));
    // Goes by the counter, not the claim, so a claimed task still shows as complete. The counter
    // isn't capped: 7 plays against a target of 5 are shown as 7 and 5.
    labComplete.active = counter >= target;
    labOpen.active = !labComplete.active;
    setLabel(labComplete.active ? labComplete : labOpen, fmt(Lg.FREE_AD.PRO, counter, target));

    const { GET, FINISH, NO_FINISH } = Lg.FREE_AD.BTN;
    const isClaimable = tickets.isClaimable(task);
    const why = tickets.hasTaskIsGet(task.id) ? FINISH : NO_FINISH;
    setLabel(labGet, isClaimable ? GET : why);
    setSprGrey(btnGet, !isClaimable);
    // `getTaskReward` doesn't ask whether the task is complete, so this test keeps an unfinished
    // one from being paid.
    this.addClick(btnGet, () => isClaimable && this.claim(row, task));
  }

  private drawCount(): void {
    setLabel(this.ui.labCount, numfmt(FreeADMgr.inst.getFreeAdCount()));
  }

  private drawVideoButton(): void {
    const { btnVideo, labVideo, imgVideo } = this.ui;
    const isMax = FreeADMgr.inst.isDailyMax();
    setLabel(labVideo, isMax ? Lg.FREE_AD.BTN_VIDEO_MAX : Lg.FREE_AD.BTN_VIDEO_GET);
    setSprGrey(btnVideo, isMax);
    imgVideo.active = !isMax;
    this.updateVideoIcon(btnVideo);
  }

  /** The row keeps its place, so that nothing moves under the finger. */
  private claim(row: Node, task: FreeAdConfig): void {
    // Paid first, so that the row is redrawn as claimed. The manager sorts its list at once, but
    // the screen follows only at the next `drawAll`.
    FreeADMgr.inst.getTaskReward(task.id);
    this.drawTask(row, task);
    this.drawCount();
    jump(bind<'FreeADView'>(row).btnGet);
    cheer(this.ui.labCount);
  }

  private onVideo(): void {
    // Asked again at the tap, whatever the button showed when it was drawn.
    if (FreeADMgr.inst.isDailyMax()) return;
    const show = (): void => {
      // Drawn whole, since this ticket may have been the day's last and the button must then
      // change.
      this.drawAll();
      cheer(this.ui.labCount);
    };
    this.opening.purchase(this.ui.btnVideo, () => FreeADMgr.inst.addVideoTicket(), show);
  }
}
