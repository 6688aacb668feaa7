/*
 * Drives LogicMgr, the front between network and core, without a server. playing starts a match
 * for user 1 with a link that records calls and a timer that records alarms, so a test decides
 * what arrives and when time runs out. Packs go in through userAction, frameInfo and frameSync;
 * display then lets screen frames pass and reports how many core steps each one made. The groups
 * cover catching up, sending, asking for missing actions, resetting, and storing a match to play
 * it again.
 */
import { afterEach, describe, expect, test, vi } from 'vitest';
import { App } from '../../src/foundation/channels/App';
import { BUILD } from '../../src/foundation/define/GameDefine';
import { FRAME_INTERVAL } from '../../src/foundation/define/LogicDefine';
import { GameEvent } from '../../src/foundation/events/GameEvent';
import { cellAt } from '../../src/foundation/grid/Cell';
import { appClient, type Client } from '../../src/lockstep/Client';
import type { ReplayRecord } from '../../src/lockstep/core/ActionStream';
import type { GameCore } from '../../src/lockstep/GameCore';
import { LogicMgr } from '../../src/lockstep/LogicMgr';
import { storedReplay } from '../../src/lockstep/replayStore';
import { LogicUtils } from '../../src/lockstep/tools/LogicUtils';
import { ACTION, ROOM_TYPE } from '../../src/net/protocol/MsgDefine';
import { type Action, NO_PAYLOAD } from '../../src/net/protocol/messages';
import { digest } from '../../tools/matches/digest';
import { match, usersOf } from '../support/match';
import { idOf, matchTables, waveRow } from '../support/matchTables';

const DORM = `
  #####......
  #b__<.s...g
  #####......`;
/**
 * Both cells are read off the drawing above and have to move with it.
 */
const BED = { x: 1, y: 1 };
const FLOOR = { x: 3, y: 1 };
const users = usersOf([{}, {}]);
const tables = matchTables({ monsterConfigsList: [[waveRow({ boss_num: 1 })]] });

/** The front of user 1 in a running match, with a link that only takes notes. */
function playing(client: Partial<Client> = {}, map = match(DORM).map) {
  const link = {
    isSingle: false,
    isRoomConnectOK: () => true,
    sendAction: vi.fn(),
    frameSync: vi.fn(),
    reset: vi.fn(),
  };
  // Alarms are collected and don't run by themselves; a test calls the stored function when the
  // time is to be over.
  const alarms: [seconds: number, run: () => void][] = [];
  const fire = vi.fn();
  const front = new LogicMgr({ link, fire, after: (...alarm) => alarms.push(alarm), ...client });
  front.init({ seed: 7, map, tables, filterAI: true, isDebug: true });
  front.initMode(ROOM_TYPE.NORAMLE);
  front.initRole(users, 1);
  const core = front.realityCore as GameCore;
  // While this is false the front ignores whatever is relayed, so it has to be set before a test
  // sends packs.
  core.isPlay = true;
  // The players stand by the bed, with enough for a cannon.
  for (const role of core.roles) {
    role.moveTo(LogicUtils.pointOf(cellAt(BED.x, BED.y)));
    role.addCoin(100);
  }
  /** Gives the steps of each displayed frame. */
  const display = (frames: number): number[] =>
    Array.from({ length: frames }, () => {
      const before = core.frame;
      front.update(FRAME_INTERVAL);
      return core.frame - before;
    });
  return { front, core, link, alarms, fire, display };
}

function relayed(msgIndex: number, frame: number, action = ACTION.ADD_COIN, payload: object = { id: 10 }): Action {
  // The payload is spread before the stamp, so it can fill in fields of NO_PAYLOAD but can't
  // change number, frame or role.
  return { ...NO_PAYLOAD, ...payload, msgIndex, frame, action, roleIndex: 1 };
}

const NIGHT = [relayed(0, 5, ACTION.SLEEP, BED), relayed(1, 9, ACTION.BUILD, { ...FLOOR, id: idOf(BUILD.CANNON) })];

// A stubbed localStorage or a mocked App.DEBUG would otherwise reach the tests that follow.
afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

