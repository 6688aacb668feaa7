import { expect, test, vi } from 'vitest';
import { Res } from '../../src/foundation/define/Const';
import { BUILD, PRODCUT } from '../../src/foundation/define/GameDefine';
import { UI } from '../../src/foundation/define/UIDefine';
import { numfmt } from '../../src/foundation/utils/numbers';
import type { Ghost } from '../../src/offline/actors/ghosts/Ghost';
import type { BuildingConfig } from '../../src/tables/BuildingTable';
import { setUpWholeGames, start } from '../support/inBed';
import { filledOf, partOf, picturesIn, textOn, textsIn } from '../support/reading';

setUpWholeGames();

/** What the player sees of a building that he can buy: its name, its price in coins and in energy, and its picture. */
const offerOf = ({ name, costs, res }: BuildingConfig): unknown[] => [
  name,
  ...[PRODCUT.GOLD, PRODCUT.ENERGY].map((type) =>
    costs.filter((cost) => cost.type === type).map(({ num }) => `${num}`),
  ),
  res.split('_').map((picture) => expect.stringMatching(new RegExp(`\\b${picture}$`))),
];

test('each card of the build dialog shows its own building', async () => {
  const { game, openMenu, onCard, tap } = await start();
  const table = (await import('../../src/tables/BuildingMgr')).BuildingMgr.inst;
  const tabs = table.getBuiltTypeAll().map((type) => table.getBuiltTypeData(type));
  // A card without a voucher asks for a video instead of its price.
  for (const row of tabs.flat()) if (row.initial_num && !table.getPropNum(row.id)) table.setPropNum(row.id);
  openMenu();
  for (const [tab, rows] of tabs.entries()) {
    tap(`tab${tab}`);
    game.step(0.5);
    const cards = rows.map((_, i) => [
      textOn(onCard(i, 'labName')),
      textsIn(onCard(i, '_coin')),
      textsIn(onCard(i, '_energy')),
      picturesIn(onCard(i, 'building')),
    ]);
    expect(cards).toEqual(rows.map(offerOf));
    expect(tabs.map((_, i) => partOf(game.node(`tab${i}`), '_on') !== undefined)).toEqual(
      tabs.map((_, i) => i === tab),
    );
    expect(onCard(rows.length, 'labName')).toBeUndefined();
  }
});

