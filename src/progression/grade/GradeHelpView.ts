import { BundleName } from '../../foundation/define/Const';
import type { UI } from '../../foundation/define/UIDefine';
import { setLabel } from '../../shell/nodes/labels';
import { ClosableView } from '../../shell/views/ClosableView';
import { GradeMgr } from './GradeMgr';

/** All emblems on their shelves, from the plainest to the most splendid. */
export class GradeHelpView extends ClosableView<'GradeHelpView', UI.GRADE_HELP> {
  static readonly bundleName = BundleName.GRADE;
  static readonly viewName = 'GradeHelpView';
  static readonly picturesToAwait = () => [];

  protected override initButton(): void {
    this.addClick(this.ui.btnClose, this.onClose);
    this.addClick(this.ui.btnConfirm, this.onClose);
  }

  protected override onInit(): void {
    for (const [i, slot] of this.ui.emblems.children.entries()) {
      setLabel(slot.child('_name'), GradeMgr.inst.getGroupName(i + 1));
    }
  }
}
