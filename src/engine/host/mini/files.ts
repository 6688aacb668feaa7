import { inflateSync } from 'fflate';
import { loadPackage } from './loadPackage';
import { ask, runtime } from './runtime';

const IS_PICTURE = /\.png$/;
/** Data takes a tenth of its room so. */
const IS_PACKED = /\.packed\.bin$/;
const IS_REMOTE = /^https?:/;

/** A package's files come together, and `watchPackage` tells of them. */
export const receivedBytes = (): number => 0;

export async function readJson(url: string, _fresh = false): Promise<unknown> {
  const text = new TextDecoder().decode(await readBytes(url));
  try {
    return JSON.parse(text);
  } catch (error) {
    throw new Error(`${url}: ${error}`);
  }
}

export async function readBytes(url: string, _fresh = false): Promise<ArrayBuffer> {
  if (IS_REMOTE.test(url)) return download(url);
  const path = await arrived(url);
  // The host decodes a picture from its file, so nobody looks at its bytes: it is enough that they are there.
  if (IS_PICTURE.test(path)) return new ArrayBuffer(0);
  const { data } = await ask<{ data: ArrayBuffer }>(url, (answers) => {
    runtime.getFileSystemManager().readFile({ filePath: path, ...answers });
  });
  return IS_PACKED.test(path) ? (inflateSync(new Uint8Array(data)).slice().buffer as ArrayBuffer) : data;
}

export async function readPicture(url: string): Promise<ImageBitmap> {
  const path = await arrived(url);
  return new Promise((resolve, reject) => {
    const image = Object.assign(runtime.createImage(), { close() {} });
    image.onload = () => resolve(image);
    image.onerror = () => reject(new Error(`${url}: no picture`));
    image.src = path;
  });
}

export const pictureReader = (url: string) => (): Promise<ImageBitmap> => readPicture(url);

export const decodePicture = (url: string, _bytes: ArrayBuffer): Promise<ImageBitmap> => readPicture(url);

/** Gives the file's path in the package, once its subpackage is there. Manifests name their files from their own folder. */
async function arrived(url: string): Promise<string> {
  if (IS_REMOTE.test(url)) return url;
  const path = url.replace(/^.*\.\.\//, '');
  const [folder, name = ''] = path.split('/');
  if (folder === 'packages') await loadPackage(name);
  return path;
}

async function download(url: string): Promise<ArrayBuffer> {
  const { statusCode, data } = await ask<{ statusCode: number; data: ArrayBuffer }>(url, (answers) => {
    runtime.request({ url, dataType: 'text', responseType: 'arraybuffer', ...answers });
  });
  if (statusCode !== 200) throw new Error(`${url}: ${statusCode}`);
  return data;
}
