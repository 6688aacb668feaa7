/*
 * Swings a pointer over a dial and turns the zone it was last in into a number of levels for one
 * building. The pointer moves only while isSwinging is set. A tap on the video button hands the
 * current levels to jumpForVideo, and the pointer stops when that order asks for its video. A
 * watched video closes the dialog, and any other end sets the pointer swinging again.
 */
import { requestVideo } from '../../ads/reward/RewardVideoRequest';
import type { AskVideo } from '../../foundation/define/AskVideo';
import { BundleName } from '../../foundation/define/Const';
import type { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { randArray, randInt } from '../../foundation/utils/picks';
import { GameDialog } from '../../game_scene/dialogs/GameDialog';
import { showBuilding } from '../../game_scene/dialogs/shopCards';
import type { BuildingBase } from '../../offline/actors/buildings/BuildingBase';
import { countedTime } from '../../offline/map/GameClock';
import { MapMgr } from '../../offline/map/MapMgr';
import { jumpForVideo } from '../../offline/orders/building';
import { setLabel } from '../../ui/nodes/labels';
import { type Pointer, swing, uprightPointer } from './rouletteDial';

const DEGREES_A_SECOND = [200, 250] as const;

/** The upgrade roulette: a video stops the swinging pointer, and the building gains the levels under it. */
export class UpgradeJumpView extends GameDialog<'UpgradeJumpView', UI.UPGRADE_JUMP_VIEW> {
  static override readonly bundleName = BundleName.UPGRADEJUMP;
  static readonly viewName = 'UpgradeJumpView';

  private readonly map = MapMgr.inst;

  private building!: BuildingBase;
  private pointer!: Pointer;
  private isSwinging = false;

  override update(dt: number): void {
    super.update(dt);
    if (!this.isSwinging) return;
    // Remembered from before the step, so that the label is written only when the levels change
    // and not on each frame.
    const { resultLv } = this.pointer;
    swing(this.pointer, countedTime(dt));
    this.ui.pointer.angle = this.pointer.curAngle;
    if (this.pointer.resultLv !== resultLv) this.showLevels();
  }

  protected override onCreate(): void {
    this.updateVideoIcon(this.ui.btnVideo);
  }

  protected override initButton(): void {
    this.addClick(this.ui.btnVideo, this.onVideo);
    this.addClick(this.ui.btnNo, this.onClose);
  }

  /** Neither a dancer nor a ghost has buildings. */
  protected override initEvent(): void {
    super.initEvent();
    EventMgr.inst.on(Evt.DANCE_OPEN, this.close, this);
    EventMgr.inst.on(Evt.JOIN_GHOST, this.close, this);
  }

  protected override onInit(building: BuildingBase): void {
    const { imgIcon, labName, labContent, pointer } = this.ui;
    this.building = building;
    // The speed is drawn between 200 and 250, and the first side by chance. At 200 degrees a
    // second, the 57 degrees from upright to an end take 0.285 seconds.
    this.pointer = uprightPointer(randInt(...DEGREES_A_SECOND), randArray<1 | -1>([1, -1]));
    this.isSwinging = true;
    pointer.angle = 0;
    this.showLevels();
    showBuilding(building.config, imgIcon, labName, labContent);
  }

  private showLevels(): void {
    setLabel(this.ui.labVideo, `+${this.pointer.resultLv}`);
  }

  private onVideo(): void {
    // While a video is being asked for or watched, another tap must not place a second order.
    if (!this.isSwinging) return;
    const video: AskVideo = (answered) => {
      // The pointer stops here and not at the tap itself: if jumpForVideo doesn't ask for a video,
      // it simply swings on.
      this.isSwinging = false;
      requestVideo(this.ui.btnVideo, answered);
    };
    const ended = this.opening.guard((watched: boolean) => {
      if (watched) this.close();
      else this.isSwinging = true;
    });
    // The levels are read at the tap, so the order gets the number that the label shows at that
    // moment.
    jumpForVideo(this.map, this.building, this.pointer.resultLv, video, ended);
  }
}
