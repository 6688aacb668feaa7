/*
 * Checks the orders behind the building, upgrade, cell and sale dialogs, with their prices,
 * refusals and toasts. Most tests start from rich(), which puts the player to bed and fills both
 * purses. They then give an order and compare spent() with the costs in the building table, so
 * prices may change there without breaking the tests. Refusals must leave purse, vouchers and
 * buildings as they were. Videos are held open by longVideo(), so a test can look at the game
 * while one runs and decide how it ends.
 */
import { describe, expect, test } from 'vitest';
import { SHOW_SMALL_ROOM_COUNT } from '../../../src/foundation/define/Const';
import { BOSS_MAP_ROW, GameModeType, VENDING_FIND } from '../../../src/foundation/define/GameDefine';
import { Lg } from '../../../src/foundation/define/Language';
import { RoleBuff } from '../../../src/foundation/define/LogicDefine';
import { UI } from '../../../src/foundation/define/UIDefine';
import { getUp } from '../../../src/offline/orders/bed';
import {
  build,
  offersFreeUpgrade,
  sell,
  tapBuilding,
  upgrade,
  upgradeForVideo,
} from '../../../src/offline/orders/building';
import { expand, tapCell } from '../../../src/offline/orders/cells';
import { startDance } from '../../../src/offline/orders/dance';
import { SkinMgr } from '../../../src/progression/skins/SkinMgr';
import { BuildingMgr } from '../../../src/tables/BuildingMgr';
import type { BuildingConfig } from '../../../src/tables/BuildingTable';
import { type Cost, type Purse, parseCosts } from '../../../src/tables/costs';
import { SelectMapMgr } from '../../../src/tables/SelectMapMgr';
import { longVideo, ONE_ROOM, SIX_ROOMS, watch } from '../../support/dorms';
import { play, playNext, type Setting, type TestGame } from '../../support/play';

/**
 * These are the rows of the first level. The next level has the next id, so an upgrade of a new
 * cannon pays the costs of CANNON + 1.
 */
const [CANNON, VENDING_MACHINE, MONEY_BOX, CRYSTAL_BALL] = [301, 401, 601, 801];
const RICH = 100_000;

function rich(drawing = ONE_ROOM, setting: Setting = {}): TestGame {
  const game = play(drawing, setting).sleep();
  // The purse is filled after lying down, which overwrites whatever that brought. spent()
  // therefore starts at exactly 0.
  game.mine.coin = RICH;
  game.mine.energy = RICH;
  return game;
}

const row = (id: number): BuildingConfig => BuildingMgr.inst.getBuildingByID(id) as BuildingConfig;
/**
 * Coins and energy are counted together, as in sum(). With 99,900 coins and 100,000 energy left it
 * gives 100, and a gain makes it negative.
 */
const spent = ({ coin, energy }: Purse): number => 2 * RICH - coin - energy;
const sum = (costs: readonly Cost[]): number => costs.reduce((total, { num }) => total + num, 0);

