import { OppoMgr } from '../../ads/oppo/OppoMgr';
import { WxCustomAdMgr } from '../../ads/weChat/WxCustomAdMgr';
import { GuideMgr } from '../../app/guide/GuideMgr';
import { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { RECORD_REPLACED } from '../../foundation/save/DataMgr';
import { addClick } from '../../ui/nodes/touches';
import { ViewMgr } from '../../ui/views/ViewMgr';
import type { Scene } from '../Scene';
import { ScenePart } from '../ScenePart';
import type { Signs } from './Signs';

const SECONDS_UNTIL_AD = 0.5;

/** The way to the pause, by its button or the browser's "back", and the ads that some hosts show beside a game. */
export class HudButtons extends ScenePart {
  constructor(
    scene: Scene,
    private readonly hud: { readonly signs: Signs },
  ) {
    super(scene);
  }

  override onStart(): void {
    const { btnClose, btnAd } = this.scene.mount('HudButtons');
    const pause = (): void => {
      this.hud.signs.hideHint();
      ViewMgr.inst.show(UI.PAUSE_VIEW);
    };
    const showWayOut = (): void => {
      btnClose.active = !GuideMgr.inst.holdsPlayer;
    };
    showWayOut();
    EventMgr.inst.on(RECORD_REPLACED, showWayOut, this);
    addClick(btnClose, pause);
    EventMgr.inst.on(Evt.GO_BACK, () => btnClose.live && !this.game.isOver && pause(), this);
    WxCustomAdMgr.inst.showMatrixAd(this.scene.ui);
    this.after(SECONDS_UNTIL_AD, () => OppoMgr.inst.showGameNative(btnAd));
  }

  protected override onReset(): void {
    OppoMgr.inst.hideGameNative();
    WxCustomAdMgr.inst.hideMatrixAd();
  }
}
