import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { StorageKey } from '../define/Const';
import { Value } from './DataDefine';
import { defaults } from './defaults';

const RECORD = StorageKey.Data;
const RICH = '{"power":1,"currency":{"coin":900}}';

/** What lies on the device. */
let device: Map<string, string>;
let takes: (key: string) => boolean;
let isReadable: boolean;
/** The game server's records, by login id. */
let server: Map<string, string>;

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date'], now: Date.UTC(2030, 0) });
  vi.spyOn(console, 'error').mockImplementation(() => {});
  device = new Map([[StorageKey.Account, 'device']]);
  server = new Map();
  takes = () => true;
  isReadable = true;
  vi.stubGlobal('localStorage', {
    getItem(key: string) {
      if (!isReadable) throw new DOMException('denied', 'SecurityError');
      return device.get(key) ?? null;
    },
    setItem(key: string, text: string) {
      if (!takes(key)) throw new DOMException('full', 'QuotaExceededError');
      device.set(key, text);
    },
    removeItem: (key: string) => device.delete(key),
  });
  vi.stubGlobal('fetch', async (path: string, { body, headers }: { body: string; headers: Record<string, string> }) => {
    const { openid, str } = JSON.parse(body);
    if (path === '/enter') return Response.json({ token: openid, user: { data: server.get(openid) } });
    if (headers.Authorization) server.set(headers.Authorization.replace('bearer ', ''), str);
    return Response.json({});
  });
});

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

/** Opens the game in a page, with managers of its own. A page that is no longer played is as good as closed. */
async function open({ hidden = false } = {}) {
  vi.resetModules();
  const { DataMgr } = await import('./DataMgr');
  const { HttpMgr } = await import('../http/HttpMgr');
  const { hand } = await import('../../engine/host/presence');
  const document = Object.assign(new EventTarget(), { hidden, getElementById: () => null });
  const window = new EventTarget();
  vi.stubGlobal('document', document);
  vi.stubGlobal('window', window);
  const data = DataMgr.inst;
  HttpMgr.inst.init('/');
  data.getGameData();
  data.init();

  const setHidden = (isHidden: boolean): void => {
    document.hidden = isHidden;
    document.dispatchEvent(new Event('visibilitychange'));
  };
  const coins = (): number => data.getValue(Value.CURRENCY)?.coin ?? 0;
  return {
    data,
    coins,
    earn(more: number): void {
      hand.touchedAt = Date.now();
      data.setValue(Value.CURRENCY, 'coin', coins() + more);
    },
    hide: () => setHidden(true),
    show: () => setHidden(false),
    tell: (event: string) => window.dispatchEvent(new Event(event)),
    login: (id: string) => new Promise((resolve) => HttpMgr.inst.sendLogin(id, resolve)),
    /** As in the game, the count of seconds changes the record all the time. */
    async play(seconds: number): Promise<void> {
      for (let i = 0; i < seconds; i++) {
        vi.advanceTimersByTime(1000);
        data.setValue(Value.ONLINE_DAY_TIME, (data.getValue(Value.ONLINE_DAY_TIME) ?? 0) + 1);
        data.onSave();
        // The server's answers arrive.
        await new Promise((resolve) => setImmediate(resolve));
      }
    },
  };
}

type Page = Awaited<ReturnType<typeof open>>;

const coinsIn = (text?: string): number | undefined => JSON.parse(text ?? '{}').currency?.coin;
const savedCoins = (): number | undefined => coinsIn(device.get(RECORD));
/** What lies on the device, without the books. */
const savedRecord = (): object => {
  const { books, ...record } = JSON.parse(device.get(RECORD) ?? '{}');
  return record;
};
const copies = (): string[] => [...device].flatMap(([key, text]) => (/damaged|replaced/.test(key) ? text : []));

describe('leaving', () => {
  test.each<[string, (page: Page) => void]>([
    ['hidden', (page) => page.hide()],
    ['closed', (page) => page.tell('pagehide')],
    ['left for another window', (page) => page.tell('blur')],
  ])('a page that is %s saves at once, and also what comes afterwards', async (_, leave) => {
    const page = await open();
    page.earn(5);
    leave(page);
    expect(savedCoins()).toBe(5);
    page.earn(10);
    await Promise.resolve();
    expect(savedCoins()).toBe(15);
  });
});

