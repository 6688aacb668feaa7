/*
 * Drives the dialogs of a match by taps and checks what they ask, cost and order. Each test begins
 * with start, which enters a match and returns its parts together with helpers that open dialogs,
 * tap buttons and read colours and toasts. A tap gives an order that the match carries out only
 * some steps later, so tests look once right after the tap and again after ANSWERED seconds.
 * Vouchers and tickets are kept outside the match, so the tests set them to a known number before
 * they count.
 */
import { expect, test, vi } from 'vitest';
import type { RewardVideoRequest } from '../../src/ads/reward/RewardVideoRequest';
import type { Node } from '../../src/engine/tree/Node';
import { Res } from '../../src/foundation/define/Const';
import { BUILD, FOG, PRODCUT, SkillGroup } from '../../src/foundation/define/GameDefine';
import { Lg } from '../../src/foundation/define/Language';
import { UI } from '../../src/foundation/define/UIDefine';
import type { Cell } from '../../src/foundation/grid/Cell';
import type { GameCore } from '../../src/lockstep/GameCore';
import { owesVideo, setUpWholeGames } from '../support/inBed';
import { inMatch } from '../support/inMatch';
import { picturesIn, textsIn } from '../support/reading';

setUpWholeGames();

/**
 * The id is made of the type and a 1 at the end: a type of 3 would give 301.
 */
const CANNON = BUILD.CANNON * 100 + 1;
/** Longer than an action of a sleeper needs to come back. */
const ANSWERED = 1.5;

/** The player is in bed, if he has one. Videos are held back until the test ends them. */
async function start(match: string) {
  const run = await inMatch(match);
  const { game, core, front, stage, ViewMgr, LoadMgr } = run;
  const { BuildingMgr } = await import('../../src/tables/BuildingMgr');
  const videos: RewardVideoRequest[] = [];
  // The callbacks pile up here instead of a video being shown. A test ends the oldest with
  // videos.shift()?.(true).
  vi.spyOn(run.videoShow, 'ask').mockImplementation((cb) => void videos.push(cb));
  const toasts = vi.spyOn(run.FlashTextMgr, 'toast');
  const pictures = vi.spyOn(LoadMgr.inst, 'setSprite');
  if (core.mine) run.lieDown();
  // Searches one card level by level: the loop also visits the children that it pushes while
  // running. An index beyond the last card leaves the queue empty and gives undefined.
  const onCard = (index: number, name: string): Node | undefined => {
    const queue = game.node('content')?.children.slice(index, index + 1) ?? [];
    for (const node of queue) queue.push(...node.children);
    // A button that is there but not live counts as missing, which is how a test sees that it is
    // gone.
    return queue.find((node) => node.name === name && node.live);
  };
  return {
    ...run,
    videos,
    onCard,
    vouchers: BuildingMgr.inst,
    isShown: (key: UI) => ViewMgr.inst.isShow(key),
    lastToast: () => toasts.mock.lastCall?.[0],
    // The colour is the picture last set on this very node, so a button that turned from grey to
    // orange reads as orange.
    colourOf: (button?: Node) => pictures.mock.calls.findLast(([node]) => node === button)?.[2],
    async open<Key extends UI>(key: Key, ...params: unknown[]): Promise<void> {
      ViewMgr.inst.show(key, ...(params as never));
      // While there is no view yet, the comparison is with undefined and fails, so the wait goes
      // on until the view exists and is open.
      await run.until(() => ViewMgr.inst.getView(key)?.isClosed() === false);
      game.step(0.5);
    },
    openMenu(): Cell {
      // Takes the first free cell of the own room. Two calls with nothing built in between
      // therefore give the same cell, which the voucher tests rely on.
      const cell = run.LogicRoomUtils.getUnBuildingCellAll(core.mine?.room, core.board)[0] as Cell;
      front.selectCell = cell;
      return cell;
    },
    tap(button: string | Node | undefined): void {
      // The clock moves on a second before each tap, so two taps in a row are never at the same
      // moment.
      vi.setSystemTime(Date.now() + 1000);
      if (typeof button === 'string') return game.tap(button);
      if (!button) throw new Error('the button is not there');
      // A node is touched at its own origin in world coordinates, with start and end at the same
      // point.
      const { x, y } = button.toWorld({ x: 0, y: 0 });
      stage.touches.start(0, x, y);
      stage.touches.end(0, x, y);
    },
  };
}

