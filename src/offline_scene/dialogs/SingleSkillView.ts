import type { Node } from '../../engine/tree/Node';
import { BundleName } from '../../foundation/define/Const';
import type { UI } from '../../foundation/define/UIDefine';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { GameDialog } from '../../game_scene/dialogs/GameDialog';
import { MapMgr } from '../../offline/map/MapMgr';
import { offerWaveSkills } from '../../offline/orders/choices';
import { CompUtils } from '../../shell/nodes/CompUtils';
import type { SingleSkillConfig } from '../../tables/SingleSkillMgr';

/** Before a big wave: a free card, or a stronger one for a video. The game waits for as long as this is open. */
export class SingleSkillView extends GameDialog<'game/SingleSkillView', UI.SINGLE_SKILL> {
  static readonly bundleName = BundleName.GAME;
  static readonly viewName = 'game/SingleSkillView';

  private readonly map = MapMgr.inst;

  /** While the first waves are fought, so that no card is blank. Their pictures share a page. */
  static preload(): void {
    LoadMgr.inst.preloadPictures(SingleSkillView.bundleName, SingleSkillView.viewName, 'prefab', () => {});
    LoadMgr.inst.preloadPictures(BundleName.GAME, 'singleSkill/icon_1', 'frame', () => {});
  }

  protected override onCreate(): void {
    this.updateVideoIcon(this.ui.btnVideo);
  }

  protected override onInit(): void {
    const { ui, opening } = this;
    const offer = offerWaveSkills(this.map);
    if (!offer) return this.close();
    showCard(offer.free, ui.icon1, ui.labName1, ui.labDes1);
    showCard(offer.forVideo, ui.icon2, ui.labName2, ui.labDes2);
    const take = (card: SingleSkillConfig): void => opening.answer(() => offer.take(card));
    this.addClick(ui.btnNormal, () => take(offer.free));
    this.addClick(ui.btnVideo, () => opening.video(ui.btnVideo, () => take(offer.forVideo)));
  }

  /** It may also be closed without a card, and nobody else would let the game go on. */
  protected override onClosed(): void {
    super.onClosed();
    this.map.setPause('waveSkill', false);
  }
}

function showCard(card: SingleSkillConfig, icon: Node, name: Node, effect: Node): void {
  LoadMgr.inst.setSprite(icon, BundleName.GAME, `singleSkill/icon_${card.groupid}`);
  CompUtils.setLabel(name, card.name);
  CompUtils.setLabel(effect, card.des.replaceAll('，', '\n'));
}
