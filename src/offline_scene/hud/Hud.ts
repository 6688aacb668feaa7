import { OppoMgr } from '../../ads/oppo/OppoMgr';
import { GuideMgr } from '../../app/guide/GuideMgr';
import type { Node } from '../../engine/tree/Node';
import { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { RECORD_REPLACED } from '../../foundation/save/DataMgr';
import { AboveAd } from '../../game_scene/hud/AboveAd';
import { BossReward } from '../../game_scene/hud/BossReward';
import { Clocks } from '../../game_scene/hud/Clocks';
import { Counters } from '../../game_scene/hud/Counters';
import { Danger } from '../../game_scene/hud/Danger';
import { Heads } from '../../game_scene/hud/Heads';
import { addPauseButton } from '../../game_scene/hud/pauseButton';
import { SeeThroughHud } from '../../game_scene/hud/SeeThroughHud';
import { Signs } from '../../game_scene/hud/Signs';
import { ViewMgr } from '../../ui/views/ViewMgr';
import { OfflinePart } from '../OfflinePart';
import { Goal } from './Goal';
import { ModeClocks } from './ModeClocks';
import { ModeSigns } from './ModeSigns';
import { TaskPanel } from './TaskPanel';

const SECONDS_UNTIL_AD = 0.5;

/** What tells the player how the game stands, and the pause button. */
export class Hud extends OfflinePart {
  readonly danger = new Danger(this.scene);
  readonly counters = new Counters(this.scene);
  readonly clocks = new Clocks(this.scene);
  readonly modeClocks = new ModeClocks(this.scene);
  readonly heads = new Heads(this.scene);
  readonly bossReward = new BossReward(this.scene);
  readonly tasks = new TaskPanel(this.scene);
  readonly goal = new Goal(this.scene);
  readonly signs = new Signs(this.scene);
  readonly modeSigns = new ModeSigns(this.scene);
  readonly aboveAd = new AboveAd(this.scene);
  readonly seeThrough = new SeeThroughHud(this.scene, this, () => {
    const task = this.tasks.ui ? [this.tasks.ui.bg] : [];
    const { card } = GuideMgr.inst;
    return [...task, ...(card ? [card] : []), ...this.scene.skills.buttons];
  });

  /** Where coins fly to. */
  get labCoin(): Node {
    return this.counters.ui.labCoin;
  }

  override onStart(): void {
    const { btnClose, btnAd } = this.scene.mount('HudButtons');
    const showWayOut = (): void => {
      btnClose.active = !GuideMgr.inst.holdsPlayer;
    };
    showWayOut();
    EventMgr.inst.on(RECORD_REPLACED, showWayOut, this);
    addPauseButton(btnClose, this.signs, this.game);
    this.after(SECONDS_UNTIL_AD, () => OppoMgr.inst.showGameNative(btnAd));
    this.on(Evt.NEXT_SKILL, () => ViewMgr.inst.show(UI.SINGLE_SKILL));
  }

  /** Flames for the insider who is left alone with the ghost. */
  override lateUpdate(): void {
    this.danger.ui.flame.active = this.map.isInsiderSingle;
  }
}
