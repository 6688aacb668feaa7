import { FRAME_INTERVAL } from '../../src/foundation/define/LogicDefine';
import { GameCore, type MatchSetup } from '../../src/lockstep/GameCore';
import type { Action, Room } from '../../src/net/protocol/messages';
import { digest } from './digest';

/** A match as plain data. Playing it again needs no file, no table manager and nothing of Node. */
export interface MatchRecord {
  readonly setup: MatchSetup;
  readonly room: Room;
  readonly actions: readonly Action[];
  readonly frames: number;
}

/** A core at the record's start, which has all of its actions. */
export function coreOf({ setup, room, actions, frames }: MatchRecord): GameCore {
  const core = new GameCore(setup);
  core.initModeData(room.type);
  core.initUsers(room.users, 0);
  core.stream.file(actions);
  core.stream.serverFrame = frames;
  core.isPlay = true;
  return core;
}

export function takeSteps(core: GameCore, count: number): void {
  for (let step = 0; step < count; step++) core.update(FRAME_INTERVAL);
}

/** Plays the record, and gives the digest after every so many frames. */
export function digestsOf(record: MatchRecord, every: number): string[] {
  const core = coreOf(record);
  return Array.from({ length: Math.floor(record.frames / every) }, () => {
    takeSteps(core, every);
    return digest(core);
  });
}
