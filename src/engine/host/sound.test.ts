import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { FakeSpeaker, settle } from '../../../tests/support/speaker';
import { loopOf } from './loops';

let speaker: FakeSpeaker;
let Sound: typeof import('./sound').Sound;

beforeEach(async () => {
  vi.resetModules();
  ({ Sound } = await import('./sound'));
  speaker = new FakeSpeaker();
  vi.useFakeTimers({ toFake: ['setTimeout'] });
});

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

test('the first touch starts the loops that waited and its own click, but no effect from before', async () => {
  const [music, effect, click] = [await Sound.load('music'), await Sound.load('effect'), await Sound.load('click')];
  const ended = vi.fn();
  music.play(1, true);
  music.play(1, true).stop();
  effect.play(1, false, ended);
  await settle();
  expect(speaker.heard).toEqual([]);
  expect(ended).toHaveBeenCalledOnce();

  speaker.touch();
  click.play();
  await settle();
  expect(speaker.heard).toEqual(['click', 'music']);
});

test('an iPhone before iOS 14.5, which has another name for the device and decodes without a promise, plays as well', async () => {
  speaker.becomeOldSafari();
  const complaint = vi.spyOn(console, 'error').mockImplementation(() => {});
  const [music, broken, click] = [await Sound.load('music'), await Sound.load('broken'), await Sound.load('click')];
  const ended = vi.fn();
  music.play(1, true);
  speaker.touch();
  broken.play(1, false, ended);
  click.play();
  await settle();
  expect(speaker.heard).toEqual(['click', 'music']);
  expect(ended).toHaveBeenCalledOnce();
  expect(complaint).toHaveBeenCalledOnce();
  speaker.setHidden(true);
  expect(speaker.heard).toEqual([]);
});

test('a hidden page is silent, and brings back only its loops', async () => {
  const [music, effect] = [await Sound.load('music'), await Sound.load('effect')];
  speaker.touch();
  music.play(1, true);
  await settle();
  speaker.setHidden(true);
  effect.play();
  await settle();
  expect(speaker.heard).toEqual([]);
  speaker.setHidden(false);
  await settle();
  expect(speaker.heard).toEqual(['music']);
});

test.each([
  { loop: false, stretches: [1, 0.5], offset: 1.5 },
  { loop: true, stretches: [0.125], offset: 0.125 },
  { loop: true, stretches: [5, 2], offset: 1 },
])('a pause is no end, and the sound goes on where it was: %o', async ({ loop, stretches, offset }) => {
  const sound = await Sound.load('clip');
  const ended = vi.fn();
  speaker.touch();
  const playing = sound.play(1, loop, ended);
  await settle();
  for (const seconds of stretches) {
    speaker.currentTime += seconds;
    playing.pause();
    speaker.currentTime += 100;
    playing.resume();
  }
  expect([...speaker.sources].map((source) => source.offset)).toEqual([offset]);
  expect(ended).not.toHaveBeenCalled();
});

test('whoever is cut short fades away, for a sudden end clicks; a sleeping device has no time for it', async () => {
  const sound = await Sound.load('clip');
  speaker.touch();
  const [paused, stopped, asleep] = [sound.play(), sound.play(), sound.play()];
  await settle();
  paused.pause();
  expect(speaker.lastFade).toEqual({ seconds: expect.closeTo(0.03), to: 0 });
  stopped.stop(2);
  expect(speaker.lastFade).toEqual({ seconds: 2, to: 0 });
  await speaker.suspend();
  asleep.stop();
  expect(speaker.lastFade).toEqual({ seconds: 0, to: 0 });
});

test('loading decodes nothing and fails only with the download; a broken clip is reported once', async () => {
  const decode = vi.spyOn(speaker, 'decodeAudioData');
  const complaint = vi.spyOn(console, 'error').mockImplementation(() => {});
  await expect(Sound.load('missing')).rejects.toThrow('missing: 404');
  const broken = await Sound.load('broken');
  expect(decode).not.toHaveBeenCalled();

  const ended = vi.fn();
  speaker.touch();
  broken.play(1, false, ended);
  broken.play(1, false, ended);
  await settle();
  expect(ended).toHaveBeenCalledTimes(2);
  expect(complaint).toHaveBeenCalledOnce();
});

test('on a device without sound, clips load and end at once', async () => {
  vi.stubGlobal('AudioContext', undefined);
  const ended = vi.fn();
  (await Sound.load('clip')).play(1, false, ended);
  await settle();
  expect(ended).toHaveBeenCalledOnce();
});

test.each([
  [84.5, 0.25, 84.25],
  [84.57, 0.25, 84.25],
  [84.47, 0.25, 84.25],
  [2.1, 0, 2.1],
  [0.5, 0, 0.5],
])('a clip that decodes to %f s loops from %f to %f', (duration, start, end) => {
  expect(loopOf(duration)).toEqual({ start, end });
});
