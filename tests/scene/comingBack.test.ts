import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { GameModeType } from '../../src/foundation/define/GameDefine';
import { Lg } from '../../src/foundation/define/Language';
import { UI } from '../../src/foundation/define/UIDefine';
import { Evt } from '../../src/foundation/events/Evt';
import { fmt } from '../../src/foundation/utils/texts';
import { MSG, ROOM_TYPE } from '../../src/net/protocol/MsgDefine';
import { OnlineEvening } from '../support/OnlineEvening';
import { textsIn } from '../support/reading';

// The whole program starts in each.
vi.setConfig({ testTimeout: 180_000, hookTimeout: 180_000 });

const MINUTE = 60;
/** What a match pays that ends in its first wave. */
const LEAST_COINS = 10;
const SERVER_LOST = fmt(Lg.ROOM.SERVER_LOST, LEAST_COINS);

let evening: OnlineEvening;
let roomid: number;

beforeEach(async () => {
  evening = new OnlineEvening();
  roomid = evening.anna.opensRoom(ROOM_TYPE.BOSS);
  await evening.open(roomid);
  await evening.until(() => evening.page.game.node('RoomView'));
});

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

const start = (): void => evening.anna.says(MSG.START_GAME);
const plays = (): boolean => evening.page.LogicMgr.inst.isPlay;
async function play(): Promise<void> {
  start();
  await evening.until(plays);
  await evening.live(3);
}

/** Where the player is when all has settled, and what he was told on the way there. */
async function findOut(): Promise<[place: string, words: string[]]> {
  const { game, LogicMgr, NetMgr } = evening.page;
  const words = new Set<string>();
  for (let seconds = 0; seconds < 6; seconds += 0.5) {
    await evening.live(0.5);
    for (const text of textsIn(game.node('FlashTextView'))) words.add(text.replace(/<.*?>/g, ''));
  }
  words.delete(Lg.CONNECTING);
  if (game.node('matchingIcon')) return [`search ${NetMgr.inst.roomid}`, [...words]];
  if (LogicMgr.inst.isPlay) return [`match ${NetMgr.inst.roomid}`, [...words]];
  return [game.node('RoomView') ? `room ${NetMgr.inst.roomid}` : 'menu', [...words]];
}

test('who loads his page anew sees a picture until his match is where the others are', async () => {
  const starts = async (): Promise<unknown> => {
    const { BattlePassMgr } = await import('../../src/progression/pass/BattlePassMgr');
    return BattlePassMgr.inst.getShowTaskId().map((id) => BattlePassMgr.inst.getPro(id));
  };
  await play();
  await evening.live(1);
  const before = await starts();
  evening.pass(25);
  await evening.open();
  await evening.until(() => evening.page.game.node('CatchingUp'));
  await evening.until(() => plays() && !evening.page.game.node('CatchingUp'));
  const { frame = 0, stream } = evening.page.LogicMgr.inst.realityCore ?? {};
  expect(frame).toBeGreaterThan(25 * 64);
  expect((stream?.serverFrame ?? 0) - frame).toBeLessThan(64);
  expect(await starts()).toEqual(before);
});

/** The next file that holds this doesn't come. */
function loseFile(words: string): void {
  const network = fetch;
  let isLost = false;
  vi.stubGlobal('fetch', async (...request: Parameters<typeof fetch>) => {
    const answer = await network(...request);
    if (isLost || !(await answer.clone().text()).includes(words)) return answer;
    isLost = true;
    throw new TypeError('Failed to fetch');
  });
}

/** Until this is called, the next files with such a name don't come. */
function holdFiles(name: RegExp): () => void {
  const network = fetch;
  let release = (): void => {};
  const held = new Promise<void>((resolve) => {
    release = resolve;
  });
  vi.stubGlobal('fetch', async (...request: Parameters<typeof fetch>) => {
    if (name.test(String(request[0]))) await held;
    return network(...request);
  });
  return release;
}

