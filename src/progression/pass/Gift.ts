import type { Node } from '../../engine/tree/Node';
import { BundleName } from '../../foundation/define/Const';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { DataMgr } from '../../foundation/save/DataMgr';
import { setSprGrey } from '../../ui/nodes/greying';
import { setLabel } from '../../ui/nodes/labels';
import { clearSprite, updateVideoIcon } from '../../ui/nodes/pictures';
import { bind } from '../../ui/views/binding';
import { Claim } from '../DailyTasks';
import { ItemMgr } from '../items/ItemMgr';
import { BattlePassMgr, type PassGiftConfig } from './BattlePassMgr';

/** Not reached, ready to be taken, taken. */
export type GiftLook = 'lock' | 'finish' | 'get';

/** One of the two gifts of a level: the normal one at the left of the road, or the special one at its right. */
export class Gift {
  constructor(
    readonly level: PassGiftConfig,
    readonly isSpecial: boolean,
  ) {}

  /** 0 where the level has no such gift. */
  get drop(): number {
    return this.isSpecial ? this.level.drop_special : this.level.drop_normal;
  }

  get look(): GiftLook {
    const pass = BattlePassMgr.inst;
    const { id } = this.level;
    if (!this.drop || !pass.isReached(id)) return 'lock';
    return (this.isSpecial ? pass.hasGiftIsGetSpecial(id) : pass.hasGiftIsGetNormal(id)) ? 'get' : 'finish';
  }

  /** Whether all gifts before it on its side have been taken. */
  get isNext(): boolean {
    const pass = BattlePassMgr.inst;
    return this.level.id === (this.isSpecial ? pass.getOffSpecialGetId() : pass.getOffNormalGetId());
  }

  /** Notes it as taken. False if it was before: then nothing is to be paid. */
  claim(): boolean {
    const pass = BattlePassMgr.inst;
    const { id } = this.level;
    return (this.isSpecial ? pass.getGiftRewardSpecial(id) : pass.getGiftRewardNormal(id)) === Claim.DONE;
  }

  /** For what it holds. Another device may have taken it too, while one was offline. */
  payOnce(pay: () => void): void {
    DataMgr.inst.payOnce(`gift ${this.level.id}${this.isSpecial ? ' special' : ''}`, pay);
  }

  /** Its cell in the item that shows its level. */
  cellIn(item: Node): Node {
    return bind<'BattlePassView'>(item)[this.isSpecial ? 'btnSpecial' : 'btnNormal'];
  }

  draw(cell: Node): void {
    const { drop, look, level, isSpecial } = this;
    const ui = bind<'BattlePassView'>(cell);
    cell.active = !isSpecial || drop !== 0;

    const icon = isSpecial ? level.icon_special : level.icon_normal;
    clearSprite(ui.imgIcon);
    if (icon) LoadMgr.inst.setSprite(ui.imgIcon, BundleName.REMOTE, `itemIcon/${icon}`);
    const rolled = ItemMgr.inst.getDropInfoById(drop);
    if (rolled || !drop) setLabel(ui.labCount, rolled?.[1]);

    setSprGrey(ui.imgBox, look === 'lock');
    ui.imgLock.active = look === 'lock';
    ui.imgGlow.active = look === 'finish';
    ui.imgTick.active = look === 'get';
    if (!isSpecial) return;
    ui.imgVideo.active = look !== 'get';
    updateVideoIcon(ui.imgVideo);
  }
}
