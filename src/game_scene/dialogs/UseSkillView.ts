/*
 * Fills the card of one skill from its table row and leaves the video button, the answer and the
 * callback to the inherited offer. Opening also notes whether the skill depends on a door. If it
 * does, each frame checks that the player still has one, and otherwise tells him why and closes,
 * which counts as declined.
 */
import { videoShow } from '../../ads/VideoShow';
import { BundleName } from '../../foundation/define/Const';
import { BUILD, SkillGroup } from '../../foundation/define/GameDefine';
import { Lg } from '../../foundation/define/Language';
import type { UI } from '../../foundation/define/UIDefine';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { fmt } from '../../foundation/utils/texts';
import { SkillMgr } from '../../tables/SkillMgr';
import { setLabel } from '../../ui/nodes/labels';
import { clearSprite } from '../../ui/nodes/pictures';
import { FlashTextMgr } from '../../ui/toasts/FlashTextMgr';
import type { PlayedBuilding } from '../playedThings';
import { OfferDialog } from './OfferDialog';
import { paintButton } from './shopCards';

/** Tells what a skill does, and offers one use of it for a video. */
export class UseSkillView extends OfferDialog<'UseSkillView', UI.USE_SKILL> {
  static override readonly bundleName = BundleName.GAME_UI;
  static readonly viewName = 'UseSkillView';

  private needsDoor = false;

  /** The player's last door may fall behind the offer. Who is watching the video by then is told afterwards. */
  override update(dt: number): void {
    super.update(dt);
    // The cheap checks come first, so the buildings are searched only for a skill that needs a
    // door, and not while a video is on.
    if (this.isClosed() || !this.needsDoor || videoShow.isOn || !this.hasLostDoor) return;
    FlashTextMgr.toast(Lg.BUILD.NO_DOOR_LEFT);
    this.close();
  }

  protected override onInit(skillId: number): void {
    this.needsDoor = skillId === SkillGroup.SNOW;
    paintButton(this.ui.btnVideo, 'green');
    const { labTitle, labDes, icon } = this.ui;
    const row = SkillMgr.inst.getCfgById(skillId);
    // Closing unanswered still declines the offer, so a game that waits for the answer isn't left
    // hanging.
    if (!row) return this.close();
    const words = Lg.USE_SKILL[row.group_id];
    setLabel(labTitle, words?.NAME);
    setLabel(labDes, words && fmt(words.EFFECT, row.param1));
    // Emptied first, so that an earlier skill's picture doesn't stand beside the new words until
    // its own arrives.
    clearSprite(icon);
    LoadMgr.inst.setSprite(icon, BundleName.REMOTE, `useSkillIcon/${row.group_id}`);
  }

  private get hasLostDoor(): boolean {
    const { game } = this;
    const isOwnDoor = (each: PlayedBuilding): boolean =>
      each.config.group_id === BUILD.DOOR && !each.isKilled && game.isInOwnRoom(each);
    // Without a room of his own the player has lost no door, so this is false. Otherwise one door
    // in his room that isn't killed is enough.
    return game.ownRoom !== undefined && !game.buildings.some(isOwnDoor);
  }
}
