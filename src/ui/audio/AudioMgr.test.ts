/*
 * Drives the one shared audio player through its public calls and compares what a fake speaker
 * reports as heard, or at which volume, with what each call should lead to. Clips reach the player
 * by callback, so the checks settle pending work before they look at the speaker. The player is a
 * single instance, so every test starts from a preloaded bundle, an empty save record and a new
 * `init`. What `init` leaves alone, such as the volume and the video flag, has to be put back
 * after each test.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { FakeSpeaker, settle } from '../../../tests/support/speaker';
import { Bundle } from '../../engine/assets/Bundle';
import { keepBundle } from '../../engine/assets/bundles';
import type { Sound } from '../../engine/host/sound';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Value } from '../../foundation/save/DataDefine';
import { DataMgr, RECORD_REPLACED } from '../../foundation/save/DataMgr';
import type { GameDataRecord } from '../../foundation/save/GameDataRecord';
import { AudioMgr, SOUND_TYPE } from './AudioMgr';

const speaker = new FakeSpeaker();
const audio = AudioMgr.inst;
const { music, effect } = SOUND_TYPE;
/**
 * The player puts "music/" or "effect/" before a key, so music 'a' is found as 'music/a'. The
 * values are the names that the speaker reports.
 */
const sounds = {
  'music/a': 'a',
  'music/b': 'b',
  'music/background1': 'default',
  'effect/click': 'click',
  'effect/heart': 'heart',
};

/**
 * A flag that is true means muted. Without an argument the record has no flags, and both switches
 * are on.
 */
const save = (sound?: object): void => DataMgr.inst.setGameData({ [Value.SOUND]: sound } as GameDataRecord);
/**
 * Puts a bundle whose clips aren't loaded yet in place of the preloaded one, so that a clip
 * arrives later than the call that asks for it.
 */
const forgetClips = (): Bundle => {
  const bundle = new Bundle('sound', '', { pages: [], listed: {}, sounds });
  keepBundle(bundle);
  return bundle;
};

async function heard(): Promise<string[]> {
  await settle();
  return speaker.heard;
}

// `performance.now` isn't faked, so the player measures the lateness of a clip in real time.
beforeAll(() => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'Date'] });
});

// The record must be set before `init`, which reads the switches from it.
beforeEach(async () => {
  const bundle = forgetClips();
  await new Promise((resolve) => bundle.preload(bundle.paths, () => {}, resolve));
  speaker.touch();
  save();
  audio.init();
});

afterEach(() => {
  audio.stopAll();
  audio.isShowVideo = false;
  audio.ctrlAudioVol(1);
  vi.unstubAllEnvs();
});

// The key '-1' is turned away at once, and 'unknown' never gets a clip, so neither stops 'b'. The
// second click waits for `settle`, as within 50 ms it would be dropped.
test('a music replaces the one before, effects pile up, and what is over is forgotten', async () => {
  for (const key of ['a', 'b', '', '-1', 'unknown']) audio.play(true, key, true);
  audio.play(false, 'click');
  const first = audio.getKey('click');
  await settle();
  audio.play(false, 'click');
  expect(await heard()).toEqual(['b', 'click', 'click']);
  // No number is greater than NaN, so this also fails if the first click had no track right after
  // `play`.
  expect(audio.getKey('click')).toBeGreaterThan(first ?? Number.NaN);
  expect(audio.musicMp3Info).toEqual({ mp3Key: 'b', bundleName: 'sound' });
  speaker.playOut();
  expect([audio.getKey('click'), audio.getKey(12_345)]).toEqual([undefined, 12_345]);
});

// The share is part of the key that blocks repeats: one click passes at 0.3, and of the seven at
// full share only the first.
test('of equal effects in one moment the first plays, but one from elsewhere holds back none that is near', async () => {
  audio.playEffect('click', { share: 0.3 });
  for (let i = 0; i < 7; i++) audio.play(false, 'click');
  audio.play(false, 'heart');
  expect([await heard(), speaker.volumes]).toEqual([
    ['click', 'click', 'heart'],
    [0.3, 1, 1],
  ]);
});

