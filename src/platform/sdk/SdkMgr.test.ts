/*
 * Checks which calls get through to the operator's script on each channel, and what becomes of
 * those made while there is no script. Each test stubs a global `kavo` that writes down what it is
 * told, drives `SdkMgr.inst` and compares the record, order included.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { App } from '../../foundation/channels/App';
import { Channel } from '../../foundation/channels/Channel';
import type { SuggestItem } from './Kavo';
import { SdkMgr } from './SdkMgr';

/**
 * Tests compare this one object both as an entry of the list and as the target of the jump.
 */
const GAME = { id: 1, name: '另一个游戏', icon: 'icon.png' } as SuggestItem;

afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

/** Puts an operator in place who has this list, and gives what it is told. */
function operator(list?: SuggestItem[]): unknown[][] {
  const told: unknown[][] = [];
  vi.stubGlobal('kavo', {
    Sdk: {
      reportEvent: (...args: unknown[]) => told.push(['event', ...args]),
      reportOnceEvent: (...args: unknown[]) => told.push(['once', ...args]),
      // Answers within the call, so a list counts as shown before `toGame` records the jump.
      getNavigateConfigs: (type: number, cb: (list: unknown, extra: unknown) => void) => cb(list, `type ${type}`),
      navigateShow: (items: unknown) => told.push(['shown', items]),
      navigateTo: (item: unknown) => told.push(['jump', item]),
    },
  });
  return told;
}

function useEverything(): unknown[][] {
  const answered = vi.fn();
  SdkMgr.inst.reportEvent(2001, 'a', 'b');
  SdkMgr.inst.reportOnceEvent(1002, 'c', 'd');
  SdkMgr.inst.getSuggestList(3, answered);
  SdkMgr.inst.toGame(GAME);
  return answered.mock.calls;
}

const REPORTS = [
  ['event', 2001, 'a', 'b'],
  ['once', 1002, 'c', 'd'],
];
const SHOWN = ['shown', [GAME]];
/**
 * One answer with two arguments: the list, and the extra value that the fake builds from type 3.
 */
const LIST = [[[GAME], 'type 3']];

test.each([
  ['WX', [...REPORTS, SHOWN, ['jump', GAME]], LIST],
  ['BYTE', REPORTS, []],
  ['WEB', [SHOWN], LIST],
  ['TEST', [SHOWN], LIST],
  ['OPPO', [], []],
] as const)('what reaches the operator on %s', (channel, reached, answers) => {
  vi.spyOn(App, 'CHANNEL', 'get').mockReturnValue(Channel[channel]);
  const told = operator([GAME]);
  expect(useEverything()).toEqual(answers);
  expect(told).toEqual(reached);
});

// A missing list becomes an empty array, so callers need no null check, while the extra value
// still comes through.
test.each([[[]], [undefined]])('the list %j is answered as empty, and nothing counts as shown', (list) => {
  const told = operator(list);
  const answered = vi.fn();
  SdkMgr.inst.getSuggestList(3, answered);
  expect([answered.mock.calls, told]).toEqual([[[[], 'type 3']], []]);
});

// Only the two reports are held: the request for a list and the jump are dropped for good. The
// second `sendHeld` adds nothing, because the first empties the queue.
test("the game goes on without the operator's script, which hears later what was counted meanwhile", () => {
  expect(useEverything()).toEqual([]);
  const told = operator();
  SdkMgr.inst.sendHeld();
  SdkMgr.inst.sendHeld();
  expect(told).toEqual(REPORTS);
});
