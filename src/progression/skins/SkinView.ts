/*
 * Shows one tab of skins at a time as cards, draws the skin in use apart from them, and turns taps
 * into wearing, buying or a refusal. Choosing a tab fills `skins`, and a position in it is also
 * the position of the card, which is how a tap finds its skin. `selectTab` sets `tab`, `skins` and
 * `tapped` together and must run before cards are drawn or tapped; `onInit` sees to that. What the
 * player has lies in SkinMgr, so after a change the cards are drawn again from there.
 */
import { offerAnew } from '../../ads/reward/RewardVideoRequest';
import { ScrollView } from '../../engine/layout/ScrollView';
import type { Node } from '../../engine/tree/Node';
import { BundleName, EGG_SKIN, SKIN_TYPE } from '../../foundation/define/Const';
import { SHOP_FIND, type SkinId, SkinUnlockType, UNLOCK_FIND_CLICK_INFO } from '../../foundation/define/GameDefine';
import { Lg } from '../../foundation/define/Language';
import { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { MapMgr } from '../../offline/map/MapMgr';
import { Cascade } from '../../ui/motions/Cascade';
import { Pop } from '../../ui/motions/PopIn';
import { setLabel } from '../../ui/nodes/labels';
import { showFitted } from '../../ui/nodes/pictures';
import { setOpen } from '../../ui/nodes/properties';
import { showEach } from '../../ui/nodes/showEach';
import { FlashTextMgr } from '../../ui/toasts/FlashTextMgr';
import { BaseView } from '../../ui/views/BaseView';
import { ViewMgr } from '../../ui/views/ViewMgr';
import { cheer } from '../cheer';
import { TiltedCard } from '../TiltedCard';
import { FreeADMgr } from '../tickets/FreeADMgr';
import { indexOf, type SkinConfig, unlockNumber } from './SkinConfig';
import { SkinMgr } from './SkinMgr';
import { cardStateOf, isMadeOfPieces, isOwned } from './skinCards';

type Picture = [bundle: string, path: string];

const TABS = [
  ['btnRole', SKIN_TYPE.ROLE],
  ['btnGhost', SKIN_TYPE.GHOST],
  ['btnMap', SKIN_TYPE.MAP],
] as const;

/** While the hunter mode is chosen, only so many cards take taps. */
const HUNTER_SLOTS = 15;

/** The wardrobe: every skin of sleepers, ghosts and maps, to be worn or to be had. */
export class SkinView extends BaseView<'SkinView', UI.SKIN_VIEW> {
  static override readonly bundleName = BundleName.SKIN;
  static readonly viewName = 'SkinView';

  private cards: TiltedCard[] = [];
  private tab = SKIN_TYPE.ROLE;
  /** Those of the tab, in the order of their cards. */
  private skins: SkinConfig[] = [];
  /** The sleepers that were tapped one after the other, on the way to the wardrobe's secret. */
  private tapped: SkinId[] = [];

  /**
   * Only the sleepers' pictures are listed, since `onInit` opens that tab. The method is static
   * and runs without a view, so it can't take them from `skins`.
   */
  static picturesToAwait(): Picture[] {
    return skinsOf(SKIN_TYPE.ROLE).map(pictureOf);
  }

  override onClose(): void {
    EventMgr.inst.fire(Evt.REFRESH_SKIN);
    this.close();
  }

  protected override onCreate(): void {
    this.cards = this.ui.content.children.map((node, i) => new TiltedCard(node, i));
  }

  protected override initButton(): void {
    this.addClick(this.ui.btnStory, () => ViewMgr.inst.show(UI.GHOST_STORY));
    for (const [name, type] of TABS) this.addClick(this.ui[name], () => this.selectTab(type));
    // A tap is bound to the position and not to a skin, because the tabs share the same cards;
    // `onCard` looks up the skin when the tap comes.
    for (const [i, card] of this.cards.entries()) this.addClick(card.node, () => this.onCard(card, i));
  }

  protected override initEvent(): void {
    EventMgr.inst.on(Evt.REFRESH_FREE_AD, this.showTickets, this);
  }

  protected override onInit(): void {
    this.showTickets();
    this.selectTab(SKIN_TYPE.ROLE);
  }

  private selectTab(type: SKIN_TYPE): void {
    const { content, btnStory, imgMirror } = this.ui;
    this.tab = type;
    this.skins = skinsOf(type);
    this.tapped = [];
    offerAnew(content);
    btnStory.active = type === SKIN_TYPE.GHOST;
    imgMirror.active = type !== SKIN_TYPE.MAP;
    for (const [name, each] of TABS) setOpen(this.ui[name], each === type);
    // Spent before the cards are drawn, so that they show the new levels. Both calls read `skins`,
    // and `refresh` reads `tab` too, so those are set above.
    this.spendPieces();
    this.refresh();
    for (const [i, skin] of this.skins.entries()) this.cards[i]?.showLook(skin.name, pictureOf(skin));
    content.parent?.get(ScrollView)?.scrollToTop();
    content.get(Cascade)?.play();
  }

  /** Pieces are spent here and nowhere else: one level of each skin of the tab, whenever the cards are about to change. */
  private spendPieces(): void {
    // A skin with pieces enough for three levels rises by one here, and by the next when a skin is
    // worn or a tab chosen.
    for (const skin of this.skins) if (SkinMgr.inst.raiseForPieces(skin)) cheer(this.faceOf(skin));
  }

  private refresh(): void {
    this.drawCards();
    this.drawMirror();
  }

  private drawCards(): void {
    showEach(this.cards, this.skins, (card, skin) => card.showState(cardStateOf(skin)));
  }

  private drawMirror(): void {
    const wornId = SkinMgr.inst.getUseSkinId(this.tab);
    const worn = this.skins.find((skin) => skin.id === wornId);
    // If the skin in use has no entry in this tab's list, the mirror keeps what it showed last.
    if (!worn) return;
    showFitted(this.ui.imgWorn, ...pictureOf(worn));
    setLabel(this.ui.labName, worn.name);
    setLabel(this.ui.labStory, worn.story);
  }

  private showTickets(): void {
    setLabel(this.ui.labFreeAd, FreeADMgr.inst.getFreeAdCount());
  }

  private onCard(card: TiltedCard, position: number): void {
    const skin = this.skins[position];
    // Positions count from 0: while `playsGhost` holds, 14 still takes a tap and 15 does not, on
    // whichever tab. A card without a skin is ignored too.
    if (!skin || (MapMgr.inst.traits.playsGhost && position >= HUNTER_SLOTS)) return;
    // The secret is asked before ownership, because taps on owned skins count for it as well; the
    // tap that completes it opens the secret and wears nothing.
    if (this.completesSecret(skin)) return this.revealSecret();
    if (isOwned(skin)) return this.wear(skin);
    if (isMadeOfPieces(skin)) return FlashTextMgr.toast(Lg.SKIN.PIECE_LESS);
    this.tapped = [];
    if (skin.vip) return;
    if (SkinMgr.inst.getUnlockFindById(skin.id)) return FlashTextMgr.toast(Lg.SKIN.NO_FIND);
    if (unlockNumber(skin, SkinUnlockType.FREE_AD)) return this.buy(skin);
    const show = (): boolean => {
      this.wearNew(skin);
      // On another tab nothing of that is seen.
      return this.skins.includes(skin);
    };
    this.opening.purchase(card.node, () => SkinMgr.inst.addSkinIdById(skin.id), show);
  }

  private buy(skin: SkinConfig): void {
    if (SkinMgr.inst.buyForTickets(skin)) this.wearNew(skin);
    else FlashTextMgr.toast(Lg.SKIN.TIP_FREEAD_NO);
  }

  private wearNew(skin: SkinConfig): void {
    cheer(this.faceOf(skin));
    this.wear(skin);
  }

  private wear(skin: SkinConfig): void {
    // SkinMgr takes the id, MapMgr the index from `indexOf`. The first call must come before
    // `refresh`, since cards and mirror ask SkinMgr which skin is in use.
    SkinMgr.inst.useSkinId(skin.id);
    MapMgr.inst.setMySkin(indexOf(skin));
    this.spendPieces();
    this.refresh();
    this.ui.stand.get(Pop)?.play(0);
  }

  /** None, when the tab has changed during a video. */
  private faceOf(skin: SkinConfig): Node | undefined {
    // `indexOf` gives -1 for a skin of another tab, and no card stands at -1, so the result is
    // undefined.
    return this.cards[this.skins.indexOf(skin)]?.face;
  }

  /** Notes a tap, and tells whether it was the last of the secret row. */
  private completesSecret({ id, type }: SkinConfig): boolean {
    if (type !== SKIN_TYPE.ROLE || SkinMgr.inst.hasUnlockFindById(SHOP_FIND)) return false;
    const secret: readonly number[] = UNLOCK_FIND_CLICK_INFO[SHOP_FIND];
    this.tapped = id === secret[this.tapped.length] ? [...this.tapped, id] : [id];
    return this.tapped.length === secret.length;
  }

  private revealSecret(): void {
    this.tapped = [];
    // Recorded before the dialog is shown, so the find doesn't depend on how the dialog ends;
    // `goOn` merely spends pieces and redraws.
    SkinMgr.inst.addUnlockFindById(SHOP_FIND);
    const goOn = this.opening.guard(() => {
      this.spendPieces();
      this.refresh();
    });
    ViewMgr.inst.show(UI.SKIN_EGG, EGG_SKIN.SKIN, SHOP_FIND, goOn);
    // Screens lie in the order in which they were made, and a game may have needed this one first.
    const dialog = ViewMgr.inst.getUI(UI.SKIN_EGG);
    dialog?.parent?.add(dialog);
  }
}

function skinsOf(type: SKIN_TYPE): SkinConfig[] {
  // An id without a config is dropped and the rest close up: ids 1, 2 and 3 with no config for 2
  // give skins at positions 0 and 1.
  return SkinMgr.inst.getSkinIdAll(type).flatMap((id) => SkinMgr.inst.getCfgById(id) ?? []);
}

function pictureOf({ id, type }: SkinConfig): Picture {
  return [BundleName.DIALOG, `${type === SKIN_TYPE.MAP ? 'skinMapIcon' : 'role'}/${SkinMgr.inst.getSkinRes(id)}`];
}
