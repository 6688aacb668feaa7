import { TaskQueues } from './TaskQueues';

const queues = new TaskQueues();

/** Tasks of one key run one after another, apart from those of `Action`. Errors go to whoever started them. */
export const Task = {
  BANNER: 'banner',
  INSERT: 'insert',
  start: queues.start,
  clean: queues.clean,
  isExsit: queues.has,
} as const;