describe('building', () => {
  // With endless coins the price is added instead of taken, so spent() gives minus the sum of both
  // prices.
  test.each([
    { name: 'costs its price', isEndless: false, sign: 1 },
    { name: 'brings its price where coins are endless', isEndless: true, sign: -1 },
  ])('a building or an upgrade $name', ({ isEndless, sign }) => {
    const game = rich(ONE_ROOM, { arrange: (map) => map.setSingleModeInfinite(isEndless) });
    expect(build(game.map, CANNON, game.cell('_'))).toBe(game.building('_'));
    expect(upgrade(game.map, game.building('_'))).toBe(true);
    expect(spent(game.mine)).toBe(sign * (sum(row(CANNON).costs) + sum(row(CANNON + 1).costs)));
  });

  test('a building of the shop takes a voucher as well, and without one it is not to be had', () => {
    const game = rich();
    const vouchers = BuildingMgr.inst.getPropNum(CRYSTAL_BALL);
    for (let left = vouchers - 1; left >= 0; left--) {
      // Each crystal ball is destroyed at once, which frees the cell and keeps the player below
      // the number he may own. With 3 vouchers the loop would see 2, 1 and 0 left.
      build(game.map, CRYSTAL_BALL, game.cell('_'))?.destroy();
      expect(BuildingMgr.inst.getPropNum(CRYSTAL_BALL)).toBe(left);
    }
    // Cell and purse would still allow it, so the missing voucher alone is the reason for this
    // refusal.
    expect(build(game.map, CRYSTAL_BALL, game.cell('_'))).toBeUndefined();
    // The refused attempt has cost nothing, and destroying a building has paid nothing back.
    expect(spent(game.mine)).toBe(vouchers * sum(row(CRYSTAL_BALL).costs));
  });

  // act brings about the reason for the refusal after the game is set up. Without an id the
  // crystal ball is ordered, which needs a voucher, so a voucher lost by mistake would show. A row
  // without a toast expects a silent refusal.
  const refusals: { why: string; id?: number; mode?: GameModeType; toast?: string; act(game: TestGame): unknown }[] = [
    { why: 'the cell was filled meanwhile', act: (game) => game.build(CANNON) },
    { why: 'a dance has begun', mode: GameModeType.DANCE, act: ({ map }) => startDance(map) },
    { why: 'the player has got up', act: ({ map }) => getUp(map) },
    { why: 'all comes out of eggs', mode: GameModeType.EGG, act: () => {} },
    { why: 'the menu offers no such row', id: CANNON + 1, act: () => {} },
    { why: 'he has all he may', toast: Lg.BUILD.TOO_MANY, act: (game) => game.build(CRYSTAL_BALL, game.cell('_', 2)) },
    { why: 'coins are short', id: CANNON, toast: Lg.BUILD.NO_COIN, act: ({ map }) => map.actions.useCoin(RICH) },
    { why: 'energy is short', id: MONEY_BOX, toast: Lg.BUILD.NO_ENERGY, act: ({ map }) => map.actions.useEnergy(RICH) },
  ];
  test.each(refusals)('nothing is built or paid when $why', ({ id = CRYSTAL_BALL, mode, toast, act }) => {
    const game = rich(SIX_ROOMS, { mode });
    act(game);
    const look = (): unknown => [spent(game.mine), BuildingMgr.inst.getPropNum(id), game.map.getBuildingAll().length];
    // The look is taken after act, since some acts spend coins or place a building themselves.
    const before = look();
    expect(build(game.map, id, game.cell('_'))).toBeUndefined();
    expect(look()).toEqual(before);
    expect(game.screens.toasts).toEqual(toast ? [toast] : []);
  });

  test("a neighbour's room is not the player's to build in, raise or sell", () => {
    const game = rich(SIX_ROOMS, { mode: GameModeType.DOUBLE });
    const [neighbour] = game.map.players;
    game.sleep(game.building('b', 1), neighbour);
    expect(build(game.map, CANNON, game.cell('_', 1))).toBeUndefined();
    // The helper puts the cannon there for the neighbour, past the order that has just refused, so
    // there is something to raise and sell.
    const cannon = game.build(CANNON, game.cell('_', 1), neighbour);
    expect([upgrade(game.map, cannon), sell(game.map, cannon), spent(game.mine)]).toEqual([false, false, 0]);
  });

  test('upgrade marks appear as coins come in', () => {
    const game = play(ONE_ROOM).sleep();
    const bed = game.building('b');
    // One coin is missing, so the mark must be absent now and appear from what three seconds in
    // bed bring in.
    game.mine.coin = sum(row(bed.config.id + 1).costs) - 1;
    expect(bed.isCanUpgrade).toBe(false);
    expect(game.seconds(3).building('b').isCanUpgrade).toBe(true);
  });
});

