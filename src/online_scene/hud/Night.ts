import { tween } from '../../engine/tween/tween';
import { onChange } from '../../game_scene/hud/showing';
import { setProgress } from '../../ui/nodes/parts';
import { type Binding, bind } from '../../ui/views/binding';
import { OnlinePart } from '../OnlinePart';

const SECONDS_TO_WANDER = 1;

/** Below the clocks, how far the night is: against waves the moon wanders towards the sun. */
export class Night extends OnlinePart {
  private ui!: Binding<'Night'>;
  private readonly showWave = onChange((wave: number) => this.wander(wave / this.core.monsterConfigs.length));

  override onLoad(): void {
    const node = this.scene.hud.clocks.ui.clocks.add(this.scene.make('Night'));
    this.ui = bind<'Night'>(node);
  }

  /** Before the ghosts come, the countdown has this place. */
  override lateUpdate(): void {
    const { core, ui } = this;
    ui.night.active = core.countDownTime <= 0 && !core.isCommonMode;
    if (!ui.night.active) return;
    this.showWave(core.getWave);
    // No other wave follows the last one.
    if (core.isLastWave(core.getWave)) this.scene.hud.clocks.ui.imgTimeLabBg.active = false;
  }

  private wander(share: number): void {
    const { moon, nightBar } = this.ui;
    setProgress(nightBar, share);
    const x = nightBar.width * (share - 0.5);
    tween(moon).to(SECONDS_TO_WANDER, { x }).start();
  }
}
