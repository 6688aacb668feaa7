import type { UI } from '../../foundation/define/UIDefine';
import { ClosableView } from '../../ui/views/ClosableView';
import { SkillList } from './SkillList';

/** The shop's list of special skills, on a screen of its own. */
export class SpecialSkillView extends ClosableView<'SpecialSkillView', UI.SPECIALSKILL_VIEW> {
  static readonly viewName = 'SpecialSkillView';
  static readonly picturesToAwait = () => [];

  private skills!: SkillList;

  protected override onCreate(): void {
    this.skills = new SkillList(this.ui.skills);
  }

  protected override initButton(): void {
    for (const row of this.skills.rows) this.addClick(row.ui.btnUpgrade, () => this.skills.upgrade(row, this.opening));
  }

  protected override onInit(): void {
    this.skills.show();
  }
}
