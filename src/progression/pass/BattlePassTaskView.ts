/*
 * Draws the day's pass tasks with their progress, sells the VIP pass for a video and counts down
 * to the next day. All state lives in `BattlePassMgr`; the view only reads it and sets the VIP
 * flag. The task rows are drawn once, on opening, while the countdown is redrawn each second and
 * the VIP part again after a purchase.
 */
import { tellOfNewDay } from '../../app/daily';
import { GameMgr } from '../../app/GameMgr';
import type { Node } from '../../engine/tree/Node';
import { BundleName } from '../../foundation/define/Const';
import { Lg } from '../../foundation/define/Language';
import type { UI } from '../../foundation/define/UIDefine';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { getDayRemainTime } from '../../foundation/utils/dates';
import { fmt } from '../../foundation/utils/texts';
import { formatSeconds } from '../../foundation/utils/times';
import { setLabel } from '../../ui/nodes/labels';
import { setProgress } from '../../ui/nodes/parts';
import { showEach } from '../../ui/nodes/showEach';
import { bind } from '../../ui/views/binding';
import { ClosableView } from '../../ui/views/ClosableView';
import { cheer } from '../cheer';
import { BattlePassMgr, type PassTaskConfig } from './BattlePassMgr';

/** Today's tasks of the pass, and the VIP pass that makes them pay more. They pay by themselves: nothing is claimed here. */
export class BattlePassTaskView extends ClosableView<'BattlePassTaskView', UI.BATTLE_PASS_TASK> {
  static override readonly bundleName = BundleName.BATTLE_PASS;
  static readonly viewName = 'BattlePassTaskView';
  static readonly picturesToAwait = () => [];

  protected override initButton(): void {
    this.addClick(this.ui.btnVip, this.onVip);
  }

  protected override onInit(): void {
    this.drawVip();
    const pass = BattlePassMgr.inst;
    const tasks = pass.getShowTaskId().map((id) => pass.getTaskCfgById(id));
    showEach(this.ui.content.children, tasks, drawTask);
    TimerMgr.inst.loop(1, () => this.drawCountdown(), this);
    // Fills the label at once instead of leaving it to the timer.
    this.drawCountdown();
  }

  private onVip(): void {
    if (BattlePassMgr.inst.getVIP()) return;
    // Kept apart from the payment: `setVIP` changes the save, while this only redraws nodes.
    const show = (): void => {
      this.drawVip();
      cheer(this.ui.labExp);
    };
    this.opening.purchase(this.ui.btnVip, () => BattlePassMgr.inst.setVIP(true), show);
  }

  private drawVip(): void {
    const { btnVip, vipPays, imgVideo, labTips, labExp } = this.ui;
    const owned = BattlePassMgr.inst.getVIP();
    // Also true when the gift table is missing, since the last level then counts as 0. The button
    // is hidden in that case too.
    const isFull = BattlePassMgr.inst.isMax();
    const { TIPS_VIP, TIPS_NO_VIP, TIPS_FULL, PAYS_FULL } = Lg.BATTLE_PASS;
    // Who has it needs no button that does nothing. At the end of the road its video would bring nothing.
    btnVip.active = imgVideo.active = !owned && !isFull;
    vipPays.active = owned || isFull;
    this.updateVideoIcon(btnVip);
    // Owning the pass wins over a full road: with both, the tip is TIPS_VIP while `vipPays` reads
    // PAYS_FULL.
    const offer = isFull ? TIPS_FULL : TIPS_NO_VIP;
    setLabel(labTips, owned ? TIPS_VIP : offer);
    if (isFull) setLabel(vipPays, PAYS_FULL);
    setLabel(labExp, owned ? Lg.BATTLE_PASS.LAB_EXP_VIP : Lg.BATTLE_PASS.LAB_EXP_NO_VIP);
  }

  private drawCountdown(): void {
    const left = formatSeconds(getDayRemainTime(GameMgr.inst.getSeverTime()));
    setLabel(this.ui.labTime, fmt(Lg.BATTLE_PASS.LAB_TIME, left.str));
    // Runs with each tick, so a day that ends while the view is open is noticed here.
    tellOfNewDay();
  }
}

function drawTask(row: Node, task: PassTaskConfig): void {
  const { labTask, labPro, barPro, imgDone, signs } = bind<'BattlePassTaskView'>(row);
  // `getPro` caps progress at the target: 45 minutes for a task of 30 come back as [30, 30], so
  // the bar never passes 1.
  const [progress, target] = BattlePassMgr.inst.getPro(task.id);
  const isDone = progress >= target;
  // The signs are told apart by node name: only the one named `_` plus the task's type stays
  // visible, so a new type needs a child with that name.
  for (const sign of signs.children) sign.active = sign.name === `_${task.type}`;
  setLabel(labTask, fmt(task.content, task.pram));
  setLabel(labPro, fmt(isDone ? Lg.BATTLE_PASS.PRO.FINISH : Lg.BATTLE_PASS.PRO.NO_FINISH, progress, target));
  setProgress(barPro, progress / target);
  imgDone.active = isDone;
}
