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

test('whoever plays with ever new friends brings no crowd together, and the last ones stay', () => {
  const reunions = new Reunions();
  const lastMatches = new Map<number, number>();
  let guests: readonly number[] = [];
  let before = guests;
  for (let match = 1; match <= 50; match++) {
    before = guests;
    guests = Array.from({ length: 6 }, (_, n) => match * 10 + n);
    if (match > 1) reunions.gather(match, match - 1, ANNA);
    reunions.begin(match, [ANNA, ...guests]);
    for (const userid of [ANNA, ...guests]) lastMatches.set(userid, match);
  }
  // Each says that his game is another version.
  for (const [userid, match] of lastMatches) reunions.gather(1000 + userid, match, userid, `version ${userid}`);
  expect([...reunions.comers()].length).toBeLessThan(100);
  reunions.gather(5000, 50, ANNA);
  expect(reunions.friendsOf(5000)).toEqual(expect.arrayContaining([ANNA, ...guests, ...before]));
  expect([...guests, ...before].map((userid) => reunions.meetingAfter(lastMatches.get(userid) ?? 0, userid))).toEqual(
    Array(12).fill(5000),
  );
});
