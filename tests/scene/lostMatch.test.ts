/*
 * Sets up an online match, then starts the game twice on the same store and reads whether the
 * flashing text tells of the lost match. The store is the link between the starts: what the match
 * and the first start leave there decides what the next one says.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Lg } from '../../src/foundation/define/Language';
import { ROOM_TYPE } from '../../src/net/protocol/MsgDefine';
import { match, usersOf } from '../support/match';
import { DORM } from '../support/matchScenes';
import { onScreen } from '../support/onScreen';
import { textsIn } from '../support/reading';

const ROOM = { roomid: 4711, type: ROOM_TYPE.NORAMLE, users: usersOf([{}, {}]) };
const MINUTE_MS = 60_000;

afterEach(() => vi.useRealTimers());

test.each([
  ['in the middle of a match says what has become of it, once', false, 1, true],
  ['a day after that says nothing', false, 24 * 60, false],
  ['after he has left the match says nothing', true, 1, false],
])('the next start %s', async (_, hasLeft, minutes, isTold) => {
  const store = new Map([['tekrpulo', '{"guide":{"state":3}}']]);
  const { LogicMgr } = await onScreen({ store });
  const { setUpMatch } = await import('../../src/net/matchStart');
  setUpMatch(LogicMgr.inst, ROOM, match(DORM).map, 100);
  if (hasLeft) LogicMgr.inst.reset();

  // Only the date is faked. Real timers keep running, so the awaited start can finish.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + minutes * MINUTE_MS });
  const toldAtStart = async (): Promise<boolean> => {
    const { game } = await onScreen({ store });
    game.step(1);
    return textsIn(game.node('FlashTextView')).join().includes(Lg.LOST_MATCH);
  };
  // The starts run one after the other, left to right, so the second finds what the first has
  // left: even a told player is told once.
  expect([await toldAtStart(), await toldAtStart()]).toEqual([isTold, false]);
});
