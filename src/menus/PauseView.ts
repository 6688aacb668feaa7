import { offerEgg } from '../ads/continueClick/offerEgg';
import { VivoMgr } from '../ads/vivo/VivoMgr';
import { GameMgr } from '../app/GameMgr';
import { Lg } from '../foundation/define/Language';
import type { UI } from '../foundation/define/UIDefine';
import { EventMgr } from '../foundation/events/EventMgr';
import { Evt } from '../foundation/events/Evt';
import { GameEvent } from '../foundation/events/GameEvent';
import { playedGame } from '../game_scene/PlayedGame';
import { LogicMgr } from '../lockstep/LogicMgr';
import { NetMgr } from '../net/NetMgr';
import { MapMgr } from '../offline/map/MapMgr';
import { AudioMgr } from '../ui/audio/AudioMgr';
import { setLabel } from '../ui/nodes/labels';
import { BaseView } from '../ui/views/BaseView';
import { ViewMgr } from '../ui/views/ViewMgr';
import { mainMenuKey } from './modes/startRoad';

/** A game on this device stands still until the player goes on with it, or gives it up for the menu. */
export class PauseView extends BaseView<'game/PauseView', UI.PAUSE_VIEW> {
  static readonly viewName = 'game/PauseView';

  private resumeGame?: () => void;
  private resumeSounds?: () => void;

  override goBack(): void {
    this.opening.answer(() => this.continue());
  }

  protected override initButton(): void {
    this.addClick(this.ui.btnContinue, this.goBack);
    this.addClick(this.ui.btnMain, () => this.opening.answer(() => this.main()));
  }

  /** The game may end behind the dialog, online at any time, and its results have to be seen. */
  override update(): void {
    if (LogicMgr.inst.isNet ? playedGame.isOver : MapMgr.inst.hasEnded) this.close();
  }

  protected override initEvent(): void {
    EventMgr.inst.on(Evt.RESET_MAP, this.close, this);
    EventMgr.inst.on(GameEvent.RESET_GAME, this.close, this);
  }

  /** An online match goes on behind it. */
  protected override onInit(): void {
    const { isNet } = LogicMgr.inst;
    setLabel(this.ui.labTitle, isNet ? Lg.PAUSE.GOES_ON : Lg.PAUSE.TITLE);
    this.resumeGame = this.resumeSounds = undefined;
    if (isNet) return;
    this.resumeGame = MapMgr.inst.stopPlay();
    this.resumeSounds = AudioMgr.inst.pauseAllEffects();
  }

  protected override onClosed(): void {
    VivoMgr.inst.setInsertState(true);
  }

  private continue(): void {
    this.resumeSounds?.();
    this.resumeGame?.();
  }

  /** The others of an online match play on. */
  private main(): void {
    NetMgr.inst.exitGame();
    if (!LogicMgr.inst.isNet) GameMgr.inst.checkIsShowHWGuideView();
    MapMgr.inst.reset();
    LogicMgr.inst.reset();
    ViewMgr.inst.show(mainMenuKey());
    offerEgg(() => {}, { isLenient: true });
  }
}
