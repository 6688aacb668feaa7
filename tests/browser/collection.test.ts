/*
 * Plays one long story through the screen: a won boss game, its rewards, a gift, the shop and a
 * skin, then a reload and a second game that must show them. Values read along the way, such as
 * coins, stars and the voucher count, are kept in variables and compared later, so the steps
 * depend on their order. Newcomer does the looking and tapping, while page.evaluate steps into the
 * game directly.
 */
import { expect, test } from 'vitest';
import { Newcomer, PHONE } from './Newcomer';
import { useBrowser } from './open';

const browser = useBrowser();

/** Past the tutorial, and no mode is left to be suggested. */
const RECORD = { guide: { state: 3 }, guide_egg: 1, guide_two_player: 1, guide_one_player: 1 };
const [PIECE, PIECES_OF_A_WIN] = [1001, 5];
/** It pays enough for a star. */
const LATE_WAVE = 30;
const SKIN = { name: '桃丸子', figure: 'actor/player2' };

test('what a game on the boss map brings is collected, outlasts a reload, and shows in the next game', {
  timeout: 300_000,
}, async () => {
  const { page, errors } = await browser.open('', async (blank) => {
    await blank.setViewportSize(PHONE);
    // This runs again on reload. Thanks to ??= it leaves a saved game alone; a plain assignment
    // would wipe what the test has collected.
    await blank.addInitScript(`localStorage.tekrpulo ??= '${JSON.stringify(RECORD)}'`);
  });
  const litStars = () =>
    page.evaluate<number>(`game.node('stars').children.filter((star) => star.child('_lit').opacity > 0).length`);
  let player = await Newcomer.at(page);
  await player.waitFor('MainView');
  await page.evaluate(`void game.play('boss')`);
  await player.waitFor('HudButtons');
  await page.evaluate(`MapMgr.inst.waves.singleLevel = ${LATE_WAVE}; MapMgr.inst.rules.end('won')`);

  await player.waitFor('GetPieceView');
  expect(await player.reads('GetPieceView/labNum')).toBe(`x${PIECES_OF_A_WIN}`);
  await player.tap('GetPieceView/btnGet');
  await player.waitFor('GradeView');
  expect(await litStars()).toBe(1);
  // One star is lit at first and more follow, so the count to compare later is read after this
  // wait.
  await player.wait(6);
  const stars = await litStars();
  expect(stars).toBeGreaterThan(1);
  const progress = await player.reads('labProgress');
  await player.tap('btnConfirm');
  await player.tap('btnGet');

  await player.waitFor('MainView');
  const coins = Number(await player.reads('labCoin'));
  await player.tap('btnBattlePass');
  await player.tap('btnNormal');
  await player.waitFor('btnNormal/imgTick');
  await player.tap('btnClose');
  const gift = Number(await player.reads('labCoin')) - coins;
  expect(gift).toBeGreaterThan(0);

  await player.tap('btnShop');
  await player.waitFor('btnBuy');
  const [building, price, held] = [
    await player.reads('labName'),
    await player.reads('labPrice'),
    await player.reads('labNum'),
  ];
  await player.tap('btnBuy');
  // The count reads like x2: slice drops the x, one is added, and x3 is expected.
  const vouchers = `x${Number(held.slice(1)) + 1}`;
  expect(await player.reads('labNum')).toBe(vouchers);
  await player.tap('btnClose');

  await player.tap('btnSkin');
  // In a plain browser a video pays at once.
  await player.tap('_marks/_video');
  expect(await player.reads('labName')).toBe(SKIN.name);

  await page.reload();
  // The reload has thrown away the eyes that Newcomer.at put into the page, so a new one is
  // needed.
  player = await Newcomer.at(page);
  await player.waitFor('MainView');
  // The video skin cost no coins, so only the gift and the building's price change the sum.
  expect(await player.reads('labCoin')).toBe(String(coins + gift - Number(price)));
  expect(await page.evaluate(`SkinMgr.inst.getPieceCount(${PIECE})`)).toBe(PIECES_OF_A_WIN);
  await player.tap('btnGrade');
  await player.waitFor('GradeView');
  expect([await litStars(), await player.reads('labProgress')]).toEqual([stars, progress]);
  await player.tap('btnClose');
  await player.tap('btnBattlePass');
  await player.waitFor('btnNormal/imgTick');
  await player.tap('btnClose');

  await player.tap('btnSingle');
  await player.tap('btnSel');
  await player.tap('SkinDemoView/btnClose');
  await player.tap('btnUpgrade');
  await player.waitFor('HudButtons');
  expect(await page.evaluate('MapMgr.inst.mine.skinRes')).toBe('2');
  await player.waitFor(SKIN.figure);
  // Takes the last open room with a single bed and puts the player on that bed, with no walk
  // there.
  await page.evaluate(`{
    const map = MapMgr.inst;
    const [bed] = map.getRooms().findLast((room) => !room.isLock && room.beds.length === 1).beds;
    map.mine.standOn(map.getBuilding(bed.x, bed.y));
  }`);
  await player.tap('btnGoBed');
  await player.tap('btnClose');
  await player.wait(0.5);
  await player.tapAt(await page.evaluate('eyes.freeCell()'));
  await player.tap('tab2');
  // Only buildings of the shop have a count on their card.
  const counted = await page.evaluate(
    `game.node('imgNumBg').parent.child('labName').components.find((part) => 'text' in part).text`,
  );
  expect([counted, await player.reads('imgNumBg/labNum')]).toEqual([building, vouchers]);
  expect(errors).toEqual([]);
});