describe('stepping', () => {
  // Each screen frame makes half of the steps still due, rounded down, but at least 1 and at most
  // 32. From 100 behind: 32 leaves 68, 32 leaves 36, then 18, 9, 4, 2 and single steps.
  test.each([
    [0, [0, 0]],
    [1, [1, 0]],
    [3, [1, 1, 1, 0]],
    [4, [2, 1, 1, 0]],
    [100, [32, 32, 18, 9, 4, 2, 1, 1, 1, 0]],
  ])('a client that is %i frames behind makes up half at a time, and 32 at most', (frame, steps) => {
    const { front, display } = playing();
    front.frameInfo({ frame, actionIndex: 0 });
    expect(display(steps.length)).toEqual(steps);
  });

  test('two matches from one map object start equal', () => {
    const { map } = match(DORM);
    // A deep copy is needed, as a second reference to the map would change along with it and the
    // comparison would prove nothing.
    const untouched = structuredClone(map);
    const first = playing({}, map);
    const start = digest(first.core);
    // The first match has to change its board, or equal starts would say nothing about sharing.
    first.front.userAction({ frame: 2000, actions: NIGHT });
    first.display(100);
    expect(first.core.board.isBuilding(FLOOR.x, FLOOR.y)).toBe(true);
    first.front.reset();
    expect(map).toEqual(untouched);
    expect(digest(playing({}, map).core)).toBe(start);
  });

  test("the upgrade arrow follows the purse on the screen's time, even while the core waits", () => {
    const { front, core, fire, display } = playing();
    front.userAction({ frame: 10, actions: [relayed(0, 5, ACTION.SLEEP, BED)] });
    const arrows = () => fire.mock.calls.filter(([event]) => event === GameEvent.BUILDING_CAN_UPGRADE);
    // Forty screen frames are more than enough to reach frame 10, where the core then stops for
    // lack of news. The arrows that follow can't come from its steps.
    display(40);
    expect(arrows()).toEqual([]);
    core.mine?.addCoin(200);
    display(100);
    expect(arrows().map(([, building]) => [building.groupid, building.isCanUpgrade])).toEqual(
      expect.arrayContaining([BUILD.BED, BUILD.DOOR].map((group) => [group, true])),
    );
    // One event for the bed and one for the door: a building that stays affordable isn't announced
    // again.
    expect(arrows()).toHaveLength(2);
  });
});

describe('sending', () => {
  test('an own action is stamped ahead with the user index, and happens only as the relayed copy', () => {
    const { front, core, link, display } = playing();
    front.setRoleInBed(BED);
    const [[sent]] = link.sendAction.mock.calls as [[Action]];
    // The core is at frame 0 and the front adds its delay of 6 frames, which gives the relayed
    // copy time to arrive.
    expect(sent).toEqual(relayed(0, 6, ACTION.SLEEP, BED));
    front.frameInfo({ frame: 6, actionIndex: 0 });
    display(10);
    front.userAction({ frame: 6, actions: [sent] });
    display(10);
    // An action stamped 6 runs in the step that leaves frame 6. The server has only confirmed up
    // to 6, so this step waits until frame 7 is announced.
    expect(core.mine?.isSleep).toBe(false);
    front.frameInfo({ frame: 7, actionIndex: 1 });
    display(1);
    expect(core.mine?.isSleep).toBe(true);
  });

  test('on a lost line movement is dropped and the rest is handed on; without a server all is filed at once', () => {
    const { front, core, link } = playing();
    link.isRoomConnectOK = () => false;
    front.setRoleVelocity(300, 0);
    front.setMonsterVelocity(300, 0);
    front.addBuilding(5, FLOOR);
    link.isSingle = true;
    front.setRoleVelocity(0, 300);
    // The two dropped moves have used up the numbers 0 and 1, so the building goes out as 2 and
    // the move without a server is filed as 3.
    expect(link.sendAction.mock.calls).toEqual([[relayed(2, 6, ACTION.BUILD, { ...FLOOR, id: 5 })]]);
    expect(core.stream.actionsAt(6)).toEqual([relayed(3, 6, ACTION.MOVE, { vy: 300 })]);
  });
});

