import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { WeChatStandIn } from '../../../hosts/WeChatStandIn';
import { Sdk } from '../../../plugins/kavosdk/Sdk';
import { App } from '../../foundation/channels/App';
import { Channel } from '../../foundation/channels/Channel';
import { Def } from '../../foundation/define/Const';
import { Lg } from '../../foundation/define/Language';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import type { Kavo } from '../sdk/Kavo';
import { ShareMgr } from './ShareMgr';

/**
 * The line is drawn at random, so a test can only ask that it is one of them.
 */
const A_LINE = expect.toBeOneOf([...Lg.SHARE_CONTENT]);

/** ByteDance's apps share as WeChat does, so the stand-in serves for both. */
let app: WeChatStandIn;
/**
 * Plain events appear as numbers and once-only events as "once 45", so both kinds fit in one list
 * in the order they came.
 */
let reported: (number | string)[];
let results: boolean[];

beforeEach(() => {
  vi.useFakeTimers();
  [app, reported, results] = [new WeChatStandIn(), [], []];
  const kavo: Kavo = {
    Sdk: {
      ...Sdk,
      reportEvent: (id) => reported.push(id),
      // `push` gives the new length, so this is true each time, as if every event were the first
      // on the device.
      reportOnceEvent: (id) => reported.push(`once ${id}`) > 0,
    },
  };
  // The 7 given here comes back in the links as "kavoshareid=7".
  kavo.Sdk.init('game', 7, '1.0', undefined, () => {});
  vi.stubGlobal('kavo', kavo);
  EventMgr.inst.init();
  EventMgr.inst.on(Evt.SHARE_RESULT, (shared) => results.push(shared));
});

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

/**
 * Fires the event even when no share is under way, which a manager must bear.
 */
function comeBackAfter(milliseconds: number): void {
  vi.advanceTimersByTime(milliseconds);
  EventMgr.inst.fire(Evt.GAME_SHOW);
}

function breakHost(operation: 'getSystemInfoSync' | 'showShareMenu' | 'onShareAppMessage' | 'shareAppMessage'): void {
  // The failure is reported on the console, which would clutter the test's output.
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(app, operation).mockImplementation(() => {
    throw new Error(operation);
  });
}

