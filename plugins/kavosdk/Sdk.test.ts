/*
 * Plays a game that uses the services against a pretended operator, whose answers, line and store
 * the tests control. A test first fills `settings`, and puts a host in place if it needs one,
 * since both have to be there before `start`. Then it calls `Sdk` as a game would, lets the fake
 * clock run with `pass`, and compares what the callbacks heard with the requests that `take` hands
 * out.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { STAND_INS } from '../../hosts/standIns';
import { Operator } from '../../tests/support/operator';
import type { SuggestItem } from './replies';

const ITEM: SuggestItem = { id: 5, name: '另一个游戏', icon: 'icon.png', appid: 'app', pkg: 'package', path: 'path' };

let operator: Operator;

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(console, 'log').mockImplementation(() => {});
  operator = new Operator();
});

// Stubbed globals have to go, or the next test would start inside the host of the last one.
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  vi.unstubAllEnvs();
});

describe('a share', () => {
  const text = (shareid: number | string, weight: number | string) => ({
    shareid,
    weight,
    text: `T${shareid}`,
    url: 'u.png',
  });

  test('shows what it is given while the operator has nothing better', async () => {
    const { Sdk } = await operator.start();
    expect(Sdk.getShareConfig('', '标题')).toEqual({ title: '标题', imageUrl: '', query: 'kavoshareid=0' });
    expect(operator.store.get('KAVOCACHE')).toBeUndefined();
  });

  test("has a link in which the text's id stays one value, whatever its form", async () => {
    // Put into the link as it is, this id would add a second parameter, roomId. Encoded, its & and
    // = become %26 and %3D.
    operator.settings = { shareTexts: [text('3&roomId=1', 1)] };
    const { Sdk } = await operator.start();
    expect(Sdk.getShareConfig('', '标题').query).toBe('kavoshareid=0&shareid=3%26roomId%3D1');
  });

  // Weights may come as strings: '1' and '3' make 4 in all, so the first text gets a quarter of
  // 100 draws. When all weights are 0, the first text is taken each time.
  test.each([
    [['1', '3'], { 1: 25, 2: 75 }],
    [[0, 0], { 1: 100 }],
  ])('takes the texts by their weights %j, and counts them', async (weights, counts) => {
    operator.settings = { shareTexts: weights.map((weight, n) => text(n + 1, weight)) };
    const { Sdk } = await operator.start();
    const shown = Array.from({ length: 100 }, (_, n) => {
      // Evenly spread draws from 0.005 to 0.995 make the counts exact: 25 of them lie below 0.25.
      vi.spyOn(Math, 'random').mockReturnValueOnce((n + 0.5) / 100);
      return Sdk.getShareConfig('', '标题');
    });
    expect(shown[0]).toEqual({ title: 'T1', imageUrl: 'u.png', query: 'kavoshareid=0&shareid=1' });
    await operator.pass(40);
    expect(operator.take('uploadData')[0]).toMatchObject({ data: { share: counts } });
    // The text is found by '1' though its id is the number 1, and this link names no shareid.
    expect(Sdk.getShareIdConfig('1')).toEqual({ title: 'T1', imageUrl: 'u.png', query: 'kavoshareid=0' });
  });
});

describe('the remote switches', () => {
  test('come once, also under their names in small letters', async () => {
    operator.settings = { switches: { CustomAdRefresh: 30 } };
    const { Sdk } = await operator.start();
    const heard = vi.fn();
    Sdk.getLimitConfig('1.0', heard);
    await operator.pass(0);
    Sdk.getLimitConfig('1.0', heard);
    const table = { CustomAdRefresh: 30, customadrefresh: 30 };
    // Both calls are answered, yet only one request has gone out: the second is served from what
    // the first brought.
    expect(heard.mock.calls).toEqual([[table], [table]]);
    expect(operator.take('limitConfig')).toEqual([{ version: '1.0' }]);
  });

  test.each(['down', 502] as const)(
    'are none when the line is %s, and are asked for until a silent server answers',
    async (line) => {
      const { Sdk } = await operator.start();
      const heard = vi.fn();
      operator.line = line;
      Sdk.getLimitConfig('1.0', heard);
      await operator.pass(0);
      expect(heard.mock.calls).toEqual([[undefined]]);
      operator.line = 'silent';
      // A failed answer isn't kept, so this call asks anew.
      Sdk.getLimitConfig('1.0', heard);
      await operator.pass(74);
      operator.line = 'good';
      await operator.pass(2);
      // Three requests: the failed one, the one that got no answer, and its repeat, which the good
      // line answers. The game hears only of the first and the last.
      expect([heard.mock.calls.length, operator.take('limitConfig').length]).toEqual([2, 3]);
    },
  );
});

describe('other games', () => {
  test('are asked for every two minutes, each list by itself, and an old list serves when no new one comes', async () => {
    operator.settings = { games: { 3: [ITEM] } };
    const { Sdk } = await operator.start();
    const ask = async (type: number): Promise<unknown[]> => {
      const heard = vi.fn();
      Sdk.getNavigateConfigs(type, heard);
      await operator.pass(0);
      // `take` also empties the record, so the number is that of the requests since the last look.
      return [...heard.mock.calls.flat(), operator.take('newsuggest').length];
    };
    // The second call for list 3 comes within the two minutes and sends nothing. List 4 has a time
    // of its own, and its empty list is an answer too.
    expect([await ask(3), await ask(3), await ask(4)]).toEqual([
      [[ITEM], 1],
      [[ITEM], 0],
      [[], 1],
    ]);
    await operator.pass(121);
    operator.line = 'down';
    // List 3 is stale, so it is asked for, and the old one serves. List 7 was never had, so even
    // an immediate second call asks again.
    expect([await ask(3), await ask(7), await ask(7)]).toEqual([
      [[ITEM], 1],
      [undefined, 1],
      [undefined, 1],
    ]);
  });

  test.each([
    ['weChat', 'navigateToMiniProgram', { appId: 'app', path: 'path' }],
    ['oppo', 'navigateToMiniGame', { pkgName: 'package', path: 'path' }],
    ['byteDance', 'navigateToVideoView', { videoId: 'path' }],
    ['huawei', undefined, undefined],
  ] as const)(
    'open in %s by its own call, and only a jump that succeeds counts as one',
    async (name, call, options) => {
      const { globals, StandIn } = STAND_INS[name];
      const app = new StandIn() as object as Record<string, unknown>;
      // The host is looked for when the services start, so it must be there before.
      vi.stubGlobal(globals[0], app);
      // One answer for each jump: the first is refused, the second succeeds.
      const answers: ('success' | 'fail')[] = ['fail', 'success'];
      const asked = vi.fn((given: Record<string, (answer: string) => void>) =>
        given[answers.shift() ?? '']?.('answer'),
      );
      if (call) app[call] = asked;
      const { Sdk } = await operator.start();
      const heard = vi.fn();
      Sdk.navigateTo(ITEM, heard);
      Sdk.navigateTo(ITEM, heard);
      // The call is looked up at each jump, so the third finds none: it counts as a click, but the
      // game isn't called back.
      if (call) app[call] = undefined;
      Sdk.navigateTo(ITEM, heard);
      await operator.pass(1);
      expect(asked.mock.calls).toEqual(call ? Array(2).fill([expect.objectContaining(options)]) : []);
      const told = [
        [false, 'answer'],
        [true, 'answer'],
      ];
      expect(heard.mock.calls).toEqual(call ? told : []);
      const { creativeClick } = JSON.parse(operator.store.get('KAVOCACHE') ?? '');
      // Filed under the item's id, 5. All three taps are clicks, and only the second jump
      // succeeded. Huawei has no call at all, hence 3 and 0.
      expect(creativeClick[5]).toMatchObject({ click: 3, clicksec: call ? 1 : 0 });
    },
  );
});

test('the game finds the script under both of its names', async () => {
  await import('./main');
  const { kavo, kavosdk } = globalThis as { kavo?: { Sdk: object; logurl: string }; kavosdk?: object };
  expect(kavosdk).toBe(kavo);
  expect(kavo?.logurl).toBe('https://operator.example/');
});
