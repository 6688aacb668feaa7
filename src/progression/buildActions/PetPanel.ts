/*
 * Draws the pet in use with its level, effect and next cost, or the offers of the pets while none
 * is in use. Everything is read anew from the pet manager at each call; only the figure on the
 * stand is kept between calls. Raising changes the level but draws nothing, so the caller has to
 * show the panel again.
 */
import { Node } from '../../engine/tree/Node';
import { Mp3Key } from '../../foundation/define/Const';
import { ItemId } from '../../foundation/define/GameDefine';
import { Lg } from '../../foundation/define/Language';
import { Utils } from '../../foundation/utils/Utils';
import { type PetConfig, PetMgr } from '../../tables/PetMgr';
import { AudioMgr } from '../../ui/audio/AudioMgr';
import { SpineMgr } from '../../ui/effects/SpineMgr';
import { setSprGrey } from '../../ui/nodes/greying';
import { setLabel } from '../../ui/nodes/labels';
import { setDot } from '../../ui/nodes/properties';
import { showEach } from '../../ui/nodes/showEach';
import { FlashTextMgr } from '../../ui/toasts/FlashTextMgr';
import type { Binding } from '../../ui/views/binding';
import { ItemMgr } from '../items/ItemMgr';

const AT_PLAY = { skin: 'skin2', animation: 'interaction' };

/**
 * The pet in use, at play on its cushion: what it does for the player, and what its next level costs. While the cushion
 * is empty, what each pet would do on it.
 */
export class PetPanel {
  constructor(private readonly ui: Binding<'BuildActionView'>) {}

  show(isPetTab: boolean): void {
    const { ui } = this;
    const pet = petInUse();
    // At most one of the two parts is visible, and neither on another tab.
    ui.petPanel.active = isPetTab && Boolean(pet);
    ui.noPet.active = isPetTab && !pet;
    if (!isPetTab) return;
    if (!pet) return this.showOffers();
    const { row, lv, isAtTop } = pet;
    this.showFigure(row.res);
    setLabel(ui.labPetName, row.name);
    setLabel(ui.labPetLevel, Utils.fmt(Lg.PET.LV, lv));
    setLabel(ui.labEffect, effectOf(row, lv));
    setLabel(ui.labNext, row.lv_content);
    setLabel(ui.labCost, row.lv_spend);
    setLabel(ui.labLevel, isAtTop ? Lg.PET.BTN.MAX : Lg.PET.BTN.LEVEL);
    ui.labNext.active = ui.cost.active = !isAtTop;
    setSprGrey(ui.btnLevel, isAtTop);
    setDot(ui.btnLevel, !isAtTop && ItemMgr.inst.getItemById(ItemId.PET_COIN) >= row.lv_spend);
  }

  /** Whether the pet has risen. */
  raise(): boolean {
    const pet = petInUse();
    // Without a pet or at the top level it refuses silently; only a failed purchase brings the
    // toast and the sound.
    if (!pet || pet.isAtTop) return false;
    if (PetMgr.inst.buyLevel(pet.row.id)) return true;
    FlashTextMgr.toast(Lg.PET.COST_NO);
    AudioMgr.inst.playEffect(Mp3Key.REFUSE);
    return false;
  }

  private showOffers(): void {
    const pets = PetMgr.inst;
    const rows = pets.getShowList().map((id) => pets.getCfgById(id));
    showEach(this.ui.toldPets.children, rows, (slot, row) => {
      setLabel(slot.child('_name'), row.name);
      // A pet the player doesn't have yet is described at level 1.
      setLabel(slot.child('_effect'), effectOf(row, pets.getPetInfo(row.id)?.lv ?? 1));
    });
  }

  private showFigure(res: string): void {
    const { petStand } = this.ui;
    // The node is named after its resource, so a redraw for the same pet finds it here and leaves
    // the animation running.
    if (petStand.child(res)) return;
    petStand.children[0]?.destroy();
    const skeleton = SpineMgr.inst.createSpine(petStand.add(new Node(res)), res);
    skeleton.skin = AT_PLAY.skin;
    skeleton.play(AT_PLAY.animation, { loop: true });
  }
}

/**
 * Level 1 gives the initial value alone. With 10 at first and 2 for each level, level 3 gives 10 +
 * 2 * 2 = 14.
 */
const effectOf = (row: PetConfig, lv: number): string =>
  Utils.fmt(row.content, row.initial_param + (lv - 1) * row.lv_param);

/**
 * A pet without a row, or with no level or level 0, counts as none. A level above the maximum
 * still counts as the top.
 */
function petInUse() {
  const pets = PetMgr.inst;
  const id = pets.getUseSkin();
  const row = pets.getCfgById(id);
  const lv = pets.getPetInfo(id)?.lv;
  return row && lv ? { row, lv, isAtTop: lv >= row.lv_max } : undefined;
}
