import { join } from 'node:path';
import { turnsInRoom } from '../everyHouse';
import { screensOf } from '../sight/screens';
import { inWorkers } from '../workers';
import { type OnlineFigures, onlineFigures, type Run } from './figures';
import type { OnlineGame, OnlineRecord } from './playOnlineGame';
import { ONLINE_ROOMS, type OnlineRoomName } from './rooms';

export interface OnlineChoice {
  readonly rooms: readonly OnlineRoomName[];
  readonly players: readonly OnlineGame['player'][];
  /** Matches for each line. */
  readonly count: number;
  readonly seed: string;
  readonly cores: number;
}

export async function measureOnline({ rooms, players, count, seed, cores }: OnlineChoice): Promise<OnlineFigures[]> {
  // The online game has no HUD of its own yet.
  const { double: screen } = await screensOf(['double']);
  const pairs = rooms.flatMap((room) =>
    players.filter((player) => player === 'steady' || ONLINE_ROOMS[room].aims).map((player) => ({ room, player })),
  );
  // The nth match of every line has the same map and the same players, so that lines differ by less than chance.
  const games = pairs.flatMap((pair) =>
    ONLINE_ROOMS[pair.room].sizes.flatMap((size) =>
      turnsInRoom(ONLINE_ROOMS[pair.room].type, seed, count).map((turn) => ({ ...pair, ...turn, size, screen })),
    ),
  );
  const waiting = await inWorkers<OnlineGame, OnlineRecord>(join(import.meta.dirname, '../worker.ts'), games, cores);
  const runs = pairs.flatMap((pair): Run[] => {
    const bySize = ONLINE_ROOMS[pair.room].sizes.map((size) => ({ ...pair, size, records: waiting.splice(0, count) }));
    const together = { ...pair, records: bySize.flatMap(({ records }) => records) };
    return bySize.length > 1 ? [together, ...bySize] : [together];
  });
  return onlineFigures(runs);
}
