import { TEXT } from './ads/words';
import { Log } from './Log';

type Work = (done: () => void) => void;

const queues = new Map<string, Work[]>();

/** Work that must not overlap: of each queue, one after the other. */
export const Task = {
  /** The queues of the ads. */
  BANNER: 'banner',
  INSERT: 'insert',

  /** Without a key, the work has a queue of its own. Work that is never done holds up its queue. */
  start(work: Work, key: string = String(Date.now())): void {
    const queue = queues.get(key) ?? [];
    queues.set(key, queue);
    queue.push(work);
    if (queue.length === 1) run(queue, key);
  },

  /** What comes from now on waits for nothing. What is already queued goes on. */
  clean(key: string): void {
    queues.set(key, []);
  },

  isExsit(key: string): boolean {
    return Boolean(queues.get(key)?.length);
  },
};

function run(queue: Work[], key: string): void {
  let isDone = false;
  queue[0]?.(() => {
    // Whoever says it twice must not end the work after his own.
    if (isDone) return;
    isDone = true;
    queue.shift();
    if (queue.length) return run(queue, key);
    if (queues.get(key) === queue) queues.delete(key);
    Log.log(key + TEXT.TASK_FINISHED);
  });
}
