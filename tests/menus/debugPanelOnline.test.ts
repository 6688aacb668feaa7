/*
 * Drives the debug panel over an online match and checks what is sent, uploaded and recorded. A
 * match is set up first and begun in a separate step, so that a test can look at the state between
 * the two. Taps on the panel end up as actions in a list instead of on a line, and a relay step
 * feeds that list back to the lockstep front and runs its frames. The same list is later compared
 * with the uploaded replay.
 */
import { expect, test, vi } from 'vitest';
import { Lg } from '../../src/foundation/define/Language';
import { UI } from '../../src/foundation/define/UIDefine';
import { ACTION, ROOM_TYPE } from '../../src/net/protocol/MsgDefine';
import type { Action } from '../../src/net/protocol/messages';
import { setUpWholeGames } from '../support/inBed';
import { match, usersOf } from '../support/match';
import { DORM } from '../support/matchScenes';
import { onScreen } from '../support/onScreen';

vi.mock('../../src/engine/host/download', () => ({ canDownload: () => true, download: vi.fn() }));
setUpWholeGames();

/**
 * One of the three users has exit set, so the uploaded record below counts a playerLength of 2
 * while its users still list all three.
 */
const ROOM = { roomid: 4711, type: ROOM_TYPE.NORAMLE, users: usersOf([{}, {}, { exit: 1 }]), debug: 1 };
const CHOICE = { path: 'map/netmap', skin: 1 };

/** The second user's client, with the panel open over a match that has been set up. */
async function overMatch(DEBUG = true) {
  const run = await onScreen({ app: { DEBUG } });
  const { LogicMgr } = await import('../../src/lockstep/LogicMgr');
  const { NetMgr } = await import('../../src/net/NetMgr');
  const { FileMgr } = await import('../../src/menus/debug/FileMgr');
  const { beginPlay, setUpMatch } = await import('../../src/net/matchStart');
  const front = LogicMgr.inst;
  const sent: Action[] = [];
  // The index is read before the push, so the first action gets msgIndex 0 and the second 1.
  vi.spyOn(NetMgr.inst, 'sendAction').mockImplementation(
    (action) => void sent.push({ ...action, msgIndex: sent.length }),
  );
  setUpMatch(front, ROOM, match(DORM).map, 101);
  return {
    ...run,
    front,
    sent,
    recorder: FileMgr.inst,
    begin: () => beginPlay(front, ROOM, CHOICE),
    /** Relays what was sent, and lets half a second pass. */
    relay(): void {
      front.userAction({ frame: 32, actions: sent });
      for (let frame = 0; frame < 32; frame++) front.update(16);
    },
    async tap(button: string): Promise<void> {
      run.ViewMgr.inst.show(UI.GM);
      await run.until(() => run.game.node(button));
      run.game.step(0.5);
      // Puts at least one second of clock time between any two taps on the panel.
      vi.setSystemTime(Date.now() + 1000);
      run.game.tap(button);
    },
  };
}

test('the cheats of a match are actions, which go into the replay record that the panel uploads', async () => {
  const { front, sent, begin, relay, tap, HttpMgr, FlashTextMgr, RandUtil } = await overMatch();
  begin();
  await tap('btnNetAddCoin');
  await tap('btnNetAddLevel');
  relay();
  expect(sent.map(({ action }) => action)).toEqual([ACTION.ADD_COIN, ACTION.ADD_LEVEL]);
  expect([front.realityCore?.mine?.energy, front.realityCore?.getWave]).toEqual([1_000_000, 11]);

  const post = vi.spyOn(HttpMgr.inst, 'post');
  const toast = vi.spyOn(FlashTextMgr, 'toast');
  await tap('btnUploadReplay');
  const [path, body, answer] = post.mock.lastCall ?? [];
  const room = { seed: 4711, roomid: 4711, roomtype: ROOM.type, users: ROOM.users, playerLength: 2, debug: 1 };
  expect([path, body]).toEqual([
    'setplay',
    { data: { ...room, path: CHOICE.path, roleIndex: 1, actions: sent, serverFrame: 300 } },
  ]);
  // The upload's callback is called by hand, first with an error and then without, which gives the
  // two toasts in this order.
  for (const err of [1, 0]) answer?.({ err });
  expect(toast.mock.calls).toEqual([[Lg.GM.UPLOAD_FAILED], [Lg.GM.UPLOADED]]);

  // After the reset a cheat has no match to go to, so the list stays at two actions. The replay
  // then makes the front a net match again.
  front.reset();
  await tap('btnNetAddCoin');
  await tap('btnReplay');
  // Drawn before the seed is set by hand. Both draws agree only if the replay itself has seeded
  // the generator with 4711, the room's id.
  const drawn = RandUtil.randInt(0, 1e6);
  RandUtil.seed = 4711;
  expect([sent.length, front.isNet, drawn]).toEqual([2, true, RandUtil.randInt(0, 1e6)]);
});

test('draws are recorded by frame from the beginning of play, and handed out whole or in pieces', async () => {
  const { recorder, begin, relay, tap, HttpMgr } = await overMatch();
  const { download } = await import('../../src/engine/host/download');
  // Setting up the match already records draws under frame 0. Beginning play drops them, which is
  // why the saved text has null there.
  expect(recorder.record[0]).toBeDefined();
  begin();
  relay();
  await tap('btnSave');
  const [text = '', name] = vi.mocked(download).mock.lastCall ?? [];
  const frames = JSON.parse(text);
  expect([name, frames[0], frames[15][0]]).toEqual(['test.json', null, { min: 1, max: 15, seed: expect.any(Number) }]);

  const upload = vi.spyOn(HttpMgr.inst, 'setFrameData');
  await tap('btnSaveServer');
  expect(upload.mock.calls.map(([piece]) => piece)).toEqual([text]);
  upload.mockClear();
  // An empty text uploads nothing. 8,000,001 characters are cut into a piece of 8,000,000 with
  // index 0 and a rest of 1 with index 1.
  for (const length of [0, 8_000_001]) recorder.saveForServer('x'.repeat(length));
  expect(upload.mock.calls.map(([piece, index]) => [piece.length, index])).toEqual([
    [8_000_000, 0],
    [1, 1],
  ]);
});

test("a players' build records nothing, and a match that was left does not begin", async () => {
  const { front, recorder, begin, relay } = await overMatch(false);
  begin();
  relay();
  // The 32 frames are those that the relay has run, so the match did play and merely left no
  // record.
  expect([front.realityCore?.frame, front.realityCore?.record, recorder.record]).toEqual([32, undefined, []]);
  front.reset();
  begin();
  expect(front.isPlay).toBe(false);
});
