import { ROOM_TYPE } from '../src/net/protocol/MsgDefine';
import type { Room } from '../src/net/protocol/messages';
import { loadOnlineMap } from '../tools/headless/headless';
import { Match } from '../tools/matches/Match';
import type { MatchRecord } from '../tools/matches/replay';
import type { SeatPlan } from '../tools/matches/Seat';
import { createPlayer } from '../tools/players/online';

/** The whole crowd of the benchmarks fits into this house. */
const LARGE_MAP = 'map/annex';

/** A match that four steady players win. The tables must be loaded. */
export async function wonMatchOfFour(): Promise<MatchRecord> {
  const users = [0, 1, 2, 3].map((index) => ({ index, userid: index + 1, openid: `player${index}`, nickName: '' }));
  const seats = users.map(
    ({ index }): SeatPlan => ({ index, createPlayer: (at) => createPlayer('steady', at, index) }),
  );
  for (let roomid = 100_000; roomid < 100_020; roomid++) {
    const room: Room = { roomid, type: ROOM_TYPE.NORAMLE, users };
    const match = new Match({ room, seats, map: await loadOnlineMap(LARGE_MAP) }).play();
    if (match.seats.some(({ hasWon }) => hasWon)) return match.record;
  }
  throw new Error('four steady players never win');
}