describe('missing actions', () => {
  test('a pack after a gap is dropped whole, and the answer to the request brings each action once', () => {
    const { front, core, link, display } = playing();
    const actions = [relayed(0, 1), relayed(1, 12), relayed(2, 25)];
    const coins = core.mine?.coin ?? 0;
    front.userAction({ frame: 10, actions: actions.slice(0, 1) });
    // Action 1 is missing here. Not even the pack's frame counts, so the core stops at 10, and the
    // request names 1 as the first number wanted.
    front.userAction({ frame: 20, actions: actions.slice(2) });
    display(30);
    expect([core.frame, link.frameSync.mock.calls]).toEqual([10, [[1]]]);
    front.frameSync({ frame: 30, actions });
    display(30);
    // The answer repeats action 0, which has already run. Three actions of 10 coins make 30 more,
    // so a doubled one would show as 40.
    expect([core.frame, core.mine?.coin]).toEqual([30, coins + 30]);
  });

  test('a lost last pack is asked for once on frame information alone, and the core goes on', () => {
    const { front, core, link, display } = playing();
    // An actionIndex of 1 says that one action exists, while the client holds none. It asks from
    // number 0, and the later two reports don't repeat the request. Until the answer comes the
    // core stays at 0.
    for (const frame of [20, 22, 24]) front.frameInfo({ frame, actionIndex: 1 });
    display(30);
    expect([core.frame, link.frameSync.mock.calls]).toEqual([0, [[0]]]);
    front.frameSync({ frame: 24, actions: NIGHT.slice(0, 1) });
    display(30);
    expect([core.frame, core.mine?.isSleep]).toEqual([24, true]);
  });

  test('a repeated pack asks too, and asks again only after three seconds or an answer', () => {
    const { front, link, alarms } = playing();
    const repeat = (): number => {
      front.userAction({ frame: 1, actions: [relayed(0, 1)] });
      return link.frameSync.mock.calls.length;
    };
    // The first pack is new, the second is a repeat and triggers a request, and the third finds
    // that request still open.
    expect([repeat(), repeat(), repeat()]).toEqual([0, 1, 1]);
    expect(alarms.map(([seconds]) => seconds)).toEqual([3]);
    // Letting the three seconds run out allows one more request, and the next repeat is held back
    // again.
    alarms[0]?.[1]();
    expect([repeat(), repeat()]).toEqual([2, 2]);
    // Even an empty answer closes the request, so the next repeat may ask at once.
    front.frameSync({ frame: 1, actions: [] });
    expect(repeat()).toBe(3);
  });

  test('the core waits at a hole inside a pack', () => {
    const { front, core, display } = playing();
    // Unlike a gap between packs, the hole lies behind an action that fits. Action 0 is taken and
    // action 2 is kept.
    front.userAction({ frame: 0, actions: [relayed(0, 1), relayed(2, 3)] });
    front.frameInfo({ frame: 10, actionIndex: 3 });
    expect([core.curaction, display(2)]).toEqual([1, [0, 0]]);
    front.userAction({ frame: 10, actions: [relayed(1, 2)] });
    // With action 1 the count jumps from 1 to 3, as number 2 was there already. The core is 10
    // frames behind and makes half of them.
    expect([core.curaction, display(1)]).toEqual([3, [5]]);
  });

  test('a paused client hears nothing, and asks for it afterwards', () => {
    const { front, core, link } = playing();
    core.isPlay = false;
    front.userAction({ frame: 9, actions: NIGHT });
    front.frameSync({ frame: 9, actions: NIGHT });
    front.frameInfo({ frame: 20, actionIndex: 2 });
    expect([core.curaction, core.stream.serverFrame, link.frameSync.mock.calls]).toEqual([0, 0, []]);
    core.isPlay = true;
    // Nothing was stored during the pause, so the first news afterwards shows two actions missing
    // and the request starts at 0.
    front.frameInfo({ frame: 22, actionIndex: 2 });
    expect(link.frameSync.mock.calls).toEqual([[0]]);
  });
});

