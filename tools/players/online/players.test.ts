import { beforeAll, describe, expect, test } from 'vitest';
import type { LineFaults } from '../../../server/Line';
import { KILL_TIME } from '../../../src/foundation/define/Const';
import { GameEvent } from '../../../src/foundation/events/GameEvent';
import type { LogicMgr } from '../../../src/lockstep/LogicMgr';
import { LogicUtils } from '../../../src/lockstep/tools/LogicUtils';
import { ACTION, ROOM_TYPE } from '../../../src/net/protocol/MsgDefine';
import type { User } from '../../../src/net/protocol/messages';
import { usersOf } from '../../../tests/support/match';
import { loadOnlineMap, loadTables, startAfresh } from '../../headless/headless';
import { Match, type MatchPlan } from '../../matches/Match';
import type { OnlinePlayer, Seat } from '../../matches/Seat';
import { createPlayer } from '.';

const LINES: Readonly<Record<string, LineFaults>> = {
  good: {},
  slow: { delayMs: 400, jitterMs: 150 },
  lossy: { delayMs: 60, loss: 0.1 },
};

const steady = (front: LogicMgr): OnlinePlayer => createPlayer('steady', front, front.realityCore?.roleIndex ?? 0);
const idle = (): OnlinePlayer => ({ hear() {}, tick() {} });

interface Setting extends Pick<MatchPlan, 'afterStep'> {
  readonly line?: LineFaults;
  readonly users?: readonly Partial<User>[];
}

async function matchOn(map: string, type: ROOM_TYPE, players: readonly (typeof steady)[], setting: Setting = {}) {
  startAfresh(1);
  const { line, afterStep, users = players.map(() => ({})) } = setting;
  const match = new Match({
    room: { roomid: 123_456, type, users: usersOf(users) },
    map: await loadOnlineMap(`map/${map}`),
    seats: players.map((createPlayer, index) => ({ index, createPlayer, line })),
    afterStep,
  });
  return { match, first: match.seats[0] as Seat };
}

beforeAll(loadTables);

describe.each(Object.entries(LINES))('on a %s line', (_, line) => {
  test('two steady friends open the doors in their way, share a room, and build without running into debt', async () => {
    let leastInPurse = 0;
    const afterStep = ({ core }: Seat): void => {
      for (const { coin, energy } of core.roles) leastInPurse = Math.min(leastInPurse, coin, energy);
      if (core.frame === 1) for (const door of core.config.arrDoors) core.doors.actionDoor(door, true);
    };
    const { match, first } = await matchOn('netmap', ROOM_TYPE.NORAMLE, [steady, steady], { line, afterStep });
    match.play(90);
    const [one, other] = first.core.roles;
    expect(one?.isSleep && one.room === other?.room).toBe(true);
    expect(first.front.DELAY_FRAME).toBe(20);
    expect(one?.room?.buildings.flat().length).toBeGreaterThan(8);
    expect(leastInPurse).toBe(0);
  });

  test('a steady ghost breaks in and eats a sleeper who does nothing in bed', async () => {
    const sleepy = (front: LogicMgr): OnlinePlayer => {
      const player = steady(front);
      return { ...idle(), tick: () => (front.realityCore?.mine?.isSleep ? undefined : player.tick()) };
    };
    const users = [{ isMonster: 1 }, {}];
    const { match, first } = await matchOn('carousel', ROOM_TYPE.DOUBLE, [steady, sleepy], { line, users });
    match.play(150);
    expect(first.core.roles[0]?.isSleep).toBe(true);
    expect(first.hasWon).toBe(true);
  });
});

test('the red ghost takes one building of a player, and no other until it has rested', async () => {
  // The real ghosts never get to a door.
  const afterStep = ({ core }: Seat): void => {
    for (const ghost of core.monsters) ghost.moveTo(LogicUtils.pointOf(core.config.startPosition));
  };
  const { match, first } = await matchOn('netmap', ROOM_TYPE.NORAMLE, [steady, idle], { afterStep });
  const strikeAndCount = (seconds: number): number => {
    first.fire(GameEvent.SHUANGSH_NET, { x: 0, y: 0 });
    return match.play(seconds).relay.actions.filter(({ action }) => action === ACTION.DESTROY).length;
  };
  match.play(45);
  expect([strikeAndCount(5), strikeAndCount(KILL_TIME), strikeAndCount(5)]).toEqual([1, 1, 2]);
});
