import type { Node } from '../../engine/tree/Node';
import { stopTweens, tween } from '../../engine/tween/tween';
import { Lg } from '../../foundation/define/Language';
import { Evt } from '../../foundation/events/Evt';
import type { Point } from '../../foundation/grid/Cell';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { fmt } from '../../foundation/utils/texts';
import { boxOf } from '../../game_scene/hud/screenOf';
import { onChange } from '../../game_scene/hud/showing';
import { countHidden, type RoomView } from '../../game_scene/roomView';
import { setLabColor, setLabel } from '../../ui/nodes/labels';
import { addClick } from '../../ui/nodes/touches';
import type { Binding } from '../../ui/views/binding';
import { OfflinePart } from '../OfflinePart';
import { TaskMgr } from './TaskMgr';

const COMPLETE = '#49FF49';
const INCOMPLETE = '#9E9E9E';
const REWARD_RISE = { from: 32, to: 42, seconds: 1 };
/** Whoever doesn't collect a reward has read by then what it is for. */
const SECONDS_UNTIL_FOLDED = 6;
const FOLDED_WIDTH = 152;
/** What stands in the strip's right half, or behind the gift of a folded one, and the dot at its end. */
const BUTTON_X = { usual: 90, folded: 20 };
const DOT_FROM_END = 12;
/** Gifts raise buildings and ghosts destroy them, and neither knows of tasks. */
const CHANGES = [Evt.UPDATE_TASK, Evt.ADD_BUILDING, Evt.UPGRADE_BUILDING, Evt.DESTROY_BUIDING, Evt.JOIN_GHOST] as const;

/** A new player's current task, and the button that collects it. */
export class TaskPanel extends OfflinePart {
  private readonly tasks = TaskMgr.inst;
  /** Not there in a game without tasks. */
  ui: Binding<'TaskPanel'> | undefined;
  private isStale = true;
  private room: RoomView | undefined;
  private foldTimer = 0;
  private isFolded = false;

  /** A reward that waits takes less and less room, and the next task unfolds the strip again. */
  private readonly followReward = onChange((waiting: number | undefined) => {
    TimerMgr.inst.remove(this.foldTimer);
    this.fold(false);
    if (waiting !== undefined) this.foldTimer = this.after(SECONDS_UNTIL_FOLDED, () => this.fold(true));
  });

  private readonly followSleep = onChange((isSleep?: boolean) => {
    if (isSleep) this.tasks.completionBed();
    this.isStale = true;
  });

  /** It lies beside the pause button. */
  get isHigh(): boolean {
    return this.ui?.bg.active === true && this.ui.bg.parent === this.ui.high;
  }

  override onStart(): void {
    this.tasks.reset();
    if (!this.map.traits.hasTaskPanel || this.tasks.isFinish()) return;
    const ui = this.scene.mount('TaskPanel');
    this.ui = ui;
    addClick(ui.btnGet, () => this.clickGet(ui));
    if (this.hidesDoor(ui.low)) this.moveTo(ui.high);
    for (const change of CHANGES) this.on(change, () => (this.isStale = true));
    // On the dance floor nobody has a room to keep off, and the high place belongs to the dance's offer.
    this.on(Evt.DANCE_OPEN, () => this.moveTo(ui.low));
  }

  override lateUpdate(): void {
    if (!this.ui) return;
    // The boss's health takes the high place.
    if (this.game.foe && this.isHigh) this.moveTo(this.ui.low);
    this.followSleep(this.map.mine?.isSleep);
    if (this.isStale) this.showTask(this.ui);
  }

  /** Takes the place that hides less of this room, and of the ghosts before it, when the camera has that view. */
  keepOff(view: Point, room = this.room): void {
    this.room = room;
    if (!this.ui || !room || this.game.foe) return;
    const { low, high } = this.ui;
    this.moveTo(room.costOfPiece(boxOf(high), view) < room.costOfPiece(boxOf(low), view) ? high : low);
  }

  /** The first task is to find a bed, and its line shouldn't lie over the way in. */
  private hidesDoor(place: Node): boolean {
    const { house, camera } = this.scene;
    const doors = this.map.getRooms().flatMap((room) => room.doors.map((door) => house.placeOf(door)));
    return countHidden(boxOf(place), doors, camera) > 0;
  }

  private moveTo(place: Node): void {
    if (!this.ui) return;
    place.add(this.ui.bg);
    this.fold(this.isFolded);
  }

  /** Only the button and a gift are left of a folded strip, beside the pause button or in the middle. */
  private fold(isFolded: boolean): void {
    if (!this.ui) return;
    const { bg, high, labContent, btnGet, gift, labRewards, imgDot } = this.ui;
    this.isFolded = isFolded;
    bg.width = isFolded ? FOLDED_WIDTH : high.width;
    bg.x = bg.parent === high ? (bg.width - high.width) / 2 : 0;
    labContent.active = !isFolded;
    gift.active = isFolded;
    btnGet.x = isFolded ? BUTTON_X.folded : BUTTON_X.usual;
    labRewards.x = btnGet.x;
    imgDot.x = bg.width / 2 - DOT_FROM_END;
  }

  private showTask({ bg, labContent, labGet, imgDot }: Binding<'TaskPanel'>): void {
    const task = this.tasks.getIdTask();
    this.isStale = false;
    bg.active = task !== undefined && !this.map.myGhostIndex;
    if (!bg.active) return;
    const isComplete = this.tasks.getIsCompletion();
    setLabel(labContent, task?.des);
    setLabel(labGet, isComplete ? Lg.TASK.COLLECT : Lg.TASK.INCOMPLETE);
    setLabColor(labGet, isComplete ? COMPLETE : INCOMPLETE);
    imgDot.active = isComplete;
    this.followReward(isComplete ? task?.id : undefined);
  }

  private clickGet({ labRewards }: Binding<'TaskPanel'>): void {
    const task = this.tasks.getIdTask();
    if (!task || !this.tasks.getIsCompletion()) return;
    if (this.tasks.isUnpaid(task)) {
      stopTweens(labRewards);
      setLabel(labRewards, fmt(Lg.TASK.REWARD, task.reward));
      labRewards.active = true;
      labRewards.y = REWARD_RISE.from;
      tween(labRewards).to(REWARD_RISE.seconds, { y: REWARD_RISE.to }).set({ active: false }).start();
    }
    this.tasks.completionTask();
  }
}
