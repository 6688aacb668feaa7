/*
 * Offers the player the skills in his role's tempPvpSkills and sends the one he picks as an order.
 * The fill method matches the slots with table rows and gives the shown buttons a click that ends
 * in choose, directly or by way of a video. Whether there is a question at all, and for how long,
 * is read from the match by secondsLeft.
 */
import { BundleName } from '../../foundation/define/Const';
import { SECOUND } from '../../foundation/define/LogicDefine';
import type { UI } from '../../foundation/define/UIDefine';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { paintButton } from '../../game_scene/dialogs/shopCards';
import { RogueSkillMgr } from '../../lockstep/RogueSkillMgr';
import { ACTION } from '../../net/protocol/MsgDefine';
import { setLabel } from '../../ui/nodes/labels';
import { inLines } from './inLines';
import { MatchChoice } from './MatchChoice';

const OFFERS = [0, 1, 2] as const;

/** At some waves of a duel the player takes one of three skills for his side. The last one costs a video. */
export class RogueSkillView extends MatchChoice<'ui/game/RogueSkillView', UI.ROGUE_SKILL> {
  static readonly viewName = 'ui/game/RogueSkillView';

  static preload(): void {
    LoadMgr.inst.preloadPictures(RogueSkillView.bundleName, RogueSkillView.viewName, 'prefab', () => {});
    LoadMgr.inst.preloadPictures(BundleName.GAME, 'rogueSkillIcon/1', 'frame', () => {});
  }

  protected get secondsLeft(): number | undefined {
    const { rogue, mine } = this.game.core;
    const isAsked = mine?.tempPvpSkills.length && rogue.usePvpSelect;
    // Rounded down, so the last part of a second gives 0. That is still a number, while undefined
    // means that nothing is asked.
    return isAsked ? Math.floor(rogue.timeRogueSkillTime / SECOUND) : undefined;
  }

  protected fill(): void {
    const { ui } = this;
    const offers = this.game.core.mine?.tempPvpSkills ?? [];
    for (const place of OFFERS) {
      // With two skills on offer, place 2 looks up id 0. A slot whose lookup finds no row is
      // hidden and gets no click.
      const row = RogueSkillMgr.inst.getRogueSkillCfg(offers[place] ?? 0);
      ui[`offer${place}`].active = row !== undefined;
      if (!row) continue;
      const { id, type, name, des, skill_icon } = row;
      const button = ui[`btnChoose${place}`];
      LoadMgr.inst.setSprite(ui[`icon${place}`], BundleName.GAME, `rogueSkillIcon/${skill_icon}`);
      setLabel(ui[`labName${place}`], name);
      setLabel(ui[`labDes${place}`], inLines(des));
      // The row's type decides, not the slot's place: 0 is taken at once, other values go through
      // the video.
      const costsVideo = type !== 0;
      const mark = button.child('imgVideo');
      if (mark) mark.active = costsVideo;
      this.updateVideoIcon(button);
      paintButton(button, costsVideo ? 'green' : 'orange');
      this.addClick(button, () => (costsVideo ? this.opening.video(button, () => this.choose(id)) : this.choose(id)));
    }
  }

  private choose(id: number): void {
    const { game } = this;
    // The rules are asked at the moment of choosing, since the match may have changed after the
    // slots were filled. If they refuse, nothing is sent.
    if (game.isGranted(ACTION.USE_PVP_SKILL, { id })) this.answer(() => game.front.usePvpSkill(id));
  }
}
