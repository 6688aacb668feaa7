import { loadPackage } from './loadPackage';
import { ask, runtime } from './runtime';

const IS_PICTURE = /\.png$/;
const IS_REMOTE = /^https?:/;

export async function readJson(url: string, _fresh = false): Promise<unknown> {
  const path = await arrived(url);
  const { data } = await ask<{ data: string }>(url, (answers) => {
    runtime.getFileSystemManager().readFile({ filePath: path, encoding: 'utf8', ...answers });
  });
  try {
    return JSON.parse(data);
  } catch (error) {
    throw new Error(`${url}: ${error}`);
  }
}

/** The host decodes a picture from its file, so nobody looks at its bytes: it is enough that they are there. */
export async function readBytes(url: string, _fresh = false): Promise<ArrayBuffer> {
  if (IS_REMOTE.test(url)) return download(url);
  const path = await arrived(url);
  if (IS_PICTURE.test(path)) return new ArrayBuffer(0);
  const { data } = await ask<{ data: ArrayBuffer }>(url, (answers) => {
    runtime.getFileSystemManager().readFile({ filePath: path, ...answers });
  });
  return data;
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
