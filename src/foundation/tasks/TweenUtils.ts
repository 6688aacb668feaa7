import { LogUtils } from '../utils/LogUtils';
import { type QueueKey, type SerialTask, TaskQueues } from './TaskQueues';

/** A task that fails when it starts holds up its key until somebody clears it. */
const queues = new TaskQueues((task, done) => {
  try {
    task(done);
  } catch (error) {
    LogUtils.error('run func in action._tasks err', error);
  }
});

/** Requests that must not overlap, such as those to one ad: tasks of one key run one after another. */
export const Action = {
  push(task: SerialTask, key: QueueKey = 0): void {
    queues.start(task, key || 0);
  },

  /** Without a key, all queues are cleared. */
  clearTasks(key?: QueueKey): void {
    if (key) queues.clean(key);
    else queues.cleanAll();
  },
};