test("the upgrade dialog shows the next level, and what the building's sale brings", async () => {
  const { game, map, addCannon, openBuilding } = await start();
  const { refundOf } = await import('../../src/tables/costs');
  const cannon = addCannon();
  map.upgradeBuilding(cannon);
  openBuilding(cannon);
  const shown = game.node('UpgradeView');
  const [price, refund] = [partOf(shown, 'price'), partOf(shown, 'refund')];
  expect([
    textOn(partOf(shown, 'labName')),
    textsIn(partOf(price, '_coin')),
    textsIn(partOf(price, '_energy')),
    picturesIn(partOf(shown, 'building')),
  ]).toEqual(offerOf(cannon.getNextLevelConfig() as BuildingConfig));
  expect(textsIn(refund)).toEqual(refundOf(cannon.config).map(({ num }) => `${num}`));
  expect(textOn(partOf(shown, 'labContent'))).toMatch(/\d\(\+\d/);
});

test('the counters show coins as coins and energy as energy, above the field and in a dialog', async () => {
  const { game, mine, openMenu } = await start();
  const counters = (place: string): unknown[] =>
    ['labCoin', 'labStamina'].map((name) => textOn(partOf(game.node(place), name)));
  Object.assign(mine, { coin: 1234.5, energy: 67.8 });
  game.step(1 / 60);
  expect(counters('Counters')).toEqual(['1234', '67']);
  openMenu();
  Object.assign(mine, { coin: 89, energy: 10 });
  game.step(1 / 60);
  expect(counters('BuildingView')).toEqual(['89', '10']);
});

test('the bars over buildings and ghosts are as long as the life that is left', async () => {
  const { game, map, own } = await start('double');
  const door = own(BUILD.DOOR);
  const ghost = map.ghostList[0] as Ghost;
  // A hurt ghost at home would be healed at once.
  map.ghostStartTime = 0;
  for (const share of [0.5, 0.25]) {
    door.hp = door.maxHP * (share + 0.1);
    door.subHP(door.maxHP * 0.1);
    ghost.subHP(ghost.hp - ghost.maxHp * share);
    game.step(1 / 60);
    expect(filledOf(game.node('buildingHP/bar/_fill'))).toBeCloseTo(share, 1);
    expect(filledOf(game.node('ghostInfo/imgBloodBar'))).toBeCloseTo(share, 1);
  }
  for (let rise = 0; rise < 2; rise++) {
    expect(textOn(game.node('ghostInfo/labNum'))).toBe(String(ghost.lv));
    ghost.levelUp();
    game.step(1 / 60);
  }
});

test('the bar of a machine comes with the first blow, and goes with the machine', async () => {
  const { game, addCannon } = await start();
  const cannon = addCannon();
  const bars = (): number =>
    game.node('field/bars')?.children.filter(({ name, live }) => name === 'buildingHP' && live).length ?? 0;
  const before = bars();
  const seen = [1, 1e9].map((damage) => {
    cannon.subHP(damage);
    game.step(0.1);
    return bars() - before;
  });
  expect(seen).toEqual([1, 0]);
});

test("a player's ghost reads its own coins and health", async () => {
  const { game, map } = await start('hunter');
  const ghost = map.mineGhost as Ghost;
  ghost.addExp(321 - ghost.exp);
  ghost.subHP(ghost.hp - 400);
  game.step(1 / 60);
  expect(filledOf(game.node('pro/_fill'))).toBeCloseTo(ghost.hp / ghost.maxHp, 2);
  expect([textOn(game.node('labCoin')), textOn(game.node('labGhostHp'))]).toEqual([
    '321',
    expect.stringMatching(/^4\d\d\//),
  ]);
});

test("the ghosts' shop sets the next level's figures beside those of this one", async () => {
  const { game, map, views, onCard } = await start('hunter');
  const { playedGame } = await import('../../src/game_scene/PlayedGame');
  const level = map.mineGhost?.lv ?? 0;
  const figuresOf = (lv: number) => {
    const row = playedGame.ghostLevel(lv);
    return [row?.max_hp, row?.attack_exp, row?.time_exp].map((figure) => numfmt(figure ?? 0));
  };
  views.show(UI.UPGRADE_GHOST_VIEW);
  game.step(0.5);
  const read = (name: string) => [1, 2, 3].map((place) => textOn(onCard(0, `${name}${place}`)));
  expect([read('labAttr'), read('labAttrNext')]).toEqual([figuresOf(level), figuresOf(level + 1)]);
  expect(textOn(onCard(0, 'labName'))).toBe(`升到Lv.${level + 1}`);
  expect(figuresOf(level)).not.toEqual(figuresOf(level + 1));
});

test('every roommate is shown by his own head, and the ghost by its', async () => {
  const { game, map } = await start('double');
  const heads = game.node('heads')?.children.flatMap((head) => picturesIn(head.child('icon'))) ?? [];
  expect(heads.toSorted()).toEqual(map.players.map(({ skinRes }) => `head/${skinRes}`).toSorted());
  expect(picturesIn(game.node('headGhost/icon'))).toEqual([`head/boss_${map.ghostList[0]?.skin}`]);
});

test("the ghosts' counter and face follow those that fall and those that come", async () => {
  const { game, map } = await start();
  const read = () => [textOn(game.node('labGhostCount')), partOf(game.node('headGhost'), 'dead') !== undefined];
  while (!map.ghostList.length) game.step(0.5);
  for (let wave = 0; wave < 2; wave++) {
    game.step(0.1);
    expect(read()).toEqual([`噬眠人数：${map.ghostList.length}`, false]);
    while (map.ghostList.length) {
      for (const ghost of [...map.ghostList]) ghost.subHP(1e9);
      game.step(0.1);
    }
    expect(read()).toEqual(['噬眠人数：0', true]);
    while (!map.ghostList.length) game.step(0.5);
  }
});

test('every sleeper has the figure of his own skin', async () => {
  const { game, map, play } = await start('double');
  await play('double');
  game.step(0.5);
  const actors = game.node('field/actor')?.children ?? [];
  const figures = actors
    .filter(({ name }) => name.startsWith(Res.PLAYER_SKIN))
    .map((figure) => [...new Set(picturesIn(figure))].sort().join());
  expect(figures).toHaveLength(map.players.length);
  expect(figures).not.toContain('');
  expect(new Set(figures).size).toBe(new Set(map.players.map(({ skinRes }) => skinRes)).size);
});

test('each card of the skills shows the one that it gives', async () => {
  const { game, map, views, tap } = await start();
  const { SpecialSkillMgr } = await import('../../src/tables/SpecialSkillMgr');
  for (const place of [0, 1, 2]) {
    views.show(UI.SPECIALSKILL_SELECT_VIEW, () => {});
    game.step(1);
    const card = partOf(game.node('SpecialSkillSelectView'), 'content')?.children[place];
    const shown = ['labName', 'labContent'].map((name) => textOn(partOf(card, name))?.replaceAll('\n', '，'));
    expect(picturesIn(partOf(card, 'imgIcon'))).toHaveLength(1);
    const [picture] = picturesIn(partOf(card, 'imgIcon'));
    tap(partOf(card, 'btnUpgrade'));
    const skill = SpecialSkillMgr.inst.getCfgByGroupId(SpecialSkillMgr.inst.specialSkill as number);
    expect([...shown, picture]).toEqual([skill?.name, skill?.des, `specialSkill/skill${skill?.groupid}`]);
  }

  const taken = vi.spyOn(map.waveSkills, 'useSkill');
  map.setPause('waveSkill', true);
  views.show(UI.SINGLE_SKILL);
  game.step(1);
  const shown = [textOn(game.node('labName1')), picturesIn(game.node('icon1'))];
  tap('btnNormal');
  const [skill] = taken.mock.lastCall ?? [];
  expect(shown).toEqual([skill?.name, [`singleSkill/icon_${skill?.groupid}`]]);
});

test("the help on an insider's skills has other words for each", async () => {
  const { game, views } = await start('insider');
  views.show(UI.SKILL_INFO);
  game.step(1);
  const cards = partOf(game.node('SkillInfoView'), 'content')?.children.filter(({ active }) => active) ?? [];
  expect(cards.length).toBeGreaterThan(1);
  expect(new Set(cards.map((card) => textOn(partOf(card, 'labContent')))).size).toBe(cards.length);
  expect(new Set(cards.flatMap((card) => picturesIn(partOf(card, 'icon')))).size).toBe(cards.length);
});

test('a dream begins with the sign to go, as soon as its skill is chosen', async () => {
  const { game, views, tap } = await start('dream');
  views.show(UI.SPECIALSKILL_SELECT_VIEW, () => {});
  game.step(1);
  tap('btnUpgrade');
  await vi.waitFor(() => expect(picturesIn(game.node('imgSprHint'))).toEqual(['images/imgDreamGo']), 10_000);
});

test('the plate in a game of waves tells which one is fought, and when the next will come; in a dream it is a photo', async () => {
  const { game, map, play } = await start('single');
  map.ghostStartTime = 0;
  game.step(1);
  const seconds = (): number => Number(textOn(game.node('labHardTime'))?.match(/\d+/)?.[0]);
  const first = seconds();
  game.step(3);
  expect(first - seconds()).toBe(3);
  vi.spyOn(map, 'singleLevel', 'get').mockReturnValue(7);
  game.step(2);
  expect([textOn(game.node('labSingleLevel1')), textOn(game.node('labSingleLevel2'))]).toEqual([
    '7',
    expect.stringContaining('7'),
  ]);
  const last = (await import('../../src/tables/GhostMgr')).GhostMgr.inst.getSingleLastLevelConfig()?.id ?? 0;
  vi.spyOn(map, 'singleLevel', 'get').mockReturnValue(last);
  game.step(1);
  expect(textOn(game.node('labHardTime'))).toBe('最后一波');
  vi.spyOn(map, 'singleLevel', 'get').mockReturnValue(7);
  await play('dream2');
  map.ghostStartTime = 0;
  game.step(1);
  expect(textOn(game.node('labphotoNum'))).toBe('7/20');
});
