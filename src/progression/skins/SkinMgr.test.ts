import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { SKIN_TYPE } from '../../foundation/define/Const';
import { UI } from '../../foundation/define/UIDefine';
import type { ParamsOf } from '../../foundation/define/ViewParams';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { Value } from '../../foundation/save/DataDefine';
import { DataMgr, RECORD_REPLACED } from '../../foundation/save/DataMgr';
import { defaults } from '../../foundation/save/defaults';
import { Cfg } from '../../foundation/tables/Cfg';
import { ConfigMgr } from '../../foundation/tables/ConfigMgr';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { RandUtil } from '../../foundation/utils/RandUtil';
import type { AIRole } from '../../offline/actors/roles/AIRole';
import { MapMgr } from '../../offline/map/MapMgr';
import { ViewMgr } from '../../ui/views/ViewMgr';
import type { SkinConfig } from './SkinConfig';
import { SkinMgr } from './SkinMgr';

const { ROLE, GHOST, MAP } = SKIN_TYPE;

function skin(id: number, type: SKIN_TYPE, order: number, more: Partial<SkinConfig> = {}): SkinConfig {
  const texts = { name: '', story: '', res: `look${id}`, stage_res: '', skin_consume: '', unlock_special: '' };
  return { ...texts, id, type, order, soft: 0, unlock: 0, vip: 0, push: 0, gender: 1, skill: 0, ...more };
}

const FIRST = skin(10, ROLE, 1);
const FOR_VIDEO = skin(11, ROLE, 2, { push: 1, gender: 2 });
const LATER_VIP = skin(19, ROLE, 3, { push: 1, vip: 1, unlock_special: '2_5' });
const VIP = skin(13, ROLE, 4, { push: 1, vip: 1, unlock_special: '2_2', soft: 5 });
const PIECES = skin(14, ROLE, 5, { unlock_special: '3_7', res: '', stage_res: 'seed;sprout;tree' });
const HIDDEN = skin(15, ROLE, 6, { unlock: 1, soft: -1 });
const GHOSTS = [1, 2, 3, 4].map((order) => skin(20 + order, GHOST, order, { push: Number(order > 1) }));
const TABLE = [FIRST, FOR_VIDEO, LATER_VIP, VIP, PIECES, HIDDEN, ...GHOSTS, skin(31, MAP, 1), skin(32, MAP, 2)];

let skins: SkinMgr;

function start(voices: Record<string, number>[] | null = null): void {
  vi.spyOn(ConfigMgr.inst, 'getCfg').mockImplementation((name) => (name === Cfg.Skin ? TABLE : voices));
  skins = new SkinMgr();
  skins.init();
}

/** The share of many draws that each result has. */
function shares(draw: () => number | undefined): Map<number | undefined, number> {
  const DRAWS = 15_000;
  const seen = new Map<number | undefined, number>();
  for (let i = 0; i < DRAWS; i++) {
    const result = draw();
    seen.set(result, (seen.get(result) ?? 0) + 1 / DRAWS);
  }
  return seen;
}

beforeEach(() => {
  RandUtil.seed = 1;
  DataMgr.inst.setGameData(defaults());
  start();
});

afterEach(() => vi.restoreAllMocks());

describe('owning and wearing', () => {
  test('a new player wears the first skin of each type, and the types are kept apart', () => {
    expect([ROLE, GHOST, MAP].map((type) => skins.getUseSkinId(type))).toEqual([10, 21, 31]);
    for (const id of [23, 22, 23, 32, 999]) {
      skins.addSkinIdById(id);
      skins.useSkinId(id);
    }
    start();
    expect([ROLE, GHOST, MAP].map((type) => skins.getUseSkinId(type))).toEqual([10, 23, 32]);
    expect(DataMgr.inst.getValue(Value.BOSS_SKINS)).toEqual([0, 2, 1]);
    expect(skins.getHasSkinId(GHOST)).toEqual([21, 22, 23]);
    expect([22, 11, 999].map((id) => skins.hasSkinById(id))).toEqual([true, false, false]);
  });

  test('an unknown type has nothing and changes nothing', () => {
    const type = 9 as SKIN_TYPE;
    const before = structuredClone(DataMgr.inst.getValue(Value.USE_SKIN));
    skins.addSkinById(type, 1);
    skins.useSkin(type, 1);
    expect([skins.getSkinData(type), skins.getUseSkin(type)]).toEqual([[], 0]);
    expect(DataMgr.inst.getValue(Value.USE_SKIN)).toEqual(before);
  });

  test.each([
    ['a sleeper that is not owned', ROLE, 1, 0, 0],
    ['a sleeper that the table has lost', ROLE, 40, 0, 0],
    ['a skin of pieces without a level', ROLE, 4, 0, 0],
    ['a skin of pieces with a level', ROLE, 4, 1, 4],
    ['a ghost that is not owned', GHOST, 1, 0, 0],
    ['a map that is not owned', MAP, 1, 0, 0],
  ])('after a start in %s', (_, type, index, level, worn) => {
    DataMgr.inst.setValue(Value.SKINS, [0, 40]);
    DataMgr.inst.setValue(Value.SKIN_LEVEL, PIECES.id, level);
    skins.useSkin(type, index);
    start();
    expect(skins.getUseSkin(type)).toBe(worn);
  });

  test('a hidden skin is found once, and that alone does not give it', () => {
    expect([HIDDEN.id, FOR_VIDEO.id, 999].map((id) => skins.getUnlockFindById(id))).toEqual([true, false, false]);
    skins.addUnlockFindById(HIDDEN.id);
    skins.addUnlockFindById(HIDDEN.id);
    expect(DataMgr.inst.getValue(Value.SKIN)).toEqual({ unlockFind: [HIDDEN.id] });
    expect([skins.getUnlockFindById(HIDDEN.id), skins.hasSkinById(HIDDEN.id)]).toEqual([false, false]);
  });

  test('a lent skin is played in until it is forgotten, and the worn one stays', () => {
    skins.addNextDomeSkin(HIDDEN.id);
    skins.resetNextDomeSkin(GHOST);
    expect([skins.getUseSkinGame(ROLE), skins.getUseSkinGame(GHOST), skins.getUseSkin(ROLE)]).toEqual([5, 0, 0]);
    skins.resetNextDomeSkin(ROLE);
    expect(skins.getUseSkinGame(ROLE)).toBe(0);
  });

  test('the shop has its own order, and a red dot until it was opened or all is owned', () => {
    expect(skins.getSkinIdAll(ROLE)).toEqual([13, 10, 11, 19, 14, 15]);
    expect(skins.hasHot()).toBe(true);
    skins.openSkin();
    expect(skins.hasHot()).toBe(false);
    start();
    for (const { id } of TABLE.slice(0, -1)) skins.addSkinIdById(id);
    expect(skins.hasHot()).toBe(true);
    skins.addSkinIdById(32);
    expect(skins.hasHot()).toBe(false);
  });
});

