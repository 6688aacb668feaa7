// The thread that writes for a FolderStore. It waits for the disk and for other servers, while matches go on.
import { statSync } from 'node:fs';
import { parentPort, workerData } from 'node:worker_threads';
import { DatabaseSync } from '@photostructure/sqlite';

/** Another server has written all the time. */
const BUSY = 5;

const { path, inode, timeout } = workerData;
const file = new DatabaseSync(path, { timeout });
// What it tells of as written outlasts a power cut.
file.exec('PRAGMA synchronous = FULL');
const set = `
  INSERT INTO texts (key, text, end) VALUES (?, ?, ?)
  ON CONFLICT (key) DO UPDATE SET text = excluded.text, end = excluded.end`;
const statements = {
  set: file.prepare(set),
  add: file.prepare(`${set} WHERE end <= ?`),
  replace: file.prepare('UPDATE texts SET text = ?, end = NULL WHERE key = ? AND text = ?'),
  remove: file.prepare('DELETE FROM texts WHERE key = ?'),
  sweep: file.prepare('DELETE FROM texts WHERE end <= ?'),
};

parentPort.on('message', (writes) => {
  if (writes.length) return parentPort.postMessage(writeAll(writes));
  // Who ends as the last one leaves everything in one file. While somebody still reads, as for a backup, the others would wait.
  file.exec('PRAGMA busy_timeout = 0; PRAGMA wal_checkpoint(TRUNCATE)');
  parentPort.close();
});

/** Takes hardly longer than one of them. Tells of each how many texts it has changed, or why it has failed. */
function writeAll(writes) {
  try {
    // It would still take all, and keep it where no other server ever looks.
    if (statSync(path, { throwIfNoEntry: false })?.ino !== inode) throw new Error(`${path} was moved away or replaced`);
    file.exec('BEGIN IMMEDIATE');
    const changes = writes.map(change);
    file.exec('COMMIT');
    return changes;
  } catch (error) {
    if (file.isTransaction) file.exec('ROLLBACK');
    // On a full disk, small ones may still find a place.
    if (writes.length > 1 && (error.errcode & 0xff) !== BUSY) return writes.flatMap((write) => writeAll([write]));
    return writes.map(() => error.message);
  }
}

function change([name, ...values]) {
  const bytes = values.map((value) => (typeof value === 'string' ? Buffer.from(value) : value));
  return Number(statements[name].run(...bytes).changes);
}