/** Until this is called, nobody hears where a room is. */
function holdRoomInfo(): () => void {
  let answer = (): void => {};
  const held = new Promise<void>((resolve) => {
    answer = resolve;
  });
  evening.games.line = (path, moment) => (path === 'getroominfo' && moment === 'answered' ? held : undefined);
  return answer;
}

/** The operator's script, which names the player at once or when it is told to. */
function useOperator() {
  const Sdk = {
    openId: '',
    player: 'player',
    isSlow: false,
    name() {},
    init(...[, , , , loggedIn]: [string, number, string, unknown, (reply: object) => void]) {
      Sdk.name = () => {
        Sdk.openId = Sdk.player;
        loggedIn({ openid: Sdk.player });
      };
      if (!Sdk.isSlow) setTimeout(Sdk.name);
    },
    getLimitConfig() {},
    getNavigateConfigs() {},
  };
  vi.stubGlobal('kavo', { Sdk });
  return Sdk;
}

test.each<[string, () => Promise<void>]>([
  [
    'has no network for the first seconds',
    async () => {
      evening.isServerDown = true;
      await evening.open();
      await evening.live(5);
      evening.isServerDown = false;
    },
  ],
  [
    'gets no answer to his question for it',
    async () => {
      let lost = 0;
      evening.games.line = (path, moment) => {
        if (path === 'getroominfo' && moment === 'answered' && lost++ < 2) throw new TypeError('Failed to fetch');
      };
      await evening.open();
    },
  ],
  [
    'gets the answer only after eleven seconds, and has typed a wrong number meanwhile',
    async () => {
      const answer = holdRoomInfo();
      await evening.open();
      await evening.live(3);
      const { enterRoomOf } = await import('../../src/net/rooms/roomRoads');
      enterRoomOf(999999);
      await evening.live(8);
      answer();
    },
  ],
  [
    "gets the map's file only at the second try",
    async () => {
      await evening.open();
      loseFile('"arrBeds"');
    },
  ],
])('who loads his page anew in a match and %s comes back to it by himself', async (_, comeBack) => {
  await play();
  await comeBack();
  await evening.until(plays, 30);
});

test('who has begun a game alone by then is not torn out of it by the late answer', async () => {
  await play();
  const answer = holdRoomInfo();
  await evening.open();
  await evening.live(1);
  const { game, ViewMgr, MapMgr, NetMgr } = evening.page;
  MapMgr.inst.setGameMode(GameModeType.SINGLE);
  ViewMgr.inst.show(UI.MATCH_VIEW);
  await evening.until(() => game.node('MatchingView'));
  answer();
  await evening.live(15);
  expect([plays(), NetMgr.inst.roomid, ViewMgr.inst.isShow(UI.SPECIALSKILL_SELECT_VIEW)]).toEqual([false, 0, true]);
});

/** Each opens a page whose way to a room is held up, and gives what lets it go on. */
test.each<[string, () => Promise<() => unknown>]>([
  [
    'his match was out of reach',
    async () => {
      await play();
      const answer = holdRoomInfo();
      await evening.open();
      return answer;
    },
  ],
  [
    "his match's server was out of reach",
    async () => {
      await play();
      evening.isRoomServerDown = true;
      await evening.open();
      return () => {
        evening.isRoomServerDown = false;
      };
    },
  ],
  [
    "his match was out of reach, and the skin's pictures come late",
    async () => {
      await play();
      const answer = holdRoomInfo();
      await evening.open();
      const showPictures = holdFiles(/\/dialog\/.*png/);
      return async () => {
        answer();
        await evening.live(3);
        showPictures();
      };
    },
  ],
  [
    "a friend's room was on its way",
    async () => {
      evening.page.NetMgr.inst.exitRoom();
      const answer = holdRoomInfo();
      await evening.open(evening.ben.opensRoom(ROOM_TYPE.BOSS));
      return async () => {
        answer();
        await evening.live(3);
        evening.ben.says(MSG.START_GAME);
      };
    },
  ],
])('who has paid for a game alone while %s is offered a skin for it, and plays it', async (_, hold) => {
  const goOn = await hold();
  await evening.live(1);
  const { game, LogicMgr, ViewMgr } = evening.page;
  game.tap('btnHunter');
  await evening.live(1);
  await goOn();
  await evening.until(() => game.node('SkinDemoView'));
  await evening.live(10);
  expect([ViewMgr.inst.getShowRecords().at(-1), LogicMgr.inst.isNet]).toEqual([UI.SKIN_DEMO_VIEW, false]);
  ViewMgr.inst.getView(UI.SKIN_DEMO_VIEW)?.goBack();
  await evening.until(() => game.node('MatchingView'));
});

