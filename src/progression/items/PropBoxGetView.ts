import { ACTION_TYPE, BundleName } from '../../foundation/define/Const';
import { ItemId } from '../../foundation/define/GameDefine';
import { UI } from '../../foundation/define/UIDefine';
import type { GrantedItem } from '../../foundation/define/ViewParams';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { setLabel } from '../../ui/nodes/labels';
import { clearSprite, showFitted } from '../../ui/nodes/pictures';
import { AskingView } from '../../ui/views/AskingView';
import { ViewMgr } from '../../ui/views/ViewMgr';
import { ItemMgr, VEHICLE } from './ItemMgr';

/** Shows the first thing that came out of a gift, and the way to where it is used. The player has it already. */
export class PropBoxGetView extends AskingView<'PropBoxGetView', UI.PROP_BOX_GET> {
  static override readonly bundleName = BundleName.BATTLE_PASS;
  static readonly viewName = 'PropBoxGetView';
  static readonly picturesToAwait = () => [];

  private tab?: ACTION_TYPE;

  protected override initButton(): void {
    this.addClick(this.ui.btnGo, this.onGo);
  }

  protected override onInit([first]: readonly GrantedItem[], closed?: () => void): void {
    const [id = 0, type] = first?.item ?? [];
    const use = useOf(id, type);
    this.tab = use?.tab;
    this.answered = closed;
    const count = first?.value ?? 0;
    setLabel(this.ui.labCount, count > 1 ? `x${count}` : '');
    showFitted(this.ui.imgIcon, BundleName.REMOTE, ItemMgr.inst.getIconById(id));
    clearSprite(this.ui.imgTip);
    if (use) LoadMgr.inst.setSprite(this.ui.imgTip, BundleName.BATTLE_PASS, `images/type/${use.tip}`);
  }

  private onGo(): void {
    const { tab } = this;
    this.onClose();
    if (tab) ViewMgr.inst.show(UI.BUILD_ACTION, tab);
  }
}

/** Where in the collection an item is of use, and the picture that says so. */
function useOf(id: number, type: number | undefined): { tab: ACTION_TYPE; tip: number } | undefined {
  if (id === ItemId.PET_COIN) return { tab: ACTION_TYPE.PET, tip: id };
  return type === VEHICLE ? { tab: ACTION_TYPE.CAR, tip: type } : undefined;
}