describe('cells', () => {
  test('each kind of cell opens its own dialog, and fog is paid once', () => {
    // The drawing gets two cells of fog, f and F, and a locked one, u. F can't be cleared until f
    // is.
    const game = rich(ONE_ROOM.replace('#____#', '#Ffu_#'), { mapRow: BOSS_MAP_ROW });
    const { map, mine } = game;
    const tapAll = (): unknown => [...'_ufFb.'].map((sign) => tapCell(map, game.cell(sign)));
    expect(tapAll()).toEqual(['build', 'unlock', 'expand', undefined, undefined, undefined]);
    // The other cells were tapped after this one, yet the selection has stayed on the cell that is
    // to be built on.
    expect(map.actions.getSelectCell()).toEqual(game.cell('_'));
    expect(expand(map, game.cell('F'))).toBe(false);

    const price = sum(map.lockedCells.expansionPrice ?? []);
    // One coin short must fail and take nothing; the exact price then leaves 0.
    mine.coin = price - 1;
    expect(expand(map, game.cell('f'))).toBe(false);
    expect(game.screens.toasts).toEqual([Lg.BUILD.EXPAND_LATER, Lg.BUILD.NO_COIN]);
    mine.coin = price;
    expect([expand(map, game.cell('f')), mine.coin]).toEqual([true, 0]);
    // The cleared cell f can now be built on, and F has become the next one to expand.
    expect(tapAll()).toEqual(['build', 'unlock', 'build', 'expand', undefined, undefined]);
  });

  test('the small room and its door wait for their wave', () => {
    const drawing = `${ONE_ROOM}\n#mm>.........\n####.........`;
    const game = rich(drawing, { arrange: () => SelectMapMgr.inst.setSmallRoom(true) });
    const tapBoth = (): unknown => [tapCell(game.map, game.cell('m')), tapBuilding(game.map, game.building('>'))];
    // One wave too early, both the cell and the door refuse, but the player is told just once.
    game.map.waves.singleLevel = SHOW_SMALL_ROOM_COUNT - 1;
    expect(tapBoth()).toEqual([undefined, false]);
    game.map.waves.singleLevel++;
    expect(tapBoth()).toEqual(['build', true]);
    expect(game.screens.toasts).toEqual([Lg.BUILD.SMALL_ROOM_CLOSED]);
  });
});

