import { readPicture } from '../host/files';
import { Sound } from '../host/sound';
import { type Answer, answerWith } from './Bundle';
import type { Frame } from './Frame';

/** What can come from an address outside the game's bundles. */
export type RemoteAsset = Frame | Sound;

const IS_SOUND = /\.(mp3|m4a|ogg|wav)([?#]|$)/i;

const kept = new Map<string, Promise<RemoteAsset>>();

/** Loads a sound where the address ends like one, else a picture. What has come stays. Always answers later. */
export function loadRemote<T extends RemoteAsset>(url: string, answer: Answer<T>): void {
  let work = kept.get(url);
  if (!work) {
    work = IS_SOUND.test(url) ? Sound.load(url) : readPicture(url).then((image) => wholePicture(url, image));
    kept.set(url, work);
    // The next request tries again.
    work.catch(() => kept.delete(url));
  }
  answerWith(work as Promise<T>, answer);
}

function wholePicture(name: string, image: ImageBitmap): Frame {
  const { width, height } = image;
  const rect = { x: 0, y: 0, width, height };
  return { name, page: { image, density: 1 }, rect, width, height, trimX: 0, trimY: 0 };
}
