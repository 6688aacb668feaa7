/*
 * Checks how experience turns into levels, on small ladders of grades whose costs are easy to add
 * up by hand.
 */
import { expect, test } from 'vitest';
import { newPlayer } from '../../../tests/support/progress';
import { EventMgr } from '../../foundation/events/EventMgr';
import { RECORD_REPLACED } from '../../foundation/save/DataMgr';
import { GradeMgr } from './GradeMgr';

// The levels cost 20, 30 and 40, and the fourth is the top. So 15 and 40 make 55, less 20 and 30
// leaves 5 at level 3. At the top, further gains are dropped.
test.each([
  [[19], 1, 19],
  [[19, 1], 2, 0],
  [[45], 2, 25],
  [[50], 3, 0],
  [[15, 40], 3, 5],
  [[9999], 4, 0],
  [[90, 5], 4, 0],
])('the gains %j lead to level %i with %i experience', (gains, level, exp) => {
  newPlayer({ grade: [20, 30, 40, 50].map((num, i) => ({ id: i + 1, num })) });
  const grade = new GradeMgr();
  grade.init();
  for (const gain of gains) grade.addExp(gain);
  expect(grade.getInfo()).toEqual({ level, exp });
});

test('what two devices have brought makes a level together', () => {
  newPlayer({ grade: [20, 30, 40].map((num, i) => ({ id: i + 1, num })) });
  const grade = new GradeMgr();
  grade.init();
  // `setExp` alone raises no level; the event does, through `addExp(0)`.
  grade.setExp(28);
  EventMgr.inst.fire(RECORD_REPLACED, false);
  expect(grade.getInfo()).toEqual({ level: 2, exp: 8 });
});
