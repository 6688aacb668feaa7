import { LogUtils } from '../../src/foundation/utils/LogUtils';
import { loadTables } from '../headless/headless';
import { playSeed } from './playSeed';

export interface Job {
  readonly seed: number;
  readonly isHostile: boolean;
}

/** A process that plays the match of one seed after the other. Its first message only says that it is ready. */

// What the game would only log as an error is a fault of the match.
console.error = (...what) => {
  throw new Error(what.join(' '));
};
console.log = () => {};
LogUtils.init(true);

await loadTables();
process.on('message', async ({ seed, isHostile }: Job) => process.send?.(await playSeed(seed, { isHostile })));
process.send?.({});
