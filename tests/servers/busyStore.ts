import { setTimeout as sleep } from 'node:timers/promises';
import { FolderStore } from '../../server/FolderStore';

/** A server's store with many players who save at once: `node tools/run.mjs tests/servers/busyStore.ts FOLDER NAME` */

/** The disk is busy all the same, and the tests beside it have a processor, too. */
const PAUSE_MS = 20;

const [folder = '', name = ''] = process.argv.slice(3);
const store = new FolderStore(folder);
let isEnding = false;
process.once('SIGTERM', async () => {
  isEnding = true;
  await store.close();
  process.exit();
});

async function save(player: number): Promise<void> {
  for (let version = 1; !isEnding; version++) {
    await store.set(`record ${name} ${player}`, `${version} ${'x'.repeat(15_000)}`);
    // Whoever ends this process knows what was written until then.
    console.log(`record ${name} ${player}: ${version}`);
    await sleep(PAUSE_MS);
  }
}

for (let player = 0; player < 20; player++) save(player);
