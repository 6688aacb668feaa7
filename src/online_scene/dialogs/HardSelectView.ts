import type { Node } from '../../engine/tree/Node';
import { stopTweens, tween } from '../../engine/tween/tween';
import { BundleName } from '../../foundation/define/Const';
import { Lg } from '../../foundation/define/Language';
import { GAME_HARD_INFO, GAME_HARD_LIST, GAME_HARD_TIME } from '../../foundation/define/LogicDefine';
import type { UI } from '../../foundation/define/UIDefine';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { fmt } from '../../foundation/utils/texts';
import { GameDialog } from '../../game_scene/dialogs/GameDialog';
import { onChange } from '../../game_scene/hud/showing';
import { LogicMgr } from '../../lockstep/LogicMgr';
import { setLabel } from '../../shell/nodes/labels';

const DEALT = { from: { scale: 0.5, y: 200 }, seconds: 0.07 };

/**
 * Before the ghosts of a co-op match come, each player says how strong they shall be. The match goes on behind it and
 * closes the vote by itself, for whoever has said nothing too.
 */
export class HardSelectView extends GameDialog<'ui/game/HardSelectView', UI.HARD_SELECT> {
  static readonly bundleName = BundleName.GAME;
  static readonly viewName = 'ui/game/HardSelectView';

  private readonly _list = GAME_HARD_LIST;
  private readonly showSeconds = onChange((seconds: number) =>
    setLabel(this.ui.labTips, fmt(Lg.HARD_SELECT.TIPS, seconds)),
  );

  /** Ten seconds are too few to wait for pictures in them. */
  static preload(): void {
    LoadMgr.inst.preloadPictures(HardSelectView.bundleName, HardSelectView.viewName, 'prefab', () => {});
  }

  override update(dt: number): void {
    super.update(dt);
    if (this.isClosed()) return;
    if (this.isDue) this.countDown();
    else this.close();
  }

  protected override onInit(): void {
    // The vote may have ended while the screen loaded.
    if (!this.isDue) return this.close();
    const waves = LogicMgr.inst.realityCore?.monsterConfigs.length ?? 0;
    setLabel(this.ui.labGoal, fmt(Lg.HARD_SELECT.GOAL, waves));
    for (const [i, choice] of this.ui.content.children.entries()) this.deal(choice, i);
    this.countDown();
  }

  /** The player can still say something, and hasn't. */
  private get isDue(): boolean {
    const { realityCore: core } = LogicMgr.inst;
    return core?.mine !== undefined && core.vote.accepts(core.myindex, GAME_HARD_INFO[2].param);
  }

  private countDown(): void {
    const { realityCore: core } = LogicMgr.inst;
    if (core) this.showSeconds(Math.max(0, GAME_HARD_TIME - core.playTime));
  }

  private deal(choice: Node, place: number): void {
    const id = this._list[place];
    const face = choice.child('all');
    choice.active = id !== undefined;
    if (!id || !face) return;
    LoadMgr.inst.setSprite(face.child('_bgIcon'), BundleName.REMOTE, `hardImage/${id}`);
    LoadMgr.inst.setSprite(face.child('_icon'), BundleName.REMOTE, `hardName/${id}`);
    this.addClick(choice, () => this.choose(GAME_HARD_INFO[id].param));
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

  private choose(factor: number): void {
    LogicMgr.inst.selHard(factor);
    this.close();
  }
}