describe('on WeChat', () => {
  beforeEach(() => void vi.stubGlobal('wx', app));

  test.each([
    ['2.11.2', ['shareAppMessage']],
    ['2.11.3', ['shareAppMessage', 'shareTimeline']],
  ])('the menu of version %s offers %j', (SDKVersion, menus) => {
    // Must be set before `init`, which reads the version once and chooses the menus from it.
    app.system = { SDKVersion };
    ShareMgr.inst.init();
    app.shareFromMenu();
    expect(app.shareMenus).toEqual(menus);
    expect(app.shares).toEqual([{ title: A_LINE, imageUrl: '', query: 'kavoshareid=7' }]);
  });

  // Text and number both pass, as "45" and 46 show. Thirty nines are all digits and still give no
  // event, and neither does a list that holds a valid text.
  test('only a whole positive number in a link becomes an event', () => {
    for (const shareReportID of ['45', 46, '0', '-3', '1.5', '1e3', 'x', '', ['4'], '9'.repeat(30), undefined]) {
      app.query = { shareReportID };
      ShareMgr.inst.init();
    }
    expect(reported).toEqual(['once 45', 'once 46']);
  });

  // The fourth id goes into the link for the friend's game to report, so the sender reports only
  // the first, as started. A fourth id of 0 counts as none.
  test.each([
    ['1;2;3;45', '&shareReportID=45', [1]],
    ['1;2;3;0', '', [1]],
    ['1;2;3', '', [1]],
    [undefined, '', []],
  ])('the report %j adds %j to the link', (report, added, events) => {
    ShareMgr.inst.sysShare(report);
    expect(app.shares).toEqual([{ title: A_LINE, imageUrl: '', query: `kavoshareid=7${added}` }]);
    expect(reported).toEqual(events);
  });

  // The invitation's own title and picture replace the operator's, but the operator's query stays
  // in front. Names and values are encoded, so the "&roomId=2" inside a value can't turn into a
  // parameter.
  test.each([
    [{ roomId: 123456 }, '房间号：123456，就差你了，速来！', '&roomId=123456'],
    [{}, '联机就差你了，速来！', ''],
    [{ 'a=': '1&roomId=2 眠' }, '联机就差你了，速来！', '&a%3D=1%26roomId%3D2%20%E7%9C%A0'],
  ])('an invitation with %j', (params, title, added) => {
    vi.stubGlobal('kavo', { Sdk: { getShareConfig: () => ({ title: 'theirs', imageUrl: 'theirs', query: 'id=1' }) } });
    ShareMgr.inst.sysShareWithQuery(params);
    expect(app.shares).toEqual([{ title, imageUrl: '', query: `id=1${added}` }]);
  });

  // The limit is exclusive: 2000 ms away is still a failure and 2001 ms a success. The returns
  // before the share and after its result must add nothing. Without a report the result is fired
  // all the same, but no id is sent.
  test.each([
    ['1;2;3', 2001, true, [1, 3]],
    ['1;2;3', 2000, false, [1, 2]],
    [undefined, 2500, true, []],
  ])('a share with the report %j, back after %i ms, has the one result %j', (report, away, shared, events) => {
    ShareMgr.inst.init();
    comeBackAfter(5000);
    ShareMgr.inst.sysShare(report);
    comeBackAfter(away);
    comeBackAfter(5000);
    expect([results, reported]).toEqual([[shared], events]);
  });

  // The listener starts the second share while the first result is being fired. Were the first
  // cleared only after that, the second would lose its start time and never get a result.
  test('a share that begins on the result of another has a result of its own', () => {
    ShareMgr.inst.init();
    EventMgr.inst.once(Evt.SHARE_RESULT, () => ShareMgr.inst.sysShare());
    ShareMgr.inst.sysShare();
    comeBackAfter(500);
    comeBackAfter(3000);
    expect(results).toEqual([false, true]);
  });

  // The failure is told at once, with id 2, and the start time is cleared, so the return after
  // five seconds finds no share to end.
  test('a share that the host could not open has failed, and no later return changes that', () => {
    ShareMgr.inst.init();
    breakHost('shareAppMessage');
    ShareMgr.inst.sysShare('1;2;3');
    comeBackAfter(5000);
    expect([results, reported]).toEqual([[false], [1, 2]]);
  });

  test("a clock that is set back doesn't turn an instant return into a share", () => {
    ShareMgr.inst.init();
    ShareMgr.inst.sysShare();
    // The time away comes out as 100 - 60000 = -59900 ms, which is not above the limit.
    vi.setSystemTime(Date.now() - 60_000);
    comeBackAfter(100);
    expect(results).toEqual([false]);
  });

  // Each call to the script is caught by itself: the title falls back to one of the game's own
  // lines, and the timing goes on although no report gets through.
  test("an operator whose script throws doesn't keep the player from sharing", () => {
    vi.spyOn(console, 'error').mockImplementation(() => {});
    const broken = (): never => {
      throw new Error('broken');
    };
    vi.stubGlobal('kavo', { Sdk: { getShareConfig: broken, reportEvent: broken, reportOnceEvent: broken } });
    app.query = { shareReportID: '4' };
    ShareMgr.inst.init();
    ShareMgr.inst.sysShare('1;2;3;4');
    comeBackAfter(3000);
    expect([app.shares[0]?.title, results]).toEqual([A_LINE, [true]]);
  });

  // Without the operator the link has no query of its own to start with, so it is just
  // "&roomId=5". The return is still noticed, since `init` listens for it before it calls the
  // host.
  test("a host that throws at the start and a missing operator don't keep the player from inviting", () => {
    vi.stubGlobal('kavo', undefined);
    for (const operation of ['getSystemInfoSync', 'showShareMenu', 'onShareAppMessage'] as const) breakHost(operation);
    ShareMgr.inst.init();
    ShareMgr.inst.sysShareWithQuery({ roomId: 5 });
    comeBackAfter(3000);
    expect([app.shares[0]?.query, results]).toEqual(['&roomId=5', [true]]);
  });
});

