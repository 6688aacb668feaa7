import { BundleName } from '../../foundation/define/Const';
import type { UI } from '../../foundation/define/UIDefine';
import { OfferDialog } from '../../game_scene/dialogs/OfferDialog';
import { BONUS_COINS, BONUS_ENERGY } from '../../offline/orders/bed';
import { setLabel } from '../../ui/nodes/labels';

/** Offers a head start when the player first lies down. The game goes on behind it. */
export class DreamStartView extends OfferDialog<'DreamStartView', UI.DREAM_START> {
  static override readonly bundleName = BundleName.GAME_UI;
  static readonly viewName = 'DreamStartView';

  protected override onCreate(): void {
    setLabel(this.ui.labCoin, `+${BONUS_COINS}`);
    setLabel(this.ui.labEnergy, `+${BONUS_ENERGY}`);
  }
}
