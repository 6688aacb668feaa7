/*
 * Checks what a room turns into when its match starts: the map, the tables, the roles and the
 * order in which the client hears of it. `start` runs the real setup with a front whose callbacks
 * only take notes, and hands back the core for a closer look. The tests share singletons and one
 * random seed, so both are put back before each of them.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Evt } from '../../src/foundation/events/Evt';
import { GameEvent } from '../../src/foundation/events/GameEvent';
import { Cfg } from '../../src/foundation/tables/Cfg';
import { RandUtil } from '../../src/foundation/utils/RandUtil';
import type { GameCore } from '../../src/lockstep/GameCore';
import { LogicMgr } from '../../src/lockstep/LogicMgr';
import { chooseMap, setUpMatch } from '../../src/net/matchStart';
import { NetMgr } from '../../src/net/NetMgr';
import { ROOM_TYPE } from '../../src/net/protocol/MsgDefine';
import type { Room, User } from '../../src/net/protocol/messages';
import { SkinMgr } from '../../src/progression/skins/SkinMgr';
import { rowsOf } from '../../src/tables/rows';
import { SelectMapMgr } from '../../src/tables/SelectMapMgr';
import { loadOnlineMap, startAfresh } from '../../tools/headless/headless';
import { usersOf } from '../support/match';

const { NORAMLE, DOUBLE, SOLE, BOSS } = ROOM_TYPE;

const roomOf = (type: number, users: readonly Partial<User>[] = [], roomid = 123_456): Room => ({
  roomid,
  type,
  users: usersOf(users),
});

/** As user 1. `calls` has what the client was told, each with the sleepers that there were by then. */
async function start(room: Room) {
  const calls: unknown[][] = [];
  // Reads `front` before its declaration below, which works because nothing is noted until the
  // constructor has returned. The `?.` covers calls that come before there is a core.
  const note = (what: unknown) => calls.push([what, front.realityCore?.gameMode, front.realityCore?.roles.length]);
  const front: LogicMgr = new LogicMgr({
    link: NetMgr.inst,
    fire: (event, ..._) => note(event),
    after() {},
    prepareScreens: () => note('screens'),
  });
  // The last argument says who is playing on this client: the user at index 1.
  setUpMatch(front, room, await loadOnlineMap(chooseMap(room).path), 101);
  return { front, core: front.realityCore as GameCore, calls };
}

beforeEach(() => {
  // The spies sit on shared instances and would otherwise reach into the next test.
  vi.restoreAllMocks();
  startAfresh(1);
});

test("a room's id alone decides its map, and each room type has maps of its own", () => {
  const mapsOf = (type: ROOM_TYPE, earlierSeed: number): string[] =>
    Array.from({ length: 40 }, (_, n) => {
      // The shared seed differs between the two rounds while the ids stay the same, so equal maps
      // prove that the seed has no say.
      RandUtil.seed = earlierSeed + n;
      return chooseMap(roomOf(type, [], 100_000 + n)).path;
    });
  const types = [NORAMLE, DOUBLE, SOLE, BOSS];
  const drawn = types.map((type) => mapsOf(type, 1));
  expect(types.map((type) => mapsOf(type, 500))).toEqual(drawn);
  expect(drawn.map((paths) => new Set(paths).size)).toEqual([3, 2, 2, 1]);
  // 3 + 2 + 2 + 1 = 8, so no map belongs to two room types.
  expect(new Set(drawn.flat()).size).toBe(8);
});

test("a room type without a row gets the usual map, and the player's own map skin holds unless the row has one", () => {
  // The player's own skin 2 comes out as 3 below, until a row brings a skin of its own.
  vi.spyOn(SkinMgr.inst, 'getUseSkin').mockReturnValue(2);
  expect(chooseMap(roomOf(99))).toEqual({ path: 'map/netmap', skin: 3 });
  const row = SelectMapMgr.inst.getCfgById(1104);
  vi.spyOn(SelectMapMgr.inst, 'getCfgByMode').mockReturnValue(row && { ...row, map_skin: 8 });
  expect(chooseMap(roomOf(BOSS)).skin).toBe(8);
});

test('the screens get their tables before the actors come, and hear of the start last; nothing steps yet', async () => {
  // Three users make two sleepers, since the ghost player gets no role among them. The first note
  // has the mode but still 0 roles, so the screens come before the actors.
  const { front, core, calls } = await start(roomOf(DOUBLE, [{}, { isMonster: 1 }, {}]));
  expect([calls[0], ...calls.slice(-2)]).toEqual([
    ['screens', DOUBLE, 0],
    [GameEvent.START_GAME, DOUBLE, 2],
    [Evt.START_GAME, DOUBLE, 2],
  ]);
  expect([front.isNet, front.isPlay, core.roleIndex, core.isMonsterState]).toEqual([true, false, 1, true]);
});

const GONE = { exit: 1, openid: '' };
/** Who starts late finds him so, but the others have begun with him. */
const LEFT_MEANWHILE = { exit: 1 };

// The number of users picks the ghosts: two, three and one lead to different tables in a co-op
// room. `GONE` is not counted, so four users with one of them gone play as three, but
// `LEFT_MEANWHILE` is, and the three there stay three. The waves and buildings depend on the room
// type alone.
test.each([
  [NORAMLE, [{}, {}], Cfg.GhostSingleOnline2, Cfg.GhostProductSingleOnline, Cfg.BuildingSingleOnline],
  [NORAMLE, [{}, {}, GONE, {}], Cfg.GhostSingleOnline3, Cfg.GhostProductSingleOnline, Cfg.BuildingSingleOnline],
  [NORAMLE, [{}, {}, LEFT_MEANWHILE], Cfg.GhostSingleOnline3, Cfg.GhostProductSingleOnline, Cfg.BuildingSingleOnline],
  [NORAMLE, [GONE, {}], Cfg.GhostSingleOnline4, Cfg.GhostProductSingleOnline, Cfg.BuildingSingleOnline],
  [DOUBLE, [{ isMonster: 1 }, {}], Cfg.GhostOnline1, Cfg.GhostProductSingleOnline, Cfg.BuildingOnline],
  [
    DOUBLE,
    [{}, {}, { isMonster: 1 }, {}, {}, {}, {}],
    Cfg.GhostOnline,
    Cfg.GhostProductSingleOnline,
    Cfg.BuildingOnline,
  ],
  [SOLE, [{ camp: 1 }, {}], Cfg.GhostSole, Cfg.GhostProductSole, Cfg.Building1V1],
  [BOSS, [{}, {}, {}, {}], Cfg.GhostSingleOnlineBoss, Cfg.GhostProductSingleOnlineBoss, Cfg.BuildingSingleBossOnline],
  [BOSS, [{}, {}], Cfg.GhostSingleOnlineBoss2, Cfg.GhostProductSingleOnlineBoss, Cfg.BuildingSingleBossOnline],
])('a room of type %i with the users %j plays against %s', async (type, users, ghosts, waves, buildings) => {
  const { core } = await start(roomOf(type, users));
  // `toBe` asks for the very same array, so this also relies on `rowsOf` handing out one array for
  // each table.
  expect(core.ghostConfig).toBe(rowsOf(ghosts));
  expect(core.monsterConfigs).toBe(rowsOf(waves));
  expect(core.tables.buildings).toBe(rowsOf(buildings));
});
