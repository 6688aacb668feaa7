/*
 * Creates the parts of the display as fields and joins those that depend on each other. Fields are
 * set from top to bottom, so a part that needs a later one gets a function to call instead of the
 * value. Other parts reach these through the scene's hud.
 */
import { GuideMgr } from '../../app/guide/GuideMgr';
import type { Node } from '../../engine/tree/Node';
import { BossReward } from '../../game_scene/hud/BossReward';
import { Clocks } from '../../game_scene/hud/Clocks';
import { Counters } from '../../game_scene/hud/Counters';
import { Danger } from '../../game_scene/hud/Danger';
import { Heads } from '../../game_scene/hud/Heads';
import { HudButtons } from '../../game_scene/hud/HudButtons';
import { SeeThroughHud } from '../../game_scene/hud/SeeThroughHud';
import { Signs } from '../../game_scene/hud/Signs';
import { OfflinePart } from '../OfflinePart';
import { Goal } from './Goal';
import { ModeClocks } from './ModeClocks';
import { ModeSigns } from './ModeSigns';
import { TaskPanel } from './TaskPanel';

/** What tells the player how the game stands, and the pause button. */
export class Hud extends OfflinePart {
  readonly buttons = new HudButtons(this.scene, this);
  readonly danger = new Danger(this.scene);
  readonly counters = new Counters(this.scene);
  readonly clocks = new Clocks(this.scene);
  readonly modeClocks = new ModeClocks(this.scene);
  readonly heads = new Heads(this.scene);
  /**
   * The tasks field is set only on the next line, so it must be read inside the function; read
   * directly here it would still be undefined.
   */
  readonly bossReward = new BossReward(this.scene, () => this.tasks.isHigh);
  readonly tasks = new TaskPanel(this.scene);
  readonly goal = new Goal(this.scene);
  readonly signs = new Signs(this.scene);
  readonly modeSigns = new ModeSigns(this.scene);
  /**
   * The list is built anew on each call, because the task panel may have no ui and the guide may
   * have no card at that moment.
   */
  readonly seeThrough = new SeeThroughHud(this.scene, this, () => {
    const task = this.tasks.ui ? [this.tasks.ui.bg] : [];
    const { card } = GuideMgr.inst;
    return [...task, ...(card ? [card] : []), ...this.scene.skills.buttons];
  });

  /** Where coins fly to. */
  get labCoin(): Node {
    return this.counters.ui.labCoin;
  }

  /** Flames for the insider who is left alone with the ghost. */
  override lateUpdate(): void {
    // Set on every frame, so the flame also goes out by itself once the condition ends.
    this.danger.ui.flame.active = this.map.isInsiderSingle;
  }
}
