import { MatchScreen } from './MatchScreen';
import { showSeed } from './showSeed';
import type { Job } from './worker';

/** A process that shows the match of one seed after the other. Its first message only says that it is ready. */

console.log = console.warn = () => {};
await MatchScreen.turnOn();
process.on('message', async ({ seed, isHostile }: Job) => process.send?.(await showSeed(seed, { isHostile })));
process.send?.({});
