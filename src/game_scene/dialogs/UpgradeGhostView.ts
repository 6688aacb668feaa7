/*
 * Sells a ghost its next level and its skills, one card for each entry of the ghost's shop data. A
 * card, its bound nodes and its entry share one index, so a tap on a card finds what to buy by its
 * place. The data is fetched again on each redraw, which the inherited purse check triggers when
 * the dialog is shown, when the purse changes and after a purchase. Buying goes through the
 * inherited order lock, and the news of a purchase frees it while the shop stays open.
 */
import type { Node } from '../../engine/tree/Node';
import { BundleName } from '../../foundation/define/Const';
import { GhostUpgardeType, PRODCUT } from '../../foundation/define/GameDefine';
import { Lg } from '../../foundation/define/Language';
import type { UI } from '../../foundation/define/UIDefine';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { setBtnDot } from '../../foundation/utils/nodes';
import { numfmt } from '../../foundation/utils/numbers';
import { fmt } from '../../foundation/utils/texts';
import { GhostMgr, type GhostUpgradeItem } from '../../tables/GhostMgr';
import { setLabel } from '../../ui/nodes/labels';
import { type Binding, bind } from '../../ui/views/binding';
import { ShopDialog } from './ShopDialog';
import { markLacking, paintButton, showPrice } from './shopCards';

type Item = Binding<'UpgradeGhostView'>;
/**
 * Narrowed to skills, so that id, config and unlock can be taken apart without another check.
 */
type SkillEntry = Extract<GhostUpgradeItem, { type: GhostUpgardeType.skill }>;

/** The columns of a ghost's level that the first card compares, by the number in their nodes' names. */
const ATTRIBUTES = [
  [1, 'max_hp'],
  [2, 'attack_exp'],
  [3, 'time_exp'],
] as const;

/** The shop of a player who is a ghost: its next level and its three skills. */
export class UpgradeGhostView extends ShopDialog<'UpgradeGhostView', UI.UPGRADE_GHOST_VIEW> {
  static readonly viewName = 'UpgradeGhostView';

  private items: Item[] = [];
  private _data: GhostUpgradeItem[] = [];

  protected override onCreate(): void {
    this.items = this.ui.content.children.map(bind<'UpgradeGhostView'>);
  }

  protected override initButton(): void {
    // Bound to the index and not to an entry, since the entries are replaced on each redraw.
    for (const [i, item] of this.items.entries()) this.addClick(item.btnUp, () => this.buy(i));
  }

  protected override initEvent(): void {
    super.initEvent();
    // Unlike a dialog that closes after its purchase, this one unlocks the next order and redraws.
    this.game.on('ghostBought', this.goOnSelling, this);
  }

  protected updateShow(): void {
    this._data = GhostMgr.inst.getGhostSkillData();
    for (const [i, card] of this.ui.content.children.entries()) {
      const [item, entry] = [this.items[i], this._data[i]];
      // There may be fewer entries than cards, and the cards left over are hidden.
      card.active = entry !== undefined;
      if (!item || !entry) continue;
      const isSkill = entry.type === GhostUpgardeType.skill;
      item.labContent.active = isSkill;
      item.groupLevel.active = !isSkill;
      if (isSkill) this.showSkill(item, entry);
      else this.showLevel(item, this.game.ownGhost?.lv ?? 1);
    }
  }

  private showLevel(item: Item, level: number): void {
    const now = this.game.ghostLevel(level);
    // Undefined at the highest level, and the rest of the card depends on it. At level 3 with a
    // row for level 4, the title names level 4 and the arrows show; without that row the title
    // names level 3 and they don't.
    const next = this.game.ghostLevel(level + 1);
    showIcon(item.imgIcon, 'skillIcon/ghostUpgadeIcon');
    setLabel(item.labName, next ? fmt(Lg.GHOST_SHOP.NEXT_LEVEL, level + 1) : fmt(Lg.GHOST_SHOP.LEVEL, level));
    for (const [n, column] of ATTRIBUTES) {
      setLabel(item[`labAttr${n}`], numfmt(now?.[column] ?? 0));
      // A next value that is missing or zero leaves the label empty.
      setLabel(item[`labAttrNext${n}`], next?.[column] ? numfmt(next[column]) : '');
      item[`imgArrow${n}`].active = next !== undefined;
    }
    // The price of rising stands in the row of the current level, not in that of the next one.
    const price = now?.level_exp ?? 0;
    this.showOffer(item, price, next ? '' : Lg.GHOST_SHOP.FULL_LEVEL, numfmt);
    // The dot needs both a next level and enough coins: at a price of 50, a purse of 50 gets it
    // and one of 49 doesn't.
    setBtnDot(item.btnUp, next !== undefined && price <= this.purse.coin);
  }

  private showSkill(item: Item, { id, config, unlock }: SkillEntry): void {
    showIcon(item.imgIcon, config.icon);
    setLabel(item.labName, Lg.GHOST_SHOP.SKILL_NAME[id]);
    setLabel(item.labContent, config.content);
    this.showOffer(item, config.cost, unlock ? Lg.GHOST_SHOP.BOUGHT : '', String);
  }

  /** Where nothing is left to buy, `soldOut` stands in the button's place. */
  private showOffer(item: Item, price: number, soldOut: string, written: (price: number) => string): void {
    // An empty text means that the offer still stands, so exactly one of the button and the tip is
    // active.
    item.btnUp.active = !soldOut;
    item.labBtnTip.active = Boolean(soldOut);
    setLabel(item.labBtnTip, soldOut);
    const costs = [{ type: PRODCUT.GOLD, num: price }];
    showPrice(item.Layout, costs, written);
    markLacking(item.Layout, costs, this.purse);
    paintButton(item.btnUp, price <= this.purse.coin ? 'orange' : 'grey');
  }

  private buy(index: number): void {
    const entry = this._data[index];
    const { game } = this;
    // What isn't a skill is the ghost's level. The game's boolean tells the order lock whether the
    // order was accepted.
    this.order(() => (entry?.type === GhostUpgardeType.skill ? game.learnGhostSkill(entry.id) : game.raiseGhost()));
  }
}

function showIcon(node: Node, path: string): void {
  LoadMgr.inst.setSprite(node, BundleName.GAME, path);
}
