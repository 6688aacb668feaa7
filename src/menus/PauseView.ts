import { VivoMgr } from '../ads/vivo/VivoMgr';
import { BundleName } from '../foundation/define/Const';
import type { UI } from '../foundation/define/UIDefine';
import { EventMgr } from '../foundation/events/EventMgr';
import { Evt } from '../foundation/events/Evt';
import { GameEvent } from '../foundation/events/GameEvent';
import { LogicMgr } from '../lockstep/LogicMgr';
import { MapMgr } from '../offline/map/MapMgr';
import { GameMgr } from '../shell/app/GameMgr';
import { AudioMgr } from '../shell/audio/AudioMgr';
import { BaseView } from '../shell/views/BaseView';
import { ViewMgr } from '../shell/views/ViewMgr';
import { mainMenuKey } from './modes/startRoad';

/** A game on this device stands still until the player goes on with it, or gives it up for the menu. */
export class PauseView extends BaseView<'game/PauseView', UI.PAUSE_VIEW> {
  static readonly bundleName = BundleName.GAME;
  static readonly viewName = 'game/PauseView';

  private resumeGame?: () => void;
  private resumeSounds?: () => void;

  protected override initButton(): void {
    this.addClick(this.ui.btnContinue, () => this.opening.answer(() => this.continue()));
    this.addClick(this.ui.btnMain, () => this.opening.answer(() => this.main()));
  }

  /** A blow that was under way may end the game behind the dialog, and its results have to be seen. */
  override update(): void {
    if (MapMgr.inst.hasEnded) this.close();
  }

  protected override initEvent(): void {
    EventMgr.inst.on(Evt.RESET_MAP, this.close, this);
    EventMgr.inst.on(GameEvent.RESET_GAME, this.close, this);
  }

  /** An online match goes on behind it. */
  protected override onInit(): void {
    this.resumeGame = this.resumeSounds = undefined;
    if (LogicMgr.inst.isNet) return;
    this.resumeGame = MapMgr.inst.stopPlay();
    this.resumeSounds = AudioMgr.inst.pauseAllEffects();
  }

  protected override onClosed(): void {
    super.onClosed();
    VivoMgr.inst.setInsertState(true);
  }

  private continue(): void {
    this.resumeSounds?.();
    this.resumeGame?.();
  }

  private main(): void {
    if (!LogicMgr.inst.isNet) GameMgr.inst.checkIsShowHWGuideView();
    MapMgr.inst.reset();
    LogicMgr.inst.reset();
    ViewMgr.inst.show(mainMenuKey());
  }
}
