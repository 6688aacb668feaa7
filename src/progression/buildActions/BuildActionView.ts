/*
 * Shows pets, building actions and vehicles on three tabs and lets the player use, buy or raise
 * them. Choosing a tab sets which page is visible and then redraws; the redraw fills the cards
 * from fresh collectibles and passes the pet's part to the panel. A tap goes by the mark its card
 * was filled with: it is ignored, starts a purchase or uses the thing. Whatever changes the
 * player's state ends in another redraw, as the cards don't update by themselves.
 */
import { offerAnew } from '../../ads/reward/RewardVideoRequest';
import type { Node } from '../../engine/tree/Node';
import { ACTION_TYPE, BundleName } from '../../foundation/define/Const';
import { ItemId } from '../../foundation/define/GameDefine';
import { UI } from '../../foundation/define/UIDefine';
import { PetMgr } from '../../tables/PetMgr';
import { setSprGrey } from '../../ui/nodes/greying';
import { setLabel } from '../../ui/nodes/labels';
import { setDot, setOpen } from '../../ui/nodes/properties';
import { showEach } from '../../ui/nodes/showEach';
import { addClick } from '../../ui/nodes/touches';
import { ClosableView } from '../../ui/views/ClosableView';
import { ViewMgr } from '../../ui/views/ViewMgr';
import { cheer, jump } from '../cheer';
import { ItemMgr } from '../items/ItemMgr';
import { TiltedCard } from '../TiltedCard';
import { BuildActionMgr } from './BuildActionMgr';
import { actionCards, type Collectible, petCards, vehicleCards } from './collectibles';
import { PetPanel } from './PetPanel';

/**
 * The index sets how a card leans, and it starts from 0 again under each parent. A missing parent
 * gives an empty list.
 */
const cardsIn = (parent?: Node): TiltedCard[] => parent?.children.map((node, i) => new TiltedCard(node, i)) ?? [];

/** The collection: the player chooses his pet, his buildings' actions and his vehicle, and raises the pet. */
export class BuildActionView extends ClosableView<'BuildActionView', UI.BUILD_ACTION> {
  static override readonly bundleName = BundleName.SKIN;
  static readonly viewName = 'BuildActionView';

  private tab = ACTION_TYPE.PET;
  private tabs!: Map<ACTION_TYPE, Node>;
  /**
   * Pets and vehicles share these cards, so each filling has to overwrite all that the other tab
   * left on them.
   */
  private cards!: TiltedCard[];
  /** The cells of each row of actions. */
  private cells!: TiltedCard[][];
  private petPanel!: PetPanel;

  /**
   * Covers all three tabs, whichever one the view opens on.
   */
  static picturesToAwait(): Collectible['picture'][] {
    const actions = BuildActionMgr.inst.getGroups().flatMap(actionCards);
    return [...petCards(), ...vehicleCards(), ...actions].map(({ picture }) => picture);
  }

  protected override onCreate(): void {
    const { ui } = this;
    this.tabs = new Map([
      [ACTION_TYPE.PET, ui.tabPet],
      [ACTION_TYPE.BUILD, ui.tabBuild],
      [ACTION_TYPE.CAR, ui.tabCar],
    ]);
    this.cards = cardsIn(ui.cards);
    this.cells = ui.rows.children.map((row) => cardsIn(row.child('_cells')));
    // The constructor of a card has just tilted it by its position. In the rows of actions the
    // cells stand straight, so this has to come after they are made.
    for (const cell of this.cells.flat()) cell.face.angle = 0;
    this.petPanel = new PetPanel(ui);
  }

  protected override initButton(): void {
    for (const [tab, node] of this.tabs) addClick(node, () => this.select(tab));
    addClick(this.ui.btnLevel, () => this.onLevel());
  }

  protected override onInit(tab = ACTION_TYPE.PET): void {
    if (ViewMgr.inst.isShow(UI.BATTLE_PASS)) ViewMgr.inst.close(UI.BATTLE_PASS);
    this.select(tab);
  }

  private select(chosen: ACTION_TYPE): void {
    // Set before the redraw, because both the redraw and the filling read it to tell which things
    // to show.
    this.tab = chosen;
    offerAnew(this.ui.cardPage);
    for (const [tab, node] of this.tabs) setOpen(node, tab === chosen);
    this.ui.rowPage.active = chosen === ACTION_TYPE.BUILD;
    this.ui.cardPage.active = chosen !== ACTION_TYPE.BUILD;
    this.ui.carHint.active = chosen === ACTION_TYPE.CAR;
    this.redraw();
  }

  private redraw(): void {
    const { tab, ui } = this;
    if (tab === ACTION_TYPE.BUILD) this.showActions();
    else this.fill(this.cards, tab === ACTION_TYPE.PET ? petCards() : vehicleCards());
    this.petPanel.show(tab === ACTION_TYPE.PET);
    setLabel(ui.labPetCoin, ItemMgr.inst.getItemById(ItemId.PET_COIN));
    setDot(ui.tabPet, PetMgr.inst.hasDot());
  }

  private showActions(): void {
    const actions = BuildActionMgr.inst;
    // The row and its cells are matched by the same index, so the cells must stay in the order of
    // the row nodes.
    showEach(this.ui.rows.children, actions.getGroups(), (row, group, i) => {
      setLabel(row.child('_title'), actions.getGroupName(group));
      this.fill(this.cells[i] ?? [], actionCards(group));
    });
  }

  private fill(cards: readonly TiltedCard[], things: readonly Collectible[]): void {
    showEach(cards, things, (card, thing) => {
      card.showLook(thing.name, thing.picture);
      card.showState(thing);
      setDot(card.face, Boolean(thing.hasDot));
      // The handler keeps the thing as it was at this filling, and the tap is judged by that mark.
      const tapped = (): void => this.onCard(card, thing);
      const isAction = this.tab === ACTION_TYPE.BUILD;
      // Passing false matters too: it takes the grey off a cell whose action has been found since.
      setSprGrey(card.face.child('_stand') as Node, isAction && thing.mark === 'hidden');
      if (isAction) this.addClick(card.node, tapped);
      else addClick(card.node, tapped);
    });
  }

  private onCard(card: TiltedCard, thing: Collectible): void {
    // A worn thing is already in use, and a hidden one can't be had yet.
    if (thing.mark === 'worn' || thing.mark === 'hidden') return;
    if (thing.mark === 'video') return this.buy(card, thing);
    thing.use();
    this.redraw();
    jump(card.face);
  }

  private buy(card: TiltedCard, thing: Collectible): void {
    // Remembered from the moment of the tap, since the player may have changed tabs by the time
    // the result is shown.
    const { tab } = this;
    const show = (): boolean => {
      this.redraw();
      // On another tab the card shows something else.
      const isSeen = tab === this.tab;
      cheer(isSeen ? card.face : undefined);
      return isSeen;
    };
    this.opening.purchase(card.node, () => thing.own?.(), show);
  }

  private onLevel(): void {
    // A refusal leaves nothing to redraw, and the panel has already told the player if the level
    // couldn't be bought.
    if (!this.petPanel.raise()) return;
    this.redraw();
    cheer(this.ui.petStand);
  }
}
