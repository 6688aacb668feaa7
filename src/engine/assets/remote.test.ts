/*
 * Loads pictures and sounds by address with the readers replaced, to check what is kept, what is
 * tried again and how the kind is chosen. Addresses differ between the tests because what has
 * loaded stays for the whole run.
 */
import { expect, test, vi } from 'vitest';
import { loadRemote, type RemoteAsset } from './remote';

/**
 * Mocks are set up before the imports run, so what they use has to be hoisted too.
 */
const readPicture = vi.hoisted(() => vi.fn());
const loadSound = vi.hoisted(() => vi.fn());
vi.mock('../host/files', () => ({ readPicture }));
vi.mock('../host/sound', () => ({ Sound: { load: loadSound } }));

const ask = (url: string): Promise<RemoteAsset> =>
  new Promise((resolve, reject) => {
    loadRemote(url, (error, asset) => (asset ? resolve(asset) : reject(error)));
  });

test('a picture is shown whole, is loaded once, and is tried again after a failure', async () => {
  const image = { width: 40, height: 30 };
  readPicture.mockRejectedValueOnce(new Error('lost')).mockResolvedValue(image);
  await expect(ask('https://a/icon.png')).rejects.toThrow('lost');
  const [first, second] = await Promise.all([ask('https://a/icon.png'), ask('https://a/icon.png')]);
  expect(first).toMatchObject({ page: { image, density: 1 }, rect: { x: 0, y: 0, width: 40, height: 30 }, width: 40 });
  expect(second).toBe(first);
  // One call failed and one succeeded: the two requests made together share the second.
  expect(readPicture).toHaveBeenCalledTimes(2);
});

test('the ending of an address tells a sound from a picture', async () => {
  readPicture.mockResolvedValue({});
  loadSound.mockResolvedValue('sound');
  expect(await Promise.all(['https://a/hi.mp3', 'https://a/HI.MP3?v=2'].map(ask))).toEqual(['sound', 'sound']);
  // Here .mp3 is followed by neither the end, "?" nor "#", so it counts as a picture.
  expect(await ask('https://a/hi.mp3.png')).not.toBe('sound');
});
