/*
 * Fills in the extra labels on the shared clocks for modes with an escape, dances or photos. On
 * every frame of a started game, lateUpdate reads the map and hands the values to the onChange
 * wrappers, which write the labels. The clocks belong to the scene's hud, so they are looked up at
 * each use.
 */
import { Lg } from '../../foundation/define/Language';
import { fmt } from '../../foundation/utils/texts';
import { Utils } from '../../foundation/utils/Utils';
import { onChange, writeDigits } from '../../game_scene/hud/showing';
import { setLabel } from '../../ui/nodes/labels';
import type { Binding } from '../../ui/views/binding';
import { OfflinePart } from '../OfflinePart';

/** What some modes add to the clocks once the ghosts have come: the time to the escape or the next dance, and the photos. */
export class ModeClocks extends OfflinePart {
  private readonly letGhostsIn = onChange((areIn: boolean) => areIn && this.begin());
  private readonly showPhotos = onChange((photos: number) => setLabel(this.ui.labphotoNum, fmt(Lg.PHOTO, photos)));
  private readonly showEscape = onChange((seconds: number) =>
    setLabel(this.ui.labHardTime, fmt(Lg.GAME.HARD_TIME_TIP, Utils.secondToDate2(seconds))),
  );
  /**
   * Zero or less reads as a dance in progress, which is why refreshDanceTime passes 0 while one is
   * running.
   */
  private readonly showNextDance = onChange((seconds: number) =>
    setLabel(
      this.ui.labelDanceCd,
      seconds > 0 ? fmt(Lg.GAME.DANCESTART, Utils.secondToDate2(seconds)) : Lg.GAME.DANCEINPROGRESS,
    ),
  );
  /**
   * A negative time hides the count; zero is still written.
   */
  private readonly showDanceEnd = onChange((seconds: number) => {
    this.ui.labelDanceCount.active = seconds >= 0;
    if (seconds >= 0) writeDigits(this.ui.labelDanceCount, seconds);
  });

  private get ui(): Binding<'Clocks'> {
    return this.scene.hud.clocks.ui;
  }

  override lateUpdate(): void {
    const { map } = this;
    if (!map.hasStarted) return;
    const { hasPhotos, hasEscape, hasDances } = map.traits;
    // A countdown that is no longer active is the sign that the ghosts are in. It is looked at
    // only after the game has started.
    this.letGhostsIn(!this.ui.countdown.active);
    if (hasPhotos) this.showPhotos(map.singleLevel);
    // Rounded up, so 0.2 seconds left still show as 1; a time overrun by 3.4 seconds gives -3 and
    // is held at 0.
    if (hasEscape) this.showEscape(Math.max(0, Math.ceil(map.clock.getHardDownTime())));
    if (hasDances) this.refreshDanceTime();
  }

  private begin(): void {
    const { map, ui } = this;
    if (map.traits.hasEscape) ui.imgTimeLabBg.active = true;
    ui.danceIcon.active = Boolean(map.traits.hasDances);
    ui.imgPhotoLabBg.active = Boolean(map.traits.hasPhotos);
    this.scene.session.startRecord();
  }

  private refreshDanceTime(): void {
    const { dance } = this.map;
    this.showNextDance(dance.isDancing ? 0 : Math.ceil(dance.getDanceDownTime()));
    this.showDanceEnd(dance.getDanceEndDownTime());
  }
}
