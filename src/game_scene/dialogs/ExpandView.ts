/*
 * Shows what the next cell of fog costs and passes the player's yes to whoever opened the dialog.
 * The opener's callback is kept at opening, and the inherited purse check redraws the price and
 * the button whenever coins or energy change. A tap goes through the inherited order lock and
 * calls back with true only if the game says the price can be paid.
 */
import { PRODCUT } from '../../foundation/define/GameDefine';
import type { UI } from '../../foundation/define/UIDefine';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { shortfall } from '../../tables/costs';
import { setLabel } from '../../ui/nodes/labels';
import type { Answered } from './OfferDialog';
import { ShopDialog } from './ShopDialog';
import { paintButton } from './shopCards';

/** Names the price of the next cell of fog. It only says yes: its opener charges and digs. */
export class ExpandView extends ShopDialog<'game/ExpandView', UI.EXPAND> {
  static readonly viewName = 'game/ExpandView';

  private _callback!: Answered;

  protected override initButton(): void {
    this.addClick(this.ui.btnExpand, this.onExpand);
  }

  protected override onInit(callback: Answered): void {
    this._callback = callback;
    if (!this.game.fogPrice) LogUtils.error('can not find unlock config');
  }

  protected updateShow(): void {
    const { ui } = this;
    const price = this.game.fogPrice;
    const currencies = [
      [PRODCUT.GOLD, ui.imgCoin, ui.labCoinNum],
      [PRODCUT.ENERGY, ui.imgLightning, ui.labLightningNum],
    ] as const;
    for (const [type, sign, amount] of currencies) {
      const cost = price?.find((each) => each.type === type);
      // A currency missing from the price hides its sign: a price in gold alone shows the coin and
      // no lightning.
      sign.active = cost !== undefined;
      setLabel(amount, cost?.num);
    }
    paintButton(ui.btnExpand, price && !shortfall(this.purse, price) ? 'orange' : 'grey');
  }

  private onExpand(): void {
    this.order(() => {
      // False makes the inherited order play the refusal sound and free the lock for another tap.
      const canPay = this.game.canPayForFog();
      if (canPay) this.opening.answer(() => this._callback(true));
      return canPay;
    });
  }
}