describe('two pages', () => {
  test.each<[string, (page: Page) => void]>([
    ['shown', (page) => page.show()],
    ['brought back from the history', (page) => page.tell('pageshow')],
    ['given the focus', (page) => page.tell('focus')],
    ['touched', (page) => page.tell('pointerdown')],
  ])(
    "the older one neither saves nor uploads until it is %s, and goes on from the newer one's record",
    async (_, back) => {
      const older = await open();
      await older.login('player');
      await older.play(1);
      const newer = await open();
      newer.earn(100);
      await newer.play(1);
      const saved = device.get(RECORD);
      await older.play(70);
      expect([device.get(RECORD), server.size]).toEqual([saved, 0]);

      back(older);
      older.earn(5);
      await older.play(1);
      await newer.play(1);
      newer.tell('pagehide');
      expect([savedCoins(), coinsIn(server.get('player'))]).toEqual([105, 105]);
    },
  );

  test('one that is opened in the background leaves the saving to the one that is played', async () => {
    const played = await open();
    const behind = await open({ hidden: true });
    played.earn(5);
    await played.play(1);
    expect(savedCoins()).toBe(5);
    behind.show();
    expect(behind.coins()).toBe(5);
  });

  test('the last change of one arrives though the other is shown before it is hidden', async () => {
    const [first, second] = [await open(), await open()];
    second.earn(5);
    first.show();
    first.data.setValue(Value.POWER, 1);
    second.hide();
    await first.play(1);
    expect(JSON.parse(device.get(RECORD) ?? '')).toMatchObject({ power: 1, currency: { coin: 5 } });
  });

  test('what one could not save outlasts the other, in the record or else in a copy', async () => {
    const first = await open();
    takes = () => false;
    first.data.setValue(Value.SKINS, [0, 7]);
    first.earn(500);
    first.hide();
    takes = () => true;
    const second = await open();
    second.earn(5);
    second.hide();
    first.show();
    await first.play(1);
    expect(JSON.parse(device.get(RECORD) ?? '')).toMatchObject({ dress: [0, 7], currency: { coin: 505 } });
    expect(copies().map(coinsIn)).toEqual([500]);
  });

  test("the server's record is taken once, though both have been told it", async () => {
    server.set('player', RICH);
    const [older, newer] = [await open(), await open()];
    await Promise.all([older.login('player'), newer.login('player')]);
    await newer.play(1);
    newer.earn(5);
    newer.hide();
    older.show();
    await older.play(70);
    expect([savedCoins(), coinsIn(server.get('player'))]).toEqual([905, 905]);
  });

  test("the server's record, which one could not save, is put together with the other's new one", async () => {
    server.set('player', RICH);
    const first = await open();
    takes = () => false;
    await first.login('player');
    await first.play(1);
    takes = () => true;
    const second = await open();
    second.earn(5);
    second.hide();
    first.show();
    await first.play(70);
    expect([savedCoins(), coinsIn(server.get('player'))]).toEqual([905, 905]);
  });
});

describe('late logins', () => {
  test.each(['this run', 'the next run'])("the operator's, in %s, still brings the player's record", async (when) => {
    server.set('player', RICH);
    let page = await open();
    await page.login('device');
    page.earn(5);
    await page.play(70);
    expect(coinsIn(server.get('device'))).toBe(5);
    if (when === 'the next run') page = await open();
    await page.login('player');
    await page.play(70);
    expect([savedCoins(), coinsIn(server.get('player')), copies()]).toEqual([905, 905, []]);
  });

  test.each([
    ['player', 'player'],
    ['player', 'device'],
    ['device', 'player'],
  ])("after those of %s and %s, the player's record stays and goes on", async (...ids) => {
    server.set('player', RICH).set('device', '{"currency":{"coin":3}}');
    for (const id of ids) {
      const page = await open();
      await page.login(id);
      await page.play(1);
    }
    const page = await open();
    page.earn(5);
    await page.login('player');
    await page.play(1);
    expect(savedCoins()).toBe(905);
  });
});

describe('a store that fails', () => {
  const PARTS: [string, RegExp][] = [
    ['anything', /./],
    ['the record', /^tekrpulo$/],
    ['the fresh mark', /fresh/],
    ['a copy', /replaced/],
    ["the writer's name", /writer/],
  ];

  describe.each(['from the start', 'from the login on'])('%s', (when) => {
    test.each(PARTS)("to take %s doesn't cost the server's record", async (_, refused) => {
      server.set('player', RICH);
      const fill = (): void => {
        takes = (key) => !refused.test(key);
      };
      if (when === 'from the start') fill();
      const page = await open();
      fill();
      await page.login('player');
      await page.play(1);
      page.earn(5);
      await page.play(70);
      expect(page.coins()).toBe(905);

      takes = () => true;
      const next = await open();
      await next.login('player');
      await next.play(70);
      expect([savedCoins(), coinsIn(server.get('player'))]).toEqual([905, 905]);
    });
  });

  test('is known to, though the last page to save was another one, and is tried again', async () => {
    await open();
    takes = () => false;
    const page = await open();
    page.earn(5);
    await page.play(1);
    expect(page.data.cannotSave).toBe(true);
    takes = () => true;
    page.data.onSave();
    expect([savedCoins(), page.data.cannotSave]).toEqual([5, false]);
  });

  test.each([
    ['a damaged text', '{"power":1,"dre'],
    ['a text with a key of the wrong kind', '{"guide":5}'],
    ['a record that was thrown away', '{"r":1,"power":1}'],
  ])('to copy %s keeps it where it is', async (_, text) => {
    device.set(RECORD, text);
    takes = (key) => !/damaged|replaced/.test(key);
    const page = await open();
    page.earn(5);
    await page.play(2);
    expect([device.get(RECORD), page.data.cannotSave]).toEqual([text, true]);
    takes = () => true;
    await page.play(1);
    expect([savedCoins(), copies().map((copy) => copy.startsWith(text.slice(0, -1)))]).toEqual([5, [true]]);
  });

  test('to take a longer record gets rid of the backup first', async () => {
    device.set(RECORD, RICH);
    const page = await open();
    takes = (key) => key !== RECORD || !device.has(`${RECORD}.backup`);
    page.earn(5);
    await page.play(1);
    expect([savedCoins(), page.data.cannotSave]).toEqual([905, false]);
  });

  test('to be read is not written to, and its record returns when it can be read again', async () => {
    const before = new Map(device.set(RECORD, RICH));
    isReadable = false;
    const page = await open();
    page.earn(5);
    await page.play(70);
    page.hide();
    expect([device, page.data.cannotSave]).toEqual([before, true]);
    isReadable = true;
    await page.play(1);
    expect([page.coins(), savedCoins()]).toEqual([905, 905]);
  });

  test('to keep what it had gets the record back, still waiting for the server', async () => {
    server.set('player', RICH);
    const page = await open();
    page.earn(5);
    device.clear();
    await page.play(1);
    expect(savedCoins()).toBe(5);
    const next = await open();
    await next.login('player');
    await next.play(1);
    expect(savedCoins()).toBe(905);
  });
});

