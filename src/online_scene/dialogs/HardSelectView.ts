import type { Node } from '../../engine/tree/Node';
import { stopTweens, tween } from '../../engine/tween/tween';
import { BundleName } from '../../foundation/define/Const';
import { Lg } from '../../foundation/define/Language';
import { FRAMES_A_SECOND, GAME_HARD_INFO, GAME_HARD_LIST, GAME_HARD_TIME } from '../../foundation/define/LogicDefine';
import type { UI } from '../../foundation/define/UIDefine';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { fmt } from '../../foundation/utils/texts';
import { setLabel } from '../../ui/nodes/labels';
import { MatchChoice } from './MatchChoice';

const DEALT = { from: { scale: 0.5, y: 200 }, seconds: 0.07 };

/** Before the ghosts of a co-op match come, each player says how strong they shall be. Who says nothing wants them as usual. */
export class HardSelectView extends MatchChoice<'ui/game/HardSelectView', UI.HARD_SELECT> {
  static readonly viewName = 'ui/game/HardSelectView';

  /** Ten seconds are too few to wait for pictures in them. */
  static preload(): void {
    LoadMgr.inst.preloadPictures(HardSelectView.bundleName, HardSelectView.viewName, 'prefab', () => {});
  }

  /**
   * The match counts the votes in the second after the last one. Whose phone was locked when it began has missed them,
   * though his own game has yet to make that up.
   */
  protected get secondsLeft(): number | undefined {
    const { mine, myindex, vote, playTime, stream } = this.game.core;
    const isAsked = mine !== undefined && vote.accepts(myindex, GAME_HARD_INFO[2].param);
    const left = GAME_HARD_TIME - playTime - Math.floor(stream.offsetFrame / FRAMES_A_SECOND);
    return isAsked && left >= 0 ? left : undefined;
  }

  protected fill(): void {
    setLabel(this.ui.labGoal, fmt(Lg.HARD_SELECT.GOAL, this.game.core.monsterConfigs.length));
    for (const [place, choice] of this.ui.content.children.entries()) this.deal(choice, place);
  }

  private deal(choice: Node, place: number): void {
    const id = GAME_HARD_LIST[place];
    const face = choice.child('all');
    choice.active = id !== undefined;
    if (!id || !face) return;
    LoadMgr.inst.setSprite(face.child('_bgIcon'), BundleName.REMOTE, `hardImage/${id}`);
    LoadMgr.inst.setSprite(face.child('_icon'), BundleName.REMOTE, `hardName/${id}`);
    this.addClick(choice, () => this.answer(() => this.game.front.selHard(GAME_HARD_INFO[id].param)));
    const { from, seconds } = DEALT;
    stopTweens(face);
    face.opacity = 0;
    tween(face)
      .set(from)
      .delay(seconds * place)
      .set({ opacity: 255 })
      .to(seconds, { scale: 1, y: 0 })
      .start();
  }
}