describe('upgrades', () => {
  test('a level that was gained behind the dialog makes the next one no cheaper', () => {
    const game = rich();
    const cannon = game.build(CANNON);
    expect(tapBuilding(game.map, cannon)).toBe(true);
    // This raises the cannon to level 2 without payment while its dialog is open. The order then
    // has to charge for level 3, the row CANNON + 2, and not the price the dialog opened with.
    game.map.upgradeBuilding(cannon);
    upgrade(game.map, cannon);
    expect([cannon.level, spent(game.mine)]).toEqual([3, sum(row(CANNON + 2).costs)]);
  });

  test('with the one-tap skill a tap raises a building instead of opening its dialog', () => {
    const game = rich();
    game.mine.addBuff(RoleBuff.oneClickUpgrade, 10);
    expect(tapBuilding(game.map, game.build(CANNON))).toBe(false);
    // One tap goes up more than one level when the purse allows it. The tap returns false because
    // no dialog is to open.
    expect(game.building('_').level).toBeGreaterThan(2);
  });

  test('a door at its last level takes neither coins nor a video', () => {
    const game = rich();
    const door = game.building('<');
    const video = longVideo();
    // The door is raised directly, free of charge, until the table has no further row.
    while (door.getNextLevelConfig()) door.levelUp();
    expect([tapBuilding(game.map, door), upgrade(game.map, door)]).toEqual([false, false]);
    upgradeForVideo(game.map, door, video.ask);
    // The video isn't even asked for, and the free upgrade remains on offer because nothing was
    // gained by it.
    expect([video.asked, offersFreeUpgrade(game.map, door), spent(game.mine)]).toEqual([0, true, 0]);
    expect(game.screens.toasts).toEqual([Lg.BUILD.IS_AT_TOP, Lg.BUILD.HAS_REACHED_TOP, Lg.BUILD.HAS_REACHED_TOP]);
  });

  test('a video raises a door once in each game, and the game waits for it', () => {
    const game = play(ONE_ROOM).sleep();
    const door = game.building('<');
    const video = longVideo();
    // A video broken off gives nothing but leaves the offer open, so the second one can still
    // raise the door from 1 to 2.
    for (const watched of [false, true]) {
      upgradeForVideo(game.map, door, video.ask);
      // A second passes while the video is open, and the game must stand still throughout.
      expect([game.seconds(1).map.isRunning, door.level]).toEqual([false, 1]);
      video.end(watched);
      expect(game.seconds(0.5).map.isRunning).toBe(true);
    }
    // The offer is used up now, so this call asks for no third video.
    upgradeForVideo(game.map, door, video.ask);
    expect([door.level, video.asked]).toEqual([2, 2]);

    // The limit belongs to one game: after the reset a new door may be raised by a video again.
    game.map.reset();
    const next = playNext(game.screens, ONE_ROOM).sleep();
    upgradeForVideo(next.map, next.building('<'), watch);
    expect(next.seconds(0.5).building('<').level).toBe(2);
  });

  test("a video that ends in the next game doesn't use up that game's upgrade", () => {
    const game = play(ONE_ROOM).sleep();
    const video = longVideo();
    upgradeForVideo(game.map, game.building('<'), video.ask);
    game.map.reset();
    const next = playNext(game.screens, ONE_ROOM).sleep();
    // The video belongs to the game that was left. Its end must neither raise the new door, nor
    // spend the new offer, nor halt the new game.
    video.end(true);
    expect([offersFreeUpgrade(next.seconds(1).map, next.building('<')), next.map.isRunning]).toEqual([true, true]);
  });
});

describe('sales', () => {
  test('a sale refunds what the present level says; bed and door are not for sale', () => {
    const game = rich();
    // The cannon starts at level 2, so its refund must come from that row and not from the first
    // level's.
    const cannon = game.build(CANNON + 1);
    expect([cannon, game.building('b'), game.building('<')].map((each) => sell(game.map, each))).toEqual([
      true,
      false,
      false,
    ]);
    // A refund is a gain, hence the minus. The 2 buildings left are bed and door.
    expect([spent(game.mine), game.map.getBuildingAll().length]).toEqual([-sum(parseCosts(cannon.config.sold)), 2]);
  });

  test('what was destroyed behind its dialog is neither sold nor raised', () => {
    const game = rich();
    const cannon = game.build(CANNON);
    cannon.destroy();
    expect([sell(game.map, cannon), upgrade(game.map, cannon), spent(game.mine)]).toEqual([false, false, 0]);
    expect(game.screens.toasts).toEqual([Lg.BUILD.IS_DESTROYED, Lg.BUILD.IS_DESTROYED]);
  });

  test('the fifth vending machine sold hides a skin, which is found only once', () => {
    const game = rich();
    // The skin's dialog must stay open, or the halt it causes would be over before it could be
    // seen.
    game.screens.declinesAtOnce = false;
    const sellSome = (id: number, count: number): void => {
      for (let i = 0; i < count; i++) sell(game.map, game.build(id));
    };
    // Five cannons come first to show that sales of other buildings don't count towards the skin.
    sellSome(CANNON, 5);
    sellSome(VENDING_MACHINE, 4);
    expect(game.map.isPlay).toBe(true);
    sellSome(VENDING_MACHINE, 1);
    expect([game.map.isPlay, SkinMgr.inst.hasUnlockFindById(VENDING_FIND)]).toEqual([false, true]);
    game.screens.answer(UI.SKIN_EGG, false);
    // Five more machines must open nothing: the game plays on and the list of opened screens still
    // has one entry.
    sellSome(VENDING_MACHINE, 5);
    expect([game.map.isPlay, game.screens.opened.length]).toEqual([true, 1]);
  });
});