describe('the offer before a game', () => {
  /** Answers the offer as its screen would. */
  function offer(type: SKIN_TYPE, accept: boolean): { id?: number; picture?: string; answers: boolean[] } {
    const shown: { id?: number; picture?: string } = {};
    const answers: boolean[] = [];
    vi.spyOn(ViewMgr.inst, 'show').mockImplementation((key, ...params) => {
      expect(key).toBe(UI.SKIN_DEMO_VIEW);
      const [row, picture, answered] = params as ParamsOf<UI.SKIN_DEMO_VIEW>;
      shown.id = row.id;
      shown.picture = picture;
      if (accept) skins.acceptTrial(row);
      answered(accept);
    });
    skins.showSkinDemo(type, (accepted) => answers.push(accepted));
    return { ...shown, answers };
  }

  test('a VIP skin is worn for one game, until the last trial makes it the player’s', () => {
    expect(offer(ROLE, false)).toEqual({ id: VIP.id, picture: 'role/4', answers: [false] });
    expect([skins.getUseSkin(ROLE), skins.getVipSkinVideoNumStatus(VIP)]).toEqual([0, [0, 2]]);

    for (const wornAfterwards of [FIRST.id, VIP.id]) {
      expect(offer(ROLE, true)).toMatchObject({ id: VIP.id, answers: [true] });
      expect(skins.getUseSkinId(ROLE)).toBe(VIP.id);
      skins.checkUseSkin();
      expect(skins.getUseSkinId(ROLE)).toBe(wornAfterwards);
    }
    expect(offer(ROLE, false).id).toBe(LATER_VIP.id);
  });

  test.each([
    ['after that game', () => skins.checkUseSkin()],
    ['when he starts anew in the middle of it', start],
  ])('who tries a skin for a game wears again what he wore before %s', (_, end) => {
    skins.addSkinIdById(FOR_VIDEO.id);
    skins.useSkinId(FOR_VIDEO.id);
    skins.acceptTrial(LATER_VIP);
    expect(skins.getUseSkinId(ROLE)).toBe(LATER_VIP.id);
    end();
    expect(skins.getUseSkinId(ROLE)).toBe(FOR_VIDEO.id);
  });

  test('a trial whose video came late is for the game after the one that is on', () => {
    MapMgr.inst.players = [{ isKilled: false } as AIRole];
    skins.acceptTrial(VIP);
    expect([skins.getUseSkinGame(ROLE), skins.getVipSkinCount(VIP.id)]).toEqual([0, 1]);
    MapMgr.inst.players = [];
    EventMgr.inst.fire(Evt.RESET_MAP);
    expect(skins.getUseSkinGame(ROLE)).toBe(VIP.order - 1);
    skins.resetNextDomeSkin(ROLE);
    expect(skins.getUseSkinGame(ROLE)).toBe(0);
  });

  test('another skin is owned at once, and with none left the game goes on without an offer', () => {
    skins.addSkinIdById(22);
    skins.addSkinIdById(24);
    expect(offer(GHOST, true)).toEqual({ id: 23, picture: 'role/boss_3', answers: [true] });
    skins.checkUseSkin();
    expect(skins.getUseSkinId(GHOST)).toBe(23);
    expect(offer(GHOST, true)).toEqual({ answers: [false] });
  });

  test.each([
    ['a trial that was paid for wins over a lent skin', true, 0, VIP],
    ['a declined trial leaves the lent skin', false, 0, HIDDEN],
    ['a skin that is won for good can wait for the lent one', true, 1, HIDDEN],
  ])('%s', (_, accept, trialsBefore, played) => {
    skins.setVipSkinCount(VIP.id, trialsBefore);
    skins.addNextDomeSkin(HIDDEN.id);
    skins.addNextDomeSkin(22);
    offer(ROLE, accept);
    expect([skins.getUseSkinGame(ROLE), skins.getUseSkinGame(GHOST)]).toEqual([played.order - 1, 1]);
  });

  test('a skin that was tried on two devices, often enough together, is owned', () => {
    skins.setVipSkinCount(VIP.id, 2);
    EventMgr.inst.fire(RECORD_REPLACED, false);
    expect([VIP, LATER_VIP].map(({ id }) => skins.hasSkinById(id))).toEqual([true, false]);
  });

  test('trials that were saved as a record still count', () => {
    DataMgr.inst.setValue(Value.VIP_SKINS, { [LATER_VIP.id]: { videoNum: 3 } });
    skins.addVipSkinVideoNum(ROLE, LATER_VIP);
    expect(skins.getVipSkinVideoNumStatus(LATER_VIP)).toEqual([4, 5]);
    expect(skins.getVipSkinVideoNumStatus(PIECES)).toEqual([0, 1]);
    expect(skins.getVipSkinVideoNumStatus()).toEqual([0, 1]);
  });

  test('without a VIP skin, each later one takes over with an even chance', () => {
    const seen = shares(() => skins.getCurSkinDemoPush(GHOST)?.id);
    expect([22, 23, 24].map((id) => seen.get(id))).toEqual([0.25, 0.25, 0.5].map((share) => expect.closeTo(share, 1)));
  });
});

