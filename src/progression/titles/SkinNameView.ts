/*
 * Shows one page of titles at a time and lets the player act on them. Choosing a tab loads that
 * page's ids, and drawing turns them into rows and fills the shelves. A button handler changes the
 * record in SkinNameMgr and then draws again, so what is on screen comes from that record. The
 * shelves have to be collected before the buttons are bound, because binding loops over them.
 */
import { offerAnew } from '../../ads/reward/RewardVideoRequest';
import { ScrollView } from '../../engine/layout/ScrollView';
import type { Node } from '../../engine/tree/Node';
import { BundleName, SKIN_NAME_TYPE } from '../../foundation/define/Const';
import { Lg } from '../../foundation/define/Language';
import type { UI } from '../../foundation/define/UIDefine';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { Utils } from '../../foundation/utils/Utils';
import { DropIn } from '../../ui/motions/DropIn';
import { setLabel } from '../../ui/nodes/labels';
import { setDot, setOpen } from '../../ui/nodes/properties';
import { reddotJump, reddotStopJump } from '../../ui/nodes/pulses';
import { showEach } from '../../ui/nodes/showEach';
import { ClosableView } from '../../ui/views/ClosableView';
import { type Slot, slotsOf } from '../../ui/views/slots';
import { cheer } from '../cheer';
import { NO_TITLE, type PeakednessConfig, SkinNameMgr } from './SkinNameMgr';

type Shelf = Slot<'ui/skin/SkinNameView'>;

const TABS = [
  ['btnNightmare', SKIN_NAME_TYPE.E_MENG],
  ['btnHell', SKIN_NAME_TYPE.DI_YU],
] as const;
const ACTIONS = {
  claim: { caption: Lg.SKIN_NAME.BTN.GET, colour: 'orange' },
  wear: { caption: Lg.SKIN_NAME.BTN.USE, colour: 'red' },
  takeOff: { caption: Lg.SKIN_NAME.BTN.REMOVE, colour: 'green' },
};

/** The titles on their shelves, a page for each difficulty. Here they are claimed, worn and taken off. */
export class SkinNameView extends ClosableView<'ui/skin/SkinNameView', UI.SKIN_NAME> {
  static override readonly bundleName = BundleName.SKIN;
  static readonly viewName = 'ui/skin/SkinNameView';
  static readonly picturesToAwait = () => [];

  private shelves: readonly Shelf[] = [];
  /**
   * Runs parallel to the shelves: the title on shelf i has the id at index i.
   */
  private ids: readonly number[] = [];

  protected override onCreate(): void {
    this.shelves = slotsOf(this.ui.content);
  }

  protected override initButton(): void {
    for (const [name, page] of TABS) this.addClick(this.ui[name], () => this.showPage(page));
    for (const [i, { ui }] of this.shelves.entries()) {
      // The id is looked up at the moment of the click, so one binding per shelf serves both
      // pages.
      this.addClick(ui.btnAction, () => this.act(this.ids[i] ?? NO_TITLE, ui.plate));
      this.addClick(ui.btnHint, () => this.buyHint(this.ids[i] ?? NO_TITLE, ui.btnHint));
      this.updateVideoIcon(ui.btnHint);
    }
  }

  protected override onInit(page = SKIN_NAME_TYPE.E_MENG): void {
    this.showPage(page);
  }

  private showPage(chosen: SKIN_NAME_TYPE): void {
    for (const [name, page] of TABS) setOpen(this.ui[name], page === chosen);
    this.ids = SkinNameMgr.inst.getIds(chosen);
    offerAnew(this.ui.content);
    this.draw();
    this.ui.window.get(ScrollView)?.scrollToTop();
    this.ui.content.get(DropIn)?.play();
  }

  /**
   * Draws all shelves and not just the one pressed, because putting on a title also changes the
   * shelf of the one worn before.
   */
  private draw(): void {
    for (const [name, page] of TABS) setDot(this.ui[name], SkinNameMgr.inst.hasDot(page));
    const titles = this.ids.map((id) => SkinNameMgr.inst.getCfgById(id));
    showEach(this.shelves, titles, drawTitle);
  }

  private act(id: number, plate: Node): void {
    const titles = SkinNameMgr.inst;
    if (titles.hasUnlockById(id)) {
      // One id is stored as worn, so with 5 worn, pressing 5 stores NO_TITLE, while pressing 7
      // replaces 5 without taking it off first.
      titles.useSkin(titles.getUseSkin() === id ? NO_TITLE : id);
    } else {
      titles.addUnlockById(id);
      cheer(plate);
    }
    this.draw();
  }

  private buyHint(id: number, button: Node): void {
    this.opening.purchase(
      button,
      () => SkinNameMgr.inst.setClick(id, 1),
      () => this.draw(),
    );
  }
}

function drawTitle({ ui }: Shelf, title: PeakednessConfig): void {
  const titles = SkinNameMgr.inst;
  const isClaimed = titles.hasUnlockById(title.id);
  const isClaimable = !isClaimed && titles.canUnlockById(title.id);
  // A title is claimed, claimable or locked, exactly one of the three. Claimed is tested first,
  // since a claimed title may still be on record as claimable.
  const isLocked = !isClaimed && !isClaimable;
  const isWorn = isClaimed && titles.getUseSkin() === title.id;
  const hasHint = Boolean(title.told || titles.getClick(title.id));

  LoadMgr.inst.setSprite(ui.imgPlate, BundleName.REMOTE, `skinName/${title.type}`);
  // Shelves are used again for other titles, so a title without an offset has to reset the height
  // that the last one left.
  ui.imgPlate.y = title.y || 0;
  setLabel(ui.labName, title.name);
  setLabel(ui.labHint, Utils.fmtText(title.content));
  ui.imgLock.active = isLocked;
  ui.worn.active = ui.spotlight.active = isWorn;
  ui.hint.active = isLocked && hasHint;
  ui.secret.active = isLocked && !hasHint;

  // Claiming comes before the other two. A locked title falls through to the wear look, which
  // doesn't show because its button is off.
  const { caption, colour } = isClaimable ? ACTIONS.claim : isWorn ? ACTIONS.takeOff : ACTIONS.wear;
  ui.btnAction.active = !isLocked;
  setLabel(ui.labAction, caption);
  LoadMgr.inst.setSprite(ui.btnAction, BundleName.COMMON, `button/${colour}`);
  ui.sparkles.active = ui.imgDot.active = isClaimable;
  // Stopped on each draw, so that a title just claimed doesn't leave its dot jumping.
  reddotStopJump(ui.imgDot, 0);
  if (isClaimable) reddotJump(ui.imgDot);
}
