import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import type { Node } from '../../src/engine/tree/Node';
import { EGG_SKIN } from '../../src/foundation/define/Const';
import {
  BUILD,
  DANCE_ACTION_FIND,
  DANCE_TIME,
  DREAM_GHOST_FIND,
  EGG_CELL_ACTION_FIND,
  EGG_CELL_FIND,
  KUILUOXIAOZI_SKIN_INDEX,
  RewardType,
  SNOW_FIND,
} from '../../src/foundation/define/GameDefine';
import { UI } from '../../src/foundation/define/UIDefine';
import { Evt } from '../../src/foundation/events/Evt';
import { cellAt } from '../../src/foundation/grid/Cell';
import { defaults } from '../../src/foundation/save/defaults';
import { onScreen } from '../support/onScreen';
import { picturesIn, textOn } from '../support/reading';

/** Long enough for the skill buttons to have looked at the game. */
const MOMENT = 0.25;
const CANNON = 301;

let app: Awaited<ReturnType<typeof load>>;

async function load() {
  const program = await onScreen();
  const { EggModeMgr } = await import('../../src/offline/extras/EggModeMgr');
  const { AtlasText } = await import('../../src/ui/display/AtlasText');
  const { RoomUtils } = await import('../../src/offline/map/RoomUtils');
  return { ...program, EggModeMgr, AtlasText, RoomUtils, events: program.EventMgr.inst };
}

beforeAll(async () => {
  app = await load();
});
afterEach(() => vi.restoreAllMocks());

const shows = (path: string): boolean => app.game.node(path) !== undefined;
const all = (layer: string, name: string): Node[] =>
  app.game.node(`field/${layer}`)?.children.filter((node) => node.name === name) ?? [];

/** Screens no longer open; what they are asked with is kept, and the last one can be answered. */
function askedScreens() {
  const { calls } = vi.spyOn(app.ViewMgr.inst, 'show').mockImplementation(() => {}).mock;
  return {
    list: () => calls.map((call) => (call as unknown[]).filter((param) => typeof param !== 'function')),
    answer: (yes: boolean) => (calls.flat().at(-1) as (yes: boolean) => void)(yes),
  };
}

function tapOnField(node: Node | undefined): void {
  if (!node) throw new Error('nothing to tap');
  const { x, y } = node.toWorld({ x: 0, y: 20 });
  app.stage.touches.start(0, x, y);
  app.stage.touches.end(0, x, y);
}

test("the tutorial's arrows each point to the next, and go when the player lies down", async () => {
  const { game, play, lieDown } = app;
  await play('guide');
  game.step(MOMENT);
  const arrows = all('guide', 'arrowGuide');
  expect(arrows.length).toBeGreaterThan(3);
  for (const [i, { x, y, angle }] of [...arrows.entries()].slice(1)) {
    const radians = (angle * Math.PI) / 180;
    const behind = [x + 100 * Math.sin(radians), y - 100 * Math.cos(radians)].map(Math.round);
    expect(behind).toEqual([arrows[i - 1]?.x, arrows[i - 1]?.y]);
  }
  const sizes = (): number[] => arrows.map(({ scale }) => scale);
  const before = sizes();
  game.step(0.1);
  expect(sizes().filter((size, i) => size === before[i])).toEqual([]);
  lieDown();
  expect(all('guide', 'arrowGuide')).toEqual([]);
});

test('when the first game is decided, nobody points at anything any more', async () => {
  const { game, map, play, lieDown, until, ViewMgr } = app;
  await play('guide');
  lieDown();
  const { GuideMgr } = await import('../../src/app/guide/GuideMgr');
  GuideMgr.inst.showGameTips();
  await until(() => ViewMgr.inst.existsUI(UI.GUIDE_GAME_TIPS) && shows('finger'));
  map.rules.end('won');
  game.step(1);
  expect([shows('finger'), ViewMgr.inst.isShow(UI.GUIDE_GAME_TIPS)]).toEqual([false, false]);
  expect(game.node('Clocks')?.opacity).toBe(0);
});

