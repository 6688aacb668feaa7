import { readJson } from '../host/files';
import { pageData } from '../host/page';
import type { Border } from './Frame';

/**
 * Where a picture lies on its page, and what was cut off: x, y, width, height, whole width, whole height, left, top. In
 * pixels of the page; only the border is in those of the design.
 */
export type FrameData = readonly [number, number, number, number, number, number, number, number, Border?];

export interface PageData {
  readonly file: string;
  readonly density: number;
  /** The start doesn't wait for it. */
  readonly later?: true;
  /** Only a first game can do without it. */
  readonly soon?: true;
  readonly frames: Readonly<Record<string, FrameData>>;
}

/** The kinds of asset. One path may name one asset of each kind. */
export type AssetKind = 'frame' | 'prefab' | 'json' | 'skeleton' | 'particles' | 'sound' | 'bytes';

/** What a bundle holds. All paths are free of file endings; all files lie in the bundle's folder. */
export interface Manifest {
  readonly pages: readonly PageData[];
  /** Bytes of all that the start waits for. A package for a host without a page doesn't tell. */
  readonly weight?: number;
  /** Bytes that a first game waits for. */
  readonly firstWeight?: number;
  /** One file with everything that is written as data: kind, then path, then the asset. */
  readonly data?: string;
  /** The paths in that file. */
  readonly listed: Readonly<Partial<Record<AssetKind, readonly string[]>>>;
  /** Data that the start doesn't wait for, by path: each is a file of its own. */
  readonly laterJson?: Readonly<Record<string, string>>;
  /** Sounds by path. */
  readonly sounds: Readonly<Record<string, string>>;
  /** Sounds that the start doesn't wait for. */
  readonly laterSounds?: Readonly<Record<string, string>>;
  /** Files that the game gets as they are, by path. */
  readonly bytes?: Readonly<Record<string, string>>;
}

/** All other files are named by their content; a manifest keeps its name from release to release. */
export async function readManifest(folder: string): Promise<Manifest> {
  return (await readJson(`${folder}manifest.json`, true)) as Manifest;
}

let shipped: Readonly<Record<string, Manifest>> | undefined;

/** The players' page carries the manifests of its own release. In development there are none. */
export function shippedManifest(bundle: string): Manifest | undefined {
  shipped ??= pageData('manifests') as typeof shipped;
  return shipped?.[bundle];
}
