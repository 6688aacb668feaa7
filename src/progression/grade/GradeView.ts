/*
 * Shows the player's grade in two forms: a plain dialog when there is no gain, or a dark screen
 * that fades in and plays the gain. The gain runs in two stages: first the bar fills level by
 * level, then, if the grade has changed, the emblem climbs. The manager already holds the final
 * result while this plays, so closing early loses no experience.
 */
import { ProgressBar } from '../../engine/picture/ProgressBar';
import { stopTweens, tween } from '../../engine/tween/tween';
import { BundleName } from '../../foundation/define/Const';
import { Lg } from '../../foundation/define/Language';
import { UI } from '../../foundation/define/UIDefine';
import type { GradeInfo } from '../../foundation/save/GameDataRecord';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { Utils } from '../../foundation/utils/Utils';
import { setLabel } from '../../ui/nodes/labels';
import { ClosableView } from '../../ui/views/ClosableView';
import { ViewMgr } from '../../ui/views/ViewMgr';
import { Emblem } from './Emblem';
import { type GradeConfig, GradeMgr } from './GradeMgr';

const FADE_SECONDS = 0.3;

/** The player's grade. After a game it shows how far the experience that he has gained takes him. */
export class GradeView extends ClosableView<'GradeView', UI.GRADE> {
  static override readonly bundleName = BundleName.GRADE;
  static readonly viewName = 'GradeView';
  static readonly picturesToAwait = () => [];

  private emblem!: Emblem;
  private bar!: ProgressBar;

  protected override onCreate(): void {
    this.emblem = new Emblem(this.ui);
    this.bar = this.ui.bar.get(ProgressBar) as ProgressBar;
  }

  protected override initButton(): void {
    this.addClick(this.ui.btnHelp, () => ViewMgr.inst.show(UI.GRADE_HELP));
    this.addClick(this.ui.btnConfirm, this.onClose);
  }

  protected override onInit(gain = 0, before?: GradeInfo): void {
    const grades = GradeMgr.inst;
    // Read before `addExp` below, because the animation starts from the old state.
    const { level, exp } = before ?? grades.getInfo();
    const grade = grades.getCfgById(level);
    if (!grade) return this.close();
    this.ui.dialog.active = gain <= 0;
    this.ui.darkness.active = this.ui.btnConfirm.active = gain > 0;
    this.emblem.show(grade);
    this.showProgress(grade, exp);
    this.node.opacity = gain > 0 ? 0 : 255;
    if (gain <= 0) return;
    // A caller that hands over `before` has booked the gain already; adding it here would count it
    // twice.
    if (!before) grades.addExp(gain);
    tween(this.node).to(FADE_SECONDS, { opacity: 255 }).start();
    this.showGain(grade, exp, gain);
  }

  protected override onClosed(): void {
    stopTweens(this.node);
    // Ending the bar's tween also keeps `arrive` from starting the emblem's climb after the view
    // has closed.
    stopTweens(this.bar);
    this.emblem.stop();
  }

  private showProgress(grade: GradeConfig, exp: number): void {
    // The top level has no next one to fill up to, so a label takes the place of the bar.
    this.ui.labTop.active = GradeMgr.inst.isMax(grade.id);
    this.ui.bar.active = !this.ui.labTop.active;
    this.bar.progress = exp / grade.num;
    setLabel(this.ui.labProgress, Utils.fmt(Lg.GRADE.PRO, exp, grade.num));
  }

  /** The bar fills once for each level that is passed. The whole gain takes a second. */
  private showGain(from: GradeConfig, expBefore: number, gain: number): void {
    const grades = GradeMgr.inst;
    const { bar } = this;
    const { level, exp } = grades.getInfo();
    const to = grades.getCfgById(level) ?? from;
    // The level whose cost the label counts against. It moves on each time the bar starts again
    // from 0.
    let filling = from;
    const count = (): void =>
      setLabel(this.ui.labProgress, Utils.fmt(Lg.GRADE.PRO, Math.round(bar.progress * filling.num), filling.num));
    const counting = TimerMgr.inst.addUpdater(count, this);
    const arrive = (): void => {
      // The counting ends first, so that it can't write over the exact final numbers.
      TimerMgr.inst.remove(counting);
      this.showProgress(to, exp);
      // Compares the rows themselves, so it relies on `getCfgById` giving the same object for the
      // same level.
      if (to !== from) this.emblem.rankUp(from, to);
    };

    // Example with costs of 20, 30 and 40: 15 experience and a gain of 40 lead to level 3 with 5.
    // The legs take 5/40, 30/40 and 5/40 of a second, which is one second together. What the top
    // level drops takes no time, so such a run is shorter.
    const run = tween(bar).delay(FADE_SECONDS);
    let filled = expBefore;
    for (let passed = from.id; passed < to.id; passed++) {
      const needed = grades.getCfgById(passed)?.num ?? 0;
      run.to((needed - filled) / gain, { progress: 1 }).set({ progress: 0 });
      run.call(() => {
        filling = grades.getCfgById(passed + 1) ?? to;
      });
      // Only the first level starts partly filled.
      filled = 0;
    }
    run.to((exp - filled) / gain, { progress: exp / to.num });
    run.call(arrive).start();
  }
}