describe('looks', () => {
  test.each([
    [undefined, 'seed'],
    [0, 'seed'],
    [1, 'seed'],
    [2, 'sprout'],
    [3, 'tree'],
    [99, 'tree'],
    [-4, 'seed'],
    [2.2, 'sprout'],
    [Number.NaN, 'seed'],
  ])('another player’s level %s shows as %s', (level, look) => {
    expect(skins.getSkinResByIndexLevel(ROLE, 4, level)).toBe(look);
    expect(skins.getSkinResByIndexLevel(ROLE, 1, level)).toBe(FOR_VIDEO.res);
  });

  test('the own skin of pieces follows its saved level', () => {
    DataMgr.inst.setValue(Value.SKIN_LEVEL, PIECES.id, 2);
    expect([skins.getSkinRes(PIECES.id), skins.getSkinResIndex(ROLE, 4)]).toEqual(['sprout', 'sprout']);
    expect([skins.getSkinLevelByIndex(4), skins.getSkinLevelByIndex(0)]).toEqual([2, 0]);
    expect(skins.getHasSkinId(ROLE)).toEqual([FIRST.id]);
  });

  test('an unknown skin has none, and the log says which', () => {
    const error = vi.spyOn(LogUtils, 'error').mockImplementation(() => {});
    expect([skins.getSkinRes(999), skins.getSkinResIndex(GHOST, 40)]).toEqual([undefined, undefined]);
    expect(error.mock.calls).toEqual([
      ['can not find skin config:', 999],
      ['can not find skin config:', GHOST, 40],
    ]);
  });
});

test('computer roommates wear any of the first fifteen skins but that of the hidden ending', () => {
  const seen = shares(() => skins.getNpcPlayerSkinIdx());
  expect(new Set(seen.keys())).toEqual(new Set([0, 1, 2, 3, 4, 5, 6, 7, 9, 10, 11, 12, 13, 14]));
  for (const share of seen.values()) expect(share * 14).toBeCloseTo(1, 0);
});

test('called ghosts wear the skins 1 to 13, and 10 three times as often', () => {
  const seen = shares(() => skins.getNoTwinSkin());
  expect(seen.size).toBe(13);
  for (let number = 1; number <= 13; number++) {
    expect((seen.get(number) ?? 0) * 15).toBeCloseTo(number === 10 ? 3 : 1, 0);
  }
});

test('chat lines go by the voice of the skin, the place and the side', () => {
  expect(skins.getSkinVoice(0, 1)).toEqual([]);
  start([
    { id: 1, state: 1, gender: 2, ghost: 1, people: 0 },
    { id: 2, state: 1, gender: 2, ghost: 0, people: 1 },
    { id: 3, state: 1, gender: 1, ghost: 1, people: 1 },
    { id: 4, state: 2, gender: 2, ghost: 1, people: 1 },
  ]);
  const lines = (index: number, isGhost?: boolean): number[] =>
    skins.getSkinVoice(index, 1, isGhost).map(({ id }) => id);
  expect([lines(1), lines(1, true), lines(1, false), lines(0), lines(40)]).toEqual([[1, 2], [1], [2], [3], []]);
  expect(skins.getVoiceConfig(4)?.id).toBe(4);
});
