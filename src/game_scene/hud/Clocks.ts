/*
 * Copies the state of the match to the plates in each frame, in two phases. While the countdown
 * node is active, only the seconds to the ghosts are followed; letGhostsIn hides that node, and
 * from then on the prey and the foe are measured instead. The wave and the time to the next are
 * shown in both phases, as soon as there is a wave. Values go through the onChange fields, so the
 * same number in the next frame does not start its work again.
 */
import { ProgressBar } from '../../engine/picture/ProgressBar';
import { ease } from '../../engine/tween/ease';
import { stopTweens, tween } from '../../engine/tween/tween';
import { BundleName, Mp3Key } from '../../foundation/define/Const';
import { Lg } from '../../foundation/define/Language';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { fmt } from '../../foundation/utils/texts';
import { AudioMgr } from '../../ui/audio/AudioMgr';
import { setLabel } from '../../ui/nodes/labels';
import { FlashTextMgr } from '../../ui/toasts/FlashTextMgr';
import type { Binding } from '../../ui/views/binding';
import { ScenePart } from '../ScenePart';
import { onChange } from './showing';

const TICK = { scale: 1.35, seconds: 0.25 };
const WAVE_CHANGE = { rise: 80, seconds: 0.5, flashSeconds: 0.6 };

/**
 * The top middle of the screen: the seconds until the ghosts come, then the wave and the time to the next one. Where one
 * ghost has to fall, its health, and for the player's ghost how many good dreams are left.
 */
export class Clocks extends ScenePart {
  ui!: Binding<'Clocks'>;
  private hasStarted = false;
  /** What the countdown shows. */
  private _time = 0;
  /**
   * No seconds means that no further wave follows, and the label says so.
   */
  private readonly showNextWave = onChange((seconds: number | undefined) =>
    setLabel(this.ui.labHardTime, seconds === undefined ? Lg.GAME.LAST_WAVE : fmt(Lg.GAME.NEXT_WAVE_TIP, seconds)),
  );
  private readonly showPrey = onChange((dreams: number) => setLabel(this.ui.labPrey, fmt(Lg.GAME.DREAMS_LEFT, dreams)));
  private readonly showFoe = onChange((skin: number) =>
    LoadMgr.inst.setSprite(this.ui.foeIcon, BundleName.GAME, `head/boss_${skin}`),
  );
  private readonly showWave = onChange((wave: number) => this.changeWave(wave));

  override onLoad(): void {
    const { game, scene } = this;
    this.ui = scene.mount('Clocks');
    scene.plates.top.push(this.ui.clocks);
    // Wave 0 counts too: the plate is there from the start, and lateUpdate leaves it alone until
    // the number is above 0.
    this.ui.single.active = game.wave !== undefined;
    this._time = game.secondsToGhosts;
    setLabel(this.ui.labTime, this._time);
  }

  override onStart(): void {
    this.hasStarted = true;
  }

  override lateUpdate(): void {
    if (!this.hasStarted) return;
    const { wave, secondsToWave } = this.game;
    // The node itself holds the phase, so there is no second flag to keep in step with it.
    if (this.ui.countdown.active) this.updateTime();
    else {
      this.countPrey();
      this.measureFoe();
    }
    // A match has none until its first step.
    if (!wave) return;
    this.showWave(wave);
    this.showNextWave(secondsToWave);
  }

  private updateTime(): void {
    const seconds = this.game.secondsToGhosts;
    if (seconds <= 0) return this.letGhostsIn();
    // Ticks only when the number falls: after a 5, further frames with 5 end here, and the 4
    // sounds and is written.
    if (seconds >= this._time) return;
    this._time = seconds;
    const { labTime } = this.ui;
    AudioMgr.inst.play(false, Mp3Key.COUNT_DONW);
    setLabel(labTime, seconds);
    tween(labTime).set({ scale: TICK.scale }).to(TICK.seconds, { scale: 1 }, ease.quadOut).start();
  }

  private letGhostsIn(): void {
    const { game, ui } = this;
    // This also ends the first phase, so the toast and the sound below come only once.
    ui.countdown.active = false;
    ui.imgTimeLabBg.active = game.secondsToWave !== undefined;
    if (!game.isMakingUp) FlashTextMgr.toast(Lg.GAME.GHOSTS_ENTER);
    AudioMgr.inst.play(false, Mp3Key.BOSS_ENTER);
  }

  /** Whoever plays the ghost has to eat them all. */
  private countPrey(): void {
    const { game, ui } = this;
    ui.prey.active = game.isHaunting;
    if (!game.isHaunting) return;
    let dreams = 0;
    for (const { isKilled } of game.sleepers) if (!isKilled) dreams++;
    this.showPrey(dreams);
  }

  private measureFoe(): void {
    const { foe } = this.game;
    const { foeBar, foe: plate } = this.ui;
    plate.active = foe !== undefined;
    if (!foe) return;
    this.showFoe(foe.skin);
    const bar = foeBar.get(ProgressBar);
    const share = foe.hp / foe.maxHp;
    // Health of 50 out of 200 gives 0.25. The bar is left untouched while the share stays the
    // same.
    if (bar && bar.progress !== share) bar.progress = share;
  }

  /** The plate leaves upwards, and comes back with the new number. */
  private changeWave(wave: number): void {
    const { content, flash, labSingleLevel1, labSingleLevel2 } = this.ui;
    const { rise, seconds, flashSeconds } = WAVE_CHANGE;
    // A wave may come while the plate is still moving for the last one. Two runs at once would
    // both pull at its height and opacity.
    stopTweens(content);
    tween(content)
      .to(seconds, { y: rise, opacity: 0 }, ease.quadIn)
      .call(() => {
        // The numbers change here because the plate has just faded out, half a second after the
        // start.
        setLabel(labSingleLevel1, wave);
        setLabel(labSingleLevel2, fmt(Lg.GAME.SINGLE_LEVEL, wave));
      })
      .to(seconds, { y: 0, opacity: 255 }, ease.backOut)
      .call(() => tween(flash).set({ opacity: 255 }).to(flashSeconds, { opacity: 0 }).start())
      .start();
  }
}
