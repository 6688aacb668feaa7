import { pictureReader, readBytes, readJson } from '../host/files';
import { watchPackage } from '../host/packages';
import { report } from '../host/report';
import { Sound } from '../host/sound';
import type { Frame, Page } from './Frame';
import { keepLineFor, LaterFile, LaterPage } from './later';
import { type AssetKind, type FrameData, type Manifest, type PageData, readManifest } from './Manifest';
import { type PackedSkeletons, unpackSkeletons } from './packedSkeletons';
import { keepPicture } from './pictureMemory';

/** So many small files at a time make up for a line that takes long to answer. What is needed now still finds room. */
const LANES = 3;

/** Gets either an error or what was asked for. */
export type Answer<T> = (error: Error | null, value?: T) => void;

/** Answers later, with what the work brings. */
export function answerWith<T>(work: Promise<T>, answer: Answer<T>): void {
  work.then((value) => answer(null, value), answer).catch(report);
}

/** One file of a bundle, with the assets that are there once it has been read. */
interface Store {
  readonly paths: readonly string[];
  read(): Promise<void>;
  reading: Promise<void> | null;
  /** It isn't preloaded with its bundle, or only a first game does without it. */
  readonly comes?: 'later' | 'soon';
}

/**
 * A named set of assets. What has been read stays. An asset that is at hand answers before `load` returns, any other
 * one later: callers have to work with both. Pictures and sounds that are marked `later` count as at hand from the
 * beginning, and get their files when they are first shown or played.
 */
export class Bundle {
  readonly weight: number | undefined;
  readonly firstWeight: number | undefined;
  private readonly assets = new Map<string, Map<AssetKind, unknown>>();
  private readonly stores: Store[] = [];
  /** With the paths of what is in them. */
  private readonly laterFiles = new Map<LaterFile, readonly string[]>();

  constructor(
    readonly name: string,
    private readonly address: string,
    manifest: Manifest,
  ) {
    this.weight = manifest.weight;
    this.firstWeight = manifest.firstWeight ?? manifest.weight;
    for (const page of manifest.pages) {
      if (page.later) this.addLaterPage(page);
      else if (page.soon) this.addSoonPage(page);
      else this.addStore(Object.keys(page.frames), () => this.readPage(page));
    }
    const { data } = manifest;
    if (data) this.addStore(Object.values(manifest.listed).flat(), () => this.readData(data));
    for (const [path, file] of Object.entries(manifest.laterJson ?? {})) {
      this.stores.push({ paths: [path], read: () => this.readOneJson(path, file), reading: null, comes: 'later' });
    }
    for (const [path, name] of Object.entries(manifest.sounds)) {
      this.addSoon([path], async () => this.keep('sound', path, await Sound.load(this.address + name)));
    }
    for (const [path, name] of Object.entries(manifest.laterSounds ?? {})) this.addLaterSound(path, name);
    for (const [path, file] of Object.entries(manifest.bytes ?? {})) {
      this.addStore([path], () => this.readRaw(path, file));
    }
  }

  /** Every path that has to be read before its use, once, in the manifest's order. */
  get paths(): string[] {
    return pathsOf(this.stores.filter(({ comes }) => comes !== 'later'));
  }

  /** Those of them that a first game needs, too. */
  get firstPaths(): string[] {
    return pathsOf(this.stores.filter(({ comes }) => !comes));
  }

  /** An asset that has been read already; without a kind, any at that path. */
  get<T>(path: string, kind?: AssetKind): T | undefined {
    const kinds = this.assets.get(path);
    return (kind ? kinds?.get(kind) : kinds?.values().next().value) as T | undefined;
  }

  load<T>(path: string, kind: AssetKind | undefined, answer: Answer<T>): void {
    const ready = this.get<T>(path, kind);
    if (ready !== undefined) return answer(null, ready);
    const reading = this.stores.filter((store) => store.paths.includes(path)).map((store) => this.read(store));
    const find = (): T => {
      const asset = this.get<T>(path, kind);
      if (asset === undefined) throw new Error(`${this.name}: no ${kind ?? 'asset'} "${path}"`);
      return asset;
    };
    answerWith(Promise.all(reading).then(find), answer);
  }

  /** Reads everything these paths name. `progress` hears how many of them are there, with a part for what is coming. */
  preload(paths: readonly string[], progress: (finished: number, total: number) => void, answer: Answer<void>): void {
    const finished = new Set<string>();
    const stopWatching = watchPackage((share) => {
      progress(finished.size + share * (paths.length - finished.size), paths.length);
    });
    const reading = this.stores.map(async (store) => {
      const wanted = store.paths.filter((path) => paths.includes(path));
      if (!wanted.length) return;
      await this.read(store);
      for (const path of wanted) finished.add(path);
      progress(finished.size, paths.length);
    });
    const done = Promise.all(reading).then(() => {});
    answerWith(done.finally(stopWatching), answer);
  }

  /** Fetches what the start went without, one file at a time: the line stays free for what is needed now. */
  async fetchLater(): Promise<void> {
    for (const store of this.stores) await this.read(store).catch(() => {});
    for (const file of this.laterFiles.keys()) await file.prefetch();
  }

  /** Fetches the pictures of one folder, which will be seen soon. */
  async fetchPictures(folder: string): Promise<void> {
    const isThere = (path: string): boolean => path.startsWith(folder);
    const files = [...this.laterFiles.keys()].filter((file) => this.laterFiles.get(file)?.some(isThere));
    await keepLineFor(inLanes(files.map((file) => () => file.prefetch())));
  }