test('a crate hangs still while any pause lasts, flies on when refused, pays once, and leaves by itself', async () => {
  const { game, map, play, events } = app;
  await play('double');
  const screens = askedScreens();
  events.fire(Evt.AIRDROP);
  game.step(3);
  const crate = game.node('airdrop') as Node;
  const moves = (): boolean => {
    const { x, y } = crate;
    game.step(0.1);
    return crate.x !== x || crate.y !== y;
  };
  map.setPause('airdrop', true);
  map.isGamePause = true;
  map.isGamePause = false;
  expect(moves()).toBe(false);
  map.setPause('airdrop', false);

  crate.emit('touchend');
  screens.answer(false);
  expect([moves(), map.mine?.coin]).toEqual([true, 0]);
  crate.emit('touchend');
  screens.answer(true);
  const paid = map.mine?.coin;
  screens.answer(true);
  expect(paid).toBeGreaterThan(0);
  expect([map.mine?.coin, shows('airdrop')]).toEqual([paid, false]);

  await play('double');
  events.fire(Evt.AIRDROP);
  game.step(45);
  expect(shows('airdrop')).toBe(false);
});

test('a crate is small and faint over rooms and ghosts, and whole over the free corridor', async () => {
  const { game, map, play, lieDown, events } = app;
  await play('double');
  lieDown();
  events.fire(Evt.AIRDROP);
  // Where it hangs, it hangs still.
  map.isGamePause = true;
  const [crate, field] = [game.node('airdrop') as Node, game.node('field') as Node];
  const [ghost] = map.ghostList;
  const home = map.getRooms()[0]?.cells[0];
  const free = map.cellPos(map.board.layout.start);
  const lookAt = ({ x, y }: { readonly x: number; readonly y: number }): [number, number] => {
    crate.setPosition(x + field.x, y + field.y);
    game.step(0.5);
    return [crate.scale, crate.opacity];
  };
  if (!ghost || !home) throw new Error('nobody is there');
  const [usual, overRoom, overGhost, again] = [free, map.cellPos(home), { x: ghost.x, y: ghost.y + 40 }, free].map(
    lookAt,
  );
  expect([usual, again]).toEqual([
    [1, 255],
    [1, 255],
  ]);
  for (const [scale = 1, opacity = 255] of [overRoom ?? [], overGhost ?? []]) {
    expect([scale < 0.8, opacity < 200]).toEqual([true, true]);
  }
});

test('a dance clears bars, marks and buttons, ends although its curtain was held, and the room is as before afterwards', async () => {
  const { game, map, play, lieDown, events, RoomUtils } = app;
  await play('dance');
  const bed = lieDown();
  const { mine } = map;
  const [door] = RoomUtils.getRoomDoor(bed.room);
  if (!mine || !door) throw new Error('no room');
  mine.coin = 1000;
  map.buildings.checkBuildingUpgrade();
  door.subHP(1);
  game.step(2);
  const ofRoom = (): boolean[] => ['btnServicing', 'upgrade', 'buildingHP'].map(shows);
  expect(ofRoom()).toEqual([true, true, true]);

  const screens = askedScreens();
  map.dance.startDanceNow();
  game.step(2);
  expect([mine.isSleep, ...ofRoom(), shows('ghostInfo')]).toEqual([false, false, false, false, false]);
  expect(Math.abs(mine.x + (game.node('field')?.x ?? 0))).toBeLessThanOrEqual(200);
  game.tap('btnDanceVip');
  expect(screens.list()).toEqual([[UI.DANCEVIPVIEW, mine]]);
  events.fire(Evt.DANCE_PAUSE);
  const secondsTold = (): number => Number(textOn(game.node('labelDanceCount')));
  const told = secondsTold();
  game.step(3);
  expect([told <= DANCE_TIME, told - secondsTold()]).toEqual([true, 3]);
  while (!map.dance.isRoleDanceEnd()) game.step(0.1);
  game.step(0.1);
  // The offer ends with the dance, while its curtain fades.
  expect(['labelDanceCount', 'btnDanceVip', 'danceLayer'].map(shows)).toEqual([false, false, true]);
  game.step(1);
  expect(shows('danceLayer')).toBe(false);

  mine.standOn(bed);
  game.step(1 / 60);
  game.tap('btnGoBed');
  game.step(2);
  expect(ofRoom()).toEqual([true, true, false]);
  const [drawnBed] =
    game.node('field/game')?.children.filter(({ x, y }) => x === bed.position.x && y === bed.position.y) ?? [];
  tapOnField(drawnBed);
  expect(screens.list().at(-1)).toEqual([UI.UPGRADE_VIEW, bed]);
  game.step(30);
  expect(map.players.every((role) => role.isSleep || role.isKilled)).toBe(true);
});

