/*
 * Opens the dialogs of a running game, taps their buttons and compares what they show with what
 * the map, the coins and the video queue then hold. The tests get a fresh run from start and work
 * through its helpers, and videos are answered by hand with true or false, often after the dialog
 * has gone. Some tests replace the build, upgrade or raiseGhost order of playedGame by a queue, to
 * see how a dialog behaves between a tap and its answer. Others break a view on purpose, to see
 * that the game doesn't stay paused.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { Res } from '../../src/foundation/define/Const';
import { BUILD, type CellUse, SkillGroup } from '../../src/foundation/define/GameDefine';
import { UI } from '../../src/foundation/define/UIDefine';
import type { Cell } from '../../src/foundation/grid/Cell';
import { CANNON, type Run, start } from '../support/inBed';
import { partOf, textOn, textsIn } from '../support/reading';

vi.setConfig({ testTimeout: 60_000 });

const WHITE = 0xffffff;

beforeEach(() => {
  for (const kind of ['log', 'warn', 'error'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
});

// The spies sit on shared objects such as playedGame, LoadMgr.inst and console, so one that is
// left in place could reach into the next test.
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

describe('the build dialog', () => {
  test('refuses with a grey button and stays, lights up with the coins, and then builds', async () => {
    const { game, map, mine, views, openMenu, onCard, tap, colourOf, lastToast } = await start();
    mine.coin = 0;
    const cell = openMenu();
    // Takes the first two numbers out of the label, so "1/5" gives a count of 1 and a limit of 5.
    // A label without digits falls back to 0 and 0, and then the check that the limit is greater
    // fails.
    const [count = 0, most = 0] = textsIn(onCard(0, 'labBuildingNum')).join().match(/\d+/g)?.map(Number) ?? [];
    expect([count, most > count]).toEqual([map.buildings.getIDTypeBuildNum(CANNON), true]);
    const button = onCard(0, 'btnBuilding');
    tap(button);
    expect([colourOf(button), lastToast()]).toEqual(['button/grey', '金币不足，请提升床铺']);
    const priceColour = () => onCard(0, '_amount')?.color;
    expect(priceColour()).not.toBe(WHITE);

    mine.coin = 500;
    game.step(1 / 60);
    expect([colourOf(button), priceColour()]).toEqual(['button/orange', WHITE]);
    // Set once more, because the frame before may have changed the coins, and the sum below has to
    // start from exactly 500.
    mine.coin = 500;
    tap(button);
    const built = map.getBuilding(cell.x, cell.y);
    expect([built?.config.id, views.isShow(UI.BUILDING_VIEW)]).toEqual([CANNON, false]);
    // The price is taken once: a cannon for 100 would have to leave 400.
    expect(mine.coin).toBe(500 - (built?.config.costs[0]?.num ?? 0));
  });

  test('closes when its cell is filled by somebody else, and when a dance begins', async () => {
    const { map, views, openMenu, addCannon } = await start('dance');
    openMenu();
    addCannon();
    expect(views.isShow(UI.BUILDING_VIEW)).toBe(false);

    const { startDance } = await import('../../src/offline/orders/dance');
    openMenu();
    startDance(map);
    expect(views.isShow(UI.BUILDING_VIEW)).toBe(false);
  });

  test('a video brings a voucher, also after the dialog has closed, and the next tap builds with it', async () => {
    const { game, map, mine, videos, openMenu, onCard, tap } = await start();
    const table = (await import('../../src/tables/BuildingMgr')).BuildingMgr.inst;
    const id = table.getBuiltTypeData(5)[0]?.id ?? 0;
    // Uses up whatever vouchers are in stock. With one left, the card would build at once instead
    // of asking for a video, and the counts below wouldn't start from 0.
    while (table.getPropNum(id)) table.setPropNum(id, false);
    const openWorkshop = (): Cell => {
      const cell = openMenu();
      tap('tab4');
      game.step(0.5);
      return cell;
    };
    openWorkshop();
    mine.energy = 5000;
    expect([Boolean(onCard(0, 'imgVideo')), Boolean(onCard(0, 'Layout'))]).toEqual([true, false]);
    tap(onCard(0, 'btnBuilding'));
    videos.shift()?.(false);
    // A video that was broken off brings nothing, and the same button can be tapped again for
    // another.
    expect(table.getPropNum(id)).toBe(0);
    tap(onCard(0, 'btnBuilding'));
    videos.shift()?.(true);
    expect([onCard(0, 'imgVideo'), textsIn(onCard(0, 'labNum'))]).toEqual([undefined, ['x1']]);
    // Takes the voucher away again, so that the count of 1 further down can come from nothing but
    // the late video.
    table.setPropNum(id, false);
    openWorkshop();
    tap(onCard(0, 'btnBuilding'));
    tap('#header/btnClose');
    videos.shift()?.(true);
    // The dialog was closed before its video ended, so the voucher goes into stock and nothing is
    // built. That is why the energy still stands at 5000.
    expect([table.getPropNum(id), mine.energy]).toEqual([1, 5000]);

    const cell = openWorkshop();
    tap(onCard(0, 'btnBuilding'));
    // The voucher pays for this building, and the stock falls from 1 back to 0.
    expect([map.getBuilding(cell.x, cell.y)?.config.id, table.getPropNum(id)]).toEqual([id, 0]);
  });
});

describe('the upgrade dialog', () => {
  test('shows and charges the level that comes next, after one behind its back', async () => {
    const { game, map, mine, CompUtils, openBuilding, addCannon, tap } = await start();
    const cannon = openBuilding(addCannon());
    // Raises the cannon from level 1 to 2 while its dialog is open. The dialog now has to show the
    // price from 2 to 3, and a tap has to lead to level 3, not to repeat the step it was opened
    // for.
    map.upgradeBuilding(cannon);
    const price = cannon.getNextLevelConfig()?.costs[0]?.num ?? 0;
    expect(CompUtils.getLabel(game.node('price/_coin/_amount'))).toBe(String(price));
    // Exactly the price: a dearer charge would be refused, and a cheaper one would leave coins
    // over.
    mine.coin = price;
    tap('btnUpgrade');
    expect([cannon.level, mine.coin, game.node('UpgradeView')]).toEqual([3, 0, undefined]);
  });

  test('says what a building lacks for its next level, and nothing of it where nothing is lacking', async () => {
    const { game, own, openBuilding, addCannon, tap } = await start();
    const { playedGame } = await import('../../src/game_scene/PlayedGame');
    const cannon = addCannon();
    // Lets the cannon alone lack something. The order cannon, bed, cannon then shows that the
    // words vanish for the bed and come back afterwards, so nothing is carried over from the
    // building shown before.
    vi.spyOn(playedGame, 'lackingFor').mockImplementation((building) => (building === cannon ? '玩具屋' : undefined));
    const words = [cannon, own(BUILD.BED), cannon].map((building) => {
      openBuilding(building);
      const said = textsIn(game.node('labNeed'));
      tap('#header/btnClose');
      return said;
    });
    expect(words).toEqual([['需要一个玩具屋'], [], ['需要一个玩具屋']]);
  });

  test('shows no price for a building at its top, and that of the next one again', async () => {
    const { game, map, openBuilding, addCannon, tap } = await start();
    const [top, low] = [addCannon(), addCannon()];
    // Brings one of two equal cannons to its top level, while the other stays low and supplies the
    // price to compare with. Opening low, top, low checks that the price disappears and returns.
    while (top.level < top.config.max_level) map.upgradeBuilding(top);
    const price = low.getNextLevelConfig()?.costs.map(({ num }) => `${num}`);
    const seen = [low, top, low].map((building) => {
      openBuilding(building);
      const prices = [textsIn(game.node('price/_coin')), game.node('labMaxLevel') !== undefined];
      tap('#header/btnClose');
      return prices;
    });
    expect(seen).toEqual([
      [price, false],
      [[], true],
      [price, false],
    ]);
  });

  test('closes when its own building is destroyed, and no coin moves', async () => {
    const { game, map, mine, openBuilding, addCannon, lastToast } = await start();
    mine.coin = 500;
    const other = addCannon();
    const cannon = openBuilding(addCannon());
    // Destroys a different building first, because the dialog may react to the loss of its own
    // building and to no other.
    map.destroyBuilding(map.myIndex, other);
    expect(game.node('UpgradeView')).toBeDefined();
    map.destroyBuilding(map.myIndex, cannon);
    expect([mine.coin, lastToast(), game.node('UpgradeView')]).toEqual([500, '该建筑已被摧毁', undefined]);
  });

  test('a door rises for a video once in a game, and a door at the top asks for none', async () => {
    const { game, map, videos, own, openBuilding, tap, lastToast, play, lieDown } = await start();
    const door = openBuilding(own(BUILD.DOOR));
    tap('btnUpgrade2');
    // The game stands still for as long as the video is unanswered, and goes on once the door has
    // its second level.
    expect(map.isRunning).toBe(false);
    videos.shift()?.(true);
    game.step(0.5);
    expect([door.level, map.isRunning, game.node('UpgradeView')]).toEqual([2, true, undefined]);
    openBuilding(door);
    expect(game.node('upgrade2')).toBeUndefined();

    // A new game makes the offer again. This time the door is raised to its top beforehand, so the
    // tap must end in a message, with no video in the queue and the game still running.
    await play('single');
    lieDown();
    const best = own(BUILD.DOOR);
    while (best.getNextLevelConfig()) map.upgradeBuilding(best);
    openBuilding(best);
    tap('btnUpgrade2');
    expect([videos, lastToast(), map.isRunning]).toEqual([[], '该建筑已升至满级', true]);
    // Both nodes have to exist: the offer remains visible at the top level, beside the label that
    // announces it.
    expect([game.node('upgrade2'), game.node('labMaxLevel')]).not.toContain(undefined);
  });

  test('a tap beside its buttons closes it, and the game no longer waits for its video', async () => {
    const { game, map, own, openBuilding, tap } = await start();
    openBuilding(own(BUILD.DOOR));
    tap('btnUpgrade2');
    // The icon lies in the dialog but on none of its buttons. The video is never answered here, so
    // the closing itself has to let the game run again.
    tap(game.node('upgrade/imgIcon'));
    expect([game.node('UpgradeView'), map.isRunning]).toEqual([undefined, true]);
  });
});

test('the shops stay open until the answer to an order comes, which takes some frames in a match', async () => {
  const { game, map, mine, views, openMenu, openBuilding, onCard, tap } = await start();
  const { playedGame } = await import('../../src/game_scene/PlayedGame');
  const orders: (() => unknown)[] = [];
  // Bound before the spies are set. If a queued order looked the method up later, it would find
  // the spy and put itself back into the queue.
  const [build, upgrade] = [playedGame.build.bind(playedGame), playedGame.upgrade.bind(playedGame)];
  // Holds the order back instead of carrying it out. The push returns the new length of the queue,
  // which is at least 1, so the caller gets true, as for an order that was accepted.
  vi.spyOn(playedGame, 'build').mockImplementation((...order) => orders.push(() => build(...order)) > 0);
  vi.spyOn(playedGame, 'upgrade').mockImplementation((...order) => orders.push(() => upgrade(...order)) > 0);
  mine.coin = 5000;

  const { x, y } = openMenu();
  tap(onCard(0, 'btnBuilding'));
  game.step(0.5);
  // Half a second after the tap there is still no building, and the dialog must wait for it rather
  // than close on the tap.
  expect([map.getBuilding(x, y), views.isShow(UI.BUILDING_VIEW)]).toEqual([undefined, true]);
  orders.shift()?.();
  const cannon = map.getBuilding(x, y);
  expect([cannon?.level, views.isShow(UI.BUILDING_VIEW)]).toEqual([1, false]);

  if (cannon) openBuilding(cannon);
  tap('btnUpgrade');
  game.step(0.5);
  tap('btnUpgrade');
  // The second tap came while the first order was still waiting. It must not add another, or the
  // cannon would be charged and raised twice.
  expect([orders.length, cannon?.level, views.isShow(UI.UPGRADE_VIEW)]).toEqual([1, 1, true]);
  orders.shift()?.();
  expect([cannon?.level, views.isShow(UI.UPGRADE_VIEW)]).toEqual([2, false]);
});

test("the tutorial's finger leads through bed, door and cannon, and a closing dialog leaves the next one alone", async () => {
  const { game, map, mine, own, openBuilding, openMenu, onCard, tap } = await start('guide');
  mine.coin = 500;
  openBuilding(own(BUILD.BED));
  expect(game.node('btnUpgrade/finger')).toBeDefined();
  tap('btnUpgrade');
  // Over the ghosts that may stand before the door.
  const fingers = game.node('field/bars')?.children.filter((mark) => mark.child('finger')) ?? [];
  // Comparing whole lists also rules out a second finger: there has to be exactly one mark, and it
  // has to lie on the cell of the door.
  expect(fingers.map((mark) => map.cellOf(mark))).toEqual([map.cellOf(own(BUILD.DOOR).position)]);

  openBuilding(own(BUILD.DOOR));
  expect([Boolean(game.node('btnUpgrade/finger')), game.node('upgrade2')]).toEqual([true, undefined]);
  tap('btnUpgrade');

  const { useOf } = await import('../../src/offline/orders/cells');
  // Gives the use of each cell that a finger block points at. An empty list means that the
  // tutorial points at no cell any more.
  const pointedAt = (): (CellUse | undefined)[] => {
    const fingers = game.node('field/bars')?.children.filter(({ name }) => name === Res.FINGER_BLOCK) ?? [];
    return fingers.map((finger) => useOf(map, map.cellOf(finger)));
  };
  expect(pointedAt()).toEqual(['build']);
  openMenu();
  expect(game.node('btnBuilding/finger')).toBeDefined();
  tap('tab1');
  // The finger belongs to the card shown before, so a change of tab has to take it away with that
  // card.
  expect(game.node('btnBuilding/finger')).toBeUndefined();
  // It goes on to other free cells until there are enough.
  for (let built = 0; built < 6 && pointedAt().length; built++) {
    expect(pointedAt()).toEqual(['build']);
    mine.coin = 5000;
    openMenu();
    tap(onCard(0, 'btnBuilding'));
  }
  // The loop stops after six cannons at the latest, so a finger that never gives up fails here
  // instead of keeping the test running for ever.
  expect(pointedAt()).toEqual([]);
});

test('the finger stays in the tutorial: who has left that at the door is not led there in his next game', async () => {
  const { game, map, own, play, lieDown } = await start('guide');
  map.upgradeBuilding(own(BUILD.BED));
  await play('single');
  lieDown();
  // In the tutorial this very step sends the finger on to the door. The first game was left at
  // that point, and the same upgrade in an ordinary game must not pick it up.
  map.upgradeBuilding(own(BUILD.BED));
  game.step(0.1);
  expect(game.node('field/bars')?.children.some((mark) => mark.child('finger'))).toBe(false);
});

describe('the offer to repair a door', () => {
  test('puts the other dialogs away, stays after a broken video, and repairs once it has closed', async () => {
    const { App, game, map, views, videos, openMenu, breakDoor, tap } = await start();
    // With this set, the offer puts the build menu away. The next test doesn't set it and finds
    // the menu still open beneath the offer.
    App.BANNER_UI = {};
    openMenu();
    const door = breakDoor();
    expect(views.getShowRecords()).toEqual([UI.FIX_DOOR]);
    tap('FixDoorView/btnVideo');
    videos.shift()?.(false);
    tap('FixDoorView/btnVideo');
    videos.shift()?.(true);
    // The offer has closed, but the door still has 0 hp and the map is still paused. The repair
    // follows within the next 0.4 seconds, and the pause must last until then, or the fight would
    // go on around a broken door.
    expect([views.getShowRecords(), door.hp, map.isPause]).toEqual([[], 0, true]);
    game.step(0.4);
    expect([door.level, door.hp, map.isPause]).toEqual([2, door.maxHP, false]);
  });

  test('lies above a dialog that stays open, whichever was made first', async () => {
    const { game, views, openMenu, breakDoor, tap } = await start();
    // Makes the view of the offer before that of the build menu. If the order of making decided
    // which lies on top, the menu would now cover the offer and its button couldn't be tapped.
    views.show(UI.FIX_DOOR, () => {});
    views.close(UI.FIX_DOOR);
    openMenu();
    const door = breakDoor();
    tap('btnNormal');
    expect([door.isKilled, Boolean(game.node('BuildingView'))]).toEqual([true, true]);
  });

  const fail = (): never => {
    throw new Error('broken');
  };
  // Each entry breaks the offer at a different stage: loading, building from the prefab, onCreate,
  // onInit, or while it is already open. The faults in onCreate and onInit are put on the
  // prototype, since the instance may not exist yet. The keys also complete the name of the test.
  const TROUBLES: Record<string, (run: Run, view: object) => unknown> = {
    "can't be loaded": ({ LoadMgr }) =>
      vi.spyOn(LoadMgr.inst, 'loadView').mockImplementation((_, __, ___, failed) => failed?.(null)),
    'has a broken prefab': ({ LoadMgr }) =>
      vi
        .spyOn(LoadMgr.inst, 'loadView')
        .mockImplementation((_, name, open) => open(null, { name, parts: [{ type: 'NoSuchPart' }] })),
    'throws while it is made': (_, view) => Object.assign(view, { onCreate: fail }),
    'throws while it opens': (_, view) => Object.assign(view, { onInit: fail }),
    'is closed from outside': ({ map, views }) => map.delay(0.2, () => views.close(UI.FIX_DOOR)),
  };

  test.each(Object.keys(TROUBLES))('counts as declined when it %s', async (trouble) => {
    const run = await start();
    const { FixDoorView } = await import('../../src/offline_scene/dialogs/FixDoorView');
    TROUBLES[trouble]?.(run, FixDoorView.prototype);
    const door = run.breakDoor();
    // Whatever goes wrong, the door is lost as if the player had said no, and the map runs on. A
    // pause without an open dialog would leave nobody to end it.
    expect([door.isKilled, run.map.isPause, run.views.isShow(UI.FIX_DOOR)]).toEqual([true, false, false]);
  });
});

test('the game waits for a crate, of which only the first is free', async () => {
  const { game, map, views, videos, tap } = await start();
  const { openCrate } = await import('../../src/offline/orders/gifts');
  const answers: boolean[] = [];
  const offer = (): void => {
    // Records every answer, so that a crate which answers twice, or not at all, shows up in the
    // list.
    views.show(UI.AIRDROP, (taken) => {
      answers.push(taken);
      if (taken) openCrate(map);
    });
    game.step(0.5);
  };
  offer();
  expect([map.isPause, game.node('btnGet/imgVideo')]).toEqual([true, undefined]);
  tap('btnGet');
  expect([answers, videos, map.isPause]).toEqual([[true], [], false]);

  offer();
  tap('btnGet');
  expect(videos).toHaveLength(1);
  tap('AirdropView/btnClose');
  // Closing has already answered with false. The video that ends afterwards must not add a true,
  // which would open the crate after the player had declined it.
  videos.shift()?.(true);
  game.step(0.5);
  expect([answers, map.isPause]).toEqual([[true, false], false]);
});

test('every skill that costs a video has its words and its picture, and tells for how long it works', async () => {
  const { LoadMgr, game, views } = await start();
  const { SkillMgr } = await import('../../src/tables/SkillMgr');
  const { Lg } = await import('../../src/foundation/define/Language');
  const ids = Object.values(SkillGroup).filter((id) => SkillMgr.inst.getCfgById(id as number)?.video) as number[];
  // The callback gets an error as its first argument, so a picture that fails to load resolves to
  // false instead of rejecting.
  const hasPicture = (id: number) =>
    new Promise((resolve) => LoadMgr.inst.loadAssetFromBundle('remote', `useSkillIcon/${id}`, (no) => resolve(!no)));
  // Object.keys lists integer keys in ascending order, so the two lists agree only if the ids come
  // in that order too. A skill without words fails here, and so do words without a skill.
  expect(ids).toEqual(Object.keys(Lg.USE_SKILL).map(Number));
  expect(await Promise.all(ids.map(hasPicture))).not.toContain(false);

  const secondsOf = (id: number): string | undefined => {
    views.show(UI.USE_SKILL, id, () => {});
    game.step(0.5);
    const words = textsIn(game.node('UseSkillView')).join();
    expect(words).toContain(Lg.USE_SKILL[id]?.NAME);
    views.close(UI.USE_SKILL);
    // Reads the number in front of the word for seconds: "30秒内" gives "30", and a text without it
    // gives undefined.
    return words.match(/(\d+)秒内/)?.[1];
  };
  const timed = [SkillGroup.ONE_CLICK_UPGRADE, SkillGroup.INVINCIBLE_CANNON];
  expect(timed.map(secondsOf)).toEqual(timed.map((id) => String(SkillMgr.inst.getCfgById(id)?.param1)));
});

test('the head start brings what its offer has named', async () => {
  const { game, map, mine, videos, play, tap } = await start();
  await play('single');
  // Takes a bed in a room that isn't locked and stands the player on it, which is needed before
  // btnGoBed can be tapped.
  const bed = map.getBuildingAll().find(({ group_id, room }) => group_id === BUILD.BED && !room.isLock);
  if (bed) map.mine?.standOn(bed);
  game.step(1 / 60);
  game.tap('btnGoBed');
  game.step(0.5);
  const named = ['labCoin', 'labEnergy'].map((name) => Number(textOn(partOf(game.node('DreamStartView'), name))));
  // Taken before the video, because the offer adds to what the player has: with 20 coins and 100
  // promised, 120 is right and the difference is 100.
  const { coin = 0, energy = 0 } = map.mine ?? mine;
  tap('DreamStartView/btnVideo');
  videos.shift()?.(true);
  expect([Number(map.mine?.coin) - coin, Number(map.mine?.energy) - energy]).toEqual(named);
});

test('offers close with their game and tell nobody, whatever a late video says', async () => {
  const { game, map, views, videos, tap, play } = await start();
  const answered = vi.fn();
  const offers: [open: () => void, button: string][] = [
    [() => views.show(UI.DREAM_START, answered), 'DreamStartView/btnVideo'],
    [() => views.show(UI.USE_SKILL, SkillGroup.SNOW, answered), 'UseSkillView/btnVideo'],
    [() => views.show(UI.FIX_DOOR, answered), 'FixDoorView/btnVideo'],
    [() => views.show(UI.UNLOCK_CELL, answered), 'UnlockCellView/btnVideo'],
    [() => views.show(UI.EXPAND, answered), 'btnExpand'],
  ];
  // Five offers under two kinds of ending make ten games, each left with a video that hasn't been
  // answered.
  for (const end of [() => map.reset(), () => map.rules.end('hiddenEnding')]) {
    for (const [open, button] of offers) {
      await play('single');
      if (map.mine) map.mine.coin = 0;
      open();
      game.step(0.5);
      tap(button);
      end();
      game.step(0.1);
      expect(game.node(button)).toBeUndefined();
      videos.shift()?.(true);
      game.step(0.5);
    }
  }
  // Checked once after all ten rounds, so a single late callback from any of them is enough to
  // fail.
  expect(answered).not.toHaveBeenCalled();
});

test("the ghosts' shop follows the coins, sells a skill once, and has no level above the top", async () => {
  const { game, map, views, GhostMgr, CompUtils, onCard, tap, colourOf, lastToast } = await start('hunter');
  const ghost = map.mineGhost;
  if (!ghost) throw new Error('the player is no ghost');
  views.show(UI.UPGRADE_GHOST_VIEW);
  game.step(0.5);
  tap(onCard(1, 'btnUp'));
  expect([colourOf(onCard(1, 'btnUp')), lastToast()]).toEqual(['button/grey', '金币不足']);

  // Tops the ghost up to 300 in total, whatever it has earned so far.
  ghost.addExp(300 - ghost.exp);
  game.step(1 / 60);
  expect(colourOf(onCard(1, 'btnUp'))).toBe('button/orange');
  tap(onCard(1, 'btnUp'));
  expect([onCard(1, 'btnUp'), CompUtils.getLabel(onCard(1, 'labBtnTip'))]).toEqual([undefined, '已购买']);

  for (let level = 1; level < GhostMgr.inst.maxLv; level++) {
    // Fills up to exactly the price of the next level: at a price of 100 and 40 in hand it adds
    // 60. The purchase then has to leave 0.
    ghost.addExp(GhostMgr.inst.getLevelExpById(level) - ghost.exp);
    tap(onCard(0, 'btnUp'));
    expect([ghost.lv, ghost.exp]).toEqual([level + 1, 0]);
  }
  expect([onCard(0, 'btnUp'), CompUtils.getLabel(onCard(0, 'labBtnTip'))]).toEqual([undefined, '已满级']);
});

test("in a match the ghosts' shop takes the next order when the last one has been answered", async () => {
  const { game, map, views, onCard, tap } = await start('hunter');
  const { playedGame } = await import('../../src/game_scene/PlayedGame');
  const orders: (() => unknown)[] = [];
  const raise = playedGame.raiseGhost.bind(playedGame);
  // Queues the original, which was bound beforehand, and returns true like an accepted order. The
  // level changes when the test runs the queued call.
  vi.spyOn(playedGame, 'raiseGhost').mockImplementation(() => orders.push(raise) > 0);
  map.mineGhost?.addExp(100_000);
  views.show(UI.UPGRADE_GHOST_VIEW);
  game.step(0.5);
  for (const level of [2, 3]) {
    tap(onCard(0, 'btnUp'));
    // This tap falls while the first order is unanswered and must be ignored. In the second round
    // the button has to work again, or the ghost would stay at level 2.
    tap(onCard(0, 'btnUp'));
    expect([orders.length, map.mineGhost?.lv]).toEqual([1, level - 1]);
    orders.shift()?.();
    expect(map.mineGhost?.lv).toBe(level);
  }
});
