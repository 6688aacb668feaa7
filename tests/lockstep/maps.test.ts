/*
 * Plays every map that a room type can draw, with users run by the computer alone, to show that it
 * works from start to attack. The tables are loaded once for all rows; each map then gets a core
 * of its own, stepped by hand.
 */
import { beforeAll, expect, test } from 'vitest';
import { FRAME_INTERVAL, SECOUND } from '../../src/foundation/define/LogicDefine';
import { GameEvent } from '../../src/foundation/events/GameEvent';
import { GameCore } from '../../src/lockstep/GameCore';
import { tablesFor } from '../../src/lockstep/tablesFor';
import { chooseMap } from '../../src/net/matchStart';
import { ROOM_TYPE } from '../../src/net/protocol/MsgDefine';
import type { Room } from '../../src/net/protocol/messages';
import { loadOnlineMap, loadTables, startAfresh } from '../../tools/headless/headless';
import { usersOf } from '../support/match';

beforeAll(async () => {
  await loadTables();
  startAfresh(1);
});

/**
 * The names stand in alphabetical order, because the drawn paths are sorted before they are
 * compared.
 */
const ROOMS = [
  ['co-op', ROOM_TYPE.NORAMLE, 4, ['annex', 'netmap', 'street']],
  ['ghost player', ROOM_TYPE.DOUBLE, 6, ['carousel', 'landings']],
  ['duel', ROOM_TYPE.SOLE, 2, ['facing', 'pinwheel']],
  ['boss', ROOM_TYPE.BOSS, 4, ['fortress']],
] as const;

test.each(ROOMS)(
  '%s rooms draw their maps, where all get to bed and the ghosts come',
  async (_, type, count, names) => {
    // Forty ids are enough to draw each map at least once, and a map that is not listed would fail
    // the comparison as well.
    const paths = new Set(Array.from({ length: 40 }, (_, roomid) => chooseMap({ roomid, type } as Room).path));
    expect([...paths].sort()).toEqual(names.map((name) => `map/${name}`));

    for (const path of paths) {
      const heard = new Set<unknown>();
      const setup = { seed: 1, map: await loadOnlineMap(path), tables: tablesFor(type, count), filterAI: false };
      const core = new GameCore(setup, { fire: (...[event]) => heard.add(event) });
      core.initModeData(type);
      core.initUsers(usersOf(Array.from({ length: count }, (_, i) => ({ ai: 1, camp: 1 + i }))), 0);
      // No server sends frames here, so the core is told that it may run as far as it likes.
      core.stream.serverFrame = Number.POSITIVE_INFINITY;
      core.isPlay = true;
      const play = (seconds: number): void => {
        for (let time = 0; time < seconds * SECOUND; time += FRAME_INTERVAL) core.update(FRAME_INTERVAL);
      };

      play(20);
      expect(core.roles.filter((role) => role.isSleep).length, path).toBe(count);
      // Only attacks after the first twenty seconds shall count, when all are in bed.
      heard.clear();
      play(40);
      expect(heard.has(GameEvent.BUILDING_ATTACK) || heard.has(GameEvent.SUB_BUILDING_HP), path).toBe(true);
    }
  },
);