test('an egg pays once and after its clip, waits under a building, and pays nothing into the next game', async () => {
  const { game, map, play, lieDown, events, EggModeMgr } = app;
  vi.spyOn(EggModeMgr.prototype, 'getEggRewardById').mockReturnValue({ type: RewardType.LIGHTNING, ratio: 1000 });
  // The room earns a little by itself.
  const eggsPaid = (): number => Math.floor((map.mine?.energy ?? 0) / 1000);
  const layEgg = (): Node => {
    events.fire(Evt.EGG_RANDOM, map.eggs.getRandomCfgById(1) as never);
    game.step(0.1);
    return all('game', 'eggNode').at(-1) as Node;
  };
  await play('egg');
  lieDown();
  const egg = layEgg();
  const cell = map.cellOf({ x: egg.x, y: egg.y + 50 });
  const cannon = map.addBuilding(map.myIndex, CANNON, cell);
  egg.emit('touchend');
  game.step(2);
  expect([egg.isValid, eggsPaid()]).toEqual([true, 0]);

  if (cannon) map.destroyBuilding(map.myIndex, cannon);
  tapOnField(egg);
  game.step(0.5);
  tapOnField(egg);
  expect(eggsPaid()).toBe(0);
  game.step(2);
  expect([egg.isValid, eggsPaid()]).toEqual([false, map.singleLevel]);

  tapOnField(layEgg());
  await play('egg');
  game.step(2);
  expect([all('game', 'eggNode'), eggsPaid()]).toEqual([[], 0]);
});

test("an egg's cloud tells whether something good or bad is coming", async () => {
  const { game, play, lieDown, events, map, EggModeMgr } = app;
  await play('egg');
  lieDown();
  const rewards = [
    { type: RewardType.GOLD, ratio: 1 },
    { type: RewardType.GHOST, level: 1 },
    { type: RewardType.BUILDING, buildingId: CANNON },
  ] as const;
  const clouds = rewards.map((reward) => {
    vi.spyOn(EggModeMgr.prototype, 'getEggRewardById').mockReturnValue(reward);
    events.fire(Evt.EGG_RANDOM, map.eggs.getRandomCfgById(1) as never);
    game.step(0.1);
    const egg = all('game', 'eggNode').at(-1);
    tapOnField(egg);
    game.step(0.8);
    return [...new Set(picturesIn(egg).flatMap((path) => path.match(/cloud_(\w+)_/)?.[1] ?? []))];
  });
  expect(clouds).toEqual([['normal'], ['bad'], ['good']]);
});