// The shares are multiplied by the volume: 0.8 * 0.5 = 0.4 for the music, 0.8 * 1 for the
// heartbeat.
test('an alarm lowers the music by half, whatever else changes the volume meanwhile', async () => {
  audio.play(true, 'a', true);
  audio.lowerMusic(true);
  audio.play(false, 'heart', true);
  audio.ctrlAudioVol(0.8);
  await settle();
  expect(speaker.volumes).toEqual([0.4, 0.8]);
  // Later tests need this too, since neither `init` nor `afterEach` resets the music's share.
  audio.lowerMusic(false);
  expect(speaker.volumes).toEqual([0.8, 0.8]);
});

// The second call finds a music id and does nothing. During the ad there is no id, but the stored
// music is marked as stopped by the system, which holds the default back.
test('the menu has music where none plays, but not during an ad, which brings back its own', async () => {
  audio.keepMusicOn();
  const id = audio.musicId;
  audio.keepMusicOn();
  expect([await heard(), audio.musicId]).toEqual([['default'], id]);
  audio.fadeMusicOut();
  expect([await heard(), speaker.lastFade]).toEqual([[], { seconds: expect.closeTo(0.4), to: 0 }]);
  audio.play(true, 'b', true);
  audio.systemEnableAudio(false);
  audio.keepMusicOn();
  expect(await heard()).toEqual([]);
  audio.systemEnableAudio(true);
  expect(await heard()).toEqual(['b']);
});

// Looping clips start behind the video and are paused at once, so `resumeAll` finds them. The
// click is dropped before it gets a track.
test('behind a video nothing sounds; music and heartbeat begin after it, other effects are left out', async () => {
  audio.isShowVideo = true;
  audio.play(true, 'a', true);
  audio.play(false, 'heart', true);
  audio.play(false, 'click');
  expect(await heard()).toEqual([]);
  audio.isShowVideo = false;
  audio.resumeAll();
  expect(await heard()).toEqual(['a', 'heart']);
});

test('a music that starts while an ad holds the sound replaces the paused one', async () => {
  audio.play(true, 'a', true);
  await settle();
  audio.pauseAll();
  // The paused music keeps its id, by which the next one finds and stops it.
  expect(audio.isMusicPlaying()).toBe(false);
  audio.play(true, 'b', true);
  audio.resumeAll();
  expect(await heard()).toEqual(['b']);
});

test.each([
  [music, 'a'],
  [effect, 'heart'],
])('a clip of kind %i that arrives while it is muted sounds after unmuting', async (type, key) => {
  // With the preloaded clips the sound would start before `setMute`. Here it starts afterwards
  // with volume 0, keeps its track, and is turned up by unmuting.
  forgetClips();
  audio.play(type === music, key, true);
  audio.setMute(true, type);
  expect(await heard()).toEqual([]);
  expect(audio.getKey(key)).toBeDefined();
  audio.setMute(false, type);
  expect(await heard()).toEqual([key]);
});

// The refused 'a' leaves no track, so unmuting has nothing to wake. The click started before its
// switch went off and plays on.
test('the switches come from the save record, and what they refused is not remembered', async () => {
  save({ music: true });
  audio.init();
  audio.play(true, 'a', true);
  audio.play(false, 'click');
  audio.setMute(false, music);
  audio.setMute(true, effect);
  audio.play(false, 'heart', true);
  audio.playRemote('hello');
  expect(await heard()).toEqual(['click']);
  // Each save copies the flags already there, so muting the effects keeps the music's false.
  expect(DataMgr.inst.getValue(Value.SOUND)).toEqual({ music: false, effect: true });
});

test("the server's record brings its own switches, but doesn't end an ad's pause", async () => {
  const replace = (sound: object): void => {
    save(sound);
    EventMgr.inst.fire(RECORD_REPLACED);
  };
  audio.play(true, 'a', true);
  replace({ music: true, effect: true });
  audio.play(false, 'click');
  expect(await heard()).toEqual([]);
  replace({});
  expect(await heard()).toEqual(['a']);
  audio.pauseAll();
  // Both switches are on already and stay on, so nothing is applied and the pause holds.
  replace({});
  expect(await heard()).toEqual([]);
});

