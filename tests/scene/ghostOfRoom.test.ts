import { afterEach, expect, test, vi } from 'vitest';
import { writeBecomeMonster } from '../../generated/msg';
import { Lg } from '../../src/foundation/define/Language';
import { MSG, ROOM_TYPE } from '../../src/net/protocol/MsgDefine';
import { OnlineEvening } from '../support/OnlineEvening';
import { textsIn } from '../support/reading';

// The whole program starts in each.
vi.setConfig({ testTimeout: 180_000, hookTimeout: 180_000 });

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test.each([
  [1, Lg.GOAL.HUNTED],
  [0, Lg.GOAL.HAUNTED],
])('a sleeper reads whether a player is the ghost (%i)', async (isMonster, words) => {
  const evening = new OnlineEvening();
  const roomid = evening.anna.opensRoom(ROOM_TYPE.DOUBLE);
  evening.anna.says(MSG.BECOME_MONSTER, writeBecomeMonster, { type: 1, isMonster });
  await evening.open(roomid);
  const { game } = evening.page;
  await evening.until(() => game.node('RoomMatchView'));
  evening.anna.says(MSG.START_GAME);
  await evening.until(() => textsIn(game.node('Goal')).length);
  expect(textsIn(game.node('Goal'))).toContain(words[0]);
});
