/*
 * Takes a fresh player through finding, owning and choosing, and checks the lists and the room's
 * choices along the way.
 */
import { expect, test } from 'vitest';
import { newPlayer } from '../../../tests/support/progress';
import { BUILD } from '../../foundation/define/GameDefine';
import { BuildActionMgr } from './BuildActionMgr';

test('an action is found, owned and chosen in three steps; the first of a group needs none of them', () => {
  // Id 302 becomes group 3, order 2.
  newPlayer({ anim: [301, 201, 302].map((id) => ({ id, group_id: Math.floor(id / 100), order: id % 100 })) });
  const actions = new BuildActionMgr();
  actions.init();
  expect([actions.getGroups(), actions.getUseSkin(BUILD.DOOR)]).toEqual([[BUILD.CANNON, BUILD.BED], 0]);

  actions.addCanUnlockById(302);
  actions.addCanUnlockById(302);
  expect([actions.getCanUnlock(), actions.hasUnlockById(302), actions.hasUnlockById(301)]).toEqual([
    [302],
    false,
    true,
  ]);

  // 301 has order 1 and counts as owned already, so only the first 302 is stored. Owning chooses
  // nothing: build3 stays 301.
  for (const id of [301, 302, 302]) actions.addUnlockById(id);
  expect([actions.getUnlock(), actions.getNetBuildActions()]).toEqual([[302], { build2: 201, build3: 301 }]);

  actions.useSkin(BUILD.CANNON, 302);
  // 0 counts as no choice, so the bed falls back to 201.
  actions.useSkin(BUILD.BED, 0);
  expect(actions.getNetBuildActions()).toEqual({ build2: 201, build3: 302 });
});
