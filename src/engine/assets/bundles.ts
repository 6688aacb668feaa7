import { type Answer, answerWith, Bundle } from './Bundle';
import { keepLineFor } from './later';
import { type Manifest, readManifest, shippedManifest } from './Manifest';

const folderOf = (name: string): string => `bundles/${name}/`;

const loaded = new Map<string, Bundle>();
/** The manifest that each bundle was made from, as text. */
const manifests = new Map<string, string>();
const loading = new Map<string, Promise<Bundle>>();

/** A bundle whose manifest has been read. */
export function getBundle(name: string): Bundle | undefined {
  return loaded.get(name);
}

/** Answers before it returns when the bundle is known already. */
export function loadBundle(name: string, answer: Answer<Bundle>): void {
  const ready = loaded.get(name);
  if (ready) return answer(null, ready);
  let work = loading.get(name);
  if (!work) {
    work = open(name, shippedManifest(name)).finally(() => loading.delete(name));
    loading.set(name, work);
  }
  answerWith(work, answer);
}

/** Makes ready what a first game has begun without, one bundle after the other. */
export function fetchSoon(names: readonly string[]): Promise<void> {
  const fetchAll = async (): Promise<void> => {
    for (const name of names) await loaded.get(name)?.fetchSoon();
  };
  return keepLineFor(fetchAll());
}

/** Fetches in the background whatever the known bundles still lack. */
export async function fetchLater(): Promise<void> {
  for (const bundle of loaded.values()) await bundle.fetchLater();
}

/** Puts a bundle in place that was made otherwise, as tests do. */
export function keepBundle(bundle: Bundle): void {
  loaded.set(bundle.name, bundle);
}

/** Shows the new versions of a bundle's pictures. For development. */
export async function renewBundle(name: string): Promise<void> {
  await loaded.get(name)?.renew(await readManifest(folderOf(name)));
}

/**
 * Reads a bundle's manifest again, and tells whether a new release has changed it. Then the bundle begins anew; else it keeps
 * what it has.
 */
export async function refreshBundle(name: string): Promise<boolean> {
  const known = loaded.get(name);
  return (await open(name)) !== known && known !== undefined;
}

async function open(name: string, atHand?: Manifest): Promise<Bundle> {
  const manifest = atHand ?? (await readManifest(folderOf(name)));
  const text = JSON.stringify(manifest);
  const known = loaded.get(name);
  if (known && text === manifests.get(name)) return known;
  const bundle = new Bundle(name, folderOf(name), manifest);
  loaded.set(name, bundle);
  manifests.set(name, text);
  return bundle;
}
