import { join } from 'node:path';
import { SHARE_PICTURE } from '../../src/foundation/define/const/Def';
import type { PageFormat } from './atlas';
import { writeBundle } from './bundle';
import { about, writeWhole } from './files';
import { useFontInDrawings, writeGameFont } from './font';
import { runOnce } from './modules';
import { nodeTypes } from './prefabs';
import { readContent } from './read';
import { wrongReferences } from './references';
import { copyRemoteSounds } from './remoteSounds';
import { addResources } from './resources';
import { writeShareCard } from './shareCard';
import { removeStale } from './stale';

/** The content in one of its two forms. */
export interface Edition {
  /** From the project's root. */
  readonly folder: string;
  readonly format: PageFormat;
  /** How many seconds a file stays that is no longer part of the content. */
  readonly linger: number;
  /** The bundles that it goes without. */
  readonly omits: readonly string[];
}

/** For work on the game: there at once. A build that runs beside this one may have written young files a moment ago. */
export const WORKING: Edition = { folder: 'generated/public', format: 'png', linger: 3600, omits: [] };
/** For players: as small as it gets, and without the developers' sheets. */
export const SHIPPED: Edition = { folder: 'generated/shipped', format: 'webp', linger: 0, omits: ['gallery'] };

export interface Result {
  /** The bundles that are not as they were. */
  readonly changed: readonly string[];
  /** All that is wrong. What it doesn't concern has been built. */
  readonly problems: readonly string[];
}

/** Makes what the game reads from what lies in `content/`. A bundle that can't be built stays as it was. */
export async function buildContent(root: string, edition: Edition, run = runOnce): Promise<Result> {
  const cache = join(root, '.cache');
  const folder = join(root, edition.folder);
  const changed: string[] = [];
  const problems: string[] = [];
  const attempt = (work: Promise<unknown>): Promise<unknown> => work.catch((error) => problems.push(error.message));

  const [content] = await Promise.all([readContent(root, run), useFontInDrawings(cache)]);
  const { bundles, broken } = content;
  problems.push(...broken.values(), ...wrongReferences(content));

  const included = (name: string): boolean => !edition.omits.includes(name);
  const writing = [...bundles].map(async ([name, assets]) => {
    if (!included(name)) return;
    // Without a schema there are no tables: that fails, and the bundle stays as it was.
    if (name === 'resources') problems.push(...(await addResources(root, cache, content)));
    const write = () => writeBundle(join(folder, 'bundles', name), cache, assets, edition.format);
    if (await about(`bundle "${name}"`, write)) changed.push(name);
  });
  // The types of a prefab that can't be read for a moment stay as they were.
  if (!broken.size) writing.push(writeNodeTypes());
  const others = [
    writeGameFont(root, cache, join(folder, 'fonts')),
    copyRemoteSounds(root, folder, edition.linger),
    content.shareCard && writeShareCard(cache, content.shareCard, join(folder, SHARE_PICTURE)),
  ];
  await Promise.all([...writing, ...others].map((work) => attempt(Promise.resolve(work))));
  await removeStale(join(folder, 'bundles'), [...bundles.keys(), ...broken.keys()].filter(included), edition.linger);
  return { changed: changed.sort(), problems };

  async function writeNodeTypes(): Promise<void> {
    await writeWhole(join(root, 'generated/PrefabNodes.ts'), nodeTypes(bundles.values()));
  }
}
