/*
 * Turns the assets of one bundle into files and a manifest that names them. Pictures go onto atlas
 * pages, prefabs and other data into one JSON file, and sounds and bytes into files of their own.
 * Apart from the manifest, files are named by a fingerprint, so new content gets a new name and
 * the manifest in place still finds its old files until it is replaced.
 */
import { stat } from 'node:fs/promises';
import { extname, join } from 'node:path';
import type { AssetKind, Manifest, PageData } from '../../src/engine/assets/Manifest';
import { packSkeletons } from '../../src/engine/assets/packedSkeletons';
import type { SkeletonData } from '../../src/engine/skeleton/SkeletonData';
import { type Assets, comesLater } from './assets';
import { type PageFormat, RULES, writeAtlas } from './atlas';
import { withClearRim } from './clearRim';
import { draw, drawingKey } from './draw';
import { about, fingerprint, isThere, readIfThere, writeWhole } from './files';
import { withoutEmpty } from './withoutEmpty';

/** Writes what the game reads of a bundle. The manifest comes last: all that it names is there. Tells if it changed. */
export async function writeBundle(folder: string, cache: string, assets: Assets, format: PageFormat): Promise<boolean> {
  const sounds = [...assets.sound].filter(([, { file }]) => !comesLater(file));
  const laterSounds = [...assets.sound].filter(([, { file }]) => comesLater(file));
  const json = new Map([...assets.json].filter(([, { later }]) => !later));
  const laterJson = new Map([...assets.json].filter(([, { later }]) => later));
  // Each part is awaited, so its files are there before the manifest is written. Spreading a size
  // of 0 adds nothing, which keeps the optional keys out of the manifest.
  const manifest: Manifest = {
    pages: await writePages(folder, cache, assets, format),
    ...(await writeData(folder, { ...assets, json })),
    ...(laterJson.size && { laterJson: await writeJsonFiles(folder, laterJson) }),
    sounds: await writeFiles(folder, new Map(sounds)),
    ...(laterSounds.length && { laterSounds: await writeFiles(folder, new Map(laterSounds)) }),
    ...(assets.bytes.size && { bytes: await writeFiles(folder, assets.bytes) }),
  };
  // What must be there first: without the pages marked `soon` and without sounds. With 100 kB of
  // plain pages, 40 of soon ones and 10 of sounds, `weight` is 150 kB and `firstWeight` 100. If
  // both are equal, `firstWeight` is left out.
  const first = { ...manifest, pages: manifest.pages.filter(({ soon }) => !soon), sounds: {} };
  const [weight, firstWeight] = await Promise.all([manifest, first].map((part) => weigh(folder, part)));
  const text = JSON.stringify({ ...manifest, weight, ...(firstWeight !== weight && { firstWeight }) });
  const file = join(folder, 'manifest.json');
  // A manifest that isn't there yet never equals the text, so a new bundle counts as changed.
  if (text === String(await readIfThere(file))) return false;
  await writeWhole(file, text);
  return true;
}

/**
 * Adds up the sizes on disk, so the files must be written before. Later pages, sounds and JSON
 * don't count.
 */
async function weigh(folder: string, { pages, data, sounds, bytes = {} }: Manifest): Promise<number> {
  const awaited = pages.flatMap(({ file, later }) => (later ? [] : [file]));
  const files = [...awaited, ...(data ? [data] : []), ...Object.values(sounds), ...Object.values(bytes)];
  const sizes = await Promise.all(files.map(async (file) => (await stat(join(folder, file))).size));
  return sizes.reduce((sum, size) => sum + size, 0);
}