test.each([
  ['at his first visit, when he sits in a room', true],
  ['when he has loaded his page anew', false],
])('whom the operator names late, %s, comes back to his match all the same', async (_, isFirstVisit) => {
  const operator = useOperator();
  operator.isSlow = isFirstVisit;
  const bensRoom = evening.ben.opensRoom(ROOM_TYPE.BOSS);
  await evening.open(bensRoom);
  await evening.until(() => evening.page.NetMgr.inst.roomid === bensRoom);
  if (isFirstVisit) operator.name();
  evening.ben.says(MSG.START_GAME);
  await evening.until(plays);
  operator.isSlow = !isFirstVisit;
  await evening.open();
  await evening.live(2);
  if (operator.isSlow) operator.name();
  await evening.until(plays, 10);
  evening.page.NetMgr.inst.exitGame();
  evening.page.LogicMgr.inst.reset();
  await evening.until(() => evening.page.HttpMgr.inst.loggedInAs === 'player', 5);
});

test("who logs in after another player of the same phone is not in that one's match, who still finds back to it", async () => {
  const operator = useOperator();
  operator.openId = operator.player;
  evening.page.NetMgr.inst.exitRoom();
  const bensRoom = evening.ben.opensRoom(ROOM_TYPE.BOSS);
  await evening.open(bensRoom);
  await evening.until(() => evening.page.NetMgr.inst.roomid === bensRoom);
  evening.ben.says(MSG.START_GAME);
  await evening.until(plays);
  const places: unknown[] = [];
  for (const player of ['other', 'player']) {
    operator.player = player;
    evening.games.records.set(player, '{"guide":{"state":3}}');
    await evening.open();
    const [place] = await findOut();
    places.push([evening.page.HttpMgr.inst.loggedInAs, place]);
  }
  expect(places).toEqual([
    ['other', 'menu'],
    ['player', `match ${bensRoom}`],
  ]);
});

test.each(['btnSingle', 'btnBattlePass', 'btnShop'])(
  'who taps on %s while his match is being set up plays the match, and nothing lies over it',
  async (button) => {
    await play();
    await evening.open();
    const { game, LogicMgr, ViewMgr } = evening.page;
    await evening.until(() => LogicMgr.inst.isNet);
    game.tap(button);
    await evening.until(() => plays() && !game.node('CatchingUp'), 10);
    await evening.live(1);
    expect(ViewMgr.inst.getShowRecords()).toEqual([UI.GAME]);
  },
);

test('who has no network for long reads so once, and another tab in which he plays keeps his match', async () => {
  await play();
  evening.isServerDown = true;
  await evening.open();
  const toasts = vi.spyOn(evening.page.FlashTextMgr, 'show');
  await evening.live(14);
  const old = evening.page;
  evening.isServerDown = false;
  await evening.openAnother();
  await evening.until(plays);
  for (let seconds = 0; seconds < 30; seconds++) {
    old.game.step(1);
    await evening.live(0.1);
  }
  expect([toasts.mock.calls.length, old.NetMgr.inst.roomid, plays()]).toEqual([4, 0, true]);
});

