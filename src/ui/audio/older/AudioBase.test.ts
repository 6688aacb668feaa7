/*
 * Checks the older players against fakes that record what is done to them. One player is handed a
 * source to play its music on; the other two create an audio object per key through a global host
 * object. Each test makes its own player and plays the host's part by firing the callbacks that
 * the player has registered.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { loadContent } from '../../../../tests/support/content';
import { Mp3Key } from '../../../foundation/define/Const';
import { DataMgr } from '../../../foundation/save/DataMgr';
import type { GameDataRecord } from '../../../foundation/save/GameDataRecord';
import type { InnerAudio } from '../../../platform/InnerAudio';
import { AudioBase, SOUND_TYPE } from './AudioBase';
import { KsAudioMgr } from './KsAudioMgr';
import { WXAudioMgr } from './WXAudioMgr';

/**
 * Each `on...` method replaces the handler field, so a test fires an event by calling `canplay()`
 * or `ended()`. `state` holds the last operation.
 */
class FakeAudio implements InnerAudio {
  src = '';
  loop = false;
  volume = 1;
  state = 'new';
  canplay = () => {};
  started = () => {};
  ended = () => {};
  onCanplay = (canplay: () => void) => Object.assign(this, { canplay });
  onPlay = (started: () => void) => Object.assign(this, { started });
  onEnded = (ended: () => void) => Object.assign(this, { ended });
  play = () => Object.assign(this, { state: 'playing' }).started();
  pause = () => Object.assign(this, { state: 'paused' });
  stop = () => Object.assign(this, { state: 'stopped' });
  destroy = () => Object.assign(this, { state: 'destroyed' });
}

let made: FakeAudio[];
const states = (): string[] => made.map((audio) => audio.state);
const host = {
  // `push` returns the new length, so the first object is `made[1 - 1]`. The list is looked up at
  // each call, which lets `beforeEach` replace it.
  createInnerAudioContext: () => made[made.push(new FakeAudio()) - 1],
  onAudioInterruptionBegin() {},
  onAudioInterruptionEnd() {},
};

beforeAll(() => loadContent('sound'));
beforeEach(() => {
  made = [];
  DataMgr.inst.setGameData({} as GameDataRecord);
});
afterEach(() => vi.unstubAllGlobals());

// The first play comes while the system holds the sound, the second while the music is muted. No
// loop is asked for, yet the source must end up looping.
test('the music on the source always loops, and waits for the system and the switch', () => {
  const source = { clip: null, loop: false, isPlaying: true, play: vi.fn(), pause: vi.fn(), stop: vi.fn() };
  const player = new AudioBase();
  player.init(source);
  player.systemEnableAudio(false);
  player.play(true, Mp3Key.BACK_GROUND);
  player.setMute(true, SOUND_TYPE.music);
  player.systemEnableAudio(true);
  player.play(true, Mp3Key.BACK_GROUND);
  expect(source.play).not.toHaveBeenCalled();
  player.setMute(false, SOUND_TYPE.music);
  player.play(true, Mp3Key.BACK_GROUND);
  expect(source).toMatchObject({ loop: true, clip: { url: expect.stringMatching(/\.mp3$/) } });
});

test.each([
  ['wx', WXAudioMgr],
  ['ks', KsAudioMgr],
])('on %s each key has one object, and only those that play are paused and resumed', (name, Player) => {
  const player = new Player();
  // There is no host yet: this must neither throw nor leave an object behind.
  player.play(false, Mp3Key.RAY);
  vi.stubGlobal(name, host);
  player.init();
  player.play(true, Mp3Key.BACK_GROUND, true);
  player.play(false, Mp3Key.COMMON_CLICK);
  expect(states()).toEqual(['new', 'new']);
  for (const audio of made) audio.canplay();
  player.play(false, Mp3Key.COMMON_CLICK);
  // The looping music gets this event too and must still count as playing, as its pause below
  // shows.
  for (const audio of made) audio.ended();
  // Marks the click by hand, so that a wrong pause or resume would change its state.
  made[1]?.stop();
  player.systemEnableAudio(false);
  expect(states()).toEqual(['paused', 'stopped']);
  player.systemEnableAudio(true);
  expect(states()).toEqual(['playing', 'stopped']);
  player.clearAll();
  expect(states()).toEqual(['destroyed', 'destroyed']);
});

test('on WeChat muted music stays silent, from its first play and after an ad, until it is unmuted', () => {
  vi.stubGlobal('wx', host);
  const player = new WXAudioMgr();
  player.setMute(true, SOUND_TYPE.music);
  player.play(true, Mp3Key.BACK_GROUND, true);
  made[0]?.canplay();
  player.systemEnableAudio(true);
  // The fake starts at volume 1, so the 0 must come from the player. Without any object this would
  // be undefined and fail.
  expect(made[0]?.volume).toBe(0);
  player.setMute(false, SOUND_TYPE.music);
  expect(made[0]).toMatchObject({ volume: 1, state: 'playing' });
});