test('the super egg lays its eggs when it is ready, and then asks for a video', async () => {
  const { game, map, play, lieDown } = app;
  await play('egg');
  expect(shows('btnSurperEgg')).toBe(false);
  lieDown();
  const before = all('game', 'eggNode').length;
  game.tap('btnSurperEgg');
  expect([all('game', 'eggNode').length, shows('btnSurperEgg/imgVideo')]).toEqual([before, false]);
  vi.spyOn(map.eggs, 'getSuperEggCd').mockReturnValueOnce(0);
  game.tap('btnSurperEgg');
  game.step(MOMENT);
  expect(all('game', 'eggNode').length).toBeGreaterThan(before);
  expect(shows('btnSurperEgg/imgVideo')).toBe(true);
});

/** So many squares of money boxes, as far as the scene can tell. */
function moneySquares(count: number): void {
  const { map, events } = app;
  vi.spyOn(map, 'getBuilding').mockReturnValue({ group_id: BUILD.MINERAL } as never);
  for (let i = 0; i < count; i++) {
    events.fire(
      Evt.ADD_EGG_CELL,
      map.eggTies._eggCells.add((index) => ({ ...cellAt(i, 0), index, buildIds: [] })),
    );
  }
  vi.mocked(map.getBuilding).mockRestore();
}

const snow = (count: number) => app.events.fire(Evt.SHOW_SNOW_ACTION, count);
const nightOwl = (index: number) => app.events.fire(Evt.EGG_BUILD_ACTION, app.map.players[index] as never);

test.each([
  ['double', EGG_SKIN.SKIN, SNOW_FIND, () => snow(9), () => snow(10)],
  ['dance', EGG_SKIN.BUILD_ACTION, DANCE_ACTION_FIND, () => nightOwl(0), () => nightOwl(app.map.myIndex)],
  ['single', EGG_SKIN.BUILD_ACTION, EGG_CELL_ACTION_FIND, () => moneySquares(2), () => moneySquares(1)],
  ['egg', EGG_SKIN.SKIN, EGG_CELL_FIND, () => {}, () => moneySquares(1)],
])(
  'in the %s mode a find stops the game until it is answered, and is made only once',
  async (mode, kind, id, nearly, find) => {
    const { map, play } = app;
    await play(mode);
    const screens = askedScreens();
    nearly();
    expect(screens.list()).toEqual([]);
    find();
    expect(map.isPlay).toBe(false);
    screens.answer(false);
    find();
    expect([map.isPlay, screens.list()]).toEqual([true, [[UI.SKIN_EGG, kind, id]]]);
  },
);

test('two finds in one moment are shown one after the other, and then the game goes on', async () => {
  const { game, map, play, ViewMgr, DataMgr } = app;
  await play('dance');
  const before = structuredClone(DataMgr.inst.getGameData()) ?? defaults();
  DataMgr.inst.setGameData({ ...defaults(), guide: before.guide });
  snow(10);
  nightOwl(map.myIndex);
  for (const found of [SNOW_FIND, DANCE_ACTION_FIND]) {
    game.step(1);
    const dialog = ViewMgr.inst.getView(UI.SKIN_EGG);
    expect([dialog?.isClosed(), dialog?.params[1], map.isPlay]).toEqual([false, found, false]);
    dialog?.onClose();
  }
  expect(map.isPlay).toBe(true);
  DataMgr.inst.setGameData(before);
});

test("the second dream's find leads to the results, new or not", async () => {
  for (const asked of [[UI.SKIN_EGG, UI.RESULTS_VIEW], [UI.RESULTS_VIEW]]) {
    await app.play('double');
    const screens = askedScreens();
    const before = screens.list().length;
    app.events.fire(Evt.TWIN_FLOWER, DREAM_GHOST_FIND);
    if (asked.length > 1) screens.answer(true);
    expect(
      screens
        .list()
        .slice(before)
        .map(([key]) => key),
    ).toEqual(asked);
  }
});