describe('reset', () => {
  test('empties the match, leaves the room and forgets what the scene had set', () => {
    const { front, core, link, fire, display } = playing();
    const sceneLoop = vi.fn();
    front.userAction({ frame: 100, actions: NIGHT });
    display(20);
    expect(front.monsterCount).toBe(1);
    // These values differ from the defaults on purpose, and the skill below raises msgIndex;
    // otherwise the test couldn't tell whether reset put them back.
    Object.assign(front, { isNet: true, DELAY_FRAME: 20 });
    front.renderTimer.loop(1, sceneLoop);
    front.useSkill(1);
    front.reset();
    front.renderTimer.update(FRAME_INTERVAL);
    expect(front).toMatchObject({ isNet: false, isPlay: false, DELAY_FRAME: 6, msgIndex: 0, monsterCount: 0 });
    expect([core.frame, core.curaction, core.roles.length, core.buildings.length]).toEqual([0, 0, 0, 0]);
    expect(fire).toHaveBeenLastCalledWith(GameEvent.RESET_GAME);
    // The timer has moved on since the reset, so a loop left over from the scene would have been
    // called.
    expect([link.reset.mock.calls.length, sceneLoop.mock.calls.length]).toEqual([1, 0]);
  });

  test('at a death in the middle of a catch-up, the step is finished and no other follows', () => {
    const { front, core, fire, display } = playing();
    let sleepersAfterAsking = 0;
    fire.mockImplementation((event) => {
      if (event !== GameEvent.PLAYER_DEAD) return;
      // The reset is requested in the middle of a core step. The roles must still be there right
      // afterwards, since the rest of the step works with them.
      front.reset();
      sleepersAfterAsking = core.roles.length;
    });
    front.frameInfo({ frame: 20_000, actionIndex: 0 });
    // At 32 steps a frame, 700 frames could cover 22,400 steps, more than the 20,000 announced.
    // Only the reset can end this run early.
    display(700);
    expect([sleepersAfterAsking, core.roles.length, core.frame, front.isPlay]).toEqual([2, 0, 0, false]);
  });

  test('a front without a match sends nothing and leaves no room', () => {
    const { link } = playing();
    // init is not called, so there is no core. The link comes from another front that has not used
    // it, and its lists stay empty unless this one does.
    const front = new LogicMgr({ link, fire() {}, after() {} });
    front.isNet = true;
    front.useSkill(1);
    front.update(FRAME_INTERVAL);
    front.reset();
    expect([front.isNet, link.sendAction.mock.calls, link.reset.mock.calls]).toEqual([false, [], []]);
  });
});

describe("a debug build's record", () => {
  const room = { seed: 7, roomid: 7, roomtype: ROOM_TYPE.NORAMLE, path: 'map/dorm', users, playerLength: 2 };
  const empty: ReplayRecord = { ...room, roleIndex: 1, actions: [], serverFrame: 0 };

  function recordNight(setItem: (key: string, text: string) => void, getItem = (_: string) => ''): GameCore {
    // Storage and debug switch have to be in place before the first pack arrives, as the record is
    // written while packs come in.
    vi.stubGlobal('localStorage', { getItem, setItem });
    vi.spyOn(App, 'DEBUG', 'get').mockReturnValue(true);
    const { front, core, display } = playing({ keepRecord: appClient.keepRecord });
    core.record = empty;
    front.userAction({ frame: 300, actions: NIGHT });
    display(30);
    return core;
  }

  test('plays the match again, whatever else is relayed', () => {
    const stored = new Map<string, string>();
    const original = recordNight(
      (key, text) => stored.set(key, text),
      (key) => stored.get(key) ?? '',
    );
    const { front, core, display } = playing();
    front.setReplay(storedReplay() ?? empty);
    // An action that isn't in the record. If the replay let it in, the coins would differ and so
    // would the digest.
    core.stream.file([relayed(2, 100)]);
    display(400);
    // The record ends at frame 300, and the core stops there although 400 screen frames have
    // passed.
    expect([core.frame, core.mine?.isSleep, digest(core)]).toEqual([300, true, digest(original)]);
  });

  test('grows by what is new, however long the match has been', () => {
    const stored = new Map<string, string>();
    let written = 0;
    vi.stubGlobal('localStorage', {
      getItem: (key: string) => stored.get(key) ?? '',
      setItem(key: string, text: string) {
        stored.set(key, text);
        written += text.length;
      },
    });
    vi.spyOn(App, 'DEBUG', 'get').mockReturnValue(true);
    const { front, core } = playing({ keepRecord: appClient.keepRecord });
    core.record = empty;
    const writtenFor = (from: number, to: number): number => {
      written = 0;
      // The frame stays 0, so the core needs no steps and the text written depends on the number
      // of actions alone.
      for (let i = from; i < to; i++) front.userAction({ frame: 0, actions: [relayed(i, 50 + i)] });
      return written;
    };
    const first = writtenFor(0, 1000);
    // Writing the whole record with each pack would make the second thousand cost about three
    // times the first. The margin of a fifth leaves room for longer numbers.
    expect(writtenFor(1000, 2000) / first).toBeLessThan(1.2);
    expect(storedReplay()?.actions).toEqual(core.stream.actions);
    expect(core.stream.actions).toHaveLength(2000);
  });

  test("doesn't stop the match when the storage is full", () => {
    vi.spyOn(console, 'error').mockImplementation(() => {});
    const setItem = vi.fn(() => {
      throw new Error('QuotaExceededError');
    });
    expect(recordNight(setItem).frame).toBe(300);
    // Without this call the test would also pass if nothing had tried to store the record.
    expect(setItem).toHaveBeenCalled();
  });
});
