import { fork } from 'node:child_process';
import { join } from 'node:path';
import { bundled } from './bundled';
import type { GameRecord } from './GameRecord';
import type { Game } from './playGame';

/** Plays the games in so many processes. Their records come in the order of the games. */
export function playAll(games: readonly Game[], cores: number): Promise<GameRecord[]> {
  const records: GameRecord[] = [];
  const waiting = [...games.entries()];

  const work = (file: string): Promise<void> =>
    new Promise((resolve, reject) => {
      const worker = fork(file);
      let playing: number | undefined;
      worker.on('message', (record: GameRecord) => {
        if (playing !== undefined) records[playing] = record;
        const [index, game] = waiting.shift() ?? [];
        playing = index;
        if (game) worker.send(game);
        else worker.disconnect();
      });
      worker.on('error', reject);
      worker.on('exit', (code) => {
        if (code === 0) return resolve();
        waiting.length = 0;
        reject(
          new Error(`A worker has died at ${playing === undefined ? 'its start' : JSON.stringify(games[playing])}`),
        );
      });
    });

  return bundled(join(import.meta.dirname, 'worker.ts'), async (file) => {
    await Promise.all(Array.from({ length: Math.min(cores, games.length) }, () => work(file)));
    return records;
  });
}