test('who waits in his room when the match begins plays it, though the map comes only at the second try', async () => {
  loseFile('"arrBeds"');
  start();
  await evening.until(plays, 10);
});

test('a proxy that cuts the lines now and then holds no match up', async () => {
  await play();
  const frame = (): number => evening.page.LogicMgr.inst.realityCore?.frame ?? 0;
  for (let cuts = 0; cuts < 3; cuts++) {
    const before = frame();
    evening.cutLines();
    await evening.live(1);
    expect(frame()).toBeGreaterThan(before + 32);
    await evening.live(3);
  }
});

test('who comes back to a co-op match after its vote is not asked for his choice', async () => {
  const coop = evening.ben.opensRoom(ROOM_TYPE.NORAMLE);
  await evening.open(coop);
  await evening.until(() => evening.page.NetMgr.inst.roomid === coop);
  evening.ben.says(MSG.START_GAME);
  await evening.until(() => evening.page.game.node('HardSelectView'));
  evening.pass(15);
  await evening.open();
  let isAsked = false;
  await evening.until(() => {
    isAsked ||= Boolean(evening.page.game.node('HardSelectView'));
    return plays() && !evening.page.game.node('CatchingUp');
  });
  expect(isAsked).toBe(false);
});

test('of two pages the newer one has the match, and the older one does not take it back', async () => {
  await play();
  const old = evening.page;
  evening.pass(5);
  await evening.openAnother();
  await evening.until(plays);
  old.game.step(1);
  await old.until(() => old.game.node('btnMain'));
  old.game.tap('btnMain');
  await evening.live(4);
  old.game.step(4);
  expect([old.NetMgr.inst.roomid, evening.page.NetMgr.inst.roomid, plays()]).toEqual([0, roomid, true]);
  // Its next page still finds the way.
  await evening.open();
  await evening.until(plays);
});

/** What the player reads whose match is gone, and what his purse has gained when he is back in the menu and loads it anew. */
async function readLoss(): Promise<[words: string, coins: number]> {
  const coins = (): number => evening.page.GameMgr.inst.getCurrentProp().coin;
  const { game } = evening.page;
  const before = coins();
  await evening.until(() => game.node('ConnectErrorView'));
  const words = textsIn(game.node('labMessage')).join();
  await evening.live(2);
  game.tap('btnMain');
  await evening.until(() => game.node('MainView'));
  await evening.open();
  await evening.live(2);
  expect(plays()).toBe(false);
  return [words, coins() - before];
}

const show = (): void => evening.page.EventMgr.inst.fire(Evt.GAME_SHOW);

test.each<[string, () => unknown, words: string, coins: number]>([
  ['the server is back after two minutes', () => evening.live(2 * MINUTE), SERVER_LOST, LEAST_COINS],
  ['his page was hidden meanwhile', () => evening.pass(5 * MINUTE), SERVER_LOST, LEAST_COINS],
  ['he was away for longer than a match can last', () => evening.pass(25 * MINUTE), Lg.ROOM.MATCH_OVER, 0],
])('who has lost his match with its server hears so, and what a defeat pays is his: %s', async (_, passes, ...told) => {
  await play();
  evening.killServer();
  await passes();
  evening.isServerDown = false;
  show();
  expect(await readLoss()).toEqual(told);
});

test.each<[string, () => unknown, coins: number]>([
  ['has left it', () => evening.page.NetMgr.inst.exitGame(), 0],
  [
    'was paid for it when the server died',
    async () => {
      evening.killServer();
      evening.isServerDown = false;
      await evening.until(() => evening.page.game.node('ConnectErrorView'));
    },
    LEAST_COINS,
  ],
])('a match pays nothing more on an older page when the newer one %s', async (_, happens, coins) => {
  await play();
  const old = evening.page;
  evening.cutLines();
  await evening.openAnother();
  await evening.until(plays);
  await happens();
  evening.page = old;
  show();
  expect(await readLoss()).toEqual([Lg.ROOM.LINE_LOST, coins]);
});

