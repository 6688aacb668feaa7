import { expect, test } from 'vitest';
import { Reunions } from './Reunions';

const [ANNA, BEN, CHEAT] = [1, 2, 3];

test('who makes up matches from which he comes is soon believed no more, and disturbs no friends', () => {
  const reunions = new Reunions();
  const matches = Array.from({ length: 1000 }, (_, n) => n + 1);
  reunions.begin(5000, [ANNA, BEN]);
  for (const match of matches) reunions.gather(10_000 + match, match, CHEAT);
  expect(matches.filter((match) => reunions.meetingAfter(match, ANNA))).toEqual([1, 2, 3]);
  reunions.gather(6000, 5000, ANNA);
  expect([ANNA, BEN, CHEAT].map((userid) => reunions.meetingAfter(5000, userid))).toEqual([6000, 6000, 0]);
});

test('friends find each other until they must have gone', () => {
  const reunions = new Reunions();
  reunions.begin(5000, [ANNA, BEN]);
  reunions.gather(6000, 5000, ANNA);
  reunions.update(45 * 60_000);
  expect(reunions.meetingAfter(5000, BEN)).toBe(6000);
  reunions.update(60 * 60_000);
  expect(reunions.meetingAfter(5000, BEN)).toBe(0);
});
