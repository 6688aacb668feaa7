import { expect, test, vi } from 'vitest';
import type { Node } from '../../src/engine/tree/Node';
import { ACTION_TYPE, BuildingType } from '../../src/foundation/define/Const';
import { ItemId, SpecialSkill } from '../../src/foundation/define/GameDefine';
import { UI } from '../../src/foundation/define/UIDefine';
import { Value } from '../../src/foundation/save/DataDefine';
import type { GameDataRecord } from '../../src/foundation/save/GameDataRecord';
import { openMenu, shownIn, useMenuTests } from './menu';

useMenuTests();

interface Offer {
  readonly screen: readonly [key: UI, tab?: number];
  /** The name of its button, and which of that name it is. */
  readonly button: readonly [name: string, place?: number];
  readonly held: (record: GameDataRecord) => unknown;
  /** Before the video, and after it. */
  readonly counts: readonly [unknown, unknown];
}

const OFFERS: Record<string, Offer> = {
  'a skin': { screen: [UI.SKIN_VIEW], button: ['_item', 1], held: (has) => has[Value.SKINS], counts: [[0], [0, 1]] },
  'a special gift': {
    screen: [UI.BATTLE_PASS],
    button: ['btnSpecial'],
    held: (has) => has[Value.ITEM].data[ItemId.PET_COIN],
    counts: [undefined, 10],
  },
  'the extra level': {
    screen: [UI.BATTLE_PASS],
    button: ['btnAddExp'],
    held: (has) => has[Value.BATTLE_PASS].exp,
    counts: [100, 200],
  },
  'the VIP pass': {
    screen: [UI.BATTLE_PASS_TASK],
    button: ['btnVip'],
    held: (has) => has[Value.BATTLE_PASS].vip,
    counts: [0, 1],
  },
  'a ticket': {
    screen: [UI.FREE_AD],
    button: ['btnVideo'],
    held: (has) => has[Value.FREE_AD].freeVideo,
    counts: [0, 1],
  },
  'a hint': {
    screen: [UI.SKIN_NAME],
    button: ['btnHint'],
    held: (has) => Object.keys(has[Value.SKIN_NAME].click).length,
    counts: [0, 1],
  },
  'a skill in the shop': {
    screen: [UI.MYSETERY_VIEW, BuildingType.Kill],
    button: ['btnUpgrade'],
    held: (has) => has[Value.SPECIAL_SKILL][SpecialSkill.FIX],
    counts: [1, 2],
  },
  'a skill on its own screen': {
    screen: [UI.SPECIALSKILL_VIEW],
    button: ['btnUpgrade'],
    held: (has) => has[Value.SPECIAL_SKILL][SpecialSkill.FIX],
    counts: [1, 2],
  },
  'a pet': {
    screen: [UI.BUILD_ACTION],
    button: ['_card'],
    held: (has) => has[Value.PET].unlock.length,
    counts: [0, 1],
  },
  'a build action': {
    screen: [UI.BUILD_ACTION, ACTION_TYPE.BUILD],
    button: ['_cell', 1],
    held: (has) => has[Value.BUILD_ACTION].unlock,
    counts: [[], [202]],
  },
};

async function openOffer({ screen: [key, tab], button: [name, place = 0], held }: Offer) {
  const menu = await openMenu({ [Value.BUILD_ACTION]: { canUnlock: [202], unlock: [] } });
  const views = menu.ViewMgr.inst;
  const nodes = () => shownIn(views.getUI(key) as Node);
  const open = async (): Promise<void> => {
    views.show(key as UI.BUILD_ACTION, tab);
    await menu.wait(1);
  };
  await open();
  return {
    ...menu,
    open,
    close: () => views.close(key),
    held: () => held(JSON.parse(localStorage.getItem('tekrpulo') ?? '')),
    words: () =>
      nodes()
        .flatMap((node) => menu.CompUtils.getLabel(node) || [])
        .filter((text) => !text.includes(':')),
    async ask(): Promise<void> {
      nodes()
        .filter((node) => node.name === name)
        [place]?.emit('touchend');
      await menu.wait(1);
    },
  };
}

test.each(Object.entries(OFFERS))(
  '%s is paid once for a watched video, though its screen has closed',
  async (_, offer) => {
    const { ask, endVideo, close, held, screens, AdMgr } = await openOffer(offer);
    await ask();
    await endVideo(false);
    // This one is never answered.
    await ask();
    await ask();
    expect([held(), vi.mocked(AdMgr.inst.showVideo).mock.calls.length]).toEqual([offer.counts[0], 3]);
    close();
    await endVideo(true);
    await endVideo(true);
    expect([held(), screens()]).toEqual([offer.counts[1], ['MAIN_VIEW']]);
    expect(console.error).not.toHaveBeenCalled();
  },
);

test.each(['a skin', 'the VIP pass', 'a ticket', 'a skill in the shop', 'a pet'])(
  'a screen that was opened again during the video shows %s',
  async (name) => {
    const { ask, endVideo, open, close, words } = await openOffer(OFFERS[name] as Offer);
    const before = words();
    await ask();
    close();
    await open();
    await endVideo(true);
    expect(words()).not.toEqual(before);
  },
);

test('at the end of its road the pass offers no further level', async () => {
  const { game, BattlePassMgr } = await openOffer(OFFERS['the extra level'] as Offer);
  expect(game.node('btnAddExp')).toBeDefined();
  BattlePassMgr.inst.addExp(BattlePassMgr.inst.getScoreMax());
  expect(game.node('btnAddExp')).toBeUndefined();
});