/** Remembers the pages of the same pictures, so that only a change makes work. */
async function writePages(
  folder: string,
  cache: string,
  assets: Assets,
  format: PageFormat,
): Promise<readonly PageData[]> {
  // Pictures on bones are drawn with another rim, so this is part of their key: a picture that a
  // skeleton begins to use needs a new page.
  const tilted = onBones(assets);
  const pictures = [...assets.frame].map(([name, { file, asset }]) => ({ name, file, picture: asset }));
  const keys = pictures.map(({ name, picture }) =>
    JSON.stringify([
      name,
      drawingKey(picture),
      picture.border,
      picture.later,
      picture.soon,
      ...(tilted.has(name) ? ['tilted'] : []),
    ]),
  );
  // The rules are the source of `atlas.ts`, so a change there makes all notes miss. The folder is
  // no part of the name.
  const note = join(cache, 'atlases', fingerprint(RULES, format, ...keys));
  const known = JSON.parse(String((await readIfThere(note)) ?? 'null')) as PageData[] | null;
  // The note lies in the cache and the pages in the bundle's folder, so a page may be gone while
  // its note remains. One missing page has them all laid out again.
  const there = await Promise.all((known ?? []).map(({ file }) => isThere(join(folder, file))));
  if (known && !there.includes(false)) return known;

  const drawn = pictures.map(({ name, file, picture }) =>
    about(`picture "${name}" of ${file}`, async () => {
      const drawing = await draw(cache, picture);
      return { name, picture, drawn: tilted.has(name) ? withClearRim(drawing) : drawing };
    }),
  );
  const pages = await writeAtlas(folder, await Promise.all(drawn), format);
  await writeWhole(note, JSON.stringify(pages));
  return pages;
}

/** The pictures that figures are made of. */
function onBones({ skeleton }: Assets): Set<string> {
  // A picture without an outline gives its frame's path twice, which the set merges.
  const skins = [...skeleton.values()].flatMap(({ asset }) => Object.values((asset as SkeletonData).skins));
  const pictures = skins.flatMap((skin) => Object.values(skin.pictures));
  return new Set(pictures.flatMap(({ frame, outline = frame }) => [frame.path, outline.path]));
}

/** Everything that is written as data goes into one file. */
async function writeData(
  folder: string,
  { prefab, json, skeleton, particles }: Assets,
): Promise<Pick<Manifest, 'data' | 'listed'>> {
  const data: Partial<Record<AssetKind, Record<string, unknown>>> = {};
  const listed: Partial<Record<AssetKind, string[]>> = {};
  for (const [kind, shelf] of Object.entries({ prefab, json, skeleton, particles }) as [AssetKind, Assets['json']][]) {
    // A kind without assets gets no key, so an empty bundle ends with an empty `listed` and no
    // data file.
    if (!shelf.size) continue;
    data[kind] = Object.fromEntries([...shelf].map(([path, { asset }]) => [path, asset]));
    listed[kind] = [...shelf.keys()];
  }
  // Replaces the plain skeletons that the loop has put there; their paths in `listed` stay as they
  // are.
  if (skeleton.size) {
    const trimmed = [...skeleton].map(([path, { asset }]) => [path, withoutEmpty(asset as SkeletonData)]);
    data.skeleton = packSkeletons(Object.fromEntries(trimmed));
  }
  if (!Object.keys(data).length) return { listed };
  return { data: await writeNamedByContent(folder, Buffer.from(JSON.stringify(data)), '.json'), listed };
}

function writeJsonFiles(folder: string, shelf: Assets['json']): Promise<Record<string, string>> {
  // The source's `file` goes along because `writeFiles` takes the ending from it.
  const texts = [...shelf].map(
    ([path, { file, asset }]) => [path, { file, asset: Buffer.from(JSON.stringify(asset)) }] as const,
  );
  return writeFiles(folder, new Map(texts));
}

/**
 * Gives the file name for each path. Two paths with the same bytes and ending share one file.
 */
async function writeFiles(folder: string, shelf: Assets['bytes']): Promise<Record<string, string>> {
  const files = [...shelf].map(async ([path, { file, asset }]) => [
    path,
    await writeNamedByContent(folder, asset, extname(file)),
  ]);
  return Object.fromEntries(await Promise.all(files));
}

async function writeNamedByContent(folder: string, content: Uint8Array, ending: string): Promise<string> {
  const name = fingerprint(content) + ending;
  // A file of this name has this content already, so it is left alone.
  if (!(await isThere(join(folder, name)))) await writeWhole(join(folder, name), content);
  return name;
}
