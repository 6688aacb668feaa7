/*
 * Gathers the exports of thirteen topic modules and three task functions in one object, and puts
 * that object on the global scope too. The spreads run once, while this module loads; if two
 * modules exported the same name, the later one would win.
 */
import { TaskQueues } from '../tasks/TaskQueues';
import * as clipboard from './clipboard';
import * as versions from './compareVersion';
import * as dates from './dates';
import * as flight from './flight';
import * as geometry from './geometry';
import * as ids from './ids';
import * as lists from './lists';
import * as nodes from './nodes';
import * as numbers from './numbers';
import * as picks from './picks';
import * as screen from './screen';
import * as texts from './texts';
import * as times from './times';

/**
 * One instance stands behind all three task entries.
 */
const queues = new TaskQueues();

/** The small helpers that everything uses; each topic has a module of its own. */
export const Utils = {
  ...texts,
  ...numbers,
  ...times,
  ...dates,
  ...picks,
  ...ids,
  ...lists,
  ...geometry,
  ...flight,
  ...nodes,
  ...screen,
  ...versions,
  ...clipboard,
  addTask: queues.start,
  cleanTasks: queues.clean,
  haveTasks: queues.has,
};

// For the console.
Object.assign(globalThis, { Utils });
