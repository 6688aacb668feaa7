import { UI } from '../../foundation/define/UIDefine';
import { Singleton } from '../../foundation/Singleton';
import { ViewMgr } from '../../ui/views/ViewMgr';
import { ItemMgr } from './ItemMgr';

/** Opens gifts: gives the player what their drops hold, and shows it. */
export class PropBoxMgr extends Singleton {
  declare static readonly inst: PropBoxMgr;

  init(): void {}

  /** The items are the player's before anything shows. `done` runs when the popup closes, or at once without one. */
  showItemDrop(dropIds: readonly number[], done?: () => void): void {
    const granted = ItemMgr.inst.getDropRewardList(ItemMgr.inst.getDropInfoByIds(dropIds));
    // A popup that is open already would drop this opening, and `done` with it.
    if (!granted.length || ViewMgr.inst.isShow(UI.PROP_BOX_GET)) return done?.();
    ViewMgr.inst.show(UI.PROP_BOX_GET, granted, done);
  }
}
