/*
 * Keeps the player's place in the chain of tasks, judges whether the current one is done and pays
 * for it. The place lives only in memory and goes back with reset, while the saved data remembers
 * what has been paid and how often the chain was finished. Changes of place, and lying down, fire
 * UPDATE_TASK so that listeners can ask again.
 */
import { addProp } from '../../app/purse';
import { TaskKind } from '../../foundation/define/Const';
import { Lg } from '../../foundation/define/Language';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { Singleton } from '../../foundation/Singleton';
import { TaskSubKey, Value } from '../../foundation/save/DataDefine';
import { DataMgr } from '../../foundation/save/DataMgr';
import { Cfg } from '../../foundation/tables/Cfg';
import { ConfigMgr, type RowOf } from '../../foundation/tables/ConfigMgr';
import { MapMgr } from '../../offline/map/MapMgr';
import { FlashTextMgr } from '../../ui/toasts/FlashTextMgr';

export type TaskConfig = RowOf<'task'>;

/** The chain of tasks that leads a new player. It begins anew in every game until he has got to its end; each task pays once. */
export class TaskMgr extends Singleton {
  declare static readonly inst: TaskMgr;
  private _taskData: TaskConfig[] = [];
  /** The player has lain down in this game. */
  private _bed = false;
  /**
   * This is a task's id, not a position in the array. The end of the chain is found by comparing
   * it with the array's length, so the ids must run from 1 without gaps.
   */
  private _taskIdx = 1;

  init(): void {
    this._taskData = ConfigMgr.inst.getCfg(Cfg.Task) ?? [];
  }

  reset(): void {
    this._bed = false;
    this._taskIdx = 1;
    EventMgr.inst.fire(Evt.UPDATE_TASK);
  }

  completionBed(): void {
    this._bed = true;
    EventMgr.inst.fire(Evt.UPDATE_TASK);
  }

  getIdTask(): TaskConfig | undefined {
    return this._taskData.find(({ id }) => id === this._taskIdx);
  }

  getIsCompletion(): boolean {
    // The type is numbers joined by underscores: "5_12_2" gives kind 5, building 12 and count 2,
    // and absent parts count as 0. Past the last task there is no kind, and the answer is false.
    const [kind, buildingId = 0, count = 0] = this.getIdTask()?.task_type.split('_').map(Number) ?? [];
    const { buildings } = MapMgr.inst;
    switch (kind) {
      case TaskKind.LIE_DOWN:
        return this._bed;
      case TaskKind.REACH_LEVEL:
        return buildings.getIDBuildIsUpgrade(buildingId);
      case TaskKind.OWN_SEVERAL:
        return buildings.getIDTypeBuildNum(buildingId) >= count;
      default:
        return false;
    }
  }

  isUnpaid({ id }: TaskConfig): boolean {
    // The saved value is the lowest id not yet paid. After task 3 it is 4, so task 3 is refused in
    // the next game and task 4 still pays.
    return id >= DataMgr.inst.getValue(Value.TASK);
  }

  /** Pays for the current task, which must be complete, and moves on. */
  completionTask(): void {
    const task = this.getIdTask();
    if (!task) return;
    if (this.isUnpaid(task)) {
      DataMgr.inst.setValue(Value.TASK, task.id + 1);
      DataMgr.inst.payOnce(`task ${task.id}`, () => addProp({ coin: task.reward, diamond: 0 }));
    }
    // With five tasks this holds at id 5. The step below then makes it 6, for which no task is
    // found, so further calls return at once.
    if (this._taskIdx === this._taskData.length) {
      this.addFinishCount(1);
      FlashTextMgr.toast(Lg.TASK.ALL_DONE);
    }
    this._taskIdx++;
    EventMgr.inst.fire(Evt.UPDATE_TASK);
  }

  getFinishCount(): number {
    return DataMgr.inst.getValue(Value.TASK_SUB, TaskSubKey.finishCount) ?? 0;
  }

  setFinishCount(count: number): void {
    DataMgr.inst.setValue(Value.TASK_SUB, TaskSubKey.finishCount, count);
  }

  addFinishCount(more: number): void {
    // A negative amount may lower the count, but not below zero.
    this.setFinishCount(Math.max(0, this.getFinishCount() + more));
  }

  isFinish(): boolean {
    return this.getFinishCount() > 0;
  }
}