test('a record that breaks off goes back to how the last start found it, and the player hears of it', async () => {
  for (const coins of [5, 10]) {
    const page = await open();
    expect(page.data.takeNews()).toBeUndefined();
    page.earn(coins);
    page.hide();
  }
  const broken = device.get(RECORD)?.slice(0, -9) ?? '';
  device.set(RECORD, broken);
  const page = await open();
  expect([page.coins(), page.data.takeNews(), copies()]).toEqual([5, 'restored', [broken]]);
  page.hide();
  expect((await open()).data.takeNews()).toBeUndefined();

  device.set(RECORD, broken).delete(`${RECORD}.backup`);
  expect((await open()).data.takeNews()).toBe('unreadable');
});

describe('entries of the wrong kind or size', () => {
  test.each<[object, object]>([
    [{ guide: 5, dress: {}, item: { data: [] } }, {}],
    [
      { power: '2', task: 'x', r: '0', privacy: 1 },
      { power: 2, privacy: true },
    ],
    [{ currency: { coin: '100', diamond: '' } }, { currency: { coin: 100, diamond: 0 } }],
    [{ currency: 7, sound: [], onlineDayTime: {} }, {}],
    [{ grade: { exp: 40, level: null } }, { grade: { exp: 40, level: 1 } }],
    [
      { dress: [0, '3', null], prop: { 7: '2', 8: 'x' } },
      { dress: [0, 3], prop: { 7: 2 } },
    ],
    [
      { grade: { exp: -5, level: 3.7 }, power: -7, item: { data: { 102: 2.2 } }, limit: { videoAddMaxCount: -4 } },
      { grade: { exp: 0, level: 4 }, power: 0, item: { data: { 102: 2 } }, limit: { videoAddMaxCount: 0 } },
    ],
    [
      { grade: { exp: 1, level: -2 }, r: 0.2, lastLogin: -9, special_skill: { 1: 2.6 }, skinpiece: { 1: -3 } },
      { grade: { exp: 1, level: 1 }, r: 0, lastLogin: -1, special_skill: { 1: 3 }, skinpiece: { 1: 0 } },
    ],
    [{ vipSkins: { 1: '2', 2: { videoNum: '3' } } }, { vipSkins: { 1: 2, 2: { videoNum: 3 } } }],
    [{ pet: { unlock: [7, { id: '2' }, { lv: 3 }], useSkin: 2 } }, { pet: { unlock: [{ id: 2, lv: 1 }], useSkin: 2 } }],
  ])('%j is mended, and its text is kept', async (record, mended) => {
    const text = JSON.stringify(record);
    device.set(RECORD, text);
    await open();
    expect([savedRecord(), copies()]).toEqual([{ ...defaults(), ...mended }, [text]]);
  });

  test('are not seen in a list of pets, the only list that holds more than ids', async () => {
    const record = { ...defaults(), pet: { unlock: [{ id: 1, lv: 3 }], useSkin: 1 } };
    device.set(RECORD, JSON.stringify(record));
    await open();
    expect([savedRecord(), copies()]).toEqual([record, []]);
  });

  test("are mended in the server's record too", async () => {
    server.set('player', '{"currency":{"coin":"100"}}');
    const page = await open();
    await page.login('player');
    await page.play(1);
    page.earn(5);
    expect(page.coins()).toBe(105);
  });

  test('are not found in what the game does not know', async () => {
    const record = { ...defaults(), vote: ['a'], news: '5', guide: { state: 2, note: 'b' } };
    device.set(RECORD, JSON.stringify(record));
    await open();
    expect([savedRecord(), copies()]).toEqual([record, []]);
  });

  test('at every start cost neither the oldest copies nor all the room', async () => {
    for (const text of ['a', 'a', 'b', 'c', 'd']) {
      device.set(RECORD, text);
      await open();
    }
    expect(copies()).toEqual(['a', 'b', 'd']);
  });
});
