/*
 * Shows the potions from the witch's table in the children of the layout and sends the tapped one
 * as an order. The countdown comes from the match's witch, the texts and icons from the table. A
 * tap leads to choose, which asks the rules before anything goes out.
 */
import { BundleName } from '../../foundation/define/Const';
import { SECOUND } from '../../foundation/define/LogicDefine';
import type { UI } from '../../foundation/define/UIDefine';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { fmt, fmtText } from '../../foundation/utils/texts';
import { ACTION } from '../../net/protocol/MsgDefine';
import { WitchMgr } from '../../tables/WitchMgr';
import { setLabel } from '../../ui/nodes/labels';
import { bind } from '../../ui/views/binding';
import { MatchChoice } from './MatchChoice';

/** The witch is in the house, and the player takes one of her potions. Who can't decide gets the green one. */
export class WitchView extends MatchChoice<'ui/gameui/WitchView', UI.WITCH_VIEW> {
  static override readonly bundleName = BundleName.GAME_UI;
  static readonly viewName = 'ui/gameui/WitchView';

  static preload(): void {
    LoadMgr.inst.preloadPictures(WitchView.bundleName, WitchView.viewName, 'prefab', () => {});
    LoadMgr.inst.preloadPictures(BundleName.REMOTE, 'npcSkillIcon/1', 'frame', () => {});
  }

  protected get secondsLeft(): number | undefined {
    const { witch, mine } = this.game.core;
    // The time must be above zero here, so a question that has run out gives undefined, while half
    // a second left still gives 0.
    const isAsked = mine && !mine.isKilled && witch.isAsking(mine) && witch.timeToChoose > 0;
    return isAsked ? Math.floor(witch.timeToChoose / SECOUND) : undefined;
  }

  protected fill(): void {
    const potions = WitchMgr.inst.getListId();
    // The layout's children set how many potions can show. With four children and three ids, the
    // last child looks up id 0, and it is hidden if that finds no row. Ids beyond the last child
    // are not shown.
    for (const [i, item] of this.ui.layout.children.entries()) {
      const potion = WitchMgr.inst.getCfgById(potions[i] ?? 0);
      item.active = potion !== undefined;
      if (!potion) continue;
      const { icon, labName, labContent, btnSel } = bind<'ui/gameui/WitchView'>(item);
      LoadMgr.inst.setSprite(icon, BundleName.REMOTE, `npcSkillIcon/${potion.res}`);
      setLabel(labName, potion.name);
      setLabel(labContent, fmt(fmtText(potion.des), potion.param1, potion.param2));
      this.addClick(btnSel, () => this.choose(potion.id));
    }
  }

  private choose(id: number): void {
    const { game } = this;
    // Only a granted choice reaches answer, which is handed the sending of the order as a
    // callback.
    if (game.isGranted(ACTION.SEL_NPC_SKILL, { id })) this.answer(() => game.front.selNPCSkill(id));
  }
}
