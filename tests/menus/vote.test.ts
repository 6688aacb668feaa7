/*
 * Checks the vote screen's invented counts and the saving of a player's own vote. A count is
 * worked out from the candidate and the hours since the start time in the limit config, so the
 * first test moves that start and compares fixed numbers. The second goes through the screen
 * itself, with one aborted and two watched videos.
 */
import { expect, test } from 'vitest';
import { Channel } from '../../src/foundation/channels/Channel';
import { UI } from '../../src/foundation/define/UIDefine';
import { Value } from '../../src/foundation/save/DataDefine';
import { onChannel } from '../support/onChannel';
import { openMenu, useMenuTests } from './menu';

useMenuTests();

const HOUR_MS = 3_600_000;

test("the counts follow the hours since ByteDance's vote began, and stay after twenty days", async () => {
  const { GameMgr } = await openMenu();
  const { App } = await import('../../src/foundation/channels/App');
  const votes = (await import('../../src/menus/vote/DouyinVoteMgr')).DouyinVoteMgr.inst;
  // Puts the start of the vote ms milliseconds back and reads the count of candidate 0 for the
  // phase that follows from it.
  const after = (ms: number): number => {
    GameMgr.inst.setLimitConfig({ fakevote: Date.now() - ms });
    return votes.getReaderVoteNum(0, votes.curPhase());
  };
  // Away from ByteDance's channel an hour changes nothing; once the channel is set below, the same
  // hour gives 981.
  expect(after(HOUR_MS)).toBe(925);
  Object.assign(App, onChannel(Channel.BYTE));
  // A start at about zero, a start in the future and an hour short by one millisecond all give the
  // opening count.
  expect([Date.now(), -HOUR_MS, HOUR_MS - 1, HOUR_MS].map(after)).toEqual([925, 925, 925, 981]);
  // 480 hours are the twenty days, after which 999 hours give the same number.
  expect([24, 25, 48, 240, 480, 999].map((hours) => after(hours * HOUR_MS))).toEqual([
    2269, 2414, 5749, 8085637, 73488027877, 73488027877,
  ]);
  expect([1, 2, 3, 4, 5].map((candidate) => votes.getReaderVoteNum(candidate, 480))).toEqual([
    172798158087, 39440456558, 26386201208, 153492138409, 62578657350,
  ]);
});

test('a watched video is one vote a day, and is thanked for every time', async () => {
  const { ViewMgr, DataMgr, game, wait, tap, endVideo, text } = await openMenu();
  expect(game.node('btnDouyinVote')?.live).toBeFalsy();
  // The menu has no vote button on this channel, so the screen is opened directly.
  ViewMgr.inst.show(UI.DOUYIN_VOTE);
  await wait(1);
  expect([text('labName'), text('labVoteNum')]).toEqual(['汤圆不加糖', '925票']);
  const thanks = ViewMgr.inst.getView(UI.DOUYIN_VOTE)?.entries.voteAniNode;
  for (const [watched, saved] of [
    [false, {}],
    [true, { 0: 1 }],
    [true, { 0: 1 }],
  ] as const) {
    await tap('btnVote');
    await endVideo(watched);
    // Only a watched video saves a vote. The second one leaves the record at 1, yet the thanks
    // appear again.
    expect([thanks?.active, DataMgr.inst.getValue(Value.FAKE_VOTE)]).toEqual([watched, saved]);
    await wait(2);
    expect(thanks?.active).toBe(false);
  }
});
