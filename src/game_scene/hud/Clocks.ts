import { ease } from '../../engine/tween/ease';
import { stopTweens, tween } from '../../engine/tween/tween';
import { Mp3Key } from '../../foundation/define/Const';
import { Lg } from '../../foundation/define/Language';
import { fmt } from '../../foundation/utils/texts';
import { Utils } from '../../foundation/utils/Utils';
import { countdown } from '../../offline/orders/start';
import { OfflinePart } from '../../offline_scene/map/OfflinePart';
import { AudioMgr } from '../../shell/audio/AudioMgr';
import { setLabel } from '../../shell/nodes/labels';
import { FlashTextMgr } from '../../shell/toasts/FlashTextMgr';
import type { Binding } from '../../shell/views/binding';
import { onChange, writeDigits } from './showing';

const TICK = { scale: 1.35, seconds: 0.25 };
const WAVE_CHANGE = { rise: 80, seconds: 0.5, flashSeconds: 0.6 };

/** The top middle of the screen: the seconds until the ghosts come, then the time to the next wave, dance or escape. */
export class Clocks extends OfflinePart {
  ui!: Binding<'Clocks'>;
  /** What the countdown shows. */
  private _time = 0;
  private readonly showEscape = onChange((seconds: number) =>
    setLabel(this.ui.labHardTime, fmt(Lg.GAME.HARD_TIME_TIP, Utils.secondToDate2(seconds))),
  );
  private readonly showNextWave = onChange((seconds: number) =>
    setLabel(this.ui.labHardTime, fmt(Lg.GAME.NEXT_WAVE_TIP, seconds)),
  );
  private readonly showNextDance = onChange((seconds: number) =>
    setLabel(
      this.ui.labelDanceCd,
      seconds > 0 ? fmt(Lg.GAME.DANCESTART, Utils.secondToDate2(seconds)) : Lg.GAME.DANCEINPROGRESS,
    ),
  );
  private readonly showDanceEnd = onChange((seconds: number) => {
    this.ui.labelDanceCount.active = seconds >= 0;
    if (seconds >= 0) writeDigits(this.ui.labelDanceCount, seconds);
  });
  private readonly showLevel = onChange((level: number) => this.changeWave(level));

  override onLoad(): void {
    this.ui = this.scene.mount('Clocks');
    this.scene.plates.top.push(this.ui.clocks);
    this.ui.single.active = this.map.isSingleType;
    this._time = countdown(this.map);
    setLabel(this.ui.labTime, this._time);
  }

  override lateUpdate(): void {
    const { map } = this;
    if (!map.hasStarted) return;
    if (map.isSingleType) this.showLevel(map.singleLevel);
    if (this.ui.countdown.active) this.updateTime();
    if (map.isHardMode) this.showEscape(Math.max(0, Math.ceil(map.clock.getHardDownTime())));
    else if (map.hasWaves) this.showNextWave(map.waves.singleCountDown);
    else if (map.isDanceMode) this.refreshDanceTime();
  }

  private refreshDanceTime(): void {
    const { dance } = this.map;
    this.showNextDance(dance.isDancing ? 0 : Math.ceil(dance.getDanceDownTime()));
    this.showDanceEnd(dance.getDanceEndDownTime());
  }

  private updateTime(): void {
    const seconds = countdown(this.map);
    if (seconds <= 0) return this.letGhostsIn();
    if (seconds === this._time) return;
    this._time = seconds;
    const { labTime } = this.ui;
    AudioMgr.inst.play(false, Mp3Key.COUNT_DONW);
    setLabel(labTime, seconds);
    tween(labTime).set({ scale: TICK.scale }).to(TICK.seconds, { scale: 1 }, ease.quadOut).start();
  }

  private letGhostsIn(): void {
    const { map, ui } = this;
    ui.countdown.active = false;
    ui.imgTimeLabBg.active = map.isHardMode || map.hasWaves;
    ui.danceIcon.active = map.isDanceMode;
    ui.imgPhotoLabBg.active = map.isDreamTwoMode;
    FlashTextMgr.toast(Lg.GAME.GHOSTS_ENTER);
    AudioMgr.inst.play(false, Mp3Key.BOSS_ENTER);
    this.scene.session.startRecord();
  }

  /** The plate leaves upwards, and comes back with the new number. */
  private changeWave(level: number): void {
    const { content, flash, labSingleLevel1, labSingleLevel2, labphotoNum } = this.ui;
    const { rise, seconds, flashSeconds } = WAVE_CHANGE;
    setLabel(labphotoNum, fmt(Lg.PHOTO, level));
    stopTweens(content);
    tween(content)
      .to(seconds, { y: rise, opacity: 0 }, ease.quadIn)
      .call(() => {
        setLabel(labSingleLevel1, level);
        setLabel(labSingleLevel2, fmt(Lg.GAME.SINGLE_LEVEL, level));
      })
      .to(seconds, { y: 0, opacity: 255 }, ease.backOut)
      .call(() => tween(flash).set({ opacity: 255 }).to(flashSeconds, { opacity: 0 }).start())
      .start();
  }
}
