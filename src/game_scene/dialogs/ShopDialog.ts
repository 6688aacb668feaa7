import { Mp3Key } from '../../foundation/define/Const';
import type { UI } from '../../foundation/define/UIDefine';
import type { Purse } from '../../tables/costs';
import { AudioMgr } from '../../ui/audio/AudioMgr';
import type { PrefabName } from '../../ui/views/binding';
import { COUNTER_ROOM, writeDigits } from '../hud/showing';
import type { PlayedBuilding } from '../playedThings';
import { GameDialog } from './GameDialog';

/** An order may be lost with the line. */
const SECONDS_TO_ANSWER = 3;

/**
 * A dialog in which the player spends while the game goes on. It darkens the HUD, so it shows his purse itself, and its
 * buttons light up as soon as he has earned their price.
 */
export abstract class ShopDialog<Name extends PrefabName, Key extends UI> extends GameDialog<Name, Key> {
  /** What the counters show. A ghost has only coins. */
  protected readonly purse: Purse = { coin: 0, energy: 0 };
  /** Whoever has opened it knows what he wants, and a practised hand is quick. */
  protected override readonly secondsToLook = 0;
  /** An order is on its way. A second tap would buy the same again. */
  private awaitsNews = false;
  private secondsWaited = 0;

  override update(dt: number): void {
    super.update(dt);
    if (this.isClosed()) return;
    this.secondsWaited += dt;
    if (this.secondsWaited > SECONDS_TO_ANSWER) this.awaitsNews = false;
    if (this.game.coin !== this.purse.coin || this.game.energy !== this.purse.energy) this.showPurse();
  }

  /** Fills in what may have changed since the dialog opened. */
  protected abstract updateShow(): void;

  protected override initEvent(): void {
    super.initEvent();
    this.game.on('roomLost', this.close, this);
    // Its cell shows the player that he has been heard, and the dialog would cover it.
    this.game.on('ordered', this.close, this);
    this.game.on('orderRefused', () => (this.awaitsNews = false), this);
  }

  protected override onShown(): void {
    super.onShown();
    this.showPurse();
  }

  protected override onClosed(): void {
    this.awaitsNews = false;
  }

  /** The news that answer an order come while it is given, or some frames later. */
  protected order(give: () => boolean): void {
    if (this.awaitsNews) return;
    this.awaitsNews = true;
    this.secondsWaited = 0;
    if (give()) return;
    this.awaitsNews = false;
    AudioMgr.inst.playEffect(Mp3Key.REFUSE);
  }

  /** For the news of what may have been ordered here. False when it came about otherwise. */
  protected closeOver(bought: PlayedBuilding): boolean {
    if (!this.awaitsNews) return false;
    this.close();
    this.game.offerMore(bought);
    return true;
  }

  /** After a purchase in a shop that stays open: the next order may come. */
  protected goOnSelling(): void {
    this.awaitsNews = false;
    this.showPurse();
  }

  private showPurse(): void {
    const { purse, game } = this;
    const { labCoin, labStamina } = this.entries;
    purse.coin = game.coin;
    purse.energy = game.energy;
    if (labCoin) writeDigits(labCoin, purse.coin, COUNTER_ROOM);
    if (labStamina) writeDigits(labStamina, purse.energy, COUNTER_ROOM);
    this.updateShow();
  }
}
