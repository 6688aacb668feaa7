import { ProgressBar } from '../../engine/picture/ProgressBar';
import { Lg } from '../../foundation/define/Language';
import { numfmt } from '../../foundation/utils/numbers';
import { fmt } from '../../foundation/utils/texts';
import type { Ghost } from '../../offline/actors/ghosts/Ghost';
import { OfflinePart } from '../../offline_scene/map/OfflinePart';
import type { Binding } from '../../shell/views/binding';
import { COUNTER_ROOM, onChange, writeDigits } from './showing';

const HEALTH_ROOM = 200;

/** The player's coins and energy. As a ghost he has its coins, and its health. */
export class Counters extends OfflinePart {
  ui!: Binding<'Counters'>;
  private readonly showCoins = onChange((coins: number) => writeDigits(this.ui.labCoin, coins, COUNTER_ROOM));
  private readonly showEnergy = onChange((energy: number) => writeDigits(this.ui.labStamina, energy, COUNTER_ROOM));
  private hp = -1;
  private maxHp = -1;

  override onLoad(): void {
    this.ui = this.scene.mount('Counters');
  }

  /** When the player's ghost is gone, its last numbers stay. */
  override lateUpdate(): void {
    const { mine, mineGhost, myGhostIndex } = this.map;
    this.ui.imgStamina.active = !myGhostIndex;
    this.ui.imgGhostHp.active = myGhostIndex !== 0;
    if (mineGhost) {
      this.showCoins(Math.floor(mineGhost.exp));
      this.refreshGhostHp(mineGhost);
    } else if (mine) {
      this.showCoins(Math.floor(mine.coin));
      this.showEnergy(Math.floor(mine.energy));
    }
  }

  private refreshGhostHp({ hp, maxHp }: Ghost): void {
    if (hp === this.hp && maxHp === this.maxHp) return;
    this.hp = hp;
    this.maxHp = maxHp;
    writeDigits(this.ui.labGhostHp, fmt(Lg.GAME.LAB_PRO, numfmt(Math.ceil(hp)), numfmt(maxHp)), HEALTH_ROOM, 0.9);
    const bar = this.ui.pro.get(ProgressBar);
    if (bar) bar.progress = hp / maxHp;
  }
}