test("the snow's hint goes for good with the tenth pile, and the net counts down only while the player stands in it", async () => {
  const { game, events } = app;
  await app.play('double');
  askedScreens();
  snow(3);
  expect(app.CompUtils.getLabel(game.node('labSnow'))).toBe('收集地图中的雪糕3/10');
  snow(11);
  expect(shows('snowHint')).toBe(false);
  events.fire(Evt.UPDATE_ELECTRIC_TIME, 3, true);
  expect(game.node('labCountElectricNet/labNum')?.get(app.AtlasText)?.value).toBe(7);
  const { x, y } = game.node('labCountElectricNet') as Node;
  expect([x, y > Number(app.map.mine?.y)]).toEqual([app.map.mine?.x, true]);
  events.fire(Evt.UPDATE_ELECTRIC_TIME, 0, false);
  expect(shows('labCountElectricNet')).toBe(false);
});

test('the code word raises the room once; a puzzle that never opens or answers too late starts and stops nothing', async () => {
  const { game, map, play, lieDown, ViewMgr } = app;
  const goToBed = async () => {
    await play('double');
    Object.assign(map.mine ?? {}, { skinIndex: KUILUOXIAOZI_SKIN_INDEX });
    return lieDown();
  };
  const bed = await goToBed();
  const screens = askedScreens();
  game.tap('btnBoySkill');
  game.step(MOMENT);
  expect(map.isPlay).toBe(true);

  const isOpen = vi.spyOn(ViewMgr.inst, 'isShow').mockReturnValue(true);
  const { level } = bed.config;
  game.tap('btnBoySkill');
  game.step(MOMENT);
  expect(map.isPlay).toBe(false);
  screens.answer(true);
  isOpen.mockRestore();
  game.step(3.5);
  expect([map.isPlay, bed.config.level, shows('btnBoySkill')]).toEqual([true, level + 1, false]);

  await goToBed();
  game.tap('btnBoySkill');
  const close = vi.spyOn(ViewMgr.inst, 'close').mockImplementation(() => {});
  map.reset();
  screens.answer(true);
  game.step(MOMENT);
  expect(close).toHaveBeenCalledWith(UI.WRITEL_YRICS_VIEW);
  expect(map.isPlay).toBe(false);
});

test('the open puzzle holds the game, and goes with a game that is left', async () => {
  const { game, map, play, lieDown, until, ViewMgr } = app;
  const puzzle = () => ViewMgr.inst.getView(UI.WRITEL_YRICS_VIEW);
  await play('double');
  Object.assign(map.mine ?? {}, { skinIndex: KUILUOXIAOZI_SKIN_INDEX });
  await lieDown();
  const open = async () => {
    game.tap('btnBoySkill');
    await until(() => shows('WritelyricsView'));
    game.step(MOMENT);
  };
  await open();
  expect(map.isPlay).toBe(false);
  puzzle()?.onClose();
  game.step(MOMENT);
  expect(map.isPlay).toBe(true);

  await open();
  const left = puzzle();
  map.reset();
  expect(shows('WritelyricsView')).toBe(false);
  left?.onClose();
  game.step(MOMENT);
  expect(map.isPlay).toBe(false);
});

test("the dream ghost's decoy stands for as long as it feeds, and only in a room", async () => {
  const { game, map, events } = app;
  await app.play('hunter');
  events.fire(Evt.DREAM_SHE);
  expect(shows('decoy')).toBe(false);
  vi.spyOn(map.mineGhost as NonNullable<typeof map.mineGhost>, 'room', 'get').mockReturnValueOnce(map.getRooms()[0]);
  events.fire(Evt.DREAM_SHE);
  game.step(9);
  expect(shows('decoy')).toBe(true);
  game.step(1.5);
  expect(shows('decoy')).toBe(false);
});

test('the hidden ending counts as won when its curtain has fallen', async () => {
  await app.play('double');
  const screens = askedScreens();
  app.events.fire(Evt.EGG_MONKEY_ZIXIA);
  app.game.step(1);
  expect(screens.list()).toEqual([]);
  app.game.step(5);
  expect(screens.list()).toEqual([[UI.RESULTS_VIEW, true, undefined, true]]);
});