test('in a match, buttons for videos are grey without a ticket and say why; offline they never are', async () => {
  const run = await start('coop');
  const { core, game, open, colourOf, tap, videos, lastToast, FreeADMgr, ViewMgr, front } = run;
  const door = core.mine?.room?.buildings[BUILD.DOOR]?.[0];
  // Opens the three dialogs in turn. The colour is read before the tap, since the tap may change
  // the dialog.
  const colours = async (): Promise<unknown[]> => {
    const seen: unknown[] = [];
    for (const [key, button, ...params] of [
      [UI.UPGRADE_VIEW, 'btnUpgrade2', door],
      [UI.UNLOCK_CELL, 'UnlockCellView/btnVideo', () => {}],
      [UI.USE_SKILL, 'UseSkillView/btnVideo', SkillGroup.SNOW, () => {}],
    ] as const) {
      await open(key, ...params);
      seen.push(colourOf(game.node(button)));
      tap(button);
      ViewMgr.inst.close(key);
    }
    return seen;
  };
  FreeADMgr.inst.setFreeAdCount(0);
  expect(await colours()).toEqual(Array(3).fill('button/grey'));
  // Without a ticket the taps ask for no video at all, and the toast gives the reason.
  expect([videos.length, lastToast()]).toEqual([0, Lg.FREE_AD.TIP_USE]);
  FreeADMgr.inst.setFreeAdCount(1);
  expect(await colours()).toEqual(Array(3).fill('button/green'));
  // Three videos are asked for, yet the one ticket is still there, because none of the held back
  // callbacks has run.
  expect([videos.length, FreeADMgr.inst.getFreeAdCount()]).toEqual([3, 1]);

  front.reset();
  FreeADMgr.inst.setFreeAdCount(0);
  await run.play('single');
  run.ViewMgr.inst.show(UI.UNLOCK_CELL, () => {});
  game.step(0.5);
  // The count is still 0 here, so green can only come from the game being offline.
  expect(colourOf(game.node('UnlockCellView/btnVideo'))).toBe('button/green');
});

test("a door's video that comes when the match is over pays the next request", async () => {
  const run = await start('coop');
  run.FreeADMgr.inst.setFreeAdCount(1);
  await run.open(UI.UPGRADE_VIEW, run.core.mine?.room?.buildings[BUILD.DOOR]?.[0]);
  run.tap('btnUpgrade2');
  run.front.reset();
  // The order matters: the request is made during the match, and its callback runs only after the
  // reset. The reward has no door left to go to, so it must be kept as owed.
  run.videos.shift()?.(true);
  expect(owesVideo(run)).toBe(true);
});

test('a building of the workshop takes its voucher and its price, and none is built without', async () => {
  const { core, game, open, openMenu, onCard, tap, vouchers, videos, FreeADMgr } = await start('coop');
  const row = vouchers.getBuiltTypeData(5)[0];
  const { mine } = core;
  if (!row || !mine) throw new Error('nothing to build');
  FreeADMgr.inst.setFreeAdCount(1);
  // With false the call takes one voucher away, so the loop ends at 0 whatever was there before.
  while (vouchers.getPropNum(row.id)) vouchers.setPropNum(row.id, false);
  mine.energy = 5000;
  const cell = openMenu();
  await open(UI.BUILDING_VIEW);
  tap('tab4');
  game.step(0.5);
  tap(onCard(0, 'btnBuilding'));
  // The first tap had no voucher to spend and asked for a video. Its success brings one voucher
  // but builds nothing yet; the next tap does that.
  videos.shift()?.(true);
  expect(vouchers.getPropNum(row.id)).toBe(1);
  tap(onCard(0, 'btnBuilding'));
  game.step(ANSWERED);
  expect([core.getBuilding(cell.x, cell.y)?.config.id, vouchers.getPropNum(row.id)]).toEqual([row.id, 0]);
  expect(mine.energy).toBeLessThan(5000);
});

/** The player has one voucher for a building, and can pay for all that he wants. */
async function startWithVoucher() {
  const match = await start('coop');
  const { core, vouchers } = match;
  const { playedGame } = await import('../../src/game_scene/PlayedGame');
  const row = vouchers.getBuiltTypeData(5)[0];
  const { mine } = core;
  if (!row || !mine) throw new Error('nothing to build');
  // Emptied first and then given one, so the count is exactly 1 however many there were.
  while (vouchers.getPropNum(row.id)) vouchers.setPropNum(row.id, false);
  vouchers.setPropNum(row.id);
  mine.coin = mine.energy = 5000;
  return { ...match, playedGame, row };
}

