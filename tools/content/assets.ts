import { readFile } from 'node:fs/promises';
import { extname, join } from 'node:path';
import type { Picture, Pictures } from '../../content/art/Picture';
import type { AssetKind } from '../../src/engine/assets/Manifest';
import type { NodeData } from '../../src/engine/assets/PrefabData';
import { about } from './files';
import { checkPrefab } from './prefabs';
import { checkSkeleton } from './skeletons';

/**
 * Assets of one kind by their path inside the bundle, each with the file that it comes from. A `json` that is marked
 * `later` gets a file of its own.
 */
export type Shelf<T> = Map<string, { readonly file: string; readonly asset: T; readonly later?: boolean }>;

/** What the files of one bundle hold. The `svg` of these pictures is a whole document. */
export interface Assets extends Partial<Record<AssetKind, Shelf<unknown>>> {
  readonly frame: Shelf<Picture>;
  readonly prefab: Shelf<NodeData>;
  readonly json: Shelf<unknown>;
  readonly skeleton: Shelf<unknown>;
  readonly particles: Shelf<unknown>;
  readonly sound: Shelf<Uint8Array>;
  readonly bytes: Shelf<Uint8Array>;
}

/** Gives the module that a file holds. */
export type Load = (file: string) => Record<string, unknown>;

/** The modules of a bundle that describe assets. Deeper folders, but for those of prefabs, are for what they share. */
export const isModule = (path: string): boolean =>
  /^((art|skeletons|particles)\/[^/]+|prefabs\/.+)\.ts$/.test(path) && !path.endsWith('.test.ts');

/** A drawing or a sound that is a file of its own says so in its name: "waltz.later.mp3" is the sound "waltz". */
export const comesLater = (file: string): boolean => /\.later\.\w+$/.test(file);

/** Reads the files of one bundle. `wrap` makes a document of a picture that a module drew. */
export async function readAssets(
  folder: string,
  files: readonly string[],
  load: Load,
  wrap: (picture: Picture) => string,
): Promise<Assets> {
  const assets: Assets = {
    frame: new Map(),
    prefab: new Map(),
    json: new Map(),
    skeleton: new Map(),
    particles: new Map(),
    sound: new Map(),
    bytes: new Map(),
  };
  const contents = await Promise.all(files.map((file) => readFile(join(folder, file))));
  for (const [i, file] of files.entries()) await about(join(folder, file), () => place(file, contents[i] as Buffer));
  return assets;

  async function place(file: string, content: Buffer): Promise<void> {
    const ending = extname(file);
    const [kind = ''] = file.split('/');
    const path = file.slice(kind.length + 1, -ending.length).replace(/\.later$/, '');
    if (kind === 'art' && ending === '.svg') {
      put(assets.frame, path, file, { ...measured(String(content)), later: comesLater(file) ? path : undefined });
    } else if (kind === 'art' && isModule(file)) {
      for (const [name, picture] of Object.entries(load(join(folder, file)).default as Pictures)) {
        const svg = await about(`picture "${name}"`, () => wrap(picture));
        put(assets.frame, name, file, { ...picture, svg });
      }
    } else if (kind === 'prefabs' && isModule(file)) {
      put(assets.prefab, path, file, checkPrefab(load(join(folder, file)).default));
    } else if (kind === 'skeletons' || kind === 'particles') {
      const shelf = kind === 'skeletons' ? assets.skeleton : assets.particles;
      // A module gives any number of them by their paths; one that is written by hand lies at its path.
      const written = ending === '.json' ? { [path]: JSON.parse(String(content)) } : {};
      const made = isModule(file) ? (load(join(folder, file)).default as object) : written;
      for (const [name, asset] of Object.entries(made)) {
        put(shelf, name, file, kind === 'skeletons' ? checkSkeleton(name, asset) : asset);
      }
    } else if (kind === 'data' && ending === '.json') {
      put(assets.json, path, file, JSON.parse(String(content)));
    } else if (kind === 'sounds' && /^\.(mp3|m4a|ogg|wav)$/.test(ending)) {
      put(assets.sound, path, file, content);
    }
  }
}

function put<T>(shelf: Shelf<T>, path: string, file: string, asset: T): void {
  const other = shelf.get(path);
  if (other) throw new Error(`"${path}" is in ${other.file} already`);
  shelf.set(path, { file, asset });
}

function measured(svg: string): Picture {
  const [tag = ''] = /<svg\b[^>]*>/.exec(svg) ?? [];
  const [width, height] = ['width', 'height'].map((side) => {
    const [, size] = new RegExp(`\\s${side}=["']([\\d.]+)(px)?["']`).exec(tag) ?? [];
    return Number(size);
  }) as [number, number];
  if (!(width > 0 && height > 0)) throw new Error('the picture needs a width and a height in pixels');
  return { svg, width, height };
}
