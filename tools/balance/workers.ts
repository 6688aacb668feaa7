import { fork, type Serializable } from 'node:child_process';
import { join } from 'node:path';
import { bundled } from './bundled';
import type { GameRecord } from './GameRecord';
import type { Game } from './playGame';

/** Plays the games in so many processes. Their records come in the order of the games. */
export function playAll(games: readonly Game[], cores: number): Promise<GameRecord[]> {
  return inWorkers(join(import.meta.dirname, 'worker.ts'), games, cores);
}

/**
 * Runs a script in so many processes. It says once that it is ready, and then answers each game with its record.
 * `onRecord` hears them in the order of the games, each as soon as all before it are there.
 */
export function inWorkers<Job extends Serializable, Answer extends object>(
  script: string,
  games: readonly Job[],
  cores: number,
  onRecord?: (record: Answer) => void,
): Promise<Answer[]> {
  const records: Answer[] = [];
  const waiting = [...games.entries()];
  let told = 0;

  const work = (file: string): Promise<void> =>
    new Promise((resolve, reject) => {
      const worker = fork(file, { execArgv: ['--enable-source-maps'], stdio: ['ignore', 'ignore', 'inherit', 'ipc'] });
      let playing: number | undefined;
      worker.on('message', (record: Answer) => {
        if (playing !== undefined) records[playing] = record;
        for (let next = records[told]; next; next = records[++told]) onRecord?.(next);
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

  return bundled(script, async (file) => {
    await Promise.all(Array.from({ length: Math.min(cores, games.length) }, () => work(file)));
    return records;
  });
}