describe('on ByteDance', () => {
  const MESSAGE = { title: Def.DefaultShareText, imageUrl: Def.ShareUrl };

  beforeEach(() => {
    // Comes before `init`, because `inst` would otherwise give the manager of another channel.
    vi.spyOn(App, 'CHANNEL', 'get').mockReturnValue(Channel.BYTE);
    vi.stubGlobal('tt', app);
    ShareMgr.inst.init();
  });

  // Only the button's share is reported, with the id for its start. The menu's goes past `send`.
  test('the menu and the buttons share the same message', () => {
    app.shareFromMenu();
    ShareMgr.inst.sysShare('1;2;3');
    expect([app.shares, reported]).toEqual([[MESSAGE, MESSAGE], [1]]);
  });

  test("a real share is answered once: with the host's first word, or with false when it throws", () => {
    const answered = vi.fn();
    ShareMgr.inst.sysReallyShare(null, answered);
    ShareMgr.inst.sysReallyShare(null, answered);
    const [first, second] = app.shares;
    expect(first).toMatchObject({ ...MESSAGE, channel: 'invite' });
    // The first share hears success twice, the second fail and then success. Each passes on only
    // what came first.
    for (const answer of [first?.success, first?.success, second?.fail, second?.success]) answer?.(undefined);
    breakHost('shareAppMessage');
    ShareMgr.inst.sysReallyShare(null, answered);
    expect(answered.mock.calls).toEqual([[true], [false], [false]]);
  });

  // Without a room the title is undefined, which `toEqual` treats like a missing one.
  test.each([
    [true, { roomId: 5 }, { channel: 'invite', title: '房间号：5，就差你了，速来！', query: '&roomId=5' }],
    [false, { from: 'a&b' }, { channel: '', query: '&from=a%26b' }],
  ])('where friends can be picked (%j), an invitation with %j', (canPick, params, message) => {
    vi.spyOn(App, 'REALLY_SHARE', 'get').mockReturnValue(canPick);
    ShareMgr.inst.sysShareWithQuery(params);
    expect(app.shares).toEqual([{ ...message, templateId: Def.BYTE_SHARE_TEMPLATE_ID }]);
  });
});

test("on Kuaishou an invitation travels in the message's extension", () => {
  vi.spyOn(App, 'CHANNEL', 'get').mockReturnValue(Channel.KS_M);
  const shareToMsg = vi.fn();
  vi.stubGlobal('ks', { shareToMsg });
  ShareMgr.inst.sysShare('1;2;3');
  ShareMgr.inst.sysShareWithQuery({ roomId: 5, from: 'a&b' });
  // Matches loosely, because the message also holds pictures and a callback that don't matter
  // here.
  expect(shareToMsg.mock.calls.flat()).toMatchObject(
    ['test', '&roomId=5&from=a%26b'].map((name) => ({ title: '噬眠宿舍', desc: A_LINE, extension: { name } })),
  );
});

// No host's global is stubbed here, only the operator's. The managers look for their host before
// they report, so not even a start is counted.
test.each(['WX', 'BYTE', 'KS_M', 'OPPO'] as const)('%s without a host shares nothing and answers nobody', (channel) => {
  vi.spyOn(App, 'CHANNEL', 'get').mockReturnValue(Channel[channel]);
  ShareMgr.inst.init();
  ShareMgr.inst.sysShare('1;2;3');
  ShareMgr.inst.sysShareWithQuery({ roomId: 5 });
  ShareMgr.inst.sysReallyShare('1;2;3', (shared) => results.push(shared));
  comeBackAfter(3000);
  expect([results, reported]).toEqual([[], []]);
});
