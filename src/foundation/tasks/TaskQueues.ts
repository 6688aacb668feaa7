/** Work that ends later: it calls `done` when it has finished. */
export type SerialTask = (done: () => void) => void;

export type QueueKey = number | string;

const run = (task: SerialTask, done: () => void): void => task(done);

/** Runs the tasks of each key one after another. Keys don't wait for each other. */
export class TaskQueues {
  /** The task that runs and those that wait for it, for every key at work. 5 and "5" are the same key. */
  private readonly queues = new Map<string, SerialTask[]>();

  constructor(private readonly begin = run) {}

  /** Without a key, the task waits only for those of the same millisecond. */
  readonly start = (task: SerialTask, key: QueueKey = Date.now()): void => {
    const name = String(key);
    const queue = this.queues.get(name);
    if (queue) {
      queue.push(task);
    } else {
      const own = [task];
      this.queues.set(name, own);
      this.next(name, own);
    }
  };

  /** The next task of the key starts at once. What waited before still runs, in its own order. */
  readonly clean = (key: QueueKey): void => {
    this.queues.delete(String(key));
  };

  readonly has = (key: QueueKey): boolean => this.queues.has(String(key));

  cleanAll(): void {
    this.queues.clear();
  }

  private next(name: string, queue: SerialTask[]): void {
    const [task] = queue;
    if (!task) {
      if (this.queues.get(name) === queue) this.queues.delete(name);
      return;
    }
    let finished = false;
    this.begin(task, () => {
      if (finished) return;
      finished = true;
      queue.shift();
      this.next(name, queue);
    });
  }
}
