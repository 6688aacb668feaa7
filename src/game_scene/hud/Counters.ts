/*
 * Keeps the player's numbers in the HUD up to date, frame by frame. Which plates are seen depends
 * on whether he plays a ghost: coins are written either way, and beside them either the energy or
 * the ghost's health.
 */
import { Lg } from '../../foundation/define/Language';
import { numfmt } from '../../foundation/utils/numbers';
import { fmt } from '../../foundation/utils/texts';
import { setProgress } from '../../ui/nodes/parts';
import type { Binding } from '../../ui/views/binding';
import type { PlayedGhost } from '../playedThings';
import { ScenePart } from '../ScenePart';
import { COUNTER_ROOM, onChange, writeDigits } from './showing';

const HEALTH_ROOM = 200;

/** The player's coins and energy. As a ghost he has its coins, and its health. */
export class Counters extends ScenePart {
  ui!: Binding<'Counters'>;
  private readonly showCoins = onChange((coins: number) => writeDigits(this.ui.labCoin, coins, COUNTER_ROOM));
  private readonly showEnergy = onChange((energy: number) => writeDigits(this.ui.labStamina, energy, COUNTER_ROOM));
  /**
   * No real health is -1, so the first values always differ and are written.
   */
  private hp = -1;
  private maxHp = -1;

  override onLoad(): void {
    this.ui = this.scene.mount('Counters');
    this.scene.plates.top.push(this.ui.imgCoin, this.ui.imgStamina);
    // Other parts of the scene can find the two plates through the purse.
    Object.assign(this.scene.purse, { coin: this.ui.imgCoin, energy: this.ui.imgStamina });
  }

  /** When the player's ghost is gone, its last numbers stay. */
  override lateUpdate(): void {
    const { game, ui } = this;
    const { isHaunting, ownGhost } = game;
    ui.imgStamina.active = !isHaunting;
    ui.imgGhostHp.active = isHaunting;
    if (isHaunting && !ownGhost) return;
    this.showCoins(game.coin);
    if (ownGhost) this.refreshGhostHp(ownGhost);
    else this.showEnergy(game.energy);
  }

  private refreshGhostHp({ hp, maxHp }: PlayedGhost): void {
    // Both are compared, since a new maximum changes the text and the bar even if the health
    // stays.
    if (hp === this.hp && maxHp === this.maxHp) return;
    this.hp = hp;
    this.maxHp = maxHp;
    // Rounded up, so that a ghost with 0.4 left does not read as 0. The bar below takes the exact
    // share.
    writeDigits(this.ui.labGhostHp, fmt(Lg.GAME.LAB_PRO, numfmt(Math.ceil(hp)), numfmt(maxHp)), HEALTH_ROOM, 0.9);
    setProgress(this.ui.pro, hp / maxHp);
  }
}