test('a voucher comes back when the match has built nothing for it, or has ended before', async () => {
  const { core, game, openMenu, build, vouchers, front, playedGame, row } = await startWithVoucher();
  const order = (): boolean => playedGame.build(row.id, openMenu());
  const taken = openMenu();
  // Evaluated from left to right: the first order is accepted and takes the voucher at once, so
  // the second finds 0 and is refused.
  expect([order(), vouchers.getPropNum(row.id), order()]).toEqual([true, 0, false]);
  // The cannon gets onto the cell before the order is carried out. The order then fails, and
  // within 11 seconds the voucher is back.
  build(CANNON, taken);
  game.step(11);
  expect([core.getBuilding(taken.x, taken.y)?.groupid, vouchers.getPropNum(row.id)]).toEqual([BUILD.CANNON, 1]);
  // The old cell is taken by now, so openMenu picks another. This order is cut off by the reset
  // before any step can carry it out.
  expect([order(), vouchers.getPropNum(row.id)]).toEqual([true, 0]);
  front.reset();
  expect(vouchers.getPropNum(row.id)).toBe(1);
});

test('a voucher stays away while the order for it waits with the match for the server', async () => {
  const { core, game, openMenu, vouchers, playedGame, row } = await startWithVoucher();
  const cell = openMenu();
  playedGame.build(row.id, cell);
  // The match may not go beyond the server's frame, so it stands still with the order inside. The
  // 15 seconds are longer than the 11 that bring a voucher back above: waiting must not count as
  // failure.
  core.stream.serverFrame = core.frame;
  game.step(15);
  // Lets the match run on freely, and the waiting order is carried out after all.
  core.stream.serverFrame = Number.MAX_SAFE_INTEGER;
  game.step(1);
  expect([core.getBuilding(cell.x, cell.y)?.config.id, vouchers.getPropNum(row.id)]).toEqual([row.id, 0]);
});

test('an order costs nothing while the line is down, and the player hears why', async () => {
  const { core, game, openMenu, vouchers, playedGame, row, NetMgr, lastToast } = await startWithVoucher();
  const cell = openMenu();
  NetMgr.inst.roomid = 100_001;
  // The refusal comes at once and the voucher is still there.
  expect([playedGame.build(row.id, cell), vouchers.getPropNum(row.id), lastToast()]).toEqual([false, 1, Lg.CONNECTING]);
  game.step(ANSWERED);
  // Time passes to show that the refused order was not kept for later either.
  expect(core.getBuilding(cell.x, cell.y)).toBeUndefined();
});

test('a dialog closes when its building is gone, or its cell taken', async () => {
  const { core, game, build, open, openMenu, isShown, lastToast } = await start('coop');
  const cannon = build(CANNON);
  await open(UI.UPGRADE_VIEW, cannon);
  core.construction.destroyBuilding(cannon);
  // The dialog is not closed by the removal itself but found out of date on a later step.
  game.step(0.1);
  expect([isShown(UI.UPGRADE_VIEW), lastToast()]).toEqual([false, Lg.BUILD.IS_DESTROYED]);

  const cell = openMenu();
  await open(UI.BUILDING_VIEW);
  build(CANNON, cell);
  game.step(0.1);
  expect(isShown(UI.BUILDING_VIEW)).toBe(false);
});

test("a price is refused by the match's own rules, and paid when they allow it", async () => {
  const { core, game, scene, open, tap, colourOf, lastToast, build, isShown } = await start('coop');
  const { mine } = core;
  if (!mine) throw new Error('nobody is in bed');
  const cannon = build(CANNON);
  // The price is read from the cannon's next level, so the test holds for other numbers in the
  // tables.
  const [price] = cannon.getNextLevelConfig()?.costs ?? [];
  if (!price) throw new Error('no price');
  mine.coin = 0;
  await open(UI.UPGRADE_VIEW, cannon);
  tap('btnUpgrade');
  expect([colourOf(game.node('btnUpgrade')), lastToast()]).toEqual(['button/grey', '金币不足，请提升床铺']);
  mine.coin = 10_000;
  // One frame is enough for the open dialog to notice the new coins; it need not be opened again.
  game.step(1 / 60);
  expect(colourOf(game.node('btnUpgrade'))).toBe('button/orange');
  tap('btnUpgrade');
  // The dialog closes with the tap, but the level is still 1, since the order has not come back
  // from the match yet.
  expect([isShown(UI.UPGRADE_VIEW), cannon.level]).toEqual([false, 1]);
  const paid = scene.field.effect.children.find(({ name }) => name === Res.ADD_COIN);
  // The price floats up at the moment of the order, not when the level rises. A price of 50 would
  // read -50.
  expect([textsIn(paid), picturesIn(paid).at(-1)]).toEqual([[`-${price.num}`], 'effect/gain/coin']);
  const blinking = (): number => scene.field.bars.children.filter(({ name }) => name === Res.ROOM_SELECT).length;
  // A marker blinks on the building while its order is under way and goes when the level has
  // risen.
  expect(blinking()).toBe(1);
  game.step(ANSWERED);
  expect([cannon.level, blinking()]).toEqual([2, 0]);

  // Of two prices both can be read.
  const prices = [PRODCUT.GOLD, PRODCUT.ENERGY].map((type) => ({ type, num: 9 }));
  scene.game.news.tell('ordered', cannon.cell, prices);
  // Both prices are 9, so the two texts are alike and only their heights tell them apart.
  const [coins, energy] = scene.field.effect.children.filter((each) => textsIn(each).includes('-9'));
  expect(Math.abs(Number(coins?.y) - Number(energy?.y))).toBeGreaterThan(25);
});