test('a match that still ends behind the word of its loss pays only once', async () => {
  await play();
  evening.killServer();
  evening.isServerDown = false;
  const { game, LogicMgr } = evening.page;
  await evening.until(() => game.node('ConnectErrorView'));
  LogicMgr.inst.realityCore?.mine?.subHP(Infinity);
  await evening.until(() => game.node('ResultsView'));
  await evening.live(1);
  await evening.open();
  await evening.live(1);
  expect(evening.page.GameMgr.inst.getCurrentProp().coin).toBe(LEAST_COINS);
});

test('who has waited for a minute can go to the menu, where no page leads him back', async () => {
  await play();
  const { game, GameMgr } = evening.page;
  const before = GameMgr.inst.getCurrentProp().coin;
  evening.killServer();
  await evening.live(55);
  expect(game.node('btnLeave')).toBeUndefined();
  await evening.live(10);
  game.tap('btnLeave');
  await evening.until(() => game.node('MainView'));
  evening.isServerDown = false;
  await evening.open();
  expect([await findOut(), evening.page.GameMgr.inst.getCurrentProp().coin]).toEqual([['menu', []], before]);
});

test('who stays away for longer than a match can last hears that it is over', async () => {
  await play();
  evening.cutLines();
  evening.pass(25 * MINUTE);
  show();
  expect(await readLoss()).toEqual([Lg.ROOM.MATCH_OVER, 0]);
});

/** Nobody holds the door. */
test.each<[string, number, () => Promise<void>]>([
  ['loads his page anew after', 15, () => evening.open()],
  ['turns back to his hidden page after', 3, async () => evening.page.EventMgr.inst.fire(Evt.GAME_SHOW)],
])('who %s %i minutes sees how his match has ended', async (_, minutes, comeBack) => {
  await play();
  evening.pass(minutes * MINUTE);
  await comeBack();
  const { game, AudioMgr, LogicMgr } = evening.page;
  await evening.until(() => LogicMgr.inst.realityCore?.mine?.isKilled);
  await evening.live(0.1);
  expect([game.node('CatchingUp'), AudioMgr.inst.isHushed]).toEqual([undefined, false]);
  await evening.until(() => game.node('ResultsView'), 5);
});

test.each<[string, () => unknown, [place: string, words: string[]], isInvited?: boolean]>([
  ['his room still waits', () => {}, ['room own', []]],
  ['his match has begun', start, ['match own', []]],
  [
    'his room looks for others',
    () => {
      evening.anna.says(MSG.EXIT_ROOM);
      evening.page.NetMgr.inst.startGame();
      return evening.live(0.2);
    },
    ['search own', []],
  ],
  ['his room is gone', () => evening.directory.close(roomid), ['menu', [Lg.ROOM.ROOM_MISS]]],
  ['he had left his match', async () => [await play(), evening.page.NetMgr.inst.exitGame()], ['menu', []]],
  [
    'his match has the rules of an older game',
    async () => [await play(), Object.assign(evening, { rules: 'new' })],
    ['menu', [Lg.ROOM.GAME_CHANGED]],
  ],
  ['his match runs, and a link leads elsewhere', play, ['match own', [Lg.YOU_ARE_IN_GAME]], true],
  ['his room waits, and a link leads elsewhere', () => {}, ['room other', []], true],
])('a new page finds out by itself that %s', async (_, happens, [place, words], isInvited) => {
  await happens();
  const other = evening.ben.opensRoom(ROOM_TYPE.NORAMLE);
  await evening.open(isInvited ? other : undefined);
  expect(await findOut()).toEqual([place.replace('own', String(roomid)).replace('other', String(other)), words]);
});
