import { BundleName } from '../../foundation/define/Const';
import { Lg } from '../../foundation/define/Language';
import type { UI } from '../../foundation/define/UIDefine';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { fmt } from '../../foundation/utils/texts';
import { setLabel } from '../../shell/nodes/labels';
import { clearSprite } from '../../shell/nodes/pictures';
import { SkillMgr } from '../../tables/SkillMgr';
import { OfferDialog } from './OfferDialog';
import { paintButton } from './shopCards';

/** Tells what a skill does, and offers one use of it for a video. */
export class UseSkillView extends OfferDialog<'UseSkillView', UI.USE_SKILL> {
  static override readonly bundleName = BundleName.GAME_UI;
  static readonly viewName = 'UseSkillView';

  protected override onInit(skillId: number): void {
    paintButton(this.ui.btnVideo, 'green');
    const { labTitle, labDes, icon } = this.ui;
    const row = SkillMgr.inst.getCfgById(skillId);
    if (!row) return this.close();
    const words = Lg.USE_SKILL[row.group_id];
    setLabel(labTitle, words?.NAME);
    setLabel(labDes, words && fmt(words.EFFECT, row.param1));
    clearSprite(icon);
    LoadMgr.inst.setSprite(icon, BundleName.REMOTE, `useSkillIcon/${row.group_id}`);
  }
}
