/*
 * Checks which titles a level earns and when the dot is fired, on five titles spread over two
 * pages, so that a level for one page can be seen to leave the other alone.
 */
import { beforeEach, expect, test } from 'vitest';
import { newPlayer } from '../../../tests/support/progress';
import { SKIN_NAME_TYPE } from '../../foundation/define/Const';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { SkinNameMgr } from './SkinNameMgr';

const { E_MENG, DI_YU } = SKIN_NAME_TYPE;
const title = (id: number, page: SKIN_NAME_TYPE, require: number) => ({ id, page, require });

let titles: SkinNameMgr;

beforeEach(() => {
  newPlayer({
    peakedness: [
      title(1, E_MENG, 5),
      title(2, DI_YU, 5),
      title(3, DI_YU, 12),
      title(4, DI_YU, 13),
      title(5, E_MENG, 9),
    ],
  });
  titles = new SkinNameMgr();
  titles.init();
});

test('a hell match below the best one keeps the best, and still earns the titles of its page', () => {
  titles.setPasslv(20);
  titles.updatePasslvDiyu(12);
  // 12 earns titles 2 and 3 but not 4, which asks for 13. Title 1 would need only 5, but lies on
  // the other page.
  expect([titles.getPasslv(), titles.getCanUnlock()]).toEqual([20, [2, 3]]);
  titles.updatePasslvDiyu(21);
  expect([titles.getPasslv(), titles.getCanUnlock()]).toEqual([21, titles.getIds(DI_YU)]);
  expect(titles.getIdMax()).toBe(3);
});

test('the dot comes with each title that is earned, and goes with the last that is claimed', () => {
  const dots: boolean[] = [];
  EventMgr.inst.on(Evt.SKIN_NAME_REDDOT_VIS, (visible) => dots.push(visible));
  titles.updateLevel(30);
  titles.updateLevel(30);
  titles.addUnlockById(5);
  titles.addUnlockById(1);
  // Level 30 earns titles 1 and 5, a true for each; the same level again earns nothing new. The
  // claim of 5 leaves 1 waiting, the claim of 1 none.
  expect(dots).toEqual([true, true, true, false]);
  expect([titles.getUnlock(), titles.getUseSkin(), titles.getPasslv()]).toEqual([[5, 1], 0, 0]);
});