test('a cell of fog costs what the match asks, and whoever lacks it hears so', async () => {
  const { core, game, open, tap, lastToast, scene, colourOf } = await start('boss');
  const { mine } = core;
  const cell = mine?.room?.cells.find(({ x, y }) => core.fog.getFogCell(x, y)?.lock === FOG.EXCAVATE);
  if (!mine || !cell) throw new Error('no fog can be dug away');
  // Plays the part of whoever opened the dialog: the cell is dug only if the player has accepted.
  const answered = (isAccepted: boolean): void => {
    if (isAccepted) scene.game.expand(cell);
  };
  mine.coin = mine.energy = 0;
  await open(UI.EXPAND, answered);
  tap('btnExpand');
  expect(colourOf(game.node('btnExpand'))).toBe('button/grey');
  expect(lastToast()).toMatch(/不足/);
  mine.coin = mine.energy = 100_000;
  game.step(0.1);
  // Read while the dialog is surely open, to be compared with what floats up after the tap.
  const price = textsIn(game.node('imgCoin/labCoinNum'));
  tap('btnExpand');
  const paid = scene.field.effect.children.filter(({ name }) => name === Res.ADD_COIN);
  expect(paid.flatMap(textsIn)).toEqual(price.map((coins) => `-${coins}`));
  game.step(ANSWERED);
  // Once cleared, the cell may have no entry in the fog any more, which counts as empty too.
  expect(core.fog.getFogCell(cell.x, cell.y)?.lock ?? FOG.EMPTY).toBe(FOG.EMPTY);
});

test("the ghost's shop sells what its match allows, one order after the other", async () => {
  const { core, game, open, tap, onCard, colourOf, lastToast } = await start('ghost');
  const ghost = core.mineMonster;
  if (!ghost) throw new Error('the player is no ghost');
  await open(UI.UPGRADE_GHOST_VIEW);
  tap(onCard(0, 'btnUp'));
  expect([colourOf(onCard(0, 'btnUp')), lastToast()]).toEqual(['button/grey', Lg.GHOST_SHOP.NO_COIN]);
  ghost.addExp(100_000);
  game.step(0.1);
  expect(colourOf(onCard(0, 'btnUp'))).toBe('button/orange');
  for (const level of [2, 3]) {
    tap(onCard(0, 'btnUp'));
    // The second tap comes while the first order is still under way and must buy nothing: the
    // level goes 1, 2, 3, one step per round.
    tap(onCard(0, 'btnUp'));
    game.step(ANSWERED);
    expect(ghost.level).toBe(level);
  }
  tap(onCard(1, 'btnUp'));
  game.step(ANSWERED);
  // The ware of the second card can be bought once; after that its button is no longer live.
  expect(onCard(1, 'btnUp')).toBeUndefined();

  // An order may be lost with the line.
  vi.spyOn(core.stream, 'setFrame').mockImplementationOnce(() => {});
  // The first tap is lost and the second changes nothing either, but the third, 3.2 seconds after
  // the first, is carried out. A lost order must not block the shop for good.
  for (const level of [3, 3, 4]) {
    tap(onCard(0, 'btnUp'));
    game.step(ANSWERED + 0.1);
    expect(ghost.level).toBe(level);
  }
});

test('a shop makes way for the choice of a skill that it would cover, and stays open below the witch', async () => {
  // For each of the two shops it opens the shop, makes the match ask its question, waits until the
  // view of that question is there, and notes whether the shop is still open.
  const look = async (match: string, ask: (core: GameCore) => void, view: string): Promise<boolean[]> => {
    const { core, game, open, openMenu, build, isShown, front, until } = await start(match);
    const cannon = build(CANNON);
    const stays: boolean[] = [];
    for (const [key, ...params] of [[UI.BUILDING_VIEW], [UI.UPGRADE_VIEW, cannon]] as const) {
      openMenu();
      await open(key, ...params);
      ask(core);
      game.step(0.1);
      await until(() => game.node(view));
      stays.push(isShown(key));
    }
    // Ends this match, so that the next call of look starts from nothing.
    front.reset();
    return stays;
  };
  expect(await look('duel', ({ rogue }) => rogue.openPick(), 'RogueSkillView')).toEqual([false, false]);
  expect(await look('coop', ({ witch }) => witch.showWitch(true), 'WitchView')).toEqual([true, true]);
});