test('the heartbeat rests by its key, whatever else pauses and resumes', async () => {
  audio.play(false, 'heart', true);
  const id = audio.getKey('heart');
  audio.pause('heart');
  audio.pauseAll();
  audio.resumeAll();
  expect(await heard()).toEqual([]);

  // With the music off even a resume by key does nothing, and switching it on again doesn't wake
  // what was paused by its key.
  audio.setMute(true, music);
  audio.resume('heart');
  expect(await heard()).toEqual([]);
  audio.setMute(false, music);
  audio.resume('heart');
  expect([await heard(), audio.getKey('heart')]).toEqual([['heart'], id]);
  audio.stopAll();
  expect([await heard(), audio.getKey('heart')]).toEqual([[], undefined]);
});

test('after the system has taken the sound, the music comes back once, and not during a video', async () => {
  audio.play(true, 'a', true);
  audio.play(false, 'heart', true);
  audio.isShowVideo = true;
  audio.systemEnableAudio(true);
  expect(await heard()).toEqual([]);
  // No music is left to note down this time, so the 'a' stored by the first stop must survive.
  audio.systemEnableAudio(false);
  audio.isShowVideo = false;
  audio.systemEnableAudio(true);
  const id = audio.musicId;
  // The first return has used up the stored music, so this call changes nothing.
  audio.systemEnableAudio(true);
  await settle();
  speaker.playOut();
  expect([speaker.heard, audio.musicId]).toEqual([['a'], id]);
});

// The return from an ad loads the music without asking the switch, where `play` would refuse it.
test('a music that was muted before a video stays silent after it, until it is switched on', async () => {
  audio.play(true, 'a', true);
  audio.setMute(true, music);
  audio.systemEnableAudio(false);
  audio.systemEnableAudio(true);
  expect(await heard()).toEqual([]);
  audio.setMute(false, music);
  expect(await heard()).toEqual(['a']);
});

test('a music that was stopped on purpose stays away; with nothing stored the default plays', async () => {
  audio.play(true, 'a', true);
  audio.stop('a');
  audio.systemEnableAudio(true);
  audio.playResumeMusic();
  expect([await heard(), audio.musicId]).toEqual([[], -1]);
  // `playResumeMusic` has read the mark for a deliberate stop and so used it up, which lets the
  // default return.
  expect(audio.resumeMusicInfo).toEqual({ mp3Key: 'background1', bundleName: 'sound', stopBySys: false });
  audio.play(true, 'b', true);
  audio.stopAll(true);
  // Drops the stored 'b' first, or that would play instead.
  audio.playDefBGM();
  expect(await heard()).toEqual(['default']);
});

test('the volume stays between 0 and 1 and reaches what is playing', async () => {
  audio.play(true, 'a', true);
  audio.ctrlAudioVol(-1);
  expect([await heard(), audio.volume]).toEqual([[], 0]);
  audio.ctrlAudioVol(1.7);
  expect([await heard(), audio.volume]).toEqual([['a'], 1]);
});

test('a clip without a key still stops with all others', async () => {
  // `loadClip` gives the bare clip and makes no track, so `stopAll` must do more than go through
  // its list.
  audio.loadClip(false, 'heart', (clip: Sound) => audio.playClipOnly(clip, true));
  expect(await heard()).toEqual(['heart']);
  audio.stopAll();
  expect(await heard()).toEqual([]);
});

test.each([
  ['', './nelv/sounds_v1.0/hello.mp3'],
  ['https://files.example', 'https://files.example/nelv/sounds_v1.0/hello.mp3'],
])('with the resource server "%s" a spoken line comes from %s', async (server, address) => {
  // The host is read at each call, so it has to be set before `playRemote`.
  vi.stubEnv('VITE_RESOURCE_HOST', server);
  audio.playRemote('missing');
  audio.playRemote('hello');
  expect(await heard()).toEqual([address]);
});

test('a pause holds the effects but not the music, and wakes none that was paused before', async () => {
  audio.play(true, 'a', true);
  audio.play(false, 'click', true);
  audio.play(false, 'heart', true);
  await settle();
  // The heartbeat is silent when the sounding effects are gathered, so `resume` doesn't know it.
  audio.pause('heart');
  const resume = audio.pauseAllEffects();
  expect(await heard()).toEqual(['a']);
  resume();
  expect(await heard()).toEqual(['a', 'click']);
});