  /** Makes ready what a first game has begun without. */
  async fetchSoon(): Promise<void> {
    const stores = this.stores.filter(({ comes }) => comes === 'soon');
    // What doesn't come is asked for again when it is first shown or played.
    await inLanes(stores.map((store) => () => this.read(store).catch(() => {})));
  }

  /** Lets the next request for this path read its file anew. */
  forget(path: string): void {
    this.assets.delete(path);
    for (const store of this.stores) if (store.paths.includes(path)) store.reading = null;
  }

  /** Takes new versions: pictures change where they show, data when it is used next. For development. */
  async renew({ pages, data, laterJson = {}, bytes = {} }: Manifest): Promise<void> {
    await Promise.all([
      ...pages.map((page) => this.readPage(page)),
      data && this.readData(data),
      ...Object.entries(laterJson).map(([path, file]) => this.readOneJson(path, file)),
      ...Object.entries(bytes).map(([path, file]) => this.readRaw(path, file)),
    ]);
  }

  private addStore(paths: readonly string[], read: () => Promise<void>): void {
    this.stores.push({ paths, read, reading: null });
  }

  private addSoon(paths: readonly string[], read: () => Promise<void>): void {
    this.stores.push({ paths, read, reading: null, comes: 'soon' });
  }

  /** Its pictures are at hand, and ask for it where they show. */
  private addSoonPage(page: PageData): void {
    const soon = this.addLaterPage(page);
    this.addSoon(Object.keys(page.frames), () => soon.load());
  }

  private addLaterPage(page: PageData): LaterPage {
    const file = this.addLaterFile(page.file, Object.keys(page.frames), ({ pages }) => {
      // The pictures may lie in other places now, and on several pages.
      for (const next of pages) {
        const frames = Object.entries(next.frames).filter(([path]) => path in page.frames);
        if (frames.length && next.file !== page.file)
          this.addLaterPage({ ...next, frames: Object.fromEntries(frames) });
      }
    });
    const later = new LaterPage(file, page.density, page.soon);
    this.keepFrames(page, later);
    return later;
  }

  private addLaterSound(path: string, name: string): void {
    const file = this.addLaterFile(name, [path], ({ laterSounds, sounds }) => {
      file.url = this.address + (laterSounds?.[path] ?? sounds[path] ?? name);
    });
    const sound = Sound.later(file.url, () => file.takeBehindPictures());
    this.keep('sound', path, sound);
  }

  /** A file that doesn't come may have given way to a new release: `follow` gets the manifest as it is by then. */
  private addLaterFile(name: string, paths: readonly string[], follow: (manifest: Manifest) => void): LaterFile {
    const file = new LaterFile(this.address + name, () => readManifest(this.address).then(follow, () => {}));
    this.laterFiles.set(file, paths);
    return file;
  }

  private read(store: Store): Promise<void> {
    store.reading ??= store.read().catch((error) => {
      // The next request tries again.
      store.reading = null;
      throw error;
    });
    return store.reading;
  }

  private async readPage(page: PageData): Promise<void> {
    const { file, density } = page;
    this.keepFrames(page, { image: await keepPicture(pictureReader(this.address + file), density), density });
  }

  private keepFrames({ frames }: PageData, page: Page): void {
    for (const [path, data] of Object.entries(frames)) {
      const frame = toFrame(path, data, page);
      const old = this.get<Frame>(path, 'frame');
      if (old) Object.assign(old, frame);
      else this.keep('frame', path, frame);
    }
  }

  private async readData(file: string): Promise<void> {
    const data = (await readJson(this.address + file)) as Record<AssetKind, Record<string, unknown>>;
    if (data.skeleton) data.skeleton = unpackSkeletons(data.skeleton as PackedSkeletons);
    for (const [kind, assets] of Object.entries(data)) {
      for (const [path, asset] of Object.entries(assets)) this.keep(kind as AssetKind, path, asset);
    }
  }

  private async readOneJson(path: string, file: string): Promise<void> {
    this.keep('json', path, await readJson(this.address + file));
  }

  private async readRaw(path: string, file: string): Promise<void> {
    this.keep('bytes', path, await readBytes(this.address + file));
  }

  private keep(kind: AssetKind, path: string, asset: unknown): void {
    const kinds = this.assets.get(path) ?? new Map<AssetKind, unknown>();
    this.assets.set(path, kinds.set(kind, asset));
  }
}

const pathsOf = (stores: readonly Store[]): string[] => [...new Set(stores.flatMap(({ paths }) => paths))];

/** Does this work a few pieces at a time. */
function inLanes(work: (() => Promise<void>)[]): Promise<unknown> {
  const doNext = async (): Promise<void> => {
    for (let next = work.shift(); next; next = work.shift()) await next();
  };
  return Promise.all(Array.from({ length: LANES }, doNext));
}

function toFrame(name: string, data: FrameData, page: Page): Frame {
  const [x, y, width, height, wholeWidth, wholeHeight, trimX, trimY, border] = data;
  const k = page.density;
  const rect = { x: x / k, y: y / k, width: width / k, height: height / k };
  return {
    name,
    page,
    rect,
    width: wholeWidth / k,
    height: wholeHeight / k,
    trimX: trimX / k,
    trimY: trimY / k,
    border,
  };
}
