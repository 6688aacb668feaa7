import { fetchLater, fetchSoon, getBundle, refreshBundle } from '../engine/assets/bundles';
import { receivedBytes } from '../engine/host/files';
import { loadOtherLetters } from '../engine/host/fonts';
import { reloadPage } from '../engine/host/page';
import { report } from '../engine/host/report';
import { stage } from '../engine/Stage';
import { followFont } from '../engine/text/Writing';
import { BundleName } from '../foundation/define/Const';
import { EventMgr } from '../foundation/events/EventMgr';
import { Evt } from '../foundation/events/Evt';
import { LoadMgr } from '../foundation/loading/LoadMgr';
import type { Selection } from '../foundation/loading/preloadInTurn';
import { ConfigMgr, TABLES_ASSET, TABLES_BUNDLE } from '../foundation/tables/ConfigMgr';
import { mainMenuKey } from '../menus/modes/startRoad';
import { isPlainPage } from '../platform/host';
import { printTime } from '../ui/nodes/diagnostics';
import { START_BUNDLE } from '../ui/scenes';

/** All bundles. The first ones are needed by the first screens. */
const BUNDLES: readonly string[] = [
  ...new Set([BundleName.COMMON, BundleName.GAME, BundleName.DIALOG, ...Object.values(BundleName)]),
];

const FIRST_PAUSE_MS = 5000;

/** Where the ghosts' pictures lie. */
const GHOSTS = { bundle: BundleName.SPINE, folder: 'ghost/' };

export interface DownloadWatcher {
  failed(): void;
  /** `isFirst`: what only the menu needs has been left out. */
  finished(isFirst: boolean): void;
}

const needsAll: Selection = (bundle) => bundle.paths;
const needsLittle: Selection = (bundle) => bundle.firstPaths;

/** Fetches the tables and all bundles, or what a first game needs of them. Each try ends once, as failed or as finished. */
export class Downloads {
  /** What the running try still waits for. A try that has failed isn't listened to any more. */
  private missing: Set<'tables' | 'bundles'> | null = null;
  /** The share of the bundles that are there, counted one after the other. */
  private counted = 0;
  private told = 0;
  /** Until a try fetches more. */
  private isFirst = true;

  constructor(
    private readonly watcher: DownloadWatcher,
    private readonly isFirstGame: () => boolean,
  ) {}

  /** How much has come, from 0 to 1. It never goes back, even if files have to be fetched anew. */
  get share(): number {
    const bundles = [START_BUNDLE, TABLES_BUNDLE, ...BUNDLES].map(getBundle);
    const weights = bundles.map((bundle) => (this.isFirst ? bundle?.firstWeight : bundle?.weight) ?? Number.NaN);
    const weight = weights.reduce((sum, each) => sum + each, 0);
    // Where the weights aren't known, or not yet, only whole bundles count.
    const weighed = weight ? receivedBytes() / weight : 0;
    this.told = Math.min(1, Math.max(this.told, this.counted, weighed));
    return this.told;
  }

  fetch(): void {
    const wasFirst = this.isFirst;
    this.isFirst = this.isFirstGame();
    // A first game does without the rarer ones, but the menu needs some.
    if (wasFirst && !this.isFirst) void fetchLetters(loadOtherLetters);
    const missing = new Set(['tables', 'bundles'] as const);
    this.missing = missing;
    const failed = (): void => {
      if (this.missing !== missing) return;
      this.missing = null;
      this.watcher.failed();
    };
    const arrived = (what: 'tables' | 'bundles'): void => {
      missing.delete(what);
      if (this.missing !== missing || missing.size) return;
      // A login may have told meanwhile that he has played before, and the menu shows more than a first game.
      if (this.isFirst && !this.isFirstGame()) this.fetch();
      else this.watcher.finished(this.isFirst);
    };
    const progress = (share: number, bundle: number): void => {
      if (this.missing === missing) this.counted = (bundle - 1 + share) / BUNDLES.length;
    };
    fetchTables(() => arrived('tables'), failed);
    fetchBundles(this.isFirst ? needsLittle : needsAll, progress, () => arrived('bundles'), failed);
  }

  /**
   * What has come is kept. A new release may have replaced the files that didn't, so the manifests are read again. A page then
   * begins anew: with the old scripts and the new tables it would play other matches than anybody else.
   */
  retry(): void {
    Promise.all([TABLES_BUNDLE, ...BUNDLES].map(refreshBundle)).then(
      (changes) => (changes.includes(true) && isPlainPage() ? reloadPage() : this.fetch()),
      (error) => {
        report(error);
        this.watcher.failed();
      },
    );
  }
}

/**
 * Lets the downloads set out before there is a loading page to tell of them, right behind that page's own files: else the
 * line would be idle while the page is made.
 */
export function fetchAhead(): void {
  LoadMgr.inst.loadBundle(START_BUNDLE, () => requestFiles(needsLittle));
}

/**
 * In the background, all that the start has gone without. A first game gets its own pictures before, and the rest of its
 * bundles next. Then the ghosts, for any of them may come in the next game.
 */
export async function fetchRest(isFirstGame: boolean): Promise<void> {
  if (isFirstGame) await firstScreen();
  await fetchSoon(BUNDLES);
  if (isFirstGame) await fetchLetters(loadOtherLetters);
  await getBundle(GHOSTS.bundle)?.fetchPictures(GHOSTS.folder);
  await fetchLater();
}

/** That of his first game; or the menu, if a late login tells that he has played before. */
function firstScreen(): Promise<void> {
  return new Promise((isThere) => {
    EventMgr.inst.once(Evt.LOADMAP_OVER, isThere);
    EventMgr.inst.on(Evt.VIEW_SHOW, (key) => key === mainMenuKey() && isThere());
  });
}

/** Until all of them have come, texts are in another script, and they are asked for again, ever more seldom. */
export async function fetchLetters(load: typeof loadOtherLetters, pause = FIRST_PAUSE_MS): Promise<void> {
  const areThere = await load();
  followFont(stage.root);
  if (!areThere) setTimeout(() => void fetchLetters(load, 2 * pause), pause);
}

/** All files set out at once. A failure shows when its bundle's turn has come. */
function requestFiles(select: Selection): void {
  LoadMgr.inst.loadBundle(TABLES_BUNDLE, (_, bundle) => bundle?.preload([TABLES_ASSET], ignore, ignore));
  for (const name of BUNDLES) {
    LoadMgr.inst.loadBundle(name, (_, bundle) => bundle?.preload(select(bundle), ignore, ignore));
  }
}

function fetchTables(done: () => void, failed: () => void): void {
  const read = (): void => {
    printTime('load_config_success:');
    done();
  };
  ConfigMgr.inst.loadConfig(read, failed);
}

function fetchBundles(
  select: Selection,
  progress: (share: number, bundle: number) => void,
  done: () => void,
  failed: () => void,
): void {
  requestFiles(select);
  LoadMgr.inst.preloadBundle(
    BUNDLES,
    (finished, total, name) => progress(finished / total, BUNDLES.indexOf(name) + 1),
    () => {
      // An empty bundle tells of no progress.
      progress(1, BUNDLES.length);
      done();
    },
    failed,
    select,
  );
}

function ignore(): void {}
