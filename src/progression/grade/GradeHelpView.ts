/*
 * Labels each emblem slot with the name of its grade group and marks the one group that the
 * player's present level belongs to. Groups below it get no mark.
 */
import { BundleName } from '../../foundation/define/Const';
import type { UI } from '../../foundation/define/UIDefine';
import { setLabel } from '../../ui/nodes/labels';
import { ClosableView } from '../../ui/views/ClosableView';
import { GradeMgr } from './GradeMgr';

/** All emblems on their shelves, from the plainest to the most splendid, and which of them the player has reached. */
export class GradeHelpView extends ClosableView<'GradeHelpView', UI.GRADE_HELP> {
  static override readonly bundleName = BundleName.GRADE;
  static readonly viewName = 'GradeHelpView';
  static readonly picturesToAwait = () => [];

  protected override initButton(): void {
    this.addClick(this.ui.btnConfirm, this.onClose);
  }

  protected override onInit(): void {
    const grades = GradeMgr.inst;
    const reached = grades.getCfgById(grades.getLevel())?.gradegroup;
    for (const [i, slot] of this.ui.emblems.children.entries()) {
      // Slots are matched by position: the first child is group 1, so the order of the children
      // must follow the group numbers.
      const group = i + 1;
      setLabel(slot.child('_name'), grades.getGroupName(group));
      // Both signs are set either way, so an old mark goes out as well.
      for (const sign of [slot.child('_light'), slot.child('_mine')]) if (sign) sign.active = group === reached;
    }
  }
}
